namespace Morvane;

/// <summary>A jumping jack of paper with a kettle for a head. Somebody pulls its string, a little too hard.</summary>
public sealed class PaperPuppet : Component
{
    private const float MoveTime = 0.32f;

    [Authored] public Rectangle trunk = null!;
    [Authored] public Rectangle head = null!;
    [Authored] public Rectangle armLeft = null!;
    [Authored] public Rectangle armRight = null!;
    [Authored] public Rectangle legLeft = null!;
    [Authored] public Rectangle legRight = null!;

    /// <summary>Holds all that is cut from paper; the noise is seen in its place.</summary>
    [Authored] public SceneObject stage = null!;
    [Authored] public SceneObject noise = null!;

    public List<Picture> behind = [];
    public List<Picture> before = [];

    /// <summary>How it gets from one pose to the next: past it, and back.</summary>
    public Curve swing = Curve.EaseInOut;

    private int pose;
    private float time;

    public PaperClip? Clip { get; private set; }

    /// <summary>Begins a clip anew. Without one there is noise.</summary>
    public void Play(PaperClip? clip)
    {
        (Clip, pose, time) = (clip, 0, MoveTime);
        stage.IsActive = clip is not null;
        noise.IsActive = clip is null;
        if (clip is null)
            return;

        Dress(behind, clip.Behind);
        Dress(before, clip.Before);
        Show();
    }

    protected override void Update()
    {
        if (Clip is null)
            return;

        time += Delta;
        if (time >= Clip.Poses[pose].Time)
        {
            time = 0f;
            pose = (pose + 1) % Clip.Poses.Length;
        }

        if (time <= MoveTime + Delta)
            Show();
    }

    private static void Dress(List<Picture> pictures, string[] sprites)
    {
        for (int i = 0; i < pictures.Count; i++)
        {
            pictures[i].IsEnabled = i < sprites.Length;
            if (i >= sprites.Length)
                continue;

            pictures[i].Sprite = sprites[i];
            if (pictures[i].World.Setup.Artwork is { } artwork)
                pictures[i].Object.Get<Rectangle>().Size = artwork.Pictures[sprites[i]].Size;
        }
    }

    private void Show()
    {
        PaperPose[] poses = Clip!.Poses;
        PaperPose to = poses[pose];
        PaperPose from = poses[(pose + poses.Length - 1) % poses.Length];
        float share = swing.At(MathF.Min(time / MoveTime, 1f));
        trunk.Position = new Vector2(Between(from.X, to.X), Between(from.Y, to.Y));
        trunk.Angle = Between(from.Lean, to.Lean);
        head.Angle = Between(from.Head, to.Head);
        armLeft.Angle = Between(from.ArmLeft, to.ArmLeft);
        armRight.Angle = Between(from.ArmRight, to.ArmRight);
        legLeft.Angle = Between(from.LegLeft, to.LegLeft);
        legRight.Angle = Between(from.LegRight, to.LegRight);
        int things = Clip.Behind.Length + Clip.Before.Length;
        for (int i = 0; i < things; i++)
        {
            Picture picture = i < Clip.Behind.Length ? behind[i] : before[i - Clip.Behind.Length];
            var place = picture.Object.Get<Rectangle>();
            PaperPlace end = PlaceOf(to, i), start = PlaceOf(from, i);
            if (start.Size <= 0f)
                start = end with { Size = 0f };

            place.Position = new Vector2(Between(start.X, end.X), Between(start.Y, end.Y));
            place.Angle = Between(start.Angle, end.Angle);
            place.Scale = new Vector2(MathF.Max(Between(start.Size, end.Size), 0f));
        }

        float Between(float a, float b) => a + (b - a) * share;

        static PaperPlace PlaceOf(in PaperPose pose, int thing) =>
            thing < pose.Things.Length ? pose.Things[thing] : new PaperPlace(0f, 0f, Size: 0f);
    }
}
