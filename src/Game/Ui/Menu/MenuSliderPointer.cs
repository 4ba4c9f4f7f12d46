namespace Morvane;

/// <summary>A mark where a click on a slider's tape would land. It jumps when the position does.</summary>
public sealed class MenuSliderPointer : Component
{
    private static readonly Color resting = new(1f, 0f, 0f), ticking = new(0.5f, 0.5f, 1f);

    private Rectangle place = null!;
    private Picture image = null!;

    /// <param name="landing">Along the tape, from 0 to 1.</param>
    public void Show(float landing) =>
        (Object.IsActive, place.AnchorMin, place.AnchorMax) = (true, new(landing, 0.5f), new(landing, 0.5f));

    public void Tick() => (place.Scale, image.Color) = (new Vector2(1f, 3f), ticking);

    protected override void Created() => (place, image) = (Object.Get<Rectangle>(), Object.Get<Picture>());

    protected override void Update()
    {
        place.Scale = Vector2.Lerp(place.Scale, Vector2.One, MathF.Min(15f * Delta, 1f));
        image.Color = Color.Lerp(image.Color, resting, MathF.Min(5f * Delta, 1f));
    }
}
