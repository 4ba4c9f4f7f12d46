namespace Morvane;

/// <summary>Points the beam where its player looks, also on the other players' screens.</summary>
[Pending]
public sealed class FlashlightLightAim : Component
{
    public PlayerAvatar playerAvatar = null!;

    /// <summary>Where the beam ends. Its player's machine finds it, the others receive it.</summary>
    public Vector3 clientAimPoint;
    public Vector3 clientAimPointCurrent;
    public Light lightComponent = null!;
}
