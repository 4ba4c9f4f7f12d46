namespace Morvane;

/// <summary>Keeps only some of the spots that a place could have, drawn anew each time.</summary>
public sealed class CleanDirector : Component
{
    /// <summary>How many spots of a kind stay.</summary>
    public sealed record CleaningSpots(Interaction.InteractionType InteractionType, int CleaningSpotsMax);

    public List<CleanSpotIdentifier> CleanList = [];
    public List<CleaningSpots> cleaningSpots = [];
    public bool RemoveExcessSpots;

    public static CleanDirector instance => World.Find<CleanDirector>();

    protected override void Update()
    {
        if (RemoveExcessSpots || GameDirector.instance.currentState == GameDirector.gameState.Load)
            return;

        RemoveExcessSpots = true;
        if (World.Room.IsMaster)
            cleaningSpots.ForEach(Thin);
    }

    private void Thin(CleaningSpots kind)
    {
        List<CleanSpotIdentifier> spots = CleanList.FindAll(spot => spot.InteractionType == kind.InteractionType);
        while (spots.Count > kind.CleaningSpotsMax)
        {
            CleanSpotIdentifier spot = spots[World.Random.Range(0, spots.Count)];
            spots.Remove(spot);
            CleanList.Remove(spot);
            spot.Remove();
        }
    }
}

/// <summary>Something to clean, until it is gone for everybody.</summary>
public sealed partial class CleanSpotIdentifier : Component
{
    public Interaction.InteractionType InteractionType;

    /// <summary>The master removes it; others wait for him.</summary>
    public void Remove()
    {
        if (World.Room.IsMaster)
            SendRemoveRPC(RpcTarget.AllBuffered);
    }

    protected override void FirstFrame() => CleanDirector.instance.CleanList.Add(this);

    /// <summary>It is only switched off: who joins later must still find what the call is for.</summary>
    [Rpc(RpcSender.Master)]
    private void RemoveRPC() => Object.IsActive = false;
}

/// <summary>Fits a gleam to its spot. Whoever places it draws three marks as wide as it shall be; they go with the first frame.</summary>
public sealed class CleanEffectParticleSettings : Component
{
    [Authored] public Particles gleamParticles = null!;
    [Authored] public SceneObject cleanEffectParticleRadius = null!;
    [Authored] public SceneObject cleanEffectParticleSize = null!;
    [Authored] public SceneObject cleanEffectParticleAmount = null!;

    protected override void FirstFrame()
    {
        float size = TakeMark(cleanEffectParticleSize) * 2.5f;
        gleamParticles.Size = (gleamParticles.Size.Min * size, gleamParticles.Size.Max * size);
        gleamParticles.ShapeSize = TakeMark(cleanEffectParticleRadius) * 0.5f;
        gleamParticles.Rate *= TakeMark(cleanEffectParticleAmount) * 25f;
    }

    private static float TakeMark(SceneObject mark)
    {
        float width = mark.Transform.LocalScale.X;
        mark.Destroy();
        return width;
    }
}

/// <summary>The gleam that marks a spot, and flashes up when it is clean.</summary>
public sealed class CleanEffect : Component
{
    private const int LastStars = 16;

    [Authored] public Particles gleamParticles = null!;
    public float destroyTimer;
    public bool destroyNow;

    /// <summary>It goes within a second.</summary>
    public void Clean()
    {
        destroyNow = true;
        gleamParticles.Stop();
        gleamParticles.Emit(LastStars);
    }

    /// <summary>Shines once more, on its own, whatever becomes of the spot.</summary>
    public void Shine()
    {
        Object.IsActive = true;
        Object.SetParent(null);
        Clean();
    }

    protected override void Update()
    {
        if (!destroyNow)
            return;

        destroyTimer += Delta;
        if (destroyTimer > 1f)
            Object.Destroy();
    }
}
