namespace Morvane;

/// <summary>Covers the picture while a level loads, then shows the level's card until every player is ready.</summary>
[Pending]
public sealed class LoadingUIManager : YSingleton<LoadingUIManager>
{
    public float loadingValue;
    public bool levelAnimationStarted;

    /// <summary>Every player has seen the card.</summary>
    public bool levelAnimationCompleted;

    public bool debugDisableLevelAnimation;

    public void StartLoading() => levelAnimationStarted = false;

    public void LevelAnimationStart() => (levelAnimationStarted, levelAnimationCompleted) = (true, true);

    public void StopLoading() => levelAnimationStarted = false;

    public void SetLoadingValue(float value) => loadingValue = MathF.Max(value, loadingValue);
}
