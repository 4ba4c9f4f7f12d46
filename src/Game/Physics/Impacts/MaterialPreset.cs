namespace Morvane;

/// <summary>
/// What a kind of surface sounds like under feet, blows and sliding things. Now and then a rare sound joins in; its
/// counters belong to the preset, so everybody counts them down together.
/// </summary>
public sealed class MaterialPreset
{
    public string Name = "";
    public Materials.Type Type;

    public Sound ImpactLight = new();
    public Sound ImpactMedium = new();
    public Sound ImpactHeavy = new();
    public Sound FootstepLight = new();
    public Sound FootstepMedium = new();
    public Sound FootstepHeavy = new();
    public Sound SlideOneShot = new();
    public Sound SlideLoop = new();

    public Sound RareImpactLight = new();
    public int RareImpactLightMin;
    public int RareImpactLightMax;
    public float RareImpactLightCurrent;

    public Sound RareImpactMedium = new();
    public int RareImpactMediumMin;
    public int RareImpactMediumMax;
    public float RareImpactMediumCurrent;

    public Sound RareImpactHeavy = new();
    public int RareImpactHeavyMin;
    public int RareImpactHeavyMax;
    public float RareImpactHeavyCurrent;

    public Sound RareFootstepLight = new();
    public int RareFootstepLightMin;
    public int RareFootstepLightMax;
    public float RareFootstepLightCurrent;

    public Sound RareFootstepMedium = new();
    public int RareFootstepMediumMin;
    public int RareFootstepMediumMax;
    public float RareFootstepMediumCurrent;

    public Sound RareFootstepHeavy = new();
    public int RareFootstepHeavyMin;
    public int RareFootstepHeavyMax;
    public float RareFootstepHeavyCurrent;

    /// <summary>Draws how many plays are left until the next rare sound of each kind.</summary>
    public void Setup()
    {
        RareImpactLightCurrent = Draw(RareImpactLightMin, RareImpactLightMax);
        RareImpactMediumCurrent = Draw(RareImpactMediumMin, RareImpactMediumMax);
        RareImpactHeavyCurrent = Draw(RareImpactHeavyMin, RareImpactHeavyMax);
        RareFootstepLightCurrent = Draw(RareFootstepLightMin, RareFootstepLightMax);
        RareFootstepMediumCurrent = Draw(RareFootstepMediumMin, RareFootstepMediumMax);
        RareFootstepHeavyCurrent = Draw(RareFootstepHeavyMin, RareFootstepHeavyMax);
    }

    /// <summary>The sound of a step or blow, and the rare one when its turn has come.</summary>
    public (Sound? Usual, Sound? Rare) Next(Materials.SoundType soundType, bool footstep) => (soundType, footstep) switch
    {
        (Materials.SoundType.Light, false) => (ImpactLight,
            Count(RareImpactLight, RareImpactLightMin, RareImpactLightMax, ref RareImpactLightCurrent)),
        (Materials.SoundType.Medium, false) => (ImpactMedium,
            Count(RareImpactMedium, RareImpactMediumMin, RareImpactMediumMax, ref RareImpactMediumCurrent)),
        (Materials.SoundType.Heavy, false) => (ImpactHeavy,
            Count(RareImpactHeavy, RareImpactHeavyMin, RareImpactHeavyMax, ref RareImpactHeavyCurrent)),
        (Materials.SoundType.Light, true) => (FootstepLight,
            Count(RareFootstepLight, RareFootstepLightMin, RareFootstepLightMax, ref RareFootstepLightCurrent)),
        (Materials.SoundType.Medium, true) => (FootstepMedium,
            Count(RareFootstepMedium, RareFootstepMediumMin, RareFootstepMediumMax, ref RareFootstepMediumCurrent)),
        (Materials.SoundType.Heavy, true) => (FootstepHeavy,
            Count(RareFootstepHeavy, RareFootstepHeavyMin, RareFootstepHeavyMax, ref RareFootstepHeavyCurrent)),
        _ => (null, null),
    };

    private static Sound? Count(Sound rare, int min, int max, ref float left)
    {
        if (max <= 0 || --left > 0f)
            return null;

        left = Draw(min, max);
        return rare;
    }

    private static int Draw(int min, int max) => max <= min ? min : World.Current.EffectRandom.Range(min, max);
}

/// <summary>Says what a piece of the level is made of.</summary>
public sealed class MaterialSurface : Component
{
    public Materials.Type Type;
}
