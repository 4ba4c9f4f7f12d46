using static Morvane.TutorialDirector;

namespace Morvane;

/// <summary>
/// Adds to what the director measures of some pages: who has understood needn't go on for long. The machine pays only once, so
/// it waits for its lesson.
/// </summary>
public sealed class TutorialAid : Component
{
    private const float Quick = 0.4f;

    /// <summary>A wheel moves for a moment only.</summary>
    private const float AtOnce = 1.8f;

    /// <summary>He sees the shutter, and wonders what it waits for.</summary>
    private const float NearExit = 3f;

    [Authored] public Transform mazeExit = null!;
    [Authored] public ExtractionPoint machine = null!;

    /// <summary>Who is lower than that is in the laundry chute.</summary>
    public float chuteTop;

    protected override void Update()
    {
        if (instance is not { tutorialActive: true } director)
            return;

        if (machine.currentState == ExtractionPoint.State.Idle)
            machine.isLocked = director.currentPage < (int)Lesson.ExtractionPoint;

        if (PlayerController.instance is not { } player || PlayerAvatar.instance is not { isDisabled: false } avatar)
            return;

        Vector3 place = player.Transform.Position;
        PhysGrabber? beam = PhysGrabber.instance;
        float rate = (Lesson)director.currentPage switch
        {
            Lesson.Sneak or Lesson.SneakUnder when player.Crawling => Quick, // also who gets down only at the table learns both below it
            Lesson.Sprint when player.sprinting => Quick,
            Lesson.Tumble when avatar.isTumbling && place.Y < chuteTop => Quick, // also who lay down at its foot
            Lesson.Grab when beam is { grabbed: true } => Quick,
            Lesson.PushAndPull when beam is { isPushing: true } or { isPulling: true } => AtOnce,
            Lesson.Rotate when beam is { isRotating: true } && beam.mouseTurningVelocity.Length() > 0.1f => Quick,
            Lesson.Interact when beam?.HeldThing?.Object.Find<ItemToggle>() is { toggleState: true } => Quick,
            Lesson.Map when director.tutorialProgress > 0f && Vector3.Distance(place, mazeExit.Position) < NearExit => AtOnce,
            Lesson.CartMove when Pushes(beam, director.tutorialCart) => Quick,
            _ => 0f,
        };
        director.TutorialProgressFill(rate);
    }

    /// <summary>Also from too far away for a firm hold, as long as it rolls.</summary>
    private static bool Pushes(PhysGrabber? beam, PhysGrabCart? cart) =>
        cart.IsAlive() && beam?.HeldThing == cart.physGrabObject && cart.rb.Velocity.Length() > 0.5f;
}
