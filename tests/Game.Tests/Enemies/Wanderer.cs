namespace Morvane.Tests;

/// <summary>A player who walks or runs from one chance place to the next, and stands about in between.</summary>
/// <param name="game">Whose player he is, whenever he steps.</param>
/// <param name="leader">Whom he stays near; null for nobody.</param>
internal sealed class Wanderer(TestGame game, Func<Vector3>? leader = null)
{
    private readonly List<Vector3> way = [];
    private double until;

    /// <summary>Call it in every frame, while this player plays.</summary>
    public void Step()
    {
        PlayerAvatar.instance.playerHealth.godMode = true;
        if (way.Count == 0)
        {
            if (game.World.Time > until)
                SetOut();
        }
        else if (game.World.Time > until)
        {
            Rest();
        }
        else if (TestGame.FlatDistance(way[0]) < 0.4f)
        {
            way.RemoveAt(0);
            GoOn();
        }
        else
        {
            game.Steer(way[0], andUp: false);
        }
    }

    private void SetOut()
    {
        const float Near = 15f;
        List<LevelPoint> points = LevelGenerator.Instance.LevelPathPoints;
        if (leader?.Invoke() is { } place)
            points = points.FindAll(point => Vector3.Distance(point.Transform.Position, place) < Near);

        if (points.Count == 0)
            return;

        game.World.Navigation.FindPath(TestGame.Feet, points[game.World.Random.Range(0, points.Count)].Transform.Position, way);
        game.Press(DeviceKey.W);
        if (game.World.Random.Range(0, 4) == 0)
            game.Press(DeviceKey.LeftShift);

        GoOn();
    }

    private void GoOn()
    {
        if (way.Count == 0)
            Rest();
        else
            until = game.World.Time + 3f + TestGame.FlatDistance(way[0]);
    }

    private void Rest()
    {
        way.Clear();
        game.Release(DeviceKey.W);
        game.Release(DeviceKey.LeftShift);
        until = game.World.Time + game.World.Random.Range(1f, 6f);
    }
}
