namespace Morvane;

/// <summary>The moves by which it bites.</summary>
public sealed partial class EnemyAnimal
{
    private float aimTimer;

    private float VictimHeight => VictimPlace.Y - Body.Transform.Position.Y;

    private void Threaten()
    {
        Halt(Move.Threaten, World.Random.Range(0.55f, 1f));
        ShowNotice();
    }

    private void Charge()
    {
        Agent.Agent.Obstacles.Clear(); // while it circled, he was one
        GoTo(PlaceBehindVictim(), Move.Charge, 3f);
    }

    /// <summary>It follows a victim who runs, but can't turn in the last moment.</summary>
    private void Aim()
    {
        const float Committed = 2f, HighestStep = 0.6f, LeapReach = 2.6f, Interval = 0.1f;
        if (!Every(Interval, ref aimTimer))
            return;

        if (playerTarget!.isGrounded && VictimHeight > HighestStep && ToVictim.Length() < LeapReach)
            Leap();
        else if (ToVictim.Length() > Committed && Vector3.Dot(ToVictim, Agent.AgentVelocity) >= 0f && MayBite)
            GoTo(PlaceBehindVictim(), Move.Charge, havocTimer);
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

    private Vector3 PlaceBehindVictim()
    {
        const float Beyond = 1.5f;
        Vector3 beyond = VictimPlace + (Rotations.Direction(ToVictim) * Beyond);
        using Borrowed<Vector3> corners = World.Borrow<Vector3>();
        bool isFree = Agent.CalculatePath(beyond, corners.List) == PathKind.Complete && corners.List.Count <= 2;
        return isFree ? beyond : VictimPlace; // else the way might lead round him
    }
}
