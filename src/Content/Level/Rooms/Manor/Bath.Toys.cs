/*
 * Draws the things in and around the tub through a RoomKit: meshes to see, solids and floor marks.
 * AddToys opens a frame for each loose toy, and its helper then draws around its own origin.
 * AddDuck and AddShadow open no frame for the whole of what they draw, so AddTub must call them
 * while its own frames are open. The shadow lies on the same oval as the curtain, through
 * PlaceOnOval.
 */
namespace Morvane.Content;

/// <summary>All that she needs in her bath is of her size.</summary>
public static partial class Bath
{
    /// <summary>Along the duck, from the tip of her tail to her breast: how far forward, how high and how wide.</summary>
    private static readonly Vector3[] duck =
    [
        new(-1.2f, 1.2f, 0f), new(-1.08f, 1.04f, 0.14f), new(-0.86f, 0.76f, 0.34f), new(-0.5f, 0.56f, 0.57f),
        new(0f, 0.48f, 0.67f), new(0.5f, 0.52f, 0.61f), new(0.85f, 0.6f, 0.38f), new(0.98f, 0.64f, 0f),
    ];

    private static readonly Look sponge = new(Surface.Fur, 0.72f, 0.5f, 0.16f);
    private static readonly Look soap = new(Surface.Smooth, 0.56f, 0.3f, 0.34f);

    private static readonly PropShape bubbles = new("Bubbles", static kit =>
    {
        foreach ((float x, float y, float z, float size) in (ReadOnlySpan<(float, float, float, float)>)
            [(-0.5f, 0.76f, 0.1f, 0.17f), (-0.27f, 0.74f, 0f, 0.11f), (0.5f, 1.5f, 0.1f, 0.17f), (0f, 2.1f, -0.3f, 0.1f)])
        {
            // The last number grows with the size, and the cast cuts off its fraction: 0.17 gives
            // 15, and 0.11 gives 9.
            kit.Egg(x, y, z, size, size, size, Looks.White with { Gloss = 1f }, (int)(size * 90f));
        }
    });

    private static void AddToys(RoomKit kit)
    {
        using (kit.At(2.5f, 4.1f, 14f, warp: 0.04f))
            AddSponge(kit);

        using (kit.At(-2.6f, 3.9f, -16f))
            AddSoap(kit);

        using (kit.At(4.7f, 1.9f, 30f))
            AddRing(kit);

        using (kit.At(-4.4f, 1.7f, 6f))
            AddTowelHorse(kit);
    }

    private static void AddSponge(RoomKit kit)
    {
        kit.Box(0f, 0f, 0f, 2f, 0.9f, 1.2f, sponge, 0.16f);
        // Turns 0 to 4 go to the front, 5 to 9 to the back, 10 to 13 on top. Each frame ends with
        // its turn, so the leans do not add up.
        for (int i = 0; i < 14; i++)
        {
            // Holes: at the front, at the back and on top.
            using ShapeKit.FrameScope face = i < 5 ? kit.At(0f, 0.6f, y: 0.45f, lean: 90f)
                : i < 10 ? kit.At(0f, -0.6f, y: 0.45f, lean: -90f) : kit.At(0f, 0f, y: 0.9f);
            // Only a dark patch: its rim is 0.02 below the face and its middle 0.006 above. The
            // ranges keep it on the sponge, as 0.8 + 0.12 stays below the half width of 1, and
            // 0.26 + 0.12 below the half height of 0.45.
            kit.Turned(
                kit.Range(-0.8f, 0.8f), 0f, kit.Range(-0.26f, 0.26f), sponge.Shade(0.25f), 6,
                (kit.Range(0.05f, 0.12f), -0.02f), (0f, 0.006f));
        }

        kit.Solid(0f, 0f, 0f, 1.9f, 0.88f, 1.1f);
        kit.Mark(Stain.Puddle, 0.2f, -0.9f, 2.4f, 1.6f);
    }

    /// <summary>Somebody slipped on it: mind the last step.</summary>
    private static void AddSoap(RoomKit kit)
    {
        for (int i = 0; i < 6; i++)
            kit.Box(-0.8f + i * 0.32f, 0f, 0f, 0.2f, 0.12f, 1.2f, painted, 0.01f);

        kit.Box(0f, 0.12f, 0f, 1.7f, 0.6f, 0.95f, soap, 0.2f);
        // The front of the soap is at 0.95 / 2 = 0.475, so 0.49 keeps the letters just clear of
        // it.
        kit.Text("DUCK", 0f, 0.42f, 0.49f, 0.34f, new Color(0.3f, 0.1f, 0.13f));
        kit.Solid(0f, 0f, 0f, 1.75f, 0.7f, 1.1f);
        Model film = bubbles.Show(kit.Put("Bubbles", 0f, 0f, 0f));
        (film.Material.Shading, film.Material.Color) = (Shading.Transparent, new Color(0.5f, 0.8f, 0.9f, 0.07f));
        (film.Material.Fresnel, film.Material.FresnelPower) = (new Color(0.6f, 0.42f, 0.7f), 2.5f);
        film.CastsShadow = false;
    }

