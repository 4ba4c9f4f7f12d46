namespace Morvane;

/// <summary>The colours and sounds of a kind of explosion.</summary>
public sealed class ExplosionPreset
{
    public Gradient explosionColors = new((0f, Color.White));
    public Gradient smokeColors = new((0f, Color.White));
    public Gradient lightColor = new((0f, Color.White));

    /// <summary>Gives it a form of its own, before anything has flown.</summary>
    public Action<ParticlePrefabExplosion> shape = static _ => { };

    public Sound explosionSoundSmall = new();
    public Sound explosionSoundSmallGlobal = new();
    public Sound explosionSoundMedium = new();
    public Sound explosionSoundMediumGlobal = new();
    public Sound explosionSoundBig = new();
    public Sound explosionSoundBigGlobal = new();
}
