using System.Text.Json;

namespace Morvane;

/// <summary>Where the player has his account: in this program, or with somebody whom he trusts with it.</summary>
public sealed partial class NakamaManager
{
    private const string AddressKey = "accounts address";

    /// <summary>Seconds that a server has for each answer.</summary>
    public float timeout = 5f;

    private string fault = "Failed to connect to shop service.";

    /// <summary>The server of the account, as ADDRESS[:PORT]; empty for this program. It counts from the next start.</summary>
    public string Address
    {
        get => Stored.GetString(AddressKey);
        set
        {
            if (value == Address)
                return;

            // Tickets of another desk are worth nothing.
            Stored.Set(AddressKey, value);
            PrivacyPolicyManager.Instance.Forget();
            Stored.Delete(GameConstants.AuthTokenKey);
            Stored.Delete(GameConstants.RefreshTokenKey);
            Stored.Flush();
        }
    }

    private bool NeedsConsent => Address.Length > 0 && !PrivacyPolicyManager.Instance.HasAgreed;

    /// <summary>Why there is no account, the first time that somebody asks: the game goes on without.</summary>
    public string TakeFault() => Interlocked.Exchange(ref fault, "");

    private DeskClient OpenDesk()
    {
        if (Address.Length > 0 && !NeedsConsent)
            return DeskClient.At(Address, timeout);

        string data = World.Data.Path;
        string? table = World.Resources.Read("config/ShopConfig.json", static text =>
            JsonSerializer.Deserialize<List<ShopConfig>>(text, GameConfigManager.format) is null ? null : text);
        return DeskClient.Here(
            data.Length > 0 ? Path.Combine(data, "account") : "", table ?? "[]",
            hasThread: !World.Setup.WritesAtOnce);
    }

    /// <summary>Nothing is told to a server before the player has agreed. Who only closes the question is asked again.</summary>
    private IEnumerator<Wait> AskForConsent()
    {
        IsSettled = true;
        yield return Wait.Until(static () => MainMenuOpen.IsOpen && MenuManager.instance?.currentMenuPage is not null
            && GameDirector.IsPlaying);

        PrivacyPolicyManager policy = PrivacyPolicyManager.Instance;
        (policy.asker, policy.refused) = (Address, () => Address = "");
        policy.Show(null);
        yield return Wait.Until(() => !NeedsConsent || !policy.Enable);
    }
}
