namespace Morvane.Engine;

/// <summary>Where particles begin. Its size is that of the object.</summary>
public enum EmitterShape { Point, Sphere, Hemisphere, Cone, Box, Circle, Edge }

/// <summary>How a particle looks.</summary>
public enum ParticleLook { Soft, Spark, Smoke, Shard, Ring, Drop, Flake, Star, Paper }

/// <summary>Many small things that fly, fade and go. All values may change while it runs.</summary>
[Pending]
public sealed class Particles : Component
{
    public ParticleLook Look { get; set; }

    public EmitterShape Shape { get; set; } = EmitterShape.Cone;

    /// <summary>Radius, or half an edge.</summary>
    public float ShapeSize { get; set; } = 0.1f;

    /// <summary>Degrees that a cone opens to each side.</summary>
    public float ShapeAngle { get; set; } = 25f;

    /// <summary>New ones a second.</summary>
    public float Rate { get; set; } = 10f;

    /// <summary>New ones for each metre that the emitter moves.</summary>
    public float RatePerMetre { get; set; }

    /// <summary>New ones at once whenever it starts.</summary>
    public int Burst { get; set; }

    public bool Loops { get; set; } = true;

    /// <summary>Seconds that it emits, unless it loops.</summary>
    public float Duration { get; set; } = 1f;

    public (float Min, float Max) Lifetime { get; set; } = (1f, 1f);

    public (float Min, float Max) Size { get; set; } = (0.1f, 0.1f);

    public (float Min, float Max) Speed { get; set; } = (1f, 1f);

    /// <summary>Share of gravity.</summary>
    public float Gravity { get; set; }

    /// <summary>Share of the speed that is lost in a second.</summary>
    public float Drag { get; set; }

    /// <summary>Each particle takes one colour of this range.</summary>
    public Gradient? StartColors { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>Multiplied in over the life of each.</summary>
    public Gradient? ColorOverLife { get; set; }

    /// <summary>Multiplied in over the life of each.</summary>
    public Curve? SizeOverLife { get; set; }

    /// <summary>Shines by itself in place of being lit.</summary>
    public bool IsGlowing { get; set; }

    /// <summary>Particles stay in the world when the emitter moves.</summary>
    public bool IsInWorldSpace { get; set; } = true;

    public bool StartsByItself { get; set; } = true;

    /// <summary>Any particle lives, or the emitter runs.</summary>
    public bool IsPlaying { get; }

    public int Count { get; }

    public void Play() { }

    /// <summary>No new ones; the living stay to their end.</summary>
    public void Stop() { }

    public void Clear() { }

    public void Emit(int count) { }

    /// <summary>Recolours a living particle; the newest is the last.</summary>
    public void SetColor(int index, Color color) { }

    /// <summary>Leaves its parent, lives on in the world and destroys its object after the last particle.</summary>
    public void FinishAlone() { }
}

/// <summary>A band through some points.</summary>
[Pending]
public sealed class LineStrip : Component
{
    /// <summary>Its own copy.</summary>
    public Material Material { get; set; } = new("line");

    public float Width { get; set; } = 1f;

    public float StartWidth { get; set; } = 0.05f;

    public float EndWidth { get; set; } = 0.05f;

    public Color Color { get; set; } = Color.White;

    public int Count { get; private set; }

    /// <summary>Places in the world, copied.</summary>
    public void SetPoints(ReadOnlySpan<Vector3> points) => Count = points.Length;
}

/// <summary>The band that a moving object draws behind it.</summary>
[Pending]
public sealed class Trail : Component
{
    public bool IsEmitting { get; set; } = true;

    /// <summary>Seconds that a point lasts.</summary>
    public float Lifetime { get; set; } = 0.5f;

    public float Width { get; set; } = 0.1f;

    public Gradient? Colors { get; set; }
}
