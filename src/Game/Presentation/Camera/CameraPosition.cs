namespace Morvane;

/// <summary>The root of the view: follows the player's body a little late.</summary>
public sealed class CameraPosition : Component
{
    public static CameraPosition instance => World.Find<CameraPosition>();

    /// <summary>The body of the local player.</summary>
    public Transform? playerTransform;
    public Vector3 playerOffset;
    public float positionSmooth = 2f;
    public float tumbleSetTimer;

    private Vector3 Goal => playerTransform!.LocalPosition + playerOffset;

    /// <summary>He is elsewhere from one moment to the next, and sees nothing of what lies between.</summary>
    public void Jump()
    {
        if (playerTransform.IsAlive())
            Transform.LocalPosition = Goal;
    }

    /// <summary>Trails the body for a moment, because it has begun to tumble.</summary>
    public void TumbleSet() => tumbleSetTimer = 0.5f;

    protected override void FirstFrame() => playerTransform ??= PlayerController.instance?.Transform;

    protected override void Update()
    {
        float smooth = tumbleSetTimer > 0f ? positionSmooth * 0.5f : positionSmooth;
        CountDown(ref tumbleSetTimer);

        if (MenuManager.IsMenuScene && CameraNoPlayerTarget.instance is { } menu)
        {
            (Transform.LocalPosition, Transform.LocalRotation) = (menu.Transform.Position, Quaternion.Identity);
            return;
        }

        if (!playerTransform.IsAlive())
            return;

        float share = Math.Clamp(smooth * Delta, 0f, 1f);
        Transform.LocalPosition = Easing.Swing(Transform.LocalPosition, Goal, share);
        Transform.LocalRotation = Quaternion.Slerp(Transform.LocalRotation, Quaternion.Identity, share);
    }
}
