namespace Morvane;

/// <summary>What a break cost, floating up from where it happened.</summary>
[Pending]
public sealed class WorldSpaceUIValueLost : WorldSpaceUIChild
{
    public float timer;
    public int value;
}
