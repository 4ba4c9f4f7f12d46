namespace Morvane.Content;

/// <summary>
/// What the jumping jack acts out on each page. Where it helps, the last pose shows what happens to who doesn't. The
/// ground lies 42 below the middle of the stage; a puppet that stands on it is at -7.
/// </summary>
internal static class PaperClips
{
    public const float Stand = -7f;
    private static readonly string[] none = [];

    public static readonly PaperClip Move = new(
        none, none,
        Walk(-48f, 24f), Walk(-22f, -24f), Walk(4f, 24f), Walk(30f, -24f), Pose(48f, Stand, head: -14f, armRight: 150f));

    public static readonly PaperClip Jump = new(
        ["cut bed"], none,
        Pose(0f, -4f, armLeft: -20f, armRight: 20f, legLeft: -50f, legRight: 50f).With(new PaperPlace(0f, -31f)),
        Pose(0f, 17f, armLeft: -130f, armRight: 130f, legLeft: -18f, legRight: 18f).With(new PaperPlace(0f, -28f)),
        Pose(0f, -4f, lean: 6f, armLeft: -20f, armRight: 20f, legLeft: -50f, legRight: 50f).With(new PaperPlace(0f, -31f)),
        Pose(0f, 19f, lean: -8f, armLeft: -130f, armRight: 130f, legLeft: -30f, legRight: 30f).With(new PaperPlace(0f, -28f)));

    public static readonly PaperClip Sneak = new(
        ["cut duvet", "cut snore"], none,
        Creep(-58f, 14f).With(new(22f, -28f), new(40f, 8f)),
        Creep(-38f, -14f).With(new(22f, -28f, Size: 1.05f), new(46f, 16f, 8f)),
        Creep(-18f, 14f).With(new(22f, -28f), new(40f, 8f)),
        Pose(-28f, Stand, head: 16f, armLeft: -140f, armRight: 150f).With(new PaperPlace(16f, -12f, 20f, 1.3f)).For(0.9f));

    public static readonly PaperClip Hide = new(
        ["cut footstool"], ["cut table"],
        Lie(-24f).With(new(66f, -27f), new(0f, -25f)),
        Lie(4f).With(new(62f, -27f, 5f), new(0f, -25f)),
        Lie(22f).With(new(66f, -27f, -5f), new(0f, -25f)),
        Pose(64f, 6f, lean: -22f, head: 14f, armLeft: -150f, armRight: 150f, legLeft: -8f, legRight: 40f)
            .With(new(60f, -28f, 12f), new(0f, -25f)).For(1f));

    public static readonly PaperClip Sprint = new(
        ["cut dash"], none,
        Run(-44f, 55f).With(new PaperPlace(-74f, -8f)), Run(-14f, -55f).With(new PaperPlace(-46f, -6f)),
        Run(16f, 55f).With(new PaperPlace(-16f, -8f)), Run(46f, -55f).With(new PaperPlace(14f, -6f)));

    public static readonly PaperClip Tumble = new(
        ["cut slope"], none,
        Pose(-62f, 26f, lean: -20f, armLeft: -120f, armRight: 120f).With(new PaperPlace(0f, -20f)),
        Pose(-26f, 16f, lean: -140f, armLeft: -70f, armRight: 60f, legLeft: -50f, legRight: 30f).With(new PaperPlace(0f, -20f)),
        Pose(8f, 2f, lean: -260f, armLeft: -30f, armRight: 100f, legLeft: -20f, legRight: 60f).With(new PaperPlace(0f, -20f)),
        Pose(46f, -18f, lean: -360f, head: 20f, armLeft: -90f, armRight: 90f, legLeft: -80f, legRight: 80f)
            .With(new PaperPlace(0f, -20f)).For(0.8f));

    public static readonly PaperClip Grab = new(
        none, ["cut block"],
        Pose(-30f, Stand, lean: -16f, armLeft: 20f, armRight: 40f).With(new PaperPlace(16f, -31f)),
        Pose(-30f, Stand, head: 6f, armLeft: 86f, armRight: 96f).With(new PaperPlace(20f, 4f, 8f)),
        Pose(-30f, Stand, head: 12f, armLeft: 110f, armRight: 120f).With(new PaperPlace(18f, 18f, -8f)));

