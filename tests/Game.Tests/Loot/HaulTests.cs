/*
 * Plays whole levels by walking, looking and pressing, and follows the money through them. `Win`
 * fills the points of a level one after another and checks the game's sums against a `Ledger`;
 * `DriveOn` then passes the truck's three stops, so that a new level runs when it returns. One
 * test repeats this pair and then reads the stored run back, the other compares host and guest.
 * Everything is read through static instances, so a game must have begun before any helper is
 * called.
 */
namespace Morvane.Tests;

/// <summary>Whole levels, won by a player who has only keys and a mouse. He is clumsy and breaks some of his finds.</summary>
public sealed class HaulTests
{
    private const int Levels = 3;

    private static RoundDirector Round => RoundDirector.instance;

    private static int Wallet => RunMoney.Wallet;

    /// <summary>
    /// Ten seeds in a long run, otherwise just seed 3.
    /// </summary>
    public static TheoryData<int> Seeds => TestGame.IsLong ? [.. Enumerable.Range(1, 10)] : [3];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void APlayerWinsThreeLevelsAndTheMoneyAddsUp(int seed)
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory("morvane");
        (int Wallet, int TotalHaul, int Level) run;
        using (TestGame game = new TestGame(seed: seed, dataPath: folder.FullName).Begin())
        {
            int atFirst = Wallet;
            for (int level = 0; level < Levels; level++)
            {
                Win(game);
                // The wallet counts thousands and `totalHaul` single dollars: a wallet that grew
                // by 12 must go with 12000. Both sums run on over the levels, hence `atFirst` is
                // read once, before the loop.
                Assert.Equal((Wallet - atFirst) * 1000, Round.totalHaul); // nothing that was handed back counts twice
                DriveOn(game);
            }

            // This must be read while the first game is up, for the static instances answer for
            // whichever game runs.
            run = ReadRun();
        }

        Assert.Equal(Levels, run.Level);
        // It gets the same folder but no seed, so equal numbers can only come from what was stored
        // there.
        using (new TestGame(dataPath: folder.FullName).Begin())
            Assert.Equal(run, ReadRun());

        folder.Delete(recursive: true);
    }

    [Fact]
    public void AGuestSeesTheSameToTheEndAndInTheNextLevel()
    {
        using TestGame game = new TestGame(players: 2, seed: 2).Begin();
        Win(game, () => AssertSameForAll(game));
        DriveOn(game);
        AssertSameForAll(game);
        Assert.Equal(1, RunManager.instance.levelsCompleted);
    }

    private static (int Wallet, int TotalHaul, int Level) ReadRun() =>
        (Wallet, RunMoney.Earned, RunManager.instance.levelsCompleted);

    /// <summary>Fills one point after another, and follows each dollar.</summary>
    internal static void Win(TestGame game, Action? afterEach = null)
    {
        var carrier = new Carrier(game);
        // Read before he moves: the ledger hears of breaks only from valuables it has taken up.
        Ledger ledger = new Ledger(game).Read();
        Assert.Equal(Round.haulGoalMax, ledger.Spawned);
        game.WalkTo(new Vector3(0f, 0f, -3f)); // out of the truck, which opens the first point
        game.Run(3f);
        while (Round.extractionPointsCompleted < Round.extractionPoints)
        {
            // Between two points there is no current one. Then the nearest idle point is next, and
            // the loop's condition says that one is left.
            ExtractionPoint point = Round.extractionPointCurrent
                ?? ExtractionPoints.Nearest(TestGame.Feet, onlyIdle: true)!;
            Assert.True(
                carrier.Open(point), $"{point.Transform.Position:0.0} stays {point.currentState}; he stands at {TestGame.Feet:0.0}.");

            // These are taken before `Fill`, which changes them; the checks below need the
            // differences.
            bool isLast = Round.extractionPointsCompleted == Round.extractionPoints - 1;
            (int taken, int spawned, int wallet) = (ledger.Taken, ledger.Spawned, Wallet);
            Assert.True(
                carrier.Fill(point),
                $"{point.currentState} with {point.haulCurrent} of {point.haulGoal}. {string.Join(", ", carrier.Mishaps)}\n{ledger}");
            game.Run(3f);

            // `Read` comes first because change arrives as new valuables, and they enter
            // `Spawned`, and so `returned`, only there.
            ledger.Read().Check();
            taken = ledger.Taken - taken;
            int returned = ledger.Spawned - spawned;
            // With a goal of 6000 and 8000 taken, 2000 come back and the wallet grows by 6. The
            // last point keeps all 8000, and the wallet grows by 8.
            Assert.Equal(isLast ? 0 : taken - point.haulGoal, returned);
            Assert.Equal(wallet + (taken - returned) / 1000, Wallet);
            afterEach?.Invoke();
        }
    }

    /// <summary>Holds the truck's screen in level, shop and lobby.</summary>
    internal static void DriveOn(TestGame game)
    {
        for (int stop = 0; stop < 3; stop++)
        {
            Level level = RunManager.instance.levelCurrent;
            Vector3 screen = TruckScreenText.instance!.Transform.Position;
            Vector3 place = new(screen.X, 0f, screen.Z - 1.6f);
            if (!game.WalkTo(place, near: 0.3f))
                game.WalkTo(place, near: 0.3f); // he ran against an open door, and now walks round it

            game.LookAt(screen);
            // The condition plays on by itself: it holds the button, waits and looks whether the
            // level has changed. A hold that has no effect is thus repeated.
            Assert.True(
                game.RunUntil(
                    () =>
                    {
                        game.Hold(DeviceKey.MouseLeft, 1.8f);
                        game.Run(3f);
                        return RunManager.instance.levelCurrent != level;
                    },
                    40f),
                $"The truck stays in {level.ResourcePath}.");
            game.Run(3f);
            game.Begin();
        }
    }

    private static void AssertSameForAll(TestGame game)
    {
        game.Run(15f); // until the truck has typed its page
        string host = Describe();
        // `Describe` reads static instances only, and this switches them to the guest. It must go
        // back to 0, since `Win` plays on as the host.
        game.Player = 1;
        Assert.Equal(host, Describe());
        game.Player = 0;

        static string Describe()
        {
            // Sorted by place, so that the order of the list doesn't matter.
            IEnumerable<string> points = Round.extractionPointList.ConvertAll(static item => item.Get<ExtractionPoint>())
                .OrderBy(static point => point.Transform.Position.X)
                .Select(static point => $"{point.currentState} {point.haulGoal} {point.tubeScreenText.Text} {point.haulGoalScreen.Text}");
            string[] lines = TruckScreenText.instance!.textMesh.Text.Replace(" (you)", "").Split("\n\n"); // one is about his own money
            return $"{RunManager.instance.levelCurrent.ResourcePath} {RunManager.instance.levelsCompleted}, wallet {Wallet}, "
                + $"goal {Round.haulGoal}, haul {Round.currentHaul}, all {Round.totalHaul}, run {RunMoney.Earned}, "
                + $"{Round.extractionPointsCompleted} of {Round.extractionPoints}: {string.Join(", ", points)}, "
                + string.Join("\n\n", lines.Where(static line => !line.Contains("pays", StringComparison.Ordinal)));
        }
    }
}
