namespace Morvane;

/// <summary>Swings around its place, for whatever has to follow something.</summary>
public sealed class DebugMovement : Component
{
    public float speed = 1f;
    public Vector3 startPos;

    protected override void FirstFrame() => startPos = Transform.Position;

    protected override void Update()
    {
        float time = (float)World.Time * speed;
        Transform.Position = startPos + new Vector3(MathF.Sin(time), MathF.Cos(time * 0.5f), MathF.Cos(time * 0.25f));
    }
}

/// <summary>Blows up whenever something asks it to.</summary>
public sealed class VaseExplosionTest : Component
{
    [Authored] public Transform Center = null!;
    public ParticleScriptExplosion particleScriptExplosion = null!;

    public void Explosion() => particleScriptExplosion.Spawn(Center.Position, 1f, 10, 10);

    protected override void FirstFrame() => particleScriptExplosion = Object.Get<ParticleScriptExplosion>();
}

/// <summary>What the author of a monster has to think of, ticked off by hand.</summary>
public sealed class EnemyChecklist : Component
{
    public Color colorPositive = new(0f, 1f, 0f);
    public Color colorNegative = new(1f, 0.74f, 0.61f);
    public bool hasRigidbody;
    public bool name;
    public bool difficulty;
    public bool type;
    public bool center;
    public bool killLookAt;
    public bool sightingStinger;
    public bool enemyNearMusic;
    public bool healthMax;
    public bool healthMeshParent;
    public bool healthOnHurt;
    public bool healthOnDeath;
    public bool healthImpact;
    public bool healthObject;
    public bool rigidbodyPhysAttribute;
    public bool rigidbodyAudioPreset;
    public bool rigidbodyColliders;
    public bool rigidbodyFollow;
    public bool rigidbodyCustomGravity;
    public bool rigidbodyGrab;
    public bool rigidbodyPositionFollow;
    public bool rigidbodyRotationFollow;

    public void ResetChecklist() => Tick(false);

    public void SetAllChecklist() => Tick(true);

    /// <summary>All but the first two, which the author knows from the start.</summary>
    private void Tick(bool isDone)
    {
        difficulty = type = center = killLookAt = sightingStinger = enemyNearMusic = isDone;
        healthMax = healthMeshParent = healthOnHurt = healthOnDeath = healthImpact = healthObject = isDone;
        rigidbodyPhysAttribute = rigidbodyAudioPreset = rigidbodyColliders = rigidbodyFollow = isDone;
        rigidbodyCustomGravity = rigidbodyGrab = rigidbodyPositionFollow = rigidbodyRotationFollow = isDone;
    }
}
