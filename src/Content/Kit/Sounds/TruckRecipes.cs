namespace Morvane.Content;

/// <summary>The truck: its doors, its talking screen, its healer and its engine.</summary>
internal static class TruckRecipes
{
    public static void Write(List<Recipe> recipes)
    {
        Door(recipes);
        Screen(recipes);
        Healer(recipes);
        Getaway(recipes);
    }

    private static void Door(List<Recipe> recipes)
    {
        foreach (string door in (ReadOnlySpan<string>)["TruckDoor", "TruckScreenOpen"])
        {
            recipes.Add(new Recipe($"{door}/doorLoopStart", 0.9f, sketch =>
            {
                sketch.Clunk(0f, Stuff.Metal with { Decay = 0.06f }, 2f, 0.6f);
                sketch.Servo(0.05f, 0.7f, 80f, 150f, 1f);
            }));
            recipes.Add(new Recipe($"{door}/doorLoopEnd", 0.6f, sketch =>
            {
                sketch.Servo(0f, 0.12f, 150f, 70f, 0.6f);
                sketch.Clunk(0.1f, Stuff.Metal with { Decay = 0.1f }, 4f, 1f);
            }));
            recipes.Add(new Recipe($"{door}/doorSound", 1.6f, sketch =>
            {
                sketch.Thud(0f, 1.5f, 75f);
                sketch.Strike(0f, Stuff.Metal with { Hz = 240f, Decay = 0.25f }, 3f, 0.8f, 1f);
                sketch.Strike(0.12f, Stuff.Metal with { Decay = 0.06f }, 3f, 0.5f, 0.5f);
            }).Set(type: AudioManager.AudioType.LowFalloff, volume: 0.7f));
        }

        recipes.Add(new Recipe("TruckScreenOpen/doorLoop", 1.5f, sketch => sketch.Servo(0f, 1.9f, 150f, 151f, 1f)).Set(overlap: 0.4f));
    }

    private static void Screen(List<Recipe> recipes)
    {
        foreach (string name in (ReadOnlySpan<string>)["StampCard/soundThump", "ShopCharacter_Panel/soundBought"])
        {
            recipes.Add(new Recipe(name, 0.35f, sketch =>
            {
                sketch.Thud(0f, 1.2f, 95f);
                sketch.Strike(0f, Stuff.Wood with { Hz = 210f }, 3f, 0.8f, 0.7f);
                sketch.Strike(0.05f, Stuff.Paper, 2f, 0.5f, 0.6f);
            }));
        }

        Add("typingSound", 0.09f, sketch => sketch.Tone(0f, 0.012f, 1200f, Wave.Square, 1f, release: 0.01f), 0.08f);
        Add("emojiSound", 0.35f, sketch => sketch.Notes(0f, 880f, 0.07f, Wave.Triangle, 1f, 0, 7), 0.3f);
        Add("newLineSound", 0.2f, sketch => sketch.Tone(0f, 0.05f, 600f, Wave.Triangle, 1f, release: 0.08f), 0.2f);
        Add("newPageSound", 0.6f, sketch =>
        {
            sketch.Whoosh(0f, 0.25f, 500f, 2600f, 1f);
            sketch.Tone(0.18f, 0.1f, 740f, Wave.Triangle, 0.8f, release: 0.2f);
        }, 0.3f);
        recipes.Add(new Recipe("TruckScreenText/chargeChatLoop", 1f, sketch =>
        {
            sketch.Tone(0f, 1.3f, 110f, Wave.Saw, 0.5f);
            sketch.Tone(0f, 1.3f, 220f, Wave.Triangle, 0.6f);
        }).Set(overlap: 0.3f, volume: 0.3f));
        Add("chatMessageResultSuccess", 0.8f, sketch => sketch.Notes(0f, 523f, 0.11f, Wave.Triangle, 1f, 0, 4, 7));
        Add("chatMessageResultFail", 0.8f, sketch => sketch.Notes(0f, 311f, 0.2f, Wave.Square, 1f, 0, -5));
        Add("engineRevSound", 1.6f, sketch => sketch.Engine(0f, 1.2f, 34f, 62f, 1f), 0.7f);
        Add("engineSuccessSound", 3.4f, sketch =>
        {
            sketch.Engine(0f, 3f, 40f, 74f, 1f);
            sketch.Clunk(0.05f, Stuff.Metal with { Decay = 0.08f }, 4f, 0.5f);
        }, 0.8f);

        void Add(string field, float length, Action<Sketch> paint, float volume = 0.5f) =>
            recipes.Add(new Recipe($"TruckScreenText/{field}", length, paint).Set(volume: volume));
    }

