namespace Morvane.Content;

/// <summary>The head office's sink. Places count from the middle of the cell's floor, which is a drawer above it.</summary>
internal static partial class WashingUp
{
    public const float HatchHalf = 2.6f;

    /// <summary>The top of the plates.</summary>
    private const float PlateY = -9f;

    private const float WaterY = -20f;
    private const float BottomY = -20.4f;
    private const float SinkRadius = 9.8f;
    private const float RimY = WaterY + 3.7f;

    /// <summary>Below the tap. Not in the middle, where one lands, but in sight from there.</summary>
    private static readonly Vector3 plughole = new(-1.8f, WaterY + 0.01f, 6f);

    private const float RackRadius = 8.1f;
    private const float CoverHeight = 2f;

    /// <summary>Returns what <see cref="AddView"/> does.</summary>
    public static (Transform View, Transform Bill) AddTo(SceneObject place)
    {
        var arena = place.Add<Arena>();
        Sounds.Fill(arena);
        AddSink(place.Child("Sink"));
        AddDrawer(place.Child("Drawer"), arena);
        AddPlates(place, arena);
        AddRack(place.Child("Dish Rack"), arena);
        AddTaps(place, arena);
        AddTimers(place);
        AddCrown(place.Child("Crown Stand"), arena);
        AddWater(place.Child("Water"), arena);
        AddClingers(place.Child("Clingers"), arena);
        ArenaItems.AddTo(place, arena);

        var flash = place.Child("Main Light").Add<Light>();
        flash.Transform.LocalPosition = new Vector3(0f, PlateY + 5f, 0f);
        (flash.Range, arena.arenaMainLight) = (17f, flash);

        SceneObject drain = place.Child("Drain"); // what fell in is spat out here
        drain.Transform.LocalPosition = new Vector3(1.7f, PlateY + 3f, 0f);
        drain.Add<TruckSafetySpawnPoint>();
        RoomTheme.AddVolume(place, "Sink Volume", new Bounds(
            new Vector3(-SinkRadius, WaterY + 0.6f, -SinkRadius), new Vector3(SinkRadius, -0.3f, SinkRadius)));
        return AddView(place.Child("View"));
    }

    private static void AddDrawer(SceneObject drawer, Arena arena)
    {
        drawer.Add<Rigidbody>().IsKinematic = true;
        drawer.Add<MaterialSurface>().Type = Materials.Type.Wood;
        var box = drawer.Add<BoxCollider>();
        (box.Center, box.Size) = (new Vector3(0f, -0.1f, 0f), new Vector3(2f * HatchHalf, 0.2f, 2f * HatchHalf));
        drawerShape.Show(drawer);
        (arena.floorDoorTransform, arena.floorDoorCurve) = (drawer.Transform, Curves.Ease);
    }

    /// <summary>Outer ring, inner ring, saucer: the order in which they fall.</summary>
    private static void AddPlates(SceneObject place, Arena arena)
    {
        AddPlate("Outer Plate", outerShape, 6f, 8f, fixtures: [(7f, 20f, true), (7f, 200f, true), (7f, 110f, false), (7f, 290f, false)]);
        AddPlate("Inner Plate", innerShape, 4.2f, 6f, fixtures: [(5.1f, 65f, false), (5.1f, 245f, false)]);
        AddPlate("Saucer", saucerShape, 0f, 4.2f, fixtures: []);

        void AddPlate(string name, PropShape shape, float inner, float outer, (float Radius, float Angle, bool IsPot)[] fixtures)
        {
            SceneObject plate = place.Child(name);
            plate.Transform.LocalPosition = new Vector3(0f, PlateY, 0f);
            plate.Add<Rigidbody>().IsKinematic = true;
            plate.Add<MaterialSurface>().Type = Materials.Type.Tile;
            AddRing(plate, inner, outer - 0.02f, -0.3f, 0f, 20);
            var platform = plate.Add<ArenaPlatform>();
            platform.meshRenderer = shape.Show(plate.Child("China"));
            platform.meshRenderer.Material = new Material("China");
            foreach ((float radius, float angle, bool isPot) in fixtures)
                AddCrockery(plate, radius, angle, isPot);

            for (int i = 0; i < 3; i++)
                AddPearl(plate, outer - 0.25f, i * 120f + outer * 20f);

            var map = plate.Child("Map").Add<DirtFinderMapFloor>();
            map.Transform.LocalScale = new Vector3(outer * 1.5f, 1f, outer * 1.5f);
            platform.map.Add(map);
        }
    }

