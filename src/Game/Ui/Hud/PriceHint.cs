namespace Morvane;

/// <summary>Tells beginners, while they carry off the first things without a price, that nobody pays for those.</summary>
public sealed class PriceHint : Component
{
    /// <summary>Who only pushes something aside doesn't need the hint.</summary>
    private const float CarryTime = 1.5f;

    private int hintsLeft = 2;
    private float carryTimer = CarryTime;

    protected override void Update()
    {
        if (hintsLeft <= 0)
            return;

        if (!IsCarryingJunk())
        {
            carryTimer = CarryTime;
            return;
        }

        if (!RunsOut(ref carryTimer))
            return;

        hintsLeft--;
        VexoFunc.UIFocusText("No price tag: worth nothing", Color.White, AssetManager.instance.colorYellow);
    }

    private static bool IsCarryingJunk() =>
        PhysGrabber.instance is { grabbed: true, grabbedPhysGrabObject: { isNonValuable: true, hasHinge: false, isCart: false } thing }
        && VexoFunc.RunIsLevel()
        && RunManager.instance.levelsCompleted == 0
        && thing.Object.Find<PlayerDeathHead>() is null
        && thing.Object.Find<PlayerTumble>() is null;
}
