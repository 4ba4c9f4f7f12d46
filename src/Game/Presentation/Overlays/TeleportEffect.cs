namespace Morvane;

/// <summary>Marks where somebody came from nowhere. It does nothing by itself.</summary>
public sealed class TeleportEffect : Component;
