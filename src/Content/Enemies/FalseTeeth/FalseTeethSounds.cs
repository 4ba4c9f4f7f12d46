namespace Morvane.Content;

/// <summary>Castanets, fizz, and a voice that has lost its mouth or the other way round.</summary>
internal static class FalseTeethSounds
{
    public static void Write(RecipePage page)
    {
        page.Pace("glideSound", 0.5f, static sketch => Clatter(sketch, 0f, 0.3f, 0.07f, 1f));
        RecipePage mind = page.For<EnemySlowMouth>();
        mind.Add("soundIdleBreakerVO", 1.6f, static sketch =>
        {
            for (float time = 0f; time < 1.3f; time += sketch.Choose(0.12f, 0.3f)) // it tells itself something
            {
                Mumble(sketch, time, sketch.Choose(0.1f, 0.22f), sketch.Choose(150f, 260f), sketch.Choose(120f, 240f), 0.8f);
                Click(sketch, time + 0.02f, 0.5f);
            }
        }, takes: 6, volume: 0.4f);
        mind.Add("soundNoticeVO", 1f, static sketch =>
        {
            Clatter(sketch, 0f, 0.35f, 0.03f, 0.9f);
            Mumble(sketch, 0.25f, 0.6f, 190f, 420f, 1f);
            Fizz(sketch, 0f, 0.9f, 0.4f);
        }, takes: 4, volume: 0.6f);
        mind.Loop("soundChaseLoopVO", 2f, static sketch =>
        {
            Clatter(sketch, 0f, 2f, 0.085f, 0.8f);
            Fizz(sketch, 0f, 2f, 0.5f);
            Mumble(sketch, 0.1f, 0.8f, 300f, 360f, 0.5f);
            Mumble(sketch, 1.1f, 0.7f, 340f, 290f, 0.5f);
        }, volume: 0.6f);
        mind.Loop("soundStunLoopVO", 1.5f, static sketch =>
        {
            Clatter(sketch, 0f, 1.5f, 0.05f, 0.4f);
            Mumble(sketch, 0f, 1.3f, 170f, 140f, 0.8f);
        }, volume: 0.4f);
        mind.Add("soundHurtVO", 0.6f, static sketch =>
        {
            sketch.Strike(0f, Stuff.Ceramic, 2f, 1f, 1f);
            Clatter(sketch, 0.03f, 0.2f, 0.03f, 0.6f);
            Mumble(sketch, 0f, 0.4f, 520f, 260f, 1f);
        }, takes: 3, volume: 0.6f);
        mind.Add("soundDieVO", 1.8f, static sketch =>
        {
            Mumble(sketch, 0f, 0.7f, 420f, 90f, 1f);
            sketch.Shatter(0.05f, Stuff.Ceramic, 26, 0.9f, 0.9f);
            for (float time = 0.3f; time < 1.6f; time += sketch.Choose(0.06f, 0.2f)) // teeth that roll away
                Click(sketch, time, 0.5f);

            Fizz(sketch, 0f, 1.6f, 0.4f);
        }, takes: 2, volume: 0.7f);
        mind.Add("soundDetach", 0.7f, static sketch =>
        {
            sketch.Burst(0f, 500f, 5f, 0.003f, 0.06f, 1f, 1700f); // a cork
            sketch.Strike(0.02f, Stuff.Flesh, 2f, 1f, 1f);
            Fizz(sketch, 0.05f, 0.6f, 0.7f);
        }, takes: 3, volume: 0.65f);
        mind.Add("soundDetachVO", 1.1f, static sketch =>
        {
            Mumble(sketch, 0f, 0.3f, 260f, 200f, 1f);
            Mumble(sketch, 0.4f, 0.6f, 240f, 130f, 0.9f);
            Clatter(sketch, 0.1f, 0.7f, 0.07f, 0.5f);
        }, takes: 3, volume: 0.5f);
        RecipePage leap = page.For<EnemySlowMouthAttaching>();
        leap.Add("soundAttachVO", 1f, static sketch =>
        {
            Mumble(sketch, 0f, 0.7f, 260f, 760f, 1f);
            Clatter(sketch, 0f, 0.8f, 0.04f, 1f);
            sketch.Whoosh(0f, 0.8f, 300f, 2400f, 0.7f, peak: 0.9f);
        }, takes: 3, volume: 0.75f, type: AudioManager.AudioType.Attack);
        leap.Add("soundAttach", 0.7f, static sketch =>
        {
            sketch.Strike(0f, Stuff.Ceramic, 3f, 1f, 1f);
            sketch.Strike(0.01f, Stuff.Flesh, 3f, 1f, 1f);
            sketch.Thud(0f, 0.8f, 100f);
            Fizz(sketch, 0.05f, 0.6f, 0.5f);
        }, takes: 3, volume: 0.75f, type: AudioManager.AudioType.Attack);
    }

    private static void Click(Sketch sketch, float at, float level)
    {
        sketch.Strike(at, Stuff.Wood, sketch.Between(0.25f, 0.4f), 0.8f, level);
        sketch.Strike(at + 0.002f, Stuff.Ceramic, 0.8f, 0.5f, 0.5f * level);
    }

    private static void Clatter(Sketch sketch, float at, float length, float gap, float level)
    {
        for (float time = 0f; time < length; time += gap * sketch.Choose(0.8f, 1.25f))
            Click(sketch, at + time, level * sketch.Between(0.5f, 1f));
    }

    /// <summary>Words behind a closed mouth.</summary>
    private static void Mumble(Sketch sketch, float at, float length, float hz, float endHz, float level) =>
        sketch.Throat(at, length, hz, endHz, 1.5f, 0.35f, level, Voice.Human);

    private static void Fizz(Sketch sketch, float at, float length, float level)
    {
        for (float time = 0f; time < length; time += 0.006f)
            sketch.Burst(at + time, sketch.Between(3500f, 9000f), 3f, 0.0005f, 0.005f, level * sketch.Between(0.05f, 0.5f));
    }
}
