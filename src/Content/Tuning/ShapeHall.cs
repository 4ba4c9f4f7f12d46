namespace Morvane.Content;

/// <summary>The shapes of the kit, the ways in which materials show them, and the looks of particles.</summary>
public static class ShapeHall
{
    private static readonly (string Name, Action<PropKit> Draw)[] shapes =
    [
        ("Box", static kit => kit.Box(0f, 0f, 0f, 0.5f, 0.4f, 0.4f, Looks.Oak, 0.05f)),
        ("Turned", static kit => kit.Turned(
            0f, 0f, 0f, new Look(Surface.Smooth, 0.2f, 0.35f, 0.75f), 14,
            (0.1f, 0f), (0.22f, 0.2f), (0.17f, 0.38f), (0.07f, 0.46f), (0.12f, 0.55f))),
        ("Tube", static kit => kit.Tube(
            Looks.Copper, 0.05f, 8, new Vector3(-0.3f, 0.05f, 0f), new Vector3(0f, 0.6f, 0.1f), new Vector3(0.3f, 0.05f, 0f))),
        ("Cloth", static kit => kit.Cloth(0f, 0f, 0f, 0.6f, 0.6f, new Look(Surface.Fabric, 0.6f, 0.12f, 0.1f), narrow: 0.5f)),
        ("Heap", static kit => kit.Heap(0f, 0f, 0.35f, 0.35f, 0.3f, Looks.Snow)),
        ("Vessel", static kit => kit.Vessel(0f, 0f, 0f, 0.5f, new Color(0.2f, 0.5f, 0.3f), VesselKind.Flask)),
    ];

    private static readonly (string Name, Action<Material> Change)[] materials =
    [
        ("Plain", static material => { }),
        ("Emission", static material => material.Emission = new Color(1f, 0.5f, 0.1f)),
        ("Overlay", static material => (material.Overlay, material.OverlayAmount) = (new Color(1f, 0.1f, 0.1f), 0.6f)),
        ("Fresnel", static material => material.Fresnel = new Color(0.2f, 0.8f, 1f)),
        ("Glass", static material =>
            (material.Shading, material.Color) = (Shading.Transparent, new Color(0.5f, 0.9f, 0.8f, 0.4f))),
        ("Ghost", static material => (material.Shading, material.Color) = (Shading.Additive, new Color(0.2f, 0.3f, 0.5f, 0.7f))),
    ];

    public static void Furnish(RoomKit kit)
    {
        for (int i = 0; i < shapes.Length; i++)
        {
            (string name, Action<PropKit> draw) = shapes[i];
            SurfaceHall.Plinth(kit, PlaceOf(i), -3.2f, name);
            new PropShape(name, draw).Show(kit.Put(name, PlaceOf(i), 1f, -3.2f));
        }

        var ball = new PropShape("Ball", static prop =>
            prop.Turned(0f, 0.3f, 0f, new Look(Surface.Smooth, 0.7f, 0.7f, 0.7f), 20, ShapeKit.Ball(0.3f, 12)));
        for (int i = 0; i < materials.Length; i++)
        {
            (string name, Action<Material> change) = materials[i];
            SurfaceHall.Plinth(kit, PlaceOf(i), 0f, name);
            change(ball.Show(kit.Put(name, PlaceOf(i), 1f, 0f)).Material);
        }

        ParticleLook[] looks = Enum.GetValues<ParticleLook>();
        for (int i = 0; i < looks.Length; i++)
        {
            float x = (i - ((looks.Length - 1) / 2f)) * 0.9f;
            SurfaceHall.Plinth(kit, x, 3.6f, looks[i].ToString());
            Pour(kit.Put(looks[i].ToString(), x, 1.05f, 3.6f), looks[i]);
        }

        kit.Pendant(-3f, -1.4f, 0.9f, Looks.Iron, Looks.Warm, 9f, 10f);
        kit.Pendant(3f, -1.4f, 0.9f, Looks.Iron, Looks.Warm, 9f, 10f);
        kit.TubeLamp(0f, 2.6f, 0f, Looks.Cool, 7f, range: 10f);
    }

    private static float PlaceOf(int number) => (number - 2.5f) * 1.9f;

    private static void Pour(SceneObject place, ParticleLook look)
    {
        place.Transform.LocalRotation = Rotations.FromAngles(new Vector3(-90f, 0f, 0f));
        var particles = place.Add<Particles>();
        (particles.Look, particles.Rate, particles.Lifetime) = (look, 14f, (0.8f, 1.4f));
        (particles.Size, particles.Speed, particles.Gravity) = ((0.06f, 0.14f), (0.8f, 1.2f), 0.1f);
        particles.IsGlowing = look is ParticleLook.Spark or ParticleLook.Star;
        particles.Color = particles.IsGlowing ? new Color(1f, 0.6f, 0.2f) : new Color(0.8f, 0.8f, 0.8f);
        particles.ColorOverLife = new Gradient((0f, Color.White), (1f, Color.White.WithAlpha(0f)));
    }
}
