/*
 * Hangs shrunken crewmen and sheets on two washing lines, and lays one man, ironed flat, on a
 * table. AddLines opens a frame on the line for each man, and AddCrewman builds downwards from it.
 * LineAt gives the height of the sagging line, so men and sheets both meet it. AddIronedMan is
 * separate and needs its caller's frame to lie in the middle of the table top.
 */
namespace Morvane.Content;

/// <summary>The crew, after sixty minutes at ninety degrees.</summary>
public static partial class Laundry
{
    /// <summary>
    /// LineHeight and LineSag go both into the drawn line and into LineAt. Use them in both places,
    /// or the washing floats beside its line.
    /// </summary>
    private const float LineHeight = 2.95f;
    private const float LineSag = 0.14f;

    private static readonly Look skin = new(Surface.Smooth, new Color(0.66f, 0.36f, 0.26f), Gloss: -0.5f);
    private static readonly Look collar = new(Surface.Fur, 0.9f, 0.78f, 0.76f);
    private static readonly Color[] beards = [new(0.42f, 0.17f, 0.05f), new(0.14f, 0.1f, 0.08f), new(0.5f, 0.5f, 0.5f)];
    private static readonly Look boot = new(Surface.Fabric, 0.07f, 0.06f, 0.08f);
    private static readonly Look peg = Looks.Pine.Shade(0.8f);

    /// <summary>One line before each window of the drum. Sheets hang between them, and give way.</summary>
    private static void AddLines(RoomKit kit)
    {
        foreach ((float z, float yaw) in (ReadOnlySpan<(float, float)>)[(-3.1f, 180f), (4.1f, 0f)])
        {
            kit.Sag(Looks.Paper.Shade(0.5f), 0.015f, new(-RoomKit.Inner, LineHeight, z), new(RoomKit.Inner, LineHeight, z), LineSag);
            foreach (float x in (ReadOnlySpan<float>)[-2.3f, -1.15f, 0.1f, 1.3f, 2.5f])
            {
                // The second line has a sheet at x = -2.7 that reaches to -1.85, where the man at
                // -2.3 would hang inside it.
                if (yaw == 0f && x < -2f)
                    continue;

                using ShapeKit.FrameScope man = kit.At(x, z, yaw + kit.Range(-24f, 24f), LineAt(x), lean: kit.Range(-4f, 4f));
                AddCrewman(kit, rose.Tint * kit.Range(0.75f, 1.2f));
                // The pegs sit where AddCrewman puts the mittens, 0.24 to either side.
                foreach (float side in (ReadOnlySpan<float>)[-0.24f, 0.24f])
                    kit.Bit(side, -0.07f, 0.03f, 0.035f, 0.13f, 0.05f, peg);
            }
        }

        // The hem stays at 0.5 and the length is whatever is left up to the line at that x.
        foreach ((float x, float z) in (ReadOnlySpan<(float, float)>)[(5.7f, -3.1f), (-2.7f, 4.1f)])
            kit.Cloth(x, 0.5f, z, 1.7f, LineAt(x) - 0.5f, rose, 4, 0.07f, 1f);
    }

    private static float LineAt(float x)
    {
        // Runs from -1 to 1 between the walls. The square makes a parabola: 2.95 at both ends and
        // 2.95 - 0.14 = 2.81 in the middle.
        float along = x / RoomKit.Inner;
        return LineHeight - LineSag * (1f - along * along);
    }

