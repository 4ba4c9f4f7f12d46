namespace Morvane;

/// <summary>Covers everything with black while nothing may be seen.</summary>
public sealed class FadeOverlayOver : Component
{
    public static FadeOverlayOver Instance => World.Find<FadeOverlayOver>();

    [Authored] public Painted Image = null!;

    protected override void Update() =>
        Image.Color = GameDirector.instance.currentState
            is GameDirector.gameState.Load or GameDirector.gameState.End or GameDirector.gameState.EndWait
            ? Color.Black
            : Color.Clear;
}