    public static readonly PaperClip Push = new(
        ["cut wall"], ["cut block"],
        Pose(-46f, Stand, armLeft: 84f, armRight: 94f).With(new(58f, 0f), new(-12f, 6f)),
        Pose(-46f, Stand, lean: -10f, armLeft: 94f, armRight: 104f).With(new(58f, 0f), new(30f, 8f)),
        Pose(-46f, Stand, lean: -14f, armLeft: 98f, armRight: 108f).With(new(58f, 0f), new(56f, 8f, Size: 0.8f)),
        Pose(-46f, Stand, lean: 8f, armLeft: 78f, armRight: 88f).With(new(58f, 0f), new(0f, 6f)));

    public static readonly PaperClip Rotate = new(
        none, ["cut block"],
        Pose(-34f, Stand, armLeft: 86f, armRight: 96f).With(new PaperPlace(16f, 6f)),
        Pose(-34f, Stand, head: 16f, armLeft: 70f, armRight: 112f).With(new PaperPlace(16f, 6f, 60f)),
        Pose(-34f, Stand, head: -10f, armLeft: 112f, armRight: 70f).With(new PaperPlace(16f, 6f, 130f)),
        Pose(-34f, Stand, head: 16f, armLeft: 70f, armRight: 112f).With(new PaperPlace(16f, 6f, 180f)));

    public static readonly PaperClip Toggle = new(
        ["cut rays"], ["cut drone"],
        Pose(-30f, Stand, armLeft: 84f, armRight: 60f).With(new(16f, 8f, Size: 0f), new(16f, 10f)),
        Pose(-30f, Stand, armLeft: 84f, armRight: 98f).With(new(16f, 7f, 20f), new(16f, 10f, 6f)),
        Pose(-30f, Stand, head: 14f, armLeft: 84f, armRight: 60f).With(new(16f, 9f, -10f), new(16f, 12f, -6f)));

    public static readonly PaperClip Pocket = new(
        none, ["cut drone", "cut pocket"],
        Pose(-20f, Stand, armLeft: 60f, armRight: 96f).With(new(26f, 10f), new(-20f, -12f, Size: 0.7f)),
        Pose(-20f, Stand, head: -12f, armLeft: 20f, armRight: 50f).With(new(4f, -4f, -30f, 0.8f), new(-20f, -12f, Size: 0.85f)),
        Pose(-20f, Stand, head: -18f, armLeft: -10f, armRight: 10f).With(new(-20f, -8f, -60f, 0.3f), new(-20f, -12f)),
        Pose(-20f, Stand, lean: -4f, armLeft: -30f, armRight: 30f).With(new(-20f, -8f, -60f, 0f), new(-20f, -12f, 4f)));

    public static readonly PaperClip Unpocket = Pocket.Backwards();

    public static readonly PaperClip Map = new(
        ["cut doorway"], ["cut map"],
        Pose(-34f, Stand, head: -24f, armLeft: 50f, armRight: 62f).With(new(50f, -7f), new(-14f, -6f)),
        Pose(-34f, Stand, head: -28f, armLeft: 54f, armRight: 66f).With(new(50f, -7f), new(-14f, -5f, 10f)),
        Pose(-30f, Stand, head: 14f, armLeft: 10f, armRight: 110f).With(new(50f, -7f), new(-26f, -20f, Size: 0.5f)),
        Walk(40f, 24f).With(new(50f, -7f), new(36f, -20f, Size: 0.5f)));

    public static readonly PaperClip Cart = new(
        none, ["cut cart"],
        Steer(-50f, 22f).With(new PaperPlace(-14f, -24f)), Steer(-26f, -22f).With(new PaperPlace(10f, -24f)),
        Steer(-2f, 22f).With(new PaperPlace(34f, -24f)), Steer(10f, -22f).With(new PaperPlace(46f, -24f)));

