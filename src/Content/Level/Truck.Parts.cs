namespace Morvane.Content;

/// <summary>What moves and talks in the truck.</summary>
public static partial class Truck
{
    private static readonly Color healing = new(0.15f, 0.8f, 0.32f);

    private static readonly PropShape doorShape = new("Truck Door", static kit =>
    {
        for (int slat = 0; slat < 8; slat++)
            kit.Box(0f, slat * DoorHeight / 8f, 0f, 0.05f, DoorHeight / 8f - 0.015f, DoorWidth, Looks.Steel.Shade(0.7f), 0.01f);

        kit.Box(0.03f, 1f, 0f, 0.05f, 0.06f, 0.5f, Looks.Black, 0.01f);
    });

    private static readonly PropShape flapShape = new("Healer Flap", static kit =>
        kit.Box(0.3f, -0.03f, 0f, 0.6f, 0.03f, 1.1f, Looks.Steel, 0.01f));

    private static readonly PropShape sphereShape = new("Healer Sphere", static kit =>
    {
        // A ship's lantern: a bare ball of light would be plain white.
        kit.Turned(0f, 0f, 0f, new Look(Surface.Ice, new Color(0.1f, 0.5f, 0.22f), Glow: 0.45f), 8, ShapeKit.Ball(0.44f, 6));
        for (int rib = 0; rib < 4; rib++)
        {
            (float sin, float cos) = MathF.SinCos(rib * MathF.PI / 4f);
            kit.Tube(Looks.Brass.Shade(0.5f), 0.03f, 5, [.. Enumerable.Range(0, 13).Select(step =>
            {
                (float aside, float up) = MathF.SinCos(step * MathF.Tau / 12f);
                return new Vector3(aside * cos, up, aside * sin) * 0.47f;
            })]);
        }

        kit.Turned(0f, -0.05f, 0f, Looks.Brass.Shade(0.6f), 12, (0.47f, 0f), (0.5f, 0.02f), (0.5f, 0.08f), (0.47f, 0.1f));
        kit.Turned(0f, 0.42f, 0f, Looks.Brass.Shade(0.6f), 10, (0.22f, 0f), (0.2f, 0.06f), (0.06f, 0.16f), (0f, 0.16f));
    });

    /// <summary>What the healer makes for each player that it heals.</summary>
    internal static void RegisterBeam(World world) => world.Templates.Add("Level/Truck/Healer Beam", static beam =>
    {
        var line = beam.Add<TruckHealerLine>();
        line.lineRenderer = beam.Add<LineStrip>();
        (line.lineRenderer.Color, line.lineRenderer.StartWidth, line.lineRenderer.EndWidth) = (healing, 0.12f, 0.12f);
        (line.lineRenderer.Material.Shading, line.lineRenderer.Material.Picture) = (Shading.Additive, InterfaceArt.Stream);
        line.wobbleCurve = new Curve(new CurveKey(0f, 0f), new CurveKey(0.5f, 1f), new CurveKey(1f, 0f));
        line.widthCurve = line.wobbleCurve;
    });

    private static void AddDoor(SceneObject place)
    {
        place.Transform.LocalPosition = new Vector3(Right - Thick / 2f, 0f, MiddleZ);
        SceneObject leaf = place.Child("Leaf");
        leaf.Tag = Tags.Wall;
        leaf.Add<Rigidbody>().IsKinematic = true;
        var box = leaf.Add<BoxCollider>();
        (box.Center, box.Size) = (new Vector3(0f, DoorHeight / 2f, 0f), new Vector3(0.08f, DoorHeight, DoorWidth));
        doorShape.Show(leaf);

        var door = place.Add<TruckDoor>();
        Sounds.Fill(door);
        door.doorMesh = leaf.Transform;
    }

