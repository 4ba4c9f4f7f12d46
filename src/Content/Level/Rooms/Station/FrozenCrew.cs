namespace Morvane.Content;

/// <summary>People whom the ice took in the middle of a movement, 1.8 m tall. They look along z.</summary>
internal static class FrozenCrew
{
    private const float Hip = 0.85f;

    private static readonly Look skin = new(Surface.Smooth, 0.27f, 0.36f, 0.41f);
    private static readonly Look bruise = new(Surface.Smooth, 0.09f, 0.07f, 0.13f);
    private static readonly Look fur = new(Surface.Fur, 0.6f, 0.6f, 0.58f);
    private static readonly Look rime = Looks.Snow.Shade(0.85f);
    private static readonly Look trousers = new(Surface.Fabric, 0.1f, 0.12f, 0.16f);

    /// <summary>A face, as it froze.</summary>
    /// <param name="Width">Of the mouth.</param>
    /// <param name="Open">How far the mouth is.</param>
    /// <param name="Grins">Shows both rows of teeth.</param>
    /// <param name="HasBeard">Full of ice.</param>
    /// <param name="HasHood">Else his hair is frozen.</param>
    internal readonly record struct Face(
        float Width, float Open, bool Grins = false, bool HasBeard = false, bool HasHood = true);

    /// <summary>To the knee: the rest is in the ice.</summary>
    internal static void Legs(this RoomKit kit)
    {
        foreach (float side in (ReadOnlySpan<float>)[-0.13f, 0.13f])
        {
            kit.Tube(trousers, 0.1f, 7, new Vector3(side, Hip, 0f), new Vector3(side, 0.3f, 0f));
        }
    }

    /// <summary>Everything above the legs but the arms, bent at the hip.</summary>
    internal static ShapeKit.FrameScope Bend(this RoomKit kit, float lean, float yaw = 0f, float roll = 0f)
    {
        ShapeKit.FrameScope before = kit.At(0f, 0f, yaw, Hip, lean: lean, roll: roll);
        kit.At(0f, 0f, y: -Hip); // the first scope gives the frame back for both
        return before;
    }

    internal static void Coat(this RoomKit kit, Look cloth)
    {
        ReadOnlySpan<(float Half, float Height)> outline =
            [(0.3f, 0.6f), (0.27f, 0.82f), (0.23f, 1f), (0.26f, 1.2f), (0.275f, 1.36f), (0.22f, 1.5f), (0.1f, 1.57f)];
        (float Half, float Height)[] rings = [.. outline];
        kit.Mesh.Grid(12, rings.Length * 2 - 2, (u, v) =>
        {
            float at = Math.Clamp(v, 0f, 1f) * (rings.Length - 1);
            int ring = Math.Min((int)at, rings.Length - 2);
            (float half, float height) = (
                float.Lerp(rings[ring].Half, rings[ring + 1].Half, at - ring),
                float.Lerp(rings[ring].Height, rings[ring + 1].Height, at - ring));
            (float sin, float cos) = MathF.SinCos(-u * MathF.Tau);
            half *= 1f + 0.03f * MathF.Sin(height * 42f); // quilted
            return new Vector3(half * cos, height, half * 0.72f * sin);
        }, cloth);
        kit.Turned(0f, 0.98f, 0f, Looks.Black, 10, (0.2f, 0f), (0.235f, 0.01f), (0.235f, 0.06f), (0.2f, 0.07f));
        kit.Bit(0f, 0.66f, 0.18f, 0.045f, 0.8f, 0.03f, Looks.Steel.Shade(0.7f));
        kit.Bit(0.13f, 1.24f, 0.17f, 0.1f, 0.07f, 0.03f, StationPieces.Yellow);
        foreach (float side in (ReadOnlySpan<float>)[-0.18f, 0.18f])
            kit.Egg(side, 1.47f, 0f, 0.13f, 0.055f, 0.15f, rime);
    }

    /// <summary>From the shoulder to a bare hand, whose palm faces z and whose fingers are spread.</summary>
    internal static void Arm(
        this RoomKit kit, float side, Look cloth, Vector3 elbow, Vector3 hand, float roll = 0f, float lean = 0f)
    {
        kit.Tube(cloth, 0.09f, 8, new Vector3(side * 0.22f, 1.42f, 0f), elbow, Vector3.Lerp(elbow, hand, 0.85f));
        kit.Tube(fur, 0.105f, 8, Vector3.Lerp(elbow, hand, 0.7f), Vector3.Lerp(elbow, hand, 0.88f));
        kit.Icicle(elbow.X, elbow.Y - 0.06f, elbow.Z, 0.24f);
        kit.Icicle(float.Lerp(elbow.X, hand.X, 0.5f), float.Lerp(elbow.Y, hand.Y, 0.5f) - 0.06f, hand.Z, 0.16f);
        using ShapeKit.FrameScope palm = kit.At(hand.X, hand.Z, y: hand.Y, lean: lean, roll: roll, size: 1.25f);
        kit.Egg(0f, 0f, 0f, 0.05f, 0.066f, 0.024f, skin);
        for (int i = 0; i < 4; i++)
        {
            float from = -0.036f + i * 0.024f;
            Vector3 knuckle = new(from * 1.9f, 0.1f, 0.008f);
            kit.Tube(skin, 0.0145f, 4, new Vector3(from, 0.04f, 0f), knuckle);
            kit.Tube(skin, 0.0125f, 4, knuckle, new Vector3(from * 2.3f, 0.15f, 0.035f));
        }

        kit.Tube(skin, 0.014f, 5, new Vector3(-side * 0.04f, -0.03f, 0f), new Vector3(-side * 0.1f, 0.03f, 0.02f));
    }

