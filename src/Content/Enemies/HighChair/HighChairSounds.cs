namespace Morvane.Content;

/// <summary>A spoon on tin, thin wooden legs, and a doll's voice from a reed.</summary>
internal static class HighChairSounds
{
    public static void Write(RecipePage page)
    {
        page.Pace("footstepSound", 0.3f, static sketch => Leg(sketch, 0f, 1f));
        page.Pace("footstepSmallSound", 0.2f, static sketch => Leg(sketch, 0f, 0.6f), volume: 0.5f);
        page.Add("moveShortSound", 0.5f, static sketch => sketch.Creak(0f, 0.35f, Stuff.Wood, sketch.Choose(0.6f, 1f), 0.6f), takes: 5,
            volume: 0.3f);
        page.Add("moveLongSound", 1.9f, static sketch =>
        {
            for (float time = 0f; time < 1.5f; time += sketch.Choose(0.3f, 0.5f)) // it sings to itself
                Reed(sketch, time, 0.24f, 440f * MathF.Pow(2f, sketch.Pick(0, 3, 5, 7, 8) / 12f), 0f, 0.6f);
        }, takes: 4, volume: 0.35f);
        page.Add("spawnSound", 1f, static sketch => Folds(sketch, up: true), volume: 0.45f);
        page.Add("despawnSound", 1.4f, static sketch =>
        {
            Reed(sketch, 0f, 0.4f, 520f, 390f, 0.7f);
            Folds(sketch, up: false);
        }, takes: 2, volume: 0.5f);
        page.Add("jumpSound", 0.4f, static sketch => Reed(sketch, 0f, 0.2f, 500f, 900f, 0.8f), takes: 2, volume: 0.4f);
        page.Add("landSound", 0.6f, static sketch =>
        {
            for (int i = 0; i < 4; i++)
                Leg(sketch, i * 0.02f, 1f);

            Tin(sketch, 0.05f, 0.7f);
        }, takes: 2, volume: 0.5f);
        page.Add("noticeSound", 1.95f, static sketch =>
        {
            for (int i = 0; i < 4; i++)
                Tin(sketch, 0.05f + (0.2f * i), 0.7f + (0.1f * i));

            Reed(sketch, 0.1f, 0.55f, 600f, 840f, 0.8f);
        }, takes: 3, volume: 0.65f);
        page.Add("pickupIntroSound", 2.6f, static sketch =>
        {
            for (float time = 0f; time < 2f; time += 0.42f) // sobs, each higher than the one before
                Reed(sketch, time, 0.36f, 480f + (110f * time), 720f + (130f * time), 0.8f);

            sketch.Cloth(0f, 0.4f, 0.5f, rises: true);
        }, takes: 3, volume: 0.6f);
        page.Add("pickupOutroTellSound", 0.6f, static sketch =>
        {
            Reed(sketch, 0f, 0.5f, 700f, 1250f, 1f);
            sketch.Creak(0f, 0.4f, Stuff.Wood, 0.9f, 0.6f);
        }, takes: 2, volume: 0.65f);
        page.Add("pickupOutroThrowSound", 0.8f, static sketch =>
        {
            sketch.Whoosh(0f, 0.3f, 250f, 1600f, 1f, peak: 0.3f);
            Reed(sketch, 0.3f, 0.12f, 900f, 1100f, 0.7f);
            Reed(sketch, 0.44f, 0.16f, 1100f, 1500f, 0.8f); // proud of itself
        }, takes: 3, volume: 0.7f, type: AudioManager.AudioType.Attack);
        page.Loop("stunSound", 2f, static sketch =>
        {
            for (float time = 0f; time < sketch.Length; time += 0.5f)
                Reed(sketch, time, 0.42f, 900f, 560f, 0.9f);
        }, volume: 0.5f);
        page.Add("stunStopSound", 0.6f, static sketch =>
        {
            Reed(sketch, 0f, 0.14f, 500f, 480f, 0.6f);
            Reed(sketch, 0.2f, 0.2f, 460f, 380f, 0.5f);
        }, volume: 0.4f);
        page.Add("hurtSound", 0.6f, static sketch =>
        {
            Reed(sketch, 0f, 0.4f, 1300f, 600f, 1f);
            sketch.Strike(0f, Stuff.Ceramic, 1.4f, 0.9f, 0.6f);
        }, takes: 3, volume: 0.6f);
        page.Add("deathSound", 2f, static sketch =>
        {
            Reed(sketch, 0f, 1.1f, 900f, 110f, 1f); // the bellows of the voice run empty
            sketch.Shatter(0.02f, Stuff.Ceramic, 22, 0.5f, 1f);
            sketch.Shatter(0.1f, Stuff.Wood, 10, 0.5f, 0.7f);
            for (float gap = 0.22f, time = 0.5f; gap > 0.02f; time += gap, gap *= 0.8f)
                Tin(sketch, time, gap * 4f);
        }, takes: 2, volume: 0.7f);
    }

    private static void Leg(Sketch sketch, float at, float level)
    {
        sketch.Strike(at, Stuff.Wood, sketch.Between(0.5f, 0.8f), 0.5f, level);
        sketch.Strike(at + 0.015f, Stuff.Wood, 0.3f, 0.3f, level * 0.4f);
    }

    private static void Tin(Sketch sketch, float at, float level)
    {
        sketch.Strike(at, Stuff.Metal, 1.6f, 0.9f, level);
        sketch.Thud(at, level * 0.4f, 240f);
    }

    /// <summary>A toy's voice: a reed in a small box, whose pitch wavers as if it were about to cry.</summary>
    private static void Reed(Sketch sketch, float at, float length, float hz, float endHz, float level)
    {
        sketch.Tone(at, length, hz, Wave.Square, level * 0.22f, endHz, attack: 0.03f, release: 0.06f);
        sketch.Tone(at, length, hz * 1.02f, Wave.Saw, level * 0.14f, endHz * 1.04f, attack: 0.04f, release: 0.06f);
        sketch.Throat(at, length, hz * 0.5f, MathF.Max(endHz, hz) * 0.5f, 0.3f, 0.3f, level * 0.5f);
    }

    private static void Folds(Sketch sketch, bool up)
    {
        sketch.Creak(0.1f, 0.4f, Stuff.Wood, up ? 0.7f : 1.2f, 0.8f);
        sketch.Clunk(up ? 0.15f : 0.7f, Stuff.Wood, 1.5f, 1f);
        Tin(sketch, up ? 0.7f : 0.74f, 0.5f);
    }
}
