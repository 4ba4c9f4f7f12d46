using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Morvane.Engine;

/// <summary>
/// Seals the datagrams of one room: mark of the key (4), sender (8), number (4), what is said, encrypted, and a tag (16).
/// Without the key nobody can read, change or repeat one. Each direction may have a thread of its own.
/// </summary>
internal sealed class RoomKey : IDisposable
{
    public const int Overhead = 32;
    public const int Length = 32;

    private const int MarkBytes = 4, SenderBytes = 8, NonceBytes = 12, TagBytes = 16;
    private const int Head = MarkBytes + NonceBytes;
    private const int MostStrangers = 1024;

    private readonly byte[] key;
    private readonly AesGcm sealer;
    private readonly AesGcm opener;
    private readonly Dictionary<ulong, Window> present = [];
    private readonly Dictionary<ulong, Window> strangers = [];
    private readonly Lock sending = new();
    private readonly Lock receiving = new();
    private ulong self = NewSender();
    private uint number;

    public RoomKey(byte[] key)
    {
        this.key = key;
        (sealer, opener) = (new AesGcm(key, TagBytes), new AesGcm(key, TagBytes));
        Mark = BinaryPrimitives.ReadUInt32LittleEndian(HMACSHA256.HashData(key, "mark"u8));
    }

    /// <summary>The last numbers that a sender has used.</summary>
    private struct Window
    {
        public uint Highest;
        public ulong Seen;
    }

    /// <summary>Tells rooms apart without giving their key away.</summary>
    public uint Mark { get; }

    public ReadOnlySpan<byte> Bytes => key;

    /// <summary>
    /// The key that a code stands for. Codes are short, so making it is slow on purpose: guessing shall cost. Not for the
    /// game's thread.
    /// </summary>
    public static RoomKey FromCode(string code) => new(Stretch(code, "room"));

    /// <summary>Makes a key of something that people can remember.</summary>
    public static byte[] Stretch(string words, string purpose) => Rfc2898DeriveBytes.Pbkdf2(
        words, SHA256.HashData(Encoding.UTF8.GetBytes("morvane 1 " + purpose)), 600_000, HashAlgorithmName.SHA256, Length);

    /// <summary>Shows who has asked with these words that this key is here.</summary>
    public byte[] Prove(ReadOnlySpan<byte> words) => HMACSHA256.HashData(key, (byte[])[.. "holder"u8, .. words]);

    public static uint MarkOf(ReadOnlySpan<byte> datagram) =>
        datagram.Length > Overhead ? BinaryPrimitives.ReadUInt32LittleEndian(datagram) : 0;

    /// <summary>Writes a datagram, and answers its length.</summary>
    public int Seal(ReadOnlySpan<byte> plain, Span<byte> datagram)
    {
        lock (sending)
        {
            if (number == uint.MaxValue)
                (self, number) = (NewSender(), 0); // a number must never come twice

            BinaryPrimitives.WriteUInt32LittleEndian(datagram, Mark);
            Span<byte> nonce = datagram.Slice(MarkBytes, NonceBytes);
            BinaryPrimitives.WriteUInt64LittleEndian(nonce, self);
            BinaryPrimitives.WriteUInt32LittleEndian(nonce[SenderBytes..], ++number);
            sealer.Encrypt(
                nonce, plain, datagram.Slice(Head, plain.Length), datagram.Slice(Head + plain.Length, TagBytes));
            return plain.Length + Overhead;
        }
    }

    /// <summary>Reads a datagram, and answers the length of what it says; 0 if it is forged, damaged or repeated.</summary>
    public int Open(ReadOnlySpan<byte> datagram, Span<byte> plain)
    {
        int length = datagram.Length - Overhead;
        if (length <= 0)
            return 0;

        lock (receiving)
        {
            ReadOnlySpan<byte> nonce = datagram.Slice(MarkBytes, NonceBytes);
            ulong sender = SenderOf(datagram);
            if (sender == self)
                return 0; // only a copy of what was sent here can carry it

            try
            {
                opener.Decrypt(nonce, datagram.Slice(Head, length), datagram[(Head + length)..], plain[..length]);
            }
            catch (AuthenticationTagMismatchException)
            {
                return 0;
            }

            return IsNew(sender, BinaryPrimitives.ReadUInt32LittleEndian(nonce[SenderBytes..])) ? length : 0;
        }
    }

    /// <summary>Who sent a datagram that could be opened.</summary>
    public static ulong SenderOf(ReadOnlySpan<byte> datagram) => BinaryPrimitives.ReadUInt64LittleEndian(datagram[MarkBytes..]);

    /// <summary>He is in: what he has said is remembered, however many others come.</summary>
    public void Keep(ulong sender) => Move(sender, strangers, present);

    /// <summary>He is gone. What he has said leads nowhere if it is said again.</summary>
    public void Release(ulong sender) => Move(sender, present, strangers);

    public void Dispose()
    {
        sealer.Dispose();
        opener.Dispose();
    }

    private static ulong NewSender() => BitConverter.ToUInt64(RandomNumberGenerator.GetBytes(SenderBytes));

    private bool IsNew(ulong sender, uint sent)
    {
        Dictionary<ulong, Window> known = present.ContainsKey(sender) ? present : strangers;
        if (!known.TryGetValue(sender, out Window window) && known.Count >= MostStrangers)
            known.Clear(); // whoever has the key can claim to be thousands

        if (sent > window.Highest)
        {
            uint ahead = sent - window.Highest;
            window.Seen = ahead >= 64 ? 1 : window.Seen << (int)ahead | 1;
            window.Highest = sent;
        }
        else
        {
            uint behind = window.Highest - sent;
            if (behind >= 64 || (window.Seen >> (int)behind & 1) != 0)
                return false;

            window.Seen |= 1ul << (int)behind;
        }

        known[sender] = window;
        return true;
    }

    private void Move(ulong sender, Dictionary<ulong, Window> from, Dictionary<ulong, Window> to)
    {
        lock (receiving)
        {
            if (from.Remove(sender, out Window window))
                to[sender] = window;
        }
    }
}
