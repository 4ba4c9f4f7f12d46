namespace Morvane;

/// <summary>Sounds for everybody when somebody takes hold of it, and calls monsters.</summary>
public sealed partial class HeldSound : Component
{
    public Sound ringSound = new();
    public float alarmRadius = 10f;

    /// <summary>Bound to what the player holds. Runs on the master.</summary>
    public void Ring()
    {
        SendRingRPC(RpcTarget.All);
        if (!EnemyDirector.instance.IsAlive())
            return;

        EnemyDirector.instance.SetInvestigate(Transform.Position, alarmRadius);
        EnemyDirector.instance.AnswerAlarm(Transform.Position);
    }

    [Rpc(RpcSender.Master)]
    private void RingRPC() => ringSound.Play(Transform.Position);
}
