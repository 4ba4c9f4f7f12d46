namespace Morvane;

/// <summary>A blob that the foam throws: it flies in an arch to where the stream lands, again and again.</summary>
public sealed class EnemySlowMouthHiveAttack : Component
{
    [Authored] public Transform hitPositionTransform = null!;
    [Authored] public Transform blobTransform = null!;
    [Authored] public Transform blobMeshTransform = null!;

    /// <summary>Two metres for each 1.</summary>
    [Authored] public Curve flyUpCurve = null!;

    /// <summary>Whose foam it is: it flies through him.</summary>
    [Authored] public EnemyParent enemyParent = null!;

    public float curveProgress;
    public Vector3 prevCheckPosition;

    /// <summary>Begins its flight anew.</summary>
    public void Splat() => curveProgress = 0f;

    protected override void Enabled() => Splat();

    protected override void Update()
    {
        const float Speed = 2f, Height = 2f, CheckDistance = 0.5f;
        curveProgress += Speed * Delta;
        float along = Math.Clamp(curveProgress, 0f, 1f);
        Vector3 way = Vector3.Lerp(Transform.Position, hitPositionTransform.Position, along);
        blobTransform.Position = way + (flyUpCurve.At(along) * Height * Vector3.UnitY);
        if (Vector3.Distance(blobTransform.Position, prevCheckPosition) > CheckDistance)
        {
            prevCheckPosition = blobTransform.Position;
            if (HitsSomething())
                Splat();
        }

        if (curveProgress >= 1f)
            Splat();
    }

    private bool HitsSomething()
    {
        using Borrowed<Collider> found = World.Borrow<Collider>();
        World.Physics.OverlapSphere(
            blobTransform.Position, blobMeshTransform.WorldScale.X / 2f, found.List, Layers.Solid);
        return found.List.Exists(collider => collider.Object.FindAbove<EnemyParent>() != enemyParent);
    }
}
