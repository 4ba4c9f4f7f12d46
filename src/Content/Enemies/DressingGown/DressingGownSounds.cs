namespace Morvane.Content;

/// <summary>Cloth, whispers and knuckles: nobody is in there to have a voice.</summary>
internal static class DressingGownSounds
{
    public static void Write(RecipePage page)
    {
        page.Loop("sfxTargetPlayerLoop", 5f, static sketch =>
        {
            sketch.Air(700f, 5f, 0.5f, 1f);
            sketch.Air(1500f, 7f, 0.7f, 1.2f);
            sketch.Air(3100f, 9f, 0.5f, 1.4f);
            for (float time = 0f; time < sketch.Length; time += sketch.Choose(0.09f, 0.3f)) // almost words
                sketch.Burst(time, sketch.Between(1800f, 4200f), 2f, 0.02f, 0.03f, sketch.Between(0.05f, 0.25f));
        }, 0.5f);
        page.Pace("glideSound", 1.1f, static sketch =>
        {
            sketch.Creak(0.05f, 0.5f, Stuff.Wood, sketch.Choose(1.8f, 2.8f), 0.9f); // a floorboard, though nobody treads on it
            sketch.Cloth(0f, 0.9f, 0.8f, rises: false);
        });
        page.Add("sfxIdleBreak", 2.4f, static sketch =>
        {
            sketch.Whoosh(0f, 2f, 350f, 1700f, 1f, peak: 0.7f);
            sketch.Throat(0.3f, 1.7f, 44f, 62f, 2.4f, 0.1f, 0.25f);
        }, takes: 3);
        Action<Sketch> attack = static sketch =>
        {
            sketch.Whoosh(0f, 0.5f, 250f, 2200f, 1f);
            Crack(sketch, 0.28f, 1f);
            sketch.Cloth(0.3f, 0.6f, 0.5f, rises: false);
        };
        Action<Sketch> attackUnder = static sketch =>
        {
            sketch.Creak(0f, 0.5f, Stuff.Wood, 6f, 0.7f);
            sketch.Whoosh(0.1f, 0.5f, 120f, 900f, 1f);
            Crack(sketch, 0.4f, 0.7f);
        };
        page.Add("sfxAttack", 1.2f, attack, 0.8f, type: AudioManager.AudioType.Attack);
        page.Add("sfxAttackGlobal", 2.4f, sketch => Far(sketch, attack), 0.3f, type: AudioManager.AudioType.Global);
        page.Add("sfxAttackUnder", 1.2f, attackUnder, 0.8f, type: AudioManager.AudioType.Attack);
        page.Add("sfxAttackUnderGlobal", 2.4f, sketch => Far(sketch, attackUnder), 0.3f, type: AudioManager.AudioType.Global);
        page.Add("sfxHurt", 0.8f, static sketch =>
        {
            for (float time = 0f; time < 0.5f; time += sketch.Choose(0.006f, 0.016f))
                sketch.Burst(time, 1200f + (time * 3200f), 1.2f, 0.001f, 0.006f, sketch.Between(0.5f, 1f));
        }, 0.6f, takes: 2);
        page.Loop("sfxHandIdle", 4f, static sketch => Knuckles(sketch, 2f, 0.4f), 0.35f);
        page.Loop("sfxHandAggressive", 2f, static sketch => Knuckles(sketch, 9f, 0.9f), 0.75f);
        page.Add("sfxStunStart", 1.2f, static sketch => sketch.Throat(0f, 1f, 700f, 200f, 1.4f, 0.6f, 1f), 0.6f);
        page.Loop("sfxStunLoop", 3f, static sketch =>
        {
            for (float time = 0f; time < sketch.Length; time += sketch.Choose(0.14f, 0.24f))
                sketch.Cloth(time, 0.2f, sketch.Between(0.5f, 1f), rises: false);
        }, 0.45f);
    }

    private static void Far(Sketch sketch, Action<Sketch> paint)
    {
        paint(sketch);
        sketch.LowPass(300f);
        sketch.Echo(0.22f, 0.45f);
    }

    /// <summary>A wet sheet that snaps.</summary>
    private static void Crack(Sketch sketch, float at, float level)
    {
        sketch.Burst(at, 2600f, 0.5f, 0.0005f, 0.018f, level * 1.6f);
        sketch.Burst(at, 500f, 0.5f, 0.001f, 0.05f, level);
    }

    /// <summary>Joints that find no rest. They come in small groups.</summary>
    private static void Knuckles(Sketch sketch, float perSecond, float force)
    {
        float gap = 1f / perSecond;
        for (float time = sketch.Choose(0f, gap); time < sketch.Length - 0.05f; time += gap * sketch.Choose(0.4f, 1.6f))
            sketch.Strike(time, Stuff.Plastic, sketch.Between(0.2f, 0.5f), force, sketch.Between(0.4f, 1f));
    }
}