    /// <summary>Cover against guns, which goes down with its plate.</summary>
    private static void AddCrockery(SceneObject plate, float radius, float angle, bool isPot)
    {
        SceneObject piece = plate.Child($"Crockery {angle}");
        piece.Transform.LocalPosition = Around(radius, angle, 0f);
        piece.Transform.LocalRotation = Rotations.FromAngles(new Vector3(0f, angle + 35f, 0f));
        (isPot ? potShape : cupsShape).Show(piece);
        var solid = piece.Add<BoxCollider>();
        Vector3 size = isPot ? new Vector3(1.15f, 1.3f, 1.15f) : new Vector3(0.8f, 1.5f, 0.8f);
        (solid.Center, solid.Size) = (new Vector3(0f, size.Y / 2f, 0f), size);
    }

    private static void AddPearl(SceneObject plate, float radius, float angle)
    {
        SceneObject pearl = plate.Child($"Pearl {angle}");
        pearl.Transform.LocalPosition = Around(radius, angle, 0.06f);
        var lamp = pearl.Add<ArenaLight>();
        lamp.meshRenderer = pearlShape.Show(pearl);
        lamp.meshRenderer.Material = new Material("Pearl");
        lamp.arenaLight = pearl.Child("Light").Add<Light>();
        lamp.arenaLight.Transform.LocalPosition = new Vector3(0f, 0.4f, 0f);
        (lamp.arenaLight.Color, lamp.arenaLight.Intensity, lamp.arenaLight.Range) = (Looks.Alarm, 0.9f, 4.5f);
    }

    private static void AddRack(SceneObject rack, Arena arena)
    {
        rack.Transform.LocalPosition = new Vector3(0f, PlateY, 0f);
        rack.Add<Rigidbody>().IsKinematic = true;
        AddRing(rack, RackRadius, RackRadius + 0.25f, -0.2f, 3f, 20);
        rackShape.Show(rack);
        arena.safeBars = rack;
    }

    private static void AddTaps(SceneObject place, Arena arena)
    {
        SceneObject lights = arena.pipeLights = place.Child("Tap Lights");
        for (int i = 0; i < 2; i++)
        {
            SceneObject tap = place.Child($"Tap {i + 1}");
            tap.Transform.LocalPosition = Around(SinkRadius, 90f + i * 180f, PlateY + 4.6f);
            tap.Transform.LocalRotation = Rotations.FromAngles(new Vector3(0f, 270f + i * 180f, 0f));
            (i == 0 ? hotTap : coldTap).Show(tap);
            SceneObject shine = lights.Child($"Light {i + 1}");
            shine.Transform.LocalPosition = Around(SinkRadius - 2.4f, 90f + i * 180f, PlateY + 4f);
            var light = shine.Add<Light>();
            (light.Color, light.Intensity, light.Range, light.Halo) = (i == 0 ? Looks.Alarm : Looks.Cool, 2f, 9f, 0.5f);
        }
    }

