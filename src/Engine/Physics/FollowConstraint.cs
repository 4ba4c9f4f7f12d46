namespace Morvane.Engine;

/// <summary>Keeps an object at its distance to another while it is enabled.</summary>
public sealed class FollowConstraint : Component
{
    public Transform? Source { get; set; }

    public Vector3 Offset { get; set; }

    protected internal override void AfterFrame()
    {
        if (Source.IsAlive())
            Transform.Position = Source.Position + Offset;
    }
}
