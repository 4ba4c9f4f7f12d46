namespace Morvane.Content;

/// <summary>A sink full of crockery, and the waltz that is played on it.</summary>
internal static class ArenaRecipes
{
    private const float Beat = 0.36f;
    private const int Bars = 16;

    private static readonly Stuff china = Stuff.Ceramic with { Hz = 1500f, Decay = 0.4f, Damping = 0.35f };
    private static readonly Stuff cutlery = Stuff.Metal with { Hz = 1900f, Decay = 0.12f };
    private static readonly Stuff pan = Stuff.Metal with { Hz = 260f, Decay = 0.16f };

    /// <summary>In semitones from A; the melody has three notes a bar, and 99 is a rest.</summary>
    private static readonly int[] melody =
    [
        12, 15, 19, 17, 15, 12, 11, 14, 17, 19, 99, 99, 12, 15, 19, 24, 22, 20, 19, 17, 14, 15, 99, 99,
        20, 19, 17, 15, 17, 19, 17, 14, 11, 12, 99, 7, 12, 11, 12, 15, 14, 15, 19, 17, 11, 12, 99, 99,
    ];

    private static readonly int[] bass = [0, 5, -5, 0, 0, 5, -5, 3, 5, 0, -5, 0, 0, 5, -5, 0];

    public static void Write(List<Recipe> recipes)
    {
        Add("soundArenaWarning", 1.6f, 0.8f, static sketch =>
        {
            sketch.Strike(0f, china, 0.8f, 0.9f, 1f);
            sketch.Strike(0.002f, cutlery, 0.7f, 0.8f, 0.35f);
            sketch.Ring(0f, 2093f, 0.4f, 0.5f);
            sketch.Ring(0f, 3140f, 0.25f, 0.25f);
        });
        Add("soundArenaRemove", 3f, 0.9f, static sketch =>
        {
            sketch.Creak(0f, 0.5f, Stuff.Wood, 6f, 0.9f);
            sketch.Boom(0.5f, 1.3f, 0.9f);
            sketch.Thud(0.5f, 1.2f, 70f);
            sketch.Shatter(0.5f, Stuff.Ceramic, 60, 1.5f, 1.1f);
            sketch.Shatter(0.6f, cutlery, 24, 1.7f, 0.5f);
            sketch.Space(1.1f, 0.3f);
        });
        Add("soundArenaPlayerEliminated", 1.8f, 0.8f, static sketch =>
        {
            Gurgle(sketch, 0f, 0.9f, 1f);
            sketch.Ring(0.95f, 90f, 0.14f, 1.4f, 240f); // the last gulp
            sketch.Burst(0.98f, 420f, 3f, 0.03f, 0.1f, 1f, 1200f);
            sketch.Space(0.8f, 0.25f);
        });
        Add("soundArenaHatchOpen", 1.8f, 0.9f, static sketch =>
        {
            sketch.Whoosh(0f, 0.6f, 160f, 700f, 1.2f, 0.7f);
            for (int i = 0; i < 46; i++)
            {
                sketch.Strike(
                    sketch.Choose(0.02f, 0.75f), cutlery, sketch.Between(0.4f, 2f), sketch.Between(0.4f, 1f), sketch.Between(0.15f, 0.5f));
            }

            sketch.Thud(0.56f, 1.4f, 90f);
            sketch.Strike(0.56f, Stuff.Wood, 5f, 1f, 1.2f);
        });
        Add("soundCrownCageDestroy", 1.8f, 0.8f, static sketch =>
        {
            sketch.Strike(0f, Stuff.Glass, 2f, 1f, 1.2f);
            sketch.Shatter(0.01f, Stuff.Glass, 70, 1.1f, 1f);
        });
        Add("soundAllPlayersDead", 2.6f, 0.7f, static sketch =>
        {
            Gurgle(sketch, 0f, 2.1f, 1f);
            sketch.Space(1f, 0.3f);
        });
        recipes.Add(new Recipe("Arena/soundArenaMusic", Bars * 3f * Beat, Waltz)
            .Set(overlap: Beat, isFlat: true, volume: 0.42f, rate: Recipe.HalfRate, type: AudioManager.AudioType.Global));
        Add("soundArenaMusicWinJingle", 4.2f, 0.7f, static sketch =>
        {
            sketch.Tone(0f, 1f, 620f, Wave.Sine, 0.5f, 1760f, attack: 0.3f, release: 0.1f); // a kettle comes to the boil
            sketch.Hiss(0f, 1.2f, 3200f, 0.5f);
            foreach ((float at, int step, float length) in (ReadOnlySpan<(float, int, float)>)
                [(1f, 0, 0.14f), (1.18f, 0, 0.14f), (1.36f, 0, 0.14f), (1.54f, 5, 0.4f), (2f, 3, 0.2f), (2.22f, 5, 0.2f), (2.44f, 9, 1.2f)])
            {
                Whistle(sketch, at, 880f * MathF.Pow(2f, step / 12f), length, 0.55f);
                Whistle(sketch, at, 660f * MathF.Pow(2f, step / 12f), length, 0.35f);
            }

            sketch.Strike(2.44f, pan, 3f, 1f, 0.8f);
            sketch.Space(0.9f, 0.2f);
        }, isFlat: true);
        Add("soundArenaMusicLoseJingle", 4.4f, 0.7f, static sketch =>
        {
            foreach ((float at, int step) in (ReadOnlySpan<(float, int)>)[(0f, 3), (0.42f, 2), (0.84f, 1), (1.26f, 0)])
                Glass(sketch, at, 440f * MathF.Pow(2f, step / 12f), 0.9f);

            Gurgle(sketch, 1.6f, 2.3f, 0.9f);
        }, isFlat: true);

        void Add(string field, float length, float volume, Action<Sketch> paint, bool isFlat = false) =>
            recipes.Add(new Recipe("Arena/" + field, length, paint).Set(
                volume: volume, isFlat: isFlat, type: AudioManager.AudioType.Global));
    }

