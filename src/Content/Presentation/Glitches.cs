namespace Morvane.Content;

/// <summary>How the picture tears: a kind for each touch, in two variants.</summary>
internal static class Glitches
{
    private const int Variants = 2;

    private static readonly Color pale = new(0.8f, 0.95f, 1f, 0.1f);
    private static readonly Color blood = new(1f, 0.06f, 0.04f, 0.2f);
    private static readonly Color moss = new(0.3f, 1f, 0.35f, 0.16f);
    private static readonly Color gold = new(1f, 0.8f, 0.25f, 0.18f);

    public static void Build(CameraGlitch glitch, SceneObject overlay)
    {
        var streaks = overlay.Add<TapeNoise>();
        (glitch.ActiveParent, glitch.animator) = (overlay, glitch.Object.Add<Animator>());
        (glitch.GlitchLongCount, glitch.GlitchShortCount, glitch.GlitchTinyCount) = (Variants, Variants, Variants);
        glitch.animator.Add("Whole", new Clip(1f).Pose(_ => glitch.World.Scenery.Glitch = 0f));
        Kind("Tiny", 0.08f, 0.35f, pale);
        Kind("Short", 0.18f, 0.7f, pale);
        Kind("Long", 0.5f, 1f, pale);
        Kind("HurtShort", 0.25f, 0.8f, blood);
        Kind("HurtLong", 0.6f, 1f, blood);
        Kind("HealShort", 0.25f, 0.3f, moss);
        Kind("HealLong", 0.6f, 0.4f, moss);
        Kind("Upgrade", 0.6f, 0.4f, gold);

        void Kind(string name, float length, float strength, Color color)
        {
            for (int variant = 0; variant < Variants; variant++)
            {
                string state = $"{name} {variant}";
                glitch.animator
                    .Add(state, Tear(length, strength, color, isBlocky: variant == 1))
                    .Link("*", state, $"{name}, Index={variant}", blend: 0f)
                    .Link(state, "Whole", "end", blend: 0f);
            }
        }

        Clip Tear(float length, float strength, Color color, bool isBlocky) => new Clip(length)
            .During(0f, length, isOn => overlay.IsActive = isOn)
            .Pose(time =>
            {
                float left = 1f - time / length;
                glitch.World.Scenery.Glitch = left > 0f ? strength * MathF.Sqrt(left) : 0f;
                streaks.Color = color.WithAlpha(color.A * MathF.Max(left, 0f));
                (streaks.count, streaks.longest) = isBlocky ? (24, new Vector2(160f, 26f)) : (60, new Vector2(500f, 5f));
            });
    }
}
