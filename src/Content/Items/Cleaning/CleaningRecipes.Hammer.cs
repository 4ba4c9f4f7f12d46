namespace Morvane.Content;

/// <summary>A heavy hammer and a small roach.</summary>
internal static partial class CleaningRecipes
{
    private static void Hammer(List<Recipe> recipes)
    {
        Stuff iron = Stuff.Metal with { Hz = 260f, Decay = 0.12f };
        foreach (string field in (ReadOnlySpan<string>)["IntroSound", "OutroSound", "SoundMoveLong"])
        {
            recipes.Add(new Recipe("SledgehammerController/" + field, 0.6f, sketch =>
            {
                sketch.Cloth(0f, 0.35f, 0.8f, rises: true);
                sketch.Creak(0.1f, 0.35f, board, 0.7f, 0.35f);
                sketch.Strike(0.34f, iron, 0.8f, 0.35f, 0.35f);
            }).Set(takes: 2, volume: 0.22f, isFlat: true));
        }

        recipes.Add(new Recipe("SledgehammerController/SoundMoveShort", 0.35f, static sketch => sketch.Cloth(0f, 0.3f, 1f, rises: true))
            .Set(takes: 2, volume: 0.2f, isFlat: true));
        recipes.Add(new Recipe("SledgehammerController/SoundSwing", 0.45f,
            static sketch => sketch.Whoosh(0f, 0.42f, 160f, 900f, 1f, peak: 0.6f)).Set(takes: 2, volume: 0.4f, isFlat: true));
        recipes.Add(new Recipe("SledgehammerController/SoundHit", 0.9f, sketch =>
        {
            sketch.Thud(0f, 1f, 70f);
            sketch.Strike(0f, iron, 1.4f, 1f, 0.9f);
            sketch.Space(0.25f, 0.2f);
        }).Set(takes: 2, volume: 0.6f));
        recipes.Add(new Recipe("SledgehammerController/SoundHitOutro", 0.5f, sketch =>
        {
            sketch.Strike(0f, Stuff.Flesh, 0.6f, 0.6f, 0.7f);
            sketch.Strike(0.1f, iron, 0.8f, 0.4f, 0.4f);
        }).Set(takes: 2, volume: 0.25f));
        recipes.Add(new Recipe("RoachOrbit/squashSound", 0.6f, static sketch =>
        {
            sketch.Shatter(0f, Stuff.Plastic with { Hz = 900f }, 9, 0.09f, 0.8f);
            sketch.Strike(0.01f, Stuff.Flesh, 0.5f, 1f, 1f);
            sketch.Burst(0.04f, 700f, 1.2f, 0.004f, 0.09f, 0.9f, 250f);
        }).Set(takes: 3, volume: 0.4f));
        recipes.Add(new Recipe("RoachOrbit/roachLoopSound", 1.4f, static sketch =>
        {
            for (int step = 0; step < 62; step++)
                sketch.Burst(step * 0.024f, 3400f + step * 13 % 7 * 190f, 4f, 0.0004f, 0.004f, 0.3f + step * 5 % 6 * 0.1f);
        }).Set(volume: 0.05f, overlap: 0.08f));
    }
}
