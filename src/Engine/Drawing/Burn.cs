namespace Morvane.Engine;

/// <summary>Soot or splashes, thrown from its place onto floor, walls and ceiling. They stay, until newer ones take their turn.</summary>
public sealed class Burn : Component
{
    private const int MostBurns = 12;

    private readonly List<(Vector3 Normal, float Distance)> sides = [];

    /// <summary>Metres that it flies.</summary>
    public float Reach { get; set; } = 1.8f;

    /// <summary>What it leaves of the light.</summary>
    public Color Color { get; set; } = Color.Black;

    /// <summary>Layers that it lies on.</summary>
    public int Mask { get; set; } = 1;

    protected internal override void FirstFrame()
    {
        Object.SetParent(null); // whatever threw it is gone soon
        ReadOnlySpan<Vector3> ways =
            [-Vector3.UnitY, Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ, Vector3.UnitY];
        foreach (Vector3 way in ways)
        {
            if (World.Physics.Ray(Transform.Position, way, Reach, out RayHit hit, Mask))
                sides.Add((hit.Normal, Vector3.Dot(Transform.Position - hit.Point, hit.Normal)));
        }

        ReadOnlySpan<Burn> all = World.All<Burn>();
        if (all.Length > MostBurns)
            all[0].Object.Destroy();
    }

    internal void Show(List<ParticleView> views)
    {
        foreach ((Vector3 normal, float distance) in sides)
        {
            views.Add(new ParticleView
            {
                Place = new Vector4(Transform.Position, Reach),
                Color = new Vector4(Color.Rgb, Color.A),
                Kind = new Vector4(normal, distance),
            });
        }
    }
}
