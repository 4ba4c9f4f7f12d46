namespace Morvane;

/// <summary>The space of a room, felt through the box triggers below it.</summary>
[Pending]
public sealed class RoomVolume : Component
{
    public bool Truck;
    public bool Extraction;
    public ReverbPreset? ReverbPreset;
    public RoomAmbience? RoomAmbience;
    public Module? Module;
    public MapModule? MapModule;

    /// <summary>A player has been inside.</summary>
    public bool Explored;

    public void SetExplored() => Explored = true;
}

/// <summary>How loud the level's ambience is in a room.</summary>
public sealed class RoomAmbience
{
    public float volume = 1f;
}
