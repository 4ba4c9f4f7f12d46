namespace Morvane;

/// <summary>
/// What speaks to the player in words, the most urgent first. One at a time: whoever has to wait is silent meanwhile, and
/// loses none of his time.
/// </summary>
public enum HudVoice
{
    /// <summary>Across the upper part of the picture.</summary>
    Shout,

    /// <summary>What to do next, below. It may be about a monster that comes.</summary>
    Line,

    /// <summary>On tape at the upper rim.</summary>
    Notice,

    /// <summary>A tip on paper.</summary>
    Card,

    /// <summary>A line that stands there for as long as it is true.</summary>
    Reminder,
}

public static class HudVoices
{
    /// <summary>Seconds in which everybody has read what there is.</summary>
    internal const float ReadingTime = 3f;

    /// <summary>Seconds after which somebody knows that he has seen a card before.</summary>
    internal const float Glance = 0.8f;

    private const float NearTruck = 8f;

    /// <summary>Something is after him. Who comes reads nothing but what helps against it.</summary>
    public static bool IsHunted => RunManager.IsInLevel && PlayerAvatar.instance is { victim.IsHunted: true };

    /// <summary>Something is after him or a friend beside him. Nobody learns anything then.</summary>
    public static bool IsNearHunt => RunManager.IsInLevel && PlayerAvatar.instance is { victim.IsNearHunt: true };

    /// <summary>So it is, or he sees one that may begin. He needs his eyes for it.</summary>
    public static bool IsMonsterAbout => IsNearHunt
        || (RunManager.IsInLevel && PlayerAvatar.instance is { isDisabled: false, victim.SeesMonster: true });

    /// <summary>Or one that he has fought with lies near him, and may get up. That is no time for lessons, nor for money.</summary>
    public static bool IsFightOn =>
        IsMonsterAbout || (RunManager.IsInLevel && PlayerAvatar.instance is { victim.IsInFight: true });

    /// <summary>What he sees matters more than any words: they leave the middle of the picture to it.</summary>
    public static bool IsMiddleNeeded => IsHunted || PlayerAvatar.instance is { isTumbling: true, isDisabled: false };

    /// <summary>So do large words for whoever has read them and goes on, looks round, reaches for something or holds it.</summary>
    /// <param name="timeShown">Seconds for which they could be read.</param>
    public static bool HaveBeenRead(float timeShown) =>
        timeShown >= Glance && PlayerAvatar.instance is { isDisabled: false }
            && (PlayerController.instance.moving || CameraAim.Instance.PlayerAimingTimer > 0f
                || Aim.instance is
                {
                    currentState: Aim.State.Grabbable or Aim.State.MonsterReady or Aim.State.Grab or Aim.State.Rotate or Aim.State.Gun,
                });

    /// <summary>
    /// A card fills a sixth of the picture: there the map has its compass, and where one buys and drives on, the goods that he looks at or
    /// would look for.
    /// </summary>
    private static bool IsRimNeeded => Map.Instance is { Active: true }
        || ((RunManager.IsInShop || RunManager.IsInLobby) && PhysGrabber.instance is { grabbed: false }
            && (ItemInfoUI.instance is { messageTimer: > 0f } || TutorialUI.instance is { IsToolBehind: true }));

    /// <summary>Who holds a find or a cart looks for the doorway, or aims into a cart. He reads once his hands are free.</summary>
    private static bool IsWayNeeded => PhysGrabber.instance?.HeldThing is { isValuable: true } or { isCart: true };

    /// <summary>In the last minute it would hang over the truck's doorway, once he is near.</summary>
    private static bool IsDoorwayNeeded => RunManager.IsInLevel && RoundDirector.instance is { allExtractionPointsCompleted: true }
        && IsNearTruck && !TruckScreenText.IsStartingTruck;

    internal static bool IsNearTruck => LevelGenerator.Instance.LevelPathTruck is { } truck
        && Vector3.Distance(truck.Transform.Position, PlayerAvatar.instance.Transform.Position) < NearTruck;

    /// <summary>It doesn't come back: what it asks for is done or no longer true, or it was read before another voice cut in.</summary>
    /// <param name="voice">Who speaks.</param>
    /// <param name="isSettled">Asked in every frame; without it only time counts.</param>
    /// <param name="timeShown">Seconds for which it could be read.</param>
    public static bool IsOver(this HudVoice voice, Func<bool>? isSettled, float timeShown) =>
        isSettled?.Invoke() == true || (timeShown >= ReadingTime && voice.MustWait());

    /// <param name="voice">Who speaks.</param>
    /// <param name="readingTime">Seconds for which a card has hung there. It lies over no other words, and may be read to the end.</param>
    public static bool MustWait(this HudVoice voice, float readingTime = 0f)
    {
        bool isCard = voice is HudVoice.Card;
        if ((voice is HudVoice.Notice && IsHunted) || (isCard && (IsNearHunt || IsRimNeeded || IsWayNeeded)))
            return true;

        return IsBeingRead(readingTime)
            ? IsDrownedOut(voice) && MissionUI.instance is { IsWarning: true }
            : IsDrownedOut(voice) || (isCard && (IsFightOn || IsDoorwayNeeded));
    }

    /// <summary>It has appeared, and not everybody has read it yet.</summary>
    /// <param name="readingTime">Seconds for which it has been there.</param>
    internal static bool IsBeingRead(float readingTime) => readingTime is > 0f and < ReadingTime;

    /// <summary>Something more urgent speaks.</summary>
    public static bool IsDrownedOut(this HudVoice voice) =>
        (voice > HudVoice.Shout && BigMessageUI.instance is { bigMessageTimer: > 0f, IsAside: false, Object.IsActiveInTree: true })
        || (voice > HudVoice.Line && MissionUI.instance is { IsTelling: true })
        || (voice > HudVoice.Notice && TopCanvasManager.IsShowingTip)
        || (voice > HudVoice.Card && TutorialDirector.instance is { IsTipShown: true });
}
