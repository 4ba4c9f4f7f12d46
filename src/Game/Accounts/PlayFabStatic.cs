namespace Morvane;

/// <summary>The player's account as the rest of the game asks for it: his id, what all players may read, his own notes.</summary>
public static class PlayFabStatic
{
    private const string Notes = "user_notes";

    /// <summary>Empty before the login, and after one that failed.</summary>
    public static string playFabId => State.Id;

    public static string PlayFabID => playFabId;

    /// <summary>What the desk tells to all players; null until it has.</summary>
    public static IReadOnlyDictionary<string, string>? titleDataDic
    {
        get => State.TitleData;
        set => State.TitleData = value;
    }

    /// <summary>The player's notes as they were read last.</summary>
    public static IReadOnlyDictionary<string, string>? userDataDic => State.UserData;

    private static AccountNotes State => AccountNotes.Instance;

    private static DeskClient? Client => NakamaManager.Instance.GetConnection().Client;

    /// <summary>Logs in. The callback always hears false, for the game goes on in either case.</summary>
    /// <param name="CustomIdValue">Who the player says he is. The desk believes his signature only.</param>
    /// <param name="onDone">Called once.</param>
    public static void Start(string CustomIdValue, Action<bool>? onDone)
    {
        if (Client is not { } client)
        {
            Log.Warning($"Nobody can log {CustomIdValue} in.");
            onDone?.Invoke(false);
            return;
        }

        client.Ask<DeskAccount>(State, DeskQuestion.Account, "", account =>
        {
            State.Id = account.Id;
            onDone?.Invoke(false);
            GetTitleData((Action?)null);
        }, refusal =>
        {
            Log.Warning(refusal.Message);
            onDone?.Invoke(false);
        });
    }

    /// <summary>Reads the title data anew; what was known stays if that fails.</summary>
    public static void GetTitleData(Action? onDone)
    {
        if (Client is not { } client)
        {
            onDone?.Invoke();
            return;
        }

        client.Ask<Dictionary<string, string>>(State, DeskQuestion.TitleData, "", data =>
        {
            State.TitleData = data;
            onDone?.Invoke();
        }, refusal =>
        {
            Log.Warning("GetTitleData == " + refusal.Message);
            onDone?.Invoke();
        });
    }

    /// <summary>What is known of a key now; empty for nothing.</summary>
    public static string GetTitleData(string key) => titleDataDic?.GetValueOrDefault(key) ?? "";

    public static void SetUserData(IReadOnlyDictionary<string, string> data, Action<bool> onDone)
    {
        if (playFabId.Length == 0 || Client is not { } client)
        {
            onDone(false);
            return;
        }

        StorageObject[] notes = [.. data.Select(static entry => new StorageObject(Notes, entry.Key, entry.Value))];
        client.Ask<int>(State, DeskQuestion.WriteObjects, notes, _ => onDone(true), refusal =>
        {
            Log.Warning(refusal.Message);
            onDone(false);
        });
    }

    /// <summary>Hears false also if there are no notes.</summary>
    public static void GetUserData(Action<bool> onDone)
    {
        if (Client is not { } client)
        {
            onDone(false);
            return;
        }

        client.Ask<StorageObject[]>(State, DeskQuestion.ReadObjects, new StorageObject(Notes, ""), notes =>
        {
            if (notes.Length > 0)
                State.UserData = notes.ToDictionary(static note => note.Key, static note => note.Value);

            onDone(notes.Length > 0);
        }, refusal =>
        {
            Log.Warning("Got error retrieving user data: " + refusal.Message);
            onDone(false);
        });
    }

    /// <summary>Events go no farther than the log of this computer.</summary>
    public static void SendCustomEvent(string eventName, IReadOnlyDictionary<string, object> body) =>
        Log.Info($"{eventName}: {string.Join(", ", body.Select(static entry => $"{entry.Key} {entry.Value}"))}");

    public static void SendEvent(string eventName, string state, string parma)
    {
        try
        {
            SendCustomEvent(eventName, new Dictionary<string, object>
            {
                { state, parma }, { "version", BuildManager.instance?.version.title ?? "" }, { "playfabid", playFabId },
            });
        }
        catch (ArgumentException error)
        {
            Log.Warning(error.Message);
        }
    }
}

/// <summary>Holds what one world knows of its player's account.</summary>
internal sealed class AccountNotes : YSingleton<AccountNotes>
{
    public string Id { get; set; } = "";

    public IReadOnlyDictionary<string, string>? TitleData { get; set; }

    public Dictionary<string, string>? UserData { get; set; }
}
