namespace Morvane;

/// <summary>Tells in which rooms an object is.</summary>
[Pending]
public sealed class RoomVolumeCheck : Component
{
    public List<RoomVolume> CurrentRooms = [];
    public bool inTruck;
    public bool inExtractionPoint;

    /// <summary>Goes on after the first test.</summary>
    public bool Continuous = true;

    /// <summary>Seconds for which the last answer holds.</summary>
    public float PauseCheckTimer;

    public int Mask;

    /// <summary>The middle of the tested box, in the object's own frame.</summary>
    public Vector3 CheckPosition = Vector3.One;

    /// <summary>The size of the tested box; zero takes the object's scale.</summary>
    public Vector3 currentSize = Vector3.One;

    /// <summary>It belongs to a player.</summary>
    public bool player;

    public bool checkActive;

    /// <summary>Tests now.</summary>
    public void CheckSet() { }

    /// <summary>Goes on testing, unless it does.</summary>
    public void CheckStart() { }
}
