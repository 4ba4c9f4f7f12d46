namespace Morvane;

/// <summary>
/// Who turns has behind him what he leads. It comes round him, to where he looks now: on the shorter side, or on the other if something
/// bars that. All in degrees; a side is 1 or -1, as the sign of a turn.
/// </summary>
/// <param name="Turn">From it to where he looks, by the shorter way.</param>
/// <param name="Side">Round which side of him it comes.</param>
public readonly record struct WayRound(float Turn, float Side)
{
    /// <summary>From there on something is behind him.</summary>
    public const float AtHisBack = 90f;

    private const float Nearly = 12f, NextPiece = 50f;

    /// <summary>Null for what has passed him already.</summary>
    public WayRound? OtherSide => MathF.Abs(Turn) > AtHisBack ? this with { Side = -Side } : null;

    public float Whole => MathF.Sign(Turn) == Side || MathF.Abs(Turn) < Nearly ? Turn : Turn + (360f * Side);

    public float Next => Math.Clamp(Whole, -NextPiece, NextPiece);

    /// <summary>A way, level and a metre long, turned about him.</summary>
    public static Vector3 Turned(Vector3 way, float degrees) =>
        Vector3.Transform(Rotations.Direction(way with { Y = 0f }), Rotations.FromAngles(new Vector3(0f, degrees, 0f)));
}
