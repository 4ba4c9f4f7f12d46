namespace Morvane.Content;

/// <summary>Who plays, and who is played with.</summary>
public static partial class Theatre
{
    private const float SeatWidth = 0.8f;

    private static readonly Look face = new(Surface.Smooth, new Color(0.62f, 0.52f, 0.42f), Gloss: -0.2f);
    private static readonly Look limewood = new(Surface.Wood, 0.95f, 0.78f, 0.6f);
    private static readonly Look tailcoat = new(Surface.Fabric, 0.12f, 0.2f, 0.26f);
    private static readonly Look glove = new(Surface.Fabric, 0.72f, 0.7f, 0.64f);
    private static readonly Color[] coats =
        [new(0.34f, 0.2f, 0.1f), new(0.14f, 0.2f, 0.3f), new(0.3f, 0.1f, 0.16f), new(0.2f, 0.26f, 0.14f)];

    /// <summary>Where its hands hold the crosses.</summary>
    private static readonly Vector3[] grips = [new(-1.4f, 3.7f, 3.1f), new(1.4f, 3.95f, 2.9f)];

    /// <summary>It kneels, or it would not fit.</summary>
    private static void AddMarionette(RoomKit kit)
    {
        kit.Limb(
            tailcoat, 12, new(0f, 1.75f, -1.5f, 0.62f, 0.48f), new(0f, 2.45f, -1.3f, 0.56f, 0.42f), new(0f, 3.2f, -0.65f, 0.86f, 0.5f),
            new(0f, 3.55f, -0.2f, 0.6f, 0.4f));
        kit.Limb(new Look(Surface.Fabric, 0.7f, 0.66f, 0.56f), 8, new(0f, 2.2f, -0.98f, 0.3f, 0.12f), new(0f, 3.2f, -0.2f, 0.4f, 0.12f));
        kit.Limb(limewood, 8, new(0f, 3.5f, -0.1f, 0.2f), new(0f, 3.85f, 0.4f, 0.18f));
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            Vector3 grip = grips[side < 0f ? 0 : 1];
            Vector3 shoulder = new(side * 0.92f, 3.3f, -0.55f), elbow = new(side * 1.75f, 3.05f, 1.1f);
            AddLimb(kit, tailcoat, shoulder, elbow, 0.24f, 0.2f);
            AddLimb(kit, tailcoat, elbow, Vector3.Lerp(elbow, grip, 0.8f), 0.2f, 0.17f);
            kit.Egg(shoulder.X, shoulder.Y, shoulder.Z, 0.3f, 0.3f, 0.3f, tailcoat.Shade(1.4f), 8);
            kit.Egg(elbow.X, elbow.Y, elbow.Z, 0.22f, 0.22f, 0.22f, gilt, 8);
            AddHand(kit, grip, side);
            AddLimb(kit, painted.Shade(0.6f), new(side * 0.36f, 1.75f, -1.4f), new(side * 0.58f, Deck + 0.34f, -0.3f), 0.32f, 0.27f);
            AddLimb(kit, limewood, new(side * 0.62f, Deck + 0.2f, -0.35f), new(side * 0.72f, Deck + 0.18f, -1.8f), 0.2f, 0.15f);
            kit.Egg(side * 0.58f, Deck + 0.32f, -0.22f, 0.25f, 0.27f, 0.24f, gilt, 8);
        }

        using (kit.At(0f, 0.72f, y: 4.12f, lean: 24f, roll: 5f))
            AddHead(kit);

