namespace Morvane;

/// <summary>Walks an enemy's transform through the level. It can be halted, switched off and hurried for a while.</summary>
[Pending]
public sealed class EnemyNavMeshAgent : Component
{
    public NavAgent Agent = null!;

    /// <summary>On every client: where controllers turn to.</summary>
    public Vector3 AgentVelocity;

    public float StopTimer;
    public float DisableTimer;
    public float DefaultSpeed;
    public float DefaultAcceleration;
    public float OverrideTimer;

    /// <summary>A new destination counts as a path before the way is found.</summary>
    public float SetPathTimer;

    /// <summary>Puts the agent to the floor near a place, unless it is there already.</summary>
    public void Warp(Vector3 position) { }

    public void ResetPath() => Agent.ResetPath();

    public void SetDestination(Vector3 position) => Agent.SetDestination(position);

    public bool HasPath() => SetPathTimer > 0f || Agent.HasPath;

    /// <summary>Halts for a while; 0 goes on at once.</summary>
    public void Stop(float time) => StopTimer = time;

    public void OverrideAgent(float speed, float acceleration, float time)
    {
        UpdateAgent(speed, acceleration);
        OverrideTimer = time;
    }

    public void UpdateAgent(float speed, float acceleration) =>
        (Agent.Speed, Agent.Acceleration) = (speed, acceleration);

    /// <summary>Frees the transform for a while, so that code can move it off the floor.</summary>
    public void Disable(float time) => DisableTimer = time;

    public void Enable() => DisableTimer = 0f;

    public bool IsDisabled() => DisableTimer > 0f;

    public bool IsStopped() => StopTimer > 0f;

    /// <summary>As <see cref="Warp"/>, but the agent walks on from there.</summary>
    public void AgentMove(Vector3 position) { }

    /// <summary>There is floor near a place.</summary>
    public bool OnNavmesh(Vector3 position) => false;

    /// <summary>False when the present path is known to end too far from a target.</summary>
    public bool CanReach(Vector3 target, float range) => true;

    /// <summary>The end of the present path; far off without one.</summary>
    public Vector3 GetPoint() => new(-1000f, 1000f, 1000f);

    public Vector3 GetDestination() => Agent.HasPath ? Agent.Destination : Transform.Position;

    /// <summary>Finds a way without walking it. None while the agent is switched off.</summary>
    public PathKind CalculatePath(Vector3 position, List<Vector3> corners)
    {
        corners.Clear();
        return PathKind.None;
    }
}
