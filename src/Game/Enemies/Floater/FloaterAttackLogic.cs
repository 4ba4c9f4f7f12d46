namespace Morvane;

/// <summary>
/// Takes the weight of all that is near, holds it in the air, and throws it down. The master moves things; every client
/// keeps its own lists and shows the light and the lines.
/// </summary>
public sealed partial class FloaterAttackLogic : Component
{
    public enum FloaterAttackState { start, levitate, stop, smash, end, inactive }

    /// <summary>One for each player who may be caught.</summary>
    [Authored] public FloaterLine[] floaterLines = [];
    [Authored] public Particles upParticle = null!;
    [Authored] public Particles downParticle = null!;
    [Authored] public EnemyFloater controller = null!;

    /// <summary>Its own body, which keeps its weight.</summary>
    [Authored] public PhysGrabObject enemyFloaterPhysGrabObject = null!;
    public int damage = 50;
    public FloaterAttackState state = FloaterAttackState.inactive;
    public bool stateStart = true;

    /// <summary>Carries the pulsing spheres.</summary>
    [Authored] public Transform sphereEffects = null!;
    [Authored] public Light attackLight = null!;

    /// <summary>Metres within which it catches. Who is caught is held a little farther.</summary>
    public float range = 4f;

    private const float Interval = 0.35f;

    /// <summary>Of the brightness that lamps have here.</summary>
    private const float LightShare = 0.2f;

    private float checkTimer;

    public void StateSet(FloaterAttackState next)
    {
        if (state != next)
            (state, stateStart) = (next, true);
    }

    protected override void Enabled() => (state, stateStart) = (FloaterAttackState.inactive, true);

    protected override void Disabled()
    {
        if (state == FloaterAttackState.inactive && !stateStart)
            return;

        (state, stateStart) = (FloaterAttackState.inactive, false);
        Reset();
    }

    protected override void Update()
    {
        if (controller.currentState == EnemyFloater.State.ChargeAttack)
        {
            if (state is not (FloaterAttackState.start or FloaterAttackState.levitate))
                StateSet(FloaterAttackState.start);
        }
        else if (!controller.IsAttacking && state != FloaterAttackState.inactive)
        {
            StateSet(FloaterAttackState.end);
        }

        switch (state)
        {
            case FloaterAttackState.start: StateStart(); break;
            case FloaterAttackState.levitate: StateLevitate(); break;
            case FloaterAttackState.stop: StateStop(); break;
            case FloaterAttackState.smash: StateSmash(); break;
            case FloaterAttackState.end: StateEnd(); break;
            case FloaterAttackState.inactive when Take(ref stateStart): Reset(); break;
        }
    }

    protected override void PhysicsStep()
    {
        if (state == FloaterAttackState.levitate)
            RiseDust();

        if (!World.Room.IsMaster)
            return;

        if (state == FloaterAttackState.levitate)
            Levitate();
        else if (state == FloaterAttackState.stop)
            HoldStill();
    }

    private void StateStart()
    {
        const float Full = 1.2f, Speed = 6f;
        if (Take(ref stateStart))
        {
            Reset();
            sphereEffects.Object.IsActive = true;
        }

        sphereEffects.LocalScale = Easing.Ease(sphereEffects.LocalScale, new Vector3(Full), Speed, Delta);
        attackLight.Intensity = sphereEffects.LocalScale.Length() * 4f * LightShare;
        if (sphereEffects.LocalScale.X <= Full - 0.01f)
            return;

        (sphereEffects.LocalScale, attackLight.Intensity) = (new Vector3(Full), 4f * LightShare);
        StateSet(FloaterAttackState.levitate);
    }

    private void StateLevitate()
    {
        if (Take(ref stateStart) || checkTimer > Interval)
        {
            GetAllWithinRange();
            checkTimer = 0f;
        }

        checkTimer += Delta;
        if (!World.Room.IsMaster)
            return;

        foreach (PlayerAvatar player in capturedPlayerAvatars)
            PlayerTumble(player);

        foreach (PhysGrabObject thing in capturedPhysGrabObjects)
        {
            if (!thing.IsAlive())
                continue;

            StunEnemy(thing);
            thing.OverrideZeroGravity();
        }
    }

    private void StateStop()
    {
        if (Take(ref stateStart))
            checkTimer = 0f;

        if (World.Room.IsMaster)
        {
            foreach (PlayerAvatar player in capturedPlayerAvatars)
            {
                if (player.IsAlive())
                    player.tumble.TumbleOverrideTime(2f);
            }
        }

        checkTimer += Delta;
        if (checkTimer <= Interval)
            return;

        RemoveAllOutOfRange();
        checkTimer = 0f;
    }

    private void StateSmash()
    {
        if (Take(ref stateStart))
            Smash();

        sphereEffects.LocalScale = Easing.Ease(sphereEffects.LocalScale, Vector3.Zero, 2f, Delta);
        float size = sphereEffects.LocalScale.X;
        attackLight.Intensity = size > 0.5f
            ? Easing.Ease(attackLight.Intensity, 20f * LightShare, 60f, Delta)
            : sphereEffects.LocalScale.Length() * 20f * LightShare;
        if (size < 0.01f)
            StateSet(FloaterAttackState.inactive);
    }

    private void StateEnd()
    {
        const float Speed = 20f;
        if (Take(ref stateStart))
            LetGoOfAll();

        if (sphereEffects.Object.IsActive)
        {
            sphereEffects.LocalScale = Easing.Ease(sphereEffects.LocalScale, Vector3.Zero, Speed, Delta);
            attackLight.Intensity = Easing.Ease(attackLight.Intensity, 0f, Speed, Delta);
        }

        if (!sphereEffects.Object.IsActive || sphereEffects.LocalScale.X < 0.01f)
            StateSet(FloaterAttackState.inactive);
    }

    private void Reset()
    {
        (checkTimer, particleCount, tumblePhysObjectCheckTimer) = (0f, 0, 0f);
        LetGoOfAll();
        (sphereEffects.LocalScale, attackLight.Intensity) = (Vector3.Zero, 0f);
        sphereEffects.Object.IsActive = false;
    }
}