    private static void AddRing(RoomKit kit)
    {
        Look white = enamel.Shade(0.9f), red = new(Surface.Smooth, 0.5f, 0.06f, 0.05f);
        // Eight parts of 45 degrees, so that the colours can alternate. The lambda reads the
        // loop's own variable, which all turns of a for loop share, so it holds only while Grid
        // calls it before the next turn.
        for (int part = 0; part < 8; part++)
        {
            kit.Mesh.Grid(7, 3, (u, v) =>
            {
                (float sin, float cos) = MathF.SinCos((part + v) * MathF.PI / 4f);
                (float rise, float reach) = MathF.SinCos(u * MathF.Tau);
                // The tube is 0.26 thick around a circle of 0.78, so the ring reaches from 0.52 to
                // 1.04 and lies on the floor.
                float radius = 0.78f + 0.26f * reach;
                return new Vector3(radius * cos, 0.26f + 0.26f * rise, radius * sin);
            }, part % 2 == 0 ? red : white);
        }

        kit.Solid(0f, 0f, 0f, 1.7f, 0.5f, 1.7f);
    }

    private static void AddTowelHorse(RoomKit kit)
    {
        foreach (float side in (ReadOnlySpan<float>)[-0.85f, 0.85f])
        {
            kit.Tube(Looks.Brass, 0.03f, 5, new Vector3(side, 0f, 0.25f), new Vector3(side, 1.6f, 0f));
            kit.Tube(Looks.Brass, 0.03f, 5, new Vector3(side, 0f, -0.25f), new Vector3(side, 1.6f, 0f));
        }

        kit.Tube(Looks.Brass, 0.03f, 5, new Vector3(-0.9f, 1.6f, 0f), new Vector3(0.9f, 1.6f, 0f));
        // All three cloths end at 1.63, the top of the rod (1.6 and its radius of 0.03): 0.35 +
        // 1.28, 0.7 + 0.93, 0.75 + 0.88. The first two hang before and behind it as one towel.
        kit.Cloth(-0.3f, 0.35f, 0.07f, 0.9f, 1.28f, towel, 3, 0.03f);
        kit.Cloth(-0.3f, 0.7f, -0.07f, 0.9f, 0.93f, towel, 3, 0.03f);
        kit.Cloth(0.5f, 0.75f, 0.07f, 0.5f, 0.88f, new Look(Surface.Carpet, 0.5f, 0.1f, 0.09f), 2, 0.03f);
        kit.Solid(0f, 0f, 0f, 1.8f, 1.6f, 0.4f);
    }

    /// <summary>From the upper door one sees somebody behind the curtain, with an arm raised. From all others, a duck.</summary>
    private static void AddShadow(RoomKit kit)
    {
        AddPatch(kit, static v => (-0.34f - 0.06f * v, 0.36f + 0.05f * v, 0.56f + 0.95f * v));
        AddPatch(kit, static v =>
        {
            // The floor of 0.03 leaves a neck 0.14 wide at the top instead of a point, and the
            // head starts at 1.7, below the end of this patch at 1.76, so no gap shows.
            float shoulder = 0.41f * MathF.Sqrt(MathF.Max(1f - v * v, 0.03f));
            return (-shoulder, shoulder, 1.51f + 0.25f * v);
        });
        AddPatch(kit, static v =>
        {
            float head = 0.19f * MathF.Sqrt(MathF.Max(1f - MathF.Pow(2f * v - 1f, 2f), 0f));
            return (0.03f - head, 0.03f + head, 1.7f + 0.48f * v);
        });
        AddPatch(kit, static v => (-0.4f - 0.34f * v, -0.22f - 0.36f * v, 1.5f + 0.62f * v));
        AddPatch(kit, static v => (-0.75f + 0.1f * v, -0.58f + 0.1f * v, 2.08f + 0.3f * v));
        AddPatch(kit, static v => (-0.68f + 0.5f * v, -0.62f + 0.62f * v * (1f - 0.2f * v), 2.34f + 0.16f * v));
    }

    /// <summary>A part of the shadow: where it begins, ends and how high, in metres on the curtain.</summary>
    private static void AddPatch(RoomKit kit, Func<float, (float From, float To, float Y)> outline) =>
        kit.Mesh.Grid(8, 8, (u, v) =>
        {
            (float from, float to, float y) = outline(v);
            // Counts x from the middle of the long side, at u 0.25, and turns it into a share of
            // the oval: 0.34 gives u 0.229, which lands at x 0.35. The size of 1.192 keeps the
            // shadow outside the folds of the curtain, which reach 1.18.
            return PlaceOnOval(0.25f - float.Lerp(from, to, u) / 16.3f, 1.192f, y);
        }, new Look(Surface.Fabric, 0.1f, 0.1f, 0.08f), isThin: true);

