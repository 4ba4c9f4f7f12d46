namespace Morvane;

/// <summary>The decks of rooms, one for each kind and tier: the cards, the next one, and the passes dealt.</summary>
public sealed partial class LevelGenerator
{
    public List<Template> ModulesNormalShuffled_1 = [];
    public int ModulesNormalIndex_1;
    public int ModulesNormalIndexLoops_1;
    public List<Template> ModulesNormalShuffled_2 = [];
    public int ModulesNormalIndex_2;
    public int ModulesNormalIndexLoops_2;
    public List<Template> ModulesNormalShuffled_3 = [];
    public int ModulesNormalIndex_3;
    public int ModulesNormalIndexLoops_3;

    public List<Template> ModulesPassageShuffled_1 = [];
    public int ModulesPassageIndex_1;
    public int ModulesPassageIndexLoops_1;
    public List<Template> ModulesPassageShuffled_2 = [];
    public int ModulesPassageIndex_2;
    public int ModulesPassageIndexLoops_2;
    public List<Template> ModulesPassageShuffled_3 = [];
    public int ModulesPassageIndex_3;
    public int ModulesPassageIndexLoops_3;

    public List<Template> ModulesDeadEndShuffled_1 = [];
    public int ModulesDeadEndIndex_1;
    public int ModulesDeadEndIndexLoops_1;
    public List<Template> ModulesDeadEndShuffled_2 = [];
    public int ModulesDeadEndIndex_2;
    public int ModulesDeadEndIndexLoops_2;
    public List<Template> ModulesDeadEndShuffled_3 = [];
    public int ModulesDeadEndIndex_3;
    public int ModulesDeadEndIndexLoops_3;

    public List<Template> ModulesExtractionShuffled_1 = [];
    public int ModulesExtractionIndex_1;
    public int ModulesExtractionIndexLoops_1;
    public List<Template> ModulesExtractionShuffled_2 = [];
    public int ModulesExtractionIndex_2;
    public int ModulesExtractionIndexLoops_2;
    public List<Template> ModulesExtractionShuffled_3 = [];
    public int ModulesExtractionIndex_3;
    public int ModulesExtractionIndexLoops_3;

    private Template Draw(Module.Type type) => type switch
    {
        Module.Type.Normal => PickModule(
            ModulesNormalShuffled_1, ModulesNormalShuffled_2, ModulesNormalShuffled_3,
            ref ModulesNormalIndex_1, ref ModulesNormalIndex_2, ref ModulesNormalIndex_3,
            ref ModulesNormalIndexLoops_1, ref ModulesNormalIndexLoops_2, ref ModulesNormalIndexLoops_3),
        Module.Type.Passage => PickModule(
            ModulesPassageShuffled_1, ModulesPassageShuffled_2, ModulesPassageShuffled_3,
            ref ModulesPassageIndex_1, ref ModulesPassageIndex_2, ref ModulesPassageIndex_3,
            ref ModulesPassageIndexLoops_1, ref ModulesPassageIndexLoops_2, ref ModulesPassageIndexLoops_3),
        Module.Type.DeadEnd => PickModule(
            ModulesDeadEndShuffled_1, ModulesDeadEndShuffled_2, ModulesDeadEndShuffled_3,
            ref ModulesDeadEndIndex_1, ref ModulesDeadEndIndex_2, ref ModulesDeadEndIndex_3,
            ref ModulesDeadEndIndexLoops_1, ref ModulesDeadEndIndexLoops_2, ref ModulesDeadEndIndexLoops_3),
        _ => PickModule(
            ModulesExtractionShuffled_1, ModulesExtractionShuffled_2, ModulesExtractionShuffled_3,
            ref ModulesExtractionIndex_1, ref ModulesExtractionIndex_2, ref ModulesExtractionIndex_3,
            ref ModulesExtractionIndexLoops_1, ref ModulesExtractionIndexLoops_2, ref ModulesExtractionIndexLoops_3),
    };

    /// <summary>A preset may lack a kind; an ordinary room then takes its place.</summary>
    private bool HasRooms(Module.Type type) => type switch
    {
        Module.Type.Normal => ModulesNormalShuffled_1.Count > 0,
        Module.Type.Passage => ModulesPassageShuffled_1.Count > 0,
        Module.Type.DeadEnd => ModulesDeadEndShuffled_1.Count > 0,
        _ => ModulesExtractionShuffled_1.Count > 0,
    };

    private void FillDecks()
    {
        ModulesNormalShuffled_1 = Fill(Level.ModulesNormal1, tier: 1);
        ModulesNormalShuffled_2 = Fill(Level.ModulesNormal2, tier: 2);
        ModulesNormalShuffled_3 = Fill(Level.ModulesNormal3, tier: 3);
        ModulesPassageShuffled_1 = Fill(Level.ModulesPassage1, tier: 1);
        ModulesPassageShuffled_2 = Fill(Level.ModulesPassage2, tier: 2);
        ModulesPassageShuffled_3 = Fill(Level.ModulesPassage3, tier: 3);
        ModulesDeadEndShuffled_1 = Fill(Level.ModulesDeadEnd1, tier: 1);
        ModulesDeadEndShuffled_2 = Fill(Level.ModulesDeadEnd2, tier: 2);
        ModulesDeadEndShuffled_3 = Fill(Level.ModulesDeadEnd3, tier: 3);
        ModulesExtractionShuffled_1 = Fill(Level.ModulesExtraction1, tier: 1);
        ModulesExtractionShuffled_2 = Fill(Level.ModulesExtraction2, tier: 2);
        ModulesExtractionShuffled_3 = Fill(Level.ModulesExtraction3, tier: 3);
    }

    private List<Template> Fill(List<Template> rooms, int tier)
    {
        if (DebugModule is not null)
            return tier == 1 ? [DebugModule] : [];

        List<Template> deck = [.. rooms];
        deck.Shuffle();
        return deck;
    }
}
