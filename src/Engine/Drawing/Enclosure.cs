namespace Morvane.Engine;

/// <summary>A hole in the wall of an <see cref="Enclosure"/>, as its object sees it.</summary>
/// <param name="Center">The middle of the hole.</param>
/// <param name="HalfWidth">From the middle to one side.</param>
/// <param name="HalfHeight">From the middle to the top.</param>
public readonly record struct Opening(Vector3 Center, Vector3 HalfWidth, Vector3 HalfHeight);

/// <summary>
/// A room with closed walls. What is in it isn't drawn while no opening shows it. An opening counts as shut while
/// <see cref="LightBlocker"/>s fill it; that is looked at whenever lamps are baked there.
/// </summary>
public sealed class Enclosure : Component
{
    /// <summary>The inside, as the object sees it.</summary>
    public Bounds Inside { get; set; }

    public IReadOnlyList<Opening> Openings { get; set; } = [];
}
