namespace Morvane;

/// <summary>Finds the surface under a point and plays what a step, a blow or a slide sounds like on it.</summary>
[Pending]
public sealed class Materials : Component
{
    public enum Type { None, Wood, Rug, Tile, Stone, Catwalk, Snow, Metal, Wetmetal, Gravel, Grass, Water }

    public enum SoundType { Light, Medium, Heavy }

    public enum HostType { LocalPlayer, OtherPlayer, Enemy }

    /// <summary>What a caller last stood on. Each caller keeps its own.</summary>
    public sealed class MaterialTrigger
    {
        public MaterialPreset? LastMaterialList;
        public Type LastMaterialType;
        public MaterialSlidingLoop? SlidingLoopObject;
    }

    public static Materials Instance => World.Find<Materials>();

    public int LayerMask;
    public List<MaterialPreset> MaterialList = [];
    public MaterialPreset? LastMaterialList;

    /// <summary>Finds the surface and tells where its sound is to play.</summary>
    public Vector3 GetMaterial(Vector3 origin, MaterialTrigger materialTrigger) => origin;

    /// <summary>One footstep or blow.</summary>
    public void Impulse(
        Vector3 origin, Vector3 direction, SoundType soundType, bool footstep, MaterialTrigger materialTrigger, HostType hostType)
    { }

    public void Slide(Vector3 origin, MaterialTrigger materialTrigger, float spatialBlend, bool isPlayer) { }

    /// <summary>Keeps a sliding sound going while it is called every frame.</summary>
    public void SlideLoop(Vector3 origin, MaterialTrigger materialTrigger, float spatialBlend, float pitchMultiplier) { }
}

/// <summary>The sound of one thing that slides over one kind of surface. It fades and goes when nobody asks for it.</summary>
[Pending]
public sealed class MaterialSlidingLoop : Component
{
    public AudioSource source = null!;
    public float activeTimer;
    public MaterialPreset material = null!;
    public float pitchMultiplier = 1f;
    public float getMaterialTimer;
    public AudioLowPassLogic lowPassLogic = null!;
}
