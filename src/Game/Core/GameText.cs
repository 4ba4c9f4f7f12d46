using System.Globalization;
using System.Text;

namespace Morvane;

/// <summary>Texts that the HUD, the truck's screen and the chat have in common.</summary>
public static class GameText
{
    private static readonly NumberFormatInfo money = new() { NumberGroupSeparator = "." };

    private static readonly Color[] difficultyColors =
        [new(0f, 1f, 0f), new(1f, 1f, 0f), new(1f, 0.5f, 0f), new(1f, 0f, 0f)];

    /// <summary>Whole dollars with a dot between thousands.</summary>
    public static string Dollars(int value) => value.ToString("#,0", money);

    /// <summary>Money without sense, for a screen in trouble: another text each time, so that nobody takes it for a sum.</summary>
    internal static string MoneyInTrouble()
    {
        const string Word = "TAX";
        RandomSource random = World.Current.EffectRandom;
        Span<char> text = stackalloc char[9];
        for (int i = 0; i < text.Length; i++)
        {
            if (i < text.Length - Word.Length && random.Range(0, 4) == 0)
            {
                Word.CopyTo(text[i..]);
                i += Word.Length - 1;
            }
            else
            {
                text[i] = random.Range(0, 3) == 0 ? '$' : (char)('0' + random.Range(0, 10));
            }
        }

        if (!text.Contains(Word, StringComparison.Ordinal))
            Word.CopyTo(text[Word.Length..]); // digits alone would look like a fault

        return text.ToString();
    }

    /// <summary>Turns names in braces into pictures.</summary>
    public static string WithPictures(string inputText) => inputText
        .Replace("{", "<sprite name=", StringComparison.Ordinal)
        .Replace("}", ">", StringComparison.Ordinal);

    /// <summary>A duration in hours and minutes, or minutes, or seconds; the fancy form is coloured and shows all.</summary>
    public static string Duration(
        float time, bool fancy = false, Color numberColor = default, Color unitColor = default)
    {
        int hours = (int)(time / 3600f);
        int minutes = (int)(time % 3600f / 60f);
        int seconds = (int)(time % 60f);
        var text = new StringBuilder();
        if (hours >= 1)
            Add(hours, "h", " ");

        if (hours >= 1 || minutes >= 1)
            Add(minutes, "m", " ");

        if (fancy || text.Length == 0)
            Add(seconds, "s", "");

        return text.ToString();

        void Add(int number, string unit, string gap)
        {
            if (fancy)
                text.Append($"<color=#{numberColor.ToHex()}><b>{number}</b></color><color=#{unitColor.ToHex()}>{unit}</color>{gap}");
            else
                text.Append($"{number}{unit}{gap}");
        }
    }

    /// <summary>From green through yellow and orange to red.</summary>
    public static Color DifficultyColor(float minValue, float maxValue, float currentValue)
    {
        float place = 3f * Easing.Share(minValue, maxValue, currentValue);
        int key = Math.Min((int)place, difficultyColors.Length - 2);
        return Color.Lerp(difficultyColors[key], difficultyColors[key + 1], place - key);
    }
}
