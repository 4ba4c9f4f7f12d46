namespace Morvane.Content;

/// <summary>What things are made of inside: the colours of their debris.</summary>
public static class DebrisColors
{
    public static readonly Gradient Glass = new((0f, Color.White), (1f, new Color(0.65f, 0.85f, 0.95f)));
    public static readonly Gradient Ceramic = new((0f, Color.White), (1f, new Color(0.78f, 0.42f, 0.26f)));
    public static readonly Gradient Stone = new((0f, new Color(0.9f, 0.9f, 0.88f)), (1f, new Color(0.45f, 0.45f, 0.47f)));
    public static readonly Gradient Wood = new((0f, new Color(0.75f, 0.55f, 0.34f)), (1f, new Color(0.28f, 0.17f, 0.1f)));
    public static readonly Gradient Metal = new(
        (0f, new Color(0.7f, 0.72f, 0.75f)), (0.7f, new Color(0.35f, 0.36f, 0.38f)), (1f, new Color(0.5f, 0.24f, 0.1f)));

    public static readonly Gradient Soft = new((0f, new Color(0.85f, 0.78f, 0.64f)), (1f, new Color(0.6f, 0.52f, 0.4f)));
    public static readonly Gradient Paper = new((0f, new Color(0.95f, 0.91f, 0.8f)), (1f, new Color(0.55f, 0.53f, 0.5f)));
    public static readonly Gradient Electronics = new(
        (0f, new Color(0.06f, 0.06f, 0.07f)), (0.6f, new Color(0.1f, 0.4f, 0.2f)), (1f, new Color(0.8f, 0.4f, 0.2f)));
}
