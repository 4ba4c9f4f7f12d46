namespace Morvane.Content;

public static class SoundPresets
{
    public static PhysAudio Thing(string material) => new();

    public static HingeAudio Hinge(string kind) => new();

    public static ExplosionPreset Explosion() => new();

    public static MaterialPreset Surface(Materials.Type type) => new() { Type = type };
}
