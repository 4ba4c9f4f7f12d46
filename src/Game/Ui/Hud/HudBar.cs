namespace Morvane;

/// <summary>A bar that swings to its new length.</summary>
public sealed class HudBar : Component
{
    /// <summary>What grows to the right; it lies in the space that a full bar takes.</summary>
    [Authored] public Rectangle fill = null!;

    private Spring length = new(0f, 3.5f, 0.55f);

    /// <summary>The share that is full, from 0 to 1.</summary>
    public float Value
    {
        set => length.Target = Math.Clamp(value, 0f, 1f);
    }

    /// <summary>Goes to a length without swinging.</summary>
    public void Jump(float value)
    {
        Value = value;
        (length.Value, length.Speed) = (length.Target, 0f);
    }

    protected override void Update() =>
        fill.AnchorMax = new Vector2(Math.Clamp(length.Step(Delta), 0f, 1f), fill.AnchorMax.Y);
}
