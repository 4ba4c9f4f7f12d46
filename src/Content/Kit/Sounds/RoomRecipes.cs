namespace Morvane.Content;

/// <summary>What stands about in rooms and never quite rests.</summary>
internal static class RoomRecipes
{
    internal const float Bar = 1.65f;
    private const int Rest = 99;

    /// <summary>Of each bar the root of its chord, the third above it and the tune, in semitones from D.</summary>
    private static readonly (int Root, int Third, int[] Tune)[] waltz =
    [
        (0, 3, [7, Rest, 12]), (0, 3, [15, 14, 12]), (5, 3, [10, Rest, 12]), (7, 4, [7, 8, 11]),
        (0, 3, [12, Rest, 15]), (-4, 4, [17, 15, 12]), (7, 4, [11, 14, 7]), (0, 3, [12, Rest, Rest]),
    ];

    private static readonly Stuff pipe = Stuff.Metal with { Hz = 260f, Decay = 0.2f };

    public static void Write(List<Recipe> recipes)
    {
        Add("Hearth", 9f, sketch =>
        {
            sketch.Air(190f, 0.5f, 0.6f, 1f);
            for (int i = 0; i < 90; i++)
                sketch.Burst(sketch.Choose(0f, 10f), sketch.Between(900f, 4200f), 1.2f, 0.0005f, 0.004f, sketch.Between(0.05f, 0.6f));
        });
        Add("Clock", 6f, sketch =>
        {
            for (int second = 0; second < 7; second++)
                sketch.Strike(second + 0.1f, Stuff.Wood, second % 2 == 0 ? 1.2f : 1.5f, 0.5f, 1f);
        });
        Add("Boiler", 8f, sketch =>
        {
            sketch.Hum(46f, 0.12f);
            sketch.Air(240f, 0.7f, 0.4f, 0.8f);
            for (float time = 1f; time < 8.5f; time += sketch.Choose(1.2f, 2.6f))
                sketch.Strike(time, pipe, 2f, 0.25f, 0.25f);
        });
        Add("Drip", 10f, sketch =>
        {
            for (float time = 0.2f; time < 10.5f; time += sketch.Choose(0.9f, 2.4f))
            {
                float hz = sketch.Choose(750f, 1150f);
                sketch.Ring(time, hz, 0.02f, 1f, hz * 1.7f);
                sketch.Burst(time, 3000f, 1f, 0.0005f, 0.003f, 0.3f);
            }

            sketch.Space(0.9f, 0.7f);
        });
        Add("Tube Lamp", 4f, sketch =>
        {
            sketch.Hum(100f, 0.5f);
            for (int i = 0; i < 14; i++)
                sketch.Burst(sketch.Choose(0f, 4.5f), 5200f, 2f, 0.0005f, 0.004f, sketch.Between(0.1f, 0.5f));
        });
        Add("Simmer", 7f, sketch =>
        {
            sketch.Air(300f, 0.6f, 0.3f, 0.5f);
            for (int i = 0; i < 110; i++)
            {
                float hz = sketch.Between(180f, 520f);
                sketch.Ring(sketch.Choose(0f, 7.8f), hz, 0.014f, sketch.Between(0.2f, 1f), hz * 1.6f);
            }
        });
        Add("Breath", 9f, sketch =>
        {
            sketch.Throat(0.2f, 3.4f, 34f, 30f, 3f, 0.12f, 1f);
            sketch.Throat(4.8f, 3.6f, 31f, 27f, 3f, 0.1f, 0.9f);
            sketch.LowPass(900f);
        });
        Add("Waltz", Bar * waltz.Length, Waltz);
        Add("Wash", 9f, sketch =>
        {
            sketch.Hum(52f, 0.1f);
            for (float time = 0f; time < 9.5f; time += 1.5f)
            {
                sketch.Burst(time, 650f, 0.6f, 0.4f, 0.22f, 1.6f, 260f);
                sketch.Thud(time + 0.7f, 0.5f, 70f);
            }

            foreach (float knock in (ReadOnlySpan<float>)[5.1f, 5.4f, 5.7f]) // somebody is still in it
                sketch.Strike(knock, pipe, 1.4f, 0.2f, 2f);

            sketch.LowPass(1400f);
        });

        void Add(string name, float length, Action<Sketch> paint) =>
            recipes.Add(new Recipe($"Room/{name}", length, paint).Set(overlap: 0.5f, volume: 0.25f, rate: Recipe.HalfRate));
    }

    /// <summary>From a worn record, which clicks once in a turn.</summary>
    internal static void Waltz(Sketch sketch)
    {
        const float beat = Bar / 3f;
        for (int bar = 0; bar <= waltz.Length; bar++)
        {
            (int root, int third, int[] tune) = waltz[bar % waltz.Length];
            sketch.Tone(bar * Bar, beat * 0.8f, Hz(root - 12), Wave.Triangle, 0.6f, release: 0.2f);
            for (int i = 0; i < 3; i++)
            {
                float at = bar * Bar + i * beat;
                foreach (int step in i == 0 ? [] : (ReadOnlySpan<int>)[0, third, 7])
                    sketch.Ring(at, Hz(root + step), 0.12f, 0.45f);

                if (tune[i] != Rest)
                    sketch.Tone(at, beat * 0.9f, Hz(tune[i]), Wave.Saw, 0.3f, Hz(tune[i]) * 0.992f, attack: 0.05f, release: 0.25f);
            }
        }

        sketch.HighPass(420f);
        sketch.Drive(1.3f);
        sketch.LowPass(2400f);
        sketch.Air(2600f, 0.6f, 0.3f, 0.25f);
        for (float time = 0.3f; time < sketch.Length + 0.5f; time += sketch.Length / 17f)
            sketch.Burst(time, 2800f, 1.2f, 0.0005f, 0.004f, 1f);

        static float Hz(int step) => 293.7f * MathF.Pow(2f, step / 12f);
    }
}
