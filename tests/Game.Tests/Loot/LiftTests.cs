/*
 * Checks how much loot a lone player can move, whether it passes doors, and what blows cost. The
 * bill test builds whole levels; the others put single things on a `HandStage`, run it for a
 * moment and measure or count. The tests with blows first send each thing through `MakeBreakable`,
 * because new loot is protected for a while and would come through unharmed.
 */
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
            // Odd seeds play as if one level were done, even ones as the first. It is set before
            // `Begin`, so that the level starts with this count.
            RunManager.instance.levelsCompleted = seed % 2;
            game.Begin();
            float liftable = game.World.FindAll<ValuableObject>()
                .Where(static loot => loot.physAttributePreset.mass < TooHeavy).Sum(static loot => loot.dollarValueCurrent);
            // A bill of 10000 asks for 12000 in light loot. The lower bound of 1 catches a goal of
            // zero, which any loot would cover.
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
            // Upright, the narrower of the two level sides must pass, and the height. This needs
            // the sides by axis, so it comes before the sort.
            bool stands = MathF.Min(sides[0], sides[2]) <= Widest && sides[1] <= Highest;
            Array.Sort(sides);
            // Tipped over, a thing goes through lengthwise, and its two smaller sides count. One
            // of 0.9 by 2.4 by 0.8 is too high to stand, but its middle side, 0.9, fits.
            if (!stands && sides[1] > Widest)
                faults.Add($"{thing.Object.Name} {thing.boundingBox}");

            thing.Object.Destroy();
        }

        Assert.Empty(faults);
    }

    /// <summary>Let go from a hand's breadth, and touching a wall at walking pace. A fall from the hand of a standing man costs.</summary>
    [Theory]
    [InlineData(0.12f, 0f, true)]
    [InlineData(0.12f, 2.8f, true)]
    [InlineData(1.6f, 0f, false)]
    public void OnlyAHardBlowCosts(float height, float speed, bool keepsPrice)
    {
        var stage = new HandStage();
        // The wall is 1 m thick around 4.6, so its face is at 4.1.
        stage.Build(new Vector3(0f, 2f, 4.6f), static wall => wall.Add<BoxCollider>().Size = new Vector3(10f, 4f, 1f));
        List<string> harmed = [];
        string[] names =
            ["01 Tiny/Figurine", "01 Tiny/Vial", "02 Small/Vase", "02 Small/Teapot", "02 Small/Core Sample", "03 Medium/Painting"];
        foreach (string name in names)
        {
            SceneObject item = stage.World.Room.Create("Valuables/" + name, new Vector3(0f, height, 3.2f));
            PhysGrabObjectImpactDetector detector = MakeBreakable(stage, item);
            detector.onAllBreaks += () => harmed.Add($"{name} at {detector.VelocityBeforeBlow:0.0}");
            // The speed is renewed only up to 3.75. From there the thing flies freely, and the
            // blow is not a push that goes on. A thing that broke is left alone.
            stage.Run(1.5f, () =>
            {
                if (detector.IsAlive() && detector.rb.Position.Z < 3.75f)
                    detector.rb.Velocity = detector.rb.Velocity with { Z = speed };
            });
            if (item.IsAlive())
                item.Destroy();
        }

        // To keep the price, all six must stay whole; in the other case one harmed thing is
        // enough.
        Assert.True(keepsPrice == (harmed.Count == 0), string.Join('\n', harmed));
    }

    /// <summary>From chest height onto a hard floor, however it lands: its corners touch down one after the other.</summary>
    [Theory]
    [InlineData("01 Tiny/Figurine", 0.08f, 0.3f)]
    [InlineData("02 Small/Vase", 0.08f, 0.3f)]
    [InlineData("02 Small/Teapot", 0.08f, 0.3f)]
    [InlineData("02 Small/Core Sample", 0.08f, 0.3f)]
    [InlineData("01 Tiny/Ring Box", 0f, 0.04f)]
    [InlineData("02 Small/Mantel Clock", 0f, 0.04f)]
    public void ChinaSuffersFromAFallAndWoodHardly(string name, float least, float most)
    {
        const float Chest = 1.2f;
        const int Falls = 5;
        var stage = new HandStage();
        float lost = 0f;
        for (int i = 0; i < Falls; i++)
        {
            // Each fall starts at another tilt and turn, from none up to 32, 160 and 20 degrees.
            SceneObject item = stage.World.Room.Create(
                "Valuables/" + name, new Vector3(0f, Chest, 3f), Rotations.FromAngles(new Vector3(8f * i, 40f * i, 5f * i)));
            ValuableObject valuable = MakeBreakable(stage, item).valuableObject!;
            // Set after `MakeBreakable`, and both alike, so that the loss is a plain share: 850
            // left adds 0.15.
            valuable.dollarValueOriginal = valuable.dollarValueCurrent = 1000f;
            stage.Run(1.5f);
            lost += 1f - valuable.dollarValueCurrent / valuable.dollarValueOriginal;
            item.Destroy();
        }

        // The mean of five falls counts; a single one may lie outside.
        Assert.InRange(lost / Falls, least, most);
    }

    /// <summary>It is as if it had been there for a while.</summary>
    private static PhysGrabObjectImpactDetector MakeBreakable(HandStage stage, SceneObject item)
    {
        // The thing runs briefly first, so that what it sets at its start doesn't undo the values
        // below.
        stage.Run(0.02f);
        var detector = item.Get<PhysGrabObjectImpactDetector>();
        (detector.indestructibleSpawnTimer, detector.impulseTimerDeactivateImpacts) = (0f, 0f);
        detector.valuableObject!.dollarValueSet = true;
        detector.physGrabObject.ResetIndestructible();
        return detector;
    }
}
