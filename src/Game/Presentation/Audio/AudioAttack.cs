namespace Morvane;

/// <summary>The noise of an attack: music makes way for it, and monsters don't dawdle after it.</summary>
[Pending]
public sealed class AudioAttack : Component;
