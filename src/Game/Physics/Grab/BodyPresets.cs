namespace Morvane;

/// <summary>How hard players must pull before an enemy's body gives in.</summary>
public sealed class GrabForce
{
    public float amount = 10f;
}

/// <summary>How easily a thing breaks, and how little of its value it loses then.</summary>
public sealed class Durability
{
    public float fragility = 100f;
    public float durability = 100f;
}

/// <summary>The weight of a kind of thing.</summary>
public sealed class PhysAttribute
{
    public float mass = 1f;
}
