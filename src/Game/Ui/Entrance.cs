namespace Morvane;

/// <summary>Lets a thing come in from aside, whenever it is switched on, and swing until it rests.</summary>
public sealed class Entrance : Component
{
    /// <summary>Where it comes from, seen from its place.</summary>
    public Vector2 from;

    /// <summary>Degrees by which it hangs askew at first.</summary>
    public float turn;

    public Spring slide = new(1f, 1.6f, 0.56f) { Target = 0f };
    public Spring swing = new(1f, 0.7f, 0.16f) { Target = 0f };

    private Rectangle place = null!;
    private Vector2 rest;
    private float restAngle;

    protected override void Created()
    {
        place = Object.Get<Rectangle>();
        (rest, restAngle) = (place.Position, place.Angle);
    }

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

    private void Place() => (place.Position, place.Angle) = (rest + from * slide.Value, restAngle + turn * swing.Value);
}
