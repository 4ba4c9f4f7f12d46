namespace Morvane.Content;

/// <summary>The family that lives in the show flat, in the window clothes of four seasons ago.</summary>
internal static class ShopDummies
{
    private const float Neck = 1.38f;

    private static readonly Look skin = new(Surface.Smooth, new Color(0.78f, 0.62f, 0.48f), Gloss: 0.35f);
    private static readonly Look seam = new(Surface.Smooth, 0.3f, 0.2f, 0.15f);

    /// <summary>No eyes, but a nose and a painted smile: one sees where it looks.</summary>
    private static readonly PropShape head = new("Dummy Head", static kit =>
    {
        kit.Turned(0f, -0.08f, 0f, skin, 8, (0.05f, 0f), (0.05f, 0.12f));
        kit.Egg(0f, 0.15f, 0f, 0.1f, 0.14f, 0.115f, skin, sides: 12);
        kit.Egg(0f, 0.14f, 0.115f, 0.016f, 0.035f, 0.025f, skin, sides: 6);
        kit.Tube(
            new Look(Surface.Smooth, 0.62f, 0.08f, 0.06f), 0.007f, 4, new Vector3(-0.045f, 0.085f, 0.096f),
            new Vector3(0f, 0.07f, 0.107f), new Vector3(0.045f, 0.085f, 0.096f));
        kit.Egg(0f, 0.21f, -0.03f, 0.112f, 0.1f, 0.115f, new Look(Surface.Fur, 0.35f, 0.2f, 0.1f), sides: 10);
    });

    /// <summary>Stands one in the present frame, or sits it on something 0.45 m high.</summary>
    public static void AddDummy(this RoomKit kit, float x, float z, float yaw, Color clothes, bool sits = false, float size = 1f)
    {
        using ShapeKit.FrameScope place = kit.At(x, z, yaw, y: sits ? -0.4f * size : 0f, size: size);
        var cloth = new Look(Surface.Fabric, clothes);
        kit.Turned(
            0f, 0.82f, 0f, cloth, 12, (0f, 0f), (0.17f, 0.02f), (0.14f, 0.2f), (0.19f, 0.44f), (0.16f, 0.54f), (0.05f, 0.57f), (0f, 0.57f));
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            kit.Tube(
                cloth, 0.048f, 7, new Vector3(side * 0.17f, 1.3f, 0f), new Vector3(side * 0.27f, 1.06f, 0.03f),
                new Vector3(side * 0.2f, 0.9f, sits ? 0.26f : 0.14f));
            kit.Egg(side * 0.2f, 0.89f, sits ? 0.3f : 0.18f, 0.04f, 0.03f, 0.07f, skin);
            AddLeg(kit, side, cloth.Shade(0.55f), sits);
        }

        if (!sits)
        {
            kit.Turned(0f, 0f, 0f, Looks.Steel, 14, (0.26f, 0f), (0.25f, 0.025f), (0f, 0.03f));
            kit.Solid(0f, 0f, 0f, 0.5f * size, 1.7f * size, 0.4f * size, stopsLight: false);
        }

        SceneObject top = kit.Put($"Dummy {x} {z}", 0f, Neck, 0f);
        top.Transform.LocalScale = new Vector3(size);
        SceneObject turning = top.Child("Head");
        head.Show(turning);
        top.Add<ShopDummy>().head = turning.Transform;
    }

    private static void AddLeg(RoomKit kit, float side, Look trousers, bool sits)
    {
        Vector3 hip = new(side * 0.09f, 0.86f, 0f);
        Vector3 knee = sits ? new Vector3(side * 0.12f, 0.88f, 0.42f) : new Vector3(side * 0.1f, 0.46f, 0.02f);
        Vector3 foot = sits ? new Vector3(side * 0.12f, 0.48f, 0.44f) : new Vector3(side * 0.11f, 0.08f, 0f);
        kit.Tube(trousers, 0.07f, 7, hip, knee, foot);
        kit.Egg(foot.X, foot.Y - 0.03f, foot.Z + 0.06f, 0.055f, 0.04f, 0.12f, Looks.Black);
        kit.Box(hip.X, 0.8f, 0f, 0.1f, 0.012f, 0.16f, seam, 0f);
    }
}
