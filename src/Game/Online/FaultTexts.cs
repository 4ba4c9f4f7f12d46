namespace Morvane;

/// <summary>What players read when a way to their friends fails. The words of libraries go to the log.</summary>
public static class FaultTexts
{
    /// <summary>For who leaves a level, and for who loses his line in it.</summary>
    public const string NoWayBack = "You can't rejoin until the next lobby.";

    /// <param name="fault">What failed.</param>
    /// <param name="about">The address in question.</param>
    public static string Of(RoomFault fault, string about = "") => fault switch
    {
        RoomFault.UnknownCode =>
            "Nobody here knows that code. Is it today's? A friend in another house has a long one with an @.",
        RoomFault.NoCode => "That is no code: it has eight letters and digits, and no vowels. Have it read out again.",
        RoomFault.SilentAddress =>
            $"{about} doesn't answer. Is it spelled right? Its router must let UDP {Invitation.FirstPort} through.",
        RoomFault.NoNetwork => "This computer isn't connected to anything.",
        RoomFault.Full => "The truck is full. Six is the limit.",
        RoomFault.Closed => "They have driven off. Their code works again when they are back in the lobby.",
        RoomFault.WantsPassword => "The server wants its password.",
        RoomFault.ServerFull => "The server is full. Host on this computer?",
        RoomFault.NoPort =>
            $"No free port between {Invitation.FirstPort} and {Invitation.LastPort}. Is another game open?",
        RoomFault.OtherBuild => "They play another version of the game.",
        RoomFault.OwnRoom => "That is your own truck. You are in it already.",
        RoomFault.HostLeft => "Host disconnected",
        RoomFault.LineDead => "the line went dead.",
        RoomFault.ServerOff => "the server was switched off.",
        RoomFault.Nonsense => "you were thrown out, for your game talked nonsense. Start it again.",
        RoomFault.Replaced => "you have joined from another window.",
        _ => "",
    };
}
