namespace Morvane;

/// <summary>Explodes when somebody breaks its beam.</summary>
public sealed class ItemMineExplosive : Component
{
    [Authored] public ParticleScriptExplosion particleScriptExplosion = null!;

    /// <summary>Bound to its being set off.</summary>
    public void OnTriggered() => particleScriptExplosion.Spawn(Object.Get<PhysGrabObject>().midPoint, 1.2f, 75, 200, 4f);
}
