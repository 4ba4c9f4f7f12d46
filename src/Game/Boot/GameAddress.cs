namespace Morvane;

/// <summary>Pages about the game, as far as whoever publishes it has any.</summary>
public static class GameAddress
{
    /// <summary>Where players say how they like it.</summary>
    public static readonly string Reviews = BuildSetting.Get("ReviewAddress");

    /// <summary>What the publisher does with what he knows of players.</summary>
    public static readonly string Privacy = BuildSetting.Get("PrivacyAddress");

    /// <summary>Where a state keeps its record of the game.</summary>
    public static readonly string Record = BuildSetting.Get("RecordAddress");

    /// <summary>A page that is always there.</summary>
    public static readonly string Probe = BuildSetting.Get("ProbeAddress");
}
