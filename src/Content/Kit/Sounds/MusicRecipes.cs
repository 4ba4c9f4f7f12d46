namespace Morvane.Content;

/// <summary>Music of the levels, of fear, and of shock. Notes are counted in semitones from D.</summary>
internal static class MusicRecipes
{
    private const float LowD = 73.42f;
    private const float TrackLength = 60f;

    private const float RadioBar = 2.3f;
    private const int Rest = 99;

    /// <summary>A bar is three beats: the root of its chord, whether that is minor, and the tune.</summary>
    private static readonly (int Root, bool IsMinor, int[] Tune)[] radioTune =
    [
        (3, false, [31, Rest, 34]), (3, false, [39, Rest, Rest]), (0, true, [38, 36, 34]), (0, true, [31, Rest, Rest]),
        (8, false, [32, Rest, 36]), (8, false, [39, 38, 36]), (10, false, [34, Rest, 32]), (10, false, [29, Rest, Rest]),
        (3, false, [31, Rest, 34]), (3, false, [41, 39, Rest]), (0, true, [43, 41, 39]), (0, true, [36, Rest, Rest]),
        (8, false, [39, 36, 32]), (10, false, [38, 34, 32]), (3, false, [31, Rest, Rest]), (3, false, [Rest, Rest, Rest]),
        (5, true, [32, Rest, 36]), (5, true, [41, Rest, Rest]), (0, true, [39, Rest, 38]), (0, true, [36, Rest, Rest]),
        (8, false, [36, 34, 32]), (10, false, [34, 32, 29]), (3, false, [31, Rest, Rest]), (10, false, [Rest, Rest, Rest]),
    ];

    private static readonly Stuff gong = Stuff.Metal with { Hz = 210f, Decay = 1.4f };

    public static void Write(List<Recipe> recipes)
    {
        Track(recipes, "Manor Hall", HouseAtNight);
        Track(recipes, "Manor Music Box", MusicBox);
        Track(recipes, "Station Drift", Drift);
        Track(recipes, "Station Iron", Iron);
        recipes.Add(new Recipe("Truck Radio", RadioBar * radioTune.Length, Radio).Set(overlap: 0.2f, rate: Recipe.HalfRate, isFlat: true));
        Near(recipes, "Near One", pulse: 0.92f, cluster: [0, 13, 18, 25]);
        Near(recipes, "Near Two", pulse: 0.68f, cluster: [-2, 16, 17, 23]);
        Shocks(recipes);
    }

    private static float Hz(int step) => LowD * MathF.Pow(2f, step / 12f);

    private static void Track(List<Recipe> recipes, string name, Action<Sketch> paint) =>
        recipes.Add(new Recipe(name, TrackLength, sketch =>
        {
            paint(sketch);
            sketch.Space(3.2f, 1.3f);
            sketch.Fade(3f, 6f);
        }).Set(rate: Recipe.HalfRate, channels: 2, isFlat: true));

    /// <summary>D minor, in no hurry, with a step that isn't there.</summary>
    private static void HouseAtNight(Sketch sketch)
    {
        int[][] chords = [[0, 12, 15, 19], [-4, 8, 15, 20], [-7, 5, 10, 20], [-5, 7, 13, 16], [0, 12, 15, 26]];
        for (int i = 0; i < chords.Length; i++)
        {
            foreach (int note in chords[i])
                sketch.Pad(i * 11.5f, 8f, Hz(note), note > 4 ? 0.7f : 0.45f, attack: 3.5f, release: 5f);
        }

        for (float time = 9f; time < 52f; time += sketch.Choose(5f, 9f))
        {
            int note = 36 + sketch.Pick(0, 3, 7, 8);
            sketch.Ring(time, Hz(note), 0.9f, 0.32f);
            sketch.Ring(time + 0.02f, Hz(note) * 1.006f, 0.9f, 0.24f);
        }
    }

    /// <summary>A tune for a child, out of tune, that forgets how it went on.</summary>
    private static void MusicBox(Sketch sketch)
    {
        int[] tune = [36, 39, 43, 41, 39, 38, 36, Rest, 43, 44, 43, 39, 41, Rest, 38, 36];
        float time = 2f;
        float beat = 0.62f;
        for (int turn = 0; turn < 5; turn++)
        {
            for (int i = 0; i < tune.Length - turn * 2; i++, time += beat * sketch.Choose(0.95f, 1.06f))
            {
                if (tune[i] != Rest)
                    Pluck(sketch, time, Hz(tune[i] - turn / 3), 1f);
            }

            time += sketch.Choose(2f, 4f);
            beat *= 1.12f; // the spring runs down
        }

        foreach (int note in (ReadOnlySpan<int>)[-12, 0, 6])
            sketch.Pad(0f, 50f, Hz(note), note == 6 ? 0.12f : 0.35f, attack: 14f, release: 9f);
    }

    private static void Pluck(Sketch sketch, float at, float hz, float level)
    {
        float bent = hz * sketch.Choose(0.991f, 1.009f);
        sketch.Ring(at, bent, 0.5f, level * 0.5f);
        sketch.Ring(at, bent * 2.76f, 0.16f, level * 0.2f);
        sketch.Ring(at, bent * 5.4f, 0.05f, level * 0.12f);
        sketch.Burst(at, 5200f, 1f, 0.0005f, 0.002f, level * 0.15f);
    }

    /// <summary>An empty fifth under the ice, and something that sings along.</summary>
    private static void Drift(Sketch sketch)
    {
        foreach ((int note, float level) in (ReadOnlySpan<(int, float)>)[(-12, 0.3f), (0, 0.55f), (7, 0.7f), (19, 0.5f)])
            sketch.Pad(0f, 50f, Hz(note), level, attack: 9f, release: 9f);

        for (float time = 8f; time < 46f; time += sketch.Choose(8f, 12f))
        {
            int note = sketch.Pick(20, 25, 22, 18);
            sketch.Pad(time, 3f, Hz(note), 0.6f, attack: 3f, release: 5f);
        }
    }

