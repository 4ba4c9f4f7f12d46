namespace Morvane;

/// <summary>The colours and sounds of a kind of explosion.</summary>
public sealed class ExplosionPreset
{
    public Gradient explosionColors = new((0f, Color.White));
    public Gradient smokeColors = new((0f, Color.White));
    public Gradient lightColor = new((0f, Color.White));
    public Sound explosionSoundSmall = new();
    public Sound explosionSoundSmallGlobal = new();
    public Sound explosionSoundMedium = new();
    public Sound explosionSoundMediumGlobal = new();
    public Sound explosionSoundBig = new();
    public Sound explosionSoundBigGlobal = new();
}
