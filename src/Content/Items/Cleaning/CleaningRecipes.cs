namespace Morvane.Content;

/// <summary>Kitchen things at work in a truck.</summary>
internal static partial class CleaningRecipes
{
    private static readonly Stuff board = Stuff.Wood with { Hz = 240f };

    public static void Write(List<Recipe> recipes)
    {
        Bellows(recipes);
        Duster(recipes);
        Fork(recipes);
        Hammer(recipes);
    }

    /// <summary>It wheezes in, and coughs when it has had enough.</summary>
    private static void Bellows(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("VacuumCleaner/IntroSound", 0.5f, static sketch =>
        {
            sketch.Cloth(0f, 0.25f, 0.8f, rises: true);
            sketch.Strike(0.2f, board, 0.8f, 0.6f, 0.6f);
            sketch.Creak(0.22f, 0.22f, Stuff.Flesh with { Hz = 260f }, 0.6f, 0.35f);
        }).Set(takes: 2, volume: 0.25f, isFlat: true));
        recipes.Add(new Recipe("VacuumCleaner/OutroSound", 0.45f, static sketch =>
        {
            sketch.Hiss(0f, 0.28f, 900f, 0.6f);
            sketch.Strike(0.2f, board, 1f, 0.5f, 0.6f);
            sketch.Cloth(0.2f, 0.22f, 0.6f, rises: false);
        }).Set(takes: 2, volume: 0.22f, isFlat: true));
        recipes.Add(new Recipe("VacuumCleaner/LoopStartSound", 0.5f, static sketch =>
            sketch.Whoosh(0f, 0.48f, 260f, 1500f, 1f, peak: 0.8f)).Set(takes: 2, volume: 0.25f, isFlat: true));
        recipes.Add(new Recipe("VacuumCleaner/LoopStopSound", 0.8f, static sketch =>
        {
            for (int cough = 0; cough < 3; cough++)
            {
                float at = 0.02f + cough * 0.2f;
                sketch.Throat(at, 0.14f, 190f - cough * 22f, 110f, 0.8f, 0.8f, 0.8f - cough * 0.18f);
                sketch.Burst(at, 1100f, 0.8f, 0.002f, 0.05f, 0.9f - cough * 0.2f);
            }
        }).Set(takes: 3, volume: 0.28f, isFlat: true));
        recipes.Add(new Recipe("VacuumCleaner/LoopSound", 1.29f, static sketch =>
        {
            for (int breath = 0; breath < 5; breath++)
                sketch.Whoosh(breath * 0.3226f, 0.31f, 300f, 1100f, 0.9f, peak: 0.6f);

            sketch.Air(500f, 0.5f, 0.2f, 0.25f);
        }).Set(volume: 0.2f, overlap: 0.2f, isFlat: true));
        recipes.Add(new Recipe("VacuumCleaner/LoopSuckSound", 1.5f, static sketch =>
        {
            for (int grain = 0; grain < 90; grain++)
                sketch.Burst(grain * 0.0185f, 1700f + grain * 37 % 11 * 260f, 3f, 0.0005f, 0.006f, 0.3f + grain * 7 % 5 * 0.14f);
        }).Set(volume: 0.16f, overlap: 0.1f, isFlat: true));
    }
}
