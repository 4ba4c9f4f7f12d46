namespace Morvane.Tests;

public sealed class LoadingTests
{
    [Fact]
    public void ProgressNeverFalls_AndStopsAtTheEnd()
    {
        using var game = new TestGame();
        LoadingUIManager loading = LoadingUIManager.Instance;
        loading.StartLoading();
        loading.SetLoadingValue(0.7f);
        loading.SetLoadingValue(0.5f);
        loading.SetLoadingValue(float.NaN);
        Assert.Equal("Loading 70%", loading.Text_LoadingPercent!.Text);
        loading.SetLoadingValue(1.5f);
        Assert.Equal("Loading 100%", loading.Text_LoadingPercent.Text);
        loading.StartLoading();
        Assert.Equal("Loading 0%", loading.Text_LoadingPercent.Text);
    }

    /// <summary>A slow computer needs half a minute for a large level.</summary>
    [Fact]
    public void TheBarIsNeverFullBeforeTheLevelStands()
    {
        using TestGame game = new TestGame().Begin();
        LoadingUIManager loading = LoadingUIManager.Instance;
        loading.StartLoading();
        game.Run(4f);
        Assert.Equal("Loading 80%", loading.Text_LoadingPercent!.Text);
        game.Run(6f);
        float before = loading.loadingValue;
        game.Run(20f);
        Assert.InRange(loading.loadingValue, before + 0.01f, 0.99f);
    }

    /// <summary>The first level opens at once; the next ones are announced.</summary>
    [Fact]
    public void TheCardHangsLongEnoughToBeRead_AndNoLonger()
    {
        using var game = new TestGame().Begin();
        List<int> told = [];
        EventManager.AddListener<int>(GameEvent.UpdateMapLevel, told.Add);
        RunManager.instance.ChangeLevel(true, false, RunManager.ChangeLevelType.RunLevel);
        LoadingUIManager loading = LoadingUIManager.Instance;

        Assert.True(game.RunUntil(() => loading.MapInfoRoot.IsActiveInTree, 60f));
        Assert.Equal(RunManager.instance.levelCurrent.NarrativeName.ToUpperInvariant(), loading.Text_levelName.Text);
        Assert.Equal(told, [int.Parse(loading.Text_levelNumber.Text, null)]);
        double shown = game.World.Time;
        Assert.True(game.RunUntil(() => TestGame.State == GameDirector.gameState.Main, 20f));
        Assert.InRange(game.World.Time - shown, 2.4, 2.7);
        Assert.True(PlayerAvatar.instance.levelAnimationCompleted);
        Assert.False(loading.Root.IsActiveInTree);
    }

    /// <summary>The scene changes under it.</summary>
    [Fact]
    public void AnAnimatedCardGoesOnWhereTheLastOneWas()
    {
        using var game = new TestGame().Begin();
        game.World.Templates.Add("Tests/Card", AddCard);
        (RunManager.instance.skipLoadingUI, RunManager.instance.levelsCompleted) = (false, 2);
        LoadingUI card = game.World.Create("Tests/Card").Get<LoadingUI>();
        card.LevelAnimationStart();
        Assert.Equal("LEVEL 3", card.levelNumberText.Text);
        game.Run(0.5f);
        Assert.Equal("Level", card.animator.State);

        float time = card.animator.Time;
        card.Object.Destroy();
        Assert.Equal(time, game.World.Create("Tests/Card").Get<LoadingUI>().animator.Time);
        Assert.True(time > 0.3f);
    }

    private static void AddCard(SceneObject item)
    {
        item.Add<Rectangle>();
        var card = item.Add<LoadingUI>();
        (card.fadeImage, card.fadeBehindImage) = (AddPicture("Fade"), AddPicture("Behind"));
        (card.loadingGraphic01, card.loadingGraphic02, card.loadingGraphic03) = (AddPicture("1"), AddPicture("2"), AddPicture("3"));
        (card.levelNumberText, card.levelNameText) = (item.Fill("Number").Object.Add<Label>(), item.Fill("Name").Object.Add<Label>());
        card.animator = item.Add<Animator>().Add("Idle", new Clip(9f)).Add("Level", new Clip(9f)).Link("*", "Level", "Level");

        Picture AddPicture(string name) => item.Fill(name).Object.Add<Picture>();
    }
}
