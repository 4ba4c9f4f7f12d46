namespace Morvane.Tests;

/// <summary>On the ride between two addresses there is nothing to do but to clean the truck.</summary>
public sealed class CleaningTests
{
    [Theory]
    [InlineData(Interaction.InteractionType.VacuumCleaner, 2, 12f)]
    [InlineData(Interaction.InteractionType.Duster, 1, 12f)]
    [InlineData(Interaction.InteractionType.Picker, 3, 4f)]
    [InlineData(Interaction.InteractionType.Sledgehammer, 1, 6f)]
    public void EachKindOfDirtGoesByTheUseKey(Interaction.InteractionType kind, int count, float patience)
    {
        using TestGame game = new TestGame("Lobby").Begin();
        game.Run(3f);
        List<CleanSpotIdentifier> spots = game.World.FindAll<CleanSpotIdentifier>().FindAll(spot => spot.InteractionType == kind);
        Assert.Equal(count, spots.Count);

        Interaction mark = spots[0].Object.FindBelow<Interaction>()!;
        game.WalkTo(mark.Transform.Position with { Y = 0f }, near: 1.1f);
        game.LookAt(mark.Transform.Position);
        game.Run(0.14f); // roaches don't wait
        Assert.Equal(kind, ToolController.instance.CurrentInteractionType);
        Assert.Null(ToolController.instance.CurrentObject);

        game.Press(DeviceKey.E);
        Assert.True(game.RunUntil(() => !mark.Object.IsActiveInTree, patience));
        game.Release(DeviceKey.E);
        game.Run(1.5f);
        Assert.Null(ToolController.instance.CurrentObject);
    }
}
