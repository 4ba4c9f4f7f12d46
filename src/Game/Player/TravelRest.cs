namespace Morvane;

/// <summary>Whoever drives on to the next address rests on the way, which gives back some health.</summary>
public sealed class TravelRest : Component
{
    private const int Amount = 50;

    /// <summary>The player shall see it happen.</summary>
    private float pause = 1f;

    protected override void Update()
    {
        if (GameDirector.instance.currentState == GameDirector.gameState.Main && RunsOut(ref pause))
            PlayerAvatar.instance.playerHealth.Heal(Amount);
    }
}
