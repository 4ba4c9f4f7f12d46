namespace Morvane.Content;

/// <summary>
/// What every monster is made of: a controller that walks the level, and a body that follows it. All that is seen, and
/// all that sees, hangs on the body: the controller may be up to two metres ahead.
/// </summary>
internal sealed class MonsterFrame
{
    /// <summary>Builds the parts that all kinds share. What differs is set afterwards.</summary>
    /// <param name="monster">The root of the template.</param>
    /// <param name="size">Of the body, whose origin is the middle of its bottom.</param>
    /// <param name="eyeHeight">Above the floor.</param>
    public MonsterFrame(SceneObject monster, Vector3 size, float eyeHeight)
    {
        Parent = monster.Add<EnemyParent>();
        monster.Add<View>();
        Parent.EnableObject = monster.Child("Enable");
        Controller = Parent.EnableObject.Child("Controller");
        Controller.Add<View>();
        Body = Parent.EnableObject.Child("Body");
        Body.Add<View>();
        Visual = Body.Child("Visual");
        Center = Place("Center", size.Y / 2f);
        Eye = Place("Eye", eyeHeight);
        Enemy = Controller.Add<Enemy>();
        Enemy.CenterTransform = Center;
        Enemy.KillLookAtTransform = Eye;
        AddSenses();
        AddWalking(size);
        AddHealth();
        AddBody(size);
        Effects = monster.Child("Effects");
        Effects.Add<FollowsBody>().body = Body.Transform;
        AddLint();
    }

    public EnemyParent Parent { get; }

    public SceneObject Controller { get; }

    public SceneObject Body { get; }

    /// <summary>Carries the figure, its animator and the companion.</summary>
    public SceneObject Visual { get; }

    /// <summary>Stands where the body does, and stays when the monster goes: a death is seen to its end.</summary>
    public SceneObject Effects { get; }

    public Transform Center { get; }

    public Transform Eye { get; }

    public Enemy Enemy { get; }

    public EnemyRigidbody Solid { get; private set; } = null!;

    /// <summary>How fast it walks when nothing hurries it.</summary>
    public void Walk(float speed, float acceleration)
    {
        var agent = Controller.Get<NavAgent>();
        (agent.Speed, agent.Acceleration) = (speed, acceleration);
    }

    /// <summary>How long it stays in the level, and how long it is away.</summary>
    public void Stay(float most, float shortestAway, float longestAway)
    {
        (Parent.SpawnedTimeMin, Parent.SpawnedTimeMax) = (60f, most);
        (Parent.DespawnedTimeMin, Parent.DespawnedTimeMax) = (shortestAway, longestAway);
    }

    /// <summary>A volume that strikes players and things, but no monsters. Clips switch it on.</summary>
    public HurtCollider AddStrike(string name, Vector3 middle, Vector3 size)
    {
        SceneObject carrier = Body.Child(name);
        carrier.Transform.LocalPosition = middle;
        carrier.Add<BoxCollider>().Size = size;
        HurtCollider strike = Explosions.AddHarmless(carrier);
        (strike.enemyHost, strike.enemyLogic, strike.playerRayCast) = (Enemy, false, true);
        strike.physWeaponsStrikeBack = Enemy.Type <= EnemyType.Medium; // it reaches farther than the body: no blow would ever land
        strike.ignoreObjects.Add(Body.Get<PhysGrabObject>()); // or it kicks itself, and out of every hand
        carrier.IsActive = false;
        return strike;
    }

    private Transform Place(string name, float height)
    {
        Transform place = Body.Child(name).Transform;
        place.LocalPosition = new Vector3(0f, height, 0f);
        return place;
    }

    private void AddSenses()
    {
        Controller.Add<EnemyStateSpawn>();
        Controller.Add<EnemyStateDespawn>();
        Controller.Add<EnemyStateStunned>();
        Controller.Add<EnemyStateInvestigate>().rangeMultiplier = 2.5f; // a dropped vase is heard in the next room
        Controller.Add<EnemyVision>().VisionTransform = Eye;
        Controller.Add<EnemyOnScreen>().maxDistance = 15f; // what is farther is hidden by the fog
        Controller.Add<EnemyPlayerDistance>().CheckTransform = Center;
        var rooms = Controller.Add<RoomVolumeCheck>();
        (rooms.CheckPosition, rooms.currentSize) = (new Vector3(0f, 0.5f, 0f), new Vector3(0.5f));
        Controller.Add<EnemyPlayerRoom>().RoomVolumeCheck = rooms;
    }

    private void AddWalking(Vector3 size)
    {
        Controller.Add<NavAgent>();
        Controller.Add<EnemyNavMeshAgent>().radius = ((size.X + size.Z) / 4f) + 0.1f;
        var jump = Controller.Add<EnemyJump>();
        (jump.stuckJump, jump.stuckJumpCount) = (true, 3);
    }

    private void AddHealth()
    {
        var health = Controller.Add<EnemyHealth>();
        health.meshParent = Visual.Transform;
        (health.objectHurt, health.impactHurt) = (true, true);
        (health.impactMediumDamage, health.impactHeavyDamage) = (15, 40);
    }

    /// <summary>A blow that lands is seen: the red flash alone is lost on red cloth.</summary>
    private void AddLint()
    {
        Particles lint = MonsterEffects.Burst(Effects, "Lint", ParticleLook.Smoke, 36, new Color(0.42f, 0.37f, 0.28f), 0.17f);
        lint.Transform.LocalPosition = Center.LocalPosition;
        (lint.Gravity, lint.Drag, lint.Speed) = (0.25f, 0.97f, (2f, 7f));
        Controller.Get<EnemyHealth>().onHurt += lint.Play;
    }

    private void AddBody(Vector3 size)
    {
        Body.Tag = Tags.Enemy;
        LooseThings.AddBody(Body, size);
        var rigidbody = Body.Get<Rigidbody>();
        (rigidbody.Mass, rigidbody.AngularDrag, rigidbody.InertiaFloor) = (2f, 2f, 0.6f);
        Solid = Body.Add<EnemyRigidbody>();
        (Solid.enemy, Solid.followTarget) = (Enemy, Controller.Child("Follow Target").Transform);
        (Solid.speedResetCurve, Solid.impactFragility) = (Curves.Ease, 0.15f);
        AssetManager surfaces = AssetManager.instance;
        Solid.ColliderMaterialDefault = surfaces.physicMaterialSlippery;
        Solid.ColliderMaterialDisabled = surfaces.physicMaterialDefault;
        Solid.ColliderMaterialStunned = surfaces.physicMaterialPhysGrabObject;
        Solid.ColliderMaterialGrabbed = surfaces.physicMaterialSlipperyPlus;
        Solid.ColliderMaterialJumping = surfaces.physicMaterialSlipperyExtreme;
        var detector = Body.Get<PhysGrabObjectImpactDetector>();
        detector.onImpactLight += Solid.LightImpact;
        detector.onImpactMedium += Solid.MediumImpact;
        detector.onImpactHeavy += Solid.HeavyImpact;
        SceneObject feet = Body.Child("Ground");
        feet.Layer = Layers.Triggers;
        var ground = feet.Add<EnemyGrounded>();
        (ground.enemy, ground.boxCollider) = (Enemy, feet.Add<BoxCollider>());
        (ground.boxCollider.Size, ground.boxCollider.IsTrigger) = (new Vector3(0.5f, 0.2f, 0.5f), true);
    }
}
