namespace Morvane.Content;

/// <summary>The dome is open, and something has bent down to see who lives here.</summary>
public static partial class Observatory
{
    /// <summary>Where the dome is open, by degrees: half way between two walls.</summary>
    private const float Azimuth = 45f;

    private const float Waist = 4f, DomeRadius = 6.7f, DomeRise = 4.4f;
    private const float SlitHalf = 2.3f, SlitTop = 1.15f;

    private static readonly Look shell = new(Surface.Metal, 0.3f, 0.36f, 0.46f);
    private static readonly Look hide = new(Surface.Smooth, new Color(0.3f, 0.34f, 0.4f), Gloss: -0.6f);

    private static readonly PropShape ballShape = new("Onlooker Eye", DrawBall);
    private static readonly PropShape lidShape = new("Onlooker Lid", DrawLid);

    /// <summary>A round roof on square walls.</summary>
    private static void AddDome(RoomKit kit)
    {
        const float half = RoomKit.Inner + 0.05f;
        kit.Mesh.Grid(32, 1, static (u, v) =>
        {
            (float sin, float cos) = MathF.SinCos(u * MathF.Tau);
            float square = half / MathF.Max(MathF.Abs(sin), MathF.Abs(cos));
            float reach = float.Lerp(DomeRadius, square, v);
            return new Vector3(reach * sin, Waist, reach * cos);
        }, shell.Shade(0.6f));
        kit.Mesh.Grid(32, 1, static (u, v) => DomeAt(-u * MathF.Tau, v * 0.08f), shell);
        kit.Mesh.Grid(32, 7, static (u, v) =>
        {
            float height = float.Lerp(0.08f, SlitTop, v), open = SlitAt(height);
            return DomeAt(Azimuth * MathF.PI / 180f - open - u * (MathF.Tau - 2f * open), height);
        }, shell, shade: static (u, _) => 0.8f + 0.2f * MathF.Cos(u * 32f * MathF.PI));
        kit.Mesh.Grid(24, 2, static (u, v) => DomeAt(-u * MathF.Tau, float.Lerp(SlitTop, MathF.PI / 2f, v)), shell.Shade(0.8f));
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            Vector3[] edge = [.. Enumerable.Range(0, 6).Select(i =>
            {
                float height = float.Lerp(0.08f, SlitTop, i / 5f);
                return DomeAt(Azimuth * MathF.PI / 180f + side * SlitAt(height), height) * 0.99f;
            })];
            kit.Tube(brass, 0.12f, 5, edge);
        }

