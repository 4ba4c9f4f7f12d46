namespace Morvane.Content;

/// <summary>What is left of the guests: silk, tails and white gloves, with nobody in them.</summary>
public static partial class Ballroom
{
    /// <summary>Times as large as a dancer is a lady under whose skirt one hides.</summary>
    private const float Tall = 1.32f;

    private static readonly Look glove = new(Surface.Fabric, 0.62f, 0.6f, 0.55f);
    private static readonly Look silkHat = new(Surface.Smooth, new Color(0.06f, 0.055f, 0.07f), Gloss: 0.5f);
    private static readonly Color[] silks =
        [new(0.56f, 0.16f, 0.22f), new(0.1f, 0.36f, 0.34f), new(0.42f, 0.3f, 0.56f), new(0.58f, 0.42f, 0.14f), new(0.2f, 0.28f, 0.5f)];

    /// <summary>Of a skirt, from the hem to the waist: its radius, its height and how deep its folds are.</summary>
    private static readonly Vector3[] skirt =
        [new(0.69f, 0f, 0.09f), new(0.67f, 0.3f, 0.07f), new(0.61f, 0.6f, 0.05f), new(0.43f, 0.88f, 0.03f), new(0.13f, 1.04f, 0f)];

    private static readonly PropShape[] couples =
        [.. silks[..3].Select(static silk => new PropShape("Couple", kit => DrawCouple(kit, silk)))];
    private static readonly PropShape[] wallflowers =
        [.. silks[2..].Select(static silk => new PropShape("Wallflower", kit => DrawWallflower(kit, silk)))];

    private static void AddDancers(RoomKit kit)
    {
        int couple = 0;
        foreach ((float x, float z, float yaw) in (ReadOnlySpan<(float, float, float)>)
            [(1.75f, -0.1f, 35f), (-1.75f, -1.5f, 160f), (0.75f, -2.75f, -75f)])
        {
            using ShapeKit.FrameScope place = kit.At(x, z, yaw);
            Dancer dancer = AddDancer(kit, $"Couple {couple}", couples[couple++], breadth: 1f);
            using (kit.At(0f, 0.34f))
                kit.Taper(0f, 1.5f, 0.69f, top: 0.2f, dancer.Object);

            using (kit.At(0f, -0.34f))
                kit.Taper(0f, 1.7f, 0.3f, top: 0.3f, dancer.Object);

            using (kit.At(0.58f, 0f))
                kit.Taper(1.2f, 0.45f, 0.25f, top: 0.25f, dancer.Object); // the hands that they hold
        }
    }

    private static Dancer AddDancer(RoomKit kit, string name, PropShape shape, float breadth)
    {
        SceneObject place = kit.Put(name, 0f, 0f, 0f);
        shape.Show(place);
        place.Add<Rigidbody>().IsKinematic = true;
        var dancer = place.Add<Dancer>();
        dancer.breadth = breadth;
        return dancer;
    }

    private static void DrawCouple(PropKit kit, Color silk)
    {
        using (kit.At(0f, 0.34f, 180f, roll: 4f))
        {
            AddGown(kit, silk, isHollow: false);
            AddGlove(kit, -1f, new(-0.42f, 1.34f, 0.14f), new(-0.62f, 1.5f, 0.34f));
            AddGlove(kit, 1f, new(0.36f, 1.2f, 0.2f), new(0.2f, 1.42f, 0.5f));
        }

        using (kit.At(0f, -0.34f, roll: -3f))
            AddTailcoat(kit);
    }

    /// <summary>They are still to be asked. There is much room below them.</summary>
    private static void AddWallflowers(RoomKit kit)
    {
        int flower = 0;
        foreach ((float x, float z, float yaw) in (ReadOnlySpan<(float, float, float)>)
            [(-2.2f, -4.9f, 25f), (2.3f, -5.2f, -20f), (4.7f, 2.6f, -100f)])
        {
            using ShapeKit.FrameScope place = kit.At(x, z, yaw, size: Tall);
            Dancer dancer = AddDancer(kit, $"Wallflower {flower}", wallflowers[flower++], breadth: skirt[0].X * Tall);
            dancer.isHidingPlace = true;
            kit.Taper(0.76f, 0.7f, 0.5f, top: 0.2f, dancer.Object);
            kit.Hide(0f, 0f);
        }
    }

    private static void DrawWallflower(PropKit kit, Color silk)
    {
        using ShapeKit.FrameScope large = kit.At(0f, 0f, size: Tall);
        AddGown(kit, silk, isHollow: true);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
            AddGlove(kit, side, new(side * 0.34f, 1.1f, 0.1f), new(side * 0.05f, 1.02f, 0.32f));
    }

