namespace Morvane;

/// <summary>The mark of a found valuable on the level map. It goes with its valuable.</summary>
[Pending]
public sealed class MapValuable : Component
{
    public ValuableObject? target;

    /// <summary>The flat picture that the map's camera sees.</summary>
    [Authored] public Model spriteRenderer = null!;

    /// <summary>Names of the pictures, by resource path.</summary>
    [Authored] public string spriteSmall = "";
    [Authored] public string spriteBig = "";
}
