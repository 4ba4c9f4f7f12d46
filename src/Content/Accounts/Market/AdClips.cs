using static Morvane.Content.PaperClips;

namespace Morvane.Content;

/// <summary>What becomes of those who buy from the firm. Each plays once, and its last pose stays.</summary>
internal static class AdClips
{
    private const float ForEver = 60f;

    /// <summary>How large a light shines through all nine windows.</summary>
    private const float Lit = 2.6f;

    private static readonly string[] none = [];

    /// <summary>Nobody is on the stage.</summary>
    private static readonly PaperPose nobody = Pose(400f, Stand);

    public static readonly PaperClip Footstool = new(
        none, ["cut cushion", "cut chest"],
        Walk(-80f, 24f).With(new(24f, -20f), new(24f, -29f)),
        Walk(-42f, -24f).With(new(24f, -20f), new(24f, -29f)),
        Walk(-6f, 24f).With(new(24f, -20f), new(24f, -29f)),
        Pose(22f, 5f, lean: 6f, armLeft: 30f, armRight: 40f, legLeft: -78f, legRight: -70f).With(new(24f, -20f), new(24f, -29f)).For(0.9f),
        Pose(22f, 12f, head: -14f, armLeft: -150f, armRight: 150f, legLeft: -50f, legRight: 50f).With(new(50f, -2f, -66f), new(24f, -29f))
            .For(0.5f),
        Pose(22f, -8f, lean: 180f, armLeft: -30f, armRight: 30f, legLeft: -24f, legRight: 30f).With(new(46f, -8f, -48f), new(24f, -29f))
            .For(0.4f),
        Pose(22f, -13f, lean: 184f, legLeft: 20f, legRight: -26f).With(new(36f, -8f, -24f), new(24f, -29f)).For(ForEver));

    public static readonly PaperClip Gown = new(
        ["cut gown"], ["cut sleeve", "cut sleeve"],
        Walk(-84f, 24f).With(new(14f, 0f, Size: 1.2f), new(-8f, 2f, -8f, 1.1f), new(36f, 2f, 8f, 1.1f)),
        Walk(-40f, -24f).With(new(14f, 0f, Size: 1.2f), new(-8f, 2f, -8f, 1.1f), new(36f, 2f, 8f, 1.1f)),
        Pose(12f, Stand, armLeft: -40f, armRight: 40f).With(new(14f, 0f, Size: 1.2f), new(-8f, 2f, -8f, 1.1f), new(36f, 2f, 8f, 1.1f))
            .For(0.8f),
        Pose(12f, Stand, head: 10f).With(new(14f, 1f, Size: 1.25f), new(-14f, 12f, -80f, 1.1f), new(42f, 12f, 80f, 1.1f)).For(0.6f),
        Pose(12f, Stand, head: -14f, armLeft: -4f, armRight: 4f)
            .With(new(14f, 1f, Size: 1.25f), new(4f, -4f, 62f, 1.1f), new(22f, 2f, -66f, 1.1f)).For(0.8f),
        Pose(12f, 8f, head: 20f, armLeft: -4f, armRight: 4f, legLeft: -40f, legRight: 34f)
            .With(new(14f, 15f, 4f, 1.25f), new(4f, 11f, 66f, 1.1f), new(22f, 17f, -70f, 1.1f)).For(ForEver));

    public static readonly PaperClip Wardrobe = new(
        ["cut doorway"], ["cut hand", "cut door"],
        Walk(-84f, 24f).With(new(30f, -4f, Size: 1.1f), new(34f, 4f, Size: 0f), new(30f, -9f)),
        Walk(-40f, -24f).With(new(30f, -4f, Size: 1.1f), new(34f, 4f, Size: 0f), new(30f, -9f)),
        Pose(-8f, Stand, armRight: 84f).With(new(30f, -4f, Size: 1.1f), new(34f, 4f, Size: 0f), new(30f, -9f)).For(0.6f),
        Pose(-8f, Stand, lean: -8f, head: 8f, armRight: 70f).With(new(30f, -4f, Size: 1.1f), new(34f, 4f, Size: 0f), new(64f, -9f))
            .For(0.8f),
        Pose(-12f, Stand, lean: 4f, armRight: 40f).With(new(30f, -4f, Size: 1.1f), new(42f, 4f, 180f, 1.1f), new(64f, -9f)).For(0.7f),
        Pose(-30f, Stand, lean: 12f, head: 10f, armLeft: -150f, armRight: 150f)
            .With(new(30f, -4f, Size: 1.1f), new(26f, 2f, 180f, 0f), new(30f, -9f)).For(ForEver));

