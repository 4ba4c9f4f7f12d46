namespace Morvane;

/// <summary>A stream of slime. It dries up by itself when nobody asks for it any more.</summary>
[Pending]
public sealed class VexoPuke : Component
{
    public void PukeActive(Vector3 position, Quaternion direction) { }
}

/// <summary>A stream of fire, until it is switched off.</summary>
[Pending]
public sealed class VexoZuperFlames : Component
{
    public void FlamesActive(Vector3 position, Quaternion direction) { }

    public void FlamesInactive() { }
}
