namespace Morvane;

/// <summary>Lets the flashlight sway with the steps of its player.</summary>
[Pending]
public sealed class FlashlightBob : Component
{
    public PlayerAvatar PlayerAvatar = null!;
}
