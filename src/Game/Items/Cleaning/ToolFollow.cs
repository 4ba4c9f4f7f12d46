namespace Morvane;

/// <summary>Lets a tool bob with the steps of whoever holds it.</summary>
public sealed class ToolFollow : Component
{
    public Vector3 StartPosition;
    public Vector3 StartRotation;
    public bool Active;

    public void Activate() => Active = true;

    public void Deactivate() => Active = false;

    protected override void FirstFrame() => (StartPosition, StartRotation) = (Transform.LocalPosition, Transform.LocalAngles);

    protected override void Update()
    {
        Transform bob = CameraBob.Instance.Transform;
        float height = Active ? bob.LocalPosition.Y : 0f;
        Vector3 sway = Active ? bob.LocalAngles : Vector3.Zero;
        Transform.LocalPosition = StartPosition + new Vector3(0f, 0.1f * height, 0f);
        Transform.LocalAngles = StartRotation + new Vector3(25f * height, 2f * sway.Y, 15f * sway.Z);
    }
}

/// <summary>Takes a knock, and settles again.</summary>
public sealed class ToolFollowPush : Component
{
    public float SettleSpeed = 8f;

    public void Push(Vector3 position, Quaternion rotation, float amount)
    {
        Transform.LocalPosition = Vector3.Lerp(Transform.LocalPosition, position, Math.Clamp(amount, 0f, 1f));
        Transform.LocalRotation = Quaternion.Slerp(Transform.LocalRotation, rotation, amount);
    }

    protected override void Update()
    {
        Transform.LocalPosition = Easing.Ease(Transform.LocalPosition, Vector3.Zero, SettleSpeed, Delta);
        Transform.LocalRotation = Easing.Ease(Transform.LocalRotation, Quaternion.Identity, SettleSpeed, Delta);
    }
}
