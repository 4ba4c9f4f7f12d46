namespace Morvane.Accounts;

/// <summary>What the desk does when it is asked by name.</summary>
public sealed partial class AccountDesk
{
    /// <summary>Nobody has been deeper: who says so has made it up.</summary>
    private const int DeepestLevel = 50;

    private string Call(Account account, FunctionCall call) => call.Function switch
    {
        "rpcPurchaseItem" => Write(Sell(account, Read<Purchase>(call.Payload))),
        "rpcReportLevel" => Write(ReportLevel(account, Read<LevelReport>(call.Payload))),
        _ => throw new DeskException("Nobody here does that.", 404),
    };

    private PurchaseReply Sell(Account account, Purchase purchase)
    {
        if (!offers.Value.TryGetValue(purchase.ProductID ?? "", out Offer? offer))
            return new PurchaseReply(false, "That isn't for sale.");

        bool isHead = offer.ItemType == "Character";
        if ((isHead ? account.Inventory.characters : account.Inventory.skins).Contains(offer.ItemID))
            return new PurchaseReply(false, "You have that one.");

        int missing = offer.Price - account.Wallet.GetValueOrDefault(offer.CurrencyID);
        if (missing > 0)
            return new PurchaseReply(false, $"{missing} short.");

        Change(account, changed =>
        {
            changed.Wallet[offer.CurrencyID] = -missing;
            (isHead ? changed.Inventory.characters : changed.Inventory.skins).Add(offer.ItemID);
        });
        return new PurchaseReply(true, "It's yours.", accounts[account.Id].Inventory);
    }

    /// <summary>Level n of a run brings n stamps, once.</summary>
    private LevelReply ReportLevel(Account account, LevelReport report)
    {
        if (report.run <= 0 || report.level is < 1 or > DeepestLevel || report.money < 0)
            throw new DeskException("Nobody believes that.", 400);

        bool isPaid = false;
        Change(account, changed =>
        {
            isPaid = changed.Pay(report.run, report.level);
            if (isPaid && (report.level, report.money).CompareTo((changed.BestLevel, changed.BestMoney)) > 0)
                (changed.BestLevel, changed.BestMoney) = (report.level, report.money);
        });
        return new LevelReply(isPaid ? report.level : 0);
    }

    private sealed record Purchase(string? ProductID);

    private sealed record PurchaseReply(bool success, string message, Inventory? updatedInventory = null);

    private sealed record LevelReport(int run, int level, int money);

    private sealed record LevelReply(int stamps);
}
