using System.Security.Cryptography;

namespace Morvane.Accounts;

/// <summary>
/// The codes that players find. Each works once for everybody. What it gives lies in the player's own wallet, which the
/// desk can't write: so the desk keeps it for him under a receipt until his game says that it has it.
/// </summary>
public sealed partial class AccountDesk
{
    private const int TriesAMinute = 5, TriesOfOriginAMinute = 20;

    /// <summary>What former porters left behind. Gold counts in thousands.</summary>
    private static readonly Dictionary<string, CodeReward> leftBehind = new()
    {
        ["BETTERLUCK"] = new("gems", 5),
        ["UNDERTHERE"] = new("gems", 5),
        ["DOWNHERE"] = new("gems", 5),
        ["DONTLICKIT"] = new("gems", 5),
        ["LASTLOAD"] = new("coins", 3),
        ["FINDERSKEEPERS"] = new("coins", 3),
        ["STILLINBED"] = new("coins", 2),
        ["NOJUNKMAIL"] = new("removeads", 1),
    };

    /// <summary>Who guesses shall at least take his time, also if he comes as many. Friends in one house hardly notice it.</summary>
    private readonly Quota tries, triesOfOrigin;

    private void AddCodes()
    {
        Add<CodeQuestion, CodeReply>("RedeemCode", Redeem);
        Add<object, Promise[]>("rpcPromises", (account, _) =>
            [.. account.Codes.Where(static entry => entry.Value.Length > 0).Select(entry => PromiseOf(entry.Key, entry.Value))
                .OfType<Promise>()]);
        Add<ReceiptQuestion, bool>("rpcReceived", Forget);
    }

    private CodeReply Redeem(DeskVisitor visitor, Account account, CodeQuestion question)
    {
        if (!tries.Take(account.Id) || (visitor.Origin.Length > 0 && !triesOfOrigin.Take(visitor.Origin)))
            return new CodeReply(false, "Five a minute. Put the kettle on.");

        string code = question.code.Trim().ToUpperInvariant();
        if (RewardOf(code) is null)
            return new CodeReply(false, "That opens nothing.");

        if (!account.Codes.TryGetValue(code, out string? receipt))
            account.Codes[code] = receipt = RandomNumberGenerator.GetHexString(16);

        return receipt.Length > 0 && PromiseOf(code, receipt) is { } promise
            ? new CodeReply(true, "It fits.", promise)
            : new CodeReply(false, "You have used that one.");
    }

    private CodeReward? RewardOf(string code) => settings.Codes.GetValueOrDefault(code) ?? leftBehind.GetValueOrDefault(code);

    private Promise? PromiseOf(string code, string receipt) =>
        RewardOf(code) is { } reward ? new Promise(reward.rewardType, reward.amount, receipt) : null;

    private static bool Forget(Account account, ReceiptQuestion question)
    {
        string? code = account.Codes.FirstOrDefault(entry => entry.Value.Length > 0 && entry.Value == question.receipt).Key;
        if (code is null)
            return false;

        account.Codes[code] = "";
        return true;
    }

    private sealed record CodeQuestion(string code);

    private sealed record ReceiptQuestion(string receipt);

    private sealed record CodeReply(bool success, string message, Promise? codeData = null);

    private sealed record Promise(string rewardType, int amount, string receipt);
}

/// <summary>What a code gives.</summary>
/// <param name="rewardType">"gems", "coins" or "removeads".</param>
/// <param name="amount">Gold in thousands.</param>
internal sealed record CodeReward(string rewardType, int amount);

internal sealed partial class DeskSettings
{
    /// <summary>Codes of one's own, in capitals.</summary>
    public Dictionary<string, CodeReward> Codes { get; set; } = [];
}

internal sealed partial class Account
{
    /// <summary>The codes that the player has used, each with its receipt until he has what it gives.</summary>
    public Dictionary<string, string> Codes { get; set; } = [];
}
