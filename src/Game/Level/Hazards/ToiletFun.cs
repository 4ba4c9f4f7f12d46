namespace Morvane;

/// <summary>Flushes, and whirls what is in the bowl until it blows up. Who stands in it loses his feet.</summary>
public sealed partial class ToiletFun : HotBowl
{
    public List<PhysGrabObject> physGrabObjects = [];
    public List<PlayerAvatar> playerAvatars = [];
    public bool toiletActive;

    /// <summary>0 to 8.</summary>
    public float toiletCharge;
    public Sound soundFlush = new();
    public Sound soundSplash = new();
    [Authored] public Particles smallParticles = null!;
    [Authored] public Particles bigParticles = null!;
    [Authored] public Particles splashBigParticles = null!;
    [Authored] public Particles splashSmallParticles = null!;
    public float splashTimer;
    public float randomForceTimer;

    /// <summary>The lid, which rattles.</summary>
    public Rigidbody? hingeRigidBody;
    public float hingeRattlingTimer;

    private const float TumbleTime = 10f;

    private bool isThrowDue;

    protected override bool IsAtWork
    {
        get => toiletActive;
        set => toiletActive = value;
    }

    protected override float Charge
    {
        get => toiletCharge;
        set => toiletCharge = value;
    }

    protected override Vector3 Middle => Transform.Position;

    /// <summary>Somebody has pulled the chain.</summary>
    public void Flush()
    {
        if (!toiletActive && World.Room.IsMaster)
            FlushStart();
    }

    protected override void Update()
    {
        base.Update();
        soundLoop.PlayLoop(toiletActive, 1f, 1f, 1f + toiletCharge * 0.125f * 2f);
        CountDown(ref splashTimer);
        Run(smallParticles);
        Run(bigParticles);
        if (toiletActive && CountDown(ref randomForceTimer))
            (randomForceTimer, isThrowDue) = (World.Random.Range(0.5f, 2f), true);
    }

    protected override void PhysicsStep()
    {
        if (!World.Room.IsMaster)
            return;

        bool splashes = false;
        bool throws = Take(ref isThrowDue);
        foreach (PhysGrabObject thing in physGrabObjects)
        {
            if (!thing.IsAlive() || thing.dead)
                continue;

            splashes |= (thing.impactLightTimer > 0f || thing.impactMediumTimer > 0f || thing.impactHeavyTimer > 0f)
                && Vector3.Distance(thing.midPoint, sphereChecker.Position) < sphereChecker.LocalScale.X;
            if (toiletActive)
                Whirl(thing.rb, throws);
        }

        if (splashes && splashTimer <= 0f)
            Splash();

        if (!toiletActive)
            return;

        foreach (PlayerAvatar player in playerAvatars)
        {
            if (!player.IsAlive() || player.isDisabled || !player.tumble.IsAlive())
                continue;

            if (!player.isTumbling)
                player.tumble.TumbleRequest(true, false);

            player.tumble.TumbleOverrideTime(TumbleTime);
        }

        RattleLid();
    }

    /// <summary>Each thing and each player once, however many parts of him are inside.</summary>
    protected override void LookInto(List<Collider> contents)
    {
        physGrabObjects.Clear();
        playerAvatars.Clear();
        foreach (Collider part in contents)
        {
            if (part.Object.FindAbove<PhysGrabObject>() is { } thing)
                AddOnce(physGrabObjects, thing);
            else if ((part.Object.FindAbove<PlayerAvatar>() ?? part.Object.FindAbove<PlayerController>()?.playerAvatarScript) is { } player)
                AddOnce(playerAvatars, player);
        }

        static void AddOnce<T>(List<T> list, T item)
        {
            if (!list.Contains(item))
                list.Add(item);
        }
    }

    private void FlushStart() => SendFlushStartRPC(RpcTarget.All);

    private void Splash()
    {
        SendSplashRPC(RpcTarget.All);
        splashTimer = 0.5f;
    }

    private void Whirl(Rigidbody body, bool throws)
    {
        if (body.IsKinematic)
            return;

        body.AddTorque(Vector3.UnitY * toiletCharge, ForceMode.Impulse);
        if (throws)
        {
            var way = new Vector3(World.Random.Range(-1f, 1f), 0f, World.Random.Range(-1f, 1f));
            body.AddForce(way * toiletCharge, ForceMode.Impulse);
        }
    }

    private void RattleLid()
    {
        if (!CountDown(ref hingeRattlingTimer))
            return;

        hingeRattlingTimer = 0.1f;
        if (hingeRigidBody.IsAlive() && hingeRigidBody.Object.Find<PhysGrabHinge>() is { broken: false })
            hingeRigidBody.AddForce(Vector3.UnitY * -toiletCharge, ForceMode.Impulse);
    }

    private void Run(Particles particles)
    {
        if (toiletActive && !particles.IsPlaying)
            particles.Play();
        else if (!toiletActive)
            particles.Stop();
    }

    [Rpc(RpcSender.Master)]
    private void FlushStartRPC()
    {
        soundFlush.Play(Middle);
        toiletActive = true;
        if (World.Room.IsMaster)
            Look(); // who was in it when it last blew up is elsewhere by now
    }

    [Rpc(RpcSender.Master)]
    private void SplashRPC()
    {
        splashBigParticles.Play();
        splashSmallParticles.Play();
        soundSplash.Play(Middle);
    }
}
