namespace Morvane.Content;

/// <summary>One kind of room in a level.</summary>
/// <param name="Type">A passage has doors at top and bottom, a dead end and an extraction room at the bottom.</param>
/// <param name="Name">Unique in its level.</param>
/// <param name="Furnish">Fills the room; runs once for each copy, with the same random numbers.</param>
/// <param name="Cladding">Left out, the room looks as most of its level does.</param>
public sealed record RoomPlan(Module.Type Type, string Name, Action<RoomKit> Furnish, Cladding? Cladding = null)
{
    public bool IsTwin { get; private init; }

    /// <summary>What stands in for the room where a level has it already: dyed, and lit the other way.</summary>
    public RoomPlan Twin() => this with { Name = Name + " Twin", IsTwin = true };
}
