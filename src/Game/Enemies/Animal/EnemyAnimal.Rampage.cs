namespace Morvane;

/// <summary>
/// It races from place to place in the rooms of its victim. Whenever it can get at him it threatens and charges: who
/// steps aside in time is not bitten. After a bite it draws back, and creeps up again while he gets up.
/// </summary>
public sealed partial class EnemyAnimal
{
    private enum Move { Race, Glare, Creep, Threaten, Charge, Leap }

    private const float HighestStep = 0.6f;
    private const float LeapReach = 2.6f;

    private bool SeesVictim => enemy.Vision.CouldSee(playerTarget!);

    private bool IsVictimSpared => playerTarget!.victim.IsSpared;

    private bool MayBite => !IsVictimSpared && SeesVictim;

    private bool MustLeap => playerTarget!.isGrounded && VictimHeight > HighestStep && ToVictim.Length() < LeapReach;

    private float VictimHeight => playerTarget!.Transform.Position.Y - Body.Transform.Position.Y;

    private Vector3 ToVictim => (playerTarget!.Transform.Position - Body.Transform.Position) with { Y = 0f };

    /// <summary>It rebounds, or it would run on over the face of who has fallen.</summary>
    public void OnStruckPlayer()
    {
        const float Rebound = 2f;
        if (!World.Room.IsMaster || !IsRampaging)
            return;

        attacks++;
        StopWalking();
        (move, havocTimer) = (Move.Glare, 0.5f);
        Body.rb.Velocity = -Rebound * Body.Transform.Forward;
    }

    private void StateWreakHavoc()
    {
        if (HasTarget && Take(ref stateImpulse))
        {
            (stateTimer, attacks, appetite) = (20f, 0, World.Random.Range(2, 4));
            (move, havocTimer) = (Move.Race, 0f);
            if (MayBite)
                BeginCharge(); // it has threatened when it noticed him
        }

        if (HasTarget && attacks < appetite && !CountDown(ref stateTimer) && Rampage())
            return;

        if (HasTarget && attacks >= appetite)
            SendSatedRPC(RpcTarget.All, playerTarget!);

        UpdateState(State.Leave);
    }

    /// <summary>False when it finds no place to go to.</summary>
    private bool Rampage()
    {
        const float DrawnBack = 3.5f;
        Agent.OverrideAgent(5f, 10f, OverrideTime);
        Agent.Trample(OverrideTime);
        bool runs = move is Move.Race or Move.Charge;
        bool hasArrived = runs && Vector3.Distance(Transform.Position, Agent.GetDestination()) < 0.25f;
        bool isOver = CountDown(ref havocTimer) || hasArrived;
        if (move is Move.Glare or Move.Threaten or Move.Leap)
            LookAtTarget();

        if (enemy.IsStunned())
            Halt(Move.Glare, 0f);
        else if (move == Move.Threaten && isOver)
            BeginCharge();
        else if (move == Move.Charge && MustLeap)
            Leap();
        else if (move == Move.Charge && !isOver)
            Aim();
        else if (!isOver && move is Move.Threaten or Move.Leap)
            return true; // neither is broken off
        else if (MayBite)
            Threaten();
        else if (IsVictimSpared && (move == Move.Creep || (isOver && ToVictim.Length() > DrawnBack)))
            Creep();
        else if (hasArrived && (SeesVictim || World.Random.Range(0, 2) == 0))
            Halt(Move.Glare, World.Random.Range(0.5f, 1.3f)); // or it listens for who hides
        else if (isOver)
            return PickHavocPoint();

        return true;
    }

    private void Halt(Move next, float time)
    {
        (move, havocTimer) = (next, time);
        Agent.ResetPath();
    }

    private void Creep()
    {
        const float Speed = 0.9f, Nearest = 2f;
        (move, havocTimer) = (Move.Creep, 0f);
        Agent.SetDestination(playerTarget!.Transform.Position);
        Agent.OverrideAgent(Speed, 10f, OverrideTime);
        if (ToVictim.Length() < Nearest)
            Agent.Stop(0.1f);
    }

    private void Threaten()
    {
        Halt(Move.Threaten, World.Random.Range(0.55f, 1f));
        ShowNotice();
    }

    private void BeginCharge()
    {
        (move, havocTimer) = (Move.Charge, 3f);
        RunThroughVictim();
    }

    /// <summary>The top of a table is no refuge.</summary>
    private void Leap()
    {
        const float Clearance = 0.4f, HighestLeap = 2f, Short = 0.7f;
        float gravity = -World.Physics.Gravity.Y;
        float time = MathF.Sqrt(2f * MathF.Min(VictimHeight + Clearance, HighestLeap) / gravity);
        Halt(Move.Leap, 1.5f);
        Body.DisableFollowPosition(2f * time, 10f);
        Body.rb.Velocity = (ToVictim * (Short / time)) + (Vector3.UnitY * (gravity * time));
    }

    /// <summary>It follows a victim who runs, but can't turn in the last moment.</summary>
    private void Aim()
    {
        const float Committed = 2f;
        if (ToVictim.Length() > Committed && Vector3.Dot(ToVictim, Agent.AgentVelocity) >= 0f && MayBite)
            RunThroughVictim();
    }

    private void RunThroughVictim()
    {
        const float Beyond = 1.5f;
        Vector3 victim = playerTarget!.Transform.Position;
        Vector3 beyond = victim + (Rotations.Direction(ToVictim) * Beyond);
        using Borrowed<Vector3> corners = World.Borrow<Vector3>();
        bool isFree = Agent.CalculatePath(beyond, corners.List) == PathKind.Complete && corners.List.Count <= 2;
        agentDestination = isFree ? beyond : victim; // else the way might lead round him
        Agent.SetDestination(agentDestination);
    }

    /// <summary>
    /// Another place in the rooms of its victim; false when there is none. From one whom it has just bitten it draws
    /// back. Cornered, it runs past him while he lies, and stays once he is up.
    /// </summary>
    private bool PickHavocPoint()
    {
        const int Attempts = 8;
        RoomVolumeCheck rooms = playerTarget!.RoomVolumeCheck;
        for (int attempt = 0; attempt < Attempts; attempt++)
        {
            LevelPoint? point = VexoFunc.LevelPointInTargetRoomGet(rooms, 1f, 10f, ignorePoint)
                ?? VexoFunc.LevelPointInTargetRoomGet(rooms, 0f, 999f, ignorePoint)
                ?? VexoFunc.LevelPointInTargetRoomGet(rooms, 0f, 999f); // a small room may have only one
            if (point is null || !FindWalkable(point, out Vector3 place))
                return false;

            bool mayPass = !IsVictimSpared || (playerTarget.isTumbling && attempt >= Attempts / 2);
            if (!HasFloor(place) || !(mayPass || LeadsAway(place)))
                continue;

            (move, havocTimer, ignorePoint, agentDestination) = (Move.Race, 2f, point, place);
            Agent.SetDestination(place);
            return true;
        }

        Halt(Move.Glare, 1f);
        return true;
    }

    private bool LeadsAway(Vector3 place)
    {
        using Borrowed<Vector3> corners = World.Borrow<Vector3>();
        Agent.CalculatePath(place, corners.List);
        return corners.List.Skip(1).All(corner => Vector3.Dot(corner - Transform.Position, ToVictim) <= 0f);
    }

    [Rpc(RpcSender.Master)]
    private void SatedRPC(PlayerAvatar bitten) => bitten.victim.Advise("It has had its fill. It will be hungry again");
}
