namespace Morvane;

public sealed partial class PlayerTumble
{
    public float customGravity = 10f;
    public float customGravityOverrideTimer;
    public Vector3 tumbleForce;
    public Vector3 tumbleTorque;
    public float tumbleForceTimer;
    public float tumbleOverrideTimer;

    /// <summary>The player cannot stand up now.</summary>
    public bool tumbleOverride;
    public bool tumbleOverridePrevious;

    public void TumbleForce(Vector3 force) { }

    public void TumbleTorque(Vector3 torque) { }

    /// <summary>Keeps the player down for a while.</summary>
    public void TumbleOverrideTime(float time) { }

    public void TumbleOverride(bool active) => SendTumbleOverrideRPC(RpcTarget.All, active);

    public void DisableCustomGravity(float time) => customGravityOverrideTimer = time;

    [Rpc(RpcSender.Anyone)]
    private void TumbleForceRPC(Vector3 force) => tumbleForce += force;

    [Rpc(RpcSender.Anyone)]
    private void TumbleTorqueRPC(Vector3 torque) => tumbleTorque += torque;

    [Rpc(RpcSender.Anyone)]
    private void TumbleOverrideTimeRPC(float time) => tumbleOverrideTimer = time;

    [Rpc(RpcSender.Master)]
    private void TumbleOverrideRPC(bool active) => tumbleOverride = active;
}
