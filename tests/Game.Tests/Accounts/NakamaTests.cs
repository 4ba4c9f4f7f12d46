using Morvane.Accounts;

namespace Morvane.Tests;

/// <summary>What the game relies on at the desk of accounts, asked as the game asks.</summary>
public sealed class NakamaTests
{
    [Fact]
    public void TitleDataAndNotesComeLater_AndTheLoginAlwaysSaysFalse()
    {
        using TestGame game = new TestGame("MainMenu").Begin();
        bool? login = null;
        PlayFabStatic.titleDataDic = null;
        PlayFabStatic.Start("somebody", ok => login = ok);
        Assert.Null(login);
        Assert.True(game.RunUntil(() => login == false && PlayFabStatic.titleDataDic is not null));
        Assert.Equal(SteamManager.instance.SteamId, PlayFabStatic.playFabId);
        Assert.Equal("", PlayFabStatic.GetTitleData("ratelevel"));

        bool? hasNotes = null;
        PlayFabStatic.SetUserData(
            new Dictionary<string, string> { ["tea"] = "black" }, _ => PlayFabStatic.GetUserData(ok => hasNotes = ok));
        Assert.True(game.RunUntil(() => hasNotes == true));
        Assert.Equal("black", PlayFabStatic.userDataDic!["tea"]);
    }

    [Fact]
    public void OneFileAtATimeIsKept()
    {
        using TestGame game = new TestGame("MainMenu").Begin();
        Assert.True(game.RunUntil(static () => PlayFabStatic.playFabId.Length > 0));
        PlayFabStatic.upLoadData = [1, 2, 3];
        PlayFabStatic.UploadFile("diary");
        Assert.Throws<InvalidOperationException>(() => PlayFabStatic.LoadFiles("diary"));
        Assert.True(game.RunUntil(static () => PlayFabStatic.GlobalFileLock == 0));
        PlayFabStatic.LoadFiles("diary");
        Assert.True(game.RunUntil(static () => PlayFabStatic.GlobalFileLock == 0));
        Assert.Equal([1, 2, 3], PlayFabStatic.downLoadData!);

        // The program ended in the middle of an earlier transfer.
        bool isAnnounced = false;
        DeskClient client = NakamaManager.Instance.GetConnection().Client!;
        client.Call<string>(NakamaManager.Instance, "announceFile", new { name = "diary" }, _ => isAnnounced = true, static _ => { });
        Assert.True(game.RunUntil(() => isAnnounced));
        PlayFabStatic.upLoadData = [4];
        PlayFabStatic.UploadFile("diary");
        Assert.True(game.RunUntil(static () => PlayFabStatic.GlobalFileLock == 0));
        PlayFabStatic.LoadFiles("diary");
        Assert.True(game.RunUntil(static () => PlayFabStatic.GlobalFileLock == 0));
        Assert.Equal([4], PlayFabStatic.downLoadData!);
    }

    /// <summary>The player's own desk works on a thread of the game, which an error would end.</summary>
    [Fact]
    public void AMistakeOfTheDeskIsRefused()
    {
        using TestGame game = new TestGame("MainMenu").Begin();
        var client = DeskClient.Here("", "no table", hasThread: true);
        DeskException? refusal = null;
        client.SignIn(NakamaManager.Instance, PlayerIdentity.Take(""), "Whisk", static _ => { }, static _ => { });
        client.Call<bool>(NakamaManager.Instance, "rpcPurchaseItem", new { ProductID = "pail" }, static _ => { }, error => refusal = error);
        Assert.True(game.RunUntil(() =>
        {
            client.Receive();
            return refusal is not null;
        }, 1000f));
        Assert.Equal(500, refusal!.StatusCode);
    }

    [Fact]
    public void AMatchIsHostedLeftAndLost()
    {
        using TestGame game = new TestGame("MainMenu").Begin();
        var relay = World.Current.Templates.Add("Relay", static item => item.Add<NakamaRelayManager>()).Create().Get<NakamaRelayManager>();
        List<string> said = [];
        relay.ShowConnectionFunc += said.Add;
        relay.HideConnectionFunc += () => said.Add("hidden");
        relay.ShowTipsFunc += said.Add;
        relay.DisConnectFunc += () => said.Add("disconnected");
        relay.SendMatchState(1, "nobody hears it");
        Assert.True(game.RunUntil(() => relay.PlayerId.Length > 0 && relay.socket!.IsConnected));
        said.Clear();

        relay.HostMatch(static _ => { });
        Assert.True(game.RunUntil(() => relay.currentMatch is not null));
        string first = relay.currentMatch!.Id;
        relay.HostMatch(static _ => { });
        Assert.True(game.RunUntil(() => relay.currentMatch is { } next && next.Id != first));
        IReadOnlyList<DeskMatch> found = [];
        relay.GetLobbiesList(matches => found = matches, 10, false, null, null, "");
        Assert.True(game.RunUntil(() => found.Count > 0));
        Assert.Equal(relay.currentMatch.Id, Assert.Single(found).Id);

        said.Clear();
        relay.JoinMatchById(first, static _ => { });
        Assert.True(game.RunUntil(() => said.Count == 4));
        Assert.Equal(["Trying To Join Match", "Join Match Fail: Match not found", "hidden", "disconnected"], said);
        Assert.Null(relay.currentMatch);
    }

