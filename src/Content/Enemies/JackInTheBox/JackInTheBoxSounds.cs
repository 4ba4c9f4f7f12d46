namespace Morvane.Content;

/// <summary>The comb of a musical box with one tooth out of tune, a spring, and a leather lung.</summary>
internal static class JackInTheBoxSounds
{
    /// <summary>Semitones above the lowest tooth. It never gets to the end.</summary>
    private static readonly int[] tune = [7, 12, 11, 12, 16, 14, 12, 9, 7, 11, 14, 12, 4, 7, 12];

    public static void Write(RecipePage page)
    {
        page.Add("sfxIdleBreak", 3.4f, static sketch =>
        {
            Play(sketch, 0f, 0.2f, tune.Length, 1f);
            Ratchet(sketch, 0f, 3f, 0.1f, 0.25f);
        }, takes: 2, volume: 0.45f);
        page.Add("sfxNotice", 2.15f, static sketch =>
        {
            Ratchet(sketch, 0f, 0.5f, 0.03f, 0.9f); // the crank is wound
            sketch.Creak(0.2f, 0.4f, Stuff.Metal, 0.8f, 0.8f);
            Play(sketch, 0.45f, 0.08f, 4, 1f);
        }, takes: 3, volume: 0.6f);
        page.Loop("huntLoop", 1.5f, static sketch =>
        {
            Play(sketch, 0f, 0.1f, tune.Length, 1f);
            Ratchet(sketch, 0f, sketch.Length, 0.04f, 0.5f);
        }, volume: 0.55f, overlap: 0.05f);
        page.Add("sfxAttackLocal", 1.5f, static sketch =>
        {
            Spring(sketch, 0f, 1f);
            sketch.Strike(0f, Stuff.Metal, 1.6f, 1f, 1f);
            Scream(sketch, 1f);
        }, takes: 3, volume: 0.8f, type: AudioManager.AudioType.Attack);
        page.Add("sfxAttackGlobal", 1.5f, static sketch =>
        {
            Scream(sketch, 0.8f);
            sketch.Space(0.9f, 0.5f);
        }, takes: 2, volume: 0.4f, type: AudioManager.AudioType.Attack);
        page.Pace("stepSound", 0.4f, static sketch => Spring(sketch, 0f, 0.6f));
        page.Add("jumpSound", 0.5f, static sketch => Spring(sketch, 0f, 1f), takes: 3, volume: 0.45f);
        page.Add("landSound", 1.25f, static sketch =>
        {
            Tin(sketch, 0f, 0.8f);
            Spring(sketch, 0.02f, 0.7f);
        }, takes: 3, volume: 0.5f);
        page.Add("hurtSound", 0.7f, static sketch =>
        {
            Tin(sketch, 0f, 1f);
            Play(sketch, 0.02f, 0.03f, 3, 0.7f);
            sketch.Throat(0.05f, 0.4f, 380f, 210f, 0.8f, 0.8f, 0.7f);
        }, takes: 3, volume: 0.6f);
        page.Add("deathSound", 2f, static sketch =>
        {
            Tin(sketch, 0f, 1f);
            sketch.Throat(0.05f, 0.8f, 420f, 70f, 1f, 0.8f, 0.8f); // the bellows give out
            for (int i = 0; i < 10; i++) // the comb is torn off, tooth by tooth
                Tooth(sketch, 0.3f + (i * i * 0.014f), 16 - (i * 2), 0.8f);

            Spring(sketch, 0.5f, 0.8f);
            sketch.Shatter(0.1f, Stuff.Metal, 14, 0.9f, 0.6f);
        }, takes: 2, volume: 0.7f);
        page.Add("despawnSound", 1.9f, static sketch =>
        {
            Ratchet(sketch, 0f, 0.7f, 0.05f, 0.7f);
            sketch.Creak(0.1f, 0.5f, Stuff.Metal, 1f, 0.6f);
            Tin(sketch, 0.75f, 0.7f);
        }, takes: 2);
    }

    private static void Play(Sketch sketch, float at, float gap, int notes, float level)
    {
        for (int i = 0; i < notes; i++)
            Tooth(sketch, at + (i * gap), tune[i], level * (i % 3 == 0 ? 1f : 0.7f));
    }

    private static void Tooth(Sketch sketch, float at, int step, float level)
    {
        const int Bent = 12;
        float hz = 660f * MathF.Pow(2f, (step + (step == Bent ? -0.6f : 0f)) / 12f);
        sketch.Ring(at, hz, 0.5f, 0.3f * level);
        sketch.Ring(at, hz * 2.76f, 0.12f, 0.12f * level);
        sketch.Ring(at, hz * 5.4f, 0.04f, 0.06f * level);
        sketch.Burst(at, 5200f, 1f, 0.0005f, 0.004f, 0.15f * level);
    }

    private static void Ratchet(Sketch sketch, float at, float length, float gap, float level)
    {
        for (float time = 0f; time < length; time += gap)
            sketch.Strike(at + time, Stuff.Metal, 0.15f, 0.6f, level * sketch.Between(0.12f, 0.22f));
    }

    /// <summary>Flat steel that is let go.</summary>
    private static void Spring(Sketch sketch, float at, float level)
    {
        float hz = sketch.Choose(150f, 190f);
        sketch.Ring(at, hz, 0.16f, 0.5f * level, hz * 1.5f);
        sketch.Ring(at, hz * 3.1f, 0.12f, 0.25f * level, hz * 4.4f);
        sketch.Ring(at + 0.01f, hz * 6.3f, 0.07f, 0.12f * level, hz * 8f);
        sketch.Strike(at, Stuff.Metal, 0.5f, 0.6f, 0.3f * level);
    }

    private static void Tin(Sketch sketch, float at, float level)
    {
        sketch.Strike(at, Stuff.Metal, 1.8f, 1f, level);
        sketch.Thud(at, 0.5f * level, 190f);
    }

    private static void Scream(Sketch sketch, float level)
    {
        sketch.Throat(0.06f, 0.95f, 240f, 720f, 1.1f, 1f, level);
        sketch.Throat(0.1f, 0.9f, 251f, 765f, 0.8f, 1f, 0.7f * level);
        sketch.Whoosh(0.05f, 0.9f, 900f, 3600f, 0.7f * level, peak: 0.8f);
    }
}
