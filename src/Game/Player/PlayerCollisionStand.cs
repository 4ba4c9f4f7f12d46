namespace Morvane;

/// <summary>Knows whether there is room for the local player to stand up, and whether he lies under something.</summary>
public sealed class PlayerCollisionStand : Component
{
    private const float CoverInterval = 0.1f;

    /// <summary>Metres above the feet. Below what hangs higher, monsters look without bending down.</summary>
    private const float HighestCover = 1.25f;

    /// <summary>Where the looks up for a ceiling begin: a body lies so high at its widest.</summary>
    private const float BackHeight = 0.4f;
    private const int Edges = 8;

    private readonly List<Collider> found = [];

    public static PlayerCollisionStand instance => World.Find<PlayerCollisionStand>();

    /// <summary>Only its size counts.</summary>
    [Authored] public CapsuleCollider Collider = null!;
    public int LayerMask;
    [Authored] public Transform TargetTransform = null!;

    /// <summary>High enough that the floor is no ceiling.</summary>
    public Vector3 Offset;
    public float setBlockedTimer;

    private float coverTimer;
    private Vector3 coveredPlace;
    private Vector3 lastPlace;
    private bool staysHere;

    /// <summary>
    /// There is a low ceiling above all of his body. An edge above his head hides nobody. It stays so until he moves, even if somebody
    /// bumps against the table.
    /// </summary>
    private bool liesUnder;

    /// <summary>Most of him lies there, and the rest follows: nobody is bitten on the threshold.</summary>
    private bool crawlsIn;

    /// <summary>He has crawled under something.</summary>
    public bool IsCovered => liesUnder || crawlsIn;

    /// <summary>Where the rest of him would lie under it too; none when he comes out, or when something stops him.</summary>
    public Vector3 WayIn { get; private set; }

    public bool CheckBlocked()
    {
        if (setBlockedTimer > 0f)
            return true;

        Vector3 foot = TargetTransform.Position + Offset;
        World.Physics.OverlapCapsule(
            foot + (Collider.Radius * Vector3.UnitY),
            foot + ((Collider.Height - Collider.Radius) * Vector3.UnitY),
            Collider.Radius, found, LayerMask);
        return found.Count > 0;
    }

    /// <summary>Away from what reaches over him, as a ledge does; none for who lies below it with all of him.</summary>
    public Vector3 FindWayOut()
    {
        Vector3 way = default, place = TargetTransform.Position;
        if (IsCovered || setBlockedTimer > 0f)
            return way;

        foreach (Collider above in found)
        {
            if (above.IsAlive())
                way += place - above.ClosestPoint(place + (Collider.Height * 0.5f * Vector3.UnitY));
        }

        return Rotations.Direction(way with { Y = 0f });
    }

    /// <summary>Whoever is put somewhere lies low until it is known how much room there is.</summary>
    public void SetBlocked()
    {
        setBlockedTimer = 0.25f;
        PlayerCollision.instance.SetCrouchCollision();
    }

    protected override void Update()
    {
        CountDown(ref setBlockedTimer);
        if (!CountDown(ref coverTimer))
            return;

        coverTimer = CoverInterval;
        LookForCover();
    }

    private void LookForCover()
    {
        const float Stirring = 0.15f, Held = 0.01f;
        Vector3 way = default, place = TargetTransform.Position;
        int covered = PlayerController.instance.Crawling ? CountCover(out way) : 0;
        bool wasCovered = liesUnder, isMostlyCovered = covered > Edges / 2;
        if (covered == Edges)
            coveredPlace = place;

        liesUnder = covered == Edges || (wasCovered && isMostlyCovered && Vector3.Distance(place, coveredPlace) < Stirring);
        Vector3 step = place - lastPlace;
        bool isHeld = WayIn != default && PlayerController.instance.moving && step.Length() < Held;
        crawlsIn = isMostlyCovered && step.Length() > Held && Vector3.Dot(step, way) >= 0f;
        staysHere = covered > 0 && !liesUnder && (staysHere || wasCovered || isHeld);
        (WayIn, lastPlace) = (liesUnder || staysHere ? default : Rotations.Direction(way), place);
    }

    private int CountCover(out Vector3 way)
    {
        way = default;
        int covered = 0;
        Vector3 back = TargetTransform.Position + (BackHeight * Vector3.UnitY);
        for (int i = 0; i < Edges; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / Edges);
            var side = new Vector3(sin, 0f, cos);
            if (!World.Physics.Ray(back + (Collider.Radius * side), Vector3.UnitY, HighestCover - BackHeight, out _, LayerMask))
                continue;

            way += side;
            covered++;
        }

        return covered;
    }
}
