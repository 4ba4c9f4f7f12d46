namespace Morvane;

/// <summary>The side door of the truck. It opens when the level is ready; who first leaves starts the first extraction.</summary>
[Pending]
public sealed class TruckDoor : Component
{
    public Sound doorLoopStart = new();
    public Sound doorLoopEnd = new();
    public Sound doorSound = new();
    public float startYPosition;
    public bool fullyOpen;
    public float doorEval;
    [Authored] public Curve doorCurve = Curve.EaseInOut;
    [Authored] public Transform doorMesh = null!;
    public float doorDelay = 2f;
    public bool doorOpen;
    public ExtractionPoint? extractionPointNearest;
    public float playerInTruckCheckTimer;
    public bool timeToCheck;
    public bool introActivationDone;
}