    /// <summary>They count who is left.</summary>
    private static void AddTimers(SceneObject place)
    {
        const float unit = 0.04f;
        for (int i = 0; i < 4; i++)
        {
            float angle = 45f + i * 90f;
            SceneObject timer = place.Child($"Kitchen Timer {i + 1}");
            timer.Transform.LocalPosition = Around(SinkRadius - 0.5f, angle, PlateY + 2.6f);
            timer.Transform.LocalRotation = Rotations.FromAngles(new Vector3(-8f, angle, 0f));
            timerShape.Show(timer.Child("Case"));

            SceneObject face = timer.Child("Face");
            face.Transform.LocalPosition = new Vector3(0f, 0.62f, -0.815f);
            face.MakeScreen(unit, 26f, 22f);
            face.Cover("").Color = new Color(0.05f, 0.05f, 0.06f);
            var screen = face.Add<ArenaPedistalScreen>();
            screen.screenText = face.Text(Lettering.Sign, 21f, "", 0f, 0f, 26f, 22f, AlignX.Center);
            screen.screenText.Color = new Color(1f, 0.55f, 0.15f);
            screen.screenScanLines = face.Cover(TapeMarks.Lines);
            screen.screenScanLines.Color = new Color(1f, 0.5f, 0.1f, 0.06f);
            screen.glitchMeshRenderer = face.Cover("blot");
            screen.glitchObject = screen.glitchMeshRenderer.Object;
            screen.glitchObject.IsActive = false;
            screen.numberLight = face.Child("Light").Add<Light>();
            screen.numberLight.Transform.LocalPosition = new Vector3(0f, 0f, -0.6f);
            (screen.numberLight.Color, screen.numberLight.Intensity, screen.numberLight.Range) = (new Color(1f, 0.5f, 0.15f), 0.5f, 3f);
        }
    }

    private static void AddWater(SceneObject water, Arena arena)
    {
        SceneObject surface = water.Child("Surface");
        surface.Transform.LocalPosition = new Vector3(0f, WaterY, 0f);
        Model shown = waterShape.Show(surface);
        shown.CastsShadow = false;
        shown.Material = new Material("Dishwater") { Fresnel = new Color(0.3f, 0.36f, 0.35f), FresnelPower = 4f }; // the wall in it

        SceneObject deep = water.Child("Deep");
        deep.Transform.LocalPosition = new Vector3(0f, (WaterY + BottomY) / 2f, 0f);
        deep.Add<BoxCollider>().Size = new Vector3(2f * SinkRadius, WaterY - BottomY + 0.4f, 2f * SinkRadius);
        Explosions.AddHarmless(deep).playerKill = true; // and it takes nothing but players: kettles come back
        arena.water = deep;
    }

    /// <summary>
    /// What lies ahead of who lands in the water alone, once it is turned to him: a tap over a plughole out of which light falls, and
    /// a plate for the bill to lean on. Returns all that and the place of the bill.
    /// </summary>
    private static (Transform View, Transform Bill) AddView(SceneObject view)
    {
        AddPlughole(view.Child("Plughole"));
        AddTower(view.Child("Tower Tap"));
        AddSuds(view.Child("Suds"));

        SceneObject shine = view.Child("Shine");
        shine.Transform.LocalPosition = new Vector3(0f, WaterY + 5.5f, 3f);
        var light = shine.Add<Light>();
        (light.Color, light.Intensity, light.Range) = (new Color(0.9f, 0.97f, 1f), 36f, 18f);

        SceneObject plate = view.Child("Left Plate"); // nobody has washed it up
        plate.Transform.LocalPosition = new Vector3(3.8f, WaterY + 2.1f, 7.6f);
        plate.Transform.LocalAngles = new Vector3(-74f, 12f, 0f);
        plate.Transform.LocalScale = new Vector3(0.62f);
        saucerShape.Show(plate);

        SceneObject bill = view.Child("Bill Place");
        bill.Transform.LocalPosition = new Vector3(2f, WaterY + 1.95f, 6.5f);
        bill.Transform.LocalAngles = new Vector3(-12f, 8f, -3f);
        return (view.Transform, bill.Transform);
    }

