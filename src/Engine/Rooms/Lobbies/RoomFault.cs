namespace Morvane.Engine;

/// <summary>
/// Why a way to other players ends, or doesn't begin. The game has the words for each. The numbers go over the network: add
/// at the end.
/// </summary>
public enum RoomFault : byte
{
    None,

    /// <summary>Nobody answers to the code.</summary>
    UnknownCode,

    /// <summary>The address in an invitation or option doesn't answer.</summary>
    SilentAddress,

    /// <summary>This computer has no network.</summary>
    NoNetwork,
    Full,

    /// <summary>A run is being driven.</summary>
    Closed,
    WantsPassword,

    /// <summary>The server has as many rooms as it may.</summary>
    ServerFull,

    /// <summary>All ports are taken.</summary>
    NoPort,

    /// <summary>The other side speaks as another build does.</summary>
    OtherBuild,

    /// <summary>The host can't be his own guest.</summary>
    OwnRoom,
    HostLeft,

    /// <summary>Nothing has come for too long.</summary>
    LineDead,

    /// <summary>The server ends, and says so.</summary>
    ServerOff,

    /// <summary>Thrown out: too much came, or too much of it was broken.</summary>
    Nonsense,

    /// <summary>The same player has joined from elsewhere.</summary>
    Replaced,

    /// <summary>What was typed can't be a code.</summary>
    NoCode,
}

/// <summary>A lobby could not be hosted, found or joined.</summary>
/// <param name="fault">Why.</param>
/// <param name="about">The address or port in question.</param>
public sealed class LobbyException(RoomFault fault, string about = "")
    : Exception(about.Length == 0 ? fault.ToString() : $"{fault}: {about}")
{
    public RoomFault Fault => fault;

    public string About => about;
}
