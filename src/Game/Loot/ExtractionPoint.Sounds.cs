namespace Morvane;

public sealed partial class ExtractionPoint
{
    [Authored] public Sound soundButton = new();
    [Authored] public Sound soundActivate1 = new();
    [Authored] public Sound soundActivate2 = new();
    [Authored] public Sound soundActivate3 = new();
    [Authored] public Sound soundAlarm = new();
    [Authored] public Sound soundAlarmGlobal = new();
    [Authored] public Sound soundAlarmFinal = new();
    [Authored] public Sound soundCancel = new();
    [Authored] public Sound soundEmojiGlitch = new();
    [Authored] public Sound soundGreenLights = new();
    [Authored] public Sound soundHaulIncrease = new();
    [Authored] public Sound soundHaulDecrease = new();
    [Authored] public Sound soundWarningLightsLoop = new();
    [Authored] public Sound soundSuccess = new();
    [Authored] public Sound soundSuckEnd = new();
    [Authored] public Sound soundSuckLoop = new();
    [Authored] public Sound soundTubeBuildup = new();
    [Authored] public Sound soundTubeSlam = new();
    [Authored] public Sound soundTubeSlamGlobal = new();
    [Authored] public Sound soundTubeRaise = new();
    [Authored] public Sound soundTubeRaiseGlobal = new();
    [Authored] public Sound soundTubeRetract = new();
    [Authored] public Sound soundTubeHitCeiling = new();
    [Authored] public Sound soundTubeHitCeilingGlobal = new();
    [Authored] public Sound jingleLocal = new();
    [Authored] public Sound jingleGlobal = new();
    [Authored] public Sound surplusStateStart = new();
    [Authored] public Sound surplusStateIncreaseLoop = new();
    [Authored] public Sound surplusStateDoneLevel1 = new();
    [Authored] public Sound surplusStateDoneLevel2 = new();
    [Authored] public Sound surplusStateDoneLevel3 = new();
    [Authored] public Sound surplusStateDoneLevel4 = new();
    [Authored] public Sound surplusLightOutroSound = new();
    [Authored] public Sound completeJingleLocal = new();
    [Authored] public Sound completeJingleGlobal = new();
    [Authored] public Sound soundPing = new();
    [Authored] public Transform soundPingTransform = null!;
    public float soundPingTimer;
}
