namespace Morvane;

public sealed class LevelGenerator : Component
{
    public static LevelGenerator Instance => World.Find<LevelGenerator>();

    public bool Generated;
}
