using System.Globalization;
using System.Text.Json;

namespace Morvane;

/// <summary>Counts what may be done only a few times a day.</summary>
public static class DailyTaskManager
{
    public const string DeliveryAdsKey = "DeliveryAdsKey";
    public const int DeliveryAdsMaxCount = 3;

    private const string TaskDataKey = "DailyTaskData";

    private static readonly JsonSerializerOptions format = new() { IncludeFields = true };

    /// <summary>What was done on a day.</summary>
    public sealed class TaskData
    {
        public string date = "";
        public Dictionary<string, int> taskCounts = [];
    }

    /// <summary>The counts of today; none on a new day.</summary>
    public static TaskData LoadTaskData()
    {
        string today = DateTime.UtcNow.ToLocalTime().ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
        return Read(World.Current.Preferences.GetString(TaskDataKey)) is { taskCounts: not null } stored && stored.date == today
            ? stored
            : new TaskData { date = today };
    }

    public static void SaveTaskData(TaskData data)
    {
        World.Current.Preferences.Set(TaskDataKey, JsonSerializer.Serialize(data, format));
        World.Current.Preferences.Flush();
    }

    public static void AddTaskCount(string taskKey)
    {
        TaskData data = LoadTaskData();
        data.taskCounts[taskKey] = data.taskCounts.GetValueOrDefault(taskKey) + 1;
        SaveTaskData(data);
    }

    /// <summary>How often it was done today.</summary>
    public static int GetRemainingExecutions(string taskKey) => LoadTaskData().taskCounts.GetValueOrDefault(taskKey);

    public static bool CanExecutions(string taskKey) =>
        taskKey == DeliveryAdsKey && GetRemainingExecutions(taskKey) < DeliveryAdsMaxCount;

    private static TaskData? Read(string text)
    {
        try
        {
            return text.Length > 0 ? JsonSerializer.Deserialize<TaskData>(text, format) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
