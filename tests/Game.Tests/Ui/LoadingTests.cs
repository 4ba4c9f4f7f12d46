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

    /// <summary>The first level opens at once; the next ones are announced.</summary>
    [Fact]
    public void CardHangsUntilEverybodyHasReadIt()
    {
        using var game = new TestGame().Begin();
        List<int> told = [];
        EventManager.AddListener<int>(GameEvent.UpdateMapLevel, told.Add);
        RunManager.instance.ChangeLevel(true, false, RunManager.ChangeLevelType.RunLevel);
        LoadingUIManager loading = LoadingUIManager.Instance;

        Assert.True(game.RunUntil(() => loading.MapInfoRoot.IsActiveInTree, 60f));
        Assert.Equal(RunManager.instance.levelCurrent.NarrativeName.ToUpperInvariant(), loading.Text_levelName.Text);
        Assert.Equal(told, [int.Parse(loading.Text_levelNumber.Text, null)]);
        Assert.False(loading.levelAnimationCompleted);

        Assert.True(game.RunUntil(() => TestGame.State == GameDirector.gameState.Main, 20f));
        Assert.True(PlayerAvatar.instance.levelAnimationCompleted);
        Assert.False(loading.Root.IsActiveInTree);
    }
}
