namespace Morvane;

/// <summary>
/// A vessel in which things and players can lie, and which blows up when it has been at work for too long. The master
/// looks into it; everybody sees and hears it.
/// </summary>
public abstract partial class HotBowl : Component
{
    /// <summary>What lies in a ball around it, as wide as its x scale, is in the bowl.</summary>
    [Authored] public Transform sphereChecker = null!;

    /// <summary>What is seen of the blast.</summary>
    [Authored] public SceneObject explosion = null!;
    [Authored] public SceneObject hurtCollider = null!;
    public Sound soundExplosion = new();
    public Sound soundLoop = new();
    public float checkTimer;
    public float explosionTimer;
    public float hurtColliderTimer;
    public float safetyTimer;

    protected const float Full = 8f;

    private const float BlowAt = 7.5f;
    private const float ChargeSpeed = 2f;
    private const float CoolSpeed = 20f;
    private const float CheckInterval = 1f;
    private const float RestTime = 3f;
    private const float HurtTime = 0.5f;
    private const float LostTime = 3f;

    private readonly List<Collider> found = [];

    /// <summary>It cooks, or flushes.</summary>
    protected abstract bool IsAtWork { get; set; }

    /// <summary>Up to <see cref="Full"/>.</summary>
    protected abstract float Charge { get; set; }

    protected abstract Vector3 Middle { get; }

    /// <summary>Blows up for everybody. Only the master's call counts.</summary>
    public void Explosion()
    {
        if (World.Room.IsMaster)
            SendExplosionRPC(RpcTarget.All);
    }

    /// <summary>Ends it for everybody before its time. Only the master's call counts.</summary>
    public void EndCook()
    {
        if (World.Room.IsMaster)
            SendEndCookRPC(RpcTarget.All);
    }

    protected override void FirstFrame() => explosion.IsActive = hurtCollider.IsActive = false;

    protected override void Update()
    {
        bool rests = explosionTimer > 0f && !IsAtWork;
        if (World.Room.IsMaster && !rests && Every(CheckInterval, ref checkTimer))
            Look();

        if (RunsOut(ref explosionTimer))
            explosion.IsActive = false;

        if (RunsOut(ref hurtColliderTimer))
            hurtCollider.IsActive = false;

        Charge = Math.Clamp(Charge + (IsAtWork ? ChargeSpeed : -CoolSpeed) * Delta, 0f, Full);
        if (!IsAtWork)
            return;

        GameDirector.instance.CameraShake.ShakeDistance((Charge * 20f + 1f) / 30f, 0f, 3f, Middle, 0.5f);
        if (Charge <= BlowAt)
            return;

        safetyTimer += Delta;
        if (safetyTimer > LostTime)
            IsAtWork = false; // the blast never reached this client

        Explosion();
    }

    /// <summary>For the master.</summary>
    protected void Look()
    {
        World.Physics.OverlapSphere(sphereChecker.Position, sphereChecker.LocalScale.X * 0.5f, found, Layers.PlayersAndThings);
        LookInto(found);
    }

    /// <summary>Once a second, on the master.</summary>
    protected abstract void LookInto(List<Collider> contents);

    [Rpc(RpcSender.Master)]
    private void ExplosionRPC()
    {
        GameDirector.instance.CameraShake.ShakeDistance(8f, 3f, 8f, Middle, 0.1f);
        GameDirector.instance.CameraImpact.ShakeDistance(20f, 3f, 8f, Middle, 0.1f);
        soundExplosion.Play(Middle);
        explosion.IsActive = hurtCollider.IsActive = true;
        (explosionTimer, hurtColliderTimer) = (RestTime, HurtTime);
        EndCookRPC();
    }

    [Rpc(RpcSender.Master)]
    private void EndCookRPC() => (IsAtWork, safetyTimer) = (false, 0f);
}
