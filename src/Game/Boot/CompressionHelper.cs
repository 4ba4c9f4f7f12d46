using System.IO.Compression;
using System.Text;

namespace Morvane;

/// <summary>Packs bytes with gzip.</summary>
public static class CompressionHelper
{
    public static byte[] Compress(byte[] data)
    {
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Optimal))
            gzip.Write(data);

        return packed.ToArray();
    }

    /// <exception cref="InvalidDataException">It isn't gzip, or damaged.</exception>
    public static byte[] Decompress(byte[] data)
    {
        using var gzip = new GZipStream(new MemoryStream(data), CompressionMode.Decompress);
        using var plain = new MemoryStream();
        gzip.CopyTo(plain);
        return plain.ToArray();
    }

    public static void TestCompression()
    {
        byte[] plain = Encoding.UTF8.GetBytes("This is a test string to compress and decompress.");
        byte[] packed = Compress(plain);
        Log.Info($"Original Size: {plain.Length} bytes, Compressed Size: {packed.Length} bytes");
        Log.Info("Decompressed String: " + Encoding.UTF8.GetString(Decompress(packed)));
    }
}
