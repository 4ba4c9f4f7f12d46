namespace Morvane;

/// <summary>Where enemies are drawn to, and when players have earned a rest from them.</summary>
public sealed partial class EnemyDirector
{
    private const float EverywhereRadius = 100f;

    /// <summary>The last haul is home: all that is left in the level comes to the truck, and then to the players.</summary>
    private void DriveHome()
    {
        const float LongAbsence = 30f;
        foreach (EnemyParent parent in enemiesSpawned)
        {
            if (parent.DespawnedTimer > LongAbsence)
                parent.DespawnedTimerSet(0f);
        }

        if (investigatePointTimer > 0f)
            investigatePointTimer -= Delta;
        else if (extractionsDoneState == ExtractionsDoneState.StartRoom)
            CallToStartRoom();
        else
            CallToPlayers();
    }

    private void CallToStartRoom()
    {
        (enemyActionAmount, despawnedTimeMultiplier) = (0f, 0f);
        if (Take(ref extractionDoneStateImpulse))
        {
            extractionDoneStateTimer = 10f;
            SendDistantAway();
        }

        investigatePointTimer = investigatePointTime;
        CallToOneOf(VexoFunc.LevelPointsGetInStartRoom());
        extractionDoneStateTimer -= investigatePointTime;
        if (extractionDoneStateTimer <= 0f)
            extractionsDoneState = ExtractionsDoneState.PlayerRoom;
    }

    private void CallToPlayers()
    {
        CallToOneOf(VexoFunc.LevelPointsGetInPlayerRooms());
        investigatePointTimer = investigatePointTime;
        investigatePointTime = MathF.Min(investigatePointTime + 2f, 30f);
    }

    private void CallToOneOf(List<LevelPoint> points)
    {
        if (points.Count > 0)
            SetInvestigate(points[World.Random.Range(0, points.Count)].Transform.Position, EverywhereRadius);
    }

    private void SendDistantAway()
    {
        const float Near = 25f;
        foreach (EnemyParent parent in enemiesSpawned)
        {
            if (parent.Spawned && VexoFunc.PlayerGetNearestPlayerAvatarWithinRange(Near, parent.Enemy.Transform.Position) is null)
                parent.SpawnedTimerSet(0f);
        }
    }

    /// <summary>
    /// Roaming alone may never lead an enemy to careful players. When it has been quiet for long, one is drawn nearer and
    /// nearer, but never to them: first it walks in the next room, and there is time to hide.
    /// </summary>
    private void EndLull()
    {
        const float Interval = 15f, FirstDistance = 14f, LastDistance = 1f, ClosingSpeed = 0.5f, Band = 7f;
        if (!World.Room.IsMaster || VexoFunc.EnemySpawnIdlePause() || !enemiesSpawned.Exists(CanBeDrawn))
            return;

        if (enemiesSpawned.Exists(static parent => parent is { Spawned: true, playerVeryClose: true }))
            (quietTime, drawTimer) = (MathF.Min(quietTime, 0f), 0f);

        quietTime += Delta;
        if (quietTime < longestLull || !Every(Interval, ref drawTimer))
            return;

        float distance = MathF.Max(FirstDistance - (ClosingSpeed * (quietTime - longestLull - Interval)), LastDistance);
        if (VexoFunc.LevelPointGetPlayerDistance(Transform.Position, distance, distance + Band) is { } point)
            DrawNearestTo(point.Transform.Position);
    }

    /// <summary>A crash or a jump that no enemy hears still brings one sooner.</summary>
    private void ShortenLull(float radius)
    {
        const float CrashRadius = 10f, Sooner = 8f;
        if (radius is >= CrashRadius and < EverywhereRadius && !VexoFunc.EnemySpawnIdlePause())
            (quietTime, drawTimer) = (quietTime + Sooner, drawTimer + (Sooner / 2f));
    }

    private void DrawNearestTo(Vector3 place) => enemiesSpawned.FindAll(CanBeDrawn)
        .MinBy(parent => Vector3.Distance(parent.Enemy.Transform.Position, place))!
        .Enemy.StateInvestigate.Set(place);

    private static bool CanBeDrawn(EnemyParent parent) =>
        parent is { Spawned: true, Enemy: { HasStateInvestigate: true, CurrentState: EnemyState.Roaming } };

    private void MeasureAction()
    {
        float busy = 0f;
        foreach (EnemyParent parent in enemiesSpawned)
        {
            if (parent is { Spawned: true, playerClose: true, forceLeave: false } && SharesRoom(parent))
                busy += parent.actionMultiplier * WeightOf(parent.difficulty);
        }

        enemyActionAmount = busy > 0f
            ? enemyActionAmount + (busy * Delta)
            : MathF.Max(enemyActionAmount - (0.1f * Delta), 0f);
    }

    private static float WeightOf(EnemyParent.Difficulty difficulty) => difficulty switch
    {
        EnemyParent.Difficulty.Difficulty1 => 0.5f,
        EnemyParent.Difficulty.Difficulty2 => 1f,
        _ => 2f,
    };

    private static bool SharesRoom(EnemyParent parent)
    {
        foreach (PlayerAvatar player in VexoFunc.PlayerGetList())
        {
            foreach (RoomVolume room in player.RoomVolumeCheck.CurrentRooms)
            {
                if (parent.currentRooms.Contains(room))
                    return true;
            }
        }

        return false;
    }

    /// <summary>Every enemy leaves for the place that is farthest from the players.</summary>
    private void GiveRest()
    {
        const float Rest = 60f;
        (enemyActionAmount, quietTime) = (0f, longestLull - Rest); // or the lull would call them back at once
        if (VexoFunc.LevelPointGetFurthestFromPlayer(Transform.Position, 5f) is { } far)
            SetInvestigate(far.Transform.Position, float.MaxValue);

        if (RoundDirector.instance.allExtractionPointsCompleted && extractionsDoneState == ExtractionsDoneState.PlayerRoom)
            investigatePointTimer = 60f;

        foreach (EnemyParent parent in enemiesSpawned)
            parent.forceLeave |= parent.Spawned;
    }
}
