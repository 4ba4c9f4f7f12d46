namespace Morvane;

/// <summary>Lets a one-shot ring on while the next scene loads.</summary>
[Pending]
public sealed class AudioPersistent : Component;
