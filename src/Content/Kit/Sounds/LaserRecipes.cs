namespace Morvane.Content;

/// <summary>Beams that burn: a hiss that tears like film, and what it does to walls.</summary>
internal static class LaserRecipes
{
    public static void Write(List<Recipe> recipes)
    {
        var page = new RecipePage(recipes, nameof(VexoLaser));
        page.Add("soundLaserStart", 0.95f, static sketch =>
        {
            sketch.Whoosh(0f, 0.35f, 400f, 4200f, 1f, peak: 0.3f);
            sketch.Tone(0f, 0.6f, 1900f, Wave.Saw, 0.25f, 240f, attack: 0.002f, release: 0.3f);
            Tear(sketch, 0.02f, 0.4f, 1f);
        }, takes: 2, volume: 0.7f, type: AudioManager.AudioType.Attack);
        page.Add("soundLaserStartGlobal", 1.6f, static sketch =>
        {
            sketch.Tone(0f, 0.9f, 900f, Wave.Saw, 0.5f, 110f, attack: 0.01f, release: 0.5f);
            sketch.LowPass(600f);
            sketch.Echo(0.21f, 0.4f);
        }, volume: 0.25f, type: AudioManager.AudioType.Global);
        page.Add("soundLaserEnd", 0.7f, static sketch =>
        {
            sketch.Tone(0f, 0.4f, 320f, Wave.Saw, 0.3f, 60f, attack: 0.002f, release: 0.25f);
            sketch.Hiss(0f, 0.45f, 2600f, 0.5f);
        }, takes: 2);
        page.Add("soundLaserEndGlobal", 1.2f, static sketch =>
        {
            sketch.Tone(0f, 0.5f, 220f, Wave.Saw, 0.4f, 50f, attack: 0.01f, release: 0.3f);
            sketch.LowPass(400f);
            sketch.Echo(0.2f, 0.35f);
        }, volume: 0.15f, type: AudioManager.AudioType.Global);
        page.Loop("soundLaserLoop", 2f, static sketch =>
        {
            sketch.Tone(0f, sketch.Length, 110f, Wave.Saw, 0.25f);
            sketch.Tone(0f, sketch.Length, 166f, Wave.Saw, 0.16f);
            sketch.Air(3400f, 1.2f, 0.4f, 0.8f);
            Tear(sketch, 0f, sketch.Length, 0.7f);
        }, volume: 0.6f);
        page.Add("soundLaserHitStart", 0.8f, static sketch =>
        {
            sketch.Boom(0f, 0.35f, 0.8f);
            sketch.Burst(0f, 2400f, 0.7f, 0.001f, 0.12f, 1f);
            Sizzle(sketch, 0.05f, 0.6f, 0.6f);
        }, takes: 2, volume: 0.6f);
        page.Add("soundLaserHitEnd", 0.9f, static sketch =>
        {
            sketch.Hiss(0f, 0.8f, 1900f, 0.8f);
            Sizzle(sketch, 0f, 0.7f, 0.5f);
        }, takes: 2, volume: 0.4f);
        page.Loop("soundLaserHitLoop", 1.6f, static sketch =>
        {
            sketch.Air(1500f, 0.8f, 2f, 0.7f);
            Sizzle(sketch, 0f, sketch.Length, 1f);
        }, volume: 0.5f);
        page.Add("soundLaserGrace", 0.25f, static sketch => Sizzle(sketch, 0f, 0.16f, 1f), takes: 5, volume: 0.4f);
    }

    /// <summary>Film that runs off its sprockets.</summary>
    private static void Tear(Sketch sketch, float at, float length, float level)
    {
        for (float time = 0f; time < length; time += 1f / 48f)
            sketch.Burst(at + time, sketch.Between(1700f, 5200f), 1.2f, 0.0005f, 0.006f, level * sketch.Between(0.3f, 0.9f));
    }

    private static void Sizzle(Sketch sketch, float at, float length, float level)
    {
        for (float time = 0f; time < length; time += sketch.Choose(0.004f, 0.03f))
            sketch.Burst(at + time, sketch.Between(2800f, 8000f), 2f, 0.0003f, 0.004f, level * sketch.Between(0.2f, 1f));
    }
}
