namespace Morvane.Engine;

/// <summary>Where a light shines.</summary>
public enum LightKind { Point, Spot }

/// <summary>How the brightness of a lamp changes by itself. Only the picture shows it.</summary>
public enum Flicker { Steady, Tube, Dying, Pulse, Candle, Fire }

/// <summary>A lamp or a flashlight. Everything may change in every frame.</summary>
public sealed class Light : Component
{
    /// <summary>A spot gathers its light in one cone.</summary>
    private const float LampPower = 2f, SpotPower = 10f;

    public LightKind Kind { get; set; }

    /// <summary>Brightness; 0 is dark.</summary>
    public float Intensity { get; set; } = 1f;

    /// <summary>Metres that the light reaches.</summary>
    public float Range { get; set; } = 5f;

    public Color Color { get; set; } = Color.White;

    /// <summary>Walls and doors stop it. Fixed lamps bake this, spots draw it anew in each frame.</summary>
    public bool CastsShadows { get; set; }

    /// <summary>Never moves: its shadows are baked.</summary>
    public bool IsFixed { get; set; }

    public Flicker Flicker { get; set; }

    /// <summary>Degrees of a spot's whole cone.</summary>
    public float OuterAngle { get; set; } = 60f;

    /// <summary>Degrees of the cone that is fully lit.</summary>
    public float InnerAngle { get; set; } = 30f;

    /// <summary>The radius of the visible glow around it; 0 for none.</summary>
    public float Halo { get; set; }

    /// <summary>Colour times brightness as it is seen now: with its flicker, black when it is off.</summary>
    internal Vector3 ShownColor => IsRunning
        ? Color.Rgb * (Intensity * (Kind == LightKind.Spot ? SpotPower : LampPower) * Flickering.At(Flicker, World.Time, Serial))
        : Vector3.Zero;
}
