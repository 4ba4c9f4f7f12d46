namespace Morvane.Engine;

/// <summary>A soft dark spot on the level surface at the object's place.</summary>
public sealed class GroundShadow : Component
{
    /// <summary>0 for none.</summary>
    public float Radius { get; set; }
}
