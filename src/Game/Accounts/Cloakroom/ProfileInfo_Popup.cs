using System.Globalization;
using System.Text;

namespace Morvane;

/// <summary>What a profile tells of a player.</summary>
public sealed class PlayerData
{
    public int level = 1;
    public int wins;
    public int gamesPlayed;
}

/// <summary>Who somebody is: his figure, how deep he got, and a way to have him among one's friends.</summary>
public sealed class ProfileInfo_Popup : Component
{
    [Authored] public MenuButton _befriendButton = null!;
    [Authored] public MenuButton _profileUpdateButton = null!;
    [Authored] public Label _usernameText = null!;

    /// <summary>Empty for who has no clan.</summary>
    [Authored] public Label _clanNameText = null!;
    [Authored] public Label _statsText = null!;

    public GameConnection _connection = null!;
    private PublicCard? shown;

    /// <summary>Whom to show. Set it before the popup opens.</summary>
    public static string UserID
    {
        get => Wardrobe.Instance.profileId;
        set => Wardrobe.Instance.profileId = value;
    }

    public static string GenerateStats(PlayerData data) => new StringBuilder()
        .AppendLine(CultureInfo.InvariantCulture, $"Level: \t{data.level}")
        .AppendLine(CultureInfo.InvariantCulture, $"Wins: \t{data.wins}")
        .AppendLine(CultureInfo.InvariantCulture, $"Games:\t {data.gamesPlayed}")
        .ToString();

    /// <summary>Looks somebody up.</summary>
    public void ShowAsync(string userId) => _connection.Client?.Call<PublicCard[]>(this, "getUsers", new[] { userId }, found =>
    {
        if (found.Length == 0)
            Log.Warning("Couldn't find user with id: " + userId, this);
        else
            Show(found[0]);
    }, refusal =>
    {
        Log.Warning("An error has occured while retrieving user info: " + refusal, this);
        TopCanvasManager.Instance.ShowTip(NakamaManager.Unreachable);
    });

    public void Show(PublicCard user)
    {
        PopulateData(user);
        SetUIAccess(user);
    }

    /// <summary>For the button: tells nobody, and fills the tab of friends.</summary>
    public void Befriend()
    {
        if (shown is { } friend)
        {
            _connection.Client?.Call<PublicCard[]>(
                this, "addFriend", new { id = friend.Id }, _ => SetUIAccess(friend),
                refusal => TopCanvasManager.Instance.ShowTip(refusal.Message));
        }
    }

    /// <summary>For the button.</summary>
    public void ChangeName() => GameMenuManager.Instance.ShowPopup(GameMenuManager.PopupMenuType.ChangeName_Popup);

    /// <summary>The signed-in player is called something else.</summary>
    public void OnAccountUpdated(string name) => _usernameText.Text = ForeignText.Show(name, ForeignText.LongestName);

    protected override void Created()
    {
        _connection = NakamaManager.Instance.GetConnection();
        _befriendButton.Object.IsActive = _profileUpdateButton.Object.IsActive = false;
    }

    protected override void FirstFrame()
    {
        EventManager.AddListener<string>(GameEvent.UserNameEvent, OnAccountUpdated);
        if (UserID == SteamManager.instance.SteamId)
            ShowOwn();

        ShowAsync(UserID);
    }

    protected override void Update()
    {
        if (shown is { } user)
            PlayerAvatarMenu.instance?.playerVisuals.TryLook(user.Head, user.Coat, Wardrobe.ColorOf(user.Color));
    }

    /// <summary>Until the desk answers, or without it: what this computer knows of him. It counts no crowns.</summary>
    private void ShowOwn()
    {
        Show(new PublicCard(UserID, SteamManager.instance.SteamName, BestLevel: 0, BestMoney: 0)
        {
            Head = Wardrobe.Instance.Head,
            Coat = Wardrobe.Instance.Coat,
            Color = DataDirector.instance.ColorGetBody(),
        });
        _statsText.Text = _statsText.Text.Split('\n')[0];
    }

    private void PopulateData(PublicCard user)
    {
        shown = user;
        _usernameText.Text = ForeignText.Show(user.Name, ForeignText.LongestName);
        _clanNameText.Text = ForeignText.Show(user.Group, ForeignText.LongestName);
        // Each desk knows only what was paid there.
        (int best, int runs) = IsOwn(user)
            ? (GameDataStatic.MapLevel, Math.Max(DataDirector.instance.SettingValueFetch(DataDirector.Setting.RunsPlayed), user.Runs))
            : (user.BestLevel, user.Runs);
        int level = Math.Max(best, 1); // where his badge begins, too
        PlayerData data = new() { level = level, wins = user.Crowns, gamesPlayed = runs };
        _statsText.Text = Align(GenerateStats(data));
    }

    /// <summary>No font has a tab.</summary>
    private static string Align(string table) => string.Join('\n', table
        .Split(Environment.NewLine, StringSplitOptions.RemoveEmptyEntries)
        .Select(static line => line.Split('\t') is [var name, var value] ? name.PadRight(8) + value.Trim() : line));

    private static bool IsOwn(PublicCard user) => user.Id == SteamManager.instance.SteamId;

    private void SetUIAccess(PublicCard user)
    {
        bool isOwn = IsOwn(user);
        _profileUpdateButton.Object.IsActive = isOwn;
        if (!isOwn)
            CanBeFriendAsync(user);
    }

    /// <summary>Offers to befriend him, unless he is a friend already.</summary>
    private void CanBeFriendAsync(PublicCard user)
    {
        _connection.Client?.Call<PublicCard[]>(
            this, "listFriends", new { },
            friends => _befriendButton.Object.IsActive = friends.All(friend => friend.Id != user.Id), refusal =>
            {
                Log.Error("Couldn't retrieve friends list: " + refusal.Message, this);
                _befriendButton.Object.IsActive = false;
            });
    }
}

/// <summary>What closes a popup whose content isn't a <see cref="PanelController"/>.</summary>
public sealed class ProfileFrame : PanelController
{
    protected override void Update()
    {
        if (Page is { WantsBack: true })
            Hide();
    }
}
