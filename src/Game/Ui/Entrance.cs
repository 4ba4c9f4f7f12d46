namespace Morvane;

/// <summary>
/// Lets a thing come in from aside, whenever it is switched on, and swing until it rests. The pointer finds it at rest
/// from the beginning, so that nothing slips away from it.
/// </summary>
public sealed class Entrance : Component
{
    /// <summary>Where it comes from, seen from its place.</summary>
    public Vector2 from;

    /// <summary>Degrees by which it hangs askew at first.</summary>
    public float turn;

    /// <summary>Both rest before a page takes the first click: nobody can hit words that still move.</summary>
    public Spring slide = new(1f, 3.8f, 0.8f) { Target = 0f };
    public Spring swing = new(1f, 2.4f, 0.5f) { Target = 0f };

    private Rectangle place = null!;

    /// <summary>It is there at once.</summary>
    public void Skip()
    {
        slide.Value = swing.Value = 0f;
        Place();
    }

    protected override void Created() => place = Object.Get<Rectangle>();

    protected override void Enabled()
    {
        (slide.Value, slide.Speed) = (1f, 0f);
        (swing.Value, swing.Speed) = (1f, 0f);
        Place();
    }

    protected override void Update()
    {
        slide.Step(Delta);
        swing.Step(Delta);
        Place();
    }

    private void Place() => (place.Drift, place.Sway) = (from * slide.Value, turn * swing.Value);
}
