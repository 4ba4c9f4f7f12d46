namespace Morvane;

public static partial class VexoFunc
{
    public static string DollarGetString(int value) => GameText.Dollars(value);

    public static string EmojiText(string inputText) => GameText.WithPictures(inputText);

    public static string TimeToString(
        float time, bool fancy = false, Color numberColor = default, Color unitColor = default) =>
        GameText.Duration(time, fancy, numberColor, unitColor);

    public static Color ColorDifficultyGet(float minValue, float maxValue, float _currentValue) =>
        GameText.DifficultyColor(minValue, maxValue, _currentValue);

    public static string MessageGeneratedGetLeftBehind() => LeftBehindMessage.Make();
}
