namespace Morvane.Content;

/// <summary>The air of each place, and the single noises that come out of the dark.</summary>
internal static class AmbienceRecipes
{
    private static readonly Stuff iron = Stuff.Metal with { Hz = 210f, Decay = 0.5f };

    public static void Write(List<Recipe> recipes)
    {
        Air(recipes, "Manor Air", sketch =>
        {
            sketch.Air(120f, 0.6f, 0.5f, 1f);
            sketch.Air(430f, 3f, 0.7f, 0.28f); // wind that finds a gap
            sketch.Ring(6f, 61f, 1.6f, 0.06f);
        });
        Air(recipes, "Station Air", sketch =>
        {
            sketch.Air(170f, 0.6f, 0.4f, 0.8f);
            sketch.Air(1500f, 1.2f, 0.4f, 0.12f);
            sketch.Hum(50f, 0.014f);
        });
        Air(recipes, "Truck Air", sketch =>
        {
            sketch.Engine(0f, 22f, 29f, 29f, 0.5f);
            sketch.LowPass(700f);
            sketch.Hum(100f, 0.01f);
        });
        Manor(recipes);
        Station(recipes);
        recipes.Add(new Recipe("SignsOfLife/stepSound", 0.9f, static sketch => // next door, so only what a wall lets through
        {
            sketch.Thud(0f, 1.4f, 74f);
            sketch.Strike(0.01f, Stuff.Wood, 7f, 0.7f, 0.9f);
            sketch.Burst(0.16f, 420f, 0.7f, 0.02f, 0.06f, 0.5f);
        }).Set(takes: 5, volume: 0.95f, type: AudioManager.AudioType.LowFalloff));
    }

    private static void Air(List<Recipe> recipes, string name, Action<Sketch> paint) =>
        recipes.Add(new Recipe(name, 20f, paint).Set(overlap: 2f, rate: Recipe.HalfRate, channels: 2, isFlat: true));

    private static void Manor(List<Recipe> recipes)
    {
        Breaker(recipes, "Clock", 5.5f, sketch =>
        {
            for (int i = 0; i < 3; i++)
            {
                sketch.Strike(i * 1.5f, Stuff.Metal with { Hz = 330f, Decay = 0.9f }, 1.3f, 0.3f, 1f);
                sketch.Strike(i * 1.5f, Stuff.Wood, 2f, 0.3f, 0.2f);
            }
        });
        Breaker(recipes, "Pipe Knock", 2.4f, sketch =>
        {
            foreach (float time in (ReadOnlySpan<float>)[0f, 0.34f, 0.52f, 1.1f])
                sketch.Strike(time, iron with { Decay = 0.14f }, 1.5f, 0.6f, sketch.Between(0.5f, 1f));
        });
        Breaker(recipes, "Howl", 5f, sketch =>
        {
            sketch.Whoosh(0f, 3.6f, 320f, 620f, 1f); // the wind in a chimney
            sketch.Whoosh(0.7f, 2.4f, 180f, 260f, 0.7f);
        });
    }

    private static void Station(List<Recipe> recipes)
    {
        Breaker(recipes, "Ice Crack", 2.4f, sketch =>
        {
            sketch.Burst(0f, 4200f, 0.6f, 0.0005f, 0.012f, 1f);
            sketch.Ring(0f, 2600f, 0.25f, 0.7f, 190f); // runs through the ice
            sketch.Shatter(0.1f, Stuff.Glass, 12, 0.5f, 0.3f);
        });
        Breaker(recipes, "Metal Groan", 4f, sketch => sketch.Creak(0f, 2.6f, iron, 3f, 1f));
        Breaker(recipes, "Vent", 3.4f, sketch =>
        {
            sketch.Clunk(0f, iron with { Decay = 0.1f }, 2f, 0.7f);
            sketch.Hiss(0.1f, 2f, 1600f, 1f);
        });
        Breaker(recipes, "Far Alarm", 4.5f, sketch =>
        {
            for (int i = 0; i < 3; i++)
                sketch.Tone(i * 1.1f, 0.6f, 466f, Wave.Triangle, 1f, 415f, attack: 0.05f, release: 0.2f);

            sketch.LowPass(900f);
        });
        Breaker(recipes, "Snow Slide", 4f, sketch =>
        {
            sketch.Burst(0f, 900f, 0.5f, 0.6f, 0.45f, 1f, 250f);
            sketch.Thud(1.4f, 1f, 70f);
        });
        Breaker(recipes, "Cable", 3.6f, sketch =>
        {
            for (int i = 0; i < 5; i++)
                sketch.Ring(i * 0.42f, 700f, 0.22f, 1f / (1f + i), 240f);
        });
    }

    /// <summary>Far off, in rooms that nobody sees.</summary>
    private static void Breaker(List<Recipe> recipes, string name, float length, Action<Sketch> paint) =>
        recipes.Add(new Recipe(name, length, sketch =>
        {
            paint(sketch);
            sketch.LowPass(2600f);
            sketch.Space(1.6f, 0.9f);
        }).Set(type: AudioManager.AudioType.AmbienceBreaker, rate: Recipe.HalfRate));
}
