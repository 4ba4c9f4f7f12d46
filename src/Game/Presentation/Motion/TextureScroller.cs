namespace Morvane;

/// <summary>Lets a surface run past, as the land does before a truck's window.</summary>
public sealed class TextureScroller : Component
{
    public float scrollSpeed = 0.5f;
    public Model rend = null!;
    public Vector2 savedOffset;

    /// <summary>The truck that it passes, if any.</summary>
    public TruckLandscapeScroller? truck;

    protected override void Created() => rend = Object.Get<Model>();

    protected override void FirstFrame()
    {
        savedOffset = rend.Material.PictureOffset;
        truck = Object.FindAbove<TruckLandscapeScroller>();
        if (truck is not null)
            scrollSpeed *= truck.truckSpeed;
    }

    protected override void Update() =>
        rend.Material.PictureOffset = savedOffset with { X = (float)Math.Clamp(World.Time * scrollSpeed % 1.0, 0.0, 1.0) };

    protected override void Disabled() => rend.Material.PictureOffset = savedOffset;
}
