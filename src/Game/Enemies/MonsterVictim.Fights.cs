namespace Morvane;

/// <summary>What a player reads of how his fights with monsters go.</summary>
public sealed partial class MonsterVictim
{
    /// <summary>Seconds for which it is his fight: it was after him, or has felt his hand.</summary>
    private const float TimeOfFight = 15f;

    /// <summary>Until they come for him again he needs to know nothing of these.</summary>
    private readonly HashSet<Enemy> drivenOff = [];

    /// <summary>The kinds that he has held or hit, by the advice on them: what helps is no news to him, though they may bite him.</summary>
    private readonly HashSet<string> handled = [];

    /// <summary>Until when a fight with each of them is his.</summary>
    private readonly Dictionary<Enemy, double> fights = [];

    /// <summary>Those that came for him with red eyes when he last saw them.</summary>
    private readonly HashSet<Enemy> redEyed = [];

    /// <summary>He has part in its defeat, and reads of it once it has gone.</summary>
    private Enemy? loser;

    /// <summary>Metres from him to the loser, and how many of them it has gone since it last came nearer.</summary>
    private (float Distance, float Gone) retreat;

    /// <summary>One with which he has had to do just now is still near, though it may lie there.</summary>
    public bool IsInFight
    {
        get
        {
            foreach ((Enemy enemy, double until) in fights)
            {
                if (until > World.Time && enemy.IsAlive() && IsAbout(enemy.EnemyParent))
                    return true;
            }

            return false;
        }
    }

    /// <summary>He has struck it down, or has hit it with a shot: he shall know that this counts, and that it isn't over.</summary>
    public void SeeBlow(Enemy enemy)
    {
        bool isShot = HasShot(enemy);
        if (!isShot && !HasHandIn(enemy))
            return; // a friend has

        fights[enemy] = World.Time + TimeOfFight;
        handled.Add(enemy.advice);
        bool isStunned = enemy.StateStunned.active, isHurt = enemy.Health.hurtEffect;
        bool isNews = !enemy.Health.IsDying && (isHurt ? isStunned || isShot : isStunned && isShot);
        string news = isHurt ? "hurt" : "out cold"; // with other hands it would be no more than the same again
        if (isNews && IsFighting(enemy) && (IsSeen(enemy) || IsNear(enemy)) && !ReadsOfAnother(enemy) && Needs(news, once: true))
            Tell(enemy, $"{news}. {WayToGoOn(enemy)}", $"{enemy.EnemyParent.enemyName}: ", until: () => enemy.EnemyParent.isFurious);
    }

    /// <summary>With a find he would ruin that, and may have struck by accident; but his hands may be strong enough for it.</summary>
    private static string WayToGoOn(Enemy enemy)
    {
        PhysGrabber hand = PhysGrabber.instance;
        return hand.HeldThing is { isValuable: false } ? "Run, or strike again"
            : enemy.Rigidbody.IsWeakerThan(hand) ? "Run, or grab it"
            : "Run while you can";
    }

    /// <summary>What he holds goes before all else that helps, if it works. What would slip from his hand he has to dodge first.</summary>
    /// <param name="enemy">The monster.</param>
    /// <param name="isForLater">Something else will be at hand then.</param>
    internal static string HelpAgainst(Enemy enemy, bool isForLater = false)
    {
        SceneObject? held = enemy.Controller.IsHarmless ? null : PhysGrabber.instance?.HeldThing?.Object;
        string tool = held?.Find<ItemAttributes>()?.itemName ?? "";
        if (held?.Find<ItemGun>() is { IsLoaded: true } gun && gun.strongestVictim >= enemy.Type)
            return InputManager.instance.InputDisplayReplaceTags($"Aim the {tool} at it and press [interact]");

        bool feelsBlows = enemy.Type <= EnemyType.Medium || enemy.adviceEmptyHanded.Length > 0; // or what one throws at it
        if (feelsBlows && held?.Find<ItemMelee>() is { isBroken: false })
            return $"Swing the {tool} at it";

        bool isForHands = enemy.adviceOnceAngry.Length > 0;
        if (isForLater)
            return isForHands && enemy.EnemyParent.defeats > 0 ? enemy.adviceOnceAngry : enemy.advice;

        bool hasThing = PhysGrabber.instance?.HeldThing is { IsLoad: true }; // nobody finds one in time
        if (isForHands && enemy.EnemyParent.SlipsAway)
            return hasThing ? "Eyes red: throw what you hold" : "Run until its red eyes go out";

        return enemy.adviceEmptyHanded is { Length: > 0 } other && !HasThingToThrow() ? other : enemy.advice;
    }

    /// <summary>In his hand, or a few steps away in the same room.</summary>
    private static bool HasThingToThrow()
    {
        const float Near = 4f;
        Vector3 eyes = AssetManager.instance.mainCamera.Transform.Position;
        return PhysQueries.ThingsWithin(Near, eyes).Exists(thing => thing.IsLoad
            && (thing.heldByLocalPlayer || !thing.grabbed) && thing.CartLoader.CanBeLiftedBy(PhysGrabber.instance)
            && !PhysQueries.IsNextDoor(eyes, thing.midPoint));
    }

