namespace Morvane;

/// <summary>A body that stays where another object is.</summary>
public sealed class RigidbodyFollow : Component
{
    [Authored] public Transform Target = null!;
    public bool Scale;
    public Rigidbody Rigidbody = null!;

    protected override void FirstFrame() => Rigidbody = Object.Get<Rigidbody>();

    protected override void PhysicsStep()
    {
        Rigidbody.Position = Target.Position;
        Rigidbody.Rotation = Target.Rotation;
        if (Scale)
            Transform.LocalScale = Target.LocalScale;
    }
}
