namespace Morvane;

/// <summary>Adds to the wallet and takes from it.</summary>
[Pending]
public sealed class IAPMoneyManager : YSingleton<IAPMoneyManager>
{
    public void AddGolds(int amount) { }

    public bool SubtractGolds(int amount) => true;

    public void AddGems(int amount) { }

    public bool SubtractGems(int amount) => true;

    public void UpdateReward(string rewardType, int rewardamount) { }
}
