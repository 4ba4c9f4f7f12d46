namespace Morvane;

/// <summary>
/// The player's wallet. Gold is the money of a run too, and counts in thousands. It is saved together with the run.
/// </summary>
public static class GameDataStatic
{
    public enum StatesType { gold, gem, maplevel, removeads }

    /// <summary>How the record is called in the save file.</summary>
    public const string RecordKey = "PlayerStats";

    private const string ReceiptsKey = "Receipts";
    private const int MostReceipts = 500;
    private const int GoldUnit = 1000;
    private const int MostGold = int.MaxValue / GoldUnit;

    /// <summary>Given to every new player.</summary>
    public const int FirstGold = 5;

    /// <summary>What a new player has.</summary>
    private static readonly (StatesType Type, int Value)[] defaults =
    [
        (StatesType.gold, FirstGold * GoldUnit), (StatesType.gem, 20), (StatesType.maplevel, 1), (StatesType.removeads, 0),
    ];

    /// <summary>Asked for in every frame, they would be made anew each time.</summary>
    private static readonly string[] names = Enum.GetNames<StatesType>();

    public static int Gold
    {
        get => GetPlayerStates(StatesType.gold) / GoldUnit;
        set
        {
            int gold = Math.Clamp(value, 0, MostGold);
            SetPlayerStates(StatesType.gold, gold * GoldUnit);
            EventManager.TriggerEvent(GameEvent.UpdateGolds, gold);
        }
    }

    public static int Gem
    {
        get => GetPlayerStates(StatesType.gem);
        set
        {
            SetPlayerStates(StatesType.gem, value);
            EventManager.TriggerEvent(GameEvent.UpdateGems, value);
        }
    }

    /// <summary>The most levels that the player ever completed in a run. It never falls.</summary>
    public static int MapLevel
    {
        get => GetPlayerStates(StatesType.maplevel);
        set => SetPlayerStates(StatesType.maplevel, Math.Max(value, MapLevel));
    }

    public static int RemoveAds
    {
        get => GetPlayerStates(StatesType.removeads);
        set => SetPlayerStates(StatesType.removeads, value);
    }

    private static Dictionary<string, int> Stats => Wallet.Instance.PlayerStats;

    /// <summary>Makes the wallet and its managers when the program starts, so that none is made in the middle of play.</summary>
    public static void Init()
    {
        _ = Wallet.Instance;
        SensitiveWordUtil.InitSensitiveWordMap(World.Current.Resources.ReadText("sensitiveword.txt"));
        _ = (GameValueManager.Instance, IAPMoneyManager.Instance, IAPManager.Instance, AdsManager.Instance, WebPayManager.Instance,
            NakamaManager.Instance, InventoryManager.Instance, Wardrobe.Instance, PromisedRewards.Instance);
        GameShieldManager.Instance.Init();
    }

    /// <summary>What is to be saved.</summary>
    public static IReadOnlyDictionary<string, int> Record() => Stats;

    /// <summary>Reads the wallet; a new player's is saved at once.</summary>
    public static void LoadData()
    {
        Dictionary<string, int> stored = SaveFile.Read<Dictionary<string, int>>(RecordKey, []);
        Stats.Clear();
        foreach ((string key, int value) in stored)
            Stats[key] = value;

        if (stored.Count > 0)
            return;

        PlayerStatsInit();
        SaveData();
    }

    public static void SaveData() => SaveFile.Write(new Dictionary<string, object> { [RecordKey] = Stats });

    /// <summary>Changes and saves what the player really has. Who practises goes on with his play money.</summary>
    internal static void ChangeOwn(Action change)
    {
        if (StatsManager.instance is not { IsPractice: true })
        {
            change();
            return;
        }

        int playMoney = Gold;
        LoadData();
        change();
        Gold = playMoney;
    }

    /// <summary>Is there already what this receipt was for?</summary>
    internal static bool HasReceipt(string receipt) => SaveFile.Read<List<string>>(ReceiptsKey, []).Contains(receipt);

    /// <summary>
    /// Saves the wallet when a reward has come: it stays, even if the program is killed now. Never is it in the file without its receipt,
    /// nor the wallet without the run in which it was spent.
    /// </summary>
    /// <param name="receipt">Empty for a reward that comes only once.</param>
    internal static void SaveReward(string receipt)
    {
        Dictionary<string, object> record = StatsManager.instance is { IsOwnRun: true } run ? run.Record() : [];
        record[RecordKey] = Stats;
        if (receipt.Length > 0)
            record[ReceiptsKey] = SaveFile.Read<List<string>>(ReceiptsKey, []).TakeLast(MostReceipts - 1).Append(receipt).ToList();

        SaveFile.Write(record);
    }

    /// <summary>Adds what the record lacks.</summary>
    public static void PlayerStatsInit()
    {
        foreach ((StatesType type, int value) in defaults)
            Stats.TryAdd(type.ToString(), value);
    }

    public static int GetPlayerStates(StatesType type) => Stats.GetValueOrDefault(names[(int)type]);

    public static void SetPlayerStates(StatesType type, int value) => Stats[names[(int)type]] = value;
}

/// <summary>Holds the record of one world.</summary>
internal sealed class Wallet : YSingleton<Wallet>
{
    public Dictionary<string, int> PlayerStats { get; } = [];

    protected override void Created()
    {
        base.Created();
        if (Instance == this)
            GameDataStatic.LoadData();
    }
}
