namespace Morvane;

/// <summary>The way that a player has come since he took hold of something. Where he has passed, his load can pass.</summary>
public sealed class HolderTrail
{
    private const float Spacing = 0.25f;
    private const float BelowEyes = 0.3f;

    /// <summary>A longer way than any beam reaches.</summary>
    private const int MostMarks = 64;

    /// <summary>What a metre beside the trail counts for. Only the trail is known to be wide enough.</summary>
    private const float OffTrailCost = 4f;

    /// <summary>More metres than any way round is long.</summary>
    private const float BlockedCost = 100f;

    /// <summary>Nearly half a doorway.</summary>
    private const float Clearance = 0.55f;

    private const int Obstacles = 1 << Layers.Default | 1 << Layers.PhysGrabObjectHinge;

    private readonly List<Vector3> marks = new(MostMarks);
    private Vector3 next;

    private static World World => World.Current;

    /// <summary>Where the trail leads at the place that <see cref="NextFrom"/> gave last. Level, and zero if he never moved.</summary>
    public Vector3 Heading { get; private set; }

    /// <summary>How far a place lies to the side of the way that <see cref="NextFrom"/> gave last.</summary>
    public float DistanceAside(Vector3 place) => MathF.Abs(Vector3.Cross(next - place, Heading).Y);

    public void Clear() => marks.Clear();

    public void Extend(Vector3 eyes)
    {
        Vector3 mark = eyes - BelowEyes * Vector3.UnitY;
        if (marks.Count > 0 && Vector3.DistanceSquared(mark, marks[^1]) < Spacing * Spacing)
            return;

        Add(mark);
    }

    /// <summary>A thing has gone where he never was: from there to where he saw it last, and through the doorway to his eyes.</summary>
    public void Join(Vector3 place, Vector3 seenPlace, Vector3 doorway, Vector3 eyes)
    {
        Add(place);
        Add(seenPlace);
        Add(doorway);
        Add(eyes);
    }

    /// <summary>
    /// Where to go next from a place, to reach the player by the shortest way that he has shown; the place itself before he has any.
    /// </summary>
    public Vector3 NextFrom(Vector3 place)
    {
        if (marks.Count == 0)
        {
            Heading = default;
            return next = place;
        }

        int last = marks.Count - 1;
        (int entry, float least) = (last, float.MaxValue);
        for (int i = last; i >= 0; i--)
        {
            float distance = Vector3.Distance(marks[i], place);
            float cost = distance * OffTrailCost + (last - i) * Spacing;
            if (cost < least && World.Physics.Ray(marks[i], place - marks[i], distance, out _, Obstacles))
                cost += BlockedCost;

            if (cost < least)
                (entry, least) = (i, cost);
        }

        Heading = Rotations.Direction((marks[Math.Min(entry + 3, last)] - marks[Math.Max(entry - 1, 0)]) with { Y = 0f });
        return next = KeepClear(marks[Math.Min(entry + 1, last)]);
    }

    private void Add(Vector3 mark)
    {
        if (marks.Count == MostMarks)
            marks.RemoveAt(0);

        marks.Add(mark);
    }

    /// <summary>Players brush past door frames, and many a load is wider than they are.</summary>
    private static Vector3 KeepClear(Vector3 mark)
    {
        using Borrowed<Collider> near = World.Borrow<Collider>();
        World.Physics.OverlapSphere(mark, Clearance, near.List, 1 << Layers.Default);
        foreach (Collider obstacle in near.List)
        {
            Vector3 away = mark - obstacle.ClosestPoint(mark);
            mark += Rotations.Direction(away) * MathF.Max(0f, Clearance - away.Length());
        }

        return mark;
    }
}
