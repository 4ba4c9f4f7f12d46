namespace Morvane.Content;

/// <summary>Marble on plaster, a wet blink, and a wine glass that somebody strokes while you look.</summary>
internal static class GlassEyeSounds
{
    public static void Write(RecipePage page)
    {
        page.Add("sfxStep", 0.7f, static sketch =>
        {
            sketch.Strike(0f, Stuff.Glass, sketch.Choose(2f, 3f), 0.3f, 0.6f);
            sketch.Strike(0.004f, Stuff.Stone, 0.8f, 0.5f, 0.8f);
        }, takes: 6, volume: 0.3f);
        page.Add("sfxBlink", 0.3f, static sketch =>
        {
            sketch.Whoosh(0f, 0.09f, 700f, 2600f, 0.8f, peak: 0.8f);
            sketch.Strike(0.08f, Stuff.Flesh, 0.8f, 0.8f, 1f);
            sketch.Burst(0.1f, 1500f, 6f, 0.004f, 0.03f, 0.6f, 3200f);
            sketch.Strike(0.1f, Stuff.Glass, 2f, 0.2f, 0.2f);
        }, takes: 5, volume: 0.35f);
        page.Add("sfxSpawn", 2.4f, static sketch =>
        {
            for (float time = 0f; time < 1.9f; time += sketch.Choose(0.05f, 0.2f)) // plaster trickles
                sketch.Strike(time, Stuff.Stone, sketch.Between(0.2f, 0.6f), 0.5f, sketch.Between(0.1f, 0.5f));

            Roll(sketch, 0.3f, 1.6f, 0.8f);
            sketch.Strike(2f, Stuff.Glass, 3f, 0.6f, 0.7f);
        }, takes: 2, volume: 0.4f);
        page.Add("sfxDespawn", 1.6f, static sketch =>
        {
            Roll(sketch, 0f, 1.2f, 1f);
            sketch.Whoosh(0.5f, 0.8f, 200f, 900f, 0.5f, peak: 0.8f);
        }, takes: 2, volume: 0.4f);
        page.Add("sfxDeath", 1.9f, static sketch =>
        {
            sketch.Strike(0f, Stuff.Glass, 3f, 1f, 1f);
            sketch.Shatter(0.01f, Stuff.Glass, 44, 0.9f, 1f);
            sketch.Strike(0.02f, Stuff.Flesh, 2f, 1f, 0.7f);
            sketch.Whoosh(0f, 0.5f, 900f, 200f, 0.4f);
        }, takes: 3, volume: 0.75f);
        page.Add("sfxStaringStart", 2.65f, static sketch =>
        {
            foreach (float part in (ReadOnlySpan<float>)[1f, 1.5f, 2.98f])
                sketch.Tone(0f, 2f, 392f * part, Wave.Sine, 0.5f / part, 415f * part, attack: 0.9f, release: 0.6f);

            sketch.Whoosh(0f, 1f, 90f, 2400f, 0.9f, peak: 0.95f);
            sketch.Strike(1f, Stuff.Glass, 5f, 0.8f, 0.8f);
            sketch.Space(0.8f, 0.3f);
        }, volume: 0.7f, type: AudioManager.AudioType.Attack);
        page.Add("sfxLaserBuildup", 3.1f, static sketch =>
        {
            foreach (float part in (ReadOnlySpan<float>)[1f, 1.006f, 2.01f])
                sketch.Tone(0f, 3f, 110f * part, Wave.Saw, 0.2f / part, 880f * part, attack: 2.6f, release: 0.05f);

            sketch.Whoosh(0f, 3f, 200f, 5200f, 0.9f, peak: 0.97f);
        }, volume: 0.7f, type: AudioManager.AudioType.Attack);
        page.Add("sfxLaserBeam", 0.9f, static sketch =>
        {
            sketch.Tone(0f, 0.5f, 1760f, Wave.Saw, 0.4f, 220f, attack: 0.002f, release: 0.3f);
            sketch.Whoosh(0f, 0.8f, 5200f, 300f, 1f, peak: 0.02f);
            sketch.Strike(0f, Stuff.Glass, 4f, 1f, 0.8f);
        }, volume: 0.8f, type: AudioManager.AudioType.Attack);
        page.Loop("sfxStareLoop", 4f, static sketch => Glass(sketch, 523f, 0.6f), volume: 0.4f, overlap: 0.5f);
        page.Loop("sfxTwitchLoop", 4f, static sketch =>
        {
            Glass(sketch, 1046f, 0.35f);
            Glass(sketch, 1108f, 0.3f); // a semitone beside it: it hurts
            for (float time = 0f; time < sketch.Length; time += sketch.Choose(0.25f, 0.6f))
                sketch.Strike(time, Stuff.Flesh, 0.5f, 0.5f, sketch.Between(0.2f, 0.5f));
        }, volume: 0.4f, overlap: 0.5f);
    }

    /// <summary>A wet finger on the rim: it sticks, slips and bends the note.</summary>
    private static void Glass(Sketch sketch, float hz, float level)
    {
        for (float time = 0f; time < sketch.Length - 0.1f; time += 0.8f)
        {
            sketch.Tone(time, 1.2f, hz, Wave.Sine, level, hz * sketch.Choose(1f, 1.02f), attack: 0.4f, release: 0.4f);
            sketch.Tone(time, 1.2f, hz * 2.76f, Wave.Sine, level * 0.2f, attack: 0.4f, release: 0.4f);
        }
    }

    /// <summary>A marble that rolls over a ceiling.</summary>
    private static void Roll(Sketch sketch, float at, float length, float level)
    {
        for (float time = 0f; time < length; time += 0.035f)
            sketch.Strike(at + time, Stuff.Stone, 0.7f, 0.3f, level * sketch.Between(0.1f, 0.4f));

        sketch.Creak(at, length, Stuff.Glass, 4f, 0.4f * level);
    }
}
