namespace Morvane.Content;

/// <summary>Beams that burn, for monsters and for loot that does the same.</summary>
internal static class LaserBeams
{
    private static readonly PropShape flare = new("Laser Flare", static kit =>
        kit.Turned(0f, 0f, 0f, Looks.White, 12, ShapeKit.Ball(0.3f, 7)));

    /// <summary>Gives an object such a beam. What it does to whom it hits is set on its damage volume.</summary>
    /// <param name="carrier">Not below a body: the beam is nothing solid.</param>
    /// <param name="color">Of its outer strands and of its light.</param>
    /// <param name="hasFlare">It ends in a ball of light.</param>
    public static VexoLaser Add(SceneObject carrier, Color color, bool hasFlare = true)
    {
        SceneObject item = carrier.Child("Laser");
        var laser = item.Add<VexoLaser>();
        laser.color = color;
        (laser.hurtColliderBeamThickness, laser.beamHitSize, laser.wobbleAmount) = (0.25f, 0.6f, 0.5f);
        Sounds.Fill(laser);
        (laser.audioSource, laser.audioSourceHit) = (laser.soundLaserLoop.Source, laser.soundLaserHitLoop.Source);

        SceneObject seen = laser.enableLaser = item.Child("Visuals");
        AddStrand(seen, "Core", 0.05f, new Color(1f, 0.97f, 0.9f));
        AddStrand(seen, "Strand 1", 0.11f, color);
        AddStrand(seen, "Strand 2", 0.2f, color.WithAlpha(0.5f));
        for (int i = 0; i < 3; i++)
            seen.Child($"Light {i}").Add<Light>().Range = 0f;

        laser.laserSpotLight = seen.Child("Ahead").Add<Light>();
        (laser.laserSpotLight.Kind, laser.laserSpotLight.Intensity) = (LightKind.Spot, 0.5f);
        (laser.laserSpotLight.OuterAngle, laser.laserSpotLight.InnerAngle) = (30f, 6f);
        laser.shootTransform = seen.Child("Muzzle").Transform;
        AddSparks(laser.shootTransform.Object, color, 30f, 12f);
        laser.graceTransform = seen.Child("Graze").Transform;
        AddSparks(laser.graceTransform.Object, color, 0f, 60f);
        laser.HitParticlesTransform = seen.Child("Hit Sparks").Transform;
        AddSparks(laser.HitParticlesTransform.Object, color, 70f, 65f);
        laser.hitTransform = seen.Child("Hit").Transform;
        AddFlash(laser.hitTransform.Object, color, hasFlare);
        AddDamage(laser, item);
        return laser;
    }

    private static void AddStrand(SceneObject seen, string name, float width, Color color)
    {
        var strand = seen.Child(name).Add<LineStrip>();
        strand.Material = new Material("Laser") { Shading = Shading.Additive, Picture = InterfaceArt.Stream };
        (strand.StartWidth, strand.EndWidth, strand.Color) = (width, width, color);
    }

    private static void AddSparks(SceneObject carrier, Color color, float rate, float spread)
    {
        var sparks = carrier.Add<Particles>();
        (sparks.Look, sparks.Shape, sparks.ShapeAngle, sparks.ShapeSize) = (ParticleLook.Spark, EmitterShape.Cone, spread, 0.04f);
        (sparks.Rate, sparks.StartsByItself, sparks.IsGlowing) = (rate, false, true);
        (sparks.Size, sparks.Speed, sparks.Lifetime) = ((0.02f, 0.07f), (2f, 6f), (0.15f, 0.5f));
        (sparks.Gravity, sparks.Color, sparks.SizeOverLife) = (0.8f, Color.Lerp(color, Color.White, 0.4f), Curves.Fall);
    }

    private static void AddFlash(SceneObject hit, Color color, bool hasFlare)
    {
        if (hasFlare)
        {
            Model flash = flare.Show(hit.Child("Flash"));
            flash.Material = new Material("Laser Flash") { Shading = Shading.Additive, Color = Color.White };
            flash.CastsShadow = false;
            Model glow = flare.Show(hit.Child("Glow"));
            (glow.Material, glow.CastsShadow) = (new Material("Laser Glow"), false);
            (glow.Material.Shading, glow.Material.Picture, glow.Material.Color) =
                (Shading.Additive, InterfaceArt.Stream, color.WithAlpha(0.25f));
        }

        var light = hit.Child("Hit Light").Add<Light>();
        (light.Intensity, light.Range, light.Color) = (0.9f, 4f, color);
    }

    private static void AddDamage(VexoLaser laser, SceneObject item)
    {
        laser.hurtColliderRotation = item.Child("Damage Aim").Transform;
        SceneObject volume = laser.hurtColliderRotation.Object.Child("Damage");
        volume.Add<BoxCollider>().Center = new Vector3(0.5f); // it lies along the beam from its start
        Explosions.AddHarmless(volume);
        volume.IsActive = false;
    }
}
