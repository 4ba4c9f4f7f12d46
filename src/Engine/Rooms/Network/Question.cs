using System.Buffers.Binary;

namespace Morvane.Engine;

/// <summary>What can be asked without a key. 1 to 15 belong to rooms, 16 and above to accounts.</summary>
internal enum Ask : byte
{
    /// <summary>Who holds the room of this mark?</summary>
    WhoHas = 1,

    /// <summary>Who has a public room with a free place?</summary>
    WhoIsOpen = 2,

    /// <summary>With which key does this server agree on new ones?</summary>
    WhatServer = 3,

    /// <summary>Make a room of this.</summary>
    MakeRoom = 4,

    /// <summary>Open a line of this key, for accounts.</summary>
    OpenLine = 16,
}

/// <summary>
/// The form of open questions and answers: "MVR?" or "MVR!", kind (1), number of the question (4), then what belongs to it.
/// It never changes, so that builds of every age can tell each other apart. Questions are padded, and answers never longer,
/// so that nobody can aim one at somebody else.
/// </summary>
internal static class Question
{
    public const int Size = 1000;

    /// <summary>What comes before the words of a question or answer.</summary>
    public const int Head = 9;

    private static ReadOnlySpan<byte> AskMark => "MVR?"u8;

    private static ReadOnlySpan<byte> AnswerMark => "MVR!"u8;

    public static bool IsQuestion(ReadOnlySpan<byte> datagram) => datagram.Length == Size && datagram.StartsWith(AskMark);

    /// <summary>Writes a question.</summary>
    public static byte[] Write(Ask kind, uint number, ReadOnlySpan<byte> words)
    {
        byte[] datagram = new byte[Size];
        WriteHead(datagram, AskMark, kind, number);
        words.CopyTo(datagram.AsSpan(Head));
        return datagram;
    }

    /// <summary>Writes the answer to a question; null if it would be longer.</summary>
    public static byte[]? Answer(ReadOnlySpan<byte> question, ReadOnlySpan<byte> words)
    {
        if (words.Length > Size - Head)
            return null;

        byte[] datagram = new byte[Head + words.Length];
        WriteHead(datagram, AnswerMark, KindOf(question), NumberOf(question));
        words.CopyTo(datagram.AsSpan(Head));
        return datagram;
    }

    /// <summary>Whether a datagram answers a question of this kind and number.</summary>
    public static bool IsAnswer(ReadOnlySpan<byte> datagram, Ask kind, uint number) =>
        datagram.Length is >= Head and <= Size && datagram.StartsWith(AnswerMark)
        && KindOf(datagram) == kind && NumberOf(datagram) == number;

    public static Ask KindOf(ReadOnlySpan<byte> datagram) => (Ask)datagram[4];

    private static uint NumberOf(ReadOnlySpan<byte> datagram) => BinaryPrimitives.ReadUInt32LittleEndian(datagram[5..]);

    private static void WriteHead(Span<byte> datagram, ReadOnlySpan<byte> mark, Ask kind, uint number)
    {
        mark.CopyTo(datagram);
        datagram[4] = (byte)kind;
        BinaryPrimitives.WriteUInt32LittleEndian(datagram[5..], number);
    }
}
