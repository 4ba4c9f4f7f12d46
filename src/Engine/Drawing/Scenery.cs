namespace Morvane.Engine;

/// <summary>What all cameras of a world share: air, ambient light, and the faults of the picture.</summary>
public sealed class Scenery
{
    /// <summary>Beyond this many at once all lamps are baked. A run without a window never asks for the list.</summary>
    private const int MostStalePlaces = 32;

    /// <summary>Nobody fetches them in a run without a window.</summary>
    private const int MostCopies = 64;

    private readonly List<(Vector3 Place, float Radius)> staleLamps = [];
    private readonly List<(RenderPicture From, RenderPicture To)> copies = [];

    public bool HasFog { get; set; } = true;

    public Color FogColor { get; set; } = Color.Black;

    /// <summary>Metres at which the fog begins.</summary>
    public float FogStart { get; set; }

    /// <summary>Metres at which nothing is left to see.</summary>
    public float FogEnd { get; set; } = 15f;

    public Sky Sky { get; set; }

    public Color Ambient { get; set; } = new(0f, 0f, 0.2f);

    public float ShadowDistance { get; set; } = 20f;

    public int ShadowSize { get; set; } = 512;

    /// <summary>The main picture, small on purpose.</summary>
    public RenderPicture Picture { get; } = new("main", 480, 270);

    /// <summary>Split colours at the rim of the picture.</summary>
    public float Fringe { get; set; } = 1f;

    public float Vignette { get; set; } = 0.7f;

    public float Grain { get; set; } = 0.05f;

    public float Bloom { get; set; } = 1f;

    /// <summary>For monitors that are too dark or too bright; 1 leaves the picture as it is.</summary>
    public float Brightness { get; set; } = 1f;

    /// <summary>Torn and shifted lines, from 0 to 1.</summary>
    public float Glitch { get; set; }

    /// <summary>The latest wave of air. It bends what is seen through it, and sets cloth swinging.</summary>
    internal Gust Gust { get; private set; }

    /// <summary>Air rushes away from a place. A strength of 1 is felt through a whole room.</summary>
    public void Blow(Vector3 place, float strength) => Gust = new Gust(place, strength, World.Current.Time);

    /// <summary>Keeps what a picture shows at the end of this frame, in a size of its own.</summary>
    public RenderPicture Copy(RenderPicture picture, int width, int height)
    {
        var copy = new RenderPicture(picture.Name + " copy", width, height);
        if (copies.Count == MostCopies)
            copies.RemoveAt(0);

        copies.Add((picture, copy));
        return copy;
    }

    /// <summary>
    /// Works out anew how far lamps shine, after a level was built. Within a radius of a place, or everywhere. A
    /// <see cref="LightBlocker"/> that moves sees to it by itself.
    /// </summary>
    public void BakeLamps(Vector3 place = default, float radius = float.PositiveInfinity)
    {
        if (staleLamps.Count < MostStalePlaces)
            staleLamps.Add((place, radius));
        else
            staleLamps[0] = (default, float.PositiveInfinity);
    }

    /// <summary>A door has begun to move, or is gone: what lies behind it may be seen now.</summary>
    internal bool HaveOpeningsChanged { get; set; }

    internal void MoveStaleLamps(List<(Vector3 Place, float Radius)> to)
    {
        to.Clear();
        to.AddRange(staleLamps);
        staleLamps.Clear();
    }

    internal void MoveCopies(List<(RenderPicture From, RenderPicture To)> to)
    {
        to.Clear();
        to.AddRange(copies);
        copies.Clear();
    }
}

/// <summary>Air that rushes away from a place since a moment.</summary>
internal readonly record struct Gust(Vector3 Place, float Strength, double Begin)
{
    private const float Speed = 12f, Length = 2.5f;

    /// <summary>Where it began, and how far it has come.</summary>
    public Vector4 At(double time) => new(Place, (float)(time - Begin) * Speed);

    public float StrengthAt(double time) => Strength * Math.Clamp(1f - (float)(time - Begin) / Length, 0f, 1f);
}