    /// <summary>Somebody strikes the hull, far away, and waits for an answer.</summary>
    private static void Iron(Sketch sketch)
    {
        for (float time = 1f; time < 52f; time += sketch.Choose(3.2f, 6.5f))
        {
            sketch.Strike(time, gong, sketch.Choose(0.8f, 2.2f), 0.35f, sketch.Choose(0.5f, 1f));
            if (sketch.Score.Next(3) == 0)
                sketch.Strike(time + 0.45f, gong, 0.6f, 0.2f, 0.35f);
        }

        foreach (int note in (ReadOnlySpan<int>)[-12, 0, 13])
            sketch.Pad(0f, 50f, Hz(note), 0.2f, attack: 12f, release: 9f);
    }

    /// <summary>An old waltz from a small loudspeaker: what the driver hears when nobody is left to talk to.</summary>
    private static void Radio(Sketch sketch)
    {
        const float Beat = RadioBar / 3f;
        for (int bar = 0; bar <= radioTune.Length; bar++)
        {
            (int root, bool isMinor, int[] tune) = radioTune[bar % radioTune.Length];
            float at = bar * RadioBar;
            sketch.Tone(at, Beat * 0.8f, Hz(12 + root), Wave.Triangle, 0.5f, release: 0.3f);
            for (int beat = 0; beat < 3; beat++)
            {
                foreach (int step in beat == 0 ? [] : (ReadOnlySpan<int>)[0, isMinor ? 3 : 4, 7])
                    sketch.Ring(at + beat * Beat, Hz(24 + root + step), 0.16f, 0.16f);

                if (tune[beat] != Rest)
                    sketch.Tone(at + beat * Beat, Beat * 0.9f, Hz(tune[beat]), Wave.Bell, 0.4f, attack: 0.05f, release: 0.5f);
            }
        }

        sketch.HighPass(380f);
        sketch.Drive(1.2f);
        sketch.LowPass(2300f);
        sketch.Air(1700f, 0.6f, 0.5f, 0.25f); // the station is far behind
        sketch.Hum(100f, 0.01f);
    }

    /// <summary>A heart, and notes that stand too close to one another.</summary>
    private static void Near(List<Recipe> recipes, string name, float pulse, int[] cluster) =>
        recipes.Add(new Recipe(name, pulse * 24f, sketch =>
        {
            for (int beat = 0; beat < 26; beat++)
            {
                sketch.Thud(beat * pulse, 0.9f, 74f);
                sketch.Thud(beat * pulse + 0.21f, 0.55f, 62f);
            }

            foreach (int note in cluster)
                sketch.Pad(0f, sketch.Length, Hz(note), 0.9f, attack: 0.01f, release: 0.01f);

            sketch.Air(2100f, 6f, 0.5f, 0.5f);
            sketch.Space(1.5f, 0.7f);
        }).Set(overlap: pulse, rate: Recipe.HalfRate, channels: 2, isFlat: true));

    private static void Shocks(List<Recipe> recipes)
    {
        Add("Scare Impact", 4.5f, 2, sketch =>
        {
            sketch.Boom(0f, 1.6f, 1.4f);
            Cluster(sketch, 0f, 1.2f, 0.02f, 2.4f);
        });
        Add("Scare Soft", 4f, 2, sketch =>
        {
            Cluster(sketch, 0f, 0.5f, 0.01f, 2.6f);
            sketch.Reverse(0.4f);
        });
        Add("PlayerDeathHead/seenSound", 2.6f, 1, sketch =>
        {
            const float Tail = 0.6f; // turned round, it is what rings on after the end
            Cluster(sketch, Tail, 0.3f, 0.01f, 1.7f);
            sketch.Creak(Tail, 1.3f, Stuff.Metal, 2f, 1.6f);
            sketch.Reverse();
        });
        Add("Sighting", 3.8f, 3, sketch =>
        {
            sketch.Strike(0f, gong, 1f, 1f, 1f);
            sketch.Boom(0f, 1f, 1f);
            Cluster(sketch, 0f, 0.8f, 0.01f, 2.2f);
            sketch.Tone(0f, 0.9f, Hz(37), Wave.Saw, 0.25f, Hz(38), attack: 0.01f, release: 1.2f);
            sketch.Tone(0f, 0.9f, Hz(43), Wave.Saw, 0.25f, Hz(42), attack: 0.01f, release: 1.2f);
        });
        Add("Catch", 3.4f, 2, sketch =>
        {
            sketch.Boom(0f, 1.8f, 1.6f);
            sketch.Strike(0f, gong, 0.6f, 1f, 1.4f);
            sketch.Throat(0f, 1.5f, 80f, 190f, 1.6f, 1f, 0.8f);
            Cluster(sketch, 0.02f, 0.7f, 0.01f, 1.8f);
        });

        void Add(string name, float length, int takes, Action<Sketch> paint) =>
            recipes.Add(new Recipe(name, length, sketch =>
            {
                paint(sketch);
                sketch.Space(2.2f, 0.8f);
            }).Set(takes: takes, rate: Recipe.HalfRate, channels: 2, isFlat: true));
    }

    /// <summary>Neighbouring notes all at once, others in each take.</summary>
    private static void Cluster(Sketch sketch, float at, float length, float attack, float release)
    {
        int lowest = 12 + sketch.Score.Next(6);
        foreach (int step in (ReadOnlySpan<int>)[-12, 0, 1, 6, 13, 14])
            sketch.Pad(at, length, Hz(lowest + step), 0.9f, attack, release);
    }
}
