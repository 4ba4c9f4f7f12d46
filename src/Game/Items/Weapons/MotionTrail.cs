namespace Morvane;

/// <summary>A soft line behind something that moves fast, as long as its owner wants it.</summary>
public sealed class MotionTrail : Component
{
    [Authored] public LineStrip strip = null!;
    public float seconds = 0.18f;
    public bool isEmitting;

    private const int Most = 24;

    /// <summary>Who is that far away after one frame has been put there.</summary>
    private const float LongestStep = 4f;

    private readonly Vector3[] places = new Vector3[Most];
    private readonly float[] ages = new float[Most];
    private int count;

    public void Clear() => count = 0;

    protected override void AfterFrame()
    {
        if (count == 0 && !isEmitting)
        {
            strip.IsEnabled = false;
            return;
        }

        int expired = 0;
        for (int i = 0; i < count; i++)
        {
            ages[i] += Delta;
            if (ages[i] > seconds)
                expired = i + 1;
        }

        if (count - expired == Most)
            expired++;

        Drop(expired);
        if (isEmitting)
            Add(Transform.Position);

        strip.IsEnabled = count > 1;
        strip.SetPoints(places.AsSpan(0, count));
    }

    protected override void Disabled() => Clear();

    private void Add(Vector3 place)
    {
        if (count > 0 && Vector3.Distance(places[count - 1], place) > LongestStep)
            count = 0;

        (places[count], ages[count]) = (place, 0f);
        count++;
    }

    private void Drop(int oldest)
    {
        count -= oldest;
        Array.Copy(places, oldest, places, 0, count);
        Array.Copy(ages, oldest, ages, 0, count);
    }
}
