namespace Morvane;

/// <summary>One of the two threads from the ceiling eye to the pupils of its victim.</summary>
public sealed class CeilingEyeLine : Component
{
    private const float Apart = 0.07f;

    /// <summary>Where it begins.</summary>
    [Authored] public Transform followTransform = null!;

    [Authored] public TremblingLine line = null!;

    /// <summary>Which of his pupils: -1 or 1.</summary>
    public float side;

    /// <summary>The other end.</summary>
    public Transform? lineTarget;

    /// <summary>It fades.</summary>
    public bool outro = true;

    /// <summary>Nobody lets it fade.</summary>
    public void Tie(PlayerAvatar? victim) =>
        (lineTarget, outro) = (victim?.PlayerVisionTarget.VisionTransform ?? lineTarget, victim is null);

    protected override void Update()
    {
        outro |= !lineTarget.IsAlive();
        Transform.SetPose(followTransform.Position, followTransform.Rotation);
        line.lineTarget = outro ? null : lineTarget;
        if (!outro)
            line.offset = lineTarget!.Right * (side * Apart);
    }
}