    private static void AddPlughole(SceneObject hole)
    {
        hole.Transform.LocalPosition = plughole;
        plugholeShape.Show(hole).CastsShadow = false;
        SceneObject shaft = hole.Child("Shaft");
        shaft.Transform.LocalPosition = new Vector3(0f, -0.8f, 0f);
        shaft.Transform.LocalAngles = new Vector3(-90f, 0f, 0f); // up
        var light = shaft.Add<Light>();
        (light.Kind, light.OuterAngle, light.InnerAngle) = (LightKind.Spot, 50f, 20f);
        (light.Color, light.Intensity, light.Range) = (new Color(1f, 0.6f, 0.22f), 2.5f, 14f);
        Model rays = raysShape.Show(hole.Child("Rays"));
        (rays.CastsShadow, rays.Material) = (false, new Material("Rays")
        {
            Shading = Shading.Additive,
            Color = Color.White.WithAlpha(0.33f),
        });
    }

    /// <summary>It drips.</summary>
    private static void AddTower(SceneObject tap)
    {
        const float angle = -27f;
        tap.Transform.LocalPosition = Around(SinkRadius, angle, RimY + 0.8f);
        tap.Transform.LocalAngles = new Vector3(0f, angle + 180f, 0f);
        towerShape.Show(tap);
        SceneObject spout = tap.Child("Drip");
        spout.Transform.LocalPosition = towerMouth;
        Particles drip = spout.AddBurst(ParticleLook.Drop, 0, EmitterShape.Point, 0f);
        (drip.StartsByItself, drip.Loops, drip.Rate, drip.Gravity) = (true, true, 0.8f, 1f);
        (drip.Speed, drip.Size, drip.Lifetime, drip.Color) = (default, (0.24f, 0.3f), (0.8f, 0.8f), new Color(0.7f, 0.85f, 0.85f));
    }

    /// <summary>Heaps of bubbles, as large as heads.</summary>
    private static void AddSuds(SceneObject suds)
    {
        suds.Transform.LocalPosition = new Vector3(0f, WaterY, 0f);
        Model film = sudsShape.Show(suds);
        (film.CastsShadow, film.Material) = (false, new Material("Suds")
        {
            Shading = Shading.Unlit, // many lie behind each other, and light costs time for each
            Color = Color.White.WithAlpha(0.12f),
            Fresnel = new Color(1f, 1.1f, 1.15f),
            FresnelPower = 2.2f,
        });
        glintsShape.Show(suds.Child("Glints")).CastsShadow = false;
    }

    private static void AddClingers(SceneObject carrier, Arena arena)
    {
        carrier.Transform.LocalPosition = new Vector3(0f, 1.5f, 0f);
        carrier.Transform.LocalRotation = Rotations.FromAngles(new Vector3(90f, 0f, 0f)); // forward is down
        carrier.Add<BoxCollider>().Size = new Vector3(2f * HatchHalf, 2f * HatchHalf, 2.9f);
        HurtCollider push = Explosions.AddHarmless(carrier);
        (push.playerTumbleForce, push.playerTumbleTime, push.hitSpread) = (8f, 0.6f, 20f);
        arena.hurtCollider = carrier;
    }

    private static Vector3 Around(float radius, float angle, float y)
    {
        (float sin, float cos) = MathF.SinCos(angle * MathF.PI / 180f);
        return new Vector3(radius * sin, y, radius * cos);
    }

    /// <summary>A solid ring of pieces, or a round slab.</summary>
    private static void AddRing(SceneObject carrier, float inner, float outer, float low, float high, int pieces)
    {
        if (inner <= 0f)
        {
            List<Vector3> rim = [];
            for (int i = 0; i < pieces; i++)
                rim.AddRange([Around(outer, i * 360f / pieces, low), Around(outer, i * 360f / pieces, high)]);

            carrier.Add<HullCollider>().Points = rim;
            return;
        }

        for (int i = 0; i < pieces; i++)
        {
            List<Vector3> corners = [];
            foreach (float angle in (ReadOnlySpan<float>)[i * 360f / pieces, (i + 1) * 360f / pieces])
            {
                corners.AddRange([Around(inner, angle, low), Around(inner, angle, high)]);
                corners.AddRange([Around(outer, angle, low), Around(outer, angle, high)]);
            }

            carrier.Add<HullCollider>().Points = corners;
        }
    }
}
