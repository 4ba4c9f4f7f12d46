using State = Morvane.EnemyHidden.State;

namespace Morvane;

/// <summary>Where it has stepped.</summary>
public sealed partial class EnemyHiddenAnim
{
    public enum FootstepState { None, Standing, TwoStep, Moving, Sprinting, TimedSteps }

    public FootstepState footstepState;

    /// <summary>Between its feet.</summary>
    [Authored] public Transform transformFoot = null!;

    [Authored] public FootprintTrail footprints = null!;
    [Authored] public Particles particleFootstepSmoke = null!;
    public Vector3 footstepPositionPrevious;
    public Vector3 footstepPositionPreviousRight;
    public Vector3 footstepPositionPreviousLeft;

    /// <summary>1 for the left one, -1 for the right one.</summary>
    public int footstepCurrent = 1;

    public float movingTimer;
    public float stopStepTimer;
    public float timedStepsTimer;
    public Sound soundFootstep = new();
    public Sound soundFootstepSprint = new();

    private bool wasInAir;

    private void Walk()
    {
        const float Stride = 1f, Quick = 0.25f;
        if (IsJumping != wasInAir)
        {
            wasInAir = IsJumping;
            SetFootprint();
            SetFootprint();
        }

        FootstepState before = footstepState;
        footstepState = StepsNow(before);
        if (footstepState != before)
            (stopStepTimer, timedStepsTimer) = (Quick, 0f);

        switch (footstepState)
        {
            case FootstepState.Moving or FootstepState.Sprinting when Vector3.Distance(
                transformFoot.Position, footstepPositionPrevious) > Stride:
                SetFootprint();
                break;
            case FootstepState.TimedSteps when CountDown(ref timedStepsTimer):
                timedStepsTimer = Quick;
                SetFootprint();
                break;
            case FootstepState.TwoStep when before != FootstepState.TwoStep:
                SetFootprint();
                break;
            case FootstepState.TwoStep when CountDown(ref stopStepTimer):
                SetFootprint();
                footstepState = FootstepState.Standing;
                break;
        }
    }

    private FootstepState StepsNow(FootstepState before)
    {
        const float LeastSpeed = 0.5f;
        State state = enemyHidden.currentState;
        bool sprints = state is State.PlayerGoTo or State.PlayerMove or State.Leave;
        bool walks = sprints || state is State.Roam or State.Investigate;
        CountDown(ref movingTimer);
        if (walks && enemy.Rigidbody.velocity.Length() > LeastSpeed)
            movingTimer = 0.25f;

        return state == State.Stun || IsJumping ? FootstepState.None
            : state is State.PlayerNotice or State.StunEnd ? FootstepState.TimedSteps
            : movingTimer > 0f ? (sprints ? FootstepState.Sprinting : FootstepState.Moving)
            : before is FootstepState.Moving or FootstepState.Sprinting or FootstepState.TwoStep ? FootstepState.TwoStep
            : FootstepState.Standing;
    }

    /// <summary>On the floor under it, unless that foot stands there already.</summary>
    private void SetFootprint()
    {
        const float Aside = 0.14f, Scatter = 0.06f, Depth = 3f, Apart = 0.2f;
        footstepPositionPrevious = transformFoot.Position;
        bool isLeft = footstepCurrent > 0;
        Vector3 foot = transformFoot.Position - (footstepCurrent * Aside * transformFoot.Right)
            + (World.EffectRandom.InSphere() with { Y = 0f } * Scatter);
        ref Vector3 previous = ref isLeft ? ref footstepPositionPreviousLeft : ref footstepPositionPreviousRight;
        if (!World.Physics.Ray(foot, -Vector3.UnitY, Depth, out RayHit floor, 1 << Layers.Default)
            || Vector3.Distance(floor.Point, previous) < Apart)
        {
            return;
        }

        Vector3 place = floor.Point + (0.02f * Vector3.UnitY);
        footprints.Add(place, Rotations.Look(transformFoot.Forward with { Y = 0f }, Vector3.UnitY), isLeft);
        particleFootstepSmoke.Transform.Position = place;
        particleFootstepSmoke.Play();
        Materials.Instance.Impulse(
            place + (0.5f * Vector3.UnitY), -Vector3.UnitY, Materials.SoundType.Medium, true, material, Materials.HostType.Enemy);
        (footstepState == FootstepState.Sprinting ? soundFootstepSprint : soundFootstep).Play(place);
        previous = floor.Point;
        footstepCurrent = -footstepCurrent;
    }
}
