using static Morvane.Content.HouseColors;

namespace Morvane.Content;

/// <summary>The sign before the night drive, the luggage tag for a friend's code, and the player's badge.</summary>
internal static class MainMenuPanel
{
    private const float Width = 258f;
    private const float Left = 30f;
    private const float LineHeight = 29f;

    public static void AddTo(SceneObject item)
    {
        MenuPage page = item.Page(MenuPageIndex.Main, darkens: false);
        var main = item.Add<MenuPageMain>();
        var panel = item.Add<MainMenu_Panel>();
        SceneObject sign = item.HangingSign("Sign", 30f, 100f, Width, 228f);
        sign.SelectionTape();
        page.menuHeader = sign.Text(Lettering.Sign.In(Red), 37f, "MORVANE", 0f, 177f, Width, 40f, AlignX.Center);
        sign.Text(Lettering.Typed, 10f, "removals. we come back for everything", 0f, 161f, Width, 13f, AlignX.Center);

        float y = 124f;
        sign.Entry("PLAY ALONE", Left, y, panel.SinglePlayerHandler, 22f);
        panel.runText = sign.Text(Lettering.Typed, 9f, "a fresh start", Left + 1f, y - 10f, 140f, 11f);
        panel.runText.WidthLimit = 134f;
        sign.Entry("OTHER RUNS", 172f, y - 14f, main.ButtonEventSinglePlayer, 9.5f);
        sign.Entry("WITH FRIENDS", Left, y -= 42f, () => panel.LoadGameObject(Find(item, "LobbyList_Panel")), 22f);
        sign.Entry("SETTINGS", Left, y -= LineHeight, main.ButtonEventSettings, 16f);
        SceneObject pointer = panel.TrialGuildGo = sign.Area("Pointer", 0f, y, 0f, 0f).Object;
        pointer.Area("Plate", 147f, 0f, 94f, 21f).Object.Cover("track"); // orange and white can both be read on it
        main.tutorialButton = sign.Entry("PRACTICE", 150f, y, panel.TrialPlayerHandler, 16f);
        pointer.Text(Lettering.Typed.In(Red), 9f, "new? start here", 151f, -10f, 90f, 11f);
        pointer.Image("pointing hand", 134f, 10f, 29f, 17f);
        sign.Entry("QUIT", Left, y - 24f, main.ButtonEventQuit, 16f);
        AddInspection(sign);

        SceneObject tag = AddTag(item, main);
        SceneObject badge = AddBadge(item, panel);
        SceneObject purse = panel.purse = item.Fill("Purse").Object;
        SceneObject owned = Belongings.AddTo(purse);
        SceneObject cupboard = AddSticker(
            item, "THE CUPBOARD", "heads and coats, for stamps", 350f, () => panel.LoadGameObject(Find(item, "ShopCharacter_Panel")));
        SceneObject cloakroom = AddSticker(
            item, "THE CLOAKROOM", "who got the furthest", 312f, () => panel.LoadGameObject(item.World.Templates[Cloakroom.Panel]));
        SceneObject cash =
            AddSticker(purse, "PETTY CASH", "dollars and second chances", 274f, () => panel.LoadPopup(item.World.Templates[CashBox.Popup]));
        sign.Add<PanelDependency>().otherPanels = [tag, badge, owned, cupboard, cloakroom, cash];
        var covered = item.Add<CoveredPage>();
        (covered.underAll, covered.underPages) = ([tag, badge, owned, cupboard, cloakroom, cash], [sign.Parent!]);
    }

    /// <summary>A sticker in the corner, as on everything that is let out on the road. It grows to the left.</summary>
    private static void AddInspection(SceneObject sign)
    {
        Rectangle sticker = sign.Area("Inspection", 237f, 10f, 75f, 24f);
        sticker.Pivot = new Vector2(1f, 0f);
        sticker.Object.Cover("paper").In(0xD9C38A);
        AddLine("INSPECTED, TWICE", 6f, 12f);
        AddLine("", 7f, 3f).Object.Add<BuildName>().sticker = sticker;

        Label AddLine(string text, float size, float y)
        {
            Label line = sticker.Object.Text(Lettering.Typed, size, text, 0f, y, 0f, 9f, AlignX.Center);
            line.Object.Get<Rectangle>().AnchorMax = new Vector2(1f, 0f);
            return line;
        }
    }

    private static Template Find(SceneObject item, string panel) => item.World.Templates["Ui/Panels/" + panel];

    private static SceneObject AddTag(SceneObject item, MenuPageMain main)
    {
        SceneObject tag = Loose(item, "Luggage Tag", 30f, 20f, 150f, 62f, 2.5f);
        tag.Cover("luggage");
        tag.Text(Lettering.Typed, 10.5f, "GOT A CODE?", 34f, 40f, 100f, 13f);
        MenuTextField code = tag.Field("Code", 30f, 14f, 84f, 22f, 12f, 64, "type here");
        (code.isUpperCase, code.takesStrayLetters) = (true, true);
        code.onSubmit += main.ButtonEventJoinGame;
        main.LobbyID_InputTxt = code;
        tag.SmallEntry("GO", 119f, 17f, main.ButtonEventJoinGame, 12f, Lettering.Sign);
        return tag;
    }

    private static SceneObject AddBadge(SceneObject item, MainMenu_Panel panel)
    {
        SceneObject badge = Loose(item, "Badge", 192f, 18f, 104f, 62f, -3f);
        badge.Cover("badge");
        badge.Entry("YOUR NAME", 14f, 44f, panel.ProfileHandler, 9.5f, Lettering.Typed.In(Cream)).colorHover = Yellow.ToColor();
        badge.NameField(9f, 19f);
        badge.Text(Lettering.Typed, 6.5f, "No.", 9f, 7f, 16f, 9f);
        panel.UserNameText = badge.Text(Lettering.Typed, 6.5f, "", 21f, 7f, 40f, 9f);
        panel.UserNameText.Shown = 6; // the whole number means nothing to anybody
        badge.Text(Lettering.Typed, 6.5f, "level", 61f, 7f, 20f, 9f);
        panel.UserLevelText = badge.Text(Lettering.Typed, 6.5f, "", 84f, 7f, 12f, 9f);
        return badge;
    }

    /// <summary>Sticks to the right edge of the picture and hangs still.</summary>
    private static SceneObject AddSticker(SceneObject item, string text, string purpose, float y, Action onClick)
    {
        SceneObject sticker = item.Area(text + " Sticker", 564f, y - 16f, 140f, 32f).Object;
        sticker.Shade(0.6f, 4f);
        sticker.Cover("label");
        sticker.Entry(text, 11f, 11f, onClick, 12.6f, Lettering.Embossed).colorHover = Yellow.ToColor();
        sticker.Text(Lettering.Typed.In(Cream), 7f, purpose, 11f, 3.5f, 126f, 9f);
        return sticker;
    }

    /// <summary>A thing that hangs beside the sign and comes up from below.</summary>
    private static SceneObject Loose(SceneObject item, string name, float x, float y, float width, float height, float angle)
    {
        Rectangle place = item.Area(name, x, y, width, height);
        (place.Pivot, place.Angle) = (new Vector2(0.5f), angle);
        place.Position += place.Size * 0.5f;
        var entrance = place.Object.Add<Entrance>();
        (entrance.from, entrance.turn) = (new Vector2(0f, -120f), 5f);
        place.Object.Shade(0.6f, 4f);
        return place.Object;
    }
}
