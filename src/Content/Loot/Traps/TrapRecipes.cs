namespace Morvane.Content;

/// <summary>Furniture that calls the neighbours. Nobody speaks words: the labels do.</summary>
internal static class TrapRecipes
{
    private const float TheWaltz = RoomRecipes.Bar * 8f;

    private static readonly Stuff can = Stuff.Metal with { Hz = 1150f, Decay = 0.09f };
    private static readonly Stuff cymbal = Stuff.Metal with { Hz = 1900f, Decay = 0.22f, Damping = 0.2f };

    public static void Write(List<Recipe> recipes)
    {
        WriteRadio(recipes);
        WriteGramophone(recipes);
        WriteTelevision(recipes);
        WriteClock(recipes);
        WriteClaqueur(recipes);
        Add("TrapCord/jingle", 0.9f, 0.12f, static sketch => Rattle(sketch, 4, 0.5f));
        Add("TrapCord/snap", 1.6f, 0.6f, static sketch =>
        {
            sketch.Burst(0f, 2600f, 0.8f, 0.0005f, 0.01f, 0.8f);
            Rattle(sketch, 22, 1.1f);
        });

        void Add(string name, float length, float volume, Action<Sketch> paint) =>
            recipes.Add(new Recipe(name, length, paint).Set(takes: 3, volume: volume));
    }

    private static void Rattle(Sketch sketch, int touches, float length)
    {
        for (int i = 0; i < touches; i++)
            sketch.Strike(sketch.Choose(0f, length), can, sketch.Between(0.7f, 1.5f), 0.5f, sketch.Between(0.2f, 0.9f));
    }

