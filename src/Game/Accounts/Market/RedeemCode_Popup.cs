namespace Morvane;

/// <summary>The answer to a code.</summary>
public sealed class RedeemCodeResponse
{
    public bool success;
    public string message = "";
    public CodeDataReward? codeData;
}

/// <summary>What a code gives: "coins" in thousands, "gems" or "removeads".</summary>
public sealed class CodeDataReward
{
    public string rewardType = "";
    public int amount;

    /// <summary>Tells this reward from others like it.</summary>
    public string receipt = "";
}

/// <summary>Takes codes that were found somewhere.</summary>
public sealed class RedeemCode_Popup : PanelController
{
    private const string Vowels = "AEIOU";

    [Authored] public MenuTextField CodeInput = null!;

    /// <summary>A code is on its way.</summary>
    public bool isExchanging;

    private string filledIn = "";

    /// <summary>
    /// Found codes have a vowel. Those of friends have none, but may stand behind a word that has, or before an @; and one that was
    /// read wrongly still has its digits or its dash.
    /// </summary>
    public static bool IsFoundCode(string code) =>
        CanBeFound(code) && !code.Any(char.IsAsciiDigit) && code.Trim() is not [.., '-', _, _, _, _];

    /// <summary>Opens it over whatever is shown, with a code filled in.</summary>
    public static void Open(string code)
    {
        GameCanvasManager canvas = GameCanvasManager.Instance;
        canvas.LoadPopup(canvas.World.Templates["Ui/Panels/RedeemCode_Popup"]).Get<RedeemCode_Popup>().filledIn = code;
    }

    /// <summary>A server's own code may look like a friend's that was misread: only its desk can tell.</summary>
    /// <param name="code">What was typed.</param>
    /// <param name="otherwise">The desk gives nothing for it.</param>
    public static void Try(string code, Action otherwise)
    {
        if (!CanBeFound(code) || NakamaManager.Instance.GetConnection().Client is not { } desk)
        {
            otherwise();
            return;
        }

        PromisedRewards rewards = PromisedRewards.Instance;
        desk.Call<RedeemCodeResponse?>(rewards, "RedeemCode", new { code = code.ToUpperInvariant() }, Answer, _ => otherwise());

        void Answer(RedeemCodeResponse? result)
        {
            if (result is { success: true, codeData: { } reward })
                rewards.Take(reward);
            else
                otherwise();
        }
    }

    public void ExchangeCode()
    {
        if (isExchanging)
            return;

        string code = CodeInput.text.Trim();
        if (code.Length == 0)
        {
            TopCanvasManager.Instance.ShowTip("The conversion code cannot be empty");
            return;
        }

        isExchanging = true;
        OnRedeemCode(code);
    }

    public void OnRedeemCode(string code)
    {
        if (NakamaManager.Instance.GetConnection().Client is { } client)
        {
            PromisedRewards asker = PromisedRewards.Instance; // who closes this meanwhile gets his reward all the same
            client.Call<RedeemCodeResponse?>(
                asker, "RedeemCode", new { code = code.ToUpperInvariant() }, OnRedeemCodeSuccess,
                refusal => OnRedeemCodeError(refusal.Message));
        }
        else
        {
            OnRedeemCodeError("Nobody is there to look at it.");
        }
    }

    public void OnRedeemCodeSuccess(RedeemCodeResponse? result)
    {
        isExchanging = false;
        if (result is null)
        {
            Log.Warning("The desk returned nothing for a code.", this);
            TopCanvasManager.Instance.ShowTip("Server did not return any result.");
            return;
        }

        if (result is { success: true, codeData: { rewardType.Length: > 0, amount: > 0 } reward })
        {
            Log.Info($"Redeem Successful: {result.message} {reward.amount} {reward.rewardType}", this);
            PromisedRewards.Instance.Take(reward);
            return;
        }

        Log.Warning("Redeem Failed: " + result.message, this);
        TopCanvasManager.Instance.ShowTip(result.success ? "Server did not return any result." : result.message);
    }

    public void OnRedeemCodeError(string error)
    {
        isExchanging = false;
        Log.Warning("Error redeeming code: " + error, this);
        TopCanvasManager.Instance.ShowTip(error);
    }

    private static bool CanBeFound(string code) => !code.Contains('@') && !Invitation.TryRead(code, out _)
        && code.Any(static letter => Vowels.Contains(char.ToUpperInvariant(letter)));

    protected override void FirstFrame()
    {
        CodeInput.SetText(filledIn);
        CodeInput.Focus(); // Enter tries it
        isExchanging = false;
    }

    protected override void Update()
    {
        if (IsGivenUp)
            Hide();
    }
}
