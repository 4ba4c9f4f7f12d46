namespace Morvane;

/// <summary>Lets a canvas in the world grow and shrink with what carries it.</summary>
public sealed class ScaledCanvas : Component
{
    private CanvasRoot canvas = null!;
    private float unit;

    protected override void FirstFrame()
    {
        canvas = Object.Get<CanvasRoot>();
        unit = canvas.UnitSize;
        AfterFrame();
    }

    protected override void AfterFrame() => canvas.UnitSize = unit * Transform.WorldScale.X;
}