        for (int i = 1; i < 8; i++)
        {
            float azimuth = (Azimuth + i * 45f) * MathF.PI / 180f;
            kit.Tube(Looks.Girder, 0.07f, 4, [.. Enumerable.Range(0, 5).Select(step => DomeAt(azimuth, step * 0.3f) * 0.99f)]);
        }
    }

    private static Vector3 DomeAt(float azimuth, float height)
    {
        (float sin, float cos) = MathF.SinCos(azimuth);
        (float up, float across) = MathF.SinCos(height);
        return new Vector3(DomeRadius * across * sin, Waist + DomeRise * up, DomeRadius * across * cos);
    }

    /// <summary>Half the angle of the opening, which is as wide above as below.</summary>
    private static float SlitAt(float height) => MathF.Asin(SlitHalf / (DomeRadius * MathF.Cos(height)));

    private static void AddOnlooker(RoomKit kit)
    {
        const float ahead = 5.35f, height = 7f, size = 1.25f, bow = 34f;
        using ShapeKit.FrameScope towards = kit.At(0f, 0f, Azimuth);
        SceneObject place = kit.Put("Onlooker", 0f, height, ahead, 180f);
        place.Transform.LocalScale = new Vector3(size);
        place.Transform.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitX, bow * MathF.PI / 180f);
        var eye = place.Add<Onlooker>();
        (eye.ball, eye.lid) = (place.Child("Eye").Transform, place.Child("Lid").Transform);
        ballShape.Show(eye.ball.Object).CastsShadow = false;
        lidShape.Show(eye.lid.Object).CastsShadow = false;
        using (kit.At(0f, ahead, 180f, height, lean: bow, size: size))
        {
            kit.Mesh.Grid(28, 8, static (u, v) => FaceAt(u, 0.9f + 2.3f * v), hide,
                shade: static (_, v) => 0.85f + 0.35f * MathF.Sin((0.9f + 2.3f * v) * 11f));
            kit.Mesh.Grid(
                36, 2, static (u, v) => FaceAt(u, 1.36f + (0.36f + 0.05f * MathF.Sin(u * 57f)) * v) + new Vector3(0f, 0f, 0.05f), polish);
            using (kit.At(0f, 0f, lean: 206f))
                AddLid(kit);
        }

        kit.Lamp(1.5f, height + 0.2f, ahead - 3f, new Color(0.4f, 0.72f, 0.85f), 8f, 14f);
        kit.Lamp(-0.4f, height - 0.9f, ahead - 2f, new Color(1f, 0.6f, 0.2f), 5f, 8f);
        kit.Noise("Breath", 0f, height, ahead, 11f);
    }

    /// <summary>A brow that curves away from the opening, wrinkled around the eye.</summary>
    private static Vector3 FaceAt(float u, float radius)
    {
        (float sin, float cos) = MathF.SinCos(-u * MathF.Tau);
        return new Vector3(radius * cos, radius * sin, 0.06f * MathF.Sin(radius * 11f) - 0.11f * radius * radius);
    }

    private static void DrawBall(PropKit kit)
    {
        kit.Turned(0f, 0f, 0f, new Look(Surface.Smooth, new Color(0.62f, 0.58f, 0.46f), Glow: 0.25f), 20, ShapeKit.Ball(1.12f, 12));
        Cap(1.13f, 0.56f, new Look(Surface.Smooth, new Color(0.16f, 0.07f, 0.01f)), 0f);
        Cap(1.14f, 0.5f, new Look(Surface.Smooth, new Color(0.95f, 0.5f, 0.08f), Glow: 0.85f), 0.4f);
        Cap(1.16f, 0.2f, polish, 0f);
        kit.Turned(0.3f, 0.34f, 1.05f, new Look(Surface.Smooth, Color.White, Glow: 1f), 7, ShapeKit.Ball(0.07f, 4));

        void Cap(float radius, float reach, Look look, float streaks) => kit.Mesh.Grid(32, 3, (u, v) =>
        {
            (float sin, float cos) = MathF.SinCos(-u * MathF.Tau);
            (float across, float ahead) = MathF.SinCos(reach * v);
            return radius * new Vector3(across * cos, across * sin, ahead);
        }, look, shade: (u, v) => 1f - streaks * (0.5f + 0.5f * MathF.Sin(u * MathF.Tau * 8f)) * v);
    }

    private static void DrawLid(PropKit kit)
    {
        AddLid(kit);
        for (int i = 0; i < 11; i++)
        {
            // Lashes, full of ice.
            float angle = (i - 5) * 13f;
            (float sin, float cos) = MathF.SinCos(angle * MathF.PI / 180f);
            using ShapeKit.FrameScope lash = kit.At(1.24f * sin, 1.24f * cos, angle, lean: 62f);
            kit.Turned(0f, 0f, 0f, i % 3 == 1 ? Looks.Ice.Shade(0.7f) : Looks.Black, 4, (0.05f, 0f), (0.035f, 0.25f), (0f, 0.5f));
        }
    }

    /// <summary>Half a ball, with the eye's edge at its foot.</summary>
    private static void AddLid(ShapeKit kit) => kit.Turned(
        0f, 0f, 0f, hide.Shade(0.8f), 20, (1.13f, -0.03f), (1.24f, -0.04f), (1.26f, 0.1f), (1.16f, 0.5f), (0.86f, 0.92f), (0.45f, 1.18f),
        (0f, 1.25f));
}
