namespace Morvane.Engine;

/// <summary>Where a touch stands: it begins, goes on, ends.</summary>
public enum TouchPhase { Begin, Stay, End }

/// <summary>
/// Two colliders that touch, as one of them sees it. A pair is reported for one more step after it parts.
/// </summary>
/// <param name="Phase">Begin, stay or end.</param>
/// <param name="Own">The collider of the object that is told.</param>
/// <param name="Other">What it touches.</param>
/// <param name="Point">The middle of the contact points.</param>
/// <param name="Normal">From the other collider towards the own one.</param>
/// <param name="RelativeVelocity">Of the other against the own, before the hit.</param>
/// <param name="Impulse">Newton seconds in this step.</param>
public readonly record struct Contact(
    TouchPhase Phase,
    Collider Own,
    Collider Other,
    Vector3 Point,
    Vector3 Normal,
    Vector3 RelativeVelocity,
    float Impulse)
{
    /// <summary>The object of the other body, or the other collider's own.</summary>
    public SceneObject OtherObject => Other.Body?.Object ?? Other.Object;
}

/// <summary>A trigger and what is inside it, as one of them sees it.</summary>
public readonly record struct TriggerTouch(TouchPhase Phase, Collider Own, Collider Other)
{
    /// <inheritdoc cref="Contact.OtherObject"/>
    public SceneObject OtherObject => Other.Body?.Object ?? Other.Object;
}
