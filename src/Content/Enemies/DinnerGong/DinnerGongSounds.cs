namespace Morvane.Content;

/// <summary>Struck metal in three sizes, and a hum whose two tones are never quite in tune.</summary>
internal static class DinnerGongSounds
{
    private static readonly float[] partials = [1f, 1.48f, 2.03f, 2.74f, 3.51f, 4.4f];

    public static void Write(RecipePage page)
    {
        page.Pace("footstepSound", 0.5f, static sketch =>
        {
            sketch.Strike(0f, Stuff.Flesh, 2.6f, 0.5f, 0.8f); // a paw, with claws
            sketch.Strike(0.03f, Stuff.Wood, 0.5f, 0.4f, 0.35f);
            Brass(sketch, 0.02f, 220f, 0.25f, 0.08f);
        });
        page.Add("footstepSmallSound", 0.3f, static sketch => sketch.Strike(0f, Stuff.Flesh, 1.6f, 0.3f, 0.8f), takes: 3, volume: 0.25f);
        page.Add("moveShortSound", 0.5f, static sketch => sketch.Creak(0f, 0.35f, Stuff.Wood, sketch.Choose(1.4f, 2.4f), 0.8f), takes: 4,
            volume: 0.3f);
        page.Add("moveLongSound", 1.1f, static sketch =>
        {
            sketch.Creak(0f, 0.8f, Stuff.Wood, 1.8f, 0.7f);
            Brass(sketch, 0.1f, 165f, 0.8f, 0.3f);
        }, takes: 2, volume: 0.4f);
        page.Loop("GroanLoopSound", 4f, static sketch =>
        {
            sketch.Tone(0f, sketch.Length, 110f, Wave.Sine, 0.5f); // they beat three times a second
            sketch.Tone(0f, sketch.Length, 113f, Wave.Sine, 0.5f);
            sketch.Tone(0f, sketch.Length, 331f, Wave.Sine, 0.12f);
            sketch.Tone(0f, sketch.Length, 334.5f, Wave.Sine, 0.12f);
        }, volume: 0.4f, overlap: 0.5f);
        page.Add("noticeSound", 1.1f, static sketch =>
        {
            sketch.Whoosh(0f, 0.35f, 200f, 900f, 0.6f, peak: 0.8f);
            sketch.Creak(0.05f, 0.4f, Stuff.Wood, 1.2f, 0.7f);
            Brass(sketch, 0.3f, 392f, 0.5f, 0.6f); // it clears its throat
            Brass(sketch, 0.45f, 523f, 0.6f, 0.7f);
        }, takes: 2, volume: 0.6f);
        page.Add("drawBackSound", 0.65f, static sketch =>
        {
            sketch.Creak(0f, 0.2f, Stuff.Wood, 1.6f, 0.5f);
            sketch.Whoosh(0f, 0.5f, 250f, 1500f, 1f, peak: 0.8f); // up to the blow
        }, takes: 3, volume: 0.7f);
        page.Add("yellStartSound", 2.6f, static sketch =>
        {
            sketch.Thud(0f, 0.9f, 90f);
            Brass(sketch, 0f, sketch.Choose(97f, 103f), 1.6f, 1f);
            Brass(sketch, 0.05f, 203f, 0.9f, 0.5f);
            sketch.Burst(0.03f, 2600f, 0.8f, 0.18f, 0.7f, 0.35f); // the wash comes after the blow
            sketch.Drive(0.4f);
        }, takes: 4, volume: 0.9f, type: AudioManager.AudioType.Attack);
        page.Add("yellStartSoundGlobal", 3.5f, static sketch =>
        {
            Brass(sketch, 0f, 100f, 1.8f, 1f);
            sketch.LowPass(420f);
            sketch.Space(2f, 0.6f);
        }, takes: 2, volume: 0.28f, type: AudioManager.AudioType.Global);
        page.Loop("YellLoopSound", 3f, static sketch =>
        {
            sketch.Air(1900f, 2.5f, 0.6f, 0.5f);
            sketch.Tone(0f, sketch.Length, 205f, Wave.Sine, 0.3f);
            sketch.Tone(0f, sketch.Length, 211f, Wave.Sine, 0.3f);
        }, volume: 0.35f);
        page.Loop("YellLoopSoundGlobal", 3f, static sketch =>
        {
            sketch.Tone(0f, sketch.Length, 100f, Wave.Sine, 0.6f);
            sketch.Tone(0f, sketch.Length, 104f, Wave.Sine, 0.6f);
        }, volume: 0.15f);
        page.Add("yellEndSound", 1.6f, static sketch =>
        {
            Brass(sketch, 0f, 131f, 0.25f, 0.8f); // a glove on the rim
            sketch.Cloth(0.05f, 0.3f, 0.6f, rises: false);
            sketch.Creak(0.4f, 0.6f, Stuff.Wood, 2f, 0.5f);
        }, takes: 2, volume: 0.5f);
        page.Add("yellEndSoundGlobal", 1.5f, static sketch =>
        {
            Brass(sketch, 0f, 98f, 0.8f, 0.8f);
            sketch.LowPass(300f);
        }, volume: 0.2f, type: AudioManager.AudioType.Global);
        page.Add("jumpSound", 0.5f, static sketch => sketch.Creak(0f, 0.4f, Stuff.Wood, 2f, 1f), takes: 2);
        page.Add("landSound", 1.2f, static sketch =>
        {
            sketch.Thud(0f, 1f, 80f);
            sketch.Strike(0f, Stuff.Wood, 5f, 0.8f, 0.8f);
            Brass(sketch, 0.02f, 147f, 0.7f, 0.6f);
        }, takes: 2, volume: 0.6f);
        page.Add("hurtSound", 1f, static sketch =>
        {
            Brass(sketch, 0f, sketch.Choose(280f, 360f), 0.35f, 1f);
            sketch.Strike(0f, Stuff.Wood, 3f, 1f, 0.6f);
        }, takes: 3, volume: 0.65f);
        page.Loop("stunSound", 2f, static sketch =>
        {
            for (float time = 0f; time < sketch.Length; time += sketch.Choose(0.2f, 0.35f))
                Brass(sketch, time, sketch.Choose(240f, 420f), 0.3f, sketch.Choose(0.3f, 0.7f));
        }, volume: 0.4f);
        page.Add("despawnSound", 1.85f, static sketch => Tray(sketch, 0.1f, 1.4f), takes: 2, volume: 0.5f);
        page.Add("despawnSparkSound", 0.7f, static sketch => Brass(sketch, 0f, 880f, 0.25f, 1f), volume: 0.4f);
        page.Add("deathSound", 4f, static sketch =>
        {
            sketch.Shatter(0f, Stuff.Wood, 22, 0.5f, 0.9f);
            Brass(sketch, 0f, 100f, 1.2f, 1f);
            Tray(sketch, 0.5f, 3.2f);
        }, takes: 2, volume: 0.75f);
    }

    /// <summary>Beaten metal: partials that no scale has, the higher the shorter.</summary>
    private static void Brass(Sketch sketch, float at, float hz, float decay, float level)
    {
        for (int i = 0; i < partials.Length; i++)
        {
            float tone = hz * partials[i] * sketch.Choose(0.995f, 1.005f);
            sketch.Ring(at, tone, decay / (1f + (0.5f * i)), level * 0.5f / (1f + (0.6f * i)));
            sketch.Ring(at, tone * 1.012f, decay / (1f + (0.5f * i)), level * 0.25f / (1f + (0.6f * i)));
        }

        sketch.Burst(at, hz * 9f, 1f, 0.0005f, 0.02f, level * 0.5f);
    }

    /// <summary>It was dropped, and won't come to rest: each round is shorter than the one before.</summary>
    private static void Tray(Sketch sketch, float at, float length)
    {
        float gap = length / 8f;
        for (float time = at; time < at + length && gap > 0.012f; time += gap)
        {
            float left = 1f - ((time - at) / length);
            Brass(sketch, time, 330f + (240f * (1f - left)), 0.16f, 0.25f + (0.6f * left));
            gap *= 0.9f;
        }
    }
}
