namespace Morvane;

/// <summary>Gives the view its place, direction and field of view where there is no player to follow.</summary>
[Pending]
public class CameraNoPlayerTarget : Component
{
    public static CameraNoPlayerTarget? instance =>
        World.Find<CameraMainMenu>() ?? (CameraNoPlayerTarget?)World.Find<CameraLobbyMenu>();

    [Authored] public Camera cam = null!;
}
