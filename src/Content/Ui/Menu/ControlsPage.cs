using KeyType = Morvane.MenuKeybind.KeyType;

namespace Morvane.Content;

/// <summary>The keys, in two columns, and what may be held or switched.</summary>
internal static class ControlsPage
{
    private const float Top = 300f;
    private const float RowHeight = 21f;
    private const int RowsPerColumn = 10;

    /// <summary>What letters on a key keep clear, on both sides together.</summary>
    private const float CapEdge = 8f;

    private static readonly (string Name, InputKey Key)[] actions =
    [
        ("Jump", InputKey.Jump), ("Run", InputKey.Sprint), ("Duck", InputKey.Crouch), ("Fall over", InputKey.Tumble),
        ("Use", InputKey.Interact), ("Grab", InputKey.Grab), ("Turn it", InputKey.Rotate),
        ("Push it", InputKey.Push), ("Pull it", InputKey.Pull), ("Map", InputKey.Map),
        ("Pocket 1", InputKey.Inventory1), ("Pocket 2", InputKey.Inventory2), ("Pocket 3", InputKey.Inventory3),
        ("Type", InputKey.Chat), ("Talk", InputKey.PushToTalk),
    ];

    private static readonly (string Name, MovementDirection Direction)[] directions =
    [
        ("Forward", MovementDirection.Up), ("Back", MovementDirection.Down),
        ("Left", MovementDirection.Left), ("Right", MovementDirection.Right),
    ];

    private static readonly (string Name, InputKey Key)[] holds =
        [("Run", InputKey.Sprint), ("Duck", InputKey.Crouch), ("Grab", InputKey.Grab)];

    public static void AddTo(SceneObject item)
    {
        SceneObject sheet = SettingsPages.AddSheet(
            item, MenuPageIndex.SettingsControls, DataDirector.SettingType.None, "CONTROLS");
        int place = 0;
        foreach ((string name, MovementDirection direction) in directions)
        {
            MenuKeybind key = AddKey(sheet, name, place++);
            (key.keyType, key.movementDirection) = (KeyType.MovementKey, direction);
        }

        foreach ((string name, InputKey action) in actions)
            AddKey(sheet, name, place++).inputKey = action;

        sheet.Text(Lettering.Typed, 10f, "pockets are for tools", 178f, Top - RowsPerColumn * RowHeight + 1f, 156f, 16f);
        for (int i = 0; i < holds.Length; i++)
            AddHold(sheet, holds[i].Name, holds[i].Key, i);

        var controls = item.Add<MenuPageSettingsControls>();
        sheet.Entry("DEFAULTS", 250f, 14f, controls.ResetControls, 12.5f);
    }

    private static MenuKeybind AddKey(SceneObject sheet, string name, int place)
    {
        SceneObject row = sheet.Area(
            "Key", place < RowsPerColumn ? 18f : 178f, Top - (place % RowsPerColumn + 1) * RowHeight, 156f, 18f).Object;
        row.Text(Lettering.Typed, 10f, name, 0f, 1f, 64f, 16f);
        SceneObject cap = row.Area("Cap", 62f, 0f, 84f, 18f).Object;
        cap.Cover("track");
        Picture red = cap.Cover("label");
        MenuButton button = cap.Entry("?", 0f, 0f, () => { }, 9.5f, Lettering.Embossed);
        button.customHoverArea = true;
        button.Object.Get<Rectangle>().Stretch();
        button.Object.Children[0].Get<Rectangle>().Size = new Vector2(-CapEdge, 0f);

        row.Add<MenuSettingElement>();
        var key = row.Add<MenuKeybind>();
        (key.menuButton, key.waitingCap) = (button, red);
        button.onClick += key.OnClick;
        return key;
    }

    /// <summary>Below the keys, two and two.</summary>
    private static void AddHold(SceneObject sheet, string name, InputKey action, int place)
    {
        SceneObject row = sheet.Area("Hold", place % 2 == 0 ? 18f : 178f, 62f - place / 2 * RowHeight, 156f, 18f).Object;
        row.Text(Lettering.Typed, 10f, name, 0f, 1f, 40f, 16f);
        MenuTwoOptions options = SettingRows.AddAnswers(row, 38f, 108f);
        (options.option1Text, options.option2Text, options.customEvents) = ("SWITCH", "HOLD", true);
        var toggle = row.Add<MenuKeybindToggle>();
        toggle.inputKey = action;
        options.onOption1 += toggle.ToggleRebind1;
        options.onOption2 += toggle.ToggleRebind2;
        options.fetchSetting += toggle.FetchSetting;
    }
}
