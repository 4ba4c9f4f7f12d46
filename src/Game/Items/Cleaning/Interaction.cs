namespace Morvane;

/// <summary>Marks what can be cleaned, and names the tool that it needs.</summary>
public sealed class Interaction : Component
{
    public enum InteractionType { None, VacuumCleaner, Duster, Sledgehammer, DirtFinder, Picker }

    public InteractionType Type;
}
