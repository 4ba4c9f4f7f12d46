namespace Morvane;

/// <summary>
/// The body of an enemy, which players see, push and hold. On the master it is pulled after the transform that walks the
/// level; it yields to who pulls hard enough, and shakes them off after a while.
/// </summary>
[Pending]
public sealed partial class EnemyRigidbody : Component
{
    [Authored] public Enemy enemy = null!;

    /// <summary>What the body follows.</summary>
    [Authored] public Transform followTarget = null!;

    public PhysGrabObject physGrabObject = null!;
    public PhysGrabObjectImpactDetector impactDetector = null!;
    public Rigidbody rb = null!;
    public EnemyParent enemyParent = null!;

    /// <summary>Of the body, on every client.</summary>
    public Vector3 velocity;

    /// <summary>Height of the body above what it follows.</summary>
    public float yOffset;

    public bool gravity = true;

    /// <summary>Weight on top of gravity.</summary>
    public float customGravity;

    public float disableNoGravityTimer;

    // Optional: stops players, unless the enemy is stunned.
    public Collider? playerCollision;
    public bool playerCollisionActive;

    [Authored] public PhysicsMaterial ColliderMaterialDefault = null!;
    [Authored] public PhysicsMaterial ColliderMaterialDisabled = null!;
    [Authored] public PhysicsMaterial ColliderMaterialStunned = null!;
    [Authored] public PhysicsMaterial ColliderMaterialGrabbed = null!;
    [Authored] public PhysicsMaterial ColliderMaterialJumping = null!;
    public float colliderMaterialStunnedOverrideTimer;
    public int materialState = -1;

    public float impactShakeLight = 1f;
    public float impactShakeMedium = 2f;
    public float impactShakeHeavy = 4f;
    public float impactFragility = 1f;

    public bool stunFromFall = true;
    public float stunFromFallTime = 1f;
    public float stunFromFallTimer;

    public float teleportedTimer;

    /// <summary>A cart was touched a moment ago.</summary>
    public float touchingCartTimer;

    // A blow that stops all motion for a moment, and what is to move on afterwards
    public bool frozen;
    public Vector3 freezeVelocity;
    public Vector3 freezeAngularVelocity;
    public Vector3 freezeForce;
    public Vector3 freezeTorque;

    /// <summary>Holds the body; after <see cref="Enemy.Freeze"/> it moves on, with this blow added.</summary>
    public void FreezeForces(Vector3 force, Vector3 torque) { }

    /// <summary>Puts the body to what it follows.</summary>
    public void Teleport() { }

    public void DisableNoGravity(float time) => disableNoGravityTimer = time;

    public void OverrideColliderMaterialStunned(float time) => colliderMaterialStunnedOverrideTimer = time;

    /// <summary>A jump begins: the body slips off what it touches.</summary>
    public void JumpImpulse() { }

    public void LightImpact() { }

    public void MediumImpact() { }

    public void HeavyImpact() { }
}
