namespace Morvane;

/// <summary>What a <see cref="PaperPuppet"/> acts out, over and over: some poses, and things cut from black paper.</summary>
/// <param name="Behind">Pictures behind the puppet.</param>
/// <param name="Before">Pictures before it.</param>
/// <param name="Poses">In their order.</param>
public sealed record PaperClip(string[] Behind, string[] Before, params PaperPose[] Poses)
{
    public PaperClip Backwards() => this with { Poses = [.. Poses.Reverse()] };
}

/// <summary>
/// How the puppet stands, in canvas units from the middle of its stage and in degrees, counter-clockwise. Limbs at 0 hang
/// down from an upright trunk, and turn with it.
/// </summary>
public readonly record struct PaperPose(
    float X, float Y, float Lean, float Head, float ArmLeft, float ArmRight, float LegLeft, float LegRight)
{
    /// <summary>Where the clip's things are: first those behind, then those before. A thing without a place is away.</summary>
    public PaperPlace[] Things { get; init; } = [];

    /// <summary>Seconds until the next pose begins.</summary>
    public float Time { get; init; } = 0.5f;

    public PaperPose With(params PaperPlace[] things) => this with { Things = things };

    public PaperPose For(float seconds) => this with { Time = seconds };
}

/// <summary>Where a thing on the puppet's stage is.</summary>
public readonly record struct PaperPlace(float X, float Y, float Angle = 0f, float Size = 1f);
