namespace Morvane.Tests;

public sealed class SpectateTests
{
    [Fact]
    public void TheDeadLookDown_ThenWatchAFriend_AndComeBack()
    {
        using var game = new TestGame(players: 2);
        game.Begin();
        game.Player = 1;
        Camera camera = GameDirector.instance.MainCamera;
        SceneObject? home = CameraNoise.Instance.Object.Parent;
        float far = camera.Far;
        Vector3 place = PlayerAvatar.instance.Transform.Position;

        PlayerAvatar.instance.PlayerDeath(-1);
        Assert.True(game.RunUntil(() => SpectateCamera.instance.IsAlive(), 5f));
        game.Run(0.5f);
        SpectateCamera view = SpectateCamera.instance;
        Vector3 above = camera.Transform.Position - place;
        Assert.InRange(above.Y, 45f, 56f);
        Assert.True(Vector3.Dot(camera.Transform.Forward, -Vector3.UnitY) > 0.99f);
        Assert.InRange(above.Y - camera.Near, 1.6f, 2.4f); // roofs are cut away, the floor isn't

        Assert.True(game.RunUntil(() => view.CheckState(SpectateCamera.State.Normal) && view.player.IsAlive(), 5f));
        game.Run(1f);
        Assert.False(view.player!.isLocal);
        Assert.InRange(Vector3.Distance(camera.Transform.Position, view.normalTransformPivot.Position), 0.9f, 3.1f);
        Assert.Equal(far, camera.Far);

        view.StopSpectate();
        game.Run(0.1f);
        Assert.Equal(home, CameraNoise.Instance.Object.Parent);
        Assert.False(SpectateCamera.instance.IsAlive());
    }
}
