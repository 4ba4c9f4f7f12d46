namespace Morvane.Accounts;

/// <summary>What everybody may know of a player.</summary>
/// <param name="Id">His lasting id.</param>
/// <param name="Name">What he calls himself.</param>
/// <param name="BestLevel">The deepest level that he completed.</param>
/// <param name="BestMoney">What that run had earned, in thousands.</param>
public sealed record PublicCard(string Id, string Name, int BestLevel, int BestMoney)
{
    internal static PublicCard Of(Account account) => new(account.Id, account.Name, account.BestLevel, account.BestMoney);
}
