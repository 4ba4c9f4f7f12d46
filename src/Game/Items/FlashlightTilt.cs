namespace Morvane;

/// <summary>Keeps the flashlight upright, a little late.</summary>
[Pending]
public sealed class FlashlightTilt : Component
{
    public SpringQuaternion spring = new();
}
