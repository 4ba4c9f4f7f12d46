namespace Morvane;

/// <summary>What others see a player's right hand do: it holds the map, or the beam, which draws the arm along.</summary>
public sealed class PlayerAvatarRightArm : Component
{
    private const float LongestStretch = 0.07f;

    [Authored] public PlayerAvatarVisuals playerAvatarVisuals = null!;

    public float grabberReachTarget;
    public float grabberReachTimer;
    public float grabberReachPrevious;
    public float grabberReachDifference;
    public float grabberReachDifferenceTimer;

    /// <summary>Metres by which the beam draws the arm out, or pushes it back.</summary>
    public float Stretch { get; private set; }

    public bool HoldsMap => playerAvatarVisuals.playerAvatar.mapToolController is { Active: true };

    public bool HoldsBeam => !playerAvatarVisuals.isMenuAvatar && Beam.IsAlive() && Beam.grabbed;

    private PhysGrabber Beam => playerAvatarVisuals.playerAvatar.physGrabber;

    /// <summary>A beam that grows by more than a metre within a second draws the arm along; one that shrinks pushes it back.</summary>
    protected override void Update()
    {
        float reach = HoldsBeam ? Beam.pullerDistance : 0f;
        grabberReachDifferenceTimer += Delta;
        if (grabberReachDifferenceTimer > 1f || !HoldsBeam)
            (grabberReachDifferenceTimer, grabberReachDifference) = (0f, 0f);

        grabberReachDifference += HoldsBeam && grabberReachPrevious > 0f ? reach - grabberReachPrevious : 0f;
        grabberReachPrevious = reach;
        grabberReachTimer -= Delta;
        if (MathF.Abs(grabberReachDifference) > 1f)
        {
            grabberReachTarget = MathF.Sign(grabberReachDifference) * LongestStretch;
            (grabberReachTimer, grabberReachDifference) = (0.25f, 0f);
        }
        else if (grabberReachTimer <= 0f)
        {
            grabberReachTarget = 0f;
        }

        Stretch = Easing.Ease(Stretch, grabberReachTarget, 14f, Delta);
    }
}

/// <summary>What others see his left hand do: it points the lamp.</summary>
public sealed class PlayerAvatarLeftArm : Component
{
    [Authored] public PlayerAvatarVisuals playerAvatarVisuals = null!;

    /// <summary>Also while it comes out or goes.</summary>
    public bool HoldsLamp =>
        playerAvatarVisuals.playerAvatar.flashlightController is { currentState: not FlashlightController.State.Hidden };
}