    /// <summary>An evening dress that stands by itself and looks along z, 1.45 m high.</summary>
    private static void AddGown(ShapeKit kit, Color color, bool isHollow)
    {
        Look silk = new(Surface.Fabric, color);
        kit.Mesh.Grid(
            24, 4, (u, v) =>
            {
                Vector3 ring = ShapeKit.AlongPath(skirt, v);
                float slit = isHollow ? 0.07f * (1f - v) : 0f; // to look out of
                (float sin, float cos) = MathF.SinCos(-(0.75f + float.Lerp(slit, 1f - slit, u)) * MathF.Tau);
                float radius = ring.X * (1f + ring.Z * MathF.Cos(u * MathF.Tau * 6f));
                return new Vector3(radius * cos, ring.Y, radius * sin);
            }, silk, isHollow, shade: static (u, v) => 0.85f + 0.4f * (1f - v) * MathF.Cos(u * MathF.Tau * 6f));
        kit.Turned(
            0f, 1f, 0f, silk.Shade(0.8f), 10, (0.14f, 0f), (0.135f, 0.06f), (0.19f, 0.24f), (0.2f, 0.32f), (0.17f, 0.38f));
        kit.Turned(0f, 1.37f, 0f, Looks.Black, 10, (0.17f, 0.01f), (0f, -0.04f));
        kit.Turned(0f, 1f, 0f, silk.Shade(1.6f), 10, (0.15f, 0f), (0.15f, 0.06f));
        foreach (float side in (ReadOnlySpan<float>)[-0.22f, 0.22f])
            kit.Egg(side, 1.32f, 0f, 0.1f, 0.09f, 0.1f, silk.Shade(1.2f), 5);
    }

    private static void AddGlove(ShapeKit kit, float side, Vector3 elbow, Vector3 hand) => kit.Limb(
        glove, 5, new Girth(side * 0.26f, 1.29f, 0f, 0.045f), new Girth(elbow.X, elbow.Y, elbow.Z, 0.045f),
        new Girth(hand.X, hand.Y, hand.Z, 0.05f));

    /// <summary>He looks along z, or would. The hat has stayed where the head was.</summary>
    private static void AddTailcoat(ShapeKit kit)
    {
        Look cloth = new(Surface.Fabric, 0.13f, 0.13f, 0.18f);
        kit.Limb(
            cloth, 8, new Girth(0f, 1.05f, 0f, 0.16f, 0.11f), new Girth(0f, 1.36f, 0f, 0.23f, 0.13f),
            new Girth(0f, 1.46f, 0f, 0.12f, 0.09f));
        kit.Box(0f, 1.1f, 0.12f, 0.13f, 0.34f, 0.03f, glove, 0f);
        kit.Box(0f, 1.43f, 0.11f, 0.17f, 0.06f, 0.04f, glove, 0f);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            using (kit.At(side * 0.08f, -0.11f, y: 1f, lean: -170f))
                kit.Box(0f, 0f, 0f, 0.14f, 0.5f, 0.03f, cloth, 0f);

            float step = side * 0.12f;
            kit.Tube(cloth.Shade(0.7f), 0.075f, 5, new Vector3(side * 0.09f, 1f, 0f), new Vector3(side * 0.11f, 0.06f, step));
            kit.Box(side * 0.11f, 0.015f, step + 0.06f, 0.11f, 0.09f, 0.3f, silkHat, 0.03f);
            Vector3 hand = side > 0f ? new(0.6f, 1.48f, 0.34f) : new(-0.22f, 1.12f, 0.5f);
            kit.Tube(cloth, 0.06f, 5, new Vector3(side * 0.2f, 1.4f, 0f), new Vector3(side * 0.42f, 1.26f, 0.14f), hand);
            kit.Egg(hand.X, hand.Y, hand.Z, 0.06f, 0.06f, 0.06f, glove, 5);
        }

        using ShapeKit.FrameScope hat = kit.At(0f, 0f, y: 1.74f, lean: 8f, roll: 7f);
        kit.Turned(0f, 0f, 0f, silkHat, 12, (0f, 0f), (0.2f, 0.02f), (0.13f, 0.03f), (0.12f, 0.12f), (0.14f, 0.26f), (0f, 0.26f));
        kit.Turned(0f, 0.03f, 0f, new Look(Surface.Fabric, silks[0]), 12, (0.135f, 0f), (0.128f, 0.05f));
    }
}
