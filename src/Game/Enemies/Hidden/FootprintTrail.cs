namespace Morvane;

/// <summary>Footprints that fade. Of too many the oldest goes first.</summary>
public sealed class FootprintTrail : Component
{
    /// <summary>Seconds for which one is seen.</summary>
    public float life = 8f;

    [Authored] public Model[] right = [];
    [Authored] public Model[] left = [];

    private double[] made = [];
    private int next;

    public void Add(Vector3 place, Quaternion facing, bool isLeft)
    {
        next = (next + 1) % right.Length;
        Model print = (isLeft ? left : right)[next];
        print.Transform.SetPose(place, facing);
        made[next + (isLeft ? right.Length : 0)] = World.Time;
    }

    protected override void Created()
    {
        made = new double[right.Length + left.Length];
        Array.Fill(made, double.NegativeInfinity);
    }

    protected override void AfterFrame()
    {
        for (int i = 0; i < made.Length; i++)
        {
            Model print = i < right.Length ? right[i] : left[i - right.Length];
            float rest = 1f - (float)((World.Time - made[i]) / life);
            print.IsEnabled = rest > 0f;
            if (print.IsEnabled)
                print.Material.Color = print.Material.Color.WithAlpha(MathF.Min(rest * 1.5f, 1f));
        }
    }
}
