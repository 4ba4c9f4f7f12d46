namespace Morvane.Tests;

public sealed class PropShelfTests
{
    private readonly HandStage stage = new();

    public static TheoryData<string> Names => [.. LooseProps.Names];

    /// <summary>What shakes, sinks or falls over by itself was put together wrongly.</summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void APropStandsStill(string name)
    {
        SceneObject prop = stage.World.Create("Props/" + name, new Vector3(0f, 0f, 3f));
        stage.Run(2.5f);
        Rigidbody body = prop.Get<Rigidbody>();
        Assert.True(body.IsSleeping, $"moves at {body.Velocity.Length()} m/s");
        Assert.Equal(0f, body.Position.Y, 0.015f);
        Assert.True(prop.Transform.Up.Y > 0.999f, "it leans");
    }
}
