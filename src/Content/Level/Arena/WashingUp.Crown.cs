namespace Morvane.Content;

internal static partial class WashingUp
{
    /// <summary>Under a cheese cover, on a whisk that whirls, held by threads of soap.</summary>
    private static void AddCrown(SceneObject stand, Arena arena)
    {
        stand.Transform.LocalPosition = new Vector3(0f, PlateY, 0f);
        SceneObject crown = stand.Child("Crown");
        crown.Transform.LocalPosition = new Vector3(0f, CoverHeight, 0f);
        crown.Transform.LocalScale = new Vector3(1.5f);
        Players.CrownShape.Show(crown);
        arena.crownTransform = crown.Transform;

        SceneObject shine = stand.Child("Shine");
        shine.Transform.LocalPosition = new Vector3(0f, CoverHeight + 0.5f, 0f);
        var light = shine.Add<Light>();
        (light.Color, light.Intensity, light.Range) = (Looks.Warm, 1.1f, 4f);

        SceneObject cover = stand.Child("Cheese Cover");
        cover.Transform.LocalPosition = new Vector3(0f, CoverHeight - 0.12f, 0f);
        arena.crownSphere = coverShape.Show(cover);
        arena.crownSphere.CastsShadow = false;
        arena.crownSphere.Material = new Material("Cheese Cover")
        {
            Shading = Shading.Transparent,
            Color = new Color(0.75f, 0.95f, 1f, 0.2f),
            Fresnel = new Color(0.4f, 0.55f, 0.6f),
            FresnelPower = 2f,
        };

        SceneObject whisk = stand.Child("Whisk");
        whiskShape.Show(whisk);
        arena.crownMechanic = whisk.Transform;
        SceneObject tray = whisk.Child("Tray"); // goes with it when the glass bursts
        tray.Transform.LocalPosition = new Vector3(0f, CoverHeight - 0.16f, 0f);
        trayShape.Show(tray);
        arena.crownMechanicLineTransform = tray.Transform;

        SceneObject shards = stand.Child("Shards");
        shards.Transform.LocalPosition = crown.Transform.LocalPosition;
        Particles burst = arena.crownCageDestroyParticles = shards.AddBurst(ParticleLook.Shard, 70, EmitterShape.Sphere, 0.4f);
        (burst.Lifetime, burst.Size, burst.Speed, burst.Gravity) = ((0.8f, 1.6f), (0.03f, 0.12f), (2f, 6f), 1f);
        burst.Color = new Color(0.8f, 1f, 1f, 0.8f);

        PhysGrabObjectGrabArea.GrabArea grip = Buttons.MakeButton(
            stand.Child("Grip"), new Vector3(0f, CoverHeight + 0.12f, 0f), new Vector3(0.5f, 0.4f, 0.5f));
        grip.grabAreaEventOnStart += arena.CrownGrab;
        grip.grabAreaEventOnHolding += arena.CrownGrab; // who held on while the glass burst has it too
        arena.crownGrab = stand.Child("Grip").Get<StaticGrabObject>();
        for (int i = 0; i < 4; i++)
            AddThread(stand.Child($"Soap {i + 1}"), Around(SinkRadius - 0.7f, 45f + i * 90f, 4.2f), cover.Transform);

        AddFuse(stand.Parent!.Child("Crown Fuse"), arena);
    }

    private static void AddThread(SceneObject holder, Vector3 from, Transform cover)
    {
        SceneObject thread = holder.Child("Thread");
        thread.Transform.LocalPosition = from;
        var strip = thread.Add<LineStrip>();
        strip.Material =
            new Material("Soap") { Shading = Shading.Additive, Picture = InterfaceArt.Stream, Color = new Color(0.5f, 0.75f, 0.8f, 0.5f) };
        (strip.StartWidth, strip.EndWidth) = (0.5f, 0.5f);
        var beam = thread.Add<ArenaBeam>();
        (beam.lineRenderer, beam.lineTarget) = (strip, cover);
    }

    private static void AddFuse(SceneObject fuse, Arena arena)
    {
        var crown = fuse.Add<CrownFuse>();
        crown.explosion = Explosions.AddExplosion(fuse);
        Particles sparks = crown.sparks = fuse.Child("Sparks").Add<Particles>();
        (sparks.Look, sparks.Rate, sparks.IsGlowing, sparks.Gravity) = (ParticleLook.Spark, 60f, true, 0.6f);
        (sparks.Lifetime, sparks.Size, sparks.Speed) = ((0.2f, 0.6f), (0.02f, 0.06f), (1f, 3f));
        sparks.Color = new Color(1f, 0.7f, 0.25f);
        fuse.IsActive = false;
        arena.crownExplosion = fuse;
    }
}
