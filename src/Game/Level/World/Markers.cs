namespace Morvane;

/// <summary>Marks a wall that holds players back without being seen.</summary>
public sealed class InvisibleWall : Component;

/// <summary>Marks a box from which one jumps, along its z axis.</summary>
public sealed class JumpBox : Component;

/// <summary>Marks a box that only shapes the walkable mesh.</summary>
public sealed class NavMeshBox : Component;

/// <summary>Marks a prop that rustles.</summary>
public sealed class PropRustle : Component;

/// <summary>Marks where a <see cref="PropRustle"/> is brushed against.</summary>
public sealed class PropRustleTrigger : Component;

/// <summary>Marks the object that rustling props belong to.</summary>
public sealed class RustleDirector : Component;
