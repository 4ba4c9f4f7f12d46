namespace Morvane;

/// <summary>Tells an enemy's controller of a noise, and leads an enemy without one to the place.</summary>
[Pending]
public sealed partial class EnemyStateInvestigate : Component
{
    public Enemy Enemy = null!;
    public bool Active;
    public EnemyStateRoaming? Roaming;

    /// <summary>Above 1 the enemy hears farther.</summary>
    public float rangeMultiplier = 1f;

    /// <summary>The controller decides what follows from a noise.</summary>
    public bool OnlyEvent = true;

    public bool PhysObjectHitImpulse;
    public int PhysObjectHitCount;
    public int PhysObjectHitMax = 3;
    public float Speed;
    public float Acceleration;

    /// <summary>On every client, with <see cref="onInvestigateTriggeredPosition"/>.</summary>
    public Signal onInvestigateTriggered = new();

    public Vector3 onInvestigateTriggeredPosition;
    public LevelPoint? InvestigateLevelPoint;

    /// <summary>The enemy hears something there. Only the master's calls count.</summary>
    public void Set(Vector3 position)
    {
        if (World.Room.IsMaster)
            SendSetRPC(RpcTarget.All, position);
    }

    [Rpc(RpcSender.Master)]
    private void SetRPC(Vector3 position)
    {
        onInvestigateTriggeredPosition = position;
        onInvestigateTriggered.Raise();
    }
}
