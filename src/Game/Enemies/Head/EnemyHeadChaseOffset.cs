namespace Morvane;

/// <summary>Tilts a part of the head while it chases. A change that has begun is always finished.</summary>
public sealed class EnemyHeadChaseOffset : Component
{
    [Authored] public Enemy Enemy = null!;

    /// <summary>Degrees.</summary>
    public Vector3 Offset;

    [Authored] public Curve IntroCurve = null!;
    [Authored] public Curve OutroCurve = null!;
    public float IntroSpeed = 2f;
    public float OutroSpeed = 1.5f;
    public float Lerp;
    public bool Active;

    protected override void Update()
    {
        if (Lerp is <= 0f or >= 1f)
            Active = Enemy.CurrentState is EnemyState.Chase or EnemyState.ChaseSlow;

        Lerp = Math.Clamp(Lerp + ((Active ? IntroSpeed : -OutroSpeed) * Delta), 0f, 1f);
        float share = (Active ? IntroCurve : OutroCurve).At(Lerp);
        Transform.LocalAngles = Offset * share;
    }
}
