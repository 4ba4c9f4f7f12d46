namespace Morvane.Tests;

public sealed class LiftTests
{
    /// <summary>From this mass on, one player can only drag a thing.</summary>
    private const float TooHeavy = 3f;

    /// <summary>Who plays alone for the first time needs no friend for the bill, and may miss or break a fifth.</summary>
    [Theory]
    [InlineData("Manor")]
    [InlineData("IceStation")]
    public void TheFirstBillsArePaidByWhatOneLiftsAlone(string level)
    {
        for (int seed = 1; seed <= (TestGame.IsLong ? 20 : 4); seed++)
        {
            using var game = new TestGame(level, seed);
            RunManager.instance.levelsCompleted = seed % 2;
            game.Begin();
            float liftable = game.World.FindAll<ValuableObject>()
                .Where(static loot => loot.physAttributePreset.mass < TooHeavy).Sum(static loot => loot.dollarValueCurrent);
            Assert.InRange(RoundDirector.instance.haulGoal * 1.2f, 1f, liftable);
        }
    }

    /// <summary>Doors leave 1.22 m, with room to spare for who pulls.</summary>
    [Fact]
    public void LootFitsThroughDoors()
    {
        const float Widest = 1.02f, Highest = 2f;
        var stage = new HandStage();
        List<string> faults = [];
        IEnumerable<Template> large = stage.World.Resources.All<Level>("Level/")
            .SelectMany(static level => level.ValuablePresets)
            .SelectMany(static kinds => (Template[])
                [.. kinds.medium, .. kinds.big, .. kinds.wide, .. kinds.tall, .. kinds.veryTall]);
        foreach (Template kind in large.Distinct())
        {
            PhysGrabObject thing = stage.World.Room.Create(kind.Path, new Vector3(0f, 0.02f, 3f)).Get<PhysGrabObject>();
            stage.Run(0.04f);
            float[] sides = [thing.boundingBox.X, thing.boundingBox.Y, thing.boundingBox.Z];
            bool stands = MathF.Min(sides[0], sides[2]) <= Widest && sides[1] <= Highest;
            Array.Sort(sides);
            if (!stands && sides[1] > Widest)
                faults.Add($"{thing.Object.Name} {thing.boundingBox}");

            thing.Object.Destroy();
        }

        Assert.Empty(faults);
    }
}
