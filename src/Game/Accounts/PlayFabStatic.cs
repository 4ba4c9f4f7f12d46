using System.Runtime.InteropServices;

namespace Morvane;

/// <summary>The player's account as the rest of the game asks for it: his id, what all players may read, his own notes.</summary>
public static partial class PlayFabStatic
{
    private const string Notes = "user_notes";

    /// <summary>Empty before the login, and after one that failed.</summary>
    public static string playFabId => State.Id;

    public static string PlayFabID => playFabId;

    /// <summary>Whose files they are; empty before the login.</summary>
    public static string entityId => State.EntityId;

    public static string entityType => State.EntityType;

    /// <summary>Always empty: a line proves who is on it.</summary>
    public static string entityToken => "";

    /// <summary>Hears how the login went.</summary>
    public static Action<bool>? ActionFunc
    {
        get => State.OnLogin;
        set => State.OnLogin = value;
    }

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
    /// <param name="onDone">Called once, in a later frame.</param>
    public static void Start(string CustomIdValue, Action<bool>? onDone)
    {
        ActionFunc = onDone;
        State.Run(LogIn(CustomIdValue));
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
            titleDataDic = data;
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
        client.Ask<int>(State, DeskQuestion.WriteObjects, notes, _ =>
        {
            Log.Info("Successfully updated user data");
            onDone(true);
        }, refusal =>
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

            Log.Info(notes.Length > 0 ? $"Got user data: result.Data.Count: {notes.Length}" : "Got user data: No Ancestor");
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

    /// <summary>Tells what has happened, and to whom. What would replace one of its own entries isn't sent.</summary>
    public static void SendEvent(string eventName, string state, string parma)
    {
        try
        {
            SendCustomEvent(eventName, new OrderedDictionary<string, object>
            {
                { state, parma },
                { "version", BuildManager.instance?.version.title ?? "" },
                { "username", ChannelSDKManager.uName },
                { "openid", ChannelSDKManager.uid },
                { "channel", ChannelSDKManager.uChannel },
                { "playfabid", playFabId },
                { "dev", RuntimeInformation.OSDescription },
            });
        }
        catch (ArgumentException error)
        {
            Log.Warning(error.Message);
        }
    }

    private static IEnumerator<Wait> LogIn(string customId)
    {
        yield return Wait.NextFrame;
        if (Client is not { } client)
        {
            Log.Info($"Nobody can log {customId} in yet.");
            ActionFunc?.Invoke(false);
            yield break;
        }

        client.Ask<DeskAccount>(State, DeskQuestion.Account, "", account =>
        {
            State.Id = account.Id;
            Log.Info($"Welcome, {account.Id}.");
            ActionFunc?.Invoke(false);
            GetTitleData((Action?)null);
            (State.EntityId, State.EntityType) = (account.Id, "player");
        }, refusal =>
        {
            Log.Warning(refusal.Message);
            ActionFunc?.Invoke(false);
        });
    }
}

/// <summary>Holds what one world knows of its player's account.</summary>
internal sealed class AccountNotes : YSingleton<AccountNotes>
{
    public string Id { get; set; } = "";

    public string EntityId { get; set; } = "";

    public string EntityType { get; set; } = "";

    public Action<bool>? OnLogin { get; set; }

    public IReadOnlyDictionary<string, string>? TitleData { get; set; }

    public Dictionary<string, string>? UserData { get; set; }

    public int FilesUnderWay { get; set; }

    public string ActiveFile { get; set; } = "";

    public byte[]? Uploaded { get; set; }

    public byte[]? Downloaded { get; set; }

    public void Run(IEnumerator<Wait> steps) => StartRoutine(steps);

    protected override void Created()
    {
        base.Created();
        Object.RunsWhileHalted = true;
    }
}
