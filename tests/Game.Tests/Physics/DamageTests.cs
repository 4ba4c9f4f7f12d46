namespace Morvane.Tests;

public sealed class DamageTests
{
    private readonly HandStage stage = new();

    [Fact]
    public void AnExplosionThrowsThingsAndWallsShieldThem()
    {
        PhysGrabObject near = stage.Box(new Vector3(1f, 0.15f, 5f), new Vector3(0.3f), 1f);
        PhysGrabObject shielded = stage.Box(new Vector3(-1.2f, 0.15f, 5f), new Vector3(0.3f), 1f);
        stage.Build(new Vector3(-0.7f, 1f, 5f), wall =>
        {
            wall.Tag = Tags.Wall;
            wall.Add<BoxCollider>().Size = new Vector3(0.1f, 2f, 4f);
        });
        SceneObject canister = stage.World.Create("Props/Fuel Canister", new Vector3(0f, 0f, 5f));
        stage.Run(0.5f);
        Vector3 before = shielded.rb.Position;
        stage.Act(() => canister.Get<PhysGrabObjectImpactDetector>().DestroyObject());
        stage.Run(1.5f);
        Assert.False(canister.IsAlive());
        Assert.True(near.rb.Position.X > 2f, $"it only came to {near.rb.Position}");
        Assert.True(Vector3.Distance(before, shielded.rb.Position) < 0.05f);
    }

    [Fact]
    public void AVolumeStrikesEachThingOncePerCooldownAndTearsItFromTheHand()
    {
        PhysGrabObject held = stage.Box(new Vector3(0f, 1.55f, 2f), new Vector3(0.25f), 1f);
        stage.Hold(held);
        HurtCollider volume = Volume(held.rb.Position);
        (volume.physHitForce, volume.physDamageCooldown) = (4f, 0.5f);
        int strikes = 0;
        volume.onImpactPhysObject += () => strikes++;
        stage.Run(0.4f);
        Assert.Equal(1, strikes);
        Assert.True(stage.Beam.grabbed);

        volume.physHitForce = 6f;
        volume.Transform.Position = held.rb.Position;
        stage.Run(0.5f);
        Assert.Equal(2, strikes);
        Assert.False(stage.Beam.grabbed);
    }

    private HurtCollider Volume(Vector3 place) => stage.Build(place, item =>
    {
        item.Add<SphereCollider>().Radius = 2f;
        Explosions.AddHarmless(item);
    }).Get<HurtCollider>();
}
