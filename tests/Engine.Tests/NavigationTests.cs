namespace Morvane.Tests;

/// <summary>
/// Two rooms of 10 by 10 m, joined by a doorway of 1.1 m, with a table and a stair to a gallery. Beyond a gap of 0.7 m
/// lies a third room.
/// </summary>
public sealed class NavigationTests
{
    private static readonly Vector3 start = new(-3f, 0f, -3f);

    private readonly TestWorlds worlds = new(Register);
    private readonly List<Vector3> corners = [];

    public NavigationTests()
    {
        worlds[0].Create("Level");
        Build(start);
    }

    private Navigation Navigation => worlds[0].Navigation;

    [Theory]
    [InlineData(12f, 0f, 3f, PathKind.Complete, 0f)] // through the doorway
    [InlineData(-4f, 3f, 4f, PathKind.Complete, 3f)] // up the stairs
    [InlineData(2.5f, 1f, -2f, PathKind.Partial, 0f)] // to a table top: ends beside it
    [InlineData(12f, 0f, -12f, PathKind.Partial, 0f)] // behind the narrow gap
    public void PathLeadsAsNearAsFeetCanGo(float x, float y, float z, PathKind kind, float height)
    {
        var target = new Vector3(x, y, z);

        Assert.Equal(kind, Navigation.FindPath(start, target, corners));

        Assert.Equal(start.X, corners[0].X, 0.01f);
        Assert.Equal(height, corners[^1].Y, 0.05f);
        Assert.InRange(Vector3.Distance(corners[^1], target), 0f, kind == PathKind.Complete ? 0.1f : 8f);
        for (int i = 1; i < corners.Count; i++)
            AssertFree(corners[i - 1], corners[i]);
    }

    [Fact]
    public void NearestPointLiesOnAnyStorey_ButNeverOnFurnitureOrInWalls()
    {
        Assert.True(Navigation.Nearest(new Vector3(-4f, 2.8f, 4f), 0.5f, out Vector3 found));
        Assert.Equal(3f, found.Y, 0.01f);
        Assert.False(Navigation.Nearest(new Vector3(2.5f, 1f, -2f), 0.9f, out _));
        Assert.False(Navigation.Nearest(new Vector3(5f, 0f, 3f), 0.3f, out _));
    }

    [Fact]
    public void WhatStandsInTheDoorwayStopsEverybodyUntilItGoes()
    {
        var beyond = new Vector3(12f, 0f, 3f);
        SceneObject gate = worlds[0].Create("Gate", new Vector3(5f, 0f, 0f));
        Build(start);
        Assert.NotEqual(PathKind.Complete, Navigation.FindPath(start, beyond, corners));
        Assert.False(Navigation.Nearest(gate.Transform.Position, 0.3f, out _));

        gate.IsActive = false;
        Assert.Equal(PathKind.Complete, Navigation.FindPath(start, beyond, corners));
    }

    [Fact]
    public void ANewMeshReplacesTheOld()
    {
        Navigation.Clear();
        Assert.Equal(PathKind.None, Navigation.FindPath(start, new Vector3(12f, 0f, 3f), corners));

        Build(new Vector3(12f, 0f, -12f));

        Assert.False(Navigation.Nearest(start, 1f, out _));
    }

    [Theory]
    [InlineData(3f, 50)]
    [InlineData(25f, 20)]
    public void AgentFollowsAMovingTarget_AndStaysOnTheMesh(float speed, int framesPerSecond)
    {
        worlds.FramesPerSecond = framesPerSecond;
        NavAgent agent = Agent(start, speed);
        bool arrived = false;
        for (int frame = 0; frame < 20 * framesPerSecond && !arrived; frame++)
        {
            float drift = MathF.Min(frame * 0.5f / framesPerSecond, 2f);
            agent.SetDestination(new Vector3(12f, 0f, 2f + drift));
            arrived = !agent.HasPath;
            Assert.True(arrived || frame == 0 || agent.Velocity.Length() > 0.1f);
            worlds.RunFrame();
            Assert.True(Navigation.Nearest(agent.Transform.Position, 0.02f, out _));
            Assert.True(agent.Velocity.Length() <= speed + 0.01f);
        }

        Assert.True(arrived);
        Assert.InRange(Vector3.Distance(agent.Transform.Position, agent.Destination), 0f, 0.15f);
    }

    [Theory]
    [InlineData(-1f, 0f, 1.2f, 2f, 0f)] // in the open: round it
    [InlineData(5f, 0f, 0f, 7f, 0f)] // it fills the doorway: through it
    [InlineData(2f, 0f, 1.2f, 2f, 1.4f)] // on the goal: up to it
    public void AgentMindsWhatStandsAbout(float x, float z, float leastDistance, float goalX, float mostLeft)
    {
        NavAgent agent = Agent(new Vector3(-4f, 0f, 0f), 3f);
        Vector3 obstacle = new(x, 0f, z), goal = new(goalX, 0f, 0f);
        agent.Obstacles.Add(new Footprint(obstacle, Vector3.UnitZ, new Vector2(1f, 0.9f), 0f));
        agent.SetDestination(goal);
        for (int frame = 0; frame < 300; frame++)
        {
            agent.GoRound();
            worlds.Run(0.02f);
            Assert.True(Vector3.Distance(agent.Transform.Position, obstacle) >= leastDistance);
        }

        Assert.InRange(Vector3.Distance(agent.Transform.Position, goal), 0f, mostLeft + 0.05f);
    }