    /// <summary>A march behind the noise, and somebody who reads out a report. On you.</summary>
    private static void WriteRadio(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("TrapRadio/RadioStart", 0.9f, static sketch =>
        {
            sketch.Clunk(0f, Stuff.Plastic, 0.8f, 1f);
            sketch.Glitch(0.08f, 0.7f, 0.6f);
        }).Set(volume: 0.55f));
        recipes.Add(new Recipe("TrapRadio/RadioEnd", 0.8f, static sketch =>
        {
            sketch.Glitch(0f, 0.4f, 0.6f);
            sketch.Tone(0.1f, 0.5f, 900f, Wave.Sine, 0.5f, 90f);
            sketch.Clunk(0.6f, Stuff.Plastic, 0.8f, 1f);
        }).Set(volume: 0.5f));
        recipes.Add(new Recipe("TrapRadio/RadioLoop", 6.4f, static sketch =>
        {
            int[] tune = [0, 0, 5, 5, 7, 7, 9, 5, 4, 4, 2, 2, 0, 7, 5, 0];
            for (int i = 0; i < 17; i++)
            {
                float note = 196f * MathF.Pow(2f, tune[i % 16] / 12f);
                sketch.Tone(i * 0.4f, 0.26f, note, Wave.Saw, 0.22f);
                sketch.Tone(i * 0.4f, 0.1f, 65f, Wave.Square, i % 2 == 0 ? 0.5f : 0.2f);
            }

            for (float time = 0f; time < 6.4f; time += sketch.Choose(0.22f, 0.5f))
                sketch.Throat(time, sketch.Choose(0.12f, 0.3f), sketch.Choose(105f, 150f), 110f, 1f, 0.2f, 0.9f, Voice.Human);

            sketch.HighPass(420f);
            sketch.LowPass(2600f);
            sketch.Drive(2f);
            sketch.Air(3400f, 0.5f, 0.5f, 0.12f);
        }).Set(volume: 0.5f, overlap: 0.4f));
    }

    private static void WriteGramophone(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("TrapGramophone/GramophoneStart", 1.6f, static sketch =>
        {
            for (float time = 0f; time < 1.1f; time += 0.09f)
                sketch.Strike(time, Stuff.Metal with { Decay = 0.03f }, 0.8f, 0.4f, 0.5f);

            sketch.Burst(1.2f, 1800f, 1f, 0.002f, 0.1f, 0.8f);
        }).Set(volume: 0.5f));
        recipes.Add(new Recipe("TrapGramophone/GramophoneEnd", 1f, static sketch =>
        {
            sketch.Whoosh(0f, 0.35f, 700f, 4800f, 1.2f);
            sketch.Burst(0.4f, 1500f, 1f, 0.002f, 0.08f, 0.7f);
        }).Set(volume: 0.5f));
        recipes.Add(new Recipe("TrapGramophone/GramophoneMusic", TheWaltz, static sketch =>
        {
            RoomRecipes.Waltz(sketch);
            sketch.Air(4200f, 0.5f, 0.4f, 0.03f);
        }).Set(volume: 0.6f, overlap: 0.5f, rate: Recipe.HalfRate));
    }

    /// <summary>The cat is low and slow, the mouse high. Both mean the viewer.</summary>
    private static void WriteTelevision(List<Recipe> recipes)
    {
        foreach (string owner in (ReadOnlySpan<string>)["TrapTV", "TVCartoonController"])
        {
            recipes.Add(new Recipe(owner + "/StartSound", 0.7f, static sketch =>
            {
                sketch.Clunk(0f, Stuff.Plastic, 1f, 1f);
                sketch.Tone(0.05f, 0.4f, 7800f, Wave.Sine, 0.2f);
                sketch.Glitch(0.1f, 0.5f, 0.5f);
            }).Set(volume: 0.5f));
            recipes.Add(new Recipe(owner + "/StopSound", 0.6f, static sketch =>
            {
                sketch.Clunk(0f, Stuff.Plastic, 1f, 1f);
                sketch.Tone(0.02f, 0.4f, 2400f, Wave.Sine, 0.4f, 60f);
            }).Set(volume: 0.45f));
            recipes.Add(new Recipe(owner + "/LoopSound", 4f, static sketch =>
            {
                int[] tune = [0, 4, 7, 12, 7, 4, 2, 5, 9, 14, 9, 5, 0, 4, 7, 11];
                for (int i = 0; i < 18; i++)
                    sketch.Tone(i * 0.25f, 0.12f, 392f * MathF.Pow(2f, tune[i % 16] / 12f), Wave.Triangle, 0.4f);

                sketch.Hum(100f, 0.2f);
                sketch.HighPass(300f);
            }).Set(volume: 0.35f, overlap: 0.3f));
        }

        AddVoice("TVCartoon/catTalkSound", 140f, 1.3f);
        AddVoice("TVCartoon/mouseTalkSound", 900f, 0.35f);

        void AddVoice(string name, float hz, float size)
        {
            for (int number = 1; number <= 2; number++)
            {
                recipes.Add(new Recipe(name + number, 1.2f, sketch =>
                {
                    for (float time = 0f; time < 1f; time += sketch.Choose(0.13f, 0.26f))
                        sketch.Throat(time, 0.16f, hz * sketch.Choose(0.85f, 1.3f), hz, size, 0.2f, 1f, Voice.Human);
                }).Set(takes: 2, volume: 0.5f));
            }
        }
    }

    private static void WriteClock(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("GrandfatherClockTrap/Tic", 0.2f, static sketch =>
            sketch.Strike(0f, Stuff.Wood, 1.2f, 0.5f, 1f)).Set(volume: 0.14f));
        recipes.Add(new Recipe("GrandfatherClockTrap/Toc", 0.2f, static sketch =>
            sketch.Strike(0f, Stuff.Wood, 1.5f, 0.5f, 1f)).Set(volume: 0.14f));
        recipes.Add(new Recipe("GrandfatherClockTrap/Bell", 6f, static sketch =>
        {
            const float deep = 98f;
            foreach ((float ratio, float level) in (ReadOnlySpan<(float, float)>)[
                (1f, 1f), (2f, 0.6f), (2.4f, 0.5f), (3f, 0.3f), (4.1f, 0.25f), (5.4f, 0.15f)])
            {
                sketch.Ring(0f, deep * ratio, 2.4f / MathF.Sqrt(ratio), level);
            }

            sketch.Strike(0f, Stuff.Metal, 5f, 0.8f, 0.4f);
        }).Set(volume: 0.9f, type: AudioManager.AudioType.LowFalloff, rate: Recipe.HalfRate));
    }

    private static void WriteClaqueur(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("ToyMonkeyTrap/cymbal", 0.6f, static sketch =>
        {
            sketch.Strike(0f, cymbal, 1f, 1f, 1f);
            sketch.Burst(0f, 7200f, 0.6f, 0.0005f, 0.09f, 0.8f);
        }).Set(takes: 4, volume: 0.55f));
        recipes.Add(new Recipe("ToyMonkeyTrap/mechanicalLoop", 2f, static sketch =>
        {
            for (float time = 0f; time < 2.2f; time += 0.055f)
                sketch.Strike(time, Stuff.Metal with { Decay = 0.02f }, 0.6f, 0.3f, 0.4f);

            sketch.Servo(0f, 2.2f, 130f, 136f, 0.3f);
        }).Set(volume: 0.3f, overlap: 0.2f));
    }
}
