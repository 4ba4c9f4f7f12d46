namespace Morvane;

/// <summary>Shows the number of the coming level.</summary>
public sealed class TruckLevelNumberScreen : Component
{
    public ArenaPedistalScreen arenaPedistalScreen = null!;

    protected override void FirstFrame()
    {
        arenaPedistalScreen = Object.Get<ArenaPedistalScreen>();
        arenaPedistalScreen.SwitchNumber(RunManager.instance.levelsCompleted + 1, false);
    }
}
