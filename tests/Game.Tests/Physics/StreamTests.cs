namespace Morvane.Tests;

public sealed class StreamTests
{
    /// <summary>One call is a spurt; fire burns until it is put out. Both fade before they can begin again.</summary>
    [Fact]
    public void FoamDriesUpByItself_FireDoesNot()
    {
        using var game = new TestGame().Begin();
        SceneObject carrier = game.World.Templates.Add("Streams", static item =>
        {
            Streams.AddFoam(item);
            Streams.AddFire(item);
        }).Create();
        var foam = carrier.FindBelow<VexoPuke>()!;
        var fire = carrier.FindBelow<VexoZuperFlames>()!;
        foam.PukeActive(new Vector3(1f, 2f, 3f), Quaternion.Identity);
        fire.FlamesActive(Vector3.One, Quaternion.Identity);
        game.Run(0.1f);
        Assert.Equal((VexoPuke.State.Puke, VexoZuperFlames.State.Flames), (foam.state, fire.state));
        Assert.Equal(new Vector3(1f, 2f, 3f), foam.Transform.Position);
        Assert.True(foam.pukeLight.IsEnabled && foam.pukeParticles[0].IsPlaying);
        game.Run(0.5f);
        Assert.Equal((VexoPuke.State.None, VexoZuperFlames.State.Flames), (foam.state, fire.state));
        Assert.False(foam.pukeLight.IsEnabled);
        fire.FlamesInactive();
        game.Run(0.5f);
        Assert.Equal(VexoZuperFlames.State.None, fire.state);
    }
}
