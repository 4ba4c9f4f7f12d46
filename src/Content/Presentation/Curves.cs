namespace Morvane.Content;

/// <summary>Four shapes that serve nearly every blend of the game, each over a time from 0 to 1.</summary>
public static class Curves
{
    /// <summary>0 to 1.</summary>
    public static readonly Curve Ease = Curve.EaseInOut;

    /// <summary>0, 1 and back to 0, level at both ends.</summary>
    public static readonly Curve Hump = new(new CurveKey(0f, 0f), new CurveKey(0.5f, 1f), new CurveKey(1f, 0f));

    /// <summary>1 to 0.</summary>
    public static readonly Curve Fall = new(new CurveKey(0f, 1f), new CurveKey(1f, 0f));

    /// <summary>0 to 1, a little past it on the way.</summary>
    public static readonly Curve Pop = new(new CurveKey(0f, 0f, 2f), new CurveKey(0.7f, 1.1f), new CurveKey(1f, 1f));
}
