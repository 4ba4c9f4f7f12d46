namespace Morvane;

/// <summary>
/// What the desk holds for the player's wallet. It keeps it until it hears that it has arrived, so nothing is lost or comes
/// twice if the program ends in between.
/// </summary>
public sealed class PromisedRewards : YSingleton<PromisedRewards>
{
    private static DeskClient? Client => NakamaManager.Instance.GetConnection().Client;

    /// <summary>Puts a reward into the wallet and tells the desk.</summary>
    public void Take(CodeDataReward reward)
    {
        IAPMoneyManager.Instance.UpdateReward(reward.rewardType, reward.amount, reward.receipt);
        Client?.Call<bool>(this, "rpcReceived", new { reward.receipt }, static _ => { }, Warn);
    }

    protected override void FirstFrame()
    {
        Object.RunsWhileHalted = true;
        StartRoutine(FetchWhatIsLeft());
    }

    private IEnumerator<Wait> FetchWhatIsLeft()
    {
        while (Client is null)
            yield return Wait.NextFrame;

        Client.Call<CodeDataReward[]>(this, "rpcPromises", new { }, rewards =>
        {
            foreach (CodeDataReward reward in rewards)
                Take(reward);
        }, Warn);
    }

    private void Warn(DeskException refusal) => Log.Warning(refusal.Message, this);
}
