namespace Morvane.Content;

/// <summary>What the winner of an arena wears until the next one, on his head also when that is all that is left.</summary>
public static partial class Players
{
    private static readonly Look ruby = new(Surface.Smooth, new Color(0.75f, 0.06f, 0.05f), Gloss: 1f);

    internal static PropShape CrownShape => crown;

    private static readonly PropShape crown = new("Crown", static kit =>
    {
        const int Points = 7;
        const float Radius = 0.175f;
        kit.Turned(0f, 0f, 0f, Looks.Brass, 14, (Radius, 0f), (Radius + 0.012f, 0.055f), (Radius - 0.008f, 0.055f), (Radius - 0.016f, 0f));
        for (int i = 0; i < Points; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / Points);
            (float x, float z) = (sin * Radius, cos * Radius);
            kit.Turned(x, 0.045f, z, Looks.Brass, 5, (0.05f, 0f), (0.008f, 0.08f));
            kit.Turned(x, 0.125f, z, ruby, 6, ShapeKit.Ball(0.016f, 4));
        }
    });

    /// <summary>Round the lid of the kettle; hidden until somebody has earned it.</summary>
    private static SceneObject Crown(Figure figure)
    {
        SceneObject item = figure.Object.Child("Crown");
        crown.Show(item);
        figure.Carry("head", item.Transform, new Vector3(0f, 0.41f, 0.02f));
        item.IsActive = false;
        return item;
    }
}
