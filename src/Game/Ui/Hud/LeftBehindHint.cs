namespace Morvane;

/// <summary>Tells a player who walks on that what he carries has got caught behind him.</summary>
public sealed class LeftBehindHint : Component
{
    /// <summary>Metres between where the thing is held and where it should be. Heavy things lag by less.</summary>
    private const float FarBehind = 2.2f;

    private const float Patience = 0.5f;

    private float behindTime;

    protected override void Update()
    {
        behindTime = IsBehind() ? behindTime + Delta : 0f;
        if (behindTime > Patience)
            VexoFunc.UIFocusText("Caught on something: turn round", Color.White, AssetManager.instance.colorYellow, time: 0.5f);
    }

    private static bool IsBehind() =>
        PhysGrabber.instance is { grabbed: true, grabbedPhysGrabObject: { hasHinge: false, isCart: false } } hand
        && Vector3.Distance(hand.physGrabPoint.Position, hand.physGrabPointPuller.Position) > FarBehind;
}
