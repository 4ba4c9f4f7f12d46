namespace Morvane;

/// <summary>
/// Whom players have held or driven off comes back angry: its eyes are red, it comes for who has done it, and the first hand or blow only
/// provokes it. Then no hand holds it for a while: he had better step aside. Whom they have driven off has a kind that is angry in the
/// next levels, too, until it has struck him.
/// </summary>
public sealed partial class EnemyParent
{
    /// <summary>
    /// How often players have driven it off in this level, and 1 more for a grudge from before, or where they had only held it at first.
    /// Every client knows.
    /// </summary>
    public int defeats;

    /// <summary>It was driven off, and hasn't come again since: others come first. On the master.</summary>
    public bool IsBeaten { get; private set; }

    /// <summary>It has shaken off a hand or a blow since it has come. On the master.</summary>
    private bool isProvoked;

    /// <summary>The id of who has held it since it has come. On the master.</summary>
    private string? tamer;

    /// <summary>While they have their rest from it, it is the same defeat, however often they strike after it. On the master.</summary>
    private double beatenUntil;

    /// <summary>The id of who has driven it off last, if anybody knows. On the master.</summary>
    private string victor = "";

    /// <summary>Who has driven it off last, if he can be hunted.</summary>
    public PlayerAvatar? FindVictor(List<PlayerAvatar> prey) => defeats > 0 ? prey.Find(player => player.steamID == victor) : null;

    /// <summary>It has struck somebody. If that is who has driven it off, its kind begins the next level in peace.</summary>
    public void TakeRevenge(PlayerAvatar victim)
    {
        if (victim.steamID == victor)
            RunManager.instance.grudges.Remove(enemyName);
    }

    /// <summary>It was felled, and gets up: it goes for whoever that was. False when it has had enough. For the master.</summary>
    public bool ShakesOff()
    {
        const float Reach = 15f;
        PlayerAvatar? feller = Enemy.StateStunned.feller;
        feller = feller.IsAlive() && !feller.isDisabled ? feller : PlayerSight.NearestWithin(Reach, Enemy.CenterTransform.Position);
        return IsProvokedBy(feller);
    }

    /// <summary>
    /// Somebody is strong enough to hold it. Who did so before shall not find the same toy again: it is out of his hands at once, and goes
    /// for him. Of a pack it would be too much. For the master.
    /// </summary>
    public bool SlipsFrom(PlayerAvatar holder)
    {
        const float FirmHold = 0.5f;
        if (Enemy.Controller is ISwarmUnit)
            return false;

        if (Enemy.Rigidbody.grabTimeCurrent > FirmHold)
            tamer = holder.steamID;

        return !Enemy.Stunned && IsProvokedBy(holder); // while it lies, anybody may take it
    }

    /// <summary>It is driven off, and nobody is hunted for so many seconds. For the master.</summary>
    public void AdmitDefeat(float rest)
    {
        if (World.Time >= beatenUntil)
            (defeats, isProvoked) = (defeats + 1, false);

        IsBeaten = true;
        beatenUntil = World.Time + rest;
        victor = Enemy is { HasStateStunned: true, StateStunned.feller: { } feller } && feller.IsAlive() ? feller.steamID : "";
        if (Enemy.Controller is not ISwarmUnit) // a whole pack that takes two blows each would be too much
            RunManager.instance.grudges[enemyName] = victor;
    }

    private bool IsProvokedBy(PlayerAvatar? player)
    {
        const float Fury = 4f;
        bool canBearIt = player?.playerHealth.health > PlayerHealth.BadlyHurt; // whom its next blow could kill has won
        if (defeats == 0 || isProvoked || World.Time < beatenUntil || !canBearIt)
            return false;

        isProvoked = true;
        player!.truce.Break(); // he has laid hands on it
        Enemy.Controller.TurnOn(player);
        if (Enemy.HasRigidbody)
            Enemy.Rigidbody.SlipAway(Fury);

        return true;
    }

    /// <summary>It goes, and remembers who has held it. For the master.</summary>
    private void BearGrudge()
    {
        isProvoked = false;
        if (defeats == 0 && tamer is not null)
            (defeats, victor) = (1, tamer);

        tamer = null;
    }

    protected override void FirstFrame()
    {
        if (World.Room.IsMaster && RunManager.instance.grudges.TryGetValue(enemyName, out string? id))
            (defeats, victor) = (1, id);
    }
}
