namespace Morvane;

/// <summary>The view of the lobby menu.</summary>
public sealed class CameraLobbyMenu : CameraNoPlayerTarget;
