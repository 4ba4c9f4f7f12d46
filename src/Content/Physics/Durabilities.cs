namespace Morvane.Content;

/// <summary>How high things may fall: the fragility decides from where they break, the durability what that costs.</summary>
public static class Durabilities
{
    public static readonly Durability Sturdy = new() { fragility = 6f, durability = 100f };
    public static readonly Durability Normal = new() { fragility = 10f, durability = 95f };
    public static readonly Durability Fragile = new() { fragility = 11.5f, durability = 90f };
    public static readonly Durability Delicate = new() { fragility = 14f, durability = 85f };
}
