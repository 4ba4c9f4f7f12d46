namespace Morvane.Content;

/// <summary>
/// What a thing is made of, as it sounds when it is struck: the lowest way in which it swings, the others as multiples
/// of it, and how fast they die.
/// </summary>
/// <param name="Hz">Of a thing to hold in one hand.</param>
/// <param name="Ratios">The other swings.</param>
/// <param name="Decay">Seconds in which the lowest falls to a third.</param>
/// <param name="Damping">How much faster the high ones die.</param>
/// <param name="Touch">How much noise the touch makes.</param>
/// <param name="TouchHz">How bright that noise is.</param>
internal sealed record Stuff(float Hz, float[] Ratios, float Decay, float Damping, float Touch, float TouchHz)
{
    public static readonly Stuff Wood = new(320f, [1f, 1.73f, 2.7f, 3.62f, 5.1f, 6.9f], 0.05f, 0.9f, 0.8f, 1500f);
    public static readonly Stuff Metal = new(700f, [1f, 1.51f, 2.13f, 2.8f, 3.93f, 5.4f, 6.61f, 8.9f, 11.3f], 0.42f, 0.4f, 0.45f, 5600f);
    public static readonly Stuff Glass = new(1900f, [1f, 1.62f, 2.3f, 2.98f, 4.2f, 5.35f, 6.6f], 0.16f, 0.4f, 0.6f, 8000f);
    public static readonly Stuff Ceramic = new(1100f, [1f, 1.47f, 2.1f, 2.9f, 3.9f, 5.2f], 0.07f, 0.6f, 0.8f, 4800f);
    public static readonly Stuff Stone = new(500f, [1f, 1.37f, 1.9f, 2.6f, 3.2f, 4.4f], 0.022f, 0.6f, 1.5f, 2700f);
    public static readonly Stuff Plastic = new(420f, [1f, 1.58f, 2.2f, 3.1f, 4.6f], 0.03f, 0.7f, 0.8f, 3000f);
    public static readonly Stuff Paper = new(190f, [1f, 1.9f], 0.012f, 1f, 2.6f, 1100f);
    public static readonly Stuff Flesh = new(125f, [1f, 1.4f, 2.1f], 0.045f, 1.2f, 1.4f, 420f);
}
