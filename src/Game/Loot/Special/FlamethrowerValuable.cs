namespace Morvane;

/// <summary>Spits fire while somebody holds its trigger, until it is empty.</summary>
public sealed partial class FlamethrowerValuable : SpecialValuable
{
    public enum States { Full, Empty }

    [Authored] public VexoZuperFlames flames = null!;
    [Authored] public HurtCollider hurtCollider = null!;
    [Authored] public Transform triggerMesh = null!;

    /// <summary>Burns while somebody holds the trigger of a full one.</summary>
    [Authored] public SceneObject pilotFlame = null!;

    /// <summary>Where it explodes.</summary>
    [Authored] public Transform Center = null!;
    [Authored] public ParticleScriptExplosion particleScriptExplosion = null!;
    [Authored] public Particles flameEndSquirt = null!;
    [Authored] public Particles flameEndSparks = null!;
    public Vector3 triggerMeshInitialEulerAngles;

    /// <summary>A blow has squeezed it.</summary>
    public bool triggerStuck;
    public float triggerStuckTimer = StuckTime;
    public Sound soundFlameEmpty = new();
    public Sound soundTrigger = new();

    /// <summary>Seconds of fire that are left.</summary>
    public float fuelTimer = 8f;
    public bool fuelCountdownActive;
    public States currentState;

    private const float StuckTime = 0.2f;
    private const float HeardAt = 5f;
    private const float Pull = -40f;

    /// <summary>For everybody. Only the master's call counts.</summary>
    public void GrabTrigger()
    {
        if (IsMaster)
            SendGrabTriggerRPC(RpcTarget.All);
    }

    /// <inheritdoc cref="GrabTrigger"/>
    public void ReleaseTrigger()
    {
        if (IsMaster)
            SendReleaseTriggerRPC(RpcTarget.All);
    }

    /// <summary>A heavy blow makes it spit.</summary>
    public void TriggerStuck()
    {
        if (!IsMaster)
            return;

        (triggerStuckTimer, triggerStuck) = (StuckTime, true);
        GrabTrigger();
    }

    public void Explode()
    {
        flames.FlamesInactive();
        particleScriptExplosion.Spawn(Center.Position, 0.2f, 10, 20);
    }

    protected override void FirstFrame()
    {
        base.FirstFrame();
        triggerMeshInitialEulerAngles = triggerMesh.LocalAngles;
        pilotFlame.IsActive = hurtCollider.Object.IsActive = false;
    }

    protected override void Update()
    {
        hurtCollider.Object.IsActive = flames.flamesActive;
        if (!IsMaster)
            return;

        if (fuelCountdownActive && CountDown(ref fuelTimer))
        {
            ReleaseTrigger();
            SendSetStateRPC(RpcTarget.All, States.Empty);
        }

        if (triggerStuck && CountDown(ref triggerStuckTimer))
        {
            ReleaseTrigger();
            triggerStuck = false;
        }
    }

    [Rpc(RpcSender.Master)]
    private void SetStateRPC(States state) => currentState = state;

    [Rpc(RpcSender.Master)]
    private void GrabTriggerRPC()
    {
        if (!triggerStuck)
            triggerMesh.LocalAngles = triggerMeshInitialEulerAngles + new Vector3(0f, 0f, Pull);

        soundTrigger.Play(triggerMesh.Position);
        if (currentState == States.Empty)
        {
            soundFlameEmpty.Play(flames.Transform.Position);
            flameEndSquirt.Play();
            flameEndSparks.Play();
            return;
        }

        CallMonsters(HeardAt);
        flames.FlamesActive(flames.Transform.Position, flames.Transform.Rotation);
        pilotFlame.IsActive = fuelCountdownActive = true;
    }

    [Rpc(RpcSender.Master)]
    private void ReleaseTriggerRPC()
    {
        if (!triggerStuck)
            triggerMesh.LocalAngles = triggerMeshInitialEulerAngles;

        flameEndSparks.Stop();
        flames.FlamesInactive();
        pilotFlame.IsActive = fuelCountdownActive = false;
    }
}
