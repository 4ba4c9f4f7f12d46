namespace Morvane.Accounts;

/// <summary>The products that are paid for.</summary>
public sealed partial class AccountDesk
{
    private void AddOrders() { }
}
