namespace Morvane;

public sealed class LoadingUIManager : Component
{
    public static LoadingUIManager Instance => World.Find<LoadingUIManager>();

    public bool levelAnimationCompleted;

    public void LevelAnimationStart() => levelAnimationCompleted = false;

    public void StartLoading() => Object.IsActive = true;

    public void StopLoading() => Object.IsActive = false;
}
