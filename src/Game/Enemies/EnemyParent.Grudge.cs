namespace Morvane;

/// <summary>
/// Whom players have held or driven off comes back furious, and for who has done it. Its eyes are red: it slips from every hand, and the
/// first blow only provokes it. Once it has struck in vain, or has hunted for long, they are red no more, and any hand holds it; once it
/// has struck somebody, also when it comes again. Whom they have driven off has a kind that comes so in the next levels, too, until it has
/// struck him.
/// </summary>
public sealed partial class EnemyParent
{
    /// <summary>
    /// How often players have driven it off in this level, and 1 more for a grudge from before, or where they had only held or thrown it
    /// at first. Every client knows.
    /// </summary>
    public int defeats;

    /// <summary>It slips from every hand. Every client knows.</summary>
    public bool isFurious;

    /// <summary>No hand holds it now, be it furious or only just out of one: its eyes are red. On every client.</summary>
    public bool SlipsAway => isFurious || Enemy is { HasRigidbody: true, Rigidbody.physGrabObject.grabDisableTimer: > 0f };

    /// <summary>It was driven off, and hasn't come again since: others come first. On the master.</summary>
    public bool IsBeaten { get; private set; }

    private const double Avenged = double.NegativeInfinity;

    /// <summary>Seconds for which it hunts with red eyes, if it gets at nobody.</summary>
    private const float LongestHunt = 15f;

    /// <summary>
    /// When its fury ends; never, before it has shaken off a hand or a blow, or has struck in vain; <see cref="Avenged"/> once it has
    /// struck somebody. On the master.
    /// </summary>
    private double furyEnd = double.PositiveInfinity;

    private float huntTimer;

    /// <summary>The id of who has held it since it has come. On the master.</summary>
    private string? tamer;

    /// <summary>While they have their rest from it, it is the same defeat, however often they strike after it. On the master.</summary>
    private double beatenUntil;

    /// <summary>The id of who has driven it off last, if anybody knows. On the master.</summary>
    private string victor = "";

    /// <summary>Who has driven it off last, if he can be hunted.</summary>
    public PlayerAvatar? FindVictor(List<PlayerAvatar> prey) => defeats > 0 ? prey.Find(player => player.steamID == victor) : null;

    /// <summary>
    /// It has struck somebody: its eyes are red no more until it is driven off again. If that is who has driven it off, its kind begins
    /// the next level in peace.
    /// </summary>
    public void TakeRevenge(PlayerAvatar victim)
    {
        if (defeats > 0)
            furyEnd = Avenged;

        if (victim.steamID == victor)
            RunManager.instance.grudges.Remove(enemyName);
    }

    /// <summary>It was felled, and gets up: it goes for whoever that was. False when it has had enough. For the master.</summary>
    public bool ShakesOff()
    {
        const float Reach = 15f;
        PlayerAvatar? feller = Enemy.StateStunned.feller;
        feller = feller.IsAlive() && !feller.isDisabled ? feller : PlayerSight.NearestWithin(Reach, Enemy.CenterTransform.Position);
        bool canBearIt = feller?.playerHealth.health > PlayerHealth.BadlyHurt; // whom its next blow could kill has won
        bool isAngry = defeats > 0 || (Enemy.StateStunned.IsOnlyThrown && Enemy.Controller is not ISwarmUnit);
        if (!isAngry || !double.IsPositiveInfinity(furyEnd) || World.Time < beatenUntil || !canBearIt)
            return false;

        if (defeats == 0)
            (defeats, victor) = (1, feller!.steamID);

        Provoke(feller!);
        return true;
    }

    /// <summary>
    /// Somebody is strong enough to hold it. Who did so before shall not find the same toy again: it is out of his hands at once, and goes
    /// for him. For the master.
    /// </summary>
    public bool SlipsFrom(PlayerAvatar holder)
    {
        const float FirmHold = 0.5f;
        if (Enemy.Controller is not ISwarmUnit && Enemy.Rigidbody.grabTimeCurrent > FirmHold)
            tamer = holder.steamID;

        if (isFurious)
            Provoke(holder);

        return isFurious;
    }

    /// <summary>It has struck in vain: until it comes again any hand holds it, and the first blow fells it. For the master.</summary>
    public void SpendFury()
    {
        if (defeats > 0)
            furyEnd = Math.Min(furyEnd, World.Time);
    }

    /// <summary>They beat it anew: it gets up furious, whatever was before. For the master.</summary>
    public void RenewFury() => (furyEnd, beatenUntil) = (double.PositiveInfinity, 0);

    /// <summary>It is driven off, and nobody is hunted for so many seconds. For the master.</summary>
    public void AdmitDefeat(float rest)
    {
        if (World.Time >= beatenUntil)
            (defeats, furyEnd) = (defeats + 1, double.PositiveInfinity);

        IsBeaten = true;
        beatenUntil = World.Time + rest;
        victor = Enemy is { HasStateStunned: true, StateStunned.feller: { } feller } && feller.IsAlive() ? feller.steamID : "";
        if (Enemy.Controller is not ISwarmUnit) // a whole pack that takes two blows each would be too much
            RunManager.instance.grudges[enemyName] = victor;
    }

    private void Provoke(PlayerAvatar player)
    {
        const float LongestFury = 8f;
        if (double.IsPositiveInfinity(furyEnd))
        {
            furyEnd = World.Time + LongestFury;
            player.truce.Break(hasRun: true); // he has laid hands on it
            Enemy.Controller.TurnOn(player);
        }

        if (Enemy.HasRigidbody)
            Enemy.Rigidbody.SlipAway((float)(furyEnd - World.Time));
    }

    /// <summary>Hands that it has shaken off may take it as soon as its eyes aren't red any more.</summary>
    private void FeelFury()
    {
        bool wasFurious = isFurious;
        if (!isFurious)
            huntTimer = LongestHunt;
        else if (Enemy.Controller.IsHunting && CountDown(ref huntTimer))
            SpendFury();

        isFurious = defeats > 0 && World.Time >= beatenUntil && World.Time < furyEnd && !IsAtMercy;
        if (wasFurious && !isFurious && Enemy is { HasRigidbody: true, Rigidbody.physGrabObject.grabDisableTimer: > 0f })
            Enemy.Rigidbody.SlipAway(0f);
    }

    /// <summary>
    /// It lies there, or hunts somebody whom its next blow could kill; nor does it turn furious in a hand. Of a pack it would be too much,
    /// unless a blow has provoked it.
    /// </summary>
    private bool IsAtMercy => Enemy is { HasStateStunned: true, StateStunned.IsFelled: true }
        || Enemy.Controller.Victim is { playerHealth.health: <= PlayerHealth.BadlyHurt }
        || (!isFurious && Enemy is { HasRigidbody: true, Rigidbody.physGrabObject.playerGrabbing.Count: > 0 })
        || (Enemy.Controller is ISwarmUnit && double.IsPositiveInfinity(furyEnd));

    /// <summary>It goes, and remembers who has held it. For the master.</summary>
    private void BearGrudge()
    {
        if (furyEnd != Avenged)
            furyEnd = double.PositiveInfinity;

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
