namespace Morvane.Content;

/// <summary>All that she needs in her bath is of her size.</summary>
public static partial class Bath
{
    private static readonly Look sponge = new(Surface.Fur, 0.72f, 0.5f, 0.16f);
    private static readonly Look soap = new(Surface.Smooth, 0.56f, 0.3f, 0.34f);

    private static readonly PropShape bubbles = new("Bubbles", static kit =>
    {
        foreach ((float x, float y, float z, float size) in (ReadOnlySpan<(float, float, float, float)>)
            [(-0.5f, 0.76f, 0.1f, 0.17f), (-0.27f, 0.74f, 0f, 0.11f), (0.5f, 1.5f, 0.1f, 0.17f), (0f, 2.1f, -0.3f, 0.1f)])
        {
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
        for (int i = 0; i < 14; i++)
        {
            // Holes: at the front, at the back and on top.
            using ShapeKit.FrameScope face = i < 5 ? kit.At(0f, 0.6f, y: 0.45f, lean: 90f)
                : i < 10 ? kit.At(0f, -0.6f, y: 0.45f, lean: -90f) : kit.At(0f, 0f, y: 0.9f);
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
        for (int part = 0; part < 8; part++)
        {
            kit.Mesh.Grid(7, 3, (u, v) =>
            {
                (float sin, float cos) = MathF.SinCos((part + v) * MathF.PI / 4f);
                (float rise, float reach) = MathF.SinCos(u * MathF.Tau);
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
            return PlaceOnOval(0.25f - float.Lerp(from, to, u) / 16.3f, 1.192f, y);
        }, new Look(Surface.Fabric, 0.1f, 0.1f, 0.08f), isThin: true);
}
