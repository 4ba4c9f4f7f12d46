namespace Morvane.Tests;

/// <summary>Whole levels, won by a player who has only keys and a mouse.</summary>
public sealed class HaulTests
{
    private static readonly bool isLong = Environment.GetEnvironmentVariable("MORVANE_LONG") == "1";

    private static RoundDirector Round => RoundDirector.instance;

    /// <summary>With MORVANE_LONG=1, ten runs of three levels. He is clumsy and loses some.</summary>
    public static TheoryData<int> Seeds => isLong ? [.. Enumerable.Range(1, 10)] : [3, 10];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void APlayerWinsLevelsAndTheMoneyAddsUp(int seed)
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory("morvane");
        int wallet;
        using (TestGame game = new TestGame(seed: seed, dataPath: folder.FullName).Begin())
        {
            for (int level = 0; level < (isLong ? 3 : 1); level++)
            {
                Win(game);
                DriveOn(game);
            }

            wallet = VexoFunc.StatGetRunCurrency();
        }

        using (new TestGame(dataPath: folder.FullName).Begin())
            Assert.Equal(wallet, VexoFunc.StatGetRunCurrency());

        folder.Delete(recursive: true);
    }

    private static void Win(TestGame game)
    {
        var carrier = new Carrier(game);
        game.WalkTo(new Vector3(0f, 0f, -3f)); // out of the truck, which opens the first point
        game.Run(3f);
        while (Round.extractionPointsCompleted < Round.extractionPoints)
        {
            ExtractionPoint point = Round.extractionPointCurrent
                ?? VexoFunc.ExtractionPointGetNearestNotActivated(TestGame.Feet)!;
            Assert.True(carrier.Open(point), $"{point.Transform.Position:0.0} stays {point.currentState}.");

            bool isLast = Round.extractionPointsCompleted == Round.extractionPoints - 1;
            (int taken, int wallet) = (Round.totalHaul, VexoFunc.StatGetRunCurrency());
            Assert.True(
                carrier.Fill(point),
                $"{point.currentState} with {point.haulCurrent} of {point.haulGoal}. {string.Join(", ", carrier.Mishaps)}");
            game.Run(3f);

            taken = Round.totalHaul - taken;
            Assert.Equal(wallet + (isLast ? taken : point.haulGoal) / 1000, VexoFunc.StatGetRunCurrency());
            int returned = game.World.FindAll<SurplusValuable>().Sum(static money => money.Object.Get<ValuableObject>().dollarValueOverride);
            Assert.True(isLast || returned >= taken - point.haulGoal);
        }
    }

    /// <summary>Holds the truck's screen in level, shop and lobby.</summary>
    private static void DriveOn(TestGame game)
    {
        for (int stop = 0; stop < 3; stop++)
        {
            Level level = RunManager.instance.levelCurrent;
            Vector3 screen = TruckScreenText.instance.Transform.Position;
            game.WalkTo(new Vector3(screen.X, 0f, screen.Z - 1.6f), near: 0.3f);
            game.LookAt(screen);
            Assert.True(
                game.RunUntil(
                    () =>
                    {
                        game.Hold(DeviceKey.MouseLeft, 1.8f);
                        game.Run(3f);
                        return RunManager.instance.levelCurrent != level;
                    },
                    40f),
                $"The truck stays in {level.ResourcePath}: {TruckScreenText.instance.textMesh.Text}");
            game.Run(3f);
            game.Begin();
        }
    }
}
