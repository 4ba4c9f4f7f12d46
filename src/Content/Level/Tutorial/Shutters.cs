namespace Morvane.Content;

/// <summary>
/// The roller shutter behind each room, between two measuring tapes. Above it a framed face waits for the player to get on.
/// </summary>
internal static class Shutters
{
    private const float Tape = 2f;
    private const float Unit = 0.0027f;

    /// <summary>How far up it is while it opens. At the end it has gone behind the lintel.</summary>
    private static readonly Curve rise =
        new(new CurveKey(0f, 0f), new CurveKey(0.5f, 0.02f), new CurveKey(0.8f, 0.35f), new CurveKey(1f, 0.33f));

    private static readonly Look slat = new(Surface.Metal, 0.42f, 0.45f, 0.42f);
    private static readonly Look yellow = new(Surface.Smooth, new Color(0.95f, 0.62f, 0.05f), Glow: 0.25f);

    private static readonly PropShape ruler = new("Shutter Ruler", static kit =>
    {
        kit.Box(0f, 0.1f, 0f, 0.16f, Tape + 0.06f, 0.02f, Looks.White.Shade(0.8f), 0.005f);
        for (int mark = 0; mark <= 11; mark++)
            kit.Box(-0.05f, 0.1f + mark * Tape / 11f, 0.012f, 0.06f, 0.014f, 0.004f, Looks.Black, 0f);

        kit.Box(0f, 0f, 0.03f, 0.22f, 0.16f, 0.12f, yellow, 0.03f);
    });

    private static readonly PropShape tape =
        new("Shutter Tape", static kit => kit.Box(0f, -0.01f, Tape / 2f, 0.08f, 0.02f, Tape, yellow, 0f));

    private static readonly PropShape bolt = new("Shutter Bolt", static kit =>
    {
        kit.Box(0f, 0f, 0f, 0.05f, 0.06f, 1.5f, Looks.Iron, 0.01f);
        kit.Box(0f, -0.02f, 0f, 0.07f, 0.1f, 0.2f, Looks.Brass, 0.01f);
    });

    private static readonly PropShape frame = new("Shutter Portrait", static kit =>
    {
        kit.Box(0f, 0f, 0f, 0.62f, 0.54f, 0.05f, Looks.Brass, 0.02f);
        kit.Box(0f, 0.04f, 0.026f, 0.54f, 0.46f, 0.01f, new Look(Surface.Smooth, new Color(0.1f, 0.16f, 0.13f), Glow: 0.2f), 0f);
    });

    /// <summary>Hangs one into a doorway. It looks along z, at who has to open it.</summary>
    /// <param name="room">The room that it shuts.</param>
    /// <param name="place">The middle of its foot.</param>
    /// <param name="yaw">Where it looks.</param>
    /// <param name="firstPage">The first page of the room.</param>
    /// <param name="page">The last one, after which it opens.</param>
    /// <param name="width">Of the doorway.</param>
    public static void AddTo(SceneObject room, Vector3 place, float yaw, int firstPage, int page, float width = RoomKit.DoorWidth)
    {
        SceneObject item = room.Child($"Shutter {page}");
        item.Transform.LocalPosition = place;
        item.Transform.LocalAngles = new Vector3(0f, yaw, 0f);
        var door = item.Add<TutorialDoor>();
        Sounds.Fill(door);
        (door.firstPage, door.tutorialPage) = (firstPage, page);
        (door.animationCurve, door.animationCurveDoor) = (Curves.Pop, rise);
        AddLeaf(door, width);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
            AddTape(door, side * (width / 2f + 0.24f));

        AddFace(door);
        AddLights(door, width);
        AddParticles(door, width);
    }

    private static void AddLeaf(TutorialDoor door, float width)
    {
        SceneObject leaf = door.Object.Child("Leaf");
        leaf.Tag = Tags.Wall;
        leaf.Add<Rigidbody>().IsKinematic = true;
        var box = leaf.Add<BoxCollider>();
        (box.Center, box.Size) = (new Vector3(0f, RoomKit.DoorHeight / 2f, 0f), new Vector3(width, RoomKit.DoorHeight, 0.14f));
        new PropShape("Shutter", kit =>
        {
            const int slats = 14;
            const float high = RoomKit.DoorHeight / slats;
            for (int i = 0; i < slats; i++)
                kit.Box(0f, i * high, 0f, width, high - 0.012f, 0.07f, slat.Shade(i % 2 == 0 ? 1f : 0.9f), 0.02f);

            kit.Box(0f, 0f, 0f, width, 0.1f, 0.1f, Looks.Iron, 0.01f);
        }).Show(leaf);
        door.animationTransform = leaf.Transform;

        SceneObject latch = leaf.Child("Bolt");
        (latch.Transform.LocalPosition, latch.Transform.LocalAngles) = (new Vector3(0f, 0.42f, 0.07f), new Vector3(0f, 90f, 0f));
        bolt.Show(latch);
        door.latchTransform = latch.Transform;
    }

