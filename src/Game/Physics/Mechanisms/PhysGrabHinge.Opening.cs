namespace Morvane;

/// <summary>
/// A door opens before whoever runs against it, and swings on to the wall beside its doorway. There nobody has to walk
/// round it, with a cart least of all.
/// </summary>
public sealed partial class PhysGrabHinge
{
    /// <summary>Metres a second at which somebody means to go through.</summary>
    private const float RunningSpeed = 0.5f;

    /// <summary>Degrees at which a door stands open, and at which somebody on its side is behind the leaf.</summary>
    private const float WideOpen = 85f, BehindLeaf = 45f;

    /// <summary>Radians a second, and the longest time for which a leaf swings open by itself.</summary>
    private const float OpeningSpin = 3f, OpeningTime = 0.8f;

    /// <summary>Degrees from which on it goes as far as it can, and radians a second at which it does so.</summary>
    private const float OnItsWay = 50f, SwingingOnSpin = 1.5f;

    /// <summary>Radians a second; a slower one has been stopped by something.</summary>
    private const float StoppedSpin = 0.1f;

    /// <summary>Radians a second for each radian that is left, so that it doesn't bounce off the wall.</summary>
    private const float Braking = 4f;

    /// <summary>What the hinge bears when it doesn't stand open.</summary>
    private (float Force, float Torque) firmness;
    private bool standsOpen;
    private float openingTimer;
    private float openingSide;
    private float touchTimer;

    /// <summary>It leads to another room, and is shut.</summary>
    public bool IsShutDoor => closed && !broken && SwingsBothWays;

    private bool SwingsBothWays => joint is { MinAngle: < -WideOpen, MaxAngle: > WideOpen };

    /// <summary>Opens a hand's width away from a place, by itself. For the master.</summary>
    public void OpenAjar(Vector3 from)
    {
        const float Spin = 0.9f;
        Swing(Transform.DirectionToWorld(joint!.Axis) * (Spin * MathF.Sign(Transform.PointToLocal(from).Z)));
    }

    /// <summary>Whoever runs against a door opens it, wherever he hits it. Near the hinge he has no lever.</summary>
    private void NoteRunner(in Contact contact)
    {
        if (!World.Room.IsMaster || IsHeld || !SwingsBothWays
            || MathF.Abs(Transform.DirectionToLocal(contact.RelativeVelocity).Z) < RunningSpeed)
        {
            return;
        }

        float side = MathF.Sign(Transform.PointToLocal(contact.Other.Bounds.Center).Z);
        if (joint!.Angle * side > -BehindLeaf)
            (openingSide, openingTimer) = (side, OpeningTime);
    }

    private void SwingOpen()
    {
        if (CountDown(ref openingTimer) || IsHeld || !joint.IsAlive() || joint.Angle * openingSide > WideOpen)
        {
            openingTimer = 0f;
            return;
        }

        Vector3 axis = Transform.DirectionToWorld(joint.Axis) * openingSide;
        if (Vector3.Dot(Body.AngularVelocity, axis) >= OpeningSpin)
            return;

        (closing, closeDisableTimer) = (false, MathF.Max(closeDisableTimer, OpeningTime));
        Swing(axis * OpeningSpin);
    }

    private void Swing(Vector3 spin)
    {
        Body.AngularVelocity = spin;
        Body.Velocity = Vector3.Cross(spin, Body.WorldCenterOfMass - hingePoint.Position);
    }

    /// <summary>By itself it shoves nobody along.</summary>
    private void SwingOn()
    {
        if (!CountDown(ref touchTimer) || !joint.IsAlive() || MathF.Abs(joint.Angle) < OnItsWay || IsHeld || !SwingsBothWays)
            return;

        float side = MathF.Sign(joint.Angle);
        float left = float.DegreesToRadians((side > 0f ? joint.MaxAngle : -joint.MinAngle) - MathF.Abs(joint.Angle));
        Vector3 axis = Transform.DirectionToWorld(joint.Axis) * side;
        float spin = Vector3.Dot(Body.AngularVelocity, axis);
        if (spin > StoppedSpin)
            Swing(axis * MathF.Min(MathF.Max(spin, SwingingOnSpin), MathF.Max(left, 0f) * Braking));
    }

    /// <summary>A friend who runs past presses an open leaf against the wall: no hinge would bear that. Blows still tear it off.</summary>
    private void HoldWhileOpen()
    {
        const float Endless = float.PositiveInfinity;
        if (joint is not { BreakForce: > 0f } || !SwingsBothWays || standsOpen == MathF.Abs(joint.Angle) > WideOpen)
            return;

        standsOpen = !standsOpen;
        if (standsOpen)
            firmness = (joint.BreakForce, joint.BreakTorque);

        (joint.BreakForce, joint.BreakTorque) = standsOpen ? (Endless, Endless) : firmness;
    }

    /// <summary>Furniture beside the doorway ends the swing before the wall does. A door on its hinge would pass through it.</summary>
    private float FreeSwing(float most, float side)
    {
        const float Step = 5f;
        Vector3 offset = side > 0f ? hingeOffsetPositive : hingeOffsetNegative;
        using Borrowed<Collider> found = World.Borrow<Collider>();
        float angle = WideOpen + Step;
        for (; angle + Step <= most; angle += Step)
        {
            Quaternion turn = restRotation * Quaternion.CreateFromAxisAngle(joint!.Axis, float.DegreesToRadians(angle + Step) * side);
            Vector3 middle = hingePoint.PointToWorld(offset) + Vector3.Transform(physGrabObject.midPointOffset - joint.Anchor, turn);
            World.Physics.OverlapBox(middle, physGrabObject.boundingBox * 0.49f, turn, found.List, 1 << Layers.Default);
            if (found.List.Count > 0)
                break;
        }

        return angle;
    }
}
