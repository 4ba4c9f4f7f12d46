namespace Morvane.Content;

internal static partial class ItemRecipes
{
    private static readonly Stuff bell =
        Stuff.Metal with { Hz = 440f, Ratios = [0.5f, 1f, 1.19f, 1.5f, 2f, 2.5f, 2.67f, 3f], Decay = 1.1f, Damping = 0.7f };
    private static readonly Stuff blade = Stuff.Metal with { Hz = 1750f, Decay = 0.5f, Damping = 0.3f };

    /// <summary>Each weapon is known by its first tenth of a second: bell, wood, cloth and ring, door, squeak.</summary>
    private static void Melees(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("ItemMelee/loop", 1f, static sketch => sketch.Air(500f, 1.2f, 0.3f, 1f)).Set(overlap: 0.2f, volume: 0.12f));
        Add("Frying Pan", 4.5f, static sketch => sketch.Whoosh(0f, 0.3f, 250f, 900f, 1f), static sketch =>
        {
            sketch.Strike(0f, bell, 1f, 0.8f, 1.3f);
            sketch.Burst(0f, 1800f, 0.8f, 0.0005f, 0.008f, 0.7f);
        });
        Add("Baseball Bat", 0.5f, static sketch => sketch.Whoosh(0f, 0.24f, 500f, 1700f, 1f), static sketch =>
        {
            sketch.Strike(0f, Stuff.Wood with { Hz = 520f, Decay = 0.07f }, 1f, 1f, 1.6f);
            sketch.Thud(0f, 0.4f);
        });
        Add("Sword", 1.1f, static sketch =>
        {
            // The guard opens like an umbrella.
            sketch.Cloth(0f, 0.16f, 1f, rises: true);
            sketch.Burst(0.13f, 420f, 1f, 0.004f, 0.04f, 1.4f);
            sketch.Whoosh(0.02f, 0.24f, 1400f, 4200f, 0.7f);
        }, static sketch =>
        {
            sketch.Strike(0f, blade, 0.8f, 1f, 1f);
            sketch.Burst(0f, 5200f, 1.4f, 0.002f, 0.04f, 0.8f, 2400f);
        });
        Add("Sledgehammer", 0.8f, static sketch => sketch.Whoosh(0f, 0.42f, 120f, 520f, 1.2f), static sketch =>
        {
            foreach (float at in (ReadOnlySpan<float>)[0f, 0.17f])
            {
                sketch.Strike(at, Stuff.Wood with { Hz = 150f, Decay = 0.09f }, 2f, 0.9f, 1.3f);
                sketch.Thud(at, 1.2f, 80f);
                sketch.Strike(at, Stuff.Metal with { Decay = 0.06f }, 2f, 0.4f, 0.35f);
            }
        });
        Add("Inflatable Hammer", 0.5f, static sketch => sketch.Whoosh(0f, 0.3f, 300f, 700f, 1f), static sketch =>
        {
            float top = sketch.Choose(1250f, 1500f);
            sketch.Tone(0f, 0.09f, top * 0.6f, Wave.Triangle, 1f, top, attack: 0.008f, release: 0.02f);
            sketch.Tone(0.1f, 0.16f, top, Wave.Triangle, 0.8f, top * 0.55f, attack: 0.01f, release: 0.08f);
            sketch.Burst(0f, 500f, 0.8f, 0.001f, 0.03f, 0.9f);
        });

        void Add(string name, float length, Action<Sketch> swing, Action<Sketch> hit)
        {
            recipes.Add(new Recipe($"ItemMelee/{name} swing", 0.5f, swing).Set(takes: 3, volume: 0.3f));
            recipes.Add(new Recipe($"ItemMelee/{name} hit", length, hit).Set(takes: 3, volume: 0.65f));
        }
    }
}