    public static readonly PaperClip Clock = new(
        ["cut clock"], ["cut bird", "cut watch"],
        Pose(-44f, Stand, head: 14f).With(new(44f, 16f, Size: 1.25f), new(44f, 36f, Size: 0f), new(10f, 20f, Size: 0f)).For(0.9f),
        Pose(-44f, Stand, head: 18f, armLeft: -30f, armRight: 30f).With(new(44f, 16f, Size: 1.3f), new(16f, 32f), new(10f, 20f, Size: 0f))
            .For(1f),
        Pose(-44f, Stand, head: 6f).With(new(44f, 16f, Size: 1.25f), new(12f, 30f, 4f, 1.15f), new(2f, 14f, Size: 1.1f)).For(0.9f),
        Pose(-46f, Stand, head: -6f).With(new(44f, 16f, Size: 1.25f), new(12f, 28f, 22f, 1.15f), new(2f, 14f, 8f, 1.3f)).For(1f),
        Pose(-52f, Stand, lean: 10f, head: 14f, armLeft: -150f, armRight: 150f)
            .With(new(44f, 16f, Size: 1.25f), new(4f, 28f, 4f, 1.4f), new(-4f, 12f, -6f, 1.3f)).For(ForEver));

    public static readonly PaperClip Mirror = new(
        ["jack whole", "cut mirror"], none,
        Pose(-30f, Stand, armRight: 20f).With(new(34f, -4f, Size: 0.8f), new(34f, -2f, Size: 1.2f)).For(0.7f),
        Pose(-30f, Stand, head: 14f, armRight: 150f).With(new(34f, -4f, 6f, 0.8f), new(34f, -2f, Size: 1.2f)).For(0.7f),
        Walk(-62f, 24f).With(new(34f, -4f, Size: 0.8f), new(34f, -2f, Size: 1.2f)),
        Walk(-104f, -24f).With(new(34f, -4f, Size: 0.8f), new(34f, -2f, Size: 1.2f)),
        Walk(-170f, 24f).With(new(34f, -4f, -5f, 0.82f), new(34f, -2f, Size: 1.2f)).For(0.9f),
        Walk(-400f, 24f).With(new(32f, -4f, 7f, 0.9f), new(34f, -2f, Size: 1.2f)).For(0.6f),
        Walk(-400f, 24f).With(new(24f, -4f, 12f, 1.05f), new(34f, -2f, Size: 1.2f)).For(ForEver));

    public static readonly PaperClip Stairs = new(
        ["cut stairs"], ["cut block"],
        Walk(-96f, 24f).With(new(-4f, -13f), new(62f, 60f, Size: 0f)).For(0.4f),
        Walk(-46f, -24f).Above(8f).With(new(-4f, -13f), new(62f, 60f, Size: 0f)).For(0.4f),
        Walk(-24f, 24f).Above(18f).With(new(-4f, -13f), new(62f, 60f, Size: 0f)).For(0.4f),
        Walk(-4f, -24f).Above(28f).With(new(-4f, -13f), new(62f, 60f, Size: 0f)).For(0.4f),
        Walk(18f, 24f).Above(38f).With(new(-4f, -13f), new(62f, 60f, Size: 0f)).For(0.4f),
        Pose(40f, Stand + 49f, head: 10f).With(new(-4f, -13f), new(62f, 14f, Size: 0f)).For(0.7f),
        Walk(64f, -24f).Above(56f).With(new(-4f, -13f), new(62f, 6f)).For(0.6f),
        Pose(64f, Stand + 56f, head: -20f, armLeft: -90f, armRight: 90f).With(new(-4f, -13f), new(62f, 0f, 50f, 0.7f)).For(0.3f),
        Pose(74f, -16f, lean: -150f, armLeft: -120f, armRight: 110f, legLeft: -50f, legRight: 40f)
            .With(new(-4f, -13f), new(62f, -4f, 90f, 0f)).For(ForEver));

