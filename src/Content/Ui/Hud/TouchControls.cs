using static Morvane.Content.HouseColors;

namespace Morvane.Content;

/// <summary>Rubber stamps on the picture, for those who play without keys.</summary>
internal static class TouchControls
{
    private const uint Ink = 0xE8DCC0;

    public static void AddTo(SceneObject item)
    {
        if (!item.World.Setup.HasTouch)
            return;

        item.MakeCanvas(CanvasOrder.Hud + 1);
        SceneObject all = item.Fill("Controls").Object;
        all.IsActive = false;
        var layer = item.Add<TouchLayer>();
        layer.controls = all;
        all.Area("Look", CanvasWorld.Width / 2f, 0f, CanvasWorld.Width / 2f, CanvasWorld.Height).Object.Add<TouchPad>();
        AddStick(all);

        Stamp(all, InputKey.Grab, 640f, 80f, 30f, marks: true);
        Stamp(all, InputKey.Jump, 692f, 130f, 20f);
        Stamp(all, InputKey.Crouch, 580f, 45f, 20f, marks: true);
        Stamp(all, InputKey.Sprint, 150f, 140f, 20f, marks: true);
        Stamp(all, InputKey.Interact, 590f, 105f, 18f);
        Stamp(all, InputKey.Tumble, 692f, 180f, 16f);
        Stamp(all, InputKey.Map, 30f, 250f, 16f, marks: true);
        Stamp(all, InputKey.PushToTalk, 30f, 210f, 16f);
        Stamp(all, InputKey.Inventory1, 320f, 24f, 16f);
        Stamp(all, InputKey.Inventory2, 360f, 24f, 16f);
        Stamp(all, InputKey.Inventory3, 400f, 24f, 16f);
        layer.grabList =
        [
            Stamp(all, InputKey.Rotate, 640f, 145f, 18f),
            Stamp(all, InputKey.Push, 600f, 165f, 16f),
            Stamp(all, InputKey.Pull, 680f, 225f, 16f),
        ];

        Corner("screw", 221f, GameMenuManager.PopupMenuType.GameSetting_Popup);
        Corner("turn", 247f, GameMenuManager.PopupMenuType.GamePause_Popup);

        void Corner(string sprite, float x, GameMenuManager.PopupMenuType popup)
        {
            Label button = all.Text(Lettering.Number, 17f, "", x, 369f, 24f, 24f, AlignX.Center);
            button.Object.Image(sprite, 12f, 12f, 22f, 22f).Turned(35f);
            button.Object.Add<ClickArea>().onClick += () => GameMenuManager.Instance.ShowPopup(popup);
        }
    }

    private static void AddStick(SceneObject all)
    {
        SceneObject stick = Round(all, "Stick", 80f, 85f, 42f);
        stick.Cover("stamp").In(Ink, 0.5f);
        Picture knob = stick.Image("stamp knob", 42f, 42f, 40f, 40f).In(Ink, 0.8f);
        Rectangle place = knob.Object.Get<Rectangle>();
        (place.AnchorMin, place.AnchorMax, place.Position) = (new Vector2(0.5f), new Vector2(0.5f), Vector2.Zero);
        stick.Add<TouchStick>().knob = place;
    }

    private static SceneObject Stamp(SceneObject all, InputKey key, float x, float y, float radius, bool marks = false)
    {
        string word = InputManager.StampOf(key)!;
        SceneObject stamp = Round(all, word, x, y, radius);
        if (marks)
        {
            Picture on = stamp.Cover("stamp knob").In(Red, 0.55f);
            on.Object.IsActive = false;
            all.FindAbove<TouchLayer>()!.inputToggleList.Add(
                new TouchUIManager.TouchInputToggle { inputKey = key, toggleState = on.Object });
        }

        var button = stamp.Add<TouchButton>();
        (button.inputKey, button.stamp) = (key, stamp.Cover("stamp").In(Ink, 0.62f));
        Label label = stamp.Text(Lettering.Number, radius * 0.62f, word, 0f, 0f, radius * 2f, radius * 2f, AlignX.Center);
        (label.WidthLimit, label.Color) = (radius * 1.5f, Ink.ToColor(0.85f));
        return stamp;
    }

    private static SceneObject Round(SceneObject all, string name, float x, float y, float radius)
    {
        Rectangle place = all.Area(name, x, y, radius * 2f, radius * 2f);
        place.Pivot = new Vector2(0.5f);
        return place.Object;
    }
}
