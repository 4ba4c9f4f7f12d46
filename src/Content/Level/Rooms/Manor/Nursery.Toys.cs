namespace Morvane.Content;

/// <summary>The two large toys.</summary>
public static partial class Nursery
{
    private static readonly Look fur = new(Surface.Carpet, 0.55f, 0.33f, 0.17f);
    private static readonly Look pale = new(Surface.Carpet, 0.8f, 0.64f, 0.46f);

    /// <summary>It sits with its legs towards z. One eye is a button, the other is not.</summary>
    private static void AddBear(RoomKit kit)
    {
        kit.Turned(0f, 0f, 0f, fur, 12, (0.7f, 0f), (1f, 0.4f), (0.85f, 1.1f), (0.5f, 1.6f), (0f, 1.7f));
        using (kit.At(0f, 0.55f, y: 0.7f, lean: 80f))
            kit.Turned(0f, 0f, 0f, pale, 10, (0.6f, 0f), (0.5f, 0.28f), (0f, 0.38f));

        using (kit.At(0.05f, 0.1f, y: 2.1f, lean: 12f, roll: 9f))
        {
            kit.Turned(0f, 0f, 0f, fur, 12, ShapeKit.Ball(0.75f, 8));
            foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
            {
                Look eye = side < 0f ? Looks.Black : kit.Shining(new Color(1f, 0.7f, 0.25f), 0.5f);
                kit.Turned(side * 0.58f, 0.58f, 0f, fur, 8, ShapeKit.Ball(0.27f, 5));
                kit.Turned(side * 0.27f, 0.17f, 0.66f, eye, 8, ShapeKit.Ball(side < 0f ? 0.1f : 0.12f, 5));
            }

            kit.Turned(0f, -0.17f, 0.6f, pale, 9, ShapeKit.Ball(0.3f, 6));
            kit.Turned(0f, -0.05f, 0.87f, Looks.Black, 7, ShapeKit.Ball(0.1f, 5));
            kit.Tube(
                Looks.Black, 0.012f, 3, new Vector3(-0.16f, -0.34f, 0.84f), new Vector3(0f, -0.28f, 0.9f),
                new Vector3(0.16f, -0.34f, 0.84f));
        }

        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            kit.Tube(
                fur, 0.26f, 8, new Vector3(side * 0.65f, 1.4f, 0.1f), new Vector3(side * 1.1f, 1f, 0.4f),
                new Vector3(side * 0.95f, 0.75f, 1.1f));
            kit.Turned(side * 0.95f, 0.75f, 1.15f, fur, 8, ShapeKit.Ball(0.27f, 5));
            kit.Tube(fur, 0.33f, 8, new Vector3(side * 0.5f, 0.35f, 0.4f), new Vector3(side * 0.95f, 0.33f, 1.9f));
            using (kit.At(side * 0.95f, 1.9f, y: 0.36f, lean: 90f))
                kit.Turned(0f, 0f, 0f, pale, 9, (0.36f, -0.1f), (0.34f, 0.08f), (0f, 0.12f));

            kit.Solid(side * 0.85f, 0f, 1.4f, 0.7f, 0.7f, 1.3f);
        }

        kit.Solid(0f, 0f, 0f, 1.9f, 2.6f, 1.5f);
    }

    private static void AddHorse(RoomKit kit)
    {
        Look white = new(Surface.Smooth, 0.62f, 0.57f, 0.5f), red = new(Surface.Smooth, 0.5f, 0.08f, 0.05f);
        Look mane = new(Surface.Carpet, 0.5f, 0.28f, 0.07f);
        foreach (float side in (ReadOnlySpan<float>)[-0.28f, 0.28f])
        {
            kit.Tube(
                red, 0.05f, 5, new Vector3(side, 0.35f, -1.1f), new Vector3(side, 0.08f, -0.5f),
                new Vector3(side, 0.05f, 0.4f), new Vector3(side, 0.4f, 1.15f));
            kit.Tube(white, 0.07f, 6, new Vector3(side * 0.7f, 0.85f, -0.45f), new Vector3(side, 0.1f, -0.6f));
            kit.Tube(white, 0.07f, 6, new Vector3(side * 0.7f, 0.85f, 0.45f), new Vector3(side, 0.1f, 0.7f));
            kit.Turned(side * 0.55f, 1.83f, 1.02f, Looks.Black, 6, ShapeKit.Ball(0.045f, 4));
        }

        kit.Tube(
            white, 0.27f, 9, new Vector3(0f, 1f, -0.62f), new Vector3(0f, 0.98f, 0f), new Vector3(0f, 1.05f, 0.6f));
        kit.Turned(0f, 0.98f, -0.6f, white, 9, ShapeKit.Ball(0.28f, 6));
        kit.Tube(
            white, 0.19f, 8, new Vector3(0f, 1f, 0.5f), new Vector3(0f, 1.4f, 0.75f), new Vector3(0f, 1.85f, 0.85f));
        kit.Tube(
            white, 0.14f, 8, new Vector3(0f, 1.88f, 0.75f), new Vector3(0f, 1.8f, 1.05f), new Vector3(0f, 1.6f, 1.3f));
        kit.Turned(0f, 1.58f, 1.3f, red, 8, ShapeKit.Ball(0.14f, 5));
        for (int i = 0; i < 6; i++)
            kit.Box(0f, 1.25f + i * 0.13f, 0.5f + i * 0.05f, 0.07f, 0.2f, 0.2f, mane, 0.02f);

        kit.Tube(
            mane, 0.07f, 5, new Vector3(0f, 1.1f, -0.85f), new Vector3(0f, 1.15f, -1.1f),
            new Vector3(0f, 0.6f, -1.25f));
        kit.Box(0f, 1.22f, 0f, 0.4f, 0.1f, 0.5f, red, 0.04f);
        kit.Solid(0f, 0f, 0f, 0.7f, 1.3f, 2f);
    }
}
