namespace Morvane;

/// <summary>What a player notices of monsters before they strike, and what he is told about them.</summary>
public sealed partial class MonsterVictim
{
    private const float LookInterval = 0.25f;

    /// <summary>Metres in the middle of the view, where the flashlight shines, and beside it. The rest is dark.</summary>
    private const float InBeam = 12f, InDark = 6f;

    /// <summary>The cosine of half its angle.</summary>
    private const float Beam = 0.9f;

    /// <summary>Metres from which on whoever is after him is all that counts.</summary>
    private const float Pressing = 15f;

    /// <summary>It is at him: he needn't see it.</summary>
    private const float AtHand = 1.5f;

    private const float AdviceTime = 3f;

    /// <summary>Of that. Who looked away sooner hasn't read it.</summary>
    private const float ReadingTime = 1.5f;

    /// <summary>Who was told so often knows that monster. Some come late, and are new to him then.</summary>
    private const int LevelsWithAdvice = 3;

    private readonly HashSet<string> told = [];
    private float lookTimer;
    private double toldAt;

    /// <summary>Whom he reads about. It is in sight.</summary>
    private Enemy? subject;

    /// <summary>Something near is after him: whatever else there is to say can wait.</summary>
    public bool IsHunted { get; private set; }

    /// <summary>The nearest that is after him where he doesn't look.</summary>
    public Enemy? Stalker { get; private set; }

    /// <summary>
    /// Tells a beginner something about a monster that he sees or feels; most of it only once in a level. While another line is
    /// read it is as good as not said.
    /// </summary>
    /// <param name="about">The monster.</param>
    /// <param name="advice">The line; null for its own.</param>
    /// <param name="once">In a level.</param>
    /// <param name="until">He has followed it, or it no longer helps.</param>
    public void Advise(Enemy about, string? advice = null, bool once = true, Func<bool>? until = null)
    {
        if (MissionUI.instance is { HasNews: false } && Knows(about) && Needs(advice ?? about.advice, once))
            Say(advice ?? about.advice, until);
    }

    /// <summary>Tells a beginner at once what to do, in place of any other line.</summary>
    public void Warn(Enemy about, string? advice = null)
    {
        if (Knows(about) && Needs(advice ?? about.advice, once: false))
            Say(advice ?? about.advice);
    }

    /// <summary>Something holds or lifts him. He wants to know whether there is anything to be done.</summary>
    public void Comfort()
    {
        if (player.isLocal)
            Say(GameDirector.instance.PlayerList.Count > 1 ? "Your friends can pull you free" : "It will let go");
    }

    /// <summary>Finds what is after him, and tells about what he sees for the first time: after its first blow would be too late.</summary>
    private void LookRound()
    {
        (IsHunted, Stalker) = (false, null);
        (Enemy? news, float nearestNews, float nearestStalker) = (null, InBeam, Pressing);
        foreach (EnemyParent parent in EnemyDirector.instance?.enemiesSpawned ?? [])
        {
            Enemy enemy = parent.Enemy;
            float distance = Vector3.Distance(enemy.CenterTransform.Position, player.Transform.Position);
            if (!parent.Spawned || player.deadSet || distance > Pressing)
                continue;

            bool isSeen = IsSeen(enemy), threatens = enemy.Controller.Threatens(player);
            IsHunted |= threatens;
            if (!isSeen && threatens && distance < nearestStalker)
                (Stalker, nearestStalker) = (enemy, distance);
            else if (isSeen && distance < nearestNews && IsNew(enemy.advice) && (distance < InDark || IsInBeam(enemy)))
                (news, nearestNews) = (enemy, distance);
        }

        double age = World.Time - toldAt;
        if (subject is not null && age > ReadingTime)
            Needs(subject.advice, once: true);

        if (subject is not null && age < AdviceTime && IsSeen(subject))
            return;

        subject = null;
        if (news is not null && !player.isTumbling && !player.IsUnderCover && !IsArriving)
            Introduce(news);
    }

    private void Introduce(Enemy enemy)
    {
        (subject, toldAt) = (enemy, World.Time);
        Say($"{enemy.EnemyParent.enemyName}: {enemy.advice}", () => subject != enemy);
    }

    /// <summary>In place of any other line.</summary>
    private static void Say(string advice, Func<bool>? until = null)
    {
        if (MissionUI.instance is not { } line)
            return;

        line.messageTimer = 0f;
        line.MissionText(advice, Color.White, AssetManager.instance.colorYellow, AdviceTime, until);
    }

    private static bool IsSeen(Enemy enemy) => enemy is { EnemyParent.Spawned: true, HasOnScreen: true, OnScreen.OnScreenLocal: true };

    private static bool IsInBeam(Enemy enemy)
    {
        Transform eyes = AssetManager.instance.mainCamera.Transform;
        return Vector3.Dot(Rotations.Direction(enemy.CenterTransform.Position - eyes.Position), eyes.Forward) > Beam;
    }

    /// <summary>He sees it, or it is at him.</summary>
    private bool Knows(Enemy enemy) => player.isLocal && (IsSeen(enemy)
        || Vector3.Distance(enemy.CenterTransform.Position, player.PlayerVisionTarget.VisionTransform.Position) < AtHand);

    private bool IsNew(string advice) =>
        advice.Length > 0 && !told.Contains(advice) && RunManager.instance.lessons.GetValueOrDefault(advice) < LevelsWithAdvice;

    /// <summary>Counts the levels in which he was told so.</summary>
    private bool Needs(string advice, bool once)
    {
        if (advice.Length == 0)
            return false;

        Dictionary<string, int> lessons = RunManager.instance.lessons;
        bool isFirst = told.Add(advice);
        if (isFirst)
            lessons[advice] = lessons.GetValueOrDefault(advice) + 1;

        return (isFirst || !once) && lessons[advice] <= LevelsWithAdvice;
    }
}
