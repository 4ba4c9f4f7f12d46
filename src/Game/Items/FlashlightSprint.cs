namespace Morvane;

/// <summary>Pushes the flashlight forward while its player runs.</summary>
[Pending]
public sealed class FlashlightSprint : Component
{
    public float Offset;
    public float Speed;
    public PlayerAvatar PlayerAvatar = null!;
}
