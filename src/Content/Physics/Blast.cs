namespace Morvane.Content;

/// <summary>Which way fire and smoke go.</summary>
internal enum BlastForm
{
    Ball,

    /// <summary>Upwards, out of whatever has burst.</summary>
    Column,

    /// <summary>Low over the floor.</summary>
    Pool,

    /// <summary>The smoke leaves as a ring, as out of a good cigar.</summary>
    Ring,
}

/// <summary>What a kind of explosion looks like. From across a room one knows by it what has gone off.</summary>
/// <param name="Fire">In the middle it is brighter, and its last tongues are dark.</param>
/// <param name="Smoke">Of one colour, or each ball takes one of these.</param>
/// <param name="Piece">What flies about, and in which colours.</param>
/// <param name="Stain">What it leaves of the light on floor and walls; none for toys.</param>
/// <param name="Form">Its outline.</param>
internal sealed record Blast(
    Color Fire, Gradient Smoke, (ParticleLook Look, Gradient Colors) Piece, Color? Stain = null, BlastForm Form = BlastForm.Ball)
{
    private static readonly Color soot = new(0.07f, 0.06f, 0.055f);
    private static readonly Gradient confetti = new(
        (0f, new Color(0.9f, 0.1f, 0.06f)), (0.3f, new Color(0.95f, 0.65f, 0.05f)), (0.6f, new Color(0.1f, 0.5f, 0.75f)),
        (1f, new Color(0.9f, 0.85f, 0.75f)));

    /// <summary>Whatever burns by itself.</summary>
    public static readonly Blast Plain = new(
        new(1f, 0.4f, 0.06f), Of(0.09f, 0.08f, 0.07f), (ParticleLook.Chunk, Of(0.05f, 0.04f, 0.035f)), soot);

    /// <summary>Green ferment, and plum jam up to the ceiling.</summary>
    public static readonly Blast Preserve = new(
        new(0.42f, 1f, 0.06f), Of(0.17f, 0.07f, 0.2f), (ParticleLook.Drop, Of(0.3f, 0.02f, 0.16f)), new(0.32f, 0.06f, 0.22f));

    /// <summary>A birthday: cream goes up, and paper comes down.</summary>
    public static readonly Blast Cake = new(
        new(1f, 0.5f, 0.12f), Of(0.75f, 0.42f, 0.42f), (ParticleLook.Paper, confetti), soot, BlastForm.Column);

    /// <summary>Porcelain, and a smoke ring. One has manners.</summary>
    public static readonly Blast Gentleman = new(
        new(1f, 0.16f, 0.06f), Of(0.5f, 0.48f, 0.44f), (ParticleLook.Shard, Of(0.8f, 0.78f, 0.7f)), soot, BlastForm.Ring);

    /// <summary>As white as a ringing in the ears, and all its works.</summary>
    public static readonly Blast Clock = new(
        new(0.3f, 0.75f, 1f), Of(0.36f, 0.38f, 0.4f), (ParticleLook.Cog, Of(0.75f, 0.5f, 0.14f)), soot);

    /// <summary>Steam, with the lid ahead of it.</summary>
    public static readonly Blast Cooker = new(
        new(1f, 0.45f, 0.12f), Of(0.62f, 0.64f, 0.62f), (ParticleLook.Shard, Of(0.3f, 0.3f, 0.29f)), soot, BlastForm.Column);

    /// <summary>A glance that sets the floor on fire.</summary>
    public static readonly Blast Glare = new(
        new(1f, 0.07f, 0.03f), Of(0.1f, 0.035f, 0.03f), (ParticleLook.Splinter, Of(0.1f, 0.05f, 0.03f)), soot, BlastForm.Pool);

    /// <summary>Town gas burns blue.</summary>
    public static readonly Blast Gas = new(
        new(0.1f, 0.36f, 1f), Of(0.06f, 0.06f, 0.075f), (ParticleLook.Rag, Of(0.4f, 0.05f, 0.03f)), soot, BlastForm.Pool);

    /// <summary>Brine and scales.</summary>
    public static readonly Blast Brine = new(
        new(0.1f, 0.85f, 0.55f), Of(0.2f, 0.26f, 0.14f), (ParticleLook.Flake, Of(0.6f, 0.68f, 0.7f)), new(0.2f, 0.26f, 0.16f));

    /// <summary>Straw and boards.</summary>
    public static readonly Blast Straw = new(
        new(1f, 0.55f, 0.1f), Of(0.38f, 0.26f, 0.1f), (ParticleLook.Splinter, Of(0.5f, 0.3f, 0.1f)), soot);

    /// <summary>He has always wanted to be colourful.</summary>
    public static readonly Blast Party = new(new(1f, 0.5f, 0.08f), confetti, (ParticleLook.Paper, confetti), soot);

    /// <summary>Sugar: white dust, and caramel where it was hot.</summary>
    public static readonly Blast Sugar = new(
        new(1f, 0.7f, 0.3f), Of(0.8f, 0.76f, 0.68f), (ParticleLook.Chunk, Of(0.85f, 0.82f, 0.75f)), new(0.5f, 0.24f, 0.07f));

    /// <summary>Brandy.</summary>
    public static readonly Blast Brandy = new(
        new(0.14f, 0.3f, 1f), Of(0.12f, 0.08f, 0.06f), (ParticleLook.Chunk, Of(0.1f, 0.05f, 0.02f)), soot);

    /// <summary>A toy: stars, and nobody has to clean up.</summary>
    public static readonly Blast Toy = new(
        new(1f, 0.72f, 0.06f), Of(0.9f, 0.72f, 0.3f), (ParticleLook.Star, Of(1f, 0.8f, 0.15f)), null, BlastForm.Ring);

    public ExplosionPreset ToPreset()
    {
        ExplosionPreset preset = SoundPresets.Explosion();
        preset.explosionColors = new Gradient((0f, Mix(0.35f)), (0.35f, Fire), (1f, (Fire * 0.3f).WithAlpha(0.15f)));
        preset.smokeColors = Bursts.Thinning;
        preset.lightColor = new Gradient((0f, Mix(0.6f)), (0.1f, Mix(0.2f)), (1f, Fire));
        preset.shape = Shape;
        return preset;
    }

    private static Gradient Of(float red, float green, float blue) => new((0f, new Color(red, green, blue)));

    private Color Mix(float white) => Color.Lerp(Fire, new Color(1f, 0.92f, 0.8f), white);

    private void Shape(ParticlePrefabExplosion explosion)
    {
        (Particles fire, Particles smoke, Particles pieces) = (explosion.particleFire, explosion.particleSmoke, explosion.pieces);
        (pieces.Look, pieces.StartColors, smoke.StartColors) = (Piece.Look, Piece.Colors, Smoke);
        pieces.IsGlowing = Piece.Look == ParticleLook.Star;
        explosion.embers.Color = Fire;
        explosion.burn.IsEnabled = Stain is not null;
        explosion.burn.Color = Stain ?? Color.White;
        if (Form == BlastForm.Ball)
            return;

        fire.Transform.LocalAngles = smoke.Transform.LocalAngles = new Vector3(-90f, 0f, 0f); // their axis goes up
        switch (Form)
        {
            case BlastForm.Column:
                (fire.Shape, fire.ShapeAngle, fire.Speed) = (EmitterShape.Cone, 22f, (0f, 11f));
                (smoke.Shape, smoke.ShapeAngle, smoke.Speed) = (EmitterShape.Cone, 14f, (0.3f, 8f));
                break;
            case BlastForm.Pool:
                (fire.Shape, fire.Speed, fire.Size) = (EmitterShape.Circle, (1f, 12f), (0.3f, 0.8f));
                (smoke.Shape, smoke.Speed) = (EmitterShape.Circle, (0.5f, 6f));
                break;
            case BlastForm.Ring:
                (smoke.Shape, smoke.Speed, smoke.Size) = (EmitterShape.Circle, (4.3f, 4.8f), (0.34f, 0.5f));
                smoke.Gravity = -0.12f;
                break;
        }
    }
}
