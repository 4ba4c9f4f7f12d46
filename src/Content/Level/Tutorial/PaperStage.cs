using static Morvane.Content.HouseColors;

namespace Morvane.Content;

/// <summary>Where a <see cref="PaperPuppet"/> acts: the jumping jack, the ground, and places for things.</summary>
internal static class PaperStage
{
    private const int MostThings = 3;

    /// <summary>Goes to the lower left corner of an area, a little away from its edges.</summary>
    public static PaperPuppet AddTo(SceneObject area, float width, float height)
    {
        Rectangle frame = area.Area("Frame", 5f, 5f, width, height);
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
