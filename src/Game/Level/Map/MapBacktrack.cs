namespace Morvane;

/// <summary>
/// Dots that run ahead of the player: to the extraction point at work, or to the truck when there is nothing left to
/// fetch.
/// </summary>
public sealed class MapBacktrack : Component
{
    private const float Rest = 0.25f;
    private const float StepTime = 0.05f;

    /// <summary>Metres from which nobody needs it.</summary>
    private const float Near = 10f;

    [Authored] public Template pointPrefab = null!;
    public List<MapBacktrackPoint> points = [];
    public int amount = 20;

    /// <summary>Metres between two dots.</summary>
    public float spacing = 2f;

    /// <summary>Seconds between two dots.</summary>
    public float pointWait = 0.05f;
    public int currentPoint;
    public Vector3 currentPointPosition;
    public int currentPointCorner;
    public Vector3? truckDestination;
    public List<Vector3> path = [];

    private static RoundDirector Round => RoundDirector.instance;

    protected override void FirstFrame()
    {
        for (int i = 0; i < amount; i++)
        {
            SceneObject point = pointPrefab.Create(default, Quaternion.Identity, Object);
            (point.Name, point.Transform.LocalScale) = ($"Point {i}", Vector3.Zero);
            points.Add(point.Get<MapBacktrackPoint>());
        }

        StartRoutine(Run());
    }

    private IEnumerator<Wait> Run()
    {
        yield return LevelGenerator.Completion;

        yield return Wait.Seconds(0.5f);
        truckDestination = LevelGenerator.Instance.LevelPathPoints.Find(static point => point.Room is { Truck: true })?.Transform.Position;
        while (true)
        {
            if (!Map.Instance!.Active || !FindWay())
            {
                yield return Wait.Seconds(Rest);
                continue;
            }

            for (currentPoint = 0; currentPoint < amount && Walk(); currentPoint++)
            {
                ShowPoint(points[currentPoint]);
                yield return Wait.Seconds(pointWait);
            }

            while (points.Exists(static point => point.animating))
                yield return Wait.Seconds(StepTime);

            yield return Wait.Seconds(pointWait);
        }
    }

    /// <summary>False where there is nowhere to go, or hardly any way left.</summary>
    private bool FindWay()
    {
        Vector3 from = PlayerAvatar.instance.LastNavmeshPosition;
        Vector3? to = Round.allExtractionPointsCompleted ? truckDestination : Round.extractionPointCurrent?.Transform.Position;
        if (to is not { } goal)
            return false;

        Map map = Map.Instance!;
        bool isOnSameStorey = map.StoreyOf(from.Y + 1f) == map.StoreyOf(goal.Y + 1f);
        if (isOnSameStorey && Vector3.Distance(from, goal) < Near)
            return false;

        (currentPointPosition, currentPointCorner) = (from, 0);
        return World.Navigation.FindPath(from, goal, path) != PathKind.None;
    }

    /// <summary>Goes on along the corners by the distance of two dots; false at the end.</summary>
    private bool Walk()
    {
        float left = spacing;
        while (currentPointCorner < path.Count)
        {
            Vector3 corner = path[currentPointCorner];
            float distance = Vector3.Distance(currentPointPosition, corner);
            if (distance >= left)
            {
                currentPointPosition = Vector3.Lerp(currentPointPosition, corner, left / distance);
                return true;
            }

            (currentPointPosition, left) = (corner, left - distance);
            currentPointCorner++;
        }

        return false;
    }

    private void ShowPoint(MapBacktrackPoint point)
    {
        Map map = Map.Instance!;
        Vector3 over = map.OverLayerParent.Transform.Position;
        point.Show(map.IsOnPlayerLayer(currentPointPosition.Y));
        point.Transform.Position = new Vector3(
            currentPointPosition.X * map.Scale + over.X, over.Y, currentPointPosition.Z * map.Scale + over.Z);
    }
}

/// <summary>One dot, which pops up and goes again.</summary>
public sealed class MapBacktrackPoint : Component
{
    private const float Interval = 0.05f;
    private const float OtherStorey = 0.2f;

    [Authored] public MapShape spriteRenderer = null!;
    [Authored] public Curve curve = null!;
    public float speed = 0.8f;
    public float lerp;
    public bool animating;

    public void Show(bool sameLayer)
    {
        spriteRenderer.Alpha = sameLayer ? 1f : OtherStorey;
        (animating, lerp) = (true, 0f);
        StopRoutines();
        StartRoutine(Pop());
    }

    protected override void Disabled() => animating = false;

    private IEnumerator<Wait> Pop()
    {
        double last = World.Time;
        while (lerp < 1f)
        {
            yield return Wait.Seconds(Interval);
            lerp += (float)(World.Time - last) * speed;
            last = World.Time;
            Transform.LocalScale = new Vector3(curve.At(lerp));
        }

        animating = false;
    }
}
