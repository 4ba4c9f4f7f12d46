namespace Morvane;

/// <summary>A sign over a doorway, read from the room that its z axis points into.</summary>
public sealed class WaySign : Component
{
    /// <summary>What is written on it shines while the way leads through this door.</summary>
    [Authored] public CanvasRoot face = null!;
    [Authored] public Picture pane = null!;
    [Authored] public Label word = null!;

    private const float ToPoint = 1f, ReadingDistance = 12f;
    private const float HalfWidth = 0.85f, HalfHeight = 0.19f;

    private LevelPoint? before;
    private LevelPoint? behind;

    /// <summary>Does the way to the goal lead through its door?</summary>
    public bool IsLit { get; private set; }

    /// <summary>Lights up if the goal is nearer behind the door than before it.</summary>
    /// <param name="goal">What the sign says.</param>
    /// <param name="lengths">The way that remains from each waypoint.</param>
    public void Follow(string goal, Dictionary<LevelPoint, float> lengths)
    {
        before ??= FindPoint(ToPoint);
        behind ??= FindPoint(-ToPoint);
        word.Text = goal;
        bool isLit = before is not null && behind is not null
            && lengths.TryGetValue(before, out float here) && lengths.TryGetValue(behind, out float there) && there < here;
        if (isLit == IsLit)
            return;

        IsLit = isLit;
        StartRoutine(Switch());
    }

    /// <summary>From the room that it is for, and not from its other end.</summary>
    public bool IsReadable(Vector3 eye)
    {
        Vector3 way = eye - Transform.Position;
        return way.LengthSquared() < ReadingDistance * ReadingDistance && Vector3.Dot(way, Transform.Forward) > 0f;
    }

    /// <summary>Two that lie opposite.</summary>
    public (Vector3 From, Vector3 To) Corners
    {
        get
        {
            Vector3 corner = Transform.Right * HalfWidth + Vector3.UnitY * HalfHeight;
            return (face.Transform.Position - corner, face.Transform.Position + corner);
        }
    }

    protected override void FirstFrame()
    {
        WayFinder.instance.signs.Add(this);
        Show(false);
    }

    /// <summary>An old tube: it blinks before it burns, and once more before it is dead.</summary>
    private IEnumerator<Wait> Switch()
    {
        bool isLit = IsLit;
        foreach (float time in (float[])[0.06f, 0.12f, 0.05f, 0.2f])
        {
            Show(!pane.IsEnabled);
            yield return Wait.Seconds(time);
            if (IsLit != isLit)
                yield break; // it was switched again
        }

        Show(IsLit);
    }

    /// <summary>A dark one is only a fanlight: who is in a hurry follows the word, however dim it is.</summary>
    private void Show(bool isLit) => pane.IsEnabled = word.IsEnabled = isLit;

    /// <summary>The waypoint at the door, on one of its sides.</summary>
    private LevelPoint? FindPoint(float side)
    {
        Vector3 place = Transform.Position with { Y = 0f } + Transform.Forward * side;
        foreach (LevelPoint point in LevelGenerator.Instance.LevelPathPoints)
        {
            if (point.ModuleConnect && Vector3.Distance(point.Transform.Position with { Y = 0f }, place) < ToPoint * 0.8f)
                return point;
        }

        return null;
    }
}
