namespace Morvane;

/// <summary>
/// It races from place to place in the rooms of its victim. Whenever it sees him it shows what it is about to do, and
/// then does it: who steps aside in time is not bitten.
/// </summary>
public sealed partial class EnemyAnimal
{
    private enum Move { Race, Glare, Threaten, Charge }

    private const int BitesEnough = 2;
    private const float RaceTime = 2f;

    private bool SeesVictim => enemy.Vision.CouldSee(playerTarget!);

    private bool MayBite => !playerTarget!.victim.IsSpared && SeesVictim;

    private Vector3 ToVictim => (playerTarget!.Transform.Position - Body.Transform.Position) with { Y = 0f };

    private void StateWreakHavoc()
    {
        if (HasTarget && Take(ref stateImpulse))
        {
            (stateTimer, attacks, move, havocTimer) = (20f, 0, Move.Race, 0f);
            if (MayBite)
                BeginCharge(); // it has threatened when it noticed him
        }

        if (!HasTarget || attacks >= BitesEnough || CountDown(ref stateTimer) || !Rampage())
            UpdateState(State.Leave);
    }

    /// <summary>False when it finds no place to go to.</summary>
    private bool Rampage()
    {
        const float ThreatTime = 0.7f, GlareTime = 1.5f;
        Agent.OverrideAgent(5f, 10f, OverrideTime);
        Agent.Trample(OverrideTime);
        if (enemy.IsStunned())
        {
            (move, havocTimer) = (Move.Glare, 0f); // it threatens anew when it is up
            return true;
        }

        bool stands = move is Move.Glare or Move.Threaten;
        bool hasArrived = !stands && Vector3.Distance(Transform.Position, Agent.GetDestination()) < 0.25f;
        bool isOver = CountDown(ref havocTimer) || hasArrived;
        if (stands)
            LookAtTarget();

        switch (move)
        {
            case Move.Race when (hasArrived || havocTimer < RaceTime / 2f) && MayBite:
            case Move.Glare when MayBite:
                Halt(Move.Threaten, ThreatTime);
                ShowNotice();
                return true;
            case Move.Race when hasArrived && SeesVictim:
                Halt(Move.Glare, GlareTime);
                return true;
            case Move.Threaten when isOver:
                BeginCharge();
                return true;
            case Move.Charge when !isOver:
                Aim();
                return true;
            default:
                return !isOver || PickHavocPoint();
        }
    }

    private void Halt(Move next, float time)
    {
        (move, havocTimer) = (next, time);
        Agent.ResetPath();
    }

    private void BeginCharge()
    {
        (move, havocTimer) = (Move.Charge, 3f);
        RunThroughVictim();
    }

    /// <summary>It follows a victim who runs, but can't turn in the last metres.</summary>
    private void Aim()
    {
        const float Committed = 3f;
        if (ToVictim.Length() > Committed && Vector3.Dot(ToVictim, Agent.AgentVelocity) >= 0f && MayBite)
            RunThroughVictim();
    }

    private void RunThroughVictim()
    {
        const float Beyond = 2f;
        Vector3 victim = playerTarget!.Transform.Position;
        Vector3 beyond = victim + (Rotations.Direction(ToVictim) * Beyond);
        using Borrowed<Vector3> corners = World.Borrow<Vector3>();
        bool isFree = World.Navigation.FindPath(victim, beyond, corners.List) != PathKind.None && corners.List.Count <= 2;
        agentDestination = isFree ? beyond : victim; // else the way would lead round a table, or into the next room
        Agent.SetDestination(agentDestination);
    }

    /// <summary>Another place in the rooms of its victim, not past him if it sees him. False when there is none.</summary>
    private bool PickHavocPoint()
    {
        const int Attempts = 6;
        RoomVolumeCheck rooms = playerTarget!.RoomVolumeCheck;
        for (int attempt = 1; ; attempt++)
        {
            LevelPoint? point = VexoFunc.LevelPointInTargetRoomGet(rooms, 1f, 10f, ignorePoint)
                ?? VexoFunc.LevelPointInTargetRoomGet(rooms, 0f, 999f, ignorePoint)
                ?? VexoFunc.LevelPointInTargetRoomGet(rooms, 0f, 999f); // a small room may have only one
            if (point is null || !FindWalkable(point, out Vector3 place))
                return false;

            if (attempt < Attempts && PassesVictim(place) && SeesVictim)
                continue;

            (move, havocTimer) = (Move.Race, RaceTime);
            if (HasFloor(place))
            {
                (ignorePoint, agentDestination) = (point, place);
                Agent.SetDestination(place);
            }

            return true;
        }
    }

    private bool PassesVictim(Vector3 place)
    {
        const float Berth = 2f;
        Vector3 way = (place - Body.Transform.Position) with { Y = 0f };
        float along = MathF.Min(Vector3.Dot(ToVictim, Rotations.Direction(way)), way.Length());
        return along > 0f && Vector3.Distance(Rotations.Direction(way) * along, ToVictim) < Berth;
    }
}
