namespace Morvane.Content;

/// <summary>Bursts and dust of monsters. They start when something asks for them.</summary>
internal static class MonsterEffects
{
    public static Particles Burst(SceneObject parent, string name, ParticleLook look, int count, Color color, float size)
    {
        SceneObject carrier = parent.Child(name);
        carrier.Transform.LocalPosition = new Vector3(0f, 0.4f, 0f);
        Particles burst = carrier.AddBurst(look, count, EmitterShape.Sphere, 0.25f);
        burst.Color = color;
        (burst.Size, burst.Lifetime) = ((size * 0.6f, size * 1.4f), (0.8f, 1.8f));
        (burst.Speed, burst.Gravity, burst.Drag) = ((1f, 4f), 1f, 0.6f);
        burst.SizeOverLife = Curves.Fall;
        if (look.IsPiece())
            LetLie(burst);

        return burst;
    }

    /// <summary>The same, all in one direction: along the z axis of its object.</summary>
    public static Particles Jet(SceneObject parent, string name, ParticleLook look, int count, Color color, float size)
    {
        Particles jet = Burst(parent, name, look, count, color, size);
        (jet.Shape, jet.ShapeAngle, jet.Speed) = (EmitterShape.Cone, 28f, (3f, 8f));
        return jet;
    }

    /// <summary>A cloud of grains that hangs in the air and sinks.</summary>
    public static Particles Grit(SceneObject parent, string name, int count, Color color)
    {
        Particles grit = Burst(parent, name, ParticleLook.Chunk, count, color, 0.024f);
        (grit.Gravity, grit.Drag) = (0.12f, 0.98f);
        (grit.Speed, grit.Lifetime) = ((1f, 9f), (1.2f, 3.5f));
        return grit;
    }

    /// <summary>What rises slowly and fades.</summary>
    public static Particles Haze(SceneObject parent, string name, float rate, Color color, float size)
    {
        Particles haze = Burst(parent, name, ParticleLook.Smoke, 0, color, size);
        (haze.Loops, haze.Rate, haze.Speed) = (true, rate, (0.05f, 0.3f));
        (haze.Gravity, haze.Drag, haze.Lifetime) = (-0.03f, 0.5f, (1.2f, 2.2f));
        haze.SizeOverLife = new Curve(new CurveKey(0f, 0.5f), new CurveKey(1f, 1.6f));
        haze.ColorOverLife = new Gradient((0f, Color.White.WithAlpha(0f)), (0.3f, Color.White), (1f, Color.White.WithAlpha(0f)));
        return haze;
    }

    /// <summary>Pieces fall, and one can still look at them for a while.</summary>
    private static void LetLie(Particles pieces)
    {
        (pieces.Lifetime, pieces.Drag) = ((3f, 6f), 0.3f);
        pieces.SizeOverLife = new Curve(new CurveKey(0f, 1f), new CurveKey(0.9f, 1f), new CurveKey(1f, 0f));
        pieces.StartColors = new Gradient((0f, new Color(0.5f, 0.5f, 0.5f)), (1f, new Color(1.3f, 1.25f, 1.2f)));
    }
}
