namespace Morvane;

/// <summary>
/// What a kind of surface sounds like under feet, blows and sliding things. Now and then a rare sound joins in; its
/// counters belong to the preset, so everybody counts them down together.
/// </summary>
[Pending]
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
    public void Setup() { }
}

/// <summary>Says what a piece of the level is made of.</summary>
public sealed class MaterialSurface : Component
{
    public Materials.Type Type;
}
