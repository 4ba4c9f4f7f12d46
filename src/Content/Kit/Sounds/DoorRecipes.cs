namespace Morvane.Content;

/// <summary>Doors and lids by kind.</summary>
internal static class DoorRecipes
{
    private static readonly string[] kinds = ["House Door", "Steel Door", "Cabinet"];

    public static void Write(List<Recipe> recipes)
    {
        foreach (string kind in kinds)
        {
            bool isSteel = kind == "Steel Door";
            Stuff stuff = isSteel ? Stuff.Metal with { Hz = 330f, Decay = 0.16f } : Stuff.Wood;
            float size = kind == "Cabinet" ? 1.4f : 4.5f;
            recipes.Add(new Recipe($"{kind}/moveLoop", 3f, sketch => sketch.Creak(0f, 3.4f, stuff, size * 0.4f, 1f))
                .Set(overlap: 0.4f, volume: 0.35f));
            Add("moveLoopEnd", 0.4f, sketch => sketch.Creak(0f, 0.25f, stuff, size * 0.35f, 1f), 0.3f);
            Add("Open", 0.5f, sketch => Latch(sketch, stuff, size * 0.3f, 0.4f));
            Add("OpenHeavy", 0.7f, sketch =>
            {
                Latch(sketch, stuff, size * 0.4f, 0.7f);
                sketch.Thud(0.02f, 1f);
                sketch.Whoosh(0.02f, 0.4f, 200f, 900f, 0.5f);
            }, 0.6f);
            Add("Close", 0.6f, sketch =>
            {
                sketch.Strike(0f, stuff, size, 0.4f, 1f);
                Latch(sketch, stuff, size * 0.3f, 0.5f);
            });
            Add("CloseHeavy", 1f, sketch =>
            {
                sketch.Thud(0f, 1.4f, 80f);
                sketch.Strike(0f, stuff, size, 0.9f, 1.4f);
                Latch(sketch, stuff, size * 0.3f, 0.7f);
            }, 0.7f);
            Add("HingeBreak", 1.2f, sketch =>
            {
                sketch.Creak(0f, 0.12f, stuff, size * 0.3f, 1f);
                sketch.Thud(0.08f, 1f);
                sketch.Shatter(0.08f, stuff, 26, 0.5f, 1f);
                sketch.Strike(0.1f, Stuff.Metal with { Decay = 0.1f }, 1f, 0.8f, 0.4f);
            }, 0.65f);

            void Add(string field, float length, Action<Sketch> paint, float volume = 0.5f) =>
                recipes.Add(new Recipe($"{kind}/{field}", length, paint).Set(takes: 2, volume: volume));
        }

        foreach ((string name, float size) in (ReadOnlySpan<(string, float)>)[("soundOn", 0.5f), ("soundOff", 0.7f)])
            recipes.Add(new Recipe("LightSwitch/" + name, 1.15f, sketch => Latch(sketch, Stuff.Metal, size, 0.8f)).Set(volume: 0.4f));

        recipes.Add(new Recipe("HeldSound/ringSound", 2f, sketch =>
            sketch.Strike(0f, Stuff.Metal with { Hz = 1900f, Decay = 0.9f }, 1f, 0.5f, 1f)).Set(volume: 0.5f));
    }

    private static void Latch(Sketch sketch, Stuff door, float size, float force)
    {
        sketch.Strike(0.004f, Stuff.Metal with { Decay = 0.03f }, 0.8f, force, 0.4f);
        sketch.Clunk(0.02f, door, size, 0.8f);
    }
}
