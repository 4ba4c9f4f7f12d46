namespace Morvane;

/// <summary>Pushes the flashlight forward while its player runs.</summary>
public sealed class FlashlightSprint : Component
{
    /// <summary>Metres ahead.</summary>
    public float Offset;
    public float Speed;
    [Authored] public PlayerAvatar PlayerAvatar = null!;

    protected override void Update()
    {
        if (!PlayerAvatar.IsAlive() || !PlayerAvatar.View.IsMine)
            return;

        float ahead = PlayerController.instance.CanSlide ? Offset * GameplayManager.instance.cameraAnimation : 0f;
        Transform.LocalPosition = Easing.Ease(Transform.LocalPosition, new Vector3(0f, 0f, ahead), Speed, Delta);
    }
}
