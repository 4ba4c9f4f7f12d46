namespace Morvane.Content;

/// <summary>Furniture that gallops: wooden legs, a seam of nails, and a bellows for a lung.</summary>
internal static class FootstoolSounds
{
    public static void Write(RecipePage page)
    {
        page.Pace("stepSound", 0.35f, static sketch => Legs(sketch, 0f, 0.5f, 0.8f), volume: 0.85f);
        page.Add("stompSound", 0.6f, static sketch =>
        {
            Legs(sketch, 0f, 1f, 1f);
            sketch.Thud(0.01f, 1f, 90f);
        }, takes: 3, volume: 0.85f);
        page.Add("jumpSound", 0.5f, static sketch => sketch.Creak(0f, 0.4f, Stuff.Wood, sketch.Choose(1.6f, 2.6f), 1f), takes: 3);
        page.Add("landSound", 0.6f, static sketch =>
        {
            Legs(sketch, 0f, 1f, 1f);
            sketch.Strike(0.02f, Stuff.Wood, 5f, 0.9f, 1f);
            sketch.Thud(0f, 0.7f);
        }, takes: 3);
        page.Add("noticeSound", 0.9f, static sketch =>
        {
            sketch.Throat(0.05f, sketch.Choose(0.55f, 0.75f), sketch.Choose(150f, 210f), sketch.Choose(340f, 460f), 0.8f, 0.8f, 1f);
            Nails(sketch, 0f, 0.35f);
        }, takes: 3, volume: 0.9f, type: AudioManager.AudioType.Attack);
        page.Add("attackStartSound", 1.3f, static sketch =>
        {
            sketch.Throat(0.05f, sketch.Choose(0.9f, 1.1f), sketch.Choose(150f, 210f), sketch.Choose(360f, 480f), 0.8f, 1f, 1f);
            Nails(sketch, 0f, 0.6f);
        }, takes: 3, volume: 0.9f, type: AudioManager.AudioType.Attack);
        page.Loop("attackLoop", 2f, static sketch =>
        {
            const float Stride = 0.25f;
            for (float time = 0f; time < sketch.Length; time += Stride)
                Legs(sketch, time, 0.8f, time % (2f * Stride) < 0.1f ? 1f : 0.7f);

            for (float time = 0f; time < sketch.Length; time += 1f)
            {
                Wheeze(sketch, time, 0.5f, 196f, 208f, 0.5f);
                Wheeze(sketch, time + 0.5f, 0.5f, 165f, 156f, 0.35f);
            }
        }, volume: 0.85f, overlap: 0.3f);
        page.Loop("sniffLoop", 3f, static sketch =>
        {
            foreach (float time in (ReadOnlySpan<float>)[0.1f, 0.28f, 0.46f, 1.6f, 1.76f, 1.92f, 2.08f])
                sketch.Whoosh(time, 0.14f, 1200f, sketch.Between(2400f, 3200f), sketch.Between(0.6f, 1f));

            Wheeze(sketch, 0.7f, 0.6f, 131f, 104f, 0.45f);
            Wheeze(sketch, 2.3f, 0.5f, 123f, 98f, 0.4f);
        }, volume: 0.6f, overlap: 0.1f);
        page.Loop("growlLoop", 3f, static sketch =>
        {
            sketch.Throat(0f, 1.7f, 58f, 72f, 1.2f, 1f, 1f);
            sketch.Throat(1.4f, 1.6f, 70f, 54f, 1.2f, 1f, 0.85f);
            Nails(sketch, 1.1f, 0.5f);
        }, volume: 0.75f, overlap: 0.3f);
        page.Add("attackStopSound", 1f, static sketch => Wheeze(sketch, 0f, 0.9f, sketch.Choose(175f, 220f), sketch.Choose(88f, 110f), 1f),
            takes: 3);
        page.Add("hurtSound", 0.6f, static sketch =>
        {
            sketch.Throat(0f, 0.45f, 500f, 250f, 0.7f, 0.9f, 1f);
            sketch.Strike(0f, Stuff.Wood, 3f, 1f, 0.7f);
        }, takes: 2, volume: 0.6f);
        page.Add("deathSound", 1.6f, static sketch =>
        {
            sketch.Throat(0f, 1.2f, 300f, 60f, 0.9f, 0.9f, 1f);
            sketch.Shatter(0.05f, Stuff.Wood, 18, 0.5f, 0.9f);
            sketch.Cloth(0.1f, 0.5f, 0.5f, rises: false);
        }, volume: 0.7f);
        page.Add("despawnSound", 1.4f, static sketch =>
        {
            sketch.Creak(0f, 1.1f, Stuff.Wood, 4f, 0.7f);
            Gravel(sketch);
        });
    }

    /// <summary>Two turned legs on a floor, never quite together.</summary>
    private static void Legs(Sketch sketch, float at, float force, float level)
    {
        sketch.Strike(at, Stuff.Wood, 2.4f, force, level);
        sketch.Strike(at + sketch.Choose(0.03f, 0.06f), Stuff.Wood, 1.8f, force * 0.8f, level * 0.7f);
    }

    /// <summary>Upholstery nails that spring out of a seam.</summary>
    private static void Nails(Sketch sketch, float at, float length)
    {
        for (int i = 0; i < 9; i++)
            sketch.Strike(at + (i * length / 9f), Stuff.Metal, 0.12f, 0.7f, sketch.Between(0.1f, 0.3f));
    }

    /// <summary>An accordion that somebody sits on: reeds that are not in tune, and the air beside them.</summary>
    private static void Wheeze(Sketch sketch, float at, float length, float hz, float endHz, float level)
    {
        foreach (float reed in (ReadOnlySpan<float>)[1f, 1.013f, 1.414f])
            sketch.Tone(at, length * 0.9f, hz * reed, Wave.Saw, level * 0.09f, endHz * reed, attack: length * 0.3f, release: length * 0.1f);

        sketch.Whoosh(at, length, 600f, 1400f, level * 0.5f);
    }

    private static void Gravel(Sketch sketch)
    {
        for (int i = 0; i < 50; i++)
            sketch.Burst(sketch.Choose(0f, 1.2f), sketch.Between(500f, 2200f), 0.7f, 0.002f, 0.008f, sketch.Between(0.2f, 0.7f));
    }
}
