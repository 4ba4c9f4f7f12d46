namespace Morvane;

/// <summary>Something flat on a wall. Mostly it is broken; now and then what it shows comes out, once.</summary>
public sealed partial class FlatScreenTV : Component
{
    public float timer;

    /// <summary>What comes out.</summary>
    [Authored] public SceneObject regularPlane = null!;
    public Sound regularSound = new();
    public Sound regularSoundGlobal = new();
    public bool isActive;
    [Authored] public SceneObject regularHurtCollider = null!;
    public bool broken = true;

    /// <summary>All that belongs to the scare.</summary>
    [Authored] public SceneObject jumpScare = null!;

    /// <summary>What is left of it.</summary>
    [Authored] public SceneObject brokenPlane = null!;

    /// <summary>Metres at which a player sets it off.</summary>
    public float reach = 1.5f;

    /// <summary>One in so many works.</summary>
    public int rarity = 8;

    private const float ScareTime = 1.5f;
    private const float HurtDelay = 0.2f;

    private Vector3 planeScale;
    private Vector3 planePosition;
    private float lookTimer;

    public void BrokenOrNot() => SendBrokenOrNotRPC(RpcTarget.All, broken);

    /// <summary>Scares whoever is near. Only the master's call counts.</summary>
    public void actionTime()
    {
        if (World.Room.IsMaster)
            SendActionTimeRPC(RpcTarget.All);
    }

    protected override void FirstFrame()
    {
        (planeScale, planePosition) = (regularPlane.Transform.LocalScale, regularPlane.Transform.LocalPosition);
        regularPlane.IsActive = regularHurtCollider.IsActive = false;
        StartRoutine(Decide());
    }

    protected override void Update()
    {
        if (timer > 0f)
        {
            Throb();
            return;
        }

        if (!broken && World.Room.IsMaster && Every(0.1f, ref lookTimer) && IsSomebodyNear())
            actionTime();
    }

    private IEnumerator<Wait> Decide()
    {
        yield return LevelGenerator.Completion;

        if (!World.Room.IsMaster)
            yield break;

        broken &= World.Random.Range(0, rarity) != 0;
        BrokenOrNot();
    }

    private bool IsSomebodyNear()
    {
        foreach (PlayerAvatar player in GameDirector.instance.PlayerList)
        {
            Vector3 way = (player.Transform.Position - Transform.Position) with { Y = 0f };
            if (!player.isDisabled && way.Length() < reach)
                return true;
        }

        return false;
    }

    private void Throb()
    {
        isActive = true;
        regularHurtCollider.IsActive = timer < ScareTime - HurtDelay;
        timer -= Delta;
        Transform plane = regularPlane.Transform;
        plane.LocalScale = planeScale * (1f + 0.1f * MathF.Sin(100f * timer));
        plane.LocalPosition = planePosition + new Vector3(0.05f * MathF.Sin(-100f * timer), 0f, 0f);
        if (timer > 0f)
            return;

        isActive = regularPlane.IsActive = regularHurtCollider.IsActive = false;
        broken = true;
        ShowState();
    }

    private void ShowState()
    {
        jumpScare.IsActive = !broken;
        brokenPlane.IsActive = broken;
    }

    [Rpc(RpcSender.Master)]
    private void BrokenOrNotRPC(bool isBroken)
    {
        broken = isBroken;
        ShowState();
    }

    [Rpc(RpcSender.Master)]
    public void actionTimeRPC()
    {
        if (timer > 0f || broken)
            return;

        timer = ScareTime;
        GameDirector.instance.CameraShake.ShakeDistance(8f, 3f, 8f, Transform.Position, 0.5f);
        GameDirector.instance.CameraImpact.ShakeDistance(8f, 3f, 12f, Transform.Position, 0.1f);
        regularPlane.IsActive = true;
        regularSoundGlobal.Play(Transform.Position);
        regularSound.Play(Transform.Position);
    }
}
