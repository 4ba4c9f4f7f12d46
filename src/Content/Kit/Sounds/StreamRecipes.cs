namespace Morvane.Content;

/// <summary>What comes out of mouths and nozzles: foam, and fire.</summary>
internal static class StreamRecipes
{
    public static void Write(List<Recipe> recipes)
    {
        var foam = new RecipePage(recipes, nameof(VexoPuke));
        foam.Add("soundPukeStart", 0.7f, static sketch =>
        {
            Gargle(sketch, 0f, 0.35f, 1f);
            sketch.Whoosh(0.15f, 0.45f, 500f, 3200f, 0.9f, peak: 0.3f);
        }, takes: 3, volume: 0.55f);
        foam.Add("soundPukeEnd", 0.9f, static sketch =>
        {
            Gargle(sketch, 0f, 0.25f, 0.6f);
            for (float time = 0.2f; time < 0.75f; time += sketch.Choose(0.05f, 0.14f))
                sketch.Burst(time, sketch.Between(700f, 1700f), 9f, 0.002f, 0.025f, 0.6f, 2400f);
        }, takes: 3, volume: 0.4f);
        foam.Loop("soundPukeLoop", 2f, static sketch =>
        {
            sketch.Air(3600f, 0.8f, 0.6f, 0.7f);
            Gargle(sketch, 0f, 2f, 0.9f);
        }, volume: 0.5f);

        var fire = new RecipePage(recipes, nameof(VexoZuperFlames));
        fire.Add("soundPukeStart", 0.9f, static sketch =>
        {
            sketch.Boom(0f, 0.5f, 0.8f);
            sketch.Whoosh(0f, 0.8f, 180f, 1500f, 1f, peak: 0.25f);
        }, takes: 2, volume: 0.65f);
        fire.Add("soundPukeEnd", 0.8f, static sketch =>
        {
            sketch.Whoosh(0f, 0.6f, 900f, 160f, 0.9f, peak: 0.05f);
            sketch.Hiss(0.1f, 0.6f, 1800f, 0.4f);
        }, takes: 2, volume: 0.45f);
        fire.Loop("soundPukeLoop", 2.5f, static sketch =>
        {
            sketch.Air(240f, 0.7f, 2.5f, 1f);
            sketch.Air(1100f, 0.6f, 3f, 0.5f);
            for (float time = 0f; time < sketch.Length; time += sketch.Choose(0.02f, 0.12f))
                sketch.Burst(time, sketch.Between(1500f, 5000f), 1f, 0.0005f, 0.006f, sketch.Between(0.1f, 0.5f));
        }, volume: 0.6f);
    }

    /// <summary>Bubbles that burst in a throat.</summary>
    private static void Gargle(Sketch sketch, float at, float length, float level)
    {
        for (float time = 0f; time < length; time += sketch.Choose(0.018f, 0.05f))
        {
            float hz = sketch.Between(260f, 900f);
            sketch.Burst(at + time, hz, 8f, 0.002f, 0.02f, level * sketch.Between(0.3f, 1f), hz * 1.8f);
        }
    }
}
