namespace Morvane;

/// <summary>Lets the lines of a rewinding tape run.</summary>
public sealed class RewindTexture : Component
{
    public float scrollSpeed = 0.5f;
    [Authored] public Picture image = null!;

    protected override void Update() => image.Offset = new Vector2((float)(World.Time * scrollSpeed % 1.0));
}
