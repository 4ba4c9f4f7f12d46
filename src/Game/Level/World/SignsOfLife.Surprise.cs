namespace Morvane;

/// <summary>
/// Who has met a monster knows how it walks in, and isn't afraid of that any more. So nobody sees it come a second time: it stands where a
/// sign ends, behind the door that has opened a hand's width, under the lamps when they go on again, or behind him where the steps have
/// stopped. There it waits until he has seen it.
/// </summary>
public sealed partial class SignsOfLife
{
    /// <summary>Metres of way. Nearer it would strike before he has understood.</summary>
    private const float NearestSurprise = 4f, FarthestSurprise = 9f;

    private const float Patience = 14f;

    /// <summary>Seconds for which he sees it stand there.</summary>
    private const float Stare = 0.7f;

    private Enemy? poser;
    private PlayerAvatar? witness;
    private float poseTimer, stareTimer;

    /// <summary>
    /// Lets a monster that somebody knows already be where he doesn't expect it. False when there is no place for that: it comes on foot.
    /// For the master.
    /// </summary>
    public bool Surprise(Enemy enemy, PlayerAvatar player)
    {
        if (poser is not null || !PlayerAvatar.instance.victim.HasMet(enemy) || !MayAppear(enemy)
            || World.Navigation.FindPath(player.Transform.Position, enemy.Transform.Position, way) == PathKind.None)
        {
            return false;
        }

        int first = World.Random.Range(0, 3);
        for (int i = 0; i < 3; i++)
        {
            bool hasPlace = ((first + i) % 3) switch
            {
                0 => WaitBehindDoor(enemy, player),
                1 => WaitInTheDark(enemy, player),
                _ => WaitBehindBack(enemy, player),
            };
            if (hasPlace)
                return true;
        }

        return false;
    }

    private static bool MayAppear(Enemy enemy) => enemy.CurrentState != EnemyState.Spawn
        && enemy is { EnemyParent.Spawned: true, Stunned: false, OnScreen.OnScreenAny: false }
        && enemy.Controller is { IsHunting: false, IsWalkingOff: false };

    private bool WaitBehindDoor(Enemy enemy, PlayerAvatar player)
    {
        const float Beyond = 1.9f;
        if (FindDoorBefore(player) is not { } door)
            return false;

        Vector3 onward = Rotations.Direction((door.Transform.Position - player.Transform.Position) with { Y = 0f });
        Vector3 through = door.Transform.Forward * MathF.Sign(Vector3.Dot(door.Transform.Forward, onward));
        Vector3 middle = PointAt(DistanceOnWay(door.Transform.Position)!.Value);
        if (!Pose(enemy, player, middle + (through * Beyond)))
            return false;

        door.OpenAjar(player.Transform.Position);
        return true;
    }

    private bool WaitInTheDark(Enemy enemy, PlayerAvatar player)
    {
        if (FindLitPlace(enemy, player) is not { } place)
            return false;

        SendDarkRPC(RpcTarget.All, player.Transform.Position);
        StartRoutine(EnterInTheDark(enemy, player, place));
        return true;
    }

    private IEnumerator<Wait> EnterInTheDark(Enemy enemy, PlayerAvatar player, Vector3 place)
    {
        yield return Wait.Seconds(DarkestMoment);
        if (MayAppear(enemy) && !LooksAt(player, place, FlashlightBeam) && Pose(enemy, player, place))
            stepSound.Play(place);
    }

    private bool WaitBehindBack(Enemy enemy, PlayerAvatar player)
    {
        const float Aside = 0.2f, FirstStep = 9f;
        Vector3 place = PointAt(NearestSurprise);
        if (LooksAt(player, place, Aside) || !Pose(enemy, player, place))
            return false;

        SendStepsRPC(RpcTarget.All, PointAt(FirstStep), place);
        return true;
    }

    /// <summary>A place under a lamp that he sees, but not where his flashlight shines.</summary>
    private Vector3? FindLitPlace(Enemy enemy, PlayerAvatar player)
    {
        const float Height = 1f, Leeway = 1.5f, InPicture = 0.4f;
        foreach (PropLight lamp in World.FindAll<PropLight>())
        {
            Vector3 below = lamp.Transform.Position with { Y = player.Transform.Position.Y };
            float distance = Vector3.Distance(below, player.Transform.Position);
            if (distance is > NearestSurprise and < FarthestSurprise && IsBurning(lamp)
                && World.Navigation.Nearest(below, Leeway, out Vector3 place)
                && LooksAt(player, place, InPicture) && !LooksAt(player, place, FlashlightBeam)
                && !IsHidden(player, place + (Height * Vector3.UnitY)) && EnemyPlaces.IsFreeFor(enemy, place))
            {
                return place;
            }
        }

        return null;
    }

    private bool IsHidden(PlayerAvatar player, Vector3 place)
    {
        Vector3 eyes = player.localCameraPosition;
        return World.Physics.Ray(eyes, place - eyes, Vector3.Distance(eyes, place), out _, 1 << Layers.Default);
    }

    private static bool LooksAt(PlayerAvatar player, Vector3 place, float cosine)
    {
        Vector3 look = Vector3.Transform(Vector3.UnitZ, player.localCameraRotation) with { Y = 0f };
        return Vector3.Dot(Rotations.Direction(look), Rotations.Direction((place - player.Transform.Position) with { Y = 0f })) > cosine;
    }

    /// <summary>Stands there all at once, and looks at him.</summary>
    private bool Pose(Enemy enemy, PlayerAvatar player, Vector3 place)
    {
        const float Leeway = 0.6f;
        if (!World.Navigation.Nearest(place, Leeway, out Vector3 floor) || !EnemyPlaces.IsFreeFor(enemy, floor))
            return false;

        (poser, witness, poseTimer, stareTimer) = (enemy, player, Patience, Stare);
        enemy.Controller.Face(Rotations.Look((player.Transform.Position - floor) with { Y = 0f }, Vector3.UnitY));
        enemy.EnemyTeleported(enemy.Controller.PlaceAbove(floor));
        return true;
    }

    /// <summary>Then it does what it always does: whoever has turned round has as much time as the first time.</summary>
    private void KeepPosing()
    {
        const float TooNear = 2.5f, Moment = 0.1f;
        if (poser is null)
            return;

        bool isOver = !poser.IsAlive() || !witness.IsAlive() || CountDown(ref poseTimer)
            || poser is not { EnemyParent.Spawned: true, Stunned: false, Controller.IsHunting: false }
            || Vector3.Distance(poser.Transform.Position, witness.Transform.Position) < TooNear
            || (poser.OnScreen.GetOnScreen(witness) && CountDown(ref stareTimer));
        if (isOver)
        {
            poser = null;
            return;
        }

        if (poser.HasNavMeshAgent)
            poser.NavMeshAgent.Stop(Moment);

        if (poser.HasVision)
            poser.Vision.DisableVision(Moment);
    }
}
