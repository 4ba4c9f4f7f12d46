namespace Morvane;

/// <summary>Lets a picture run past for ever.</summary>
public sealed class TVBackground : Component
{
    /// <summary>Widths and heights of the picture a second.</summary>
    public Vector2 scrollSpeed = new(0.5f);
    public Vector2 offset;

    private Picture picture = null!;

    protected override void FirstFrame() => picture = Object.Get<Picture>();

    protected override void Update()
    {
        offset = new Vector2((float)(World.Time * scrollSpeed.X % 1.0), (float)(World.Time * scrollSpeed.Y % 1.0));
        picture.Offset = offset;
    }
}
