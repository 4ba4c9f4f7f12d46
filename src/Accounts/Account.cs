using System.Text.Json;

namespace Morvane.Accounts;

/// <summary>All that the desk keeps of one player.</summary>
internal sealed partial class Account
{
    public const string Stamp = "Stamp";

    /// <summary>Old runs are forgotten: nobody keeps a copy of a saved game that long to be paid twice.</summary>
    private const int MostRuns = 400;

    public string Id { get; set; } = "";

    public string Name { get; set; } = "";

    public Dictionary<string, int> Wallet { get; set; } = [];

    public Inventory Inventory { get; set; } = new();

    /// <summary>By collection and key.</summary>
    public Dictionary<string, Dictionary<string, string>> Objects { get; set; } = [];

    public List<PaidRun> PaidRuns { get; set; } = [];

    public Dictionary<string, byte[]> Files { get; set; } = [];

    public List<string> Friends { get; set; } = [];

    public int BestLevel { get; set; }

    public int BestMoney { get; set; }

    public bool WasPaid(int run, int level) => PaidRuns.Exists(paid => paid.Run == run && (paid.Levels & (1L << level)) != 0);

    /// <summary>Notes a completed level. False if it was paid before, as it is with a copied save.</summary>
    public bool Pay(int run, int level)
    {
        if (WasPaid(run, level))
            return false;

        PaidRun paid = FindRun(run);
        if (paid.Levels == 0)
            Runs++;

        paid.Levels |= 1L << level;
        Wallet[Stamp] = Wallet.GetValueOrDefault(Stamp) + level;
        return true;
    }

    private PaidRun FindRun(int run)
    {
        PaidRun? paid = PaidRuns.Find(known => known.Run == run);
        if (paid is not null)
            return paid;

        PaidRuns.Add(paid = new PaidRun { Run = run });
        if (PaidRuns.Count > MostRuns)
            PaidRuns.RemoveAt(0);

        return paid;
    }
}

/// <summary>The levels of one run that brought stamps, a bit for each.</summary>
internal sealed class PaidRun
{
    public int Run { get; set; }

    public long Levels { get; set; }
}

/// <summary>What a player owns, in the form that the game reads.</summary>
internal sealed class Inventory
{
    /// <summary>Everybody has it.</summary>
    public const string PlainHead = "Kettle";

    public Dictionary<string, int> items { get; set; } = [];

    public List<string> characters { get; set; } = [PlainHead];

    public List<string> skins { get; set; } = [];
}

/// <summary>A row of the shop's table, as far as the desk needs it.</summary>
internal sealed record Offer(string ProductID, string ItemType, string ItemID, int Price, string CurrencyID)
{
    /// <summary>The first row of the table is a header.</summary>
    public static Dictionary<string, Offer> Read(string table) =>
        (JsonSerializer.Deserialize<List<Offer>>(table) ?? []).Skip(1).ToDictionary(static offer => offer.ProductID);
}
