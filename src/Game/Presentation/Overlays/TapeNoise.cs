namespace Morvane;

/// <summary>Snow on a picture: short streaks, new in every frame.</summary>
public sealed class TapeNoise : Painted
{
    /// <summary>Streaks at once.</summary>
    public int count = 90;
    public Vector2 longest = new(90f, 3f);

    /// <summary>How much brighter a streak is than the colour says, since it covers so little.</summary>
    public float strength = 4f;

    protected override void Paint(Painter painter)
    {
        Sprite plain = World.Setup.Artwork!.Pictures[PictureAtlas.Plain];
        RandomSource random = World.EffectRandom;
        for (int i = 0; i < count; i++)
        {
            float share = random.Range(0.05f, 1f);
            var size = new Vector2(longest.X * share * share, random.Range(1f, longest.Y));
            Vector2 place = painter.Corner + new Vector2(random.Range(0f, 1f), random.Range(0f, 1f)) * painter.Extent;
            Tint tint = Tint.Of(Color.WithAlpha(Math.Clamp(Color.A * strength * random.Range(0.2f, 1f), 0f, 1f)));
            painter.Picture(plain, place - size * 0.5f, size, tint, tint);
        }
    }
}