        AddHatch(kit);
        kit.Solid(0f, Deck, -1.05f, 1.8f, 1.3f, 1.8f, stopsLight: false);
        kit.Solid(0f, Deck + 1.3f, -0.7f, 1.7f, 1.5f, 1.1f, stopsLight: false);
        kit.Noise("Breath", 0f, 4f, 0.9f);
    }

    /// <summary>In its back, where only those look who hide behind it. Somebody is at home.</summary>
    private static void AddHatch(RoomKit kit)
    {
        using ShapeKit.FrameScope back = kit.At(0f, -1.95f, 180f, 1.95f, lean: -22f);
        kit.Box(0f, 0f, -0.12f, 0.6f, 0.82f, 0.36f, limewood.Shade(0.6f), 0f);
        kit.Box(0f, 0.05f, 0.06f, 0.5f, 0.72f, 0.01f, Looks.Black.Shade(0.4f), 0f);
        foreach (float side in (ReadOnlySpan<float>)[0.1f, 0.2f])
            kit.Egg(side, 0.5f, 0.075f, 0.035f, 0.045f, 0.015f, new Look(Surface.Smooth, 1f, 0.85f, 0.55f) { Glow = 0.8f }, 6);

        using (kit.At(-0.25f, 0.07f, -52f))
        {
            kit.Box(0.25f, 0.05f, 0.02f, 0.5f, 0.72f, 0.03f, painted, 0f);
            kit.Egg(0.43f, 0.4f, 0.05f, 0.03f, 0.03f, 0.03f, gilt, 5);
        }
    }

    private static void AddLimb(RoomKit kit, Look look, Vector3 from, Vector3 to, float thick, float thin) =>
        kit.Limb(look, 8, new(from.X, from.Y, from.Z, thick), new(to.X, to.Y, to.Z, thin));

    private static void AddHead(RoomKit kit)
    {
        Look black = Looks.Black, red = new(Surface.Smooth, 0.5f, 0.06f, 0.05f);
        kit.Egg(0f, 0.06f, 0f, 0.56f, 0.6f, 0.54f, face, 14);
        kit.Egg(0f, -0.3f, 0.1f, 0.4f, 0.34f, 0.42f, face, 12);
        kit.Egg(0f, -0.02f, 0.62f, 0.1f, 0.11f, 0.2f, red, 8);
        kit.Box(0f, -0.38f, 0.33f, 0.46f, 0.1f, 0.2f, black, 0f);
        for (int i = -2; i <= 2; i++)
            kit.Box(i * 0.085f, -0.34f, 0.43f, 0.075f, 0.07f, 0.03f, Looks.Paper, 0f);

        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            // The seams of the jaw, and eyes that look down at the first row.
            kit.Tube(black, 0.015f, 3, new(side * 0.23f, -0.26f, 0.47f), new(side * 0.24f, -0.45f, 0.42f), new(side * 0.2f, -0.62f, 0.28f));
            kit.Egg(side * 0.21f, 0.14f, 0.43f, 0.15f, 0.17f, 0.12f, Looks.White, 9);
            kit.Egg(side * 0.2f, 0.06f, 0.52f, 0.065f, 0.075f, 0.05f, black, 7);
            kit.Egg(side * 0.36f, -0.12f, 0.38f, 0.12f, 0.1f, 0.07f, red.Shade(0.9f), 7);
            kit.Tube(black, 0.035f, 4, new(side * 0.07f, 0.32f, 0.5f), new(side * 0.22f, 0.41f, 0.47f), new(side * 0.38f, 0.34f, 0.38f));
            kit.Egg(side * 0.56f, 0.02f, 0f, 0.09f, 0.16f, 0.11f, face, 7);
        }

        kit.Turned(
            0f, 0.42f, -0.05f, black, 16, (0.82f, 0f), (0.82f, 0.05f), (0.46f, 0.06f), (0.43f, 0.5f), (0.5f, 0.92f), (0f, 0.93f));
        kit.Turned(0f, 0.48f, -0.05f, red, 16, (0.475f, 0f), (0.455f, 0.16f));
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            using (kit.At(0f, 0.3f, y: -0.72f, roll: side * 90f))
                kit.Limb(red, 6, new(0f, 0.04f, 0f, 0.05f), new(0f, 0.36f, 0f, 0.2f, 0.07f));
        }
    }

    /// <summary>It holds a cross, as one holds a puppet.</summary>
    private static void AddHand(RoomKit kit, Vector3 grip, float side)
    {
        using ShapeKit.FrameScope place = kit.At(grip.X, grip.Z, side * -12f, grip.Y);
        kit.Egg(0f, -0.02f, -0.22f, 0.2f, 0.12f, 0.24f, limewood, 8);
        kit.Box(0f, -0.03f, 0f, 1.5f, 0.06f, 0.1f, Looks.Ebony, 0.01f);
        kit.Box(0f, -0.03f, 0.35f, 0.1f, 0.06f, 1.3f, Looks.Ebony, 0.01f);
        for (int i = 0; i < 4; i++)
        {
            float x = -0.15f + i * 0.1f;
            kit.Limb(limewood, 5, new(x, 0.05f, -0.12f, 0.045f), new(x, 0.11f, 0.08f, 0.045f), new(x, -0.08f, 0.13f, 0.035f));
        }
    }

    /// <summary>Coats, hats and gloves that applaud. One seat in the first row is free, and its strings hang ready.</summary>
    private static void AddAudience(RoomKit kit)
    {
        for (int row = 0; row < 2; row++)
        {
            using ShapeKit.FrameScope place = kit.At(0f, 3.5f + row * 1.22f, 180f);
            for (int i = 0; i < 4; i++)
            {
                float x = (i - 1.5f) * SeatWidth;
                bool isFree = row == 0 && i == 2;
                AddSeat(kit, x);
                if (!isFree)
                    AddSpectator(kit, x, coats[(i + row * 3) % 4], i + row);

                AddStrings(kit, x, row, isFree);
            }

            kit.Solid(0f, 0f, 0f, SeatWidth * 4f, 0.5f, 0.75f);
            kit.Solid(0f, 0.5f, -0.33f, SeatWidth * 4f, 0.65f, 0.14f);
            if (row == 0)
            {
                kit.Solid(-SeatWidth, 0.5f, 0f, SeatWidth * 2f, 0.8f, 0.7f, stopsLight: false);
                kit.Solid(SeatWidth * 1.5f, 0.5f, 0f, SeatWidth, 0.8f, 0.7f, stopsLight: false);
                kit.Loot(ValuableVolume.Type.Small, SeatWidth / 2f, 0.5f, -0.25f);
            }
            else
            {
                kit.Solid(0f, 0.5f, 0f, SeatWidth * 4f, 0.8f, 0.7f, stopsLight: false);
            }
        }
    }

    private static void AddSeat(RoomKit kit, float x)
    {
        kit.Box(x, 0f, 0f, SeatWidth - 0.06f, 0.4f, 0.7f, velvet, 0f);
        kit.Box(x, 0.3f, -0.33f, SeatWidth - 0.04f, 0.85f, 0.14f, velvet.Shade(0.8f), 0.05f);
        kit.Box(x + SeatWidth / 2f, 0f, -0.02f, 0.08f, 0.72f, 0.74f, gilt, 0f);
    }

    private static void AddSpectator(RoomKit kit, float x, Color color, int kind)
    {
        Look cloth = new(Surface.Fabric, color * 1.5f);
        float turn = kit.Range(-12f, 12f);
        using ShapeKit.FrameScope place = kit.At(x, -0.05f, turn, 0.5f);
        kit.Limb(cloth, 8, new(0f, 0.08f, 0f, 0.27f, 0.2f), new(0f, 0.38f, -0.04f, 0.25f, 0.16f), new(0f, 0.6f, -0.05f, 0.16f, 0.1f));
        kit.Turned(0f, 0.6f, -0.05f, glove, 7, (0.1f, 0f), (0.12f, 0.09f));
        using (kit.At(0f, 0f, y: 0.88f, lean: kit.Range(-12f, -2f), roll: kit.Range(-9f, 9f)))
        {
            // Nothing is between collar and hat.
            (float Radius, float Height)[] hat = (kind % 3) switch
            {
                0 => [(0.22f, 0f), (0.13f, 0.015f), (0.13f, 0.24f), (0f, 0.24f)],
                1 => [(0.19f, 0f), (0.14f, 0.02f), (0.13f, 0.1f), (0.06f, 0.17f), (0f, 0.18f)],
                _ => [(0.32f, 0.02f), (0.15f, 0f), (0.13f, 0.12f), (0f, 0.13f)],
            };
            kit.Turned(0f, 0f, 0f, new Look(Surface.Fabric, color * 0.8f), 9, hat);
        }

        float clap = kit.Range(0.06f, 0.2f);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            kit.Tube(cloth.Shade(0.8f), 0.07f, 5, new(side * 0.24f, 0.48f, -0.02f), new(side * 0.28f, 0.3f, 0.16f),
                new(side * clap, 0.46f, 0.32f));
            using (kit.At(side * clap, 0.35f, roll: side * 12f, y: 0.52f))
                kit.Egg(0f, 0.02f, 0f, 0.035f, 0.09f, 0.06f, glove, 5);
        }
    }

    /// <summary>In the frame of a row, which is turned: the hands are behind and above.</summary>
    private static void AddStrings(RoomKit kit, float x, int row, bool isFree)
    {
        Vector3 grip = grips[x > 0f ? 0 : 1];
        float ahead = 3.5f + row * 1.22f - grip.Z - 0.55f * row;
        Vector3 top = new(-grip.X + (x > 0f ? 1f : -1f) * (MathF.Abs(x) > 1f ? 0.6f : -0.6f), grip.Y, ahead);
        if (!isFree)
        {
            kit.Tube(thread, 0.009f, 3, new Vector3(x, 1.5f, -0.05f), top);
            kit.Tube(thread, 0.007f, 3, new Vector3(x + 0.12f, 1.1f, 0.32f), top);
            return;
        }

        foreach (float side in (ReadOnlySpan<float>)[-0.22f, 0f, 0.22f])
        {
            Vector3 end = new(x + side, side == 0f ? 1.95f : 1.55f, 0.1f);
            kit.Tube(thread, 0.009f, 3, end, top);
            using (kit.At(end.X, end.Z, y: end.Y - 0.08f))
                kit.Hoop(side == 0f ? 0.13f : 0.08f, 0.012f, thread, 9, 3);
        }
    }
}
