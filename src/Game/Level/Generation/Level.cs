namespace Morvane;

/// <summary>
/// All that makes a place: its rooms, light, sound and size. Made once for each world by the content, compared by
/// identity, and never changed in play.
/// </summary>
public sealed class Level
{
    /// <summary>The folder of its templates below "Level".</summary>
    public string ResourcePath = "";

    /// <summary>What players read.</summary>
    public string NarrativeName = "";

    /// <summary>Rooms of a small level; above 4 the run decides.</summary>
    public int ModuleAmount = 6;

    public int PassageMaxAmount = 2;
    public bool HasEnemies = true;

    /// <summary>The doorway between two rooms.</summary>
    public Template? ConnectObject;

    /// <summary>The wall on an open side of a room.</summary>
    public Template? BlockObject;

    /// <summary>What lies around the rooms. Only the dead see it, from above.</summary>
    public Template? Land;

    public List<Template> StartRooms = [];

    /// <summary>Names of painted pictures for the loading screen.</summary>
    public string LoadingGraphic01 = "";
    public string LoadingGraphic02 = "";
    public string LoadingGraphic03 = "";

    public List<Template> ModulesNormal1 = [];
    public List<Template> ModulesNormal2 = [];
    public List<Template> ModulesNormal3 = [];
    public List<Template> ModulesPassage1 = [];
    public List<Template> ModulesPassage2 = [];
    public List<Template> ModulesPassage3 = [];
    public List<Template> ModulesDeadEnd1 = [];
    public List<Template> ModulesDeadEnd2 = [];
    public List<Template> ModulesDeadEnd3 = [];
    public List<Template> ModulesExtraction1 = [];
    public List<Template> ModulesExtraction2 = [];
    public List<Template> ModulesExtraction3 = [];

    /// <summary>For a room that is dealt a second time: the same in other colours and another light.</summary>
    public Dictionary<Template, Template> Twins = [];

    public List<LevelValuables> ValuablePresets = [];

    public LevelMusicAsset? MusicPreset;
    public ConstantMusicAsset? ConstantMusicPreset;
    public List<LevelAmbience> AmbiencePresets = [];

    public Color FogColor = new(0f, 0f, 0f);
    public float FogStartDistance;
    public float FogEndDistance = 15f;
    public Sky Sky;

    /// <summary>While the player's flashlight is on.</summary>
    public Color AmbientColor = new(0f, 0f, 0.2f);

    /// <summary>When the eyes are used to the dark.</summary>
    public Color AmbientColorAdaptation = new(0.06f, 0.06f, 0.39f);
}