    public static readonly PaperClip Load = new(
        ["cut vase", "cut shards"], ["cut cart"],
        Pose(-44f, Stand, armLeft: 96f, armRight: 108f).With(new(2f, 22f), new(0f, 0f, Size: 0f), new(26f, -24f)),
        Pose(-44f, Stand, lean: -8f, armLeft: 84f, armRight: 94f).With(new(30f, 4f), new(0f, 0f, Size: 0f), new(26f, -24f)),
        Pose(-44f, Stand, lean: -12f, armLeft: 60f, armRight: 70f).With(new(32f, -15f), new(0f, 0f, Size: 0f), new(26f, -24f)).For(0.9f),
        Pose(-44f, Stand, head: 18f, armLeft: -150f, armRight: 150f).With(new(-16f, -40f, Size: 0f), new(-16f, -37f), new(26f, -24f))
            .For(0.9f));

    public static readonly PaperClip Pay = new(
        ["cut vase", "cut button"], ["cut plate", "cut tube"],
        Pose(-62f, Stand, lean: -6f, armRight: 92f).With(new(30f, 10f, Size: 0f), new(-34f, -24f), new(30f, -38f), new(30f, 80f)),
        Pose(-24f, Stand, armLeft: 84f, armRight: 94f).With(new(28f, -20f), new(-64f, -24f), new(30f, -38f), new(30f, 80f)),
        Pose(-34f, Stand, head: 14f, armLeft: -140f, armRight: 140f).With(new(28f, -24f), new(-64f, -24f), new(30f, -38f), new(30f, -2f))
            .For(0.8f),
        Pose(30f, Stand, head: 20f, armLeft: -100f, armRight: 100f)
            .With(new(28f, -24f, Size: 0f), new(-64f, -24f), new(30f, -38f), new(30f, 62f)),
        Pose(30f, -40f, armLeft: -90f, armRight: 90f, legLeft: -88f, legRight: 88f)
            .With(new(28f, -24f, Size: 0f), new(-64f, -24f), new(30f, -38f), new(30f, 2f)).For(0.9f));

    public static readonly PaperClip Home = new(
        ["cut truck"], none,
        Run(-62f, 50f).With(new PaperPlace(30f, -14f)), Run(-34f, -50f).With(new PaperPlace(30f, -14f)),
        Run(-4f, 50f).With(new PaperPlace(30f, -14f)),
        Pose(46f, -4f, armLeft: -20f, armRight: 150f).With(new PaperPlace(30f, -14f, -2f)).For(0.8f));

    public static readonly PaperClip Signs = new(
        ["cut sign", "cut doorway"], none,
        Pose(-44f, Stand, head: 20f, armRight: 130f).With(new(48f, 42f, Size: 0.8f), new(48f, -7f)),
        Walk(-20f, 24f).With(new(48f, 42f), new(48f, -7f)), Walk(10f, -24f).With(new(48f, 42f, Size: 0.8f), new(48f, -7f)),
        Walk(48f, 24f).With(new(48f, 42f), new(48f, -7f)));

    public static readonly PaperClip OnlyOne = new(
        ["cut button", "cut button"], ["cut cross"],
        Pose(0f, Stand, armRight: 90f).With(new(34f, -24f), new(-44f, -24f), new(34f, 14f)),
        Pose(0f, Stand, head: 18f, armRight: 60f).With(new(34f, -24f), new(-44f, -24f), new(34f, 14f, 8f, 1.2f)),
        Pose(0f, Stand, head: -18f, armLeft: -90f).With(new(34f, -24f), new(-44f, -24f), new(34f, 14f, Size: 0f)));

    public static readonly PaperClip Buy = new(
        none, ["cut drone", "cut tag", "cut plate"],
        Pose(-40f, Stand, armLeft: 86f, armRight: 96f).With(new(6f, 6f), new(16f, -6f, -20f, 0.8f), new(34f, -38f)),
        Pose(-20f, Stand, lean: -8f, armLeft: 66f, armRight: 76f).With(new(32f, -20f), new(44f, -28f, -20f, 0.8f), new(34f, -38f)),
        Pose(-24f, Stand, head: 14f, armLeft: -20f, armRight: 150f).With(new(32f, -23f), new(44f, -28f, -20f, 0.8f), new(34f, -38f)));

