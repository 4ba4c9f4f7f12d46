namespace Morvane;

/// <summary>Lines over a text that take its colour.</summary>
public sealed class UIScanlines : Component
{
    private const float Interval = 0.03f;

    public Label? parentText;
    public Picture image = null!;
    public float originalAlpha;
    public float changeColorTimer;

    protected override void FirstFrame()
    {
        image = Object.Get<Picture>();
        originalAlpha = image.Color.A;
        parentText = Object.FindAbove<Label>();
    }

    protected override void Update()
    {
        if (changeColorTimer > 0f)
        {
            changeColorTimer -= Delta;
            return;
        }

        if (parentText is null)
            return;

        image.Color = parentText.Color.WithAlpha(originalAlpha);
        changeColorTimer = Interval;
    }
}
