namespace Morvane;

/// <summary>Rolls its dice and starts, and leaves what happens to those who ask.</summary>
public sealed class DoorTrap : Trap;

/// <inheritdoc cref="DoorTrap"/>
public sealed class LightningTrap : Trap;

/// <inheritdoc cref="DoorTrap"/>
public sealed class ToiletTrap : Trap;
