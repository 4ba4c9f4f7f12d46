namespace Morvane.Content;

/// <summary>A cane that taps, breath drawn through brass, a rope and its winch.</summary>
internal static class ListenerSounds
{
    public static void Write(RecipePage page)
    {
        page.Pace("soundFootstepShort", 0.4f, static sketch =>
        {
            Tap(sketch, 0f, 1f);
            sketch.Cloth(0.08f, 0.15f, 0.35f, rises: false);
        });
        page.Pace("soundFootstepLong", 0.5f, static sketch =>
        {
            Tap(sketch, 0f, 0.8f);
            Tap(sketch, 0.09f, 0.35f);
            sketch.Cloth(0.12f, 0.2f, 0.4f, rises: false);
        });
        page.Add("soundMoveShort", 0.5f, static sketch => sketch.Cloth(0f, 0.35f, 0.7f, rises: false), takes: 4, volume: 0.25f);
        page.Add("soundMoveLong", 0.9f, static sketch =>
        {
            sketch.Cloth(0f, 0.7f, 0.8f, rises: true);
            sketch.Creak(0.2f, 0.4f, Stuff.Metal, 0.6f, 0.2f);
        }, takes: 4, volume: 0.3f);
        page.Add("soundAimStart", 0.9f, Breath, takes: 4, volume: 0.9f);
        page.Add("soundAimStartGlobal", 1.6f, static sketch =>
        {
            Breath(sketch);
            sketch.LowPass(700f);
            sketch.Echo(0.23f, 0.45f);
        }, takes: 4, volume: 0.25f, type: AudioManager.AudioType.Global);
        page.Add("soundGunShort", 0.75f, static sketch =>
        {
            for (int i = 0; i < 3; i++) // three barbs
                sketch.Strike(i * 0.045f, Stuff.Metal, 0.25f, 0.9f, 0.7f);
        }, takes: 3, volume: 0.5f);
        page.Add("soundGunLong", 0.8f, static sketch =>
        {
            sketch.Creak(0f, 0.4f, Stuff.Metal, 0.8f, 0.5f);
            sketch.Strike(0.45f, Stuff.Wood, 0.8f, 0.8f, 0.7f);
        }, takes: 2);
        page.Add("soundReload01", 1.4f, static sketch => Winch(sketch, 0.9f, 26f, 0.8f), takes: 3, volume: 0.5f);
        page.Add("soundReload02", 1.65f, static sketch =>
        {
            Winch(sketch, 0.35f, 34f, 0.7f);
            sketch.Clunk(0.42f, Stuff.Metal, 1f, 1f);
            sketch.Strike(0.44f, Stuff.Wood, 0.7f, 1f, 0.6f);
        }, takes: 3, volume: 0.55f);
        page.Add("soundSpawn", 1.2f, static sketch => Horn(sketch, 0f, 0.9f, 90f, 150f, 0.8f), takes: 2);
        page.Add("soundDespawn", 1.2f, static sketch =>
        {
            Horn(sketch, 0f, 0.8f, 170f, 70f, 0.8f);
            sketch.Whoosh(0.1f, 0.7f, 1800f, 200f, 0.7f, peak: 0.8f);
        }, takes: 2);
        page.Add("soundLeaveStart", 2f, static sketch =>
        {
            Horn(sketch, 0f, 0.7f, 150f, 118f, 0.9f); // no luck today
            Horn(sketch, 0.8f, 1f, 112f, 78f, 0.7f);
        }, takes: 2);

        RecipePage mind = page.For<EnemyHunter>();
        mind.Add("soundShoot", 0.9f, static sketch =>
        {
            sketch.Ring(0f, 92f, 0.35f, 1f, 61f); // a string as thick as a finger
            sketch.Ring(0f, 184f, 0.2f, 0.6f, 122f);
            sketch.Burst(0f, 1400f, 0.8f, 0.0005f, 0.03f, 1.2f);
            sketch.Whoosh(0.01f, 0.3f, 2600f, 700f, 0.9f, peak: 0.1f);
            Winch(sketch, 0.35f, 90f, 0.4f);
        }, takes: 3, volume: 0.85f, type: AudioManager.AudioType.Attack);
        mind.Add("soundShootGlobal", 1.8f, static sketch =>
        {
            sketch.Ring(0f, 92f, 0.5f, 1f, 58f);
            sketch.Boom(0f, 0.4f, 0.5f);
            sketch.LowPass(500f);
            sketch.Echo(0.27f, 0.4f);
        }, volume: 0.35f, type: AudioManager.AudioType.Global);
        mind.Add("soundHit", 0.8f, static sketch =>
        {
            sketch.Thud(0f, 1f, 120f);
            sketch.Strike(0f, Stuff.Metal, 0.8f, 1f, 0.7f);
            for (int i = 0; i < 7; i++) // it quivers
                sketch.Strike(0.05f + (i * 0.045f), Stuff.Wood, 0.4f, 0.5f, 0.5f / (i + 1f));
        }, takes: 3, volume: 0.7f);
        mind.Add("soundHurt", 0.7f, static sketch =>
        {
            Horn(sketch, 0f, 0.45f, 260f, 190f, 1f);
            sketch.Strike(0f, Stuff.Metal, 2.2f, 0.9f, 0.6f);
        }, takes: 3, volume: 0.6f);
        mind.Add("soundDeath", 2f, static sketch =>
        {
            Horn(sketch, 0f, 1.3f, 240f, 40f, 1f); // a record that runs down
            sketch.Shatter(0.05f, Stuff.Glass, 26, 0.5f, 0.6f);
            sketch.Strike(0.1f, Stuff.Metal, 4f, 1f, 0.8f);
            sketch.Strike(0.7f, Stuff.Metal, 3f, 0.6f, 0.4f);
        }, takes: 2, volume: 0.75f);
    }

    private static void Tap(Sketch sketch, float at, float level)
    {
        sketch.Strike(at, Stuff.Wood, 0.35f, 0.9f, level);
        sketch.Burst(at, 2300f, 3f, 0.0003f, 0.012f, level * 0.8f);
    }

    /// <summary>In through a horn, and held.</summary>
    private static void Breath(Sketch sketch)
    {
        float hz = sketch.Choose(300f, 420f);
        sketch.Whoosh(0f, 0.6f, hz, hz * 3.2f, 0.9f, peak: 0.85f);
        sketch.Hiss(0.05f, 0.5f, hz * 5f, 0.35f);
        sketch.Ring(0.5f, hz * 0.7f, 0.12f, 0.2f);
    }

    /// <summary>A voice that has to pass a gramophone.</summary>
    private static void Horn(Sketch sketch, float at, float length, float hz, float endHz, float level)
    {
        sketch.Throat(at, length, hz, endHz, 0.9f, 0.35f, level);
        sketch.Tone(at, length, hz * 2f, Wave.Saw, level * 0.12f, endHz * 2f, attack: 0.05f, release: 0.2f);
        for (float time = 0f; time < length; time += sketch.Choose(0.03f, 0.12f))
            sketch.Burst(at + time, 3500f, 2f, 0.0003f, 0.003f, level * 0.35f);
    }

    private static void Winch(Sketch sketch, float length, float clicks, float level)
    {
        for (float time = 0f; time < length; time += 1f / clicks)
            sketch.Strike(time, Stuff.Metal, 0.18f, 0.8f, level * sketch.Between(0.4f, 0.8f));

        sketch.Creak(0f, length, Stuff.Wood, 0.5f, level * 0.4f);
    }
}
