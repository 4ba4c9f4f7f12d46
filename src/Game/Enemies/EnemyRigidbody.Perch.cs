namespace Morvane;

/// <summary>The walkable mesh leads under loose things, so a body that has ended on top of one would stay there.</summary>
public sealed partial class EnemyRigidbody
{
    private const int LooseThings = 1 << Layers.PhysGrabObject | 1 << Layers.PhysGrabObjectCart;

    private bool restsOnLooseThing;
    private float perchTime;

    private void FeelPerch(in Contact contact) =>
        restsOnLooseThing |= !isFixed && contact.Other.Object.Tag == Tags.PhysGrabObject && contact.Normal.Y > 0.5f;

    /// <summary>Who has leapt onto somebody's head would balance there for as long as he stands still.</summary>
    private void SlideOffHead(in Contact contact)
    {
        const float Speed = 1.5f;
        if (contact.Normal.Y <= 0.5f || contact.Other.Object.Tag != Tags.Player || !gravity || isFixed)
            return;

        Vector3 off = (Transform.Position - contact.Other.Transform.Position) with { Y = 0f };
        off = off.Length() > 0.01f ? Rotations.Direction(off) : Transform.Right with { Y = 0f };
        if (Vector3.Dot(rb.Velocity, off) < Speed)
            rb.Velocity = (off * Speed) with { Y = rb.Velocity.Y };
    }

    private void LeavePerch()
    {
        const float Height = 0.25f, Patience = 0.25f, Upright = 0.85f;
        if (restsOnLooseThing && grabbed && touchingCartTimer > 0f)
            ComeOverBoards();

        bool isOffFloor = Transform.Position.Y - followTarget.Position.Y > Height || Transform.Up.Y < Upright;
        bool perches = Take(ref restsOnLooseThing) && isOffFloor && !enemy.Stunned;
        bool walks = gravity && enemy.HasNavMeshAgent && disableFollowPositionTimer <= 0f && physGrabObject.playerGrabbing.Count == 0;
        perchTime = perches && walks ? perchTime + Delta : MathF.Max(perchTime - Delta, 0f);
        if (perchTime < Patience)
            return;

        perchTime = 0f;
        if (FindFreeFloor() is not { } floor)
            return;

        enemy.NavMeshAgent.AgentMove(floor);
        if (touchingCartTimer > 0f && enemy.HasJump) // its boards are too high to slide over, and it would drive off in there
            enemy.Jump.StuckTrigger(Rotations.Direction((floor - Transform.Position) with { Y = 0f }));
    }

    /// <summary>Who pulls it out of a cart would only press it against the boards.</summary>
    private void ComeOverBoards()
    {
        const float Pull = 1f, Rise = 3.6f;
        if ((physGrabObject.grabDisplacementCurrent with { Y = 0f }).Length() > Pull)
            rb.Velocity = rb.Velocity with { Y = MathF.Max(rb.Velocity.Y, Rise) };
    }

    /// <summary>The nearest, and ahead rather than behind.</summary>
    private Vector3? FindFreeFloor()
    {
        const float Room = 0.45f;
        using Borrowed<Collider> found = World.Borrow<Collider>();
        foreach (float distance in (ReadOnlySpan<float>)[1.2f, 1.8f])
        {
            foreach (float turn in (ReadOnlySpan<float>)[0f, 45f, -45f, 90f, -90f, 135f, -135f, 180f])
            {
                Vector3 way = Vector3.Transform(Vector3.UnitZ, followTarget.Rotation * Rotations.FromAngles(new Vector3(0f, turn, 0f)));
                Vector3 place = Transform.Position with { Y = followTarget.Position.Y } + (way * distance);
                if (!World.Navigation.Nearest(place, Room, out Vector3 floor)
                    || World.Physics.Ray(physGrabObject.centerPoint, way, distance, out _, 1 << Layers.Default))
                {
                    continue;
                }

                World.Physics.OverlapSphere(floor + (Room * Vector3.UnitY), Room, found.List, LooseThings);
                if (found.List.Count == 0)
                    return floor;
            }
        }

        return null;
    }
}
