namespace Morvane;

/// <summary>The way leads up steps over which the round foot of a body doesn't roll by itself.</summary>
public sealed partial class EnemyRigidbody
{
    private const float HighestStep = 0.35f;

    private bool touchesStep;

    private void FeelStep(in Contact contact)
    {
        const float Lowest = 0.03f;
        float height = contact.Point.Y - Transform.Position.Y;
        bool isAhead = Vector3.Dot(contact.Normal, followTarget.Position - Transform.Position) < 0f;
        touchesStep |= isAhead && height is > Lowest and < HighestStep;
    }

    /// <summary>Only if what it follows is up there already.</summary>
    private void ClimbStep()
    {
        const float Lowest = 0.05f, ClimbingSpeed = 1.6f;
        float height = enemy.Transform.Position.Y - Transform.Position.Y;
        bool climbs = Take(ref touchesStep) && height is > Lowest and < HighestStep;
        if (climbs && gravity && !enemy.Stunned && disableFollowPositionTimer <= 0f && physGrabObject.playerGrabbing.Count == 0
            && rb.Velocity.Y < ClimbingSpeed)
        {
            rb.Velocity = rb.Velocity with { Y = ClimbingSpeed };
        }
    }
}
