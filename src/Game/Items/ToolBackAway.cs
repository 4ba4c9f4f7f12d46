namespace Morvane;

/// <summary>Pulls a held thing back before it pokes through a wall.</summary>
[Pending]
public sealed class ToolBackAway : Component
{
    public bool Active = true;
    public Transform ParentTransform = null!;
    public int Mask;
    public float RaycastTime = 0.1f;
    public float RaycastTimer;
    public float Length = 1f;
    public float LengthHit;
    public float BackAwayAmount;
    public float BackAwayAmountMax;
    public Vector3 StartPosition;
    public float springFreq = 15f;
    public float springDamping = 0.5f;
    public float target;
    public float current;
    public float velocity;
}
