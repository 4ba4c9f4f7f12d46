namespace Morvane;

/// <summary>Turns a part of the model after the nearest player: it has no eyes, but it listens.</summary>
public sealed class Eavesdropper : Component
{
    private const float LookInterval = 0.3f;

    /// <summary>Turns about its own y.</summary>
    [Authored] public Transform part = null!;

    /// <summary>Metres at which it notices somebody.</summary>
    public float range = 6f;

    /// <summary>Degrees to either side.</summary>
    public float widest = 110f;

    private PlayerAvatar? heard;
    private float timer;
    private float turn;

    protected override void Update()
    {
        if (Every(LookInterval, ref timer))
            heard = PlayerSight.NearestWithin(range, part.Position);

        float wanted = heard.IsAlive() ? AngleTo(heard.Transform.Position) : 0f;
        if (MathF.Abs(wanted - turn) < 0.1f)
            return;

        turn = Easing.Ease(turn, wanted, 1.5f, Delta);
        part.LocalAngles = new Vector3(0f, turn, 0f);
    }

    /// <summary>Seen from what it stands on. Who goes round behind it sees it snap back to the other side.</summary>
    private float AngleTo(Vector3 place)
    {
        Vector3 way = Vector3.Transform(place - part.Position, Quaternion.Conjugate(part.Object.Parent!.Transform.Rotation));
        return Math.Clamp(MathF.Atan2(way.X, way.Z) * (180f / MathF.PI), -widest, widest);
    }
}
