namespace Morvane.Engine;

/// <summary>
/// Throws a painted picture ahead, on whatever it meets: walls, and people in its way. Only the nearest to the camera shows.
/// </summary>
public sealed class Slide : Component
{
    /// <summary>The painted surface that it is a part of.</summary>
    public int Layer { get; set; }

    /// <summary>The middle of the picture on that surface, and the way from there to its right and upper edges.</summary>
    public Vector4 Part { get; set; }

    /// <summary>Half of its width and height one metre ahead.</summary>
    public Vector2 Spread { get; set; } = new(0.3f, 0.22f);

    /// <summary>Metres that it reaches. Nothing stops it before.</summary>
    public float Range { get; set; } = 10f;

    public float Brightness { get; set; } = 1f;
}
