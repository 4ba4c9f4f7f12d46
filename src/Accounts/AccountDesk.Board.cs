namespace Morvane.Accounts;

/// <summary>The who got how deep, and how he looks.</summary>
public sealed partial class AccountDesk
{
    private void AddBoard() { }
}
