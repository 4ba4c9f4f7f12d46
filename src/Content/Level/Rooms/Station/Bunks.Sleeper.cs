/*
 * Builds the great bed and its sleeper, and wires up the component that moves him. AddGreatBed
 * opens the bed's frame and calls the rest inside it, so feet, quilt and night cap are measured
 * from the middle of the bed, with the head towards negative z. AddFoot collects the moving toes
 * in a list, which must be full before it is copied into GreatSleeper along with the quilt.
 */
namespace Morvane.Content;

/// <summary>The great bed, and who lies in it. He breathes, and does not wake.</summary>
public static partial class Bunks
{
    /// <summary>
    /// Must match the mattress box in AddGreatBed, which ends at 1.18 + 0.24. Quilt and feet rest
    /// on this number.
    /// </summary>
    private const float MattressTop = 1.42f;
    private static readonly Look skin = new(Surface.Smooth, new Color(0.36f, 0.22f, 0.17f), Gloss: -0.68f);
    private static readonly Look wool = new(Surface.Fur, 0.4f, 0.42f, 0.36f);

    /// <summary>Made of six small ones. It is too short all the same.</summary>
    private static void AddGreatBed(RoomKit kit)
    {
        using ShapeKit.FrameScope bed = kit.At(0f, 0f, 198f);
        kit.Box(0f, 1.02f, 0f, 1.9f, 0.16f, 4.3f, Looks.Pine.Shade(0.6f), 0.02f);
        kit.Box(0f, 1.18f, 0f, 1.8f, 0.24f, 4.2f, sheet, 0.08f);
        // The rail at the foot ends at 1.3, below the mattress top, so the feet can stick out over
        // it.
        foreach ((float z, float height) in (ReadOnlySpan<(float, float)>)[(-2.2f, 2.5f), (2.12f, 1.3f)])
        {
            for (int i = 0; i < 7; i++)
            {
                kit.Tube(
                    frame, 0.03f, 5, new Vector3(-0.9f + i * 0.3f, 0f, z), new Vector3(-0.9f + i * 0.3f, height, z));
            }

            foreach (float y in (ReadOnlySpan<float>)[0.9f, height])
                kit.Tube(frame, 0.045f, 6, new Vector3(-0.98f, y, z), new Vector3(0.98f, y, z));

            kit.Post(0f, 0f, z, 1.96f, height, 0.08f);
        }

        kit.Box(0f, 1.38f, -1.7f, 1.5f, 0.26f, 0.7f, Looks.White.Shade(0.6f), 0.12f);
        // Ends up with six: the big toe of the foot in the sock, then the five of the bare one.
        List<Transform> toes = [];
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
            AddFoot(kit, side, toes);

        SceneObject shins = kit.Put("Great Sleeper", 0f, MattressTop + 0.8f, 1.1f);
        shins.Add<View>();
        var sleeper = shins.Add<GreatSleeper>();
        (sleeper.quilt, sleeper.toes) = (kit.Moving("Quilt", 0f, MattressTop, 0f, AddQuilt), [.. toes]);
        sleeper.breath = kit.Noise("Breath", 0f, 0.5f, 0f, 6f);
        Sounds.Fill(sleeper, "LightSleeper");
        Sounds.Fill(sleeper, "GreatSleeper");
        sleeper.soundWake.Pitch = 0.6f; // he is four metres long
        AddNightCap(kit);
        // Starts at the underside of the bed, so the floor below stays open for the hiding place.
        kit.Solid(0f, 1.02f, 0.1f, 1.9f, 1.1f, 4.6f);
        kit.Mark(Stain.Shade, 0f, 0f, 2.6f, 5f);
        kit.Hide(0f, 0f);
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
                // Neighbouring patches compute the same points along a shared edge, so the quilt
                // has no gaps. The colour index shifts by 1 per column and 3 per row, so patches
                // side by side never match.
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
        // The largest bulge counts, not the sum, so the belly peaks at 1.42 + 0.05 + 0.86 = 2.33.
        // Past 0.9 from the middle the cloth drops by 4.5 per unit: at 1.02 it hangs 0.54 lower.
        return MattressTop + 0.05f + MathF.Max(MathF.Max(legs, belly), head) - edge;

        // A bell curve: 1 at the centre and about 0.37 at a distance of one width.
        static float Bump(float from, float width) => MathF.Exp(-from * from / (width * width));
    }

    /// <summary>Its sole looks along z. Each is as long as a child. One has kept its sock, but for the big toe.</summary>
    private static void AddFoot(RoomKit kit, float side, List<Transform> toes)
    {
        using ShapeKit.FrameScope foot = kit.At(side * 0.38f, 2.25f, side * 7f, MattressTop, lean: 6f, roll: side * -13f);
        bool isBare = side > 0f;
        Look look = isBare ? skin : wool, darned = new(Surface.Fur, quilts[0]), callus = skin.Shade(0.72f);
        kit.Limb(look, 8, new(0f, 0.24f, -0.65f, 0.19f), new(0f, 0.22f, -0.3f, 0.14f), new(0f, 0.3f, -0.1f, 0.15f, 0.21f));
        kit.Tube(isBare ? sheet : darned, 0.2f, 8, new(0f, 0.24f, -0.7f), new(0f, 0.23f, -0.42f));
        kit.Limb(
            look, 10, new(0f, 0.14f, -0.03f, 0.15f), new(side * 0.03f, 0.38f, -0.07f, 0.155f, 0.13f),
            new(0f, 0.62f, -0.01f, 0.23f, 0.11f), new(0f, 0.72f, -0.02f, 0.225f, 0.075f));
        kit.Egg(0f, 0.15f, 0.03f, 0.14f, 0.16f, 0.115f, isBare ? callus : darned, 8);
        AddToe(-side * 0.15f, 0.74f, 0.082f, 0.14f);
        if (!isBare)
        {
            kit.Egg(side * 0.05f, 0.77f, -0.01f, 0.2f, 0.14f, 0.095f, darned, 8);
            kit.Turned(-side * 0.15f, 0.74f, -0.01f, darned.Shade(0.6f), 7, (0.09f, 0f), (0.11f, 0.05f), (0.08f, 0.08f));
            return;
        }

        kit.Egg(-0.01f, 0.62f, 0.04f, 0.2f, 0.11f, 0.08f, callus, 8);
        // Not mirrored by side, since the foot in the sock has returned by now and side is 1.
        for (int i = 0; i < 4; i++)
            AddToe(-0.025f + i * 0.075f, 0.76f - i * i * 0.007f, 0.05f - i * 0.003f, 0.14f - i * 0.015f);

        // x and y are passed twice: once as the toe's own point, once for DrawToe, which draws
        // from the origin of the foot.
        void AddToe(float x, float y, float radius, float length) =>
            toes.Add(kit.Moving("Toe", x, y, -0.02f, part => DrawToe(part, x, y, radius, length)));
    }

    private static void DrawToe(RoomKit kit, float x, float y, float radius, float length)
    {
        kit.Limb(skin, 6, new(x, y, -0.02f, radius * 0.85f), new(x * 1.1f, y + length, 0.02f, radius));
        using ShapeKit.FrameScope nail = kit.At(x * 1.1f, 0.02f, y: y + length, size: radius);
        // In units of the toe's radius, because the frame is scaled by it. Negative z is the side
        // away from the sole.
        kit.Egg(0f, 0.2f, -0.75f, 0.65f, 0.8f, 0.3f, Looks.Paper.Shade(0.4f), 4);
    }
}
