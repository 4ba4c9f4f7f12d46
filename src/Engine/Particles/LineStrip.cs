namespace Morvane.Engine;

/// <summary>A band through some points.</summary>
public sealed class LineStrip : Component
{
    private Vector3[] points = [];

    /// <summary>Its own copy. Without a picture it is soft at both sides.</summary>
    public Material Material { get; set; } = new("line") { Shading = Shading.Unlit };

    /// <summary>Multiplies both widths.</summary>
    public float Width { get; set; } = 1f;

    public float StartWidth { get; set; } = 0.05f;

    public float EndWidth { get; set; } = 0.05f;

    public Color Color { get; set; } = Color.White;

    public int Count { get; private set; }

    /// <summary>Places in the world, copied.</summary>
    public void SetPoints(ReadOnlySpan<Vector3> places)
    {
        if (points.Length < places.Length)
            points = new Vector3[Math.Max(places.Length, points.Length * 2)];

        places.CopyTo(points);
        Count = places.Length;
    }

    internal void Show(BandDrawer drawer)
    {
        drawer.Begin();
        for (int i = 0; i < Count; i++)
        {
            float along = i / MathF.Max(Count - 1f, 1f);
            drawer.Add(points[i], float.Lerp(StartWidth, EndWidth, along) * Width, along, Color);
        }

        drawer.End(Material, Object.Layer);
    }
}

/// <summary>The band that a moving object draws behind it.</summary>
public sealed class Trail : Component
{
    private const float LeastStep = 0.03f;

    private readonly Queue<(Vector3 Place, double Time)> points = [];
    private Vector3 lastPlace;

    public bool IsEmitting { get; set; } = true;

    /// <summary>Seconds that a point lasts.</summary>
    public float Lifetime { get; set; } = 0.5f;

    public float Width { get; set; } = 0.1f;

    public Material Material { get; set; } = new("trail") { Shading = Shading.Unlit };

    protected internal override void Disabled() => points.Clear();

    internal override void Settle()
    {
        while (points.TryPeek(out (Vector3 Place, double Time) oldest) && World.Time - oldest.Time > Lifetime)
            points.Dequeue();

        Vector3 place = Transform.Position;
        if (!IsEmitting || (points.Count > 0 && Vector3.Distance(place, lastPlace) < LeastStep))
            return;

        lastPlace = place;
        points.Enqueue((place, World.Time));
    }

    internal void Show(BandDrawer drawer)
    {
        drawer.Begin();
        foreach ((Vector3 place, double time) in points)
            Add(drawer, place, (float)(World.Time - time) / Lifetime);

        if (IsEmitting)
            Add(drawer, Transform.Position, 0f);

        drawer.End(Material, Object.Layer);
    }

    private void Add(BandDrawer drawer, Vector3 place, float age)
    {
        drawer.Add(place, Width * (1f - age), age, Color.White.WithAlpha(1f - age));
    }
}
