namespace Morvane.Content;

/// <summary>What strange loot says before it goes off, and while it does.</summary>
internal static partial class StrangeRecipes
{
    public static void Write(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("TrapSign/sigh", 0.9f, static sketch =>
        {
            sketch.Throat(0f, 0.8f, 210f, 120f, 0.6f, 0f, 0.6f, Voice.Human);
            sketch.Burst(0.05f, 900f, 0.5f, 0.15f, 0.16f, 1f, 350f);
        }).Set(takes: 2, volume: 0.3f));
        AddSign("ToyMonkeyTrap", 0.3f, 0.2f, static sketch =>
            sketch.Strike(0f, Stuff.Metal with { Hz = 1900f, Decay = 0.1f }, 1f, 0.3f, 0.6f));
        AddSign("TrapRadio", 0.35f, 0.25f, static sketch => sketch.Glitch(0f, 0.25f, 0.5f));
        AddSign("TrapTV", 0.4f, 0.22f, static sketch => sketch.Tone(0f, 0.2f, sketch.Choose(6700f, 7400f), Wave.Sine, 0.3f, 7900f));
        AddSign("TrapGramophone", 0.9f, 0.25f, static sketch => Ratchet(sketch, 0.7f, 0.11f));
        AddSign("GrandfatherClockTrap", 0.4f, 0.3f, static sketch =>
        {
            sketch.Strike(0f, Stuff.Wood, 1.3f, 0.5f, 1f);
            sketch.Strike(0.11f, Stuff.Wood, 1.7f, 0.5f, 0.8f);
        });
        WriteChampagne(recipes);
        WriteDachshund(recipes);
        WriteFrog(recipes);
        WriteCookbook(recipes);
        WriteBroom(recipes);
        WriteMusicBox(recipes);
        WriteClown(recipes);
        WriteCrate(recipes);
        WriteHerrings(recipes);
        WriteFan(recipes);
        WriteSaw(recipes);

