namespace Morvane.Content;

/// <summary>What loot says that does something while it is held.</summary>
internal static class SpecialRecipes
{
    /// <summary>C major from 131 Hz, in half tones.</summary>
    private static readonly int[] scale = [0, 2, 4, 5, 7, 9, 11, 12, 14, 16, 17, 19];

    public static string NoteOf(int key) => $"MusicalValuableLogic/note {key + 1}";

    public static void Write(List<Recipe> recipes)
    {
        WriteTorch(recipes);
        WriteUmbrella(recipes);
        WriteDoll(recipes);
        WriteScent(recipes);
        WriteTimer(recipes);
        for (int key = 0; key < scale.Length; key++)
        {
            float hz = 130.8f * MathF.Pow(2f, scale[key] / 12f);
            recipes.Add(new Recipe(NoteOf(key), 2.8f, sketch => Sing(sketch, hz)).Set(volume: 0.6f));
        }
    }

    /// <summary>A few of them, who hold the tone and open their mouths with it.</summary>
    private static void Sing(Sketch sketch, float hz)
    {
        sketch.Strike(0f, Stuff.Wood, 1.2f, 0.4f, 0.25f);
        foreach ((float at, float tuned, float size) in (ReadOnlySpan<(float, float, float)>)[
            (0f, 1f, 1f), (0.03f, 1.004f, 0.8f), (0.05f, 0.997f, 1.25f)])
        {
            sketch.Throat(at, 2.2f, hz * tuned, hz * tuned, size, 0f, 0.5f, Voice.Human);
        }

        sketch.Pad(0.02f, 1.5f, hz, 0.35f, 0.12f, 0.8f);
        sketch.Space(1.2f, 0.3f);
    }

    private static void WriteTorch(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("FlamethrowerValuable/soundTrigger", 1.15f, static sketch => sketch.Clunk(0f, Stuff.Metal, 0.8f, 1f))
            .Set(takes: 2, volume: 0.4f));
        recipes.Add(new Recipe("FlamethrowerValuable/soundFlameEmpty", 0.9f, static sketch =>
        {
            for (int i = 0; i < 5; i++)
            {
                sketch.Burst(
                    0.04f + (i * sketch.Choose(0.09f, 0.14f)), sketch.Choose(250f, 700f), 1.4f, 0.002f, 0.03f, 1f - (i * 0.15f), 180f);
            }

            sketch.Hiss(0.1f, 0.6f, 2600f, 0.3f);
        }).Set(takes: 3, volume: 0.5f));
    }

    private static void WriteUmbrella(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("ValuableWizardStaff/soundSniff", 0.5f, static sketch =>
        {
            sketch.Whoosh(0f, 0.16f, 1500f, 3600f, 0.8f, 0.8f);
            sketch.Whoosh(0.2f, 0.22f, 1700f, 4400f, 1f, 0.85f);
        }).Set(takes: 3, volume: 0.35f));
        recipes.Add(new Recipe("ValuableWizardStaff/soundSneeze", 1f, static sketch =>
        {
            sketch.Throat(0f, 0.3f, 260f, 420f, 0.6f, 0.2f, 0.5f, Voice.Human); // ah
            sketch.Throat(0.3f, 0.4f, 620f, 190f, 0.5f, 1f, 1f); // and a quack in the middle of it
            sketch.Burst(0.3f, 3200f, 0.6f, 0.004f, 0.16f, 1.6f, 900f);
        }).Set(takes: 2, volume: 0.8f));
    }

    private static void WriteDoll(List<Recipe> recipes) =>
        recipes.Add(new Recipe("ScreamDollValuable/soundScreamLoop", 2.4f, static sketch =>
        {
            sketch.Throat(0f, 1.25f, 700f, 1200f, 0.45f, 0.8f, 1f, Voice.Human);
            sketch.Throat(1.1f, 1.6f, 1150f, 760f, 0.45f, 0.9f, 1f, Voice.Human);
            sketch.Throat(0f, 2.7f, 705f, 720f, 0.4f, 1f, 0.35f);
        }).Set(volume: 0.6f, overlap: 0.3f));

    private static void WriteScent(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("ValuableLovePotion/soundPump", 1.6f, static sketch =>
        {
            sketch.Hiss(0f, 0.2f, 5200f, 0.5f);
            for (int i = 0; i < 5; i++)
            {
                sketch.Strike(
                    0.15f + (i * 0.1f), Stuff.Glass with { Hz = 1200f * MathF.Pow(2f, scale[i * 2] / 12f), Decay = 0.5f }, 1f, 0.3f, 0.6f);
            }
        }).Set(takes: 2, volume: 0.45f));
        recipes.Add(new Recipe("ValuableLovePotion/soundHeart", 0.5f, static sketch =>
        {
            sketch.Thud(0f, 1f, 75f);
            sketch.Thud(0.22f, 0.7f, 66f);
        }).Set(takes: 2, volume: 0.3f));
    }

    /// <summary>Eight ticks, every second one lower. It is played at half to double speed.</summary>
    private static void WriteTimer(List<Recipe> recipes) =>
        recipes.Add(new Recipe("ValuableWizardTimeGlass/soundTimeGlassLoop", 4f, static sketch =>
        {
            for (int i = 0; i < 9; i++)
                sketch.Strike(i * 0.5f, Stuff.Wood with { Hz = i % 2 == 0 ? 900f : 640f }, 0.8f, 0.7f, 1f);

            sketch.Pad(0f, 4.4f, 110f, 0.25f, 0.1f, 0.1f);
            sketch.Air(3800f, 1.5f, 0.3f, 0.25f);
        }).Set(volume: 0.5f, overlap: 0.4f));
}
