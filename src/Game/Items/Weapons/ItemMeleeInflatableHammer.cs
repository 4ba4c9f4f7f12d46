namespace Morvane;

/// <summary>Harmless, but for one blow in nineteen: then it bursts, and is whole again at once.</summary>
public sealed partial class ItemMeleeInflatableHammer : Component
{
    [Authored] public ParticleScriptExplosion particleScriptExplosion = null!;
    [Authored] public Transform explosionPosition = null!;

    private const int OutOf = 19;

    /// <summary>Bound to every hit.</summary>
    public void OnHit()
    {
        if (World.Room.IsMaster && World.Random.Range(0, OutOf) == 0)
            SendExplosionRPC(RpcTarget.All);
    }

    [Rpc(RpcSender.Master)]
    private void ExplosionRPC() =>
        ToyBlast.SparePlayers(particleScriptExplosion.Spawn(explosionPosition.Position, 0.5f, 0, ToyBlast.Damage));
}