    /// <summary>She is bored, and looks at who comes in. Years of water have left their line on her.</summary>
    private static void AddDuck(RoomKit kit)
    {
        kit.Mesh.Grid(18, 14, static (u, v) =>
        {
            Vector3 ring = ShapeKit.AlongPath(duck, v);
            (float sin, float cos) = MathF.SinCos(u * MathF.Tau);
            // The width is 0 at both ends of the path, which closes the body without caps. The
            // shade follows the same sine as the height, so her back is light and her belly dark.
            return new Vector3(1.08f * ring.Z * cos, ring.Y + 0.9f * ring.Z * sin, ring.X);
        }, yellow, shade: static (u, v) =>
            0.78f + 0.25f * MathF.Sin(u * MathF.Tau) + 0.08f * MathF.Sin(u * 29f + 4f * MathF.Sin(v * 13f)));
        kit.Turned(
            0f, 0.95f, 0.42f, yellow, 16, (0.46f, -0.28f), (0.46f, 0f), (0.37f, 0.2f), (0.43f, 0.36f), (0.53f, 0.55f), (0.55f, 0.76f),
            (0.45f, 1f), (0.25f, 1.14f), (0f, 1.18f));
        AddBack(kit);
        Look bill = new(Surface.Smooth, new Color(0.55f, 0.13f, 0.03f), Gloss: -0.3f), pupil = Looks.Black with { Gloss = -0.2f };
        kit.Limb(bill, 10, new(0f, 1.56f, 0.8f, 0.24f, 0.09f), new(0f, 1.55f, 1.05f, 0.27f, 0.06f), new(0f, 1.62f, 1.26f, 0.2f, 0.03f));
        kit.Limb(bill.Shade(0.6f), 8, new(0f, 1.45f, 0.8f, 0.2f, 0.06f), new(0f, 1.43f, 1.12f, 0.16f, 0.03f));
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            using (kit.At(side * 0.31f, 0.76f, side * 30f, 1.84f))
            {
                kit.Egg(0f, 0f, 0f, 0.13f, 0.15f, 0.1f, Looks.White.Shade(0.7f), 10);
                kit.Egg(-side * 0.02f, -0.03f, 0.07f, 0.06f, 0.08f, 0.045f, pupil, 8);
                // A little bigger than the eye and 0.06 higher, it covers all above -0.06 and
                // leaves only the lower part of the eye and pupil bare.
                kit.Egg(0f, 0.06f, 0.01f, 0.145f, 0.12f, 0.115f, yellow.Shade(0.7f), 10); // her lid
            }

            kit.Limb(
                yellow.Shade(0.86f), 8, new(side * 0.58f, 0.5f, 0.42f, 0.08f, 0.1f), new(side * 0.7f, 0.56f, 0.1f, 0.12f, 0.27f),
                new(side * 0.72f, 0.72f, -0.3f, 0.1f, 0.22f), new(side * 0.76f, 0.98f, -0.68f, 0.03f, 0.05f));
        }

        // Body and head are stacked: the first ends at 1.2, where the second begins, and that one
        // reaches 2.15, just over her crown at 2.13.
        kit.Solid(0f, 0f, 0f, 1.2f, 1.2f, 1.6f, stopsLight: false);
        kit.Solid(0f, 1.2f, 0.42f, 1f, 0.95f, 1f, stopsLight: false);
    }

    /// <summary>From behind she is a duck, too: a curl on her head, feathers in her tail, and the hole that she squeaks through.</summary>
    private static void AddBack(RoomKit kit)
    {
        Look feather = yellow.Shade(0.8f);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 0f, 1f])
        {
            kit.Limb(
                feather, 6, new(side * 0.06f, 2.04f, 0.3f, 0.1f), new(side * 0.1f, 2.16f, 0.04f, 0.08f),
                new(side * 0.16f, 2.06f, -0.24f, 0.015f));
            kit.Limb(
                feather, 6, new(side * 0.14f, 0.98f, -0.84f, 0.13f, 0.05f), new(side * 0.24f, 1.2f, -1.12f, 0.1f, 0.04f),
                new(side * 0.3f, 1.42f, -1.22f, 0.02f));
        }

        using ShapeKit.FrameScope hole = kit.At(0f, -0.04f, y: 1.5f, lean: -90f);
        kit.Turned(0f, 0f, 0f, feather, 10, (0.1f, 0f), (0.08f, 0.03f), (0.05f, 0.01f));
        // Raised by 0.01 to meet the inner edge of the ring, which ends at that height with the
        // same radius of 0.05.
        kit.Turned(0f, 0.01f, 0f, Looks.Black, 8, (0.05f, 0f), (0f, 0.001f));
    }
}