    /// <summary>The bar lies along its own z, which points up.</summary>
    private static void AddTape(TutorialDoor door, float x)
    {
        SceneObject post = door.Object.Child($"Ruler {x:0.0}");
        post.Transform.LocalPosition = new Vector3(x, 0f, 0.2f);
        ruler.Show(post);
        SceneObject bar = post.Child("Tape");
        (bar.Transform.LocalPosition, bar.Transform.LocalAngles) = (new Vector3(0.02f, 0.1f, 0.03f), new Vector3(-90f, 0f, 0f));
        tape.Show(bar);
        door.fillBars.Add(bar.Transform);
    }

    /// <summary>It hangs over the lintel, and tips over on its lower edge.</summary>
    private static void AddFace(TutorialDoor door)
    {
        SceneObject portrait = door.Object.Child("Portrait");
        portrait.Transform.LocalPosition = new Vector3(0f, 2.52f, 0.24f);
        frame.Show(portrait);
        door.screenTransform = portrait.Transform;

        SceneObject screen = portrait.Child("Screen");
        (screen.Transform.LocalPosition, screen.Transform.LocalAngles) = (new Vector3(0f, 0.27f, 0.04f), new Vector3(0f, 180f, 0f));
        screen.MakeScreen(Unit, 196f, 166f);
        door.doorText = screen.Text(Lettering.Number, 100f, "<sprite name=mellow>", 0f, 0f, 196f, 166f, AlignX.Center);
        door.emojiScreenGlitch = screen.Cover("vignette");
        door.emojiScreenGlitch.Object.IsActive = false;
    }

    private static void AddLights(TutorialDoor door, float width)
    {
        door.doorLight = AddLight(door, "Light", new Vector3(0f, 2.2f, 0.8f), Color.White, 10f);
        door.latchLamp1 = AddLight(door, "Left Lamp", new Vector3(-width / 2f, 2.4f, 0.35f), Color.Red, 1.2f);
        door.latchLamp2 = AddLight(door, "Right Lamp", new Vector3(width / 2f, 2.4f, 0.35f), Color.Red, 1.2f);
    }

    private static Light AddLight(TutorialDoor door, string name, Vector3 place, Color color, float range)
    {
        SceneObject spot = door.Object.Child(name);
        spot.Transform.LocalPosition = place;
        var light = spot.Add<Light>();
        (light.Color, light.Range, light.Intensity) = (color, range, 0.7f);
        return light;
    }

    private static void AddParticles(TutorialDoor door, float width)
    {
        float side = width / 2f + 0.24f;
        var gold = new Color(1f, 0.75f, 0.2f);
        door.particlesBleep1 = Burst("Left Bleep", ParticleLook.Star, 3, new Vector3(-side, 1.4f, 0.25f), gold, 0.08f);
        door.particlesBleep2 = Burst("Right Bleep", ParticleLook.Star, 3, new Vector3(side, 1.4f, 0.25f), gold, 0.08f);
        door.particlesLight = Burst("Flash", ParticleLook.Star, 24, new Vector3(0f, 2.7f, 0.3f), gold, 0.12f);
        door.particlesUnlock = Burst("Dust", ParticleLook.Smoke, 10, new Vector3(0f, 2.5f, 0.3f), new Color(0.5f, 0.46f, 0.4f, 0.4f), 0.3f);
        door.particlesLatch1 = Burst("Left Latch", ParticleLook.Spark, 12, new Vector3(-width / 2f, 0.5f, 0.15f), gold, 0.05f);
        door.particlesLatch2 = Burst("Right Latch", ParticleLook.Spark, 12, new Vector3(width / 2f, 0.5f, 0.15f), gold, 0.05f);
        door.particlesSmoke =
            Burst("Smoke", ParticleLook.Smoke, 18, new Vector3(0f, 0.2f, 0.2f), new Color(0.5f, 0.48f, 0.44f, 0.35f), 0.5f);
        door.particlesCeiling = Burst("Plaster", ParticleLook.Shard, 26, new Vector3(0f, 2.4f, 0.2f), new Color(0.7f, 0.68f, 0.62f), 0.07f);

        Particles Burst(string name, ParticleLook look, int count, Vector3 place, Color color, float size)
        {
            SceneObject spot = door.Object.Child(name);
            spot.Transform.LocalPosition = place;
            Particles burst = spot.AddBurst(look, count, EmitterShape.Sphere, 0.15f);
            (burst.Color, burst.Size, burst.Lifetime) = (color, (size * 0.6f, size), (0.4f, 1.1f));
            (burst.Speed, burst.Gravity) = ((0.4f, 2f), look is ParticleLook.Smoke ? 0f : 0.6f);
            burst.IsGlowing = look is ParticleLook.Star or ParticleLook.Spark;
            return burst;
        }
    }
}
