using static Morvane.TutorialDirector;

namespace Morvane;

/// <summary>
/// Adds to what the director measures of some pages: who has understood needn't go on for long, and nobody is done with the
/// maze before he stands at its exit.
/// </summary>
public sealed class TutorialAid : Component
{
    private const float Quick = 0.4f;
    private const float NearExit = 2f;

    /// <summary>What the map alone is worth.</summary>
    private const float InTheMaze = 0.9f;

    [Authored] public Transform mazeExit = null!;

    /// <summary>Who is lower than that is in the laundry chute.</summary>
    public float chuteTop;

    protected override void Update()
    {
        if (instance is not { tutorialActive: true } director || PlayerController.instance is not { } player
            || PlayerAvatar.instance is not { isDisabled: false } avatar)
        {
            return;
        }

        Vector3 place = player.Transform.Position;
        bool isEasier = (Lesson)director.currentPage switch
        {
            Lesson.Sprint => player.sprinting,
            Lesson.Tumble => avatar.isTumbling && place.Y < chuteTop, // also who lay down at its foot
            Lesson.Interact => PhysGrabber.instance?.HeldThing?.Object.Find<ItemToggle>() is { toggleState: true },
            _ => false,
        };
        if (isEasier)
            director.TutorialProgressFill(Quick);

        if (director.currentPage == (int)Lesson.Map && Vector3.Distance(place, mazeExit.Position) > NearExit)
            director.tutorialProgress = MathF.Min(director.tutorialProgress, InTheMaze);
    }
}