    [Fact]
    public void ALevelIsPaidLater_IfTheDeskWasNotThere()
    {
        using var game = new TestGame("MainMenu");
        Wardrobe.Instance.ReportLevel(7, 3);
        game.Begin();
        long stamps = 0;
        Assert.True(game.RunUntil(() =>
        {
            InventoryManager.Instance.GetWalletAmount("Stamp", amount => stamps = amount);
            return stamps == 3;
        }));
        Assert.Equal("[]", game.World.Preferences.GetString("levels to report"));
    }

    /// <summary>It takes so many a minute, and may be out for a moment.</summary>
    [Fact]
    public void WhatADeskRefusesForNowIsToldAgain()
    {
        using TestGame game = new TestGame("MainMenu").Begin();
        GameConnection connection = NakamaManager.Instance.GetConnection();
        DeskClient desk = connection.Client!;
        var closed = DeskClient.Here("", "no table", hasThread: false);
        connection.Init(closed, connection.Socket!, connection.Account, connection.Session!);
        Wardrobe.Instance.ReportLevel(7, 3);
        Wardrobe.Instance.ReportCrown(7);
        closed.Receive();
        connection.Init(desk, connection.Socket!, connection.Account, connection.Session!);
        game.Run(61f);
        PublicCard? card = null;
        desk.Call<PublicCard[]>(
            Wardrobe.Instance, "getUsers", new[] { connection.Session!.UserId }, found => card = found[0], static _ => { });
        Assert.True(game.RunUntil(() => card is not null));
        Assert.Equal((3, 1), (card!.BestLevel, card.Crowns));
        Assert.Equal("[]", game.World.Preferences.GetString("levels to report"));
    }

    /// <summary>No server hears of a player who hasn't agreed to it.</summary>
    [Fact]
    public void WhoStaysHereKeepsHisAccountHere()
    {
        using var game = new TestGame("MainMenu");
        NakamaManager.Instance.Address = "accounts.example.org";
        game.Begin();
        Assert.True(game.RunUntil(static () => Asked() is not null));
        Assert.Null(NakamaManager.Instance.GetConnection().Client);
        Asked()?.Refuse();
        Assert.True(game.RunUntil(static () => NakamaManager.Instance.GetConnection().Client is { IsFar: false }));
        Assert.Equal("", NakamaManager.Instance.Address);

        static PrivacyPolicy_Popup? Asked() => World.Find<PrivacyPolicy_Popup>();
    }

    [Fact]
    public void ThePlayerHasOneName_WhereverHeChangesIt()
    {
        string folder = Directory.CreateTempSubdirectory("name").FullName;
        try
        {
            Assert.Equal("Ladle", Play("", "Ladle"));
            Assert.Equal("Ladle", Play("Fork", "")); // a new computer, on which chance has called him Fork
            Assert.Equal("Spoon", Play("", "Spoon"));
            Assert.Equal("Spoon", Play("Fork", ""));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }

        string Play(string drawn, string chosen)
        {
            if (drawn.Length > 0)
                File.Delete(Path.Combine(folder, "preferences.json"));

            using var game = new TestGame("MainMenu", dataPath: folder);
            TolvarRelayManager.Instance.PlayerName = drawn + chosen;
            game.Begin();
            string atDesk = "";
            bool isAnswered = false;
            Assert.True(game.RunUntil(static () => NakamaManager.Instance.GetConnection().Account is not null, 1000f));
            game.Run(0.2f); // what else is asked at the start is answered before this, so nothing is written after the game
            NakamaManager.Instance.GetConnection().Client!.Ask<DeskAccount>(NakamaManager.Instance, DeskQuestion.Account, "", account =>
            {
                (isAnswered, atDesk) = (true, account.Username);
            }, static _ => { });
            Assert.True(game.RunUntil(() => isAnswered, 1000f));
            Assert.Equal(atDesk, SteamManager.instance.SteamName);
            game.World.Quit();
            return atDesk;
        }
    }
}
