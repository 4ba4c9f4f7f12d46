using System.Text;

namespace Morvane.Accounts;

/// <summary>How questions and answers look on a line: number, kind, text. News have no number.</summary>
internal readonly record struct DeskFrame(int Number, int Kind, string Text)
{
    /// <summary>The kind of an answer that is no refusal.</summary>
    public const int Fine = 0;

    /// <summary>A question is no longer: all that an account holds would fit.</summary>
    public const int Largest = 64 * 1024;

    public byte[] Write()
    {
        var words = new PacketWriter();
        words.Write(Number);
        words.Write(Kind);
        words.WriteRest(Encoding.UTF8.GetBytes(Text));
        return words.Written.ToArray();
    }

    /// <summary>Null for nonsense.</summary>
    public static DeskFrame? Read(ReadOnlySpan<byte> message)
    {
        var words = new PacketReader(message);
        var frame = new DeskFrame(words.ReadInt(), words.ReadInt(), Encoding.UTF8.GetString(words.ReadRest()));
        return words.IsComplete ? frame : null;
    }
}
