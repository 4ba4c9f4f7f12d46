namespace Morvane;

/// <summary>A range of dollars that the worth of a valuable or the price of an item is rolled from.</summary>
public sealed class Value
{
    public float valueMin = 100f;
    public float valueMax = 200f;
}
