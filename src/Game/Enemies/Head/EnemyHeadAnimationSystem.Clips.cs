namespace Morvane;

/// <summary>What the clips of the head call.</summary>
public sealed partial class EnemyHeadAnimationSystem
{
    private const float BiteForce = 10f;

    public void SetChaseBegin()
    {
        ChaseBegin.Play(Transform.Position);
        ChaseBeginGlobal.Play(Transform.Position);
        Jolt(3f, 5f);
    }

    public void SetChaseBeginToChase()
    {
        ChaseBeginToChase.Play(Transform.Position);
        Jolt(5f, 5f);
    }

    public void SetChaseToIdle()
    {
        ChaseToIdle.Play(Transform.Position);
        Jolt(3f, 3f);
    }

    public void PlayTeethChatter() => TeethChatter.Play(Transform.Position);

    /// <summary>It bumps against the floor.</summary>
    public void MaterialImpact()
    {
        Step(Materials.SoundType.Heavy, footstep: false);
        Jolt(3f, 3f);
    }

    public void Slide()
    {
        Materials.Instance.Slide(Transform.Position, material, 1f, false);
        Jolt(3f, 3f);
    }

    public void PlayMoveLong() => MoveLong.Play(Transform.Position);

    public void PlayMoveShort() => MoveShort.Play(Transform.Position);

    public void PlayChaseBiteStart() => BiteStart.Play(Transform.Position);

    public void PlayBiteStart() => BiteStart.Play(Transform.Position);

    public void PlayChaseBiteImpact()
    {
        BiteEnd.Play(Transform.Position);
        Jolt(3f, 5f);
        if (World.Room.IsMaster)
            enemy.Rigidbody.GrabRelease();

        Push(0.25f, 0.25f, 2f, BiteForce);
    }

    public void IdleBiteImpact()
    {
        BiteEnd.Play(Transform.Position);
        Push(1f, 1f, 1f, BiteForce);
    }

    public void IdleBiteDone()
    {
        enemy.AttackStuckPhysObject.Reset();
        IdleBiteTrigger = false;
        Push(0.2f, 0.5f, 1f, -2f);
    }

    public void PlaySpawn()
    {
        Spawn.Play(Transform.Position);
        Jolt(5f, 5f);
    }

    public void PlayDespawn()
    {
        Despawn.Play(Transform.Position);
        Jolt(5f, 5f);
    }

    public void TeleportParticlesStart()
    {
        TeleportParticlesTop.Play();
        TeleportParticlesBot.Play();
    }

    public void TeleportParticlesStop()
    {
        TeleportParticlesTop.Stop();
        TeleportParticlesBot.Stop();
    }

    /// <summary>The leaving clip is over.</summary>
    public void DespawnSet()
    {
        if (World.Room.IsMaster)
            enemy.StateDespawn.Despawn();
    }

    private void Jolt(float shake, float impact)
    {
        GameDirector.instance.CameraShake.ShakeDistance(shake, 3f, 8f, Transform.Position, 0.5f);
        GameDirector.instance.CameraImpact.ShakeDistance(impact, 3f, 8f, Transform.Position, 0.1f);
    }

    /// <summary>Throws the body along its own way, and lets nothing hold it back for a moment.</summary>
    private void Push(float positionTime, float rotationTime, float rotationReset, float force)
    {
        if (!World.Room.IsMaster)
            return;

        EnemyRigidbody body = enemy.Rigidbody;
        body.DisableFollowPosition(positionTime, 1f);
        body.DisableFollowRotation(rotationTime, rotationReset);
        body.rb.AddForce(body.Transform.Forward * force, ForceMode.Impulse);
    }
}
