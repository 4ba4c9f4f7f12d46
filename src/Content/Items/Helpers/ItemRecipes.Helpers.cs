namespace Morvane.Content;

/// <summary>Upgrades, health packs, orbs, trackers and the small cart.</summary>
internal static partial class ItemRecipes
{
    private static void Helpers(List<Recipe> recipes)
    {
        Upgrades(recipes);
        Packs(recipes);
        Orbs(recipes);
        Trackers(recipes);
        recipes.Add(new Recipe("FoldingCart/soundZip", 0.45f, static sketch =>
        {
            for (int tooth = 0; tooth < 34; tooth++)
            {
                float share = tooth / 34f;
                sketch.Burst(MathF.Sqrt(share) * 0.34f, 2200f + 2600f * share, 2.5f, 0.0005f, 0.004f, 0.8f);
            }

            sketch.Strike(0.36f, lid, 0.4f, 0.7f, 0.6f);
        }).Set(takes: 2, volume: 0.35f));
    }

    /// <summary>A lid, a ratchet, and a kettle that whistles for joy. The notes come by themselves, one a level.</summary>
    private static void Upgrades(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("ItemUpgrade/use", 2.2f, static sketch =>
        {
            sketch.Clunk(0f, lid, 1f, 1f);
            for (int tooth = 0; tooth < 9; tooth++)
                sketch.Strike(0.1f + tooth * 0.032f, lid with { Hz = 1900f + 90f * tooth, Decay = 0.02f }, 0.4f, 0.8f, 0.6f);

            sketch.Hiss(0.3f, 1.6f, 3200f, 0.7f);
            sketch.Tone(0.4f, 1.1f, 820f, Wave.Sine, 0.28f, 1750f, attack: 0.3f, release: 0.4f);
            sketch.Tone(0.42f, 1.1f, 827f, Wave.Triangle, 0.12f, 1768f, attack: 0.3f, release: 0.4f);
            sketch.Space(0.4f, 0.15f);
        }).Set(volume: 0.5f));
        recipes.Add(new Recipe("ItemUpgrade/note", 1.1f, static sketch =>
        {
            sketch.Ring(0f, 523f, 0.3f, 0.8f);
            sketch.Ring(0f, 1570f, 0.14f, 0.3f);
            sketch.Strike(0f, lid, 0.4f, 0.5f, 0.3f);
        }).Set(volume: 0.4f));
    }

    private static void Packs(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("ItemHealthPack/small", 0.7f, static sketch =>
        {
            Gulp(sketch, 0.02f, 1f);
            sketch.Strike(0.42f, Stuff.Ceramic, 0.5f, 0.6f, 0.5f);
        }).Set(takes: 2));
        recipes.Add(new Recipe("ItemHealthPack/medium", 1.6f, static sketch =>
        {
            sketch.Hiss(0f, 0.5f, 4200f, 1f);
            for (int i = 0; i < 3; i++)
                Gulp(sketch, 0.42f + i * 0.27f, 1f + i * 0.15f);
        }).Set(takes: 2));
        recipes.Add(new Recipe("ItemHealthPack/large", 2.8f, static sketch =>
        {
            sketch.Clunk(0f, Stuff.Metal, 1.6f, 0.7f);
            sketch.Air(900f, 1.2f, 0.5f, 1.6f);
            for (float time = 0.1f; time < 2.3f; time += sketch.Choose(0.02f, 0.07f)) // the note rises as the bath fills
                sketch.Ring(time, sketch.Between(260f, 700f) * (1f + time * 0.5f), 0.03f, sketch.Between(0.2f, 0.6f), 900f + time * 300f);

            sketch.Fade(0.08f, 0.6f);
        }));
        recipes.Add(new Recipe("ItemHealthPack/soundReject", 0.6f, static sketch =>
        {
            sketch.Burst(0f, 1300f, 0.5f, 0.01f, 0.12f, 2f, 700f); // spat out again
            sketch.Tone(0.08f, 0.16f, 230f, Wave.Square, 0.25f, 150f);
            sketch.Strike(0.2f, Stuff.Ceramic, 0.7f, 0.8f, 0.6f);
        }).Set(takes: 2));
    }

    private static void Gulp(Sketch sketch, float at, float pitch)
    {
        sketch.Thud(at, 0.8f, 85f * pitch);
        sketch.Tone(at, 0.07f, 300f * pitch, Wave.Sine, 0.9f, 130f * pitch, release: 0.02f);
        sketch.Tone(at + 0.09f, 0.09f, 170f * pitch, Wave.Sine, 0.8f, 520f * pitch, release: 0.03f);
    }

    /// <summary>Spray, a soft fan on c, and a sigh.</summary>
    private static void Orbs(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("ItemOrb/soundOrbBoot", 0.8f, static sketch =>
        {
            sketch.Clunk(0f, Stuff.Plastic, 0.6f, 0.7f);
            sketch.Hiss(0.05f, 0.55f, 5200f, 1.3f);
            sketch.Tone(0.1f, 0.4f, 131f, Wave.Triangle, 0.35f, 262f, attack: 0.2f, release: 0.15f);
        }).Set(takes: 2, volume: 0.4f));
        recipes.Add(new Recipe("ItemOrb/soundOrbShutdown", 0.9f, static sketch =>
        {
            sketch.Throat(0f, 0.75f, 180f, 95f, 1.1f, 0f, 0.8f, Voice.Human);
            sketch.Burst(0f, 1500f, 0.6f, 0.12f, 0.35f, 0.7f, 500f);
        }).Set(takes: 2, volume: 0.35f));
        recipes.Add(new Recipe("ItemOrb/soundOrbLoop", 2f, static sketch =>
        {
            sketch.Tone(0f, 2.4f, 131f, Wave.Triangle, 0.5f);
            sketch.Tone(0f, 2.4f, 131.5f, Wave.Sine, 0.5f);
            sketch.Tone(0f, 2.4f, 262.5f, Wave.Sine, 0.3f);
            sketch.Air(1100f, 0.8f, 0.2f, 0.7f);
            sketch.Shape(static (sample, time) => sample * (0.85f + 0.15f * MathF.Sin(time * MathF.Tau * 7f))); // its blades
        }).Set(overlap: 0.2f, volume: 0.22f));
    }

    /// <summary>A pig that smells money, and a till that is homesick.</summary>
    private static void Trackers(List<Recipe> recipes)
    {
        Add("pig bleep", 0.28f, static sketch => Grunt(sketch, 0f, 1f));
        Add("pig found", 1.1f, static sketch =>
        {
            Grunt(sketch, 0f, 1.3f);
            sketch.Throat(0.16f, 0.3f, 420f, 900f, 0.5f, 0.5f, 0.8f, Voice.Human);
            for (int coin = 0; coin < 7; coin++)
                sketch.Strike(0.36f + coin * 0.05f, lid with { Hz = sketch.Between(2600f, 4200f), Decay = 0.09f }, 0.3f, 0.8f, 0.5f);
        });
        Add("pig lost", 0.9f, static sketch => sketch.Throat(0f, 0.8f, 620f, 240f, 0.5f, 0.35f, 1f, Voice.Human));
        Add("till bleep", 0.34f, static sketch =>
        {
            float hz = sketch.Choose(690f, 760f);
            sketch.Tone(0f, 0.13f, hz, Wave.Triangle, 0.6f, hz * sketch.Choose(1.08f, 1.26f), attack: 0.02f);
            sketch.Tone(0.14f, 0.12f, hz * 1.11f, Wave.Triangle, 0.5f, hz * sketch.Choose(0.7f, 0.9f), attack: 0.02f, release: 0.05f);
        });
        Add("till found", 1f, static sketch =>
        {
            sketch.Notes(0f, 784f, 0.08f, Wave.Triangle, 0.6f, 0, 4, 7);
            sketch.Ring(0.3f, 2093f, 0.3f, 0.6f); // its drawer springs open
            sketch.Clunk(0.34f, Stuff.Metal, 0.8f, 0.5f);
        });
        Add("till lost", 1.1f, static sketch =>
        {
            for (int sob = 0; sob < 3; sob++)
                sketch.Tone(sob * 0.3f, 0.2f, 700f - sob * 70f, Wave.Triangle, 0.6f, 470f - sob * 50f, attack: 0.03f, release: 0.06f);
        });
        Add("digit", 0.16f, static sketch => sketch.Strike(0f, lid with { Hz = 3100f, Decay = 0.03f }, 0.3f, 0.7f, 1f));

        void Add(string name, float length, Action<Sketch> paint) =>
            recipes.Add(new Recipe("ItemTracker/" + name, length, paint)
                .Set(takes: name.EndsWith("bleep", StringComparison.Ordinal) ? 3 : 1, volume: 0.4f));
    }

    private static void Grunt(Sketch sketch, float at, float pitch)
    {
        sketch.Throat(at, 0.2f, 125f * pitch, 85f * pitch, 0.7f, 0.25f, 1f);
        sketch.Burst(at, 480f * pitch, 1.2f, 0.02f, 0.07f, 0.8f, 300f);
    }
}
