namespace Morvane.Content;

/// <summary>The great bed, and who lies in it. He breathes, and does not wake.</summary>
public static partial class Bunks
{
    private const float MattressTop = 1.42f;
    private static readonly Look skin = new(Surface.Smooth, 0.5f, 0.33f, 0.27f);

    /// <summary>Made of six small ones. It is too short all the same.</summary>
    private static void AddGreatBed(RoomKit kit)
    {
        using ShapeKit.FrameScope bed = kit.At(0f, 0f, 198f);
        kit.Box(0f, 1.02f, 0f, 1.9f, 0.16f, 4.3f, Looks.Pine.Shade(0.6f), 0.02f);
        kit.Box(0f, 1.18f, 0f, 1.8f, 0.24f, 4.2f, sheet, 0.08f);
        foreach ((float z, float height) in (ReadOnlySpan<(float, float)>)[(-2.2f, 2.5f), (2.12f, 1.3f)])
        {
            for (int i = 0; i < 7; i++)
            {
                kit.Tube(
                    frame, 0.03f, 5, new Vector3(-0.9f + i * 0.3f, 0f, z), new Vector3(-0.9f + i * 0.3f, height, z));
            }

            foreach (float y in (ReadOnlySpan<float>)[0.9f, height])
                kit.Tube(frame, 0.045f, 6, new Vector3(-0.98f, y, z), new Vector3(0.98f, y, z));
        }

        kit.Box(0f, 1.38f, -1.7f, 1.5f, 0.26f, 0.7f, Looks.White.Shade(0.6f), 0.12f);
        AddQuilt(kit);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
            AddFoot(kit, side);

        AddNightCap(kit);
        kit.Solid(0f, 1.02f, 0f, 1.9f, 1.1f, 4.3f);
        kit.Mark(Stain.Shade, 0f, 0f, 2.6f, 5f);
        kit.Hide(0f, 0f);
        kit.Noise("Breath", 0f, 0.5f, 0f, 6f);
    }

    /// <summary>Sewn from everybody's blankets. It covers his face, but not his feet.</summary>
    private static void AddQuilt(RoomKit kit)
    {
        const int across = 4, along = 7;
        const float half = 1.02f, from = -1.75f, to = 1.95f;
        for (int i = 0; i < across * along; i++)
        {
            (int column, int row) = (i % across, i / across);
            kit.Mesh.Grid(4, 4, (u, v) =>
            {
                float x = half - (column + u) * 2f * half / across, z = to + (row + v) * (from - to) / along;
                return new Vector3(x, HeightOfQuilt(x, z), z);
            }, new Look(Surface.Fabric, quilts[(column + row * 3) % 4]), isThin: true);
        }
    }

    /// <summary>Legs, a belly and a head, and the edges hang down.</summary>
    private static float HeightOfQuilt(float x, float z)
    {
        float legs = 0.42f * (Bump(x - 0.36f, 0.3f) + Bump(x + 0.36f, 0.3f)) * (z > 0.2f ? 1f : Bump(z - 0.2f, 0.5f));
        float belly = 0.86f * Bump(x, 0.62f) * Bump(z + 0.25f, 0.75f), head = 0.5f * Bump(x, 0.36f) * Bump(z + 1.55f, 0.34f);
        float edge = MathF.Max(MathF.Abs(x) - 0.9f, 0f) * 4.5f;
        return MattressTop + 0.05f + MathF.Max(MathF.Max(legs, belly), head) - edge;

        static float Bump(float from, float width) => MathF.Exp(-from * from / (width * width));
    }

    /// <summary>Its sole looks along z. Each is as long as a child.</summary>
    private static void AddFoot(RoomKit kit, float side)
    {
        using ShapeKit.FrameScope foot = kit.At(side * 0.38f, 2.2f, side * 7f, MattressTop + 0.06f, lean: -8f, roll: side * -13f);
        kit.Tube(skin, 0.17f, 8, new Vector3(0f, 0.2f, -0.5f), new Vector3(0f, 0.2f, 0f));
        kit.Mesh.Grid(12, 8, static (u, v) =>
        {
            // A heel, a narrow middle and a ball.
            (float sin, float cos) = MathF.SinCos(-u * MathF.Tau);
            float round = MathF.Sqrt(MathF.Max(1f - MathF.Pow(2f * v - 1f, 4f), 0f));
            float wide = 0.17f + 0.07f * v - 0.04f * MathF.Sin(v * MathF.PI);
            return new Vector3(wide * round * cos, v * 0.8f, 0.13f * round * sin);
        }, skin);
        for (int i = 0; i < 5; i++)
        {
            float radius = i == 0 ? 0.095f : 0.066f - i * 0.004f;
            (float x, float y) = (side * (-0.17f + i * 0.088f + (i == 0 ? 0f : 0.025f)), 0.84f - i * i * 0.009f);
            kit.Turned(x, y, 0.03f, skin.Shade(1.12f), 7, ShapeKit.Ball(radius, 5));
        }

        kit.Turned(0f, 0.12f, 0.1f, skin.Shade(0.6f), 8, ShapeKit.Ball(0.07f, 4));
    }
}