    /// <summary>He hangs by both hands from the present place, looks along z, and is not yet a metre long.</summary>
    private static void AddCrewman(RoomKit kit, Color color)
    {
        var parka = new Look(Surface.Fabric, color);
        kit.Turned(0f, -0.82f, 0f, parka, 8, (0.13f, 0f), (0.17f, 0.02f), (0.16f, 0.2f), (0.11f, 0.38f), (0.05f, 0.42f));
        kit.Egg(0f, -0.3f, -0.04f, 0.21f, 0.22f, 0.17f, parka, 6);
        // Hood, fur and face are three eggs, each smaller and further forward than the last, so a
        // rim of the one behind stays visible.
        kit.Egg(0f, -0.31f, 0.05f, 0.19f, 0.195f, 0.1f, collar, 6);
        kit.Egg(0f, -0.3f, 0.1f, 0.135f, 0.14f, 0.08f, skin, 7);
        kit.Egg(0f, -0.43f, 0.09f, 0.13f, 0.1f, 0.08f, new Look(Surface.Fur, kit.Pick<Color>(beards)), 6);
        kit.Bit(0f, -0.405f, 0.165f, 0.07f, 0.03f, 0.02f, Looks.Black);
        kit.Bit(0f, -0.345f, 0.19f, 0.05f, 0.055f, 0.05f, skin.Shade(1.2f));
        kit.Bit(0f, -0.8f, 0.155f, 0.03f, 0.24f, 0.02f, parka.Shade(0.35f));
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            kit.Bit(side * 0.055f, -0.28f, 0.17f, 0.065f, 0.07f, 0.02f, Looks.White);
            kit.Bit(side * 0.045f, -0.275f, 0.182f, 0.03f, 0.04f, 0.01f, Looks.Black);
            kit.Tube(parka.Shade(0.85f), 0.055f, 5, new(side * 0.11f, -0.5f, 0f), new(side * 0.25f, -0.08f, 0f));
            kit.Box(side * 0.24f, -0.1f, 0f, 0.1f, 0.12f, 0.07f, boot, 0f);
            // The trousers reach 0.02 up into the parka, whose hem is at -0.82, so no gap shows.
            kit.Tube(boot.Shade(1.6f), 0.05f, 5, new(side * 0.07f, -0.95f, 0f), new(side * 0.07f, -0.8f, 0f));
            kit.Bit(side * 0.08f, -1.02f, 0.03f, 0.09f, 0.08f, 0.18f, boot);
        }
    }

    /// <summary>On his back along z, thin as paper. He has got longer, and hangs over the table at both ends.</summary>
    private static void AddIronedMan(RoomKit kit)
    {
        // Half the table's length. It must match the table, because the legs and the head fold
        // down at exactly this z.
        const float edge = 1.275f;
        Look parka = rose.Shade(1.2f), trousers = parka.Shade(0.45f);
        kit.Box(0f, 0f, 0.35f, 0.62f, 0.015f, edge * 2f - 0.7f, parka, 0f);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            kit.Box(side * 0.17f, 0f, -0.92f, 0.2f, 0.014f, 0.71f, trousers, 0f);
            // The top, -0.4 + 0.414 = 0.014, is level with the trousers on the table, so the fold
            // looks unbroken.
            kit.Box(side * 0.17f, -0.4f, -edge, 0.2f, 0.414f, 0.014f, trousers, 0f);
            kit.Box(side * 0.17f, -0.62f, -edge, 0.22f, 0.24f, 0.02f, boot, 0f);
            using ShapeKit.FrameScope shoulder = kit.At(side * 0.32f, 0.85f, side * 125f);
            kit.Box(0f, 0f, 0.2f, 0.19f, 0.014f, 0.42f, parka.Shade(0.85f), 0f);
        }

        using ShapeKit.FrameScope head = kit.At(0f, edge, lean: 90f);
        // The frame leans by 90 degrees, so z now runs down the end of the table and y points away
        // from it. The small steps in y keep the face in front of the fur.
        kit.Turned(0f, 0f, 0.24f, collar, 12, (0.27f, 0f), (0.26f, 0.02f), (0f, 0.021f));
        kit.Turned(0f, 0.015f, 0.26f, skin, 10, (0.18f, 0f), (0.17f, 0.01f), (0f, 0.011f));
        kit.Bit(0f, 0.02f, 0.15f, 0.16f, 0.012f, 0.07f, new Look(Surface.Fur, beards[0]));
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            kit.Bit(side * 0.07f, 0.02f, 0.3f, 0.1f, 0.012f, 0.1f, Looks.White);
            kit.Bit(side * 0.06f, 0.03f, 0.31f, 0.04f, 0.008f, 0.05f, Looks.Black);
        }
    }
}
