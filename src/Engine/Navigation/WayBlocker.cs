namespace Morvane.Engine;

/// <summary>
/// Something that stands in the way at times: while it is active, no way leads through its box. Must exist, active or not,
/// when the mesh is built.
/// </summary>
public sealed class WayBlocker : Component
{
    /// <summary>Around the object's origin.</summary>
    public Vector3 Size { get; set; } = Vector3.One;

    internal bool IsShut { get; private set; }

    protected internal override void Enabled() => IsShut = true;

    protected internal override void Disabled() => IsShut = false;
}
