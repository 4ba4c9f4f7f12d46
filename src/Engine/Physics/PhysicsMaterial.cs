namespace Morvane.Engine;

/// <summary>How the friction of two touching materials joins. Of two rules the later one wins.</summary>
public enum CombineRule { Average, Minimum, Multiply, Maximum }

/// <summary>How rough and how bouncy a surface is. Several colliders share one; it may be swapped while things touch.</summary>
public sealed class PhysicsMaterial(string name)
{
    public float Friction { get; set; } = 0.6f;

    /// <summary>Two touching materials bounce by the average.</summary>
    public float Bounce { get; set; }

    public CombineRule FrictionRule { get; set; }

    /// <summary>For messages and debuggers.</summary>
    public override string ToString() => name;
}
