using static Morvane.Content.HouseColors;

namespace Morvane.Content;

/// <summary>The sheet on which the tutorial and the tips are acted out, with their words and a bar below it.</summary>
internal static class TutorialSheet
{
    private const float Width = 176f, Height = 170f, Words = 60f;
    private const int MostThings = 3;

    public static void AddTo(SceneObject elements)
    {
        SceneObject element = elements.Element("Tutorial", 626f, 150f, Width, Height);
        Rectangle hint = element.Area("Above", 8f, Height, Width - 16f, 0f).Object.Area("Hint", 0f, 0f, Width - 16f, 38f);
        hint.Pivot = new Vector2(0f, 0.5f);
        hint.Object.Cover("paper").In(Yellow).BorderScale = 0.4f;
        Label hintText = hint.Object.Text(Lettering.Typed, 9.5f, "", 7f, 3f, Width - 30f, 32f, AlignX.Center);
        hintText.Wraps = true;

        SceneObject picture = element.Area("Picture", 0f, Words - 4f, Width, Height - Words + 4f).Object;
        picture.Get<Rectangle>().Pivot = new Vector2(0.5f, 0f);
        picture.Get<Rectangle>().Position = new Vector2(Width / 2f, Words - 4f);
        AddSheet(picture);
        PaperPuppet puppet = AddPuppet(picture.Fill("Stage").Object);

        SceneObject strip = element.Area("Words", 2f, 0f, Width - 4f, Words).Object;
        strip.Shade(0.5f);
        strip.Cover("paper").BorderScale = 0.5f;
        Label text = strip.Text(Lettering.Typed, 11f, "", 7f, 14f, Width - 18f, Words - 18f, AlignX.Center);
        text.Wraps = true;
        SceneObject track = strip.Area("Track", 10f, 5f, Width - 24f, 6f).Object;
        track.Cover("").In(Dark, 0.35f);
        Rectangle bar = track.Fill("Bar");
        bar.Pivot = new Vector2(0f, 0.5f);
        bar.Object.Cover("").In(Red);

        var panel = element.MoveWhole<TutorialUI>(text, 200f, 0f);
        (panel.Text, panel.progressBar, panel.videoPlayer) = (text, bar, puppet);
        panel.videoTransform = panel.videoImage = picture.Get<Rectangle>();
        (panel.dummyText, panel.dummyTextTransform) = (hintText, hint);
        panel.scaleInCurve = Curves.Pop;
        Sounds.Fill(panel);
    }

    private static void AddSheet(SceneObject picture)
    {
        picture.Shade(0.6f);
        picture.Cover("paper").BorderScale = 0.6f;
        picture.Image("tape", 26f, Height - Words + 2f, 44f, 15f).In(0xF0E3C0, 0.85f).Turned(28f);
        picture.Image("tape", Width - 24f, Height - Words + 2f, 44f, 15f).In(0xF0E3C0, 0.85f).Turned(-24f);
    }

    private static PaperPuppet AddPuppet(SceneObject area)
    {
        Rectangle frame = area.Area("Frame", 5f, 5f, Width - 10f, Height - Words - 6f);
        frame.Clips = true;
        SceneObject stage = frame.Object.Fill("Paper").Object;
        stage.Area("Ground", 4f, frame.Size.Y / 2f - 43.5f, frame.Size.X - 8f, 1.5f).Object.Cover("").In(Dark, 0.7f);
        SceneObject noise = frame.Object.Fill("Noise").Object;
        noise.Cover("").In(Dark, 0.8f);
        noise.Fill("Snow").Object.Add<TapeNoise>().longest = new Vector2(60f, 3f);

        var puppet = area.Add<PaperPuppet>();
        (puppet.stage, puppet.noise, puppet.swing) = (stage, noise, Curves.Pop);
        AddThings(stage, "Behind", puppet.behind);
        AddJack(puppet, stage);
        AddThings(stage, "Before", puppet.before);
        return puppet;
    }

    private static void AddThings(SceneObject stage, string name, List<Picture> things)
    {
        for (int i = 0; i < MostThings; i++)
            things.Add(stage.Centered($"{name} {i + 1}", 0f, 0f, 10f, 10f).Object.Add<Picture>());
    }

    private static void AddJack(PaperPuppet puppet, SceneObject stage)
    {
        puppet.trunk = stage.Centered("Trunk", 0f, 0f, 22f, 30f);
        SceneObject trunk = puppet.trunk.Object;
        puppet.armLeft = Limb("Left Arm", "jack arm", -6.5f, 9f, 10f, 26f, 9f);
        puppet.legLeft = Limb("Left Leg", "jack leg", -4f, -10f, 14f, 28f, 10f);
        puppet.legRight = Limb("Right Leg", "jack leg", 4f, -10f, 14f, 28f, 10f);
        trunk.Cover("jack trunk");
        puppet.head = Limb("Head", "jack head", 0f, 12f, 34f, 26f, -10f);
        puppet.armRight = Limb("Right Arm", "jack arm", 6.5f, 9f, 10f, 26f, 9f);

        // A limb turns about its split pin, which lies so far above its middle.
        Rectangle Limb(string name, string picture, float x, float y, float width, float height, float pin)
        {
            Rectangle limb = trunk.Centered(name, x, y, width, height);
            limb.Pivot = new Vector2(0.5f, 0.5f + pin / height);
            limb.Object.Cover(picture);
            return limb;
        }
    }

    /// <summary>A part whose place counts from the middle of what it lies on.</summary>
    private static Rectangle Centered(this SceneObject parent, string name, float x, float y, float width, float height)
    {
        Rectangle part = parent.Area(name, x, y, width, height);
        part.AnchorMin = part.AnchorMax = part.Pivot = new Vector2(0.5f);
        return part;
    }
}
