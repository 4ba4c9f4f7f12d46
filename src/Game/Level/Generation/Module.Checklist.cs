namespace Morvane;

/// <summary>What the makers of a room tick off when they have checked it.</summary>
public sealed partial class Module
{
    public bool wallsInside;
    public bool wallsMap;
    public bool levelPointsEntrance;
    public bool levelPointsWaypoints;
    public bool levelPointsRoomVolume;
    public bool levelPointsNavmesh;
    public bool levelPointsConnected;
    public bool lightsMax;
    public bool lightsPrefab;
    public bool roomVolumeDoors;
    public bool roomVolumeHeight;
    public bool roomVolumeSpace;
    public bool navmeshConnected;
    public bool navmeshPitfalls;
    public bool valuablesAllTypes;
    public bool valuablesMaxed;
    public bool valuablesSwitch;
    public bool valuablesSwitchNavmesh;
    public bool valuablesTest;
    public bool ModulePropSwitchSetup;
    public bool ModulePropSwitchNavmesh;

    private bool IsCheckedOff =>
        wallsInside && wallsMap
        && levelPointsEntrance && levelPointsWaypoints && levelPointsRoomVolume
        && levelPointsNavmesh && levelPointsConnected
        && lightsMax && lightsPrefab
        && roomVolumeDoors && roomVolumeHeight && roomVolumeSpace
        && navmeshConnected && navmeshPitfalls
        && valuablesAllTypes && valuablesMaxed && valuablesSwitch && valuablesSwitchNavmesh && valuablesTest
        && ModulePropSwitchSetup && ModulePropSwitchNavmesh;

    public void ResetChecklist() => CheckAll(false);

    public void SetAllChecklist() => CheckAll(true);

    private void CheckAll(bool done)
    {
        wallsInside = wallsMap = done;
        levelPointsEntrance = levelPointsWaypoints = levelPointsRoomVolume = done;
        levelPointsNavmesh = levelPointsConnected = done;
        lightsMax = lightsPrefab = done;
        roomVolumeDoors = roomVolumeHeight = roomVolumeSpace = done;
        navmeshConnected = navmeshPitfalls = done;
        valuablesAllTypes = valuablesMaxed = valuablesSwitch = valuablesSwitchNavmesh = valuablesTest = done;
        ModulePropSwitchSetup = ModulePropSwitchNavmesh = done;
    }
}
