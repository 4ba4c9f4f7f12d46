namespace Morvane;

/// <summary>Lowers the view while the player makes himself small, and says so when he begins and ends.</summary>
public abstract class CameraLowering : Component
{
    /// <summary>Metres up when he is all the way down.</summary>
    public float Position;
    public float PositionSpeed;
    [Authored] public Curve curve = Curve.EaseInOut;

    public float Lerp;
    public bool Active;
    public bool ActivePrev;

    /// <summary>Moves the view one frame further down or up. Who slides goes down twice as fast.</summary>
    protected void Follow(PlayerController controller, bool isLow, float pace = 1f)
    {
        Active = isLow;
        if (Active != ActivePrev)
        {
            ActivePrev = Active;
            Change(controller.playerAvatarScript);
        }

        float speed = PositionSpeed * pace * (controller.Sliding ? 2f : 1f);
        Lerp = Math.Clamp(Lerp + (Active ? speed : -speed) * Delta, 0f, 1f);
        Transform.LocalPosition = new Vector3(0f, curve.At(Lerp) * Position, 0f);
    }

    /// <summary>He has just begun or ended.</summary>
    protected abstract void Change(PlayerAvatar avatar);
}
