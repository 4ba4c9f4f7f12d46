namespace Morvane;

/// <summary>The wall clock on the footage.</summary>
[Pending]
public sealed class CurrentTime : Component
{
    public Label textMesh = null!;
    public int hour;
    public int minute;
}
