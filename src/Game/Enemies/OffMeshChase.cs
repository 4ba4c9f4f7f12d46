namespace Morvane;

/// <summary>How somebody is reached who stands or lies where no way leads.</summary>
public enum OffMeshWay { None, Under, Over }

/// <summary>
/// Takes an enemy off the walkable floor: onto the table after somebody, or under it, and back. While it does, the agent is
/// off, the walking transform is moved straight, and the body follows as well as it can.
/// </summary>
public sealed class OffMeshChase(Enemy enemy)
{
    private const float FloorReach = 0.5f;

    /// <summary>Who has been wedged between the furniture for so long has to leave.</summary>
    private const float LongestJam = 15f;

    /// <summary>Seconds for which it jumps away from what holds it up, before it jumps over that.</summary>
    public float persistence = 5f;

    /// <summary>The last floor that its body had reached. That is where it goes back to.</summary>
    public Vector3 moveBackPosition;

    private static float Delta => World.Current.Delta;

    private EnemyRigidbody Body => enemy.Rigidbody;

    private EnemyNavMeshAgent Agent => enemy.NavMeshAgent;

    private bool IsJumping => enemy is { HasJump: true, Jump.jumping: true };

    /// <summary>There is walkable floor right at a place.</summary>
    public static bool HasFloor(Vector3 place) => World.Current.Navigation.Nearest(place, FloorReach, out _);

    /// <summary>Call it in every frame in which it walks.</summary>
    public void NoteFloor()
    {
        if (Vector3.Distance(enemy.Transform.Position, Body.Transform.Position) < 1f)
            moveBackPosition = enemy.Transform.Position;
    }

    /// <summary>It has walked to the end of its way, and that is not where it wants to be.</summary>
    public bool IsAtDeadEnd(Vector3 goal, float reach = 1f) =>
        !Agent.CanReach(goal, reach) && Vector3.Distance(Body.Transform.Position, Agent.GetPoint()) < 2f;

    /// <summary>Which way it has to leave the floor from a dead end. Only who sees his goal should ask.</summary>
    /// <param name="goal">What it wants to reach.</param>
    /// <param name="level">Metres by which that may be above or below, and still be crawled to.</param>
    public OffMeshWay Choose(Vector3 goal, float level = 0.2f)
    {
        float height = goal.Y - Body.Transform.Position.Y;
        return HasFloor(goal) ? OffMeshWay.None
            : MathF.Abs(height) < level ? OffMeshWay.Under
            : height > 0f ? OffMeshWay.Over : OffMeshWay.None;
    }

    /// <summary>Straight on, for one frame.</summary>
    public void Step(Vector3 goal, float speed)
    {
        Agent.Disable(0.1f);
        enemy.Transform.Position = Easing.Toward(enemy.Transform.Position, goal, speed * Delta);
    }

    /// <summary>Jumps up towards a place; what the body follows waits there.</summary>
    public void Climb(Vector3 goal, float most = 2f)
    {
        enemy.Jump.StuckTrigger(goal - Body.Transform.Position);
        enemy.Transform.Position = Easing.Toward(enemy.Transform.Position, goal, most);
    }

    /// <summary>Back to the floor, for one frame. True when it stands there. Set the body's notMovingTimer back before the first.</summary>
    /// <param name="speed">Metres a second.</param>
    /// <param name="mayJump">It has tried for long enough: if it is stuck, it jumps free.</param>
    public bool StepBack(float speed, bool mayJump)
    {
        if (IsJumping)
            Agent.Disable(0.1f);
        else
            Step(moveBackPosition, speed);

        bool isStuck = Vector3.Distance(enemy.Transform.Position, Body.Transform.Position) > 2f || Body.notMovingTimer > 2f;
        if (Body.notMovingTimer > LongestJam)
            enemy.EnemyParent.SpawnedTimerSet(0f);
        else if (mayJump && isStuck && !IsJumping)
            JumpFree();

        return Vector3.Distance(Body.Transform.Position, moveBackPosition) < 0.2f || HasFloor(Body.Transform.Position);
    }

    /// <summary>Away from what it could not get past. If that doesn't help, over it.</summary>
    private void JumpFree()
    {
        Vector3 way = enemy.Transform.Position - moveBackPosition;
        if (way.Length() < 0.1f || Body.notMovingTimer >= persistence)
            way = moveBackPosition - Body.Transform.Position;

        enemy.Jump.StuckTrigger(way);
        enemy.Transform.Position = Body.Transform.Position + (2f * Rotations.Direction(way));
    }
}
