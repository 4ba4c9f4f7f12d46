namespace Morvane.Tests;

/// <summary>Extraction points at work, with valuables put down by hand.</summary>
public sealed class ExtractionTests
{
    [Fact]
    public void APointIsFilledAndPays()
    {
        using TestGame game = new TestGame(seed: 3).Begin();
        ExtractionPoint point = game.World.FindAll<ExtractionPoint>()[0];
        int wallet = VexoFunc.StatGetRunCurrency();
        point.OnClick();
        Assert.True(game.RunUntil(() => point.currentState == ExtractionPoint.State.Active));
        game.Run(3f);
        Assert.Equal(RoundDirector.instance.haulGoal, point.haulGoal);
        Fill(point);
        Assert.True(game.RunUntil(() => point.currentState == ExtractionPoint.State.Complete, 40f), $"{point.currentState} {point.haulCurrent} of {point.haulGoal}");
        game.Run(4f);
        Assert.True(VexoFunc.StatGetRunCurrency() > wallet);
    }

    /// <summary>Puts small valuables side by side onto the platform until the goal is met.</summary>
    private static void Fill(ExtractionPoint point)
    {
        List<ValuableObject> valuables = point.World.FindAll<ValuableObject>();
        valuables.Sort(static (a, b) => a.volumeType.CompareTo(b.volumeType));
        int sum = 0;
        for (int i = 0; i < valuables.Count && sum < point.haulGoal; i++)
        {
            sum += (int)valuables[i].dollarValueCurrent;
            valuables[i].physGrabObject.impactDetector!.ImpactDisable(5f);
            var place = new Vector3(i % 4 * 0.6f - 0.9f, 0.05f, i / 4 * 0.6f - 1.1f);
            valuables[i].physGrabObject.Teleport(point.Transform.PointToWorld(place), Quaternion.Identity);
        }
    }
}
