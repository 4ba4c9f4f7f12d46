namespace Morvane;

/// <summary>A prop that blows up when it is destroyed, wherever it is seen.</summary>
public sealed class ExplodingProp : Component
{
    [Authored] public ParticleScriptExplosion explosion = null!;
    public float size = 0.8f;
    public int damage = 30;
    public int enemyDamage = 100;

    public void Explode() => explosion.Spawn(Object.Get<PhysGrabObject>().midPoint, size, damage, enemyDamage);
}