    private static void Getaway(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("Getaway/soundHorn", 2.2f, sketch =>
        {
            foreach ((float at, float length) in (ReadOnlySpan<(float, float)>)[(0f, 0.18f), (0.3f, 0.7f)])
            {
                foreach (float hz in (ReadOnlySpan<float>)[311f, 392f]) // two horns, a third apart
                    sketch.Tone(at, length, hz, Wave.Saw, 0.6f, endHz: hz * 0.99f, attack: 0.02f, release: 0.08f);
            }

            sketch.LowPass(2200f);
            sketch.Echo(0.24f, 0.35f);
        }).Set(type: AudioManager.AudioType.Global, volume: 0.35f));
        recipes.Add(new Recipe("Getaway/soundEngine", 5f, static sketch => sketch.Engine(0f, 5.6f, 23f, 23f, 1f))
            .Set(overlap: 0.5f, volume: 0.6f, type: AudioManager.AudioType.LowFalloff));
        recipes.Add(new Recipe("Getaway/soundFanfare", 4.6f, sketch =>
        {
            (float At, float Length, int[] Chord)[] tune =
            [
                (0f, 0.1f, [0, 4, 7]), (0.16f, 0.1f, [0, 4, 7]), (0.32f, 0.1f, [0, 4, 7]), (0.48f, 0.4f, [5, 9, 12]),
                (0.96f, 0.26f, [2, 7, 11]), (1.28f, 0.1f, [2, 7, 11]), (1.44f, 1.8f, [4, 7, 12, 16]),
            ];
            foreach ((float at, float length, int[] chord) in tune)
            {
                foreach (int step in chord)
                    sketch.Tone(at, length, 262f * MathF.Pow(2f, step / 12f), Wave.Saw, 0.35f, attack: 0.015f, release: 0.12f);

                sketch.Strike(at, Stuff.Paper, 2f, 0.8f, 0.5f); // the drum is a box of receipts
            }

            sketch.LowPass(2600f);
            sketch.Notes(1.5f, 1047f, 0.11f, Wave.Bell, 0.5f, 0, 4, 7, 12, 7, 12, 16, 19);
            sketch.Space(1.2f, 0.25f);
        }).Set(volume: 0.6f));
    }

    private static void Healer(List<Recipe> recipes)
    {
        Add("soundOpen", 0.8f, sketch => sketch.Servo(0f, 0.6f, 90f, 190f, 1f));
        Add("soundClose", 0.8f, sketch => sketch.Servo(0f, 0.6f, 190f, 90f, 1f));
        Add("soundSlam", 0.7f, sketch => sketch.Clunk(0f, Stuff.Metal with { Decay = 0.1f }, 4f, 1f));
        recipes.Add(new Recipe("TruckHealer/soundLoop", 6f, sketch =>
        {
            foreach (float hz in (ReadOnlySpan<float>)[174.6f, 220f, 261.6f, 349.2f])
                sketch.Pad(0f, 7f, hz, 1f, 0.01f, 0.01f);
        }).Set(overlap: 1f, rate: Recipe.HalfRate, volume: 0.35f));

        void Add(string field, float length, Action<Sketch> paint) => recipes.Add(new Recipe($"TruckHealer/{field}", length, paint));
    }
}
