namespace Morvane;

public sealed partial class StatsManager
{
    /// <summary>Every table that is shared and saved, by name, in the order of registration.</summary>
    public OrderedDictionary<string, OrderedDictionary<string, int>> dictionaryOfDictionaries = [];

    // Of the run.
    public OrderedDictionary<string, int> runStats = [];

    // By the name of an item.
    public OrderedDictionary<string, int> itemsPurchased = [];
    public OrderedDictionary<string, int> itemsPurchasedTotal = [];
    public OrderedDictionary<string, int> itemsUpgradesPurchased = [];
    public OrderedDictionary<string, int> itemBatteryUpgrades = [];

    // By the id of a player.
    public OrderedDictionary<string, int> playerHealth = [];
    public OrderedDictionary<string, int> playerUpgradeHealth = [];
    public OrderedDictionary<string, int> playerUpgradeStamina = [];
    public OrderedDictionary<string, int> playerUpgradeExtraJump = [];
    public OrderedDictionary<string, int> playerUpgradeLaunch = [];
    public OrderedDictionary<string, int> playerUpgradeMapPlayerCount = [];
    public OrderedDictionary<string, int> playerColor = [];
    public OrderedDictionary<string, int> playerUpgradeSpeed = [];
    public OrderedDictionary<string, int> playerUpgradeStrength = [];
    public OrderedDictionary<string, int> playerUpgradeRange = [];
    public OrderedDictionary<string, int> playerUpgradeThrow = [];

    /// <summary>The hash of what a slot holds; -1 for nothing.</summary>
    public OrderedDictionary<string, int> playerInventorySpot1 = [];
    public OrderedDictionary<string, int> playerInventorySpot2 = [];
    public OrderedDictionary<string, int> playerInventorySpot3 = [];
    public OrderedDictionary<string, int> playerHasCrown = [];

    /// <summary>By the name of a single item, such as "Item Cart Medium/1": its place in the catalogue.</summary>
    public OrderedDictionary<string, int> item = [];

    /// <summary>By the name of a single item.</summary>
    public OrderedDictionary<string, int> itemStatBattery = [];

    /// <summary>1 when the item of a slot is back with its player in this scene. Neither saved nor shared.</summary>
    public Dictionary<string, int> playerInventorySpot1Taken = [];
    public Dictionary<string, int> playerInventorySpot2Taken = [];
    public Dictionary<string, int> playerInventorySpot3Taken = [];

    public List<string> doNotSaveTheseDictionaries =
        [nameof(playerInventorySpot1), nameof(playerInventorySpot2), nameof(playerInventorySpot3), nameof(playerColor)];

    public List<OrderedDictionary<string, int>> AllDictionariesWithPrefix(string prefix)
    {
        List<OrderedDictionary<string, int>> found = [];
        foreach ((string name, OrderedDictionary<string, int> table) in dictionaryOfDictionaries)
        {
            if (name.StartsWith(prefix, StringComparison.Ordinal))
                found.Add(table);
        }

        return found;
    }

    /// <summary>Sets every value of a table.</summary>
    public void DictionaryFill(string dictionaryName, int value)
    {
        OrderedDictionary<string, int> table = dictionaryOfDictionaries[dictionaryName];
        for (int i = 0; i < table.Count; i++)
            table.SetAt(i, value);
    }

    /// <summary>Changes a value that exists.</summary>
    public void DictionaryUpdateValue(string dictionaryName, string key, int value)
    {
        if (dictionaryOfDictionaries.TryGetValue(dictionaryName, out OrderedDictionary<string, int>? table)
            && table.ContainsKey(key))
        {
            table[key] = value;
        }
    }

    /// <summary>So many of them the game itself has. Others, which a stored run has brought, come after them.</summary>
    internal int KnownTables { get; private set; }

    private void RegisterTables() => dictionaryOfDictionaries = new()
    {
        [nameof(runStats)] = runStats,
        [nameof(itemsPurchased)] = itemsPurchased,
        [nameof(itemsPurchasedTotal)] = itemsPurchasedTotal,
        [nameof(itemsUpgradesPurchased)] = itemsUpgradesPurchased,
        [nameof(itemBatteryUpgrades)] = itemBatteryUpgrades,
        [nameof(playerHealth)] = playerHealth,
        [nameof(playerUpgradeHealth)] = playerUpgradeHealth,
        [nameof(playerUpgradeStamina)] = playerUpgradeStamina,
        [nameof(playerUpgradeExtraJump)] = playerUpgradeExtraJump,
        [nameof(playerUpgradeLaunch)] = playerUpgradeLaunch,
        [nameof(playerUpgradeMapPlayerCount)] = playerUpgradeMapPlayerCount,
        [nameof(playerColor)] = playerColor,
        [nameof(playerUpgradeSpeed)] = playerUpgradeSpeed,
        [nameof(playerUpgradeStrength)] = playerUpgradeStrength,
        [nameof(playerUpgradeRange)] = playerUpgradeRange,
        [nameof(playerUpgradeThrow)] = playerUpgradeThrow,
        [nameof(playerInventorySpot1)] = playerInventorySpot1,
        [nameof(playerInventorySpot2)] = playerInventorySpot2,
        [nameof(playerInventorySpot3)] = playerInventorySpot3,
        [nameof(playerHasCrown)] = playerHasCrown,
        [nameof(item)] = item,
        [nameof(itemStatBattery)] = itemStatBattery,
    };
}