    public static readonly PaperClip Revive = new(
        none, ["cut kettle", "cut plate"],
        Pose(-52f, Stand, lean: -20f, armLeft: 20f, armRight: 30f).With(new(-28f, -32f, -30f), new(36f, -38f)),
        Walk(-30f, 24f, carries: true).With(new(4f, 6f), new(36f, -38f)),
        Walk(-8f, -24f, carries: true).With(new(26f, 4f), new(36f, -38f)),
        Pose(-8f, Stand, head: 14f, armLeft: -150f, armRight: 150f).With(new(36f, -24f), new(36f, -38f)).For(0.8f));

    public static readonly PaperClip Heal = new(
        ["cut kettle"], ["cut drop"],
        Pose(-32f, Stand, armLeft: 92f, armRight: 102f).With(new(28f, 2f, 6f, 1.4f), new(-2f, 6f, Size: 0.5f)),
        Pose(-32f, Stand, lean: 5f, armLeft: 92f, armRight: 102f).With(new(28f, 2f, 0f, 1.4f), new(12f, 8f)),
        Pose(-32f, Stand, head: 10f, armLeft: 92f, armRight: 102f).With(new(28f, 4f, -6f, 1.5f), new(26f, 8f, Size: 0.3f)));

    public static readonly PaperClip Charge = new(
        ["cut urn"], ["cut drone", "cut drop"],
        Pose(-44f, Stand, armLeft: 86f, armRight: 96f).With(new(22f, -15f), new(-4f, 2f), new(38f, -26f, Size: 0f)),
        Pose(-10f, Stand, lean: -12f, armLeft: 60f, armRight: 70f).With(new(22f, -15f), new(38f, -32f), new(38f, -22f, Size: 0.6f)),
        Pose(-10f, Stand, head: 12f, armLeft: 60f, armRight: 70f).With(new(22f, -15f), new(38f, -32f, 8f), new(38f, -28f, Size: 0.6f)));

    public static readonly PaperClip Chat = new(
        ["cut bubble"], none,
        Pose(-24f, Stand, armLeft: 40f, armRight: 50f).With(new PaperPlace(22f, 26f, Size: 0f)),
        Pose(-24f, Stand, head: 16f, armLeft: 50f, armRight: 40f).With(new PaperPlace(26f, 30f)),
        Pose(-24f, Stand, head: -6f, armLeft: 40f, armRight: 50f).With(new PaperPlace(26f, 32f, 6f, 1.1f)));

    public static PaperPose Pose(
        float x, float y, float lean = 0f, float head = 0f, float armLeft = -8f, float armRight = 8f, float legLeft = -6f,
        float legRight = 6f) => new(x, y, lean, head, armLeft, armRight, legLeft, legRight);

    public static PaperPose Walk(float x, float stride, bool carries = false) => Pose(
        x, Stand + 1f, lean: -4f, head: stride * 0.2f, armLeft: carries ? 84f : -stride, armRight: carries ? 94f : stride,
        legLeft: stride, legRight: -stride);

    public static PaperPose Run(float x, float stride) =>
        Pose(x, Stand + 2f, lean: -18f, head: 8f, armLeft: -stride, armRight: stride, legLeft: stride, legRight: -stride);

    private static PaperPose Creep(float x, float step) => Pose(
        x, -22f, lean: -30f, head: 24f, armLeft: 40f + step, armRight: 60f - step, legLeft: -36f + step, legRight: 84f - step);

    private static PaperPose Lie(float x) =>
        Pose(x, -32f, lean: -88f, head: 74f, armLeft: 150f, armRight: 164f, legLeft: -6f, legRight: 8f).For(0.7f);

    private static PaperPose Steer(float x, float stride) =>
        Pose(x, Stand, lean: -12f, head: 6f, armLeft: 76f, armRight: 84f, legLeft: stride, legRight: -stride);
}
