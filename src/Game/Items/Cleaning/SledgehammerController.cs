/*
 * Carries a blow from the press of the button to the squashed roach. Update remembers the press,
 * starts the swing once the hammer is fully out, and while the swing can hit looks for a roach to
 * hand to Hit. IntroDone then lands the blow and squashes the roach, and HitDone ends it and
 * pushes the player back. While Hit is striking, the player is pulled to the place and cannot
 * steer.
 */
namespace Morvane;

/// <summary>Far too much hammer for a roach. It drags its owner along.</summary>
public sealed class SledgehammerController : CleaningTool
{
    [Authored] public SledgehammerSwing Swing = null!;
    [Authored] public SledgehammerHit Hit = null!;
    [Authored] public SledgehammerTransition Transition = null!;
    public Sound SoundMoveLong = new();
    public Sound SoundMoveShort = new();
    public Sound SoundSwing = new();
    public Sound SoundHit = new();
    public Sound SoundHitOutro = new();
    public bool InteractImpulse;

    /// <summary>
    /// With Width as the radius of the ball, the hammer finds what lies 0.5 to 2.3 metres ahead
    /// along the view.
    /// </summary>
    private const float Reach = 1.4f;
    private const float Width = 0.9f;

    private static Transform Eyes => GameDirector.instance.MainCamera.Transform;

    /// <summary>Pushes the player along his view, or back.</summary>
    internal static void Lunge(float strength, float time) =>
        PlayerController.instance?.MoveForce(PlayerController.instance.Transform.Forward, strength, time);

    /// <summary>The head has come down on it.</summary>
    public void IntroDone(RoachTrigger roach)
    {
        GameDirector.instance.CameraImpact.Shake(5f, 0.1f);
        GameDirector.instance.CameraShake.Shake(2f, 0.25f);
        Hit.Hit();
        // Goes out to all players. A roach that is already switched off ignores it, so two hammers
        // leave one stain.
        roach.RoachOrbit.Squash();
    }

    /// <summary>It has lain there long enough.</summary>
    public void HitDone()
    {
        Transition.OutroSet();
        GameDirector.instance.CameraImpact.Shake(3f, 0.1f);
        SoundHitOutro.Play(Hit.target);
        Lunge(-5f, 0.25f);
    }

    protected override void Update()
    {
        bool isBusy = Swing.Swinging || Hit.IsStriking;
        if (Hit.IsStriking && PlayerController.instance is { } player)
        {
            Vector3 way = (Hit.target - player.Transform.Position) with { Y = 0f };
            // The pull grows with the distance, 60 at 2 metres and nothing at the goal. It is
            // short, like the block on input, and so renewed in each frame of the strike.
            player.MoveForce(Rotations.Direction(way), 30f * way.Length(), 0.01f);
            player.InputDisable(0.1f);
        }

        // A press while the hammer is still coming out is kept until it is fully there; one made
        // during a blow is dropped.
        InteractImpulse |= Controller.Interact && !isBusy;
        if (Controller.ToolHide is { Active: true, ActiveLerp: >= 1f } && Take(ref InteractImpulse) && !isBusy)
            Swing.Swing();

        // Asked anew instead of using isBusy, because the swing may have begun just above.
        if (Swing.Swinging || Hit.IsStriking)
            Controller.ForceActiveTimer = 0.1f;

        if (Swing.CanHit && Controller.ToolHide.Active && FindRoach() is { } roach)
        {
            Swing.HitOutro();
            Hit.Spawn(roach);
        }

        Follow();
    }

    private RoachTrigger? FindRoach()
    {
        using Borrowed<Collider> found = World.Borrow<Collider>();
        World.Physics.OverlapSphere(Eyes.Position + Eyes.Forward * Reach, Width, found.List, 1 << Layers.Interaction, triggers: true);
        foreach (Collider collider in found.List)
        {
            if (collider.Object.Find<RoachTrigger>() is not { } roach)
                continue;

            Vector3 way = roach.Transform.Position - Eyes.Position;
            // The ray ends at the roach, so only what stands between it and the eyes can hide it.
            // The first one in clear sight is taken, not the nearest.
            if (!World.Physics.Ray(Eyes.Position, way, way.Length(), out _, 1 << Layers.Default))
                return roach;
        }

        return null;
    }
}
