namespace Morvane.Content;

/// <summary>
/// The talking screen in the truck: a pale glass on which the head office writes, and below it the line that players
/// fill by holding the screen.
/// </summary>
internal static class TruckScreen
{
    public const float Width = 2.5f;
    public const float Height = 0.96f;

    /// <summary>Above the floor. What the taxman writes stands above the heads of friends.</summary>
    public const float Middle = 1.98f;

    private const float Unit = 0.01f;
    private const float PixelWidth = Width / Unit;
    private const float PixelHeight = Height / Unit;
    private const float BoxHeight = 24f;
    private const float LetterSize = 15f, LineHeight = 18f;

    /// <summary>Below the lowest line.</summary>
    private const float Margin = 9f;

    /// <summary>Who sits at the back left sees the rest of that edge behind the boards.</summary>
    private const float FreeOfShelves = 20f;

    private static readonly Color glass = new(0.6f, 0.6f, 0.6f);
    private static readonly Color ink = new(0.01f, 0.03f, 0.02f);

    /// <param name="place">Becomes the screen.</param>
    /// <param name="middle">The middle of the glass, which looks against z.</param>
    /// <param name="type">Decides what it says.</param>
    /// <param name="partition">The wall that it hangs on, if that one opens.</param>
    public static void AddTo(
        SceneObject place, Vector3 middle, TruckScreenText.ScreenType type, TruckScreenOpen? partition = null)
    {
        place.Transform.LocalPosition = middle - new Vector3(0f, 0f, 0.02f);
        place.MakeScreen(Unit, PixelWidth, PixelHeight).Shine = 0.55f; // read with ease, and no lamp: the eye goes to the shelves first

        var screen = place.Add<TruckScreenText>();
        Sounds.Fill(screen);
        screen.textRevealNormalSetting.delay = 0.04f;
        screen.nextMessageDelayNormalSetting.delay = 1.2f;
        AddDisplay(screen);
        AddChatBox(screen);
        AddLock(place);
        AddGrip(screen);
        AddStampCard(place);
        TruckTalk.Fill(screen, type, partition);
    }

    /// <summary>Hangs below the glass, where it covers no line.</summary>
    private static void AddStampCard(SceneObject screen)
    {
        const int Rows = 2, InARow = 5;
        const float Step = 28f, Width = 152f, Height = 90f;
        var card = screen.Child("Stamp Card").Add<StampCard>();
        Sounds.Fill(card);
        Rectangle place = screen.Area("Below", PixelWidth / 2f, -38f, 0f, 0f);
        place.Scale = new Vector2(0.62f); // there is so much room above the floor
        card.card = place.Object.Area("Card", -Width / 2f, -Height / 2f, Width, Height);
        card.card.Pivot = new Vector2(0.5f);
        card.card.Position += card.card.Size * 0.5f;
        SceneObject paper = card.card.Object;
        paper.Cover("paper");
        card.text = paper.Text(Lettering.Sign.In(HouseColors.Red), 19f, "", 0f, 6f, Width, 22f, AlignX.Center);
        card.stamps =
        [
            .. Enumerable.Range(0, Rows * InARow).Select(i => paper.Image(
                "loyalty stamp", 20f + (i % InARow * Step), 72f - (i / InARow * 29f), 23f, 27.6f).Object.Get<Rectangle>()),
        ];
    }

    private static void AddDisplay(TruckScreenText screen)
    {
        screen.background = screen.Object.Cover("");
        screen.background.Color = screen.mainBackgroundColor = glass;
        screen.transitionBackgroundColor = new Color(0.5f, 0.5f, 0f);

        const float Text = 3f * LineHeight; // of a fourth there would be only half
        Rectangle paper = screen.Object.Area("Paper", 0f, BoxHeight, PixelWidth, Margin + Text);
        paper.Clips = true;
        screen.textMesh = paper.Object.Text(
            Lettering.Sign, LetterSize, "", FreeOfShelves, Margin, PixelWidth - FreeOfShelves - Margin, Text);
        (screen.textMesh.Wraps, screen.textMesh.AlignY, screen.textMesh.Color) = (true, AlignY.Bottom, ink);
    }

    private static void AddChatBox(TruckScreenText screen)
    {
        SceneObject box = screen.Object.Area("Chat Box", 0f, 0f, PixelWidth, BoxHeight).Object;
        box.Cover("").Color = ink;

        Picture charge = box.Cover("");
        charge.Color = new Color(0.2f, 0.5f, 0.32f);
        screen.chatMessageLoadingBar = charge.Object.Get<Rectangle>();
        screen.chatMessageLoadingBar.Pivot = Vector2.Zero;
        screen.chatMessageLoadingBar.Scale = new Vector2(0f, 1f);

        screen.chatMessage = box.Text(Lettering.Sign, LetterSize, "", FreeOfShelves, 2f, PixelWidth - FreeOfShelves - 9f, BoxHeight - 4f);
        screen.chatMessage.Color = new Color(0.8f, 0.9f, 0.8f); // also on the bar that grows behind it

        screen.chatMessageResultBar = box.Cover("");
        SceneObject flash = screen.chatMessageResultBar.Object;
        screen.chatMessageResultBarLight = flash.Add<Light>();
        (screen.chatMessageResultBarLight.Intensity, screen.chatMessageResultBarLight.Range) = (1f, 4f);
        flash.IsActive = false;
    }

    private static void AddLock(SceneObject screen)
    {
        SceneObject place = screen.Area("Lock", 0f, 0f, PixelWidth, BoxHeight).Object;
        var cover = place.Add<TuckScreenLocked>();
        cover.enableScreenLock = place.Fill("Cover").Object;
        cover.enableScreenLock.Cover("").Color = new Color(0.1f, 0.02f, 0.03f);
        cover.scanLines = cover.enableScreenLock.Image("", PixelWidth / 2f, 2f, PixelWidth, 3f);
        cover.text = cover.enableScreenLock.Text(
            Lettering.Sign, LetterSize, "", 0f, 3f, PixelWidth, BoxHeight - 4f, AlignX.Center);
        cover.enableScreenLock.IsActive = false;
    }

    /// <summary>What the players' beams take hold of. Its area tells when the first begins and the last lets go.</summary>
    private static void AddGrip(TruckScreenText screen)
    {
        const float Below = 0.5f; // where many aim who are told to hold it
        SceneObject grip = screen.Object.Child("Grip");
        PhysGrabObjectGrabArea.GrabArea area =
            Buttons.MakeButton(grip, new Vector3(0f, -Below / 2f, 0f), new Vector3(Width, Height + Below, 0.06f));
        area.grabAreaEventOnStart += screen.StartChat;
        area.grabAreaEventOnRelease += screen.ReleaseChat;
        screen.staticGrabObject = grip.Get<StaticGrabObject>();
        screen.staticGrabObject.isRead = true;
        screen.staticGrabCollider = screen.staticGrabObject.colliderTransform.Object;
    }
}
