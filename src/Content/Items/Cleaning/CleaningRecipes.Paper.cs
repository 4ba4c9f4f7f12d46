namespace Morvane.Content;

/// <summary>Feathers, picture frames and paper on a fork.</summary>
internal static partial class CleaningRecipes
{
    private static void Duster(List<Recipe> recipes)
    {
        foreach (string field in (ReadOnlySpan<string>)["DusterController/IntroSound", "DusterController/OutroSound"])
        {
            bool rises = field.EndsWith("IntroSound", StringComparison.Ordinal);
            recipes.Add(new Recipe(field, 0.4f, sketch => sketch.Cloth(0f, 0.36f, 1f, rises)).Set(takes: 2, volume: 0.2f, isFlat: true));
        }

        recipes.Add(new Recipe("DusterDusting/Start", 0.3f, static sketch => sketch.Whoosh(0f, 0.28f, 900f, 3000f, 1f))
            .Set(takes: 2, volume: 0.14f, isFlat: true));
        recipes.Add(new Recipe("DusterDusting/Stop", 0.3f, static sketch => sketch.Whoosh(0f, 0.28f, 2600f, 800f, 1f))
            .Set(takes: 2, volume: 0.12f, isFlat: true));
        recipes.Add(new Recipe("DusterDusting/Loop", 1.18f, static sketch =>
        {
            for (int stroke = 0; stroke < 5; stroke++)
                sketch.Cloth(stroke * 0.295f, 0.26f, 0.8f, rises: stroke % 2 == 0);
        }).Set(volume: 0.2f, overlap: 0.2f, isFlat: true));
        recipes.Add(new Recipe("CanvasHandler/PaintingSwingLoop", 1.2f, static sketch =>
        {
            for (int knock = 0; knock < 8; knock++)
                sketch.Strike(0.02f + knock * 0.155f, board with { Hz = 380f }, 0.5f, 0.4f, 0.45f + 0.1f * (knock % 3));
        }).Set(volume: 0.14f, overlap: 0.1f));
        recipes.Add(new Recipe("CanvasHandler/PaintingSwingEnd", 0.5f, static sketch =>
        {
            sketch.Strike(0f, board with { Hz = 340f }, 0.6f, 0.7f, 0.8f);
            sketch.Strike(0.16f, board with { Hz = 360f }, 0.5f, 0.4f, 0.4f);
            sketch.Strike(0.27f, board with { Hz = 370f }, 0.5f, 0.3f, 0.2f);
        }).Set(takes: 2, volume: 0.25f));
    }

    private static void Fork(List<Recipe> recipes)
    {
        Stuff steel = Stuff.Metal with { Hz = 1500f, Decay = 0.1f };
        recipes.Add(new Recipe("PickerController/IntroSound", 0.45f, sketch =>
        {
            sketch.Cloth(0f, 0.2f, 0.5f, rises: true);
            sketch.Strike(0.12f, steel, 0.5f, 0.6f, 0.5f);
        }).Set(takes: 2, volume: 0.2f, isFlat: true));
        recipes.Add(new Recipe("PickerController/OutroSound", 0.45f, sketch =>
        {
            sketch.Strike(0f, steel with { Hz = 1200f }, 0.5f, 0.5f, 0.4f);
            sketch.Cloth(0.05f, 0.25f, 0.6f, rises: false);
        }).Set(takes: 2, volume: 0.2f, isFlat: true));
        recipes.Add(new Recipe("PickerController/StabSound", 0.5f, sketch =>
        {
            sketch.Strike(0f, Stuff.Paper, 0.8f, 1f, 1f);
            sketch.Burst(0.005f, 2400f, 0.6f, 0.001f, 0.06f, 0.9f);
            sketch.Strike(0.01f, steel, 0.6f, 0.8f, 0.45f);
            sketch.Cloth(0.1f, 0.3f, 0.5f, rises: false);
        }).Set(takes: 3, volume: 0.3f));
    }
}
