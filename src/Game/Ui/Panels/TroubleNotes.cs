namespace Morvane;

/// <summary>Tells the player what of his can't be read or kept: one note after the other, each once. Stays with the run.</summary>
public sealed class TroubleNotes : Component
{
    /// <summary>The game runs a second time, and this one begins to keep files of its own.</summary>
    public bool isSecondWindow;

    private const float Pause = 0.5f;

    private float timer;
    private bool toldOfDamage;
    private bool toldOfKey;
    private bool toldThatStuck;

    protected override void Update()
    {
        if (!Every(Pause, ref timer) || TopCanvasManager.Instance.Popup_Error.IsActive)
            return;

        if (RunManager.IsInLevel && GameDirector.IsPlaying)
            return; // a note takes his hands, and the monsters don't wait for his OK

        if (FindTrouble() is { } trouble)
            TopCanvasManager.Instance.ShowPopupError(trouble);
    }

    private string? FindTrouble()
    {
        if (!toldOfDamage && World.Data.WasDamaged(SaveFile.Name))
        {
            toldOfDamage = true;
            return "Your saved game can't be read. It was put aside, and a new run begins.";
        }

        if (MainMenuOpen.IsOpen && Take(ref isSecondWindow))
            return "The game is open twice. What you do in this window is kept apart.";

        bool isNew = !toldThatStuck;
        toldThatStuck = World.Data.IsStuck;
        if (toldThatStuck && isNew)
            return "Your progress can't be saved. Is the disk full, or its folder read-only?";

        if (Take(ref NakamaManager.Instance.hasLostAccount))
            return "Your stamps and heads can't be read. They were put aside, so you start afresh.";

        if (toldOfKey || TolvarRelayManager.Instance?.Identity is not { } player)
            return null;

        toldOfKey = true;
        return player.Trouble switch
        {
            IdentityTrouble.Damaged => "Your key can't be read. It was put aside, and the game takes you for a new player.",
            IdentityTrouble.NotKept => "Your key can't be saved: today the game takes you for a new player. Is the disk full?",
            _ => null,
        };
    }
}
