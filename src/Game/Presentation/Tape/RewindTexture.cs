namespace Morvane;

/// <summary>Lets the lines of a rewinding tape run.</summary>
[Pending]
public sealed class RewindTexture : Component
{
    public float scrollSpeed = 0.5f;
    public Picture image = null!;
}
