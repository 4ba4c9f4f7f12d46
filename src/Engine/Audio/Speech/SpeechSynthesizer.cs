namespace Morvane.Engine;

/// <summary>How somebody speaks.</summary>
/// <param name="Pitch">Hertz.</param>
/// <param name="Throat">Its length: above 1 sounds larger.</param>
/// <param name="Whisper">0 is voiced, 1 only breath.</param>
/// <param name="Level">The highest peak, from 0 to 1.</param>
public readonly record struct SpeechStyle(float Pitch, float Throat, float Whisper, float Level);

/// <summary>
/// Formant speech: targets for each speech sound are laid on a time line, smoothed, and drive a voiced source through
/// resonators in a row, with shaped noise beside them. The same words and style always give the same samples.
/// </summary>
public static class SpeechSynthesizer
{
    public const int SampleRate = 24_000;

    private const int SentencePause = 320;
    private const int CommaPause = 180;
    private const int EmptyWord = 90;

    /// <summary>Speaks words in one breath.</summary>
    /// <param name="words">With their punctuation. An empty one is a short silence.</param>
    /// <param name="style">Who speaks.</param>
    /// <param name="starts">Gets the second at which each word begins.</param>
    public static AudioClip Speak(IReadOnlyList<string> words, in SpeechStyle style, float[] starts)
    {
        var track = new SpeechTrack();
        List<string> sounds = words.Count > 0 ? SoundsOf(words[0]) : [];
        for (int i = 0; i < words.Count; i++)
        {
            starts[i] = track.Milliseconds / 1000f;
            int pause = PauseAfter(words[i]);
            List<string> next = i + 1 < words.Count ? SoundsOf(words[i + 1]) : [];
            track.AddWord(sounds, pause == 0 ? next.FirstOrDefault() : null, pause);
            sounds = next;
        }

        track.Finish(style.Pitch, isQuestion: words.Count > 0 && words[^1].EndsWith('?'));
        return new SpokenSentence(track.Frames, style).MakeClip(words.Count > 0 ? words[0] : "");
    }

    /// <summary>Milliseconds. Within a sentence words run into each other.</summary>
    private static int PauseAfter(string written) => written.Length == 0 ? EmptyWord : written[^1] switch
    {
        '.' or '!' or '?' => SentencePause,
        ',' or ';' or ':' => CommaPause,
        _ => 0,
    };

    private static List<string> SoundsOf(string written)
    {
        List<string> sounds = [];
        for (int start = 0; start < written.Length;)
        {
            bool isNumber = char.IsAsciiDigit(written[start]);
            int end = start + 1;
            while (end < written.Length && char.IsAsciiDigit(written[end]) == isNumber)
                end++;

            string part = written[start..end];
            foreach (string spoken in isNumber ? Numbers.Spell(part) : part.Split('-', '/', '_', '.'))
                sounds.AddRange(LetterToSound.Convert(spoken));

            start = end;
        }

        return sounds;
    }
}
