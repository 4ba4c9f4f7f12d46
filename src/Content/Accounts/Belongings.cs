namespace Morvane.Content;

/// <summary>What the player has to spend, above the stickers that lead to where he can.</summary>
internal static class Belongings
{
    public static SceneObject AddTo(SceneObject item)
    {
        SceneObject line = item.Area("Belongings", 564f, 376f, 140f, 20f).Object;
        AddMoney(line, "cash coins", 8f, 17f, CurrencyTools.CurrencyType.Golds);
        AddMoney(line, "cash gem", 63f, 15f, CurrencyTools.CurrencyType.Gems);
        foreach ((string name, float x) in (ReadOnlySpan<(string, float)>)[("dollars", 19f), ("gems", 74f), ("stamps", 115f)])
            line.Text(Lettering.Small, 7f, name, x, -4f, 46f, 9f);

        line.Image("loyalty stamp", 104f, 10f, 10f, 12f);
        line.Add<StampSum>().text = Sum(line, 104f);
        return line;
    }

    private static void AddMoney(SceneObject line, string icon, float x, float width, CurrencyTools.CurrencyType type)
    {
        line.Image(icon, x, 10f, width, width * 0.82f);
        var sum = line.Child(icon).Add<CurrencyTools>();
        (sum.currencyType, sum.currencyText) = (type, Sum(line, x));
    }

    private static Label Sum(SceneObject line, float x) => line.Text(Lettering.Small, 9f, "", x + 11f, 4f, 46f, 12f);
}
