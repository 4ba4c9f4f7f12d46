namespace Morvane;

/// <summary>The player's wallet. Gold is the money of a run too, and counts in thousands.</summary>
[Pending]
public static class GameDataStatic
{
    public enum StatesType { gold, gem, maplevel, removeads }

    public static int Gold { get => 5; set { } }

    public static int Gem { get => 20; set { } }

    /// <summary>The most levels that the player ever completed in a run. It never falls.</summary>
    public static int MapLevel { get => 1; set { } }

    public static int RemoveAds { get => 0; set { } }

    public static void Init() { }

    public static void LoadData() { }

    public static void SaveData() { }

    public static void PlayerStatsInit() { }

    public static int GetPlayerStates(StatesType type) => 0;

    public static void SetPlayerStates(StatesType type, int value) { }
}
