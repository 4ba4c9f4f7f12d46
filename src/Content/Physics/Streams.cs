namespace Morvane.Content;

/// <summary>Streams of foam and of fire, for monsters and for loot that does the same.</summary>
internal static class Streams
{
    public static readonly Color Mint = new(0.17f, 0.36f, 0.1f);
    public static readonly Color Bile = new(0.06f, 0.17f, 0.03f);
    private static readonly PropShape puddle = new("Foam Puddle", DrawPuddle);

    internal static void Register(World world) => world.Templates.Add("Effects/Foam Puddle", static item =>
    {
        puddle.Show(item).CastsShadow = false;
        item.Add<RandomRotateAndScale>().spawnAnimationLength = 0.4f;
    });

    /// <summary>Gives an object a stream of green foam that reaches some four metres, all drops.</summary>
    /// <param name="carrier">Not below a body: who asks for the stream places it.</param>
    public static VexoPuke AddFoam(SceneObject carrier)
    {
        VexoPuke stream = Add<VexoPuke>(carrier, "Foam", new Color(0.55f, 1f, 0.45f));
        Particles light = Spray(stream, "Light Drops", ParticleLook.Drop, Mint, (0.025f, 0.065f));
        (light.Speed, light.Lifetime, light.Gravity, light.Rate) = ((5.5f, 7.5f), (0.5f, 0.8f), 0.35f, 110f);
        Particles dark = Spray(stream, "Dark Drops", ParticleLook.Drop, Bile, (0.03f, 0.07f));
        (dark.Speed, dark.Lifetime, dark.Gravity, dark.Rate) = ((4f, 7f), (0.5f, 1f), 0.8f, 80f);
        light.SizeOverLife = dark.SizeOverLife = new Curve(new CurveKey(0f, 0.4f), new CurveKey(1f, 1f));
        stream.pukeParticles = [light, dark];
        Base(stream, ParticleLook.Drop, Mint, 0.05f);
        stream.pukeEnd = MonsterEffects.Jet(stream.Object, "Last Drops", ParticleLook.Drop, 12, Bile, 0.05f);
        stream.pukeEnd.Transform.LocalPosition = Vector3.Zero;
        return stream;
    }

    /// <summary>Gives an object a stream of fire that reaches some four metres.</summary>
    /// <inheritdoc cref="AddFoam"/>
    public static VexoZuperFlames AddFire(SceneObject carrier)
    {
        VexoZuperFlames stream = Add<VexoZuperFlames>(carrier, "Flames", new Color(1f, 0.45f, 0.12f));
        Particles flames = Spray(stream, "Fire", ParticleLook.Smoke, Color.White, (0.2f, 0.4f));
        (flames.Speed, flames.Lifetime, flames.Gravity, flames.IsGlowing) = ((5.5f, 7f), (0.45f, 0.7f), -0.15f, true);
        flames.Rate = 110f;
        flames.SizeOverLife = new Curve(new CurveKey(0f, 0.3f), new CurveKey(0.7f, 1.7f), new CurveKey(1f, 0.8f));
        flames.ColorOverLife = new Gradient(
            (0f, new Color(1f, 0.85f, 0.5f)), (0.35f, new Color(1f, 0.42f, 0.08f, 0.9f)), (1f, new Color(0.35f, 0.04f, 0.01f, 0f)));
        Particles sparks = Spray(stream, "Sparks", ParticleLook.Spark, new Color(1f, 0.7f, 0.3f), (0.02f, 0.05f));
        (sparks.Speed, sparks.Lifetime, sparks.IsGlowing, sparks.Rate) = ((4f, 8f), (0.5f, 1.1f), true, 20f);
        stream.pukeParticles = [flames, sparks];
        Base(stream, ParticleLook.Smoke, new Color(1f, 0.6f, 0.25f, 0.8f), 0.1f).IsGlowing = true;
        stream.pukeEnd =
            MonsterEffects.Jet(stream.Object, "Last Smoke", ParticleLook.Smoke, 10, new Color(0.08f, 0.07f, 0.06f, 0.4f), 0.3f);
        (stream.pukeEnd.Transform.LocalPosition, stream.pukeEnd.Gravity, stream.pukeEnd.Speed) = (Vector3.Zero, -0.1f, (0.5f, 1.5f));
        return stream;
    }

    private static T Add<T>(SceneObject carrier, string name, Color light) where T : VexoStream, new()
    {
        SceneObject item = carrier.Child(name);
        var stream = item.Add<T>();
        Sounds.Fill(stream);
        stream.pukeLight = item.Child("Light").Add<Light>();
        stream.pukeLight.Transform.LocalPosition = new Vector3(0f, 0f, 0.8f);
        (stream.pukeLight.Color, stream.pukeLight.Range) = (light, 3f);
        stream.BaseParticlesTransform = item.Child("Base").Transform;
        return stream;
    }

    private static Particles Spray(VexoStream stream, string name, ParticleLook look, Color color, (float, float) size)
    {
        var spray = stream.Object.Child(name).Add<Particles>();
        (spray.Look, spray.Color, spray.Size) = (look, color, size);
        (spray.Shape, spray.ShapeAngle, spray.ShapeSize) = (EmitterShape.Cone, 7f, 0.04f);
        (spray.Rate, spray.StartsByItself) = (40f, false);
        return spray;
    }

    private static Particles Base(VexoStream stream, ParticleLook look, Color color, float size)
    {
        var drip = stream.BaseParticlesTransform.Object.Add<Particles>();
        (drip.Look, drip.Color, drip.Size, drip.Rate) = (look, color, (size * 0.6f, size), 20f);
        (drip.Shape, drip.ShapeSize, drip.Speed, drip.Lifetime) = (EmitterShape.Sphere, 0.05f, (0.1f, 0.6f), (0.2f, 0.4f));
        drip.StartsByItself = false;
        return drip;
    }

    /// <summary>Some flat blots, as thin behind as before: it is laid down on either side.</summary>
    private static void DrawPuddle(PropKit kit)
    {
        const float Thick = 0.012f;
        var foam = new Look(Surface.Smooth, 0.42f, 0.62f, 0.3f) with { Gloss = 0.5f };
        using (kit.At(0f, 0f, yaw: 0f, lean: 90f))
        {
            foreach ((float x, float z, float radius) in (ReadOnlySpan<(float, float, float)>)[
                (0f, 0f, 0.15f), (0.13f, 0.06f, 0.09f), (-0.08f, 0.14f, 0.07f), (-0.1f, -0.11f, 0.05f)])
            {
                kit.Turned(x, -Thick, z, foam, 14,
                    (0f, 0f), (radius * 0.8f, Thick * 0.3f), (radius, Thick), (radius * 0.8f, Thick * 1.7f), (0f, Thick * 2f));
            }
        }
    }
}
