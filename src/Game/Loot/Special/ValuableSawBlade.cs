namespace Morvane;

/// <summary>Marks the blade of a saw.</summary>
public sealed class ValuableSawBlade : Component;