    [Fact]
    public void AgentObeysStopWarpAndSwitch()
    {
        NavAgent agent = Agent(start, 3f);
        agent.SetDestination(new Vector3(12f, 0f, 3f));
        worlds.Run(0.5f);

        agent.IsStopped = true;
        Vector3 place = agent.Transform.Position;
        worlds.Run(0.5f);
        Assert.Equal(place, agent.Transform.Position);
        Assert.True(agent.HasPath);

        Assert.True(agent.Warp(new Vector3(12f, 1f, 3f)));
        Assert.False(agent.HasPath);
        Assert.Equal(0f, agent.Transform.Position.Y, 0.01f);

        agent.IsEnabled = false;
        agent.Transform.Position = new Vector3(12f, 30f, 3f);
        agent.IsEnabled = true; // too far from the mesh
        agent.IsStopped = false;
        agent.SetDestination(start);
        worlds.Run(0.5f);
        Assert.False(agent.IsOnMesh);
        Assert.Equal(30f, agent.Transform.Position.Y);
    }

    [Fact]
    public void AgentWithoutAMeshDoesNothing()
    {
        Navigation.Clear();
        NavAgent agent = Agent(start, 3f);

        agent.SetDestination(new Vector3(12f, 0f, 3f));
        worlds.Run(0.1f);

        Assert.False(agent.HasPath);
        Assert.False(agent.Warp(start));
        Assert.Equal(start, agent.Transform.Position);
    }

    private static void Register(World world)
    {
        world.Templates.Add("Level", level =>
        {
            AddBox(level, new Vector3(5f, -0.5f, 0f), new Vector3(40f, 1f, 40f));
            foreach (float x in new[] { -5f, 5f, 15f })
                AddWallAlongZ(level, x, hasDoor: x == 5f);

            AddBox(level, new Vector3(5f, 1.5f, 5f), new Vector3(20f, 3f, 0.2f));
            AddBox(level, new Vector3(0f, 1.5f, -5f), new Vector3(10f, 3f, 0.2f));
            AddBox(level, new Vector3(7.5f, 1.5f, -5f), new Vector3(5f, 3f, 0.2f)); // leaves 0.7 m to the next
            AddBox(level, new Vector3(12.85f, 1.5f, -5f), new Vector3(4.3f, 3f, 0.2f));
            AddBox(level, new Vector3(2.5f, 0.95f, -2f), new Vector3(2f, 0.1f, 2f));
            AddBox(level, new Vector3(-3.2f, 2.9f, 4f), new Vector3(3.4f, 0.2f, 1.8f));
            for (int step = 1; step < 17; step++)
                AddBox(level, new Vector3(3f - step * 0.28f, step * 0.0882f, 4f), new Vector3(0.28f, step * 0.1765f, 1.8f));

            SceneObject door = AddBox(level, new Vector3(5f, 1f, 0f), new Vector3(0.1f, 2f, 1.1f));
            door.Add<Rigidbody>().IsKinematic = true;
        });
        world.Templates.Add("Gate", static gate => gate.Add<WayBlocker>());
        world.Templates.Add("Agent", agent => agent.Add<NavAgent>());
    }

    private static void AddWallAlongZ(SceneObject level, float x, bool hasDoor)
    {
        float gap = hasDoor ? 1.1f : 0f;
        float length = (10f - gap) / 2f, middle = (10f + gap) / 4f;
        AddBox(level, new Vector3(x, 1.5f, middle), new Vector3(0.2f, 3f, length));
        AddBox(level, new Vector3(x, 1.5f, -middle), new Vector3(0.2f, 3f, length));
    }

    private static SceneObject AddBox(SceneObject level, Vector3 center, Vector3 size)
    {
        SceneObject box = level.Child($"Box {level.Children.Count}");
        box.Transform.LocalPosition = center;
        box.Add<BoxCollider>().Size = size;
        return box;
    }

    private void Build(Vector3 from)
    {
        worlds.As(0, () =>
        {
            IEnumerator<Wait> build = Navigation.Build(from, mask: 1);
            while (build.MoveNext())
                ; // the frames don't matter here
        });
        Assert.True(Navigation.IsBuilt);
    }

    private NavAgent Agent(Vector3 position, float speed)
    {
        NavAgent agent = worlds[0].Create("Agent", position).Get<NavAgent>();
        agent.Speed = speed;
        agent.Acceleration = speed * 4f;
        return agent;
    }

    /// <summary>All along a level way there is a floor under the feet.</summary>
    private void AssertFree(Vector3 from, Vector3 to)
    {
        for (float share = 0f; share <= 1f && from.Y == to.Y; share += 0.05f)
            Assert.True(Navigation.Nearest(Vector3.Lerp(from, to, share), 0.1f, out _));
    }
}
