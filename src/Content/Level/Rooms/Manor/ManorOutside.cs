namespace Morvane.Content;

/// <summary>What courts and drives have in common: the house as one sees it from outside, at night.</summary>
internal static class ManorOutside
{
    public static readonly Look Stone = new(Surface.Plaster, 0.3f, 0.29f, 0.31f);
    public static readonly Look Hedge = new(Surface.Leaves, 0.2f, 0.34f, 0.17f);
    private static readonly Look frame = new(Surface.Wood, 0.5f, 0.48f, 0.46f);

    /// <summary>Cladding under the open sky.</summary>
    public static Cladding Yard(Look ground, float height) => new(
        Stone, Stone.Shade(0.8f) with { Surface = Surface.Tile }, ground, Ceiling: null, Stone, height, IsOpen: true);

    /// <summary>In a wall's frame: a tall window. Behind it somebody may stand, and needs no light for it.</summary>
    public static void OuterWindow(this RoomKit kit, float x, float y, bool isLit, bool hasFigure = false)
    {
        Look figure = isLit ? Looks.Black.Shade(0.2f) : new Look(Surface.Smooth, new Color(0.05f, 0.052f, 0.06f), Gloss: -0.7f);
        if (isLit)
            kit.Bit(x, y, 0.02f, 1f, 1.7f, 0.03f, new Look(Surface.Smooth, new Color(0.85f, 0.45f, 0.14f), Glow: 0.55f));
        else
            kit.NightPane(x, y, 0.035f, 1f, 1.7f);

        if (hasFigure)
        {
            kit.Mesh.Grid(14, 1, (u, v) =>
            {
                float side = 2f * u - 1f;
                return new Vector3(x + 0.12f + 0.27f * side, y + 0.7f * v * MathF.Sqrt(1f - 0.9f * MathF.Pow(side, 6f)), 0.041f);
            }, figure);
            kit.Box(x + 0.12f, y + 0.68f, 0.037f, 0.11f, 0.12f, 0.01f, figure, 0f);
            kit.Oval(x + 0.13f, y + 0.88f, 0.042f, 0.12f, 0.155f, figure);
        }

        if (!isLit)
            kit.Bit(x - 0.4f, y, 0.04f, 0.17f, 1.7f, 0.02f, ManorFurniture.RedCloth.Shade(0.3f));

        foreach (float side in (ReadOnlySpan<float>)[-0.5f, 0f, 0.5f])
            kit.Bit(x + side, y, 0.07f, side == 0f ? 0.05f : 0.1f, 1.7f, 0.06f, frame);

        foreach (float height in (ReadOnlySpan<float>)[0f, 1.1f, 1.7f])
            kit.Box(x, y + height - 0.04f, 0.06f, 1.1f, 0.07f, height == 0f ? 0.12f : 0.07f, frame, 0f);

        kit.Box(x, y + 1.78f, 0.08f, 1.3f, 0.16f, 0.2f, Stone.Shade(1.3f), 0.03f);
    }

    public static void Moonlight(this RoomKit kit, float x, float z) =>
        kit.Lamp(x, kit.Ceiling - 2f, z, new Color(0.42f, 0.58f, 1f), 11f, 15f);

    /// <summary>A hedge along x that nobody has cut for years.</summary>
    public static void Hedgerow(this RoomKit kit, float length, float height, float depth)
    {
        kit.Mesh.Grid(6, (int)(length * 3f), (u, v) =>
        {
            float x = (0.5f - v) * length;
            float end = MathF.Pow(Math.Clamp((length / 2f - MathF.Abs(x)) * 2f, 0f, 1f), 0.3f);
            float lumps = 1f + 0.09f * MathF.Sin(x * 2.3f + length) + 0.08f * MathF.Sin(x * 6.1f + u * 9f);
            (float sin, float cos) = MathF.SinCos(u * MathF.PI);
            return new Vector3(x, height * MathF.Sqrt(MathF.Abs(sin)) * lumps * end, depth * 0.6f * cos * lumps * lumps * end);
        }, Hedge);
        kit.Solid(0f, 0f, 0f, length, height, depth);
    }

    /// <summary>In a wall's frame: a low wall with iron spikes, where the grounds end.</summary>
    public static void Railing(this RoomKit kit, float from, float to)
    {
        (float middle, float length) = ((from + to) / 2f, to - from);
        kit.Bit(middle, 0f, 0.04f, length, 0.8f, 0.08f, Stone.Shade(0.8f));
        kit.Bit(middle, 0.8f, 0.07f, length, 0.1f, 0.14f, Stone);
        kit.Bit(middle, 2f, 0.06f, length, 0.05f, 0.04f, Looks.Iron);
        for (float x = from + 0.15f; x < to; x += 0.3f)
        {
            kit.Tube(Looks.Iron, 0.02f, 3, new Vector3(x, 0.9f, 0.06f), new Vector3(x, 2.45f, 0.06f));
            kit.Turned(x, 2.4f, 0.06f, Looks.Iron, 3, (0.05f, 0f), (0f, 0.3f));
        }
    }

    /// <summary>A lamp on a post.</summary>
    public static void StreetLamp(this RoomKit kit, float x, float z, float power, Flicker flicker = Flicker.Candle)
    {
        kit.Turned(x, 0f, z, Looks.Iron, 7, (0.2f, 0f), (0.16f, 0.2f), (0.05f, 0.35f), (0.045f, 2.4f), (0.12f, 2.5f));
        Look light = power > 0f ? kit.Shining(Looks.Warm) : new Look(Surface.Glass, 0.1f, 0.12f, 0.12f);
        kit.Turned(x, 2.5f, z, light, 6, (0.11f, 0f), (0.17f, 0.36f));
        kit.Turned(x, 2.86f, z, Looks.Iron, 6, (0.23f, 0f), (0.05f, 0.16f), (0f, 0.26f));
        kit.Solid(x, 0f, z, 0.3f, 2.6f, 0.3f, stopsLight: false);
        if (power > 0f)
            kit.Lamp(x, 2.66f, z, Looks.Warm, power, 9f, flicker);
    }
}
