using System.Security.Cryptography;
using System.Text;

namespace Morvane;

/// <summary>Opens sealed code. Whoever gets the bytes must not run them: nothing that was delivered is ever run.</summary>
public static class DllDecryptor
{
    private static readonly string key = BuildSetting.Get("HotUpdateKey");
    private static readonly string iv = BuildSetting.Get("HotUpdateIv");

    /// <exception cref="CryptographicException">Key or data don't fit, or the build has no key.</exception>
    public static byte[] DecryptDllToBytes(byte[] encrypted) => DecryptDllToBytes(encrypted, key, iv);

    /// <inheritdoc cref="DecryptDllToBytes(byte[])"/>
    public static byte[] DecryptDllToBytes(byte[] encrypted, string key, string iv)
    {
        using var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(key);
        return aes.DecryptCbc(encrypted, Encoding.UTF8.GetBytes(iv), PaddingMode.PKCS7);
    }
}
