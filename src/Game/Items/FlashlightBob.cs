namespace Morvane;

/// <summary>Lets the flashlight sway with the steps of its player.</summary>
public sealed class FlashlightBob : Component
{
    [Authored] public PlayerAvatar PlayerAvatar = null!;

    protected override void Update()
    {
        if (!PlayerAvatar.IsAlive() || !PlayerAvatar.View.IsMine)
            return;

        float height = CameraBob.Instance.positionResult.Y;
        Transform.LocalPosition = new Vector3(-0.2f * height, 0f, 0f);
        Transform.LocalAngles = new Vector3(0f, 30f * height, 0f);
    }
}
