using static Morvane.Content.HouseColors;

namespace Morvane.Content;

/// <summary>A dark wall, a measuring tape that grows while the level is built, and the sign that names the level.</summary>
internal static class LoadingScreen
{
    private const float TapeLength = 252f;

    public static void AddTo(SceneObject item)
    {
        item.MakeCanvas(CanvasOrder.Loading);
        SceneObject root = item.Fill("Cover").Object;
        root.Get<Rectangle>().TakesPointer = true;
        root.Cover(PictureAtlas.Plain).In(0x1B1412).Foot = new Color(0.55f, 0.5f, 0.5f);
        root.Cover("vignette");

        var loading = item.Add<LoadingUIManager>();
        loading.Root = root;
        loading.note = AddNote(root);
        AddCard(root, loading);
        AddTape(root, loading); // over the card: it goes on there
        loading.MapInfoRoot.IsActive = false;

        Label hint = item.Text(Lettering.Number, 14f, "", 0f, 6f, 720f, 18f, AlignX.Center); // over the cover and without it
        hint.IsEnabled = false;
        item.Add<NewRunShortcut>().hint = hint;
    }

    /// <summary>What hangs on the wall until the level has a name.</summary>
    private static SceneObject AddNote(SceneObject root)
    {
        SceneObject note = root.Area("Note", 205f, 150f, 310f, 130f).Object;
        note.Get<Rectangle>().Angle = -1.5f;
        note.Shade();
        note.Cover("paper").Foot = new Color(0.93f, 0.92f, 0.9f);
        note.Image("tape", 155f, 128f, 66f, 20f).In(0xF0E3C0, 0.85f).Turned(2f);
        note.Text(Lettering.Typed, 13f, "PLEASE WAIT", 0f, 88f, 310f, 18f, AlignX.Center);
        note.Text(Lettering.Sign.In(Red), 30f, "WE ARE MOVING", 0f, 54f, 310f, 32f, AlignX.Center);
        note.Text(Lettering.Typed, 10.5f, "other people's things, that is. hold on.", 0f, 30f, 310f, 14f, AlignX.Center);
        return note;
    }

    private static void AddTape(SceneObject root, LoadingUIManager loading)
    {
        SceneObject tape = root.Area("Tape", 360f - TapeLength * 0.5f, 46f, TapeLength, 12f).Object;
        tape.Image("track", TapeLength * 0.5f, 6f, TapeLength + 12f, 15f);

        SceneObject pulled = tape.Fill("Pulled").Object;
        Rectangle length = pulled.Get<Rectangle>();
        (length.Clips, length.AnchorMax) = (true, new Vector2(0f, 1f));
        pulled.Image("ruler", 84f, 6f, 168f, 12f);
        pulled.Image("ruler", 252f, 6f, 168f, 12f);

        Rectangle reel = tape.Image("case", 0f, 6f, 22f, 22f).Object.Get<Rectangle>();
        reel.Object.SetParent(pulled.Parent);
        loading.loadingSlider = tape.Add<HudBar>();
        loading.loadingSlider.fill = length;
        loading.Text_LoadingPercent =
            root.Text(Lettering.Typed.In(Cream), 12f, "Loading", 0f, 22f, 720f, 16f, AlignX.Center);
    }

    private static void AddCard(SceneObject root, LoadingUIManager loading)
    {
        SceneObject card = root.Fill("Card").Object;
        card.Cover(PictureAtlas.Plain).In(0x1B1412);
        SceneObject sign = card.HangingSign("Sign", 196f, 96f, 328f, 214f);
        sign.Image("claws", 290f, 150f, 62f, 34f).Turned(-58f); // below the words
        sign.Text(Lettering.Typed, 13f, "NEXT STOP", 0f, 178f, 328f, 16f, AlignX.Center);
        loading.Text_levelNumber = sign.Text(Lettering.Sign, 92f, "1", 24f, 74f, 280f, 100f, AlignX.Center);
        loading.Text_levelName = sign.Text(Lettering.Sign.In(Green), 25f, "Somewhere", 16f, 34f, 296f, 32f, AlignX.Center);

        loading.MapInfoRoot = card;
    }
}
