namespace Morvane;

/// <summary>What the developers' personal cheats share. Each acts only where the content has put it.</summary>
public abstract class DebugCheat : Component
{
    private const float PulseTime = 0.2f;
    private const float Ahead = 2f;
    private const float EverywhereRadius = 999f;

    /// <summary>Strikes for a moment at F2. Some have none.</summary>
    public HurtCollider? hurtCollider;
    public float hurtColliderTimer;

    /// <summary>Nobody is there who could cheat, or the level isn't.</summary>
    protected static bool IsIdle =>
        !PlayerAvatar.instance.IsAlive() || PlayerAvatar.instance.deadSet
        || (!LevelGenerator.Instance.Generated && SpectateCamera.instance.IsAlive()
            && GameDirector.IsPlaying);

    protected override void FirstFrame()
    {
        hurtCollider = Object.FindBelow<HurtCollider>(alsoInactive: true);
        hurtCollider?.Object.IsActive = false;
    }

    protected bool WentDown(DeviceKey key) => World.Input.HasGoneDown(key);

    protected void FollowCamera()
    {
        Transform view = GameDirector.instance.MainCamera.Transform;
        Transform.SetPose(view.Position, view.Rotation);
    }

    protected void Strike()
    {
        if (WentDown(DeviceKey.F2))
        {
            hurtCollider?.Object.IsActive = true;
            hurtColliderTimer = PulseTime;
        }

        if (RunsOut(ref hurtColliderTimer))
            hurtCollider?.Object.IsActive = false;
    }

    protected void SpawnAhead(Template? template)
    {
        if (template is not null && World.Room.IsMaster)
            World.Room.Create(template.Path, Transform.Position + (Transform.Forward * Ahead));
    }

    protected void AlarmAll() => EnemyDirector.instance!.SetInvestigate(Transform.Position, EverywhereRadius);

    protected static void HurtSelf(int damage) => PlayerAvatar.instance?.playerHealth.Hurt(damage, savingGrace: true);

    protected static void HealSelf(int health) => PlayerAvatar.instance?.playerHealth.Heal(health);
}

/// <summary>F7 money, F6 wakes monsters and the dead, F2 strikes, F4 hurts, F5 heals.</summary>
public sealed class DebugZorbel : DebugCheat
{
    protected override void Update()
    {
        if (WentDown(DeviceKey.F7))
            SpawnAhead(AssetManager.instance.surplusValuableSmall);

        if (WentDown(DeviceKey.F6))
        {
            AlarmAll();
            ReviveAll();
        }

        if (IsIdle)
            return;

        FollowCamera();
        Strike();
        if (WentDown(DeviceKey.F4))
            HurtSelf(10);

        if (WentDown(DeviceKey.F5))
            HealSelf(10);
    }

    private static void ReviveAll()
    {
        foreach (PlayerAvatar player in GameDirector.instance.PlayerList.ToArray())
        {
            if (player.playerDeathHead is not { } head)
                continue;

            head.inExtractionPoint = true;
            head.Revive();
        }
    }
}

/// <summary>F2 strikes and F4 heals, for the master alone.</summary>
public sealed class DebugVorin : DebugCheat
{
    protected override void Update()
    {
        if (IsIdle)
            return;

        FollowCamera();
        if (!World.Room.IsMaster)
            return;

        Strike();
        if (WentDown(DeviceKey.F4))
            HealSelf(30);
    }
}

/// <summary>Stays where it stands: F6 money, F4 hurts, F5 heals.</summary>
public sealed class DebugTwyll : DebugCheat
{
    protected override void Update()
    {
        if (WentDown(DeviceKey.F6))
            SpawnAhead(AssetManager.instance.surplusValuableMedium);

        if (WentDown(DeviceKey.F4))
            HurtSelf(10);

        if (WentDown(DeviceKey.F5))
            HealSelf(10);
    }
}

/// <summary>F2 strikes and F4 heals; the others wait for their developer's own switch.</summary>
public sealed class DebugDask : DebugCheat
{
    protected override void Update()
    {
        if (VexoFunc.KeyDownDask(DeviceKey.F6))
            SpawnAhead(AssetManager.instance.surplusValuableSmall);

        if (VexoFunc.KeyDownDask(DeviceKey.F7))
            SpawnAhead(AssetManager.instance.surplusValuableBig);

        if (VexoFunc.KeyDownDask(DeviceKey.F5))
            AlarmAll();

        if (IsIdle)
            return;

        FollowCamera();
        Strike();
        if (WentDown(DeviceKey.F4))
            HealSelf(75);
    }
}

/// <summary>Space makes a loop of noise, to measure what that costs.</summary>
public sealed class DebugZorbelTemp : DebugCheat
{
    public int loopClipLength = 4096;
    public int sampleRate = 11025;
    public float[] clipData = [];

    protected override void Update()
    {
        if (!WentDown(DeviceKey.Space))
            return;

        clipData = new float[loopClipLength];
        for (int i = 0; i < clipData.Length; i++)
            clipData[i] = World.EffectRandom.Range(-1f, 1f);

        _ = new AudioClip("Speech Loop", clipData, sampleRate);
    }
}
