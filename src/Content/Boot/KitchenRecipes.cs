namespace Morvane.Content;

/// <summary>A match, gas, and water that begins to sing.</summary>
internal static class KitchenRecipes
{
    public static void Write(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("NightKitchen/soundMatch", 0.75f, static sketch =>
        {
            sketch.Whoosh(0f, 0.13f, 2200f, 5200f, 0.8f, peak: 0.8f); // along the box
            for (int i = 0; i < 24; i++)
                sketch.Burst(sketch.Choose(0f, 0.14f), sketch.Between(2500f, 6500f), 1f, 0.0005f, 0.002f, 0.4f);

            sketch.Whoosh(0.1f, 0.42f, 700f, 2600f, 1f, peak: 0.15f);
            sketch.Hiss(0.12f, 0.5f, 5200f, 0.3f);
        }).Set(volume: 0.4f, isFlat: true));
        recipes.Add(new Recipe("NightKitchen/soundGas", 1.3f, static sketch =>
        {
            sketch.Thud(0.03f, 0.9f, 90f);
            sketch.Whoosh(0f, 0.5f, 160f, 900f, 1f, peak: 0.12f);
            sketch.Whoosh(0.05f, 1.25f, 1300f, 1900f, 0.4f, peak: 0.25f);
        }).Set(volume: 0.42f, isFlat: true));
        recipes.Add(new Recipe("Steam/soundLoop", 4f, static sketch =>
        {
            sketch.Air(620f, 1.2f, 0.4f, 0.7f);
            sketch.Air(2600f, 0.8f, 0.5f, 0.35f);
            for (int i = 0; i < 70; i++)
                sketch.Ring(sketch.Choose(0f, 4.4f), sketch.Between(320f, 900f), 0.012f, sketch.Between(0.05f, 0.3f));
        }).Set(overlap: 0.8f, rate: Recipe.HalfRate, volume: 0.22f, isFlat: true));
    }
}