    public static readonly PaperClip BathMat = new(
        none, ["cut plate", "jack leg"],
        Pose(-10f, Stand, armLeft: -30f, armRight: 30f).With(new(-4f, -39f, Size: 1.2f), new(-6f, -27f, Size: 0f)).For(0.9f),
        Pose(-2f, Stand, lean: -16f, armLeft: 50f, armRight: 70f, legLeft: -20f, legRight: 30f)
            .With(new(-4f, -39f, Size: 1.2f), new(-6f, -27f, Size: 0f)).For(0.7f),
        Pose(8f, Stand, lean: -30f, head: 20f, armLeft: 90f, armRight: 110f, legLeft: -24f, legRight: 40f)
            .With(new(-4f, -39f, Size: 1.2f), new(-6f, -27f, Size: 0f)).For(0.9f),
        Pose(50f, 4f, lean: -14f, armLeft: -140f, armRight: 140f, legLeft: 180f, legRight: 10f)
            .With(new(-4f, -39f, Size: 1.2f), new(-6f, -26f)).For(0.4f),
        Pose(80f, Stand, lean: 4f, armLeft: -60f, armRight: 60f, legLeft: 180f, legRight: 2f)
            .With(new(-4f, -39f, Size: 1.2f), new(-6f, -26f, 5f)).For(0.4f),
        Pose(104f, 4f, lean: -8f, armLeft: -60f, armRight: 60f, legLeft: 180f, legRight: 2f)
            .With(new(-4f, -39f, Size: 1.2f), new(-6f, -26f, -5f)).For(0.4f),
        nobody.With(new(-4f, -39f, Size: 1.2f), new(-6f, -26f)).For(ForEver));

    public static readonly PaperClip Monitor = new(
        ["cut rays"], ["cut monitor"],
        Pose(-54f, Stand).With(new(26f, -14f, Size: 0f), new(26f, -19f)).For(0.7f),
        Pose(-40f, Stand, lean: -14f, head: -6f, armRight: 130f).With(new(26f, -20f, 10f, 1.5f), new(26f, -16f, Size: 1.3f)).For(0.9f),
        Pose(-30f, Stand, lean: -22f, head: -6f, armRight: 130f).With(new(26f, -20f, Size: 0f), new(26f, -19f)).For(0.8f),
        Pose(-24f, Stand, lean: -26f, head: -6f, armRight: 130f).With(new(26f, -14f, 10f, 2f), new(26f, -10f, Size: 1.7f)).For(1f),
        Pose(-24f, Stand, lean: -26f, head: -6f, armRight: 130f).With(new(26f, -20f, Size: 0f), new(26f, -17f, Size: 1.1f)).For(0.5f),
        Pose(-70f, Stand, lean: 14f, head: 14f, armLeft: -150f, armRight: 150f).With(new(26f, -2f, 10f, 2.4f), new(26f, 2f, Size: 2.2f))
            .For(ForEver));

    public static readonly PaperClip Manor = new(
        ["tape"], ["cut manor", "cut shutter", "cut shutter"],
        House(0f).For(0.8f), House(0.8f), House(1.5f), House(Lit).For(1.2f), House(Lit, 1f).For(0.35f),
        House(Lit).For(0.5f), House(Lit, 1f).For(0.35f), House(Lit).For(ForEver));

    public static readonly PaperClip Van = new(
        none, ["cut truck"],
        Pose(-20f, Stand, armRight: 150f).With(new PaperPlace(176f, -17f, Size: 1.1f)).For(0.4f),
        Pose(-24f, Stand, head: 14f, armRight: 150f).With(new PaperPlace(90f, -16f, 2f, 1.1f)).For(0.4f),
        Pose(-20f, Stand, head: 14f, armRight: 120f).With(new PaperPlace(-20f, -17f, -1f, 1.1f)).For(0.34f),
        Pose(-20f, Stand, head: -8f).With(new PaperPlace(-180f, -17f, 2f, 1.1f)).For(1.1f),
        Pose(-20f, Stand, head: 16f).With(new PaperPlace(-96f, -17f, Size: 1.1f)).For(0.5f),
        Pose(-14f, Stand, lean: -8f, armLeft: -140f, armRight: 140f).With(new PaperPlace(-62f, -17f, Size: 1.1f)).For(0.5f),
        Pose(-14f, Stand, lean: -10f, armLeft: -150f, armRight: 150f).With(new PaperPlace(-22f, -17f, 1f, 1.1f)).For(0.7f),
        Packed(-20f).With(new PaperPlace(-20f, -16f, 3f, 1.14f)).For(0.5f),
        Packed(-200f).With(new PaperPlace(-200f, -17f, Size: 1.1f)).For(ForEver));

    /// <summary>The manor, with so much light behind its windows, and two of them shut.</summary>
    private static PaperPose House(float light, float shut = 0f) => nobody.With(
        new(0f, -11.4f, Size: light), new(0f, -1f, Size: 1.3f), new(-42.9f, -11.4f, Size: shut), new(42.9f, -11.4f, Size: shut));

    /// <summary>Behind the side of the van, and gone with it.</summary>
    private static PaperPose Packed(float x) => Pose(x, -18f, lean: -88f, head: 20f, armLeft: 4f, armRight: -4f);

    private static PaperPose Above(this PaperPose pose, float height) => pose with { Y = pose.Y + height };
}
