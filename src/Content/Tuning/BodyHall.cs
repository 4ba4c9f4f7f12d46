namespace Morvane.Content;

/// <summary>What legs, hands and carts must cope with: ramps, ledges, gaps, and loose things.</summary>
public static class BodyHall
{
    private static readonly float[] ledges = [0.25f, 0.5f, 0.8f, 1f, 1.2f, 1.4f];
    private static readonly float[] slopes = [10f, 15f, 20f, 30f, 40f];
    private static readonly float[] gaps = [0.7f, 1f, 1.2f];

    private static readonly string[] looseThings =
    [
        "Bottle", "Tin Can", "Book", "Cushion", "Flower Pot", "Plate", "Desk Lamp", "Cardboard Box", "Crate",
        "Chair", "Fuel Canister", "Table", "Cabinet",
    ];

    public static void Furnish(RoomKit kit)
    {
        for (int i = 0; i < ledges.Length; i++)
        {
            float x = -6.2f + i * 0.95f;
            kit.SolidBox(x, 0f, 6f, 0.9f, ledges[i], 1.6f, Looks.Pine.Shade(0.5f + i * 0.08f));
            kit.Text($"{ledges[i]:0.00}", x, ledges[i] / 2f, 5.19f, 0.2f, Color.White, isShining: true);
        }

        for (int i = 0; i < slopes.Length; i++)
            Ramp(kit, -6.6f + i * 1.22f, slopes[i]);

        for (int i = 0; i < gaps.Length; i++)
        {
            using (kit.Wall(Side.Right, 2f + i * 1.7f))
            {
                kit.SolidBox(0f, gaps[i], 0.8f, 1.6f, 0.15f, 1.6f, Looks.Steel);
                kit.Text($"{gaps[i]:0.0}", 0f, gaps[i] + 0.08f, 1.62f, 0.14f, Color.Black);
            }
        }

        for (int i = 0; i < looseThings.Length; i++)
            kit.Prop(looseThings[i], 2f + i % 4 * 1.3f, 0.05f, -5.5f + i / 4 * 1.3f);

        kit.Pendant(-3f, 1.5f, 0.8f, Looks.Iron, Looks.Warm, 9f, 12f);
        kit.Pendant(3.5f, -2f, 0.8f, Looks.Iron, Looks.Cool, 9f, 12f);
    }

    private static void Ramp(RoomKit kit, float x, float degrees)
    {
        const float length = 3f;
        using (kit.At(x, -6.5f, lean: -degrees))
            kit.Box(0f, -0.1f, length / 2f, 1.1f, 0.1f, length, Looks.Oak, 0f);

        SceneObject slope = kit.Put($"Ramp {degrees}", x, 0f, -6.5f);
        slope.Transform.LocalRotation = Rotations.FromAngles(new Vector3(-degrees, 0f, 0f));
        var collider = slope.Add<BoxCollider>();
        (collider.Center, collider.Size) = (new Vector3(0f, -0.05f, length / 2f), new Vector3(1.1f, 0.1f, length));
        (float sin, _) = MathF.SinCos(degrees * MathF.PI / 180f);
        kit.Text($"{degrees:0}", x, 0.3f + sin * length / 2f, -6.5f + length, 0.25f, Color.White, isShining: true);
    }
}
