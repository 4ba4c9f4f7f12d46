namespace Morvane;

/// <summary>What a mine has to say when it goes off.</summary>
public sealed class MineNoise : Component
{
    public Sound sound = new();

    public void Play() => sound.Play(Transform.Position);
}
