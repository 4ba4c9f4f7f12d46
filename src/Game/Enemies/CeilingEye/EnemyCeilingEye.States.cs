namespace Morvane;

/// <summary>What the ceiling eye does, on the master.</summary>
public sealed partial class EnemyCeilingEye
{
    private const int Damage = 2;

    private void RunState()
    {
        switch (currentState)
        {
            case State.Idle: StateIdle(); break;
            case State.TargetLost: StateTargetLost(); break;
            case State.HasTarget: StateHasTarget(); break;
            case State.Spawn: Bide(5f, State.Idle); break;
        }
    }

    private void StateIdle()
    {
        if (Take(ref stateImpulse))
            stateTimer = World.Random.Range(20f, 60f);

        if (EnemyDirector.instance!.spawnIdlePauseTimer > 0f)
            return;

        if ((!enemy.EnemyParent.playerClose && CountDown(ref stateTimer)) || enemy.TakeForceLeave())
            UpdateState(State.Move);
    }

    private void StateTargetLost()
    {
        if (Take(ref stateImpulse))
            stateTimer = 3f;

        if (CountDown(ref stateTimer))
            Leave();
    }

    private void Leave()
    {
        enemy.EnemyParent.SpawnedTimerSet(0f);
        UpdateState(State.Despawn);
    }

    private void StateHasTarget()
    {
        const float Patience = 3f, Pause = 1f, Memory = 0.5f, LongestStare = 12f;
        if (Take(ref stateImpulse))
            (eyeDamageWaitTimer, stareTime) = (Patience, 0f);

        if (!HasTarget)
        {
            UpdateState(State.TargetLost);
            return;
        }

        if (CountDown(ref eyeDamageWaitTimer) && CountDown(ref eyeDamageTimer))
        {
            playerTarget!.playerHealth.HurtOther(
                Damage, playerTarget.Transform.Position, savingGrace: false, EnemyFinder.IndexOf(enemy));
            eyeDamageTimer = Pause;
        }

        float before = stareTime;
        stareTime += Delta;
        if (before < LongestStare && stareTime >= LongestStare)
            SendAttackRPC(RpcTarget.All);

        CountDown(ref stateTimer);
        if (SeesAnything(playerTarget!))
            stateTimer = Memory;
        else if (stateTimer <= 0f)
            UpdateState(State.TargetLost);
    }

    /// <summary>A thin leg of a table doesn't hide him: it looks past it.</summary>
    private bool SeesAnything(PlayerAvatar player)
    {
        const float Aside = 0.25f, Low = 0.1f;
        Transform eye = enemy.Vision.VisionTransform;
        return Sees(Vector3.Zero, 0f) || Sees(eye.Right * Aside, -Low) || Sees(eye.Right * -Aside, Low)
            || Sees(eye.Up * Aside, -Low) || Sees(eye.Up * -Aside, Low);

        bool Sees(Vector3 from, float up)
        {
            const float Farthest = 20f;
            Vector3 head = player.PlayerVisionTarget.VisionTransform.Position + (up * Vector3.UnitY);
            return PlayerSight.Sees(eye.Position + from, head, Farthest, player, previouslySeen: true);
        }
    }
}
