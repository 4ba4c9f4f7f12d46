namespace Morvane.Content;

/// <summary>A biscuit tin with a lamp in it.</summary>
internal static class MapRecipes
{
    private static readonly Stuff tin = Stuff.Metal with { Decay = 0.06f, Hz = 900f };

    public static void Write(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("MapToolController/SoundStart", 0.5f, static sketch =>
        {
            sketch.Cloth(0f, 0.16f, 0.5f, rises: true);
            sketch.Strike(0.12f, tin, 1.6f, 0.35f, 0.7f);
            sketch.Strike(0.19f, tin, 0.7f, 0.3f, 0.25f);
            sketch.Clunk(0.3f, Stuff.Plastic, 0.5f, 0.4f); // the lamp's switch
        }).Set(takes: 3, volume: 0.3f, isFlat: true));
        recipes.Add(new Recipe("MapToolController/SoundStop", 0.4f, static sketch =>
        {
            sketch.Clunk(0f, Stuff.Plastic, 0.5f, 0.35f);
            sketch.Cloth(0.04f, 0.2f, 0.5f, rises: false);
            sketch.Strike(0.16f, tin, 1.9f, 0.3f, 0.6f);
        }).Set(takes: 3, volume: 0.25f, isFlat: true));
        recipes.Add(new Recipe("MapToolController/SoundLoop", 3f, static sketch =>
        {
            sketch.Hum(100f, 0.5f);
            sketch.Air(2600f, 0.6f, 0.4f, 0.05f);
        }).Set(volume: 0.035f, overlap: 0.4f, isFlat: true));
        recipes.Add(new Recipe("DirtFinderCounter/SoundDown", 0.35f, static sketch =>
            sketch.Ring(0f, 523f, 0.12f, 0.8f, 392f)).Set(volume: 0.25f, isFlat: true));
        recipes.Add(new Recipe("DirtFinderCounter/SoundUp", 0.35f, static sketch =>
            sketch.Ring(0f, 523f, 0.12f, 0.8f, 698f)).Set(volume: 0.25f, isFlat: true));
    }
}