        void AddSign(string trap, float length, float volume, Action<Sketch> paint) =>
            recipes.Add(new Recipe(trap + "/sign", length, paint).Set(takes: 2, volume: volume));
    }

    private static void WriteChampagne(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("BottleTrap/sign", 3f, static sketch =>
        {
            for (float time = 0f; time < 2.6f; time += sketch.Choose(0.01f, 0.09f))
                sketch.Ring(time, sketch.Choose(1800f, 6500f), 0.006f, sketch.Choose(0.1f, 0.5f) * time);
        }).Set(takes: 2, volume: 0.25f));
        recipes.Add(new Recipe("BottleTrap/Pop", 0.7f, static sketch =>
        {
            sketch.Ring(0f, 520f, 0.035f, 1.4f, 190f);
            sketch.Burst(0f, 1500f, 0.7f, 0.0005f, 0.02f, 2f);
            sketch.Hiss(0.02f, 0.6f, 5200f, 0.5f);
        }).Set(takes: 3, volume: 0.75f));
        recipes.Add(new Recipe("BottleTrap/FlyLoop", 2.4f, static sketch =>
        {
            sketch.Air(5200f, 0.5f, 0.25f, 1f);
            sketch.Air(1400f, 2.5f, 0.5f, 0.4f);
            for (float time = 0f; time < 2.7f; time += sketch.Choose(0.01f, 0.05f))
                sketch.Ring(time, sketch.Choose(900f, 3800f), 0.008f, 0.12f);
        }).Set(volume: 0.55f, overlap: 0.3f));
    }

    /// <summary>Its bark is fire.</summary>
    private static void WriteDachshund(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("PropaneTankTrap/sign", 0.5f, static sketch =>
        {
            for (int i = 0; i < 3; i++)
                sketch.Burst(i * 0.13f, sketch.Choose(2000f, 3000f), 1.2f, 0.03f, 0.02f, 1f, 1400f);
        }).Set(takes: 3, volume: 0.35f));
        recipes.Add(new Recipe("PropaneTankTrap/flyStart", 1f, static sketch =>
        {
            foreach (float time in (ReadOnlySpan<float>)[0f, 0.28f])
                sketch.Throat(time, 0.2f, 330f, 190f, 0.8f, 1f, 0.9f);

            sketch.Boom(0.45f, 0.35f, 0.5f);
        }).Set(takes: 2, volume: 0.7f));
        recipes.Add(new Recipe("PropaneTankTrap/FlyLoop", 2.6f, static sketch =>
        {
            sketch.Air(700f, 0.5f, 0.7f, 1f);
            sketch.Air(2600f, 0.6f, 0.4f, 0.5f);
            for (float time = 0f; time < 2.9f; time += 0.43f)
                sketch.Throat(time, 0.22f, sketch.Choose(280f, 360f), 200f, 0.8f, 1f, 0.5f);

            sketch.Drive(1.6f);
        }).Set(volume: 0.6f, overlap: 0.3f));
        recipes.Add(new Recipe("PropaneTankTrap/flyEnd", 1.1f, static sketch =>
        {
            sketch.Burst(0f, 900f, 0.6f, 0.01f, 0.12f, 1f, 300f);
            sketch.Throat(0.15f, 0.8f, 620f, 380f, 0.5f, 0.1f, 0.7f, Voice.Human);
        }).Set(takes: 2, volume: 0.5f));
    }

    private static void WriteFrog(List<Recipe> recipes)
    {
        Stuff spring = Stuff.Metal with { Hz = 420f, Decay = 0.12f };
        Add("FrogTrap/sign", 0.12f, 0.25f, static sketch => sketch.Strike(0f, Stuff.Metal with { Decay = 0.02f }, 0.7f, 0.5f, 1f));
        Add("FrogTrap/CrankStart", 0.9f, 0.45f, static sketch => Ratchet(sketch, 0.8f, 0.05f));
        Add("FrogTrap/CrankEnd", 0.5f, 0.4f, static sketch =>
        {
            Ratchet(sketch, 0.2f, 0.07f);
            sketch.Clunk(0.25f, Stuff.Metal with { Decay = 0.06f }, 0.8f, 1f);
        });
        Add("FrogTrap/Jump", 0.5f, 0.55f, sketch =>
        {
            sketch.Ring(0f, 260f, 0.07f, 0.8f, 620f);
            sketch.Strike(0.01f, spring, 1f, 0.7f, 0.7f);
            sketch.Throat(0.02f, 0.16f, 190f, 260f, 0.6f, 0.5f, 0.5f);
        });
        recipes.Add(new Recipe("FrogTrap/CrankLoop", 1.6f, static sketch => Ratchet(sketch, 1.8f, 0.06f)).Set(volume: 0.3f, overlap: 0.2f));

        void Add(string name, float length, float volume, Action<Sketch> paint) =>
            recipes.Add(new Recipe(name, length, paint).Set(takes: 3, volume: volume));
    }

    private static void Ratchet(Sketch sketch, float length, float gap)
    {
        for (float time = 0f; time < length; time += gap)
            sketch.Strike(time, Stuff.Metal with { Decay = 0.025f }, sketch.Between(0.6f, 0.75f), 0.5f, 0.6f);
    }

    private static void WriteCookbook(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("ChompBookTrap/sign", 0.7f, static sketch =>
        {
            sketch.Burst(0f, 700f, 2f, 0.2f, 0.06f, 1f, 1500f);
            for (int i = 0; i < 8; i++)
                sketch.Ring(sketch.Choose(0.05f, 0.5f), sketch.Choose(500f, 1300f), 0.01f, 0.4f);
        }).Set(takes: 3, volume: 0.35f));
        recipes.Add(new Recipe("ChompBookTrap/lockBreak", 1.1f, static sketch =>
        {
            sketch.Strike(0f, Stuff.Metal, 1.4f, 1f, 1f);
            sketch.Shatter(0.02f, Stuff.Metal with { Decay = 0.08f }, 30, 0.8f, 0.5f);
            sketch.Throat(0.1f, 0.7f, 120f, 210f, 1.1f, 0.9f, 0.7f);
        }).Set(takes: 2, volume: 0.7f));
        recipes.Add(new Recipe("ChompBookTrap/chomp", 0.5f, static sketch =>
        {
            for (int i = 0; i < 4; i++)
                sketch.Strike(sketch.Choose(0f, 0.03f), Stuff.Ceramic, 1.2f, 1f, 0.6f);

            sketch.Thud(0f, 0.8f, 140f);
            sketch.Burst(0.03f, 900f, 1.5f, 0.01f, 0.05f, 1.2f, 300f);
            sketch.Burst(0.16f, 2600f, 0.5f, 0.02f, 0.06f, 0.5f, 1200f); // pages
        }).Set(takes: 4, volume: 0.7f));
    }

    private static void WriteBroom(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("WizardBroomValuable/sign", 0.4f, static sketch =>
        {
            for (int i = 0; i < 24; i++)
                sketch.Burst(sketch.Choose(0f, 0.3f), sketch.Choose(2000f, 4200f), 1.5f, 0.001f, 0.008f, 0.7f);
        }).Set(takes: 4, volume: 0.35f));
        recipes.Add(new Recipe("WizardBroomValuable/broomBoxBreakSound", 1.4f, static sketch =>
        {
            for (int i = 0; i < 5; i++)
                sketch.Strike(sketch.Choose(0f, 0.12f), Stuff.Wood, sketch.Choose(2f, 4f), 1f, 0.8f);

            sketch.Shatter(0f, Stuff.Wood, 40, 1f, 0.7f);
            sketch.Thud(0f, 0.9f);
            sketch.Throat(0.4f, 0.7f, 170f, 240f, 1f, 0.3f, 0.5f, Voice.Human); // offended
        }).Set(takes: 2, volume: 0.8f));
        recipes.Add(new Recipe("WizardBroomValuable/sweepLoop", 2f, static sketch =>
        {
            for (float time = 0f; time < 2.3f; time += 0.5f)
                sketch.Whoosh(time, 0.42f, 1500f, 3800f, 1f);
        }).Set(volume: 0.45f, overlap: 0.3f));
    }
}
