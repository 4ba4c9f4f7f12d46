namespace Morvane.Content;

/// <summary>Mail order on glasses and paper.</summary>
internal static class MarketRecipes
{
    public static void Write(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("HouseAdCard/soundNotes", 1.6f, sketch =>
        {
            int[] steps = [0, 7, 4];
            for (int i = 0; i < steps.Length; i++)
            {
                float hz = 988f * MathF.Pow(2f, steps[i] / 12f);
                sketch.Ring(i * 0.17f, hz, 0.5f, 0.8f);
                sketch.Ring(i * 0.17f, hz * 2.71f, 0.12f, 0.3f); // the spoon
                sketch.Strike(i * 0.17f, Stuff.Glass, 0.8f, 0.3f, 0.25f);
            }
        }).Set(volume: 0.4f, isFlat: true));
        recipes.Add(new Recipe("HouseAdLeaflet/soundSlap", 0.4f, sketch =>
        {
            sketch.Strike(0f, Stuff.Paper, 1.6f, 1f, 1f);
            sketch.Cloth(0.02f, 0.3f, 0.6f, rises: false);
        }).Set(takes: 2, volume: 0.4f, isFlat: true));
        recipes.Add(new Recipe("HouseAdLeaflet/soundSlide", 0.5f, sketch =>
        {
            sketch.Whoosh(0f, 0.4f, 2600f, 900f, 0.8f);
            sketch.Cloth(0f, 0.4f, 0.5f, rises: false);
        }).Set(takes: 2, volume: 0.3f, isFlat: true));
    }
}
