namespace Morvane.Accounts;

/// <summary>The codes that players find.</summary>
public sealed partial class AccountDesk
{
    private void AddCodes() { }
}
