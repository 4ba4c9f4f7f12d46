namespace Morvane.Content;

/// <summary>Here they are the monster: an old man's breath, wet soles, and teeth that chatter.</summary>
internal static class ColdFeetSounds
{
    public static void Write(RecipePage page)
    {
        page.Add("soundBreatheIn", 1.9f, static sketch => Breath(sketch, 0f, 1.6f, 520f, 1250f, 0.85f, 0.8f), takes: 4, volume: 0.65f);
        page.Add("soundBreatheOut", 2.4f, static sketch =>
        {
            Breath(sketch, 0f, 2f, 900f, 320f, 0.15f, 1f);
            sketch.Throat(0.1f, 1.4f, 95f, 72f, 0.9f, 0.05f, 0.2f);
        }, takes: 4, volume: 0.55f);
        page.Add("soundBreatheInFast", 0.5f, static sketch => Breath(sketch, 0f, 0.4f, 700f, 1900f, 0.8f, 1f), takes: 4, volume: 0.95f);
        page.Add("soundBreatheOutFast", 0.6f, static sketch =>
        {
            Breath(sketch, 0f, 0.5f, 1300f, 450f, 0.15f, 1f);
            sketch.Throat(0f, 0.4f, 130f, 90f, 0.8f, 0.15f, 0.4f);
        }, takes: 4, volume: 0.72f);
        page.Pace("soundFootstep", 0.35f, static sketch => Sole(sketch, 0f, 0.7f));
        page.Add("soundFootstepSprint", 0.35f, static sketch => Sole(sketch, 0f, 1f), takes: 8, volume: 0.95f);
        page.Add("soundStunStart", 1f, static sketch =>
        {
            Breath(sketch, 0f, 0.3f, 700f, 2400f, 0.9f, 1f);
            Teeth(sketch, 0.35f, 0.5f, 1f);
        }, takes: 2, volume: 0.6f);
        page.Loop("soundStunLoop", 2f, static sketch =>
        {
            Teeth(sketch, 0f, 2f, 1f);
            sketch.Air(700f, 2f, 1f, 0.4f);
        }, volume: 0.55f);
        page.Add("soundStunStop", 0.9f, static sketch => Breath(sketch, 0f, 0.8f, 900f, 400f, 0.2f, 0.8f), volume: 0.5f);
        page.Add("soundJump", 0.6f, static sketch =>
        {
            Breath(sketch, 0f, 0.3f, 600f, 1800f, 0.8f, 0.8f);
            Sole(sketch, 0f, 1f);
        }, takes: 2, volume: 0.5f);
        page.Add("soundLand", 0.6f, static sketch =>
        {
            Sole(sketch, 0f, 1f);
            Sole(sketch, 0.04f, 1f);
            sketch.Thud(0f, 0.8f, 90f);
        }, takes: 2, volume: 0.6f);
        page.Add("soundPlayerPickup", 2.4f, static sketch =>
        {
            Breath(sketch, 0f, 0.5f, 600f, 1700f, 0.85f, 0.8f);
            sketch.Throat(0.55f, 1.5f, 190f, 105f, 0.9f, 0.1f, 0.8f, Voice.Human); // at last, something warm
            Breath(sketch, 0.6f, 1.5f, 900f, 300f, 0.1f, 0.8f);
        }, takes: 3, volume: 0.7f, type: AudioManager.AudioType.Attack);
        page.Add("soundPlayerRelease", 1.6f, static sketch =>
        {
            sketch.Throat(0f, 0.8f, 130f, 88f, 0.9f, 0.15f, 0.6f, Voice.Human);
            Teeth(sketch, 0.9f, 0.6f, 0.6f);
        }, takes: 2, volume: 0.55f);
        page.Loop("soundPlayerMove", 3f, static sketch =>
        {
            for (float time = 0f; time < sketch.Length; time += 1f) // it hums a lullaby through its nose
                sketch.Throat(time, 0.9f, 110f + (12f * time), 98f + (14f * time), 0.9f, 0f, 0.5f);

            sketch.Air(420f, 3f, 0.8f, 0.4f);
        }, volume: 0.45f);
        page.Add("soundPlayerMoveStop", 0.8f, static sketch => Breath(sketch, 0f, 0.7f, 700f, 300f, 0.2f, 0.8f), volume: 0.45f);
        page.Add("soundHurt", 0.7f, static sketch =>
        {
            sketch.Throat(0f, 0.4f, 260f, 150f, 0.7f, 0.5f, 0.8f, Voice.Human);
            Breath(sketch, 0f, 0.35f, 2000f, 700f, 0.1f, 0.9f);
        }, takes: 3, volume: 0.6f);
        page.Add("soundDeath", 3f, static sketch =>
        {
            Breath(sketch, 0f, 2.4f, 1100f, 160f, 0.08f, 1f);
            sketch.Throat(0.1f, 1.9f, 170f, 52f, 0.9f, 0.1f, 0.8f, Voice.Human);
            for (int i = 0; i < 14; i++)
                sketch.Strike(0.5f + (i * sketch.Choose(0.05f, 0.15f)), Stuff.Glass, 0.2f, 0.4f, 0.35f); // frost that falls
        }, takes: 2, volume: 0.7f);
    }

    /// <summary>Air through a narrow throat. It rises when it is drawn in.</summary>
    private static void Breath(Sketch sketch, float at, float length, float lowHz, float highHz, float peak, float level)
    {
        sketch.Whoosh(at, length, MathF.Min(lowHz, highHz), MathF.Max(lowHz, highHz), level, peak);
        for (float time = at + (length * 0.15f); time < at + (length * 0.85f); time += sketch.Between(0.02f, 0.07f))
            sketch.Burst(time, sketch.Between(1400f, 2600f), 5f, 0.002f, 0.012f, level * 0.12f); // something rattles in it
    }

    private static void Sole(Sketch sketch, float at, float level)
    {
        sketch.Strike(at, Stuff.Flesh, sketch.Between(0.8f, 1.2f), 0.8f, level);
        sketch.Burst(at + 0.01f, sketch.Choose(1500f, 2400f), 1.2f, 0.002f, 0.03f, level * 0.7f, 900f);
        sketch.Burst(at + sketch.Choose(0.12f, 0.18f), 2600f, 2f, 0.02f, 0.015f, level * 0.4f); // it comes off the floor
    }

    private static void Teeth(Sketch sketch, float at, float length, float level)
    {
        for (float time = at; time < at + length; time += sketch.Choose(0.055f, 0.08f))
            sketch.Strike(time, Stuff.Ceramic, 0.35f, 0.7f, level * sketch.Between(0.4f, 0.8f));
    }
}
