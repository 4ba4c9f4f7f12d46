namespace Morvane;

/// <summary>Shows where monsters heard something, and how far it could be heard.</summary>
public sealed class DebugEnemyInvestigate : Component
{
    /// <summary>An alarm for the whole level has no end that could be drawn.</summary>
    private const float LargestShown = 200f;

    private static readonly Color orange = new(1f, 0.62f, 0f);

    [Authored] public Curve animationCurve = null!;
    [Authored] public Model middle = null!;
    [Authored] public Model space = null!;
    [Authored] public Model wires = null!;
    public float lerp;
    public float alpha = 1f;
    public float radius = 1f;
    public float radiusCurrent = 2f;

    protected override void Update()
    {
        lerp += Delta;
        radiusCurrent = radius * animationCurve.At(Math.Clamp(lerp, 0f, 1f));
        if (lerp >= 1f)
            alpha -= Delta;

        if (alpha <= 0f)
        {
            Object.Destroy();
            return;
        }

        space.Transform.LocalScale = wires.Transform.LocalScale = new Vector3(Math.Clamp(radiusCurrent, 0.01f, LargestShown));
        middle.Material.Color = Color.White.WithAlpha(alpha);
        space.Material.Color = orange.WithAlpha(alpha * 0.23f);
        wires.Material.Color = orange.WithAlpha(alpha);
    }
}
