namespace Morvane;

/// <summary>Measures how fast one side of an object moves. A peak holds for a moment.</summary>
public sealed class PhysGrabObjectSideTransform : Component
{
    private const float HoldTime = 0.1f;
    private const float SpeedFactor = 5f;

    public Vector3 prevPosition;
    public float velocity;
    public float velocityResetTimer;
    public float impactTimer;
    public Model? meshRenderer;

    protected override void FirstFrame()
    {
        meshRenderer = Object.Find<Model>();
        prevPosition = Transform.Position;
    }

    protected override void PhysicsStep()
    {
        float speed = Vector3.Distance(Transform.Position, prevPosition) / Delta * SpeedFactor;
        prevPosition = Transform.Position;
        if (speed > velocity)
            (velocity, velocityResetTimer) = (speed, HoldTime);

        if (CountDown(ref velocityResetTimer))
            velocity = 0f;
    }
}
