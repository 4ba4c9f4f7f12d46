using System.Globalization;

namespace Morvane;

/// <summary>Shows an amount of the wallet and follows its changes.</summary>
public sealed class CurrencyTools : Component
{
    public enum CurrencyType { Golds, Gems }

    public CurrencyType currencyType;
    public Label? currencyText;

    public void OnRefreshCurrency()
    {
        int amount = currencyType == CurrencyType.Gems ? GameDataStatic.Gem : RunMoney.ToDollars(RunMoney.Wallet);
        if (currencyText is not null)
            currencyText.Text = amount.ToString(CultureInfo.InvariantCulture);
    }

    public void OnUpdateCurrency(int amount) => OnRefreshCurrency();

    protected override void FirstFrame()
    {
        GameEvent change = currencyType == CurrencyType.Gems ? GameEvent.UpdateGems : GameEvent.UpdateGolds;
        EventManager.AddListener<int>(change, OnUpdateCurrency);
        OnRefreshCurrency();
    }
}
