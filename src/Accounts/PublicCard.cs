namespace Morvane.Accounts;

/// <summary>What everybody may know of a player.</summary>
/// <param name="Id">His lasting id.</param>
/// <param name="Name">What he calls himself.</param>
/// <param name="BestLevel">The deepest level that he completed.</param>
/// <param name="BestMoney">What that run had earned, in thousands.</param>
public sealed record PublicCard(string Id, string Name, int BestLevel, int BestMoney)
{
    /// <summary>The names of what he wears.</summary>
    public string Head { get; init; } = "";

    public string Coat { get; init; } = "";

    /// <summary>One of the colours that players choose from.</summary>
    public int Color { get; init; }

    /// <summary>How often he was the last one standing.</summary>
    public int Crowns { get; init; }

    public int Runs { get; init; }

    /// <summary>His clan; empty for none.</summary>
    public string Group { get; init; } = "";

    internal static PublicCard Of(Account account) => new(account.Id, account.Name, account.BestLevel, account.BestMoney)
    {
        Head = account.Head,
        Coat = account.Coat,
        Color = account.Color,
        Crowns = account.Crowns,
        Runs = account.Runs,
        Group = account.Group,
    };
}
