namespace Morvane.Tests;

/// <summary>What a player does at keyboard and mouse.</summary>
internal sealed partial class TestGame
{
    /// <summary>Of the mouse.</summary>
    public const float CountsPerDegree = 1f / 0.069f;

    private readonly List<Vector3> way = [];

    /// <summary>Counts of the mouse in a frame: a quick hand, but no jump.</summary>
    public float FastestMouse { get; set; } = 400f;

    public static Vector3 Feet => PlayerController.instance.Transform.Position;

    public static Transform Eyes => GameDirector.instance.MainCamera.Transform;

    public void Press(DeviceKey key) => World.Input.Press(key);

    public void Release(DeviceKey key) => World.Input.Release(key);

    public void Tap(DeviceKey key)
    {
        Press(key);
        Release(key);
        Run(0.06f);
    }

    public void Hold(DeviceKey key, float seconds)
    {
        Press(key);
        Run(seconds);
        Release(key);
    }

    /// <summary>Turns the view to a place with the mouse, within a degree.</summary>
    public bool LookAt(Vector3 place) => RunUntil(() => !Steer(place, andUp: true), 3f);

    /// <summary>Walks along the walkable mesh; false when there is no way, or when something stops the player.</summary>
    /// <param name="place">Where to.</param>
    /// <param name="near">Metres at which he has arrived.</param>
    /// <param name="eachFrame">Looks on meanwhile.</param>
    /// <param name="goesOn">Ends the walk when it is false.</param>
    public bool WalkTo(Vector3 place, float near = 0.5f, Action? eachFrame = null, Func<bool>? goesOn = null)
    {
        if (World.Navigation.FindPath(Feet, place, way) == PathKind.None)
            return false;

        Press(DeviceKey.W);
        bool hasArrived = way.TrueForAll(corner => WalkStraight(corner, corner == way[^1] ? near : 0.4f, eachFrame, goesOn));
        Release(DeviceKey.W);
        Run(0.3f);
        return hasArrived;
    }

    /// <summary>Walks as one does with both hands full: turns before he goes, and minds what he carries.</summary>
    /// <param name="place">Where to.</param>
    /// <param name="follows">Ends the walk when it is false.</param>
    /// <param name="near">Metres at which he has arrived.</param>
    public bool CarryTo(Vector3 place, Func<bool> follows, float near = 0.5f)
    {
        if (World.Navigation.FindPath(Feet, place, way) == PathKind.None)
            return false;

        float usual = FastestMouse;
        FastestMouse = MathF.Min(usual, 60f);
        bool hasArrived = way.TrueForAll(corner =>
        {
            float arrival = corner == way[^1] ? near : 0.3f;
            if (FlatDistance(corner) < arrival)
                return true;

            RunUntil(() => !Steer(corner, andUp: false), 2f);
            Press(DeviceKey.W);
            bool isThere = WalkStraight(corner, arrival, goesOn: follows);
            Release(DeviceKey.W);
            return isThere;
        });
        FastestMouse = usual;
        Run(0.3f);
        return hasArrived;
    }

    /// <summary>Never stops, and turns to the next corner well before he has reached this one.</summary>
    public bool HurryAlong(List<Vector3> corners, Action eachFrame)
    {
        Press(DeviceKey.W);
        bool hasArrived = corners.TrueForAll(corner => WalkStraight(corner, 0.6f, eachFrame));
        Release(DeviceKey.W);
        return hasArrived;
    }

    private bool WalkStraight(Vector3 corner, float near, Action? eachFrame = null, Func<bool>? goesOn = null)
    {
        float patience = 3f + FlatDistance(corner);
        bool goes = true;
        return RunUntil(
            () =>
            {
                eachFrame?.Invoke();
                Steer(corner, andUp: false);
                goes = goesOn is null || goesOn();
                return !goes || FlatDistance(corner) < near;
            },
            patience) && goes;
    }

    public static float FlatDistance(Vector3 place) => ((place - Feet) with { Y = 0f }).Length();

    /// <summary>Moves the mouse towards a place; false when the view rests on it.</summary>
    public bool Steer(Vector3 place, bool andUp)
    {
        Vector3 way = Rotations.ToAngles(Rotations.Look(place - Eyes.Position, Vector3.UnitY));
        Vector3 now = Rotations.ToAngles(CameraAim.Instance.playerAim);
        float right = Easing.DeltaAngle(now.Y, way.Y);
        float down = andUp ? Easing.DeltaAngle(now.X, way.X) : 0f;
        World.Input.Look = Vector2.Clamp(
            new Vector2(right, -down) * CountsPerDegree, new Vector2(-FastestMouse), new Vector2(FastestMouse));
        return MathF.Abs(right) > 1f || MathF.Abs(down) > 1f;
    }
}
