namespace Morvane.Tests;

public sealed class FoundCodeTests
{
    [Fact]
    public void AFoundCodePaysOnce_AndFriendsCodesGoAnotherWay()
    {
        using TestGame game = new TestGame("MainMenu").Begin();
        game.Run(0.5f);
        var page = World.Find<MenuPageMain>()!;
        page.LobbyID_InputTxt.SetText("lastload");
        page.ButtonEventJoinGame();
        game.Run(0.2f);
        var popup = World.Find<RedeemCode_Popup>()!;
        Assert.Equal("LASTLOAD", popup.CodeInput.text, ignoreCase: true);
        popup.ExchangeCode();
        popup.ExchangeCode();
        game.Run(0.3f);
        popup.ExchangeCode();
        game.Run(0.3f);
        Assert.Equal((8, 20), (GameDataStatic.Gold, GameDataStatic.Gem));

        GameDataStatic.Gold = 0; // not saved: as if the program ended now
        GameDataStatic.LoadData();
        Assert.Equal(8, GameDataStatic.Gold);
    }

    [Theory]
    [InlineData("YARD BCDO-FGHJ", false)]
    [InlineData("undertHere", true)]
    [InlineData("7KQ4-M2XP", false)]
    [InlineData("yard jkrn-bwxs", false)]
    [InlineData("7kqam2xp", false)] // misheard
    [InlineData("7KQ4-M2XP@example.org", false)]
    [InlineData("", false)]
    public void OneFieldTellsThemFromFriendsCodes(string code, bool isFound) => Assert.Equal(isFound, RedeemCode_Popup.IsFoundCode(code));

    [Theory]
    [InlineData("7KQAM2XP", "That is no code")]
    [InlineData("7KQ4-M2XP@play example", "@play example doesn't answer")]
    public void WhoTypesWhatCantBeACodeReadsWhatIsWrongWithIt(string code, string answer)
    {
        using TestGame game = new TestGame("MainMenu").Begin();
        game.Run(0.5f);
        var page = World.Find<MenuPageMain>()!;
        page.LobbyID_InputTxt.SetText(code);
        page.ButtonEventJoinGame();
        Assert.True(game.RunUntil(static () => TopCanvasManager.Instance.Popup_Error.IsActive, 3f));
        Assert.Contains(answer, TopCanvasManager.Instance.Text_ErrorContent.Text, StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>A friend's code that was misread looks the same.</summary>
    [Fact]
    public void ACodeOfAServerWorks_HoweverItEnds()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        string desk = Directory.CreateDirectory(Path.Combine(folder, "account")).FullName;
        File.WriteAllText(Path.Combine(desk, "desk.json"), """{"Codes":{"HIGH-TEAS":{"rewardType":"coins","amount":4}}}""");
        using (var game = new TestGame("MainMenu", dataPath: folder))
        {
            game.Begin().Run(0.5f);
            int gold = GameDataStatic.Gold;
            var page = World.Find<MenuPageMain>()!;
            page.LobbyID_InputTxt.SetText("high-teas");
            page.ButtonEventJoinGame();
            Assert.True(game.RunUntil(() => GameDataStatic.Gold == gold + 4, 3f));
        }

        Directory.Delete(folder, recursive: true);
    }

    /// <summary>The program ended after the desk had taken the code, and before or after the wallet had what it gives.</summary>
    [Fact]
    public void WhatTheDeskStillOwes_ComesOnce()
    {
        using TestGame game = new TestGame("MainMenu").Begin();
        game.Run(0.5f);
        DeskClient desk = NakamaManager.Instance.GetConnection().Client!;
        RedeemCodeResponse? reply = null;
        desk.Call<RedeemCodeResponse>(
            PromisedRewards.Instance, "RedeemCode", new { code = "DOWNHERE" }, answer => reply = answer, _ => { });
        Assert.True(game.RunUntil(() => reply is not null));

        for (int start = 0; start < 2; start++)
        {
            PromisedRewards.Instance.Object.Destroy();
            game.Run(0.1f);
            _ = PromisedRewards.Instance;
            game.Run(0.3f);
            Assert.Equal(25, GameDataStatic.Gem);
        }

        PromisedRewards.Instance.Take(reply!.codeData!);
        Assert.Equal(25, GameDataStatic.Gem);
    }
}
