namespace Morvane.Accounts;

/// <summary>Stamps, and what they buy.</summary>
public sealed partial class AccountDesk
{
    /// <summary>Nobody has been deeper: who says so has made it up.</summary>
    private const int DeepestLevel = 50;

    /// <summary>A game may have some to tell that was without a network.</summary>
    private const int MostLevelsAtOnce = 5;

    private readonly Quota levels;

    private void AddShop()
    {
        Add<Purchase, PurchaseReply>("rpcPurchaseItem", Sell);
        Add<LevelReport, LevelReply>("rpcReportLevel", ReportLevel);
    }

    private PurchaseReply Sell(Account account, Purchase purchase)
    {
        if (!offers.Value.TryGetValue(purchase.ProductID, out Offer? offer))
            return new PurchaseReply(false, "That isn't for sale.");

        List<string> owned = offer.ItemType == "Character" ? account.Inventory.characters : account.Inventory.skins;
        if (owned.Contains(offer.ItemID))
            return new PurchaseReply(false, "You have that one.");

        int missing = offer.Price - account.Wallet.GetValueOrDefault(offer.CurrencyID);
        if (missing > 0)
            return new PurchaseReply(false, $"{missing} short.");

        account.Wallet[offer.CurrencyID] = -missing;
        owned.Add(offer.ItemID);
        return new PurchaseReply(true, "It's yours.", account.Inventory);
    }

    /// <summary>Level n of a run brings n stamps, once.</summary>
    private LevelReply ReportLevel(Account account, LevelReport report)
    {
        if (report.run <= 0 || report.level is < 1 or > DeepestLevel || report.money < 0)
            throw new DeskException("Nobody believes that.", 400);

        if (IsShared && !account.WasPaid(report.run, report.level) && !levels.Take(account.Id))
            throw new DeskException("Not so fast.", 429);

        if (!account.Pay(report.run, report.level))
            return new LevelReply(0);

        if ((report.level, report.money).CompareTo((account.BestLevel, account.BestMoney)) > 0)
            (account.BestLevel, account.BestMoney) = (report.level, report.money);

        return new LevelReply(report.level);
    }

    private sealed record Purchase(string ProductID);

    private sealed record PurchaseReply(bool success, string message, Inventory? updatedInventory = null);

    private sealed record LevelReport(int run, int level, int money);

    private sealed record LevelReply(int stamps);
}
