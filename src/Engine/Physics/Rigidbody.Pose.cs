namespace Morvane.Engine;

public sealed partial class Rigidbody
{
    private (Vector3 Position, Quaternion Rotation)? moveTarget;
    private Vector3 previousPosition;
    private Quaternion previousRotation;
    private long previousStep = -1;

    // What the transform was last told; anything else in it was written by the game.
    private Vector3 drawnPosition;
    private Quaternion drawnRotation;
    private bool isDrawnBetween;

    /// <summary>The true place, also between steps.</summary>
    public Vector3 Position
    {
        get
        {
            World.Physics.Follow();
            return solid is null ? Transform.Position : TruePosition;
        }
        set
        {
            moveTarget = null; // whoever puts it somewhere doesn't want it to go on from where it was
            Transform.Position = value;
        }
    }

    /// <summary>The true rotation, also between steps.</summary>
    public Quaternion Rotation
    {
        get
        {
            World.Physics.Follow();
            return solid is null ? Transform.Rotation : TrueRotation;
        }
        set => Transform.Rotation = value;
    }

    private Vector3 TruePosition => (Vector3)solid!.Body.Position - Vector3.Transform(centerOfMass, TrueRotation);

    private Quaternion TrueRotation => solid!.Body.Orientation;

    /// <summary>Moves a kinematic body there in the next step. It pushes what is in its way and carries what stands on it.</summary>
    public void MovePosition(Vector3 position)
    {
        if (IsKinematic)
            moveTarget = (position, moveTarget?.Rotation ?? Rotation);
        else
            Position = position;
    }

    /// <inheritdoc cref="MovePosition"/>
    public void MoveRotation(Quaternion rotation)
    {
        if (IsKinematic)
            moveTarget = (moveTarget?.Position ?? Position, rotation);
        else
            Rotation = rotation;
    }

    /// <summary>Takes over what the game has written into the transform.</summary>
    internal void FollowTransform()
    {
        if (solid is null)
            return;

        (Vector3 position, Quaternion rotation) = (Transform.Position, Transform.Rotation);
        if (rotation != drawnRotation)
        {
            // Whoever turns in every step must still be drawn between two places.
            Vector3 root = TruePosition;
            solid.Body.Orientation = drawnRotation = previousRotation = rotation;
            solid.Body.Position = root + Vector3.Transform(centerOfMass, rotation);
        }

        if (position != drawnPosition)
        {
            solid.Body.Position = position + Vector3.Transform(centerOfMass, rotation);
            drawnPosition = position;
            previousStep = -1;
        }
    }

    /// <summary>Shows the true pose, which physics callbacks work with.</summary>
    internal void ShowTruth()
    {
        if (isDrawnBetween || previousStep == World.Physics.StepCount)
            Show(TruePosition, TrueRotation);

        isDrawnBetween = false;
    }

    /// <summary>Shows the pose that lies a share of the way from the last step but one to the last.</summary>
    internal void ShowBetween(float share)
    {
        if (previousStep != World.Physics.StepCount)
            return;

        Show(
            Vector3.Lerp(previousPosition, TruePosition, share),
            Quaternion.Slerp(previousRotation, TrueRotation, share));
        isDrawnBetween = true;
    }

    private void Show(Vector3 position, Quaternion rotation)
    {
        World.Physics.Shown = Object;
        Transform.SetPose(position, rotation);
        World.Physics.Shown = null;
        (drawnPosition, drawnRotation) = (Transform.Position, Transform.Rotation);
        foreach (Collider collider in solid!.Colliders)
            collider.Transform.Refresh(); // or it would not tell of its next move
    }
}
