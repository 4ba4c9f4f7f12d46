using System.Security.Cryptography;
using System.Text;

namespace Morvane.Engine;

/// <summary>Encrypts files with a password, and notices when one was changed.</summary>
internal static class Seal
{
    private const int SaltSize = 16;
    private const int NonceSize = 12;
    private const int TagSize = 16;
    private const int HeadSize = SaltSize + NonceSize + TagSize;
    private const int Rounds = 20_000;

    public static byte[] Close(ReadOnlySpan<byte> plain, string password)
    {
        byte[] data = new byte[HeadSize + plain.Length];
        Parts(data, out Span<byte> salt, out Span<byte> nonce, out Span<byte> tag, out Span<byte> secret);
        RandomNumberGenerator.Fill(salt);
        RandomNumberGenerator.Fill(nonce);
        using var cipher = new AesGcm(KeyOf(password, salt), TagSize);
        cipher.Encrypt(nonce, plain, secret, tag);
        return data;
    }

    public static byte[] Open(byte[] data, string password)
    {
        if (data.Length < HeadSize)
            throw new CryptographicException("It is too short.");

        Parts(data, out Span<byte> salt, out Span<byte> nonce, out Span<byte> tag, out Span<byte> secret);
        byte[] plain = new byte[secret.Length];
        using var cipher = new AesGcm(KeyOf(password, salt), TagSize);
        cipher.Decrypt(nonce, secret, tag, plain);
        return plain;
    }

    private static void Parts(
        Span<byte> data, out Span<byte> salt, out Span<byte> nonce, out Span<byte> tag, out Span<byte> secret)
    {
        salt = data[..SaltSize];
        nonce = data[SaltSize..(SaltSize + NonceSize)];
        tag = data[(SaltSize + NonceSize)..HeadSize];
        secret = data[HeadSize..];
    }

    private static byte[] KeyOf(string password, ReadOnlySpan<byte> salt) =>
        Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(password), salt, Rounds, HashAlgorithmName.SHA256, 32);
}
