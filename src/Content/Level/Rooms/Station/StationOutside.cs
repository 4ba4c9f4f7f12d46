namespace Morvane.Content;

/// <summary>What lies under the open sky: snow walls, northern lights and lamps that the wind has bent.</summary>
internal static class StationOutside
{
    private static readonly Look cliff = new(Surface.Snow, 0.06f, 0.08f, 0.12f);
    private static readonly Look bank = new(Surface.Snow, 0.4f, 0.45f, 0.53f);

    /// <summary>Cladding for yards. Walls are of packed snow.</summary>
    public static Cladding Yard(float height) => new(
        cliff, cliff, new Look(Surface.Snow, 0.36f, 0.41f, 0.48f), new Look(Surface.Smooth, 0.004f, 0.008f, 0.016f),
        Looks.DullSteel,
        height, IsOpen: true, IsBare: true);

    /// <summary>Bands of light that fade upward. They are drawn into a sky at this height.</summary>
    private static readonly PropShape lights = new("Northern Lights", static kit =>
    {
        const int bands = 7;
        for (int i = 0; i < bands * 2; i++)
        {
            (int curtain, int band) = Math.DivRem(i, bands);
            float fade = MathF.Pow(1f - band / (float)bands, 2f), shift = curtain * 5f - 3.4f, turn = curtain * 1.7f;
            var light = new Look(Surface.Smooth, new Color(0.1f * curtain, 1f, 0.55f + curtain * 0.3f) * fade);
            kit.Mesh.Grid(28, 1, (u, v) =>
            {
                float wave = MathF.Sin(u * 7f + turn) * 1.2f + MathF.Sin(u * 15f + turn) * 0.4f;
                float foot = 0.5f * MathF.Sin(u * 9f + turn * 3f);
                return new Vector3((u - 0.5f) * 14.4f, foot + (band + v) * 0.3f, shift + wave + (band + v) * 0.12f);
            }, light, isThin: true);
        }
    });

    public static void NorthernLights(this RoomKit kit)
    {
        float height = kit.Ceiling - 2.7f;
        Model sky = lights.Show(kit.Put("Northern Lights", 0f, height, 0f));
        (sky.Material.Shading, sky.Material.Color, sky.CastsShadow) = (Shading.Additive, new Color(
            0.09f, 0.09f, 0.09f), false);
        kit.Lamp(0f, height, 0f, new Color(0.25f, 0.75f, 0.7f), 9f, 15f);
    }

    /// <summary>In a wall's frame: snow that was pushed aside, over the whole length that is given.</summary>
    public static void SnowBank(this RoomKit kit, float from, float to, float height, float deep)
    {
        kit.Mound(10, 5, (u, v) =>
        {
            float rough = 1f + 0.2f * MathF.Sin(u * 11f + from) + 0.12f * MathF.Sin(
                u * 23f), end = MathF.Sin(u * MathF.PI);
            float round = MathF.Sqrt(MathF.Max(end, 0f));
            return new Vector3(
                float.Lerp(from, to, u), height * round * rough * MathF.Pow(v, 1.6f) - 0.02f,
                deep * (1f - v) * (0.4f + 0.6f * round) * rough);
        }, bank);
        kit.Solid(
            (from + to) / 2f, 0f, deep * 0.25f, (to - from) * 0.8f, height * 0.6f, deep * 0.5f, stopsLight: false);
    }

    /// <summary>A lamp on a leaning mast. Without power it is dead.</summary>
    public static void MastLamp(
        this RoomKit kit, float x, float z, float yaw, Color color, float power, Flicker flicker = Flicker.Tube)
    {
        using ShapeKit.FrameScope mast = kit.At(x, z, yaw, roll: kit.Range(-5f, 5f));
        kit.Turned(0f, 0f, 0f, StationPieces.Orange, 7, (0.18f, 0f), (0.16f, 0.3f), (0.06f, 0.4f), (0.05f, 3.3f));
        kit.Box(0f, 3.2f, 0.2f, 0.46f, 0.24f, 0.5f, Looks.Iron, 0.04f);
        kit.Box(0f, 3.17f, 0.24f, 0.36f, 0.04f, 0.36f, power > 0f ? kit.Shining(color) : Looks.Glass.Shade(0.3f), 0f);
        kit.Solid(0f, 0f, 0f, 0.34f, 2.6f, 0.34f, stopsLight: false);
        if (power > 0f)
            kit.Lamp(0f, 3f, 0.4f, color, power, 10f, flicker);
    }
}
