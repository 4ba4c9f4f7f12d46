namespace Morvane.Content;

/// <summary>Players are kettles: being afraid is simmering, running is boiling.</summary>
internal static class VoiceRecipes
{
    private static readonly Stuff enamel = Stuff.Metal with { Decay = 0.07f };

    public static void Write(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("PlayerVoice/CrouchLoop", 4f, Simmer).Set(overlap: 0.4f, isFlat: true, volume: 0.16f));
        recipes.Add(new Recipe("PlayerVoice/CrouchHush", 1.1f, static sketch =>
        {
            sketch.Burst(0f, 1100f, 0.7f, 0.1f, 0.04f, 0.7f, 2600f); // steam that is shut in
            sketch.Strike(0.13f, enamel, 0.7f, 0.35f, 0.8f);
            sketch.Thud(0.13f, 0.3f, 170f);
            sketch.Burst(0.2f, 320f, 1.2f, 0.05f, 0.22f, 0.3f, 220f);
        }).Set(takes: 2, isFlat: true, volume: 0.22f));
        recipes.Add(new Recipe("PlayerVoice/SprintLoop", 1.4f, Puff).Set(overlap: 0.1f, isFlat: true, volume: 0.16f));
        recipes.Add(new Recipe("PlayerVoice/SprintStop", 2.6f, Sigh).Set(takes: 3, isFlat: true, volume: 0.24f));
        recipes.Add(new Recipe("PlayerVoiceChat/lidSound", 0.3f, static sketch =>
        {
            sketch.Strike(0f, enamel, sketch.Choose(0.5f, 0.75f), 0.7f, 1f);
            sketch.Strike(sketch.Choose(0.025f, 0.05f), enamel, 0.9f, 0.4f, 0.5f);
            sketch.Burst(0f, 2400f, 0.7f, 0.004f, 0.03f, 0.5f);
        }).Set(takes: 4, volume: 0.45f));
    }

    /// <summary>Small bubbles that rise in pitch as they rise, and a lid that is nearly too heavy for the steam.</summary>
    private static void Simmer(Sketch sketch)
    {
        for (float time = 0f; time < 4.4f; time += sketch.Choose(0.02f, 0.11f))
        {
            float hz = sketch.Choose(190f, 480f);
            sketch.Ring(time, hz, sketch.Choose(0.012f, 0.035f), sketch.Choose(0.1f, 0.6f), hz * 1.5f);
        }

        for (float time = 0.3f; time < 4.4f; time += sketch.Choose(0.5f, 1.2f))
            sketch.Strike(time, enamel, 0.5f, 0.15f, sketch.Choose(0.06f, 0.16f));

        sketch.Air(2800f, 0.8f, 0.5f, 0.12f);
    }

    /// <summary>Two puffs with each step, out and in.</summary>
    private static void Puff(Sketch sketch)
    {
        const float Step = 0.35f;
        for (int i = 0; i < 5; i++)
        {
            float at = i * Step;
            float force = sketch.Choose(0.85f, 1f);
            sketch.Burst(at, 1500f, 0.6f, 0.012f, 0.045f, force, 900f);
            sketch.Burst(at, 420f, 0.9f, 0.01f, 0.04f, 0.5f * force);
            sketch.Burst(at + Step * 0.5f, 2300f, 0.7f, 0.03f, 0.025f, 0.55f * force, 2900f);
        }
    }

    /// <summary>The steam goes, and with it the whistle.</summary>
    private static void Sigh(Sketch sketch)
    {
        float top = sketch.Choose(1750f, 2100f);
        sketch.Burst(0f, 1900f, 0.5f, 0.07f, 0.5f, 1f, 700f);
        sketch.Burst(0f, 500f, 0.7f, 0.1f, 0.45f, 0.5f, 300f);
        sketch.Tone(0.05f, 1.15f, top, Wave.Sine, 0.16f, top * 0.42f, attack: 0.12f, release: 0.6f);
        sketch.Tone(0.05f, 1.15f, top * 1.012f, Wave.Sine, 0.1f, top * 0.425f, attack: 0.12f, release: 0.6f);
        for (int i = 0; i < 7; i++)
        {
            float hz = sketch.Choose(220f, 380f);
            sketch.Ring(1.1f + sketch.Choose(0f, 0.9f), hz, 0.025f, 0.2f, hz * 1.4f);
        }
    }
}
