namespace Morvane.Content;

/// <summary>The upper right corner: price tag, points, money of the run, shopping list.</summary>
internal static class HudMoney
{
    /// <summary>Out of the picture to the right.</summary>
    private const float Away = 190f;

    public static void AddTo(SceneObject elements)
    {
        AddHaul(elements);
        AddGoal(elements);
        AddCurrency(elements);
        AddShopCost(elements);
    }

    private static void AddHaul(SceneObject elements)
    {
        SceneObject element = elements.Element("Haul", 616f, 382f, 192f, 34f);
        element.Image(PictureAtlas.Plain, 12f, 32f, 1.2f, 34f).In(0xD8C08F).Turned(8f);
        element.Cover("tag").BorderScale = 34f / 26f;
        Label text = element.Text(Lettering.Sign, 15f, "", 31f, 3f, 154f, 28f, AlignX.Center);
        var haul = element.MoveWhole<HaulUI>(text, Away, 0f);
        (haul.Text, haul.load) = (text, element.Text(Lettering.Typed, 8.5f, "", 31f, 2f, 154f, 11f, AlignX.Center));
    }

    private static void AddGoal(SceneObject elements)
    {
        SceneObject element = elements.Element("Goal", 632f, 337f, 158f, 22f);
        element.Get<Rectangle>().Angle = 1.5f;
        element.Cover("label");
        Picture tick = element.Image("check", 13f, 11f, 18f, 18f);
        Label word = element.Text(Lettering.Embossed, 11f, "EXTRACTIONS", 25f, 0f, 90f, 22f);
        Label text = element.Text(Lettering.Embossed, 14f, "", 116f, 0f, 40f, 22f, AlignX.Center);
        var goal = element.MoveWhole<GoalUI>(text, Away, 0f);
        (goal.Text, goal.word, goal.tick) = (text, word, tick);
    }

    private static void AddCurrency(SceneObject elements)
    {
        SceneObject element = elements.Element("Currency", 648f, 292f, 128f, 24f);
        element.Get<Rectangle>().Angle = -2.5f;
        element.Cover("tape");
        Label word = element.Text(Lettering.Sign, 9.5f, "WALLET", 9f, 0f, 54f, 24f); // two lines have room
        word.WidthLimit = 54f;
        Label text = element.Text(Lettering.Sign, 16f, "", 64f, 0f, 58f, 24f, AlignX.Center);
        text.WidthLimit = 58f;
        var currency = element.MoveWhole<CurrencyUI>(text, Away, 0f);
        (currency.Text, currency.word) = (text, word);
    }

    private static void AddShopCost(SceneObject elements)
    {
        SceneObject element = elements.Element("Shop Cost", 648f, 266f, 124f, 22f);
        Label text = element.Text(Lettering.Number.In(0xFF6A55), 17f, "", 0f, 0f, 124f, 22f, AlignX.Right);
        text.WidthLimit = 124f;

        // Above the wallet: below the sum hang cards. In two lines, or the large message would lie over its beginning.
        Label rest = element.Text(Lettering.Small, 9f, "", -76f, 54f, 200f, 24f, AlignX.Right);
        rest.IsEnabled = false;
        var cost = element.MoveWhole<ShopCostUI>(text, Away, 0f);
        (cost.Text, cost.rest) = (text, rest);
    }
}