    private static void AddHealer(SceneObject place)
    {
        place.Transform.LocalPosition = new Vector3(MiddleX, Height, MiddleZ + 0.4f);
        var healer = place.Add<TruckHealer>();
        Sounds.Fill(healer);
        healer.hatch1Transform = AddFlap(place, "Left Flap", -0.6f, yaw: 0f);
        healer.hatch2Transform = AddFlap(place, "Right Flap", 0.6f, yaw: 180f);
        healer.healerBeam = place.World.Templates["Level/Truck/Healer Beam"];

        SceneObject heart = place.Child("Heart");
        heart.Transform.LocalPosition = new Vector3(0f, -0.32f, 0f);
        healer.healerBeamOrigin = heart.Transform;
        healer.healerLight = heart.Add<Light>();
        (healer.healerLight.Color, healer.healerLight.Intensity, healer.healerLight.Range) = (healing, 1.5f, 6f);
        healer.healSpherePulseParent = heart.Child("Pulse").Transform;
        healer.healSphere = heart.Child("Pulse").Child("Sphere").Transform;
        healer.healSphere.LocalScale = new Vector3(0.45f);
        healer.healSphereRenderer = sphereShape.Show(healer.healSphere.Object);

        healer.swirlParticles = AddParticles(heart.Child("Swirl"), ParticleLook.Spark, healing, loops: true);
        healer.partSmokeCeiling = AddParticles(place.Child("Smoke"), ParticleLook.Smoke, new Color(0.5f, 0.5f, 0.5f));
        healer.PartSmokeCeilingPoof = AddParticles(place.Child("Poof"), ParticleLook.Chunk, new Color(0.34f, 0.32f, 0.28f));
        healer.healParticles = heart.Child("Healing");
        AddParticles(healer.healParticles.Child("Stars"), ParticleLook.Star, healing);
    }

    private static Transform AddFlap(SceneObject place, string name, float hinge, float yaw)
    {
        Transform flap = place.Child(name).Transform;
        flap.LocalPosition = new Vector3(hinge, 0f, 0f);
        flap.LocalAngles = new Vector3(0f, yaw, -100f);
        flapShape.Show(flap.Object);
        return flap;
    }

    private static Particles AddParticles(SceneObject place, ParticleLook look, Color color, bool loops = false)
    {
        Particles particles = place.AddBurst(look, loops ? 0 : 24, EmitterShape.Sphere, 0.4f);
        (particles.Color, particles.Loops, particles.Rate) = (color, loops, loops ? 25f : 0f);
        (particles.Lifetime, particles.Speed, particles.Size) = ((0.5f, 1.2f), (0.2f, 0.8f), (0.03f, 0.1f));
        particles.IsGlowing = color == healing;
        particles.Gravity = look.IsPiece() ? 1f : 0f;
        return particles;
    }

    /// <summary>Follows what the screen says to those who have paid.</summary>
    private static void AddGetaway(SceneObject room)
    {
        SceneObject place = room.Child("Getaway");
        place.Transform.LocalPosition = new Vector3(MiddleX, Height - 0.3f, MiddleZ);
        var getaway = place.Add<Getaway>();
        Sounds.Fill(getaway);
        getaway.door = room.Child("Truck Door").Get<TruckDoor>();
        getaway.lamp = place.Add<Light>();
        (getaway.lamp.Color, getaway.lamp.Intensity, getaway.lamp.Range) = (new Color(1f, 0.75f, 0.35f), 5f, 8f);
        Particles receipts = getaway.receipts = place.AddReceipts(40, EmitterShape.Circle, 1.3f);
        (receipts.Rate, receipts.Duration, receipts.Speed) = (50f, 6f, (0f, 0.3f));

        List<TruckScreenText.TextLine> farewell =
            room.Child("Truck Screen").Get<TruckScreenText>().pages[(int)TruckScreenText.TruckScreenPage.EndEnough].textLines;
        farewell[0].onLineStart += getaway.ShutDoor;
        farewell[1].onLineStart += getaway.Celebrate;
    }

    /// <summary>On the wall beside the talking screen: which level comes.</summary>
    private static void AddNumberScreen(SceneObject place)
    {
        place.Transform.LocalPosition = new Vector3(Left + Thick + 0.02f, 1.8f, Front - 0.85f);
        place.Transform.LocalAngles = new Vector3(0f, -90f, 0f);
        place.MakeScreen(0.01f, 34f, 26f);
        place.Cover("").Color = new Color(0.05f, 0.07f, 0.06f);

        var screen = place.Add<ArenaPedistalScreen>();
        screen.screenText = place.Text(Lettering.Sign, 22f, "", 0f, 0f, 34f, 26f, AlignX.Center);
        screen.screenText.Color = new Color(1f, 0.55f, 0.15f);
        screen.screenScanLines = place.Cover("");
        screen.screenScanLines.Color = new Color(1f, 0.5f, 0.1f, 0.06f);
        screen.glitchMeshRenderer = place.Cover("blot");
        screen.glitchObject = screen.glitchMeshRenderer.Object;
        screen.numberLight = place.Child("Light").Add<Light>();
        (screen.numberLight.Color, screen.numberLight.Intensity, screen.numberLight.Range) = (new Color(1f, 0.5f, 0.15f), 0.2f, 1.5f);
        place.Add<TruckLevelNumberScreen>();
    }
}
