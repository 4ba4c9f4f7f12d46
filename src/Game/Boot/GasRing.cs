namespace Morvane;

/// <summary>A bar made of flames: they catch fire from one another.</summary>
public sealed class GasRing : Component
{
    private const float Eagerness = 9f;

    /// <summary>In the order in which they catch.</summary>
    public Transform[] flames = [];

    /// <summary>Shines as much as burns.</summary>
    [Authored] public Light glow = null!;

    private float power;
    private float[] heights = [];

    /// <summary>The share that burns, from 0 to 1.</summary>
    public float Value { get; set; }

    protected override void FirstFrame()
    {
        power = glow.Intensity;
        heights = new float[flames.Length];
        Burn();
    }

    protected override void Update() => Burn();

    private void Burn()
    {
        float sum = 0f;
        for (int i = 0; i < flames.Length; i++)
        {
            float wanted = Value * flames.Length > i ? 1f : 0f;
            heights[i] = Easing.Toward(heights[i], wanted, Eagerness * Delta);
            sum += heights[i];

            // A fresh flame leaps; all of them tremble, now and then one ducks.
            float leap = heights[i] * (1f + 1.4f * (1f - heights[i]));
            float time = (float)World.Time, quick = MathF.Sin(time * (29f + i % 7 * 3.1f) + i * 2.3f);
            float tremble = 1f + 0.16f * quick - 0.45f * MathF.Max(MathF.Sin(time * (5f + i % 5) + i * 1.9f) - 0.6f, 0f);
            flames[i].LocalScale = new Vector3(heights[i], leap * tremble, heights[i]);
        }

        glow.Intensity = power * sum / flames.Length;
    }
}
