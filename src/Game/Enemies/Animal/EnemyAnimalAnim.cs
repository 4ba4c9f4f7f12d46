namespace Morvane;

/// <summary>Moves and sounds the animal. Its clips call the methods.</summary>
[Pending]
public sealed class EnemyAnimalAnim : Component
{
    public Animator animator = null!;
    [Authored] public Enemy enemy = null!;
    [Authored] public EnemyAnimal controller = null!;
    public Materials.MaterialTrigger material = new();
    public bool stun;
    public bool attack;
    public bool previousAttack;
    public float attackPitch;

    [Authored] public Particles particleBits = null!;
    [Authored] public Particles particleImpact = null!;
    [Authored] public Particles particleDirectionalBits = null!;
    [Authored] public Particles particleLegBits = null!;
    [Authored] public Particles particleDig = null!;

    [Authored] public Sound stepSound = new();
    [Authored] public Sound stompSound = new();
    [Authored] public Sound despawnSound = new();
    [Authored] public Sound jumpSound = new();
    [Authored] public Sound landSound = new();
    [Authored] public Sound noticeSound = new();
    [Authored] public Sound attackStartSound = new();
    [Authored] public Sound attackLoop = new();
    [Authored] public Sound attackStopSound = new();
    [Authored] public Sound hurtSound = new();
    [Authored] public Sound deathSound = new();

    public void SetSpawn() { }

    public void NoticeSet() { }

    public void SetDespawn() => enemy.EnemyParent.Despawn();

    public void MaterialImpactShake() { }

    public void ImpactLight() { }

    public void ImpactMedium() { }

    public void ImpactHeavy() { }

    public void ImpactFootstep() { }

    public void Dig() => particleDig.Play();

    public void Notice() { }

    public void StunStop() => attackStopSound.Play(Transform.Position);

    public void Jump() => jumpSound.Play(Transform.Position);

    public void Land() => landSound.Play(Transform.Position);

    public void DespawnSound() => despawnSound.Play(Transform.Position);
}