    /// <summary>Other things help while its eyes are red, though he has read what does in general.</summary>
    private void NoticeEyes(Enemy enemy)
    {
        if (enemy.adviceOnceAngry.Length == 0)
            return;

        if (!enemy.EnemyParent.SlipsAway)
        {
            bool flees = player.isSprinting || player.IsHome; // he would have to turn back for it
            if (!flees && redEyed.Remove(enemy))
                Warn(enemy, "Its eyes are red no more: grab it now", until: () => HasLostSightOf(enemy));
        }
        else if (redEyed.Add(enemy) && told.ContainsKey(enemy.advice))
        {
            told[enemy.advice] = false;
            if (subject == enemy)
                subject = null;
        }
    }

    /// <summary>It is after him.</summary>
    private void Fight(Enemy enemy)
    {
        fights[enemy] = World.Time + TimeOfFight;
        if (enemy is { HasRigidbody: true, Rigidbody.physGrabObject.grabbedLocal: true })
            handled.Add(enemy.advice);
    }

    /// <summary>It has struck him. Who had read what helps, and has done nothing, needs that once more when it comes again.</summary>
    private void Fail(string advice)
    {
        if (!handled.Contains(advice) && helpful.Remove(advice))
            told[advice] = false;
    }

    /// <summary>It is dead: all who are near read that, but for who has never seen it.</summary>
    public void SeeDeath(Enemy enemy)
    {
        if (DistanceTo(enemy) < Pressing && HasMet(enemy))
            TellEnd(enemy, "dead");
    }

    /// <summary>It was felled and goes. Who has part in it reads that, but not while it still lies at his feet.</summary>
    public void SeeDefeat(Enemy enemy)
    {
        if (!player.isLocal || !IsFighting(enemy))
            return;

        (loser, retreat) = (enemy, (DistanceTo(enemy), 0f));
        drivenOff.Add(enemy);
    }

    /// <summary>Before his eyes, or past him, its first steps would look like the next attack, whichever way it runs.</summary>
    private void FollowLoser()
    {
        const float Away = 5f, Turned = 3f, Plainly = 6f;
        if (loser is not { } enemy)
            return;

        float distance = DistanceTo(enemy);
        retreat = (distance, MathF.Max(0f, retreat.Gone + distance - retreat.Distance));
        if (enemy.Controller.ThreatensAnybody() || !IsFighting(enemy) || enemy is { HasHealth: true, Health.IsDying: true })
        {
            loser = null;
        }
        else if (enemy.EnemyParent.Spawned
            ? distance > Away && retreat.Gone > (IsSeen(enemy) ? Plainly : Turned) && !enemy.IsStunned()
            : distance < Pressing)
        {
            loser = null;
            string news = enemy.EnemyParent.defeats < 2 ? "driven off. It will be back" : "driven off. It will be back, angrier";
            if (ReadsOfAnother(enemy) || !HasMet(enemy) || !Needs(news, once: false))
                return;

            string advice = enemy.advice; // it may have gone before he could read that
            bool isNew = !RunManager.instance.lessons.ContainsKey(advice) && Needs(advice, once: true, isVictim: false);
            string help = HelpAgainst(enemy, isForLater: true);
            string how = isNew ? $"next time, {char.ToLowerInvariant(help[0])}{help[1..]}" : news;
            TellEnd(enemy, how, until: () => enemy.EnemyParent.Spawned && (IsNear(enemy) || enemy.Controller.IsHunting));
        }
    }

    private void TellEnd(Enemy enemy, string how, Func<bool>? until = null)
    {
        if (ReadsOfAnother(enemy) || MissionUI.instance is not { } line)
            return;

        (subject, lesson, toldAt, unnamed, isUnseen) = (enemy, "", World.Time, null, false); // there is nothing to learn
        if (player.isTumbling && line is { HasNews: true, IsWarning: false })
            return; // he reads what has thrown him down

        line.messageTimer = 0f;
        line.MissionText( // no warning any more: whatever comes next cuts it off
            $"{enemy.EnemyParent.enemyName}: {how}", Color.White, AssetManager.instance.colorYellow, AdviceTime,
            () => subject != enemy || player.truce.Why == Truce.Reason.Leaving || until?.Invoke() == true, isOfDanger: true);
    }

    /// <summary>What he drags may hit one behind him: of that he knows nothing, and reads nothing.</summary>
    private bool IsFighting(Enemy enemy) => fights.GetValueOrDefault(enemy) > World.Time
        && company.GetValueOrDefault(enemy).FoundUntil + TimeOfFight > World.Time;

    /// <summary>He holds a gun, and looks at it.</summary>
    private static bool HasShot(Enemy enemy) =>
        DangerRim.IsAhead(enemy) && PhysGrabber.instance?.HeldThing?.Object.Find<ItemGun>() is not null;

    /// <summary>He holds it, or what has struck it has just left his hand.</summary>
    private bool HasHandIn(Enemy enemy)
    {
        const float Reach = 2f;
        using Borrowed<Collider> near = World.Borrow<Collider>();
        World.Physics.OverlapSphere(enemy.CenterTransform.Position, Reach, near.List, Layers.Grabbable);
        return near.List.Exists(static part =>
            part.Object.FindAbove<PhysGrabObject>() is { grabbedTimer: > 0f, lastPlayerGrabbing.isLocal: true });
    }
}
