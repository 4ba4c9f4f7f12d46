namespace Morvane.Content;

/// <summary>Soup that fights back, drains with a grudge, and what comes out of frames.</summary>
internal static class HazardRecipes
{
    public static void Write(List<Recipe> recipes)
    {
        foreach (string owner in (ReadOnlySpan<string>)["Cauldron", "ToiletFun"])
        {
            recipes.Add(new Recipe(owner + "/soundExplosion", 2.4f, static sketch =>
            {
                sketch.Boom(0f, 1.1f, 1f);
                sketch.Burst(0f, 700f, 0.5f, 0.001f, 0.3f, 1f, 200f);
                for (int i = 0; i < 40; i++)
                    Drop(sketch, sketch.Choose(0.15f, 1.8f), sketch.Between(0.05f, 0.4f));
            }).Set(takes: 2, volume: 0.8f, type: AudioManager.AudioType.LowFalloff));
        }

        recipes.Add(new Recipe("Cauldron/soundLoop", 4f, static sketch =>
        {
            sketch.Air(260f, 0.6f, 0.3f, 0.6f);
            for (int i = 0; i < 120; i++)
                Drop(sketch, sketch.Choose(0f, 4.4f), sketch.Between(0.2f, 1f));
        }).Set(volume: 0.5f, overlap: 0.4f));
        recipes.Add(new Recipe("ToiletFun/soundLoop", 3f, static sketch =>
        {
            sketch.Air(520f, 0.7f, 0.8f, 1f);
            sketch.Air(1900f, 0.8f, 0.5f, 0.4f);
            for (float time = 0f; time < 3.2f; time += 0.2f)
                sketch.Throat(time, 0.18f, 70f, 55f, 2.2f, 0.2f, 0.4f);
        }).Set(volume: 0.55f, overlap: 0.3f));
        recipes.Add(new Recipe("ToiletFun/soundFlush", 1.4f, static sketch =>
        {
            sketch.Clunk(0f, Stuff.Metal, 1.4f, 0.7f);
            sketch.Whoosh(0.1f, 1.2f, 300f, 1700f, 1.2f, 0.3f);
        }).Set(volume: 0.6f));
        recipes.Add(new Recipe("ToiletFun/soundSplash", 0.8f, static sketch =>
        {
            sketch.Burst(0f, 900f, 0.6f, 0.001f, 0.07f, 1f);
            for (int i = 0; i < 14; i++)
                Drop(sketch, sketch.Choose(0.03f, 0.6f), sketch.Between(0.2f, 0.8f));
        }).Set(takes: 3, volume: 0.5f));
        recipes.Add(new Recipe("FlatScreenTV/regularSound", 1.6f, static sketch =>
        {
            sketch.Throat(0f, 1.5f, 240f, 480f, 1.6f, 1f, 1f);
            sketch.Throat(0.02f, 1.4f, 360f, 700f, 0.9f, 1f, 0.7f);
            sketch.Shatter(0f, Stuff.Glass, 26, 0.4f, 0.6f);
            sketch.Drive(2f);
        }).Set(volume: 0.85f));
        recipes.Add(new Recipe("FlatScreenTV/regularSoundGlobal", 1.8f, static sketch =>
        {
            sketch.Boom(0f, 0.9f, 1f);
            sketch.Tone(0f, 1.2f, 62f, Wave.Saw, 0.6f, 41f);
        }).Set(volume: 0.4f, type: AudioManager.AudioType.Global));
    }

    private static void Drop(Sketch sketch, float at, float level)
    {
        float hz = sketch.Between(220f, 900f);
        sketch.Ring(at, hz, 0.03f, level, hz * 1.8f);
    }
}
