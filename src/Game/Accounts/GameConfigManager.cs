using System.Globalization;
using System.Text.Json;

namespace Morvane;

/// <summary>The tables of what can be owned and bought. They are read once.</summary>
public sealed class GameConfigManager : YSingleton<GameConfigManager>
{
    private const string ConfigPathPrefix = "config/";

    internal static readonly JsonSerializerOptions format = new() { IncludeFields = true };

    public Dictionary<string, CharacterConfig> Characters { get; set; } = [];

    public Dictionary<string, SkillConfig> Skills { get; set; } = [];

    public Dictionary<string, ItemConfig> Items { get; set; } = [];

    public Dictionary<string, QuestConfig> Quests { get; set; } = [];

    public Dictionary<string, LevelConfig> Levels { get; set; } = [];

    public Dictionary<int, UserLevelExpConfig> UserLevelExp { get; set; } = [];

    public Dictionary<string, LeaderboardConfig> Leaderboards { get; set; } = [];

    public Dictionary<string, AchievementConfig> Achievements { get; set; } = [];

    public Dictionary<string, EventConfig> Events { get; set; } = [];

    public Dictionary<string, ShopConfig> ShopItems { get; set; } = [];

    public Dictionary<string, RechargeConfig> RechargeTiers { get; set; } = [];

    public List<AnnouncementConfig> Announcements { get; set; } = [];

    public CharacterConfig? GetCharacter(string id) => Characters.GetValueOrDefault(id);

    public ItemConfig? GetItem(string id) => Items.GetValueOrDefault(id);

    public SkillConfig? GetSkill(string id) => Skills.GetValueOrDefault(id);

    /// <summary>-1 for a level that has no row.</summary>
    public long GetExpForLevel(int level) => UserLevelExp.GetValueOrDefault(level)?.ExpRequired ?? -1;

    public List<AnnouncementConfig> GetActiveAnnouncements(DateTime currentTime) =>
        Announcements.FindAll(news => TimeOf(news.StartTime) <= currentTime && currentTime <= TimeOf(news.EndTime));

    /// <summary>The rows of a table without its header; none if it can't be read.</summary>
    public List<T> LoadConfigData<T>(string resourcePath) => LoadConfigData<T>(resourcePath, static _ => { });

    /// <param name="resourcePath">Without its ending.</param>
    /// <param name="check">Throws a <see cref="JsonException"/> for what is as wrong as a typing error: then the file is set aside.</param>
    private List<T> LoadConfigData<T>(string resourcePath, Action<List<T>> check)
    {
        string file = $"Resources/{resourcePath}.json";
        try
        {
            List<T>? rows = World.Resources.Read(resourcePath + ".json", text =>
            {
                List<T>? read = JsonSerializer.Deserialize<List<T>>(text, format);
                check(read ?? []);
                return read;
            });
            if (rows is null)
            {
                Log.Error("Config file not found at " + file, this);
                return [];
            }

            if (rows.Count > 0)
                return rows[1..].FindAll(static row => row is not null);

            Log.Warning($"Config file at {file} is empty or invalid format.", this);
        }
        catch (JsonException error)
        {
            Log.Error($"Failed to parse JSON from {file}: {error.Message}", this);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"An unexpected error occurred while loading {file}: {error.Message}", this);
        }

        return [];
    }

    protected override void Created()
    {
        base.Created();
        if (Instance == this)
            LoadAllGameData();
    }

    private void LoadAllGameData()
    {
        Log.Info("Loading Game Data...", this);
        try
        {
            Characters = Load<CharacterConfig, string>(static row => row.ID);
            Skills = Load<SkillConfig, string>(static row => row.ID);
            Items = Load<ItemConfig, string>(static row => row.ID);
            Quests = Load<QuestConfig, string>(static row => row.ID);
            Levels = Load<LevelConfig, string>(static row => row.ID);
            UserLevelExp = Load<UserLevelExpConfig, int>(static row => row.Level);
            Leaderboards = Load<LeaderboardConfig, string>(static row => row.ID);
            Achievements = Load<AchievementConfig, string>(static row => row.ID);
            Events = Load<EventConfig, string>(static row => row.ID);
            ShopItems = Load<ShopConfig, string>(static row => row.ProductID);
            RechargeTiers = Load<RechargeConfig, string>(static row => row.ID);
            Announcements =
            [
                .. LoadConfigData<AnnouncementConfig>(ConfigPathPrefix + nameof(AnnouncementConfig))
                    .OrderByDescending(static news => news.Priority).ThenByDescending(static news => TimeOf(news.StartTime)),
            ];
            Log.Info($"Loaded {Characters.Count} Characters, {Skills.Count} Skills, {Items.Count} Items, etc.", this);
        }
        catch (Exception error) when (error is ArgumentException or FormatException)
        {
            Log.Error($"Failed to load game data: {error.Message}\n{error.StackTrace}", this);
        }
    }

    private Dictionary<TKey, TRow> Load<TRow, TKey>(Func<TRow, TKey?> key) where TKey : notnull =>
        LoadConfigData<TRow>(ConfigPathPrefix + typeof(TRow).Name, rows => CheckKeys(rows, key)).ToDictionary(row => key(row)!);

    private static void CheckKeys<TRow, TKey>(List<TRow> rows, Func<TRow, TKey?> key)
    {
        HashSet<TKey> known = [];
        foreach (TRow row in rows.Skip(1))
        {
            if (row is not null && (key(row) is not { } own || !known.Add(own)))
                throw new JsonException($"a {typeof(TRow).Name} has no key, or that of another");
        }
    }

    private static DateTime TimeOf(string? text) => DateTime.Parse(text ?? "", CultureInfo.InvariantCulture);
}
