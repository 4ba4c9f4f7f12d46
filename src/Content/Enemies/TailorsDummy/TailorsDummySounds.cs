namespace Morvane.Content;

/// <summary>Shears, a castor that wants oil, straw, and a tape that is reeled in.</summary>
internal static class TailorsDummySounds
{
    public static void Write(RecipePage page)
    {
        page.Pace("sfxFootstepSlow", 0.55f, static sketch =>
        {
            Snip(sketch, 0f, 0.12f, 0.8f);
            Castor(sketch, 0.1f, 0.35f, 0.25f);
        });
        page.Add("sfxFootstepFast", 0.35f, static sketch =>
        {
            Castor(sketch, 0f, 0.25f, 0.8f);
            sketch.Strike(0f, Stuff.Wood, 2f, 0.6f, 0.6f);
        }, takes: 5, volume: 0.85f);
        page.Add("sfxMoveShort", 0.6f, static sketch =>
        {
            Castor(sketch, 0f, 0.4f, 0.6f);
            sketch.Cloth(0.05f, 0.3f, 0.5f, rises: true);
        }, takes: 4, volume: 0.3f);
        page.Add("sfxMoveLong", 1.3f, static sketch =>
        {
            for (float time = 0f; time < 1f; time += 0.14f) // a thread that is cut into old wood
                sketch.Creak(time, 0.12f, Stuff.Wood, 1.8f - time, 0.8f);

            Tape(sketch, 0.2f, 0.8f, 0.5f);
        }, takes: 3, volume: 0.45f);
        page.Add("sfxJump", 0.5f, static sketch =>
        {
            sketch.Creak(0f, 0.25f, Stuff.Wood, 2.2f, 1f);
            sketch.Whoosh(0.05f, 0.35f, 400f, 1400f, 0.6f);
        }, takes: 2, volume: 0.5f);
        page.Add("sfxAttackSlash", 0.45f, static sketch =>
        {
            sketch.Whoosh(0f, 0.16f, 900f, 4200f, 0.8f, peak: 0.8f);
            Snip(sketch, 0.05f, 0.07f, 1.2f);
        }, takes: 5, volume: 0.65f, type: AudioManager.AudioType.Attack);
        page.Add("sfxAttackGrunt", 0.9f, static sketch =>
        {
            Tape(sketch, 0f, 0.45f, 1f);
            sketch.Strike(0.46f, Stuff.Metal, 0.5f, 1f, 0.9f); // the end of the tape hits the knob
            sketch.Throat(0.1f, 0.6f, 150f, 330f, 0.7f, 0.5f, 0.5f);
        }, takes: 4, volume: 0.75f);
        page.Loop("sfxStunnedLoop", 1.8f, static sketch =>
        {
            for (float time = 0f; time < sketch.Length; time += 0.3f)
                Castor(sketch, time, 0.25f, 0.6f);

            sketch.Cloth(0.2f, 0.7f, 0.6f, rises: true);
            sketch.Cloth(1f, 0.6f, 0.6f, rises: false);
        }, volume: 0.45f);
        page.Add("sfxHurt", 0.6f, static sketch =>
        {
            Straw(sketch, 0f, 0.3f, 1f);
            sketch.Thud(0f, 0.7f, 130f);
            sketch.Strike(0.01f, Stuff.Wood, 2.6f, 0.8f, 0.6f);
        }, takes: 3, volume: 0.6f);
        page.Add("sfxDeath", 1.8f, static sketch =>
        {
            sketch.Burst(0f, 2600f, 0.7f, 0.02f, 0.16f, 1.2f, 700f); // the linen tears from top to bottom
            Straw(sketch, 0.1f, 1.1f, 1f);
            sketch.Shatter(0.15f, Stuff.Wood, 10, 0.5f, 0.7f);
            sketch.Strike(0.6f, Stuff.Metal, 1.2f, 0.8f, 0.7f);
            Castor(sketch, 0.8f, 0.8f, 0.4f);
        }, takes: 2, volume: 0.7f);
    }

    /// <summary>Two edges slide along each other, and meet.</summary>
    private static void Snip(Sketch sketch, float at, float length, float level)
    {
        sketch.Burst(at, 5200f, 2.2f, length * 0.8f, length * 0.3f, level * 0.8f, 8200f);
        sketch.Ring(at + length, sketch.Choose(3100f, 3500f), 0.05f, level * 0.4f);
        sketch.Strike(at + length, Stuff.Metal, 0.35f, 0.8f, level * 0.6f);
    }

    private static void Castor(Sketch sketch, float at, float length, float level)
    {
        float hz = sketch.Choose(1150f, 1500f);
        sketch.Tone(at, length * 0.5f, hz, Wave.Triangle, level * 0.16f, hz * 1.25f, attack: 0.03f, release: 0.05f);
        for (float time = at; time < at + length; time += 0.028f)
            sketch.Burst(time, 620f, 2f, 0.001f, 0.012f, level * sketch.Between(0.2f, 0.5f));
    }

    private static void Tape(Sketch sketch, float at, float length, float level)
    {
        for (float share = 0f; share < 1f; share += 0.03f)
            sketch.Burst(at + (length * share), 1500f + (2600f * share), 3f, 0.001f, 0.01f, level * sketch.Between(0.4f, 0.8f));
    }

    private static void Straw(Sketch sketch, float at, float length, float level)
    {
        for (float time = at; time < at + length; time += sketch.Between(0.003f, 0.016f))
        {
            sketch.Burst(time, sketch.Between(2200f, 6000f), 1.4f, 0.0005f, 0.006f,
                level * sketch.Between(0.1f, 0.5f) * (1f - ((time - at) / length)));
        }
    }
}
