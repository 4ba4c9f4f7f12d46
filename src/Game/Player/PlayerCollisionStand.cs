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

    /// <summary>He crawls, and there is a low ceiling above all of his body. An edge above his head hides nobody.</summary>
    public bool IsCovered { get; private set; }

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
        IsCovered = PlayerController.instance.Crawling && FindCover();
    }

    private bool FindCover()
    {
        Vector3 back = TargetTransform.Position + (BackHeight * Vector3.UnitY);
        for (int i = 0; i < Edges; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / Edges);
            Vector3 edge = back + (Collider.Radius * new Vector3(sin, 0f, cos));
            if (!World.Physics.Ray(edge, Vector3.UnitY, HighestCover - BackHeight, out _, LayerMask))
                return false;
        }

        return true;
    }
}
