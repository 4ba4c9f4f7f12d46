namespace Morvane.Tests;

/// <summary>Follows every dollar of a level: what it was worth, what breaks cost, what was taken and what is left.</summary>
internal sealed class Ledger(TestGame game)
{
    private readonly Dictionary<ValuableObject, int> worth = [];

    /// <summary>With each break, and what it costs.</summary>
    public event Action<ValuableObject, int>? Breaks;

    /// <summary>Dollars that came into the level, those handed back included.</summary>
    public int Spawned { get; private set; }

    /// <summary>Dollars that breaks cost.</summary>
    public int Broken { get; private set; }

    public int Taken => RoundDirector.instance.extractionPointList.Sum(static item => item.Get<ExtractionPoint>().takenHaul);

    public int Left => worth.Keys.Where(static valuable => valuable.IsAlive()).Sum(static valuable => (int)valuable.dollarValueCurrent);

    /// <summary>Takes up what is new.</summary>
    public Ledger Read()
    {
        foreach (ValuableObject valuable in game.World.FindAll<ValuableObject>())
        {
            if (!valuable.dollarValueSet || !worth.TryAdd(valuable, (int)valuable.dollarValueOriginal))
                continue;

            Spawned += (int)valuable.dollarValueOriginal;
            valuable.physGrabObject.impactDetector!.onAllBreaks += () => Note(valuable);
        }

        return this;
    }

    public void Check() => Assert.Equal(Spawned, Broken + Taken + Left);

    public override string ToString()
    {
        IEnumerable<string> left = worth.Keys.Where(static valuable => valuable.IsAlive()).Select(static valuable =>
            $"{valuable.Object.Name} {valuable.dollarValueCurrent}/{valuable.dollarValueOriginal} {valuable.physGrabObject.centerPoint:0.0} {(valuable.inStartRoom ? "in" : "")}");
        return $"spawned {Spawned}, broken {Broken}, taken {Taken}, left {Left}: {string.Join(", ", left)}";
    }

    private void Note(ValuableObject valuable)
    {
        int now = valuable.physGrabObject.dead ? 0 : (int)valuable.dollarValueCurrent;
        int loss = worth[valuable] - now;
        Broken += loss;
        worth[valuable] = now;
        Breaks?.Invoke(valuable, loss);
    }
}
