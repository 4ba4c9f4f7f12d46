namespace Morvane.Content;

/// <summary>What stands about in rooms and never quite rests.</summary>
internal static class RoomRecipes
{
    private static readonly Stuff pipe = Stuff.Metal with { Hz = 260f, Decay = 0.2f };

    public static void Write(List<Recipe> recipes)
    {
        Add("Hearth", 9f, sketch =>
        {
            sketch.Air(190f, 0.5f, 0.6f, 1f);
            for (int i = 0; i < 90; i++)
                sketch.Burst(sketch.Choose(0f, 10f), sketch.Between(900f, 4200f), 1.2f, 0.0005f, 0.004f, sketch.Between(0.05f, 0.6f));
        });
        Add("Clock", 6f, sketch =>
        {
            for (int second = 0; second < 7; second++)
                sketch.Strike(second + 0.1f, Stuff.Wood, second % 2 == 0 ? 1.2f : 1.5f, 0.5f, 1f);
        });
        Add("Boiler", 8f, sketch =>
        {
            sketch.Hum(46f, 0.12f);
            sketch.Air(240f, 0.7f, 0.4f, 0.8f);
            for (float time = 1f; time < 8.5f; time += sketch.Choose(1.2f, 2.6f))
                sketch.Strike(time, pipe, 2f, 0.25f, 0.25f);
        });
        Add("Drip", 10f, sketch =>
        {
            for (float time = 0.2f; time < 10.5f; time += sketch.Choose(0.9f, 2.4f))
            {
                float hz = sketch.Choose(750f, 1150f);
                sketch.Ring(time, hz, 0.02f, 1f, hz * 1.7f);
                sketch.Burst(time, 3000f, 1f, 0.0005f, 0.003f, 0.3f);
            }

            sketch.Space(0.9f, 0.7f);
        });
        Add("Tube Lamp", 4f, sketch =>
        {
            sketch.Hum(100f, 0.5f);
            for (int i = 0; i < 14; i++)
                sketch.Burst(sketch.Choose(0f, 4.5f), 5200f, 2f, 0.0005f, 0.004f, sketch.Between(0.1f, 0.5f));
        });
        Add("Simmer", 7f, sketch =>
        {
            sketch.Air(300f, 0.6f, 0.3f, 0.5f);
            for (int i = 0; i < 110; i++)
            {
                float hz = sketch.Between(180f, 520f);
                sketch.Ring(sketch.Choose(0f, 7.8f), hz, 0.014f, sketch.Between(0.2f, 1f), hz * 1.6f);
            }
        });
        Add("Breath", 9f, sketch =>
        {
            sketch.Throat(0.2f, 3.4f, 34f, 30f, 3f, 0.12f, 1f);
            sketch.Throat(4.8f, 3.6f, 31f, 27f, 3f, 0.1f, 0.9f);
            sketch.LowPass(900f);
        });

        void Add(string name, float length, Action<Sketch> paint) =>
            recipes.Add(new Recipe($"Room/{name}", length, paint).Set(overlap: 0.5f, volume: 0.25f, rate: Recipe.HalfRate));
    }
}