    /// <summary>Water that runs out, faster and faster, with air in it.</summary>
    private static void Gurgle(Sketch sketch, float at, float length, float level)
    {
        for (float time = 0f; time < length;)
        {
            float share = time / length;
            float hz = sketch.Between(130f, 300f) * (1f + 0.7f * share);
            sketch.Ring(at + time, hz, 0.035f, level * sketch.Between(0.4f, 1f), hz * 1.9f);
            sketch.Burst(at + time, hz * 3f, 2f, 0.01f, 0.025f, level * 0.5f);
            time += sketch.Choose(0.05f, 0.13f) * (1.2f - 0.7f * share);
        }
    }

    /// <summary>The first bar comes once more after the end: the loop blends it into the real one.</summary>
    private static void Waltz(Sketch sketch)
    {
        for (int bar = 0; bar <= Bars; bar++)
        {
            float start = bar * 3f * Beat;
            int part = bar % Bars;
            float low = 110f * MathF.Pow(2f, bass[part] / 12f);
            sketch.Strike(start, pan with { Hz = low * 2f }, 1f, 0.5f, 0.8f);
            sketch.Ring(start, low, 0.28f, 0.7f);
            foreach (int beat in (ReadOnlySpan<int>)[1, 2])
            {
                sketch.Strike(start + beat * Beat, Stuff.Ceramic with { Hz = low * 8f, Decay = 0.05f }, 1f, 0.35f, 0.3f);
                Glass(sketch, start + beat * Beat, low * 4f, 0.14f);
                Glass(sketch, start + beat * Beat, low * 4.76f, 0.12f);
            }

            for (int note = 0; note < 3; note++)
            {
                int step = melody[part * 3 + note];
                if (step < 99)
                    Glass(sketch, start + note * Beat, 440f * MathF.Pow(2f, (step - 12) / 12f), 0.6f);
            }
        }
    }

    /// <summary>A wet finger on the rim of a glass, and the spoon that helps it on.</summary>
    private static void Glass(Sketch sketch, float at, float hz, float level)
    {
        sketch.Tone(at, 0.24f, hz, Wave.Sine, level * 0.5f, attack: 0.05f, release: 0.25f);
        sketch.Ring(at, hz * 2f, 0.2f, level * 0.35f);
        sketch.Ring(at, hz * 5.4f, 0.05f, level * 0.2f);
    }

    private static void Whistle(Sketch sketch, float at, float hz, float length, float level)
    {
        sketch.Tone(at, length, hz, Wave.Triangle, level, attack: 0.01f, release: 0.08f);
        sketch.Burst(at, hz * 2f, 6f, 0.01f, length * 0.3f, level * 0.6f);
    }
}
