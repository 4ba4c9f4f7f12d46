namespace Morvane;

/// <summary>Ties a floating player to the floater, for all to see.</summary>
public sealed class FloaterLine : Component
{
    [Authored] public TremblingLine line = null!;
    [Authored] public FloaterAttackLogic floaterAttack = null!;
    public Transform? lineTarget;

    /// <summary>It fades, and is free for another.</summary>
    public bool outro = true;

    public Color color = Color.White;
    public Color redColor = new(1f, 0.06f, 0.02f);

    public void Tie(Transform target, bool isOwnEyes)
    {
        (lineTarget, outro, line.line.Color) = (target, false, color);
        line.offset = isOwnEyes ? new Vector3(0f, -0.6f, 0f) : default;
        line.sag = isOwnEyes ? -0.2f : -1f;
        line.line.EndWidth = line.line.StartWidth * (isOwnEyes ? 0.15f : 0.5f); // or it would hide everything from him
    }

    protected override void Update()
    {
        outro |= !lineTarget.IsAlive();
        line.lineTarget = outro ? null : lineTarget;
        bool stands = floaterAttack.state == FloaterAttackLogic.FloaterAttackState.stop;
        (line.tremble, line.pace) = stands ? (0.06f, 60f) : (0.02f, 30f);
        if (stands && !outro)
            line.line.Color = redColor;
    }
}