    internal static void Head(this RoomKit kit, Look cloth, Face face, float yaw, float lean = 0f, float roll = 0f)
    {
        using ShapeKit.FrameScope neck = kit.At(0f, 0.03f, yaw, 1.68f, lean: lean, roll: roll, size: 1.2f);
        kit.Mesh.Grid(14, 9, (u, v) =>
        {
            (float sin, float cos) = MathF.SinCos(-u * MathF.Tau);
            (float wide, float up) = MathF.SinCos(v * MathF.PI);
            float jaw = MathF.Max(up, 0f); // thin, and lower the wider the mouth is open
            float cheeks = wide * (1f - 0.28f * jaw);
            return new Vector3(0.108f * cheeks * cos, -up * (0.14f + face.Open * jaw), 0.118f * cheeks * sin);
        }, skin);
        using (kit.At(0f, 0.112f, y: -0.022f, lean: -14f))
            kit.Turned(0f, 0f, 0f, skin.Shade(0.75f), 5, (0f, -0.01f), (0.024f, 0f), (0.01f, 0.07f));

        foreach (float side in (ReadOnlySpan<float>)[-0.046f, 0.046f])
        {
            kit.Egg(side, 0.03f, 0.09f, 0.038f, 0.036f, 0.026f, bruise);
            kit.Egg(side, 0.03f, 0.104f, 0.024f, 0.024f, 0.018f, new Look(Surface.Smooth, new Color(0.85f, 0.92f, 0.9f), Glow: 0.3f));
            kit.Bit(side, 0.022f, 0.12f, 0.014f, 0.016f, 0.01f, Looks.Black);
            kit.Box(side, 0.066f, 0.112f, 0.06f, 0.016f, 0.022f, rime, 0f);
        }

        AddMouth(kit, face);
        if (face.HasHood)
            AddHood(kit, cloth);
        else
            AddHair(kit);
    }

    private static void AddMouth(RoomKit kit, Face face)
    {
        float y = -0.072f - face.Open * 0.5f, high = 0.014f + face.Open * 0.6f;
        if (face.HasBeard)
        {
            kit.Egg(0f, y - high - 0.03f, 0.055f, 0.095f, 0.07f, 0.065f, rime);
            foreach (float x in (ReadOnlySpan<float>)[-0.05f, -0.015f, 0.03f, 0.06f])
                kit.Icicle(x, y - high - 0.05f, 0.1f, 0.1f + x);
        }

        kit.Egg(0f, y, 0.088f, face.Width, high, 0.036f, Looks.Black.Shade(0.15f));
        int teeth = face.Grins ? 7 : 4;
        for (int i = 0; i < teeth; i++)
        {
            float x = (i - (teeth - 1) / 2f) * face.Width * 1.7f / teeth, curl = face.Grins ? x * x * 7f : 0f;
            float z = 0.118f - x * x * 4f;
            kit.Bit(x, y + high * 0.3f + curl - 0.008f, z, face.Width * 1.3f / teeth, 0.018f, 0.012f, Looks.White);
            if (face.Grins)
                kit.Bit(x, y - high * 0.7f + curl - 0.01f, z, face.Width * 1.3f / teeth, 0.016f, 0.01f, Looks.White);
        }
    }

    private static void AddHood(RoomKit kit, Look cloth)
    {
        kit.Egg(0f, 0f, -0.055f, 0.165f, 0.19f, 0.14f, cloth);
        kit.Mesh.Grid(5, 19, static (u, v) =>
        {
            (float deep, float across) = MathF.SinCos(-u * MathF.Tau);
            (float sin, float cos) = MathF.SinCos(v * MathF.Tau);
            float thick = 0.042f + 0.012f * MathF.Sin(v * MathF.Tau * 11f);
            return new Vector3((0.142f + thick * across) * cos, (0.175f + thick * across) * sin - 0.01f, 0.045f + thick * deep);
        }, fur);
    }

    private static void AddHair(RoomKit kit)
    {
        kit.Egg(0f, 0.045f, -0.025f, 0.122f, 0.118f, 0.115f, Looks.Black);
        for (int i = 0; i < 9; i++)
        {
            using ShapeKit.FrameScope strand = kit.At(0f, -0.02f, i * 40f, 0.08f, lean: i % 2 == 0 ? 38f : 62f);
            kit.Turned(0f, 0.06f, 0f, i % 3 == 0 ? rime : Looks.Black, 4, (0.035f, 0f), (0f, 0.13f));
        }
    }
}
