namespace Morvane.Content;

/// <summary>A ratchet, a fan and a sprocket; an iron boot on wood.</summary>
internal static class ProjectorSounds
{
    public static void Write(RecipePage page)
    {
        page.Add("soundMoveShort", 0.75f, static sketch => Ratchet(sketch, 0f, 0.35f, 22f, 0.7f), takes: 5, volume: 0.3f);
        page.Add("soundMoveLong", 1.55f, static sketch =>
        {
            Ratchet(sketch, 0f, 0.5f, 16f, 0.7f);
            sketch.Clunk(0.55f, Stuff.Metal, 0.5f, 0.6f); // the next picture, please
            Ratchet(sketch, 0.7f, 0.3f, 24f, 0.5f);
        }, takes: 4, volume: 0.35f);
        page.Pace("soundFootstepSmall", 0.3f, static sketch => sketch.Strike(0f, Stuff.Wood, 0.5f, 0.7f, 0.8f), volume: 0.5f);
        page.Pace("soundFootstepBig", 0.6f, static sketch => Boot(sketch, 0f, 0.8f));
        page.Add("soundFootstepHuge", 0.7f, static sketch =>
        {
            Boot(sketch, 0f, 1.1f);
            sketch.Strike(0.05f, Stuff.Metal, 2f, 0.5f, 0.4f);
        }, takes: 5, volume: 0.65f);
        page.Add("soundStunIntro", 0.9f, static sketch =>
        {
            Fan(sketch, 0f, 0.8f, 70f, 20f, 0.8f);
            sketch.Strike(0f, Stuff.Metal, 2.4f, 1f, 0.7f);
        }, takes: 2, volume: 0.6f);
        page.Loop("soundStunLoop", 1.4f, static sketch =>
        {
            for (float time = 0f; time < sketch.Length; time += 0.11f) // loose film that slaps with each turn
                sketch.Burst(time, sketch.Between(900f, 1600f), 1.2f, 0.0005f, 0.018f, 0.9f);
        }, volume: 0.45f);
        page.Add("soundStunOutro", 0.8f, static sketch => Fan(sketch, 0f, 0.7f, 22f, 60f, 0.7f), takes: 2);
        page.Add("soundJump", 0.6f, static sketch =>
        {
            sketch.Creak(0f, 0.25f, Stuff.Wood, 1f, 0.8f);
            sketch.Whoosh(0.1f, 0.3f, 200f, 900f, 0.6f);
        }, takes: 2);
        page.Add("soundLand", 0.8f, static sketch =>
        {
            Boot(sketch, 0f, 1f);
            Ratchet(sketch, 0.05f, 0.3f, 30f, 0.6f);
        }, takes: 3, volume: 0.6f);
        page.Add("soundMeleeTell", 0.6f, static sketch =>
        {
            sketch.Creak(0f, 0.4f, Stuff.Metal, 1.2f, 0.9f);
            sketch.Whoosh(0.1f, 0.35f, 200f, 700f, 0.5f, peak: 0.9f);
        }, takes: 3, volume: 0.68f);
        page.Add("soundMeleeKick", 0.9f, static sketch =>
        {
            sketch.Whoosh(0f, 0.12f, 500f, 1800f, 0.8f);
            Boot(sketch, 0.06f, 1.3f);
            sketch.Strike(0.06f, Stuff.Metal, 3f, 1f, 0.7f);
        }, takes: 3, volume: 0.85f, type: AudioManager.AudioType.Attack);
        page.Add("soundAttackIntro", 1.6f, static sketch =>
        {
            Fan(sketch, 0f, 1.5f, 18f, 140f, 0.9f); // it swells, and one knows for how long
            sketch.Tone(0f, 1.5f, 180f, Wave.Saw, 0.16f, 1500f, attack: 0.4f, release: 0.05f);
            for (float time = 0f; time < 1.45f; time += 0.012f + (0.06f * (1f - (time / 1.5f))))
                sketch.Strike(time, Stuff.Metal, 0.15f, 0.8f, 0.35f);
        }, takes: 3, volume: 0.75f, type: AudioManager.AudioType.Attack);
        page.Loop("soundAttackLoop", 1.5f, static sketch =>
        {
            Fan(sketch, 0f, sketch.Length, 140f, 140f, 0.8f);
            Ratchet(sketch, 0f, sketch.Length, 60f, 0.5f);
        }, volume: 0.45f);
        page.Add("soundAttackOutro", 1.6f, static sketch =>
        {
            Fan(sketch, 0f, 1.4f, 130f, 14f, 0.8f);
            sketch.Hiss(0f, 0.9f, 2400f, 0.4f);
        }, takes: 2, volume: 0.5f);
        page.Add("soundHurt", 0.7f, static sketch =>
        {
            sketch.Strike(0f, Stuff.Metal, 2.2f, 1f, 1f);
            sketch.Shatter(0.02f, Stuff.Glass, 6, 0.2f, 0.4f);
            Fan(sketch, 0f, 0.5f, 90f, 40f, 0.5f);
        }, takes: 3, volume: 0.6f);
        page.Add("soundDeath", 2.2f, static sketch =>
        {
            sketch.Boom(0f, 0.5f, 0.9f);
            sketch.Shatter(0f, Stuff.Metal, 18, 0.9f, 0.9f);
            sketch.Shatter(0.1f, Stuff.Glass, 24, 0.6f, 0.6f);
            for (float time = 0.2f; time < 2f; time += 0.05f + (0.08f * time)) // the reel runs out
                sketch.Burst(time, 1300f, 1.2f, 0.0005f, 0.02f, 0.9f);
        }, takes: 2, volume: 0.8f);
    }

    private static void Ratchet(Sketch sketch, float at, float length, float clicks, float level)
    {
        for (float time = 0f; time < length; time += 1f / clicks)
        {
            sketch.Strike(at + time, Stuff.Metal, 0.12f, 0.9f, level * sketch.Between(0.4f, 0.8f));
            sketch.Burst(at + time, 2900f, 2f, 0.0003f, 0.005f, level * 0.6f);
        }
    }

    private static void Boot(Sketch sketch, float at, float level)
    {
        sketch.Thud(at, level, 95f);
        sketch.Strike(at, Stuff.Wood, 2.6f, 1f, level * 0.9f);
        sketch.Strike(at, Stuff.Metal, 1.1f, 0.8f, level * 0.5f);
    }

    private static void Fan(Sketch sketch, float at, float length, float hz, float endHz, float level) =>
        sketch.Engine(at, length, hz, endHz, level);
}
