namespace Morvane;

/// <summary>Strikes the roach that the swing has met, and lets the head lie there for a moment.</summary>
public sealed class SledgehammerHit : Component
{
    [Authored] public SledgehammerController Controller = null!;
    public float DelayTime = 0.5f;
    public float DelayTimer;

    /// <summary>Where the roach is, or was.</summary>
    public Vector3 target;

    private RoachTrigger? roach;

    /// <summary>On the way to the roach, or on it.</summary>
    public bool IsStriking { get; private set; }

    public void Spawn(RoachTrigger found)
    {
        (roach, IsStriking, DelayTimer) = (found, true, DelayTime);
        Controller.Transition.IntroSet();
    }

    public void Hit()
    {
        Controller.SoundHit.Play(target);
        roach = null;
    }

    protected override void Update()
    {
        if (!IsStriking)
            return;

        if (roach is not null)
            target = roach.Transform.Position;

        if (Controller.Transition.LerpAmount < 1f)
            return;

        if (roach is not null)
            Controller.IntroDone(roach);

        if (!CountDown(ref DelayTimer))
            return;

        IsStriking = false;
        Controller.HitDone();
    }
}

/// <summary>Leads the head out of the swing onto the roach, and back.</summary>
[Order(1)] // aims where the roach is now
public sealed class SledgehammerTransition : Component
{
    [Authored] public SledgehammerController Controller = null!;
    public float IntroSpeed = 9f;
    public float OutroSpeed = 2.5f;

    /// <summary>0 in the swing, 1 on the roach.</summary>
    public float LerpAmount;
    public bool Intro;

    /// <summary>From the grip to the middle of the head.</summary>
    public float length;

    public void IntroSet() => Intro = true;

    public void OutroSet() => Intro = false;

    protected override void Update()
    {
        if (!Intro && LerpAmount <= 0f)
            return;

        LerpAmount = Math.Clamp(LerpAmount + (Intro ? IntroSpeed : -OutroSpeed) * Delta, 0f, 1f);
        Transform above = Object.Parent!.Transform;
        Vector3 target = Controller.Hit.target, way = Rotations.Direction(target - above.Position);
        Quaternion down = Rotations.Look(way) * Rotations.FromAngles(new Vector3(90f, 0f, 0f)); // the handle runs along y
        float eased = Easing.Smooth(LerpAmount);
        Transform.SetPose(Vector3.Lerp(above.Position, target - way * length, eased), Quaternion.Slerp(above.Rotation, down, eased));
    }
}
