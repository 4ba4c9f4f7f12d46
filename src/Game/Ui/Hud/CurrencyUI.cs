namespace Morvane;

/// <summary>The money of the run, in thousands.</summary>
[Pending]
public sealed class CurrencyUI : VexoUI
{
    public static CurrencyUI instance => World.Find<CurrencyUI>();

    [Authored] public Label Text = null!;
    public int prevHaulValue;
    public int currentHaulValue;

    /// <summary>Shows the present amount at once.</summary>
    public void FetchCurrency() { }
}
