namespace Morvane;

public sealed partial class SpectateCamera
{
    /// <summary>Degrees: a narrow view from far above looks like a model of the place.</summary>
    public float cameraFieldOfView = 10f;

    /// <summary>Shows the head and the place where no lamp burns.</summary>
    [Authored] public Light deathLight = null!;

    /// <summary>Follows the killer as on a stage: monsters are dark, and so are most floors.</summary>
    [Authored] public Light killerLight = null!;
    public Transform deathPlayerSpectatePoint = null!;
    public float deathCameraNearClipPlane;
    public float deathCurrentY;
    public float deathSpeed = 6f;
    public Vector3 deathFollowPoint;
    public Vector3 deathFollowPointTarget;
    public Vector3 deathSmoothLookAtPoint;
    public Quaternion deathSmoothOrbit = Quaternion.Identity;
    public Quaternion deathTargetOrbit = Quaternion.Identity;
    public bool deathOrbitInstantSet;
    public Vector3 deathPosition;

    /// <summary>His own death draws a player's look to his killer.</summary>
    private const float ClosestFieldOfView = 4.5f;
    private const float Height = 50f;
    private const float Downwards = 88f;
    private const float KillerLightDistance = 4f;
    private const float KillerLightSlant = 62f;

    /// <summary>Metres above the eyes of who stood there.</summary>
    private const float HeadRoom = 0.9f;

    private SceneObject? land;

    /// <summary>Looks down on where a player died.</summary>
    public void SetDeath(Transform spectatePoint)
    {
        deathPlayerSpectatePoint = spectatePoint;
        deathPosition = spectatePoint.Position;
        Transform.SetPose(deathPosition, spectatePoint.Rotation);
        deathFollowPoint = deathFollowPointTarget = deathSmoothLookAtPoint = deathPosition;
        deathOrbitInstantSet = true;
        VexoFunc.LightManagerSetCullTargetTransform(spectatePoint);
        DeathNearClipLogic(instant: true);
        UpdateState(State.Death);
    }

    /// <summary>Cuts away the ceiling, and whatever else is above a man's height: not every roof is a ceiling.</summary>
    public void DeathNearClipLogic(bool instant)
    {
        if (currentState != State.Death)
            return;

        Vector3 eye = MainCamera.Transform.Position;
        Vector3 way = eye - deathSmoothLookAtPoint;
        deathCameraNearClipPlane = Vector3.Distance(eye, deathPosition) - HeadRoom;
        using Borrowed<RayHit> hits = World.Borrow<RayHit>();
        World.Physics.RayAll(
            deathSmoothLookAtPoint, Rotations.Direction(way), way.Length(), hits.List, 1 << Layers.Default);
        foreach (RayHit hit in hits.List)
        {
            if (hit.Collider.Object.Tag != Tags.Ceiling)
                continue;

            deathCameraNearClipPlane = MathF.Max(deathCameraNearClipPlane, Vector3.Distance(eye, hit.Point) + 0.5f);
            break; // the nearest one above
        }

        MainCamera.Near = instant
            ? deathCameraNearClipPlane
            : Easing.Ease(MainCamera.Near, deathCameraNearClipPlane, 10f, Delta);
    }

    /// <summary>The last friends' heads lie where they will be brought back: that is worth seeing.</summary>
    public static bool HeadsAreComingHome()
    {
        ExtractionPoint? point = RoundDirector.instance.extractionPointCurrent;
        if (!point.IsAlive() || point.currentState is ExtractionPoint.State.Idle or ExtractionPoint.State.Active)
            return false;

        bool isHeadInside = false;
        foreach (PlayerAvatar other in GameDirector.instance.PlayerList)
        {
            if (!other.isDisabled)
                return false;

            isHeadInside |= other.playerDeathHead is { inExtractionPoint: true };
        }

        return isHeadInside;
    }

    private void StateDeath()
    {
        if (Take(ref stateImpulse))
            BeginDeath();

        CameraNoise.Instance.Override(0.03f, 0.25f);
        if (!CameraAim.Instance.overrideAimStop)
            deathCurrentY += VexoFunc.InputMouseX() * CameraAim.Instance.AimSpeedMouse;

        Orbit();
        LightKiller();
        if (player is null)
            cameraFieldOfView = Easing.Toward(cameraFieldOfView, ClosestFieldOfView, Delta);

        SetFieldOfView(Easing.Ease(MainCamera.FieldOfView, cameraFieldOfView, 10f, Delta));
        DeathNearClipLogic(instant: false);

        stateTimer -= Delta;
        if (HeadsAreComingHome())
            stateTimer = MathF.Max(stateTimer, 0.25f);

        if (stateTimer > 0f)
            return;

        if (VexoFunc.RunIsTutorial())
            ReviveAll();
        else
            UpdateState(State.Normal);
    }

    private void BeginDeath()
    {
        MainCamera.Transform.LocalPosition = new Vector3(0f, 0f, -Height);
        MainCamera.Transform.LocalRotation = Quaternion.Identity;
        MainCamera.Far = 90f;
        deathLight.IsEnabled = true;
        land ??= LevelGenerator.Instance.Level?.Land?.Create(default);
        land?.Transform.Position = deathPosition with { Y = 0f };
        (World.Scenery.ShadowDistance, World.Scenery.HasFog) = (90f, false);
        Orbit();
        DeathNearClipLogic(instant: true);
        LightManager.instance.UpdateInstant();
        CameraGlitch.Instance.PlayShort();

        cameraFieldOfView = 8f;
        SetFieldOfView(16f);
        stateTimer = 4f;
        AudioListenerFollow.instance.TargetPositionTransform = deathPlayerSpectatePoint;
        GameDirector.instance.CameraImpact.Shake(2f, 0.5f);
        GameDirector.instance.CameraShake.Shake(2f, 1f);
    }

    private void RemoveLand()
    {
        land?.Destroy();
        land = null;
    }

    private void LightKiller()
    {
        Transform? killer = PlayerAvatar.instance.deadEnemyLookAtTransform;
        bool isOwnDeath = player is null;
        killerLight.IsEnabled = isOwnDeath && killer.IsAlive() && killer.Object.IsActiveInTree;
        if (!killerLight.IsEnabled)
            return;

        // At a slant: from straight above, the floor would mirror it into the camera.
        killerLight.Transform.Rotation = Rotations.FromAngles(new Vector3(KillerLightSlant, deathCurrentY + 90f, 0f));
        killerLight.Transform.Position = killer!.Position - killerLight.Transform.Forward * KillerLightDistance;
    }

    private void Orbit()
    {
        deathTargetOrbit = Rotations.FromAngles(new Vector3(Downwards, deathCurrentY, 0f));
        deathSmoothOrbit = Take(ref deathOrbitInstantSet)
            ? deathTargetOrbit
            : Easing.Ease(deathSmoothOrbit, deathTargetOrbit, SmoothingFrom(50f, 2.5f), Delta);

        deathFollowPointTarget = deathPosition;
        deathFollowPoint = Easing.Swing(deathFollowPoint, deathFollowPointTarget, deathSpeed * Delta);
        deathSmoothLookAtPoint = Easing.Swing(deathSmoothLookAtPoint, deathFollowPointTarget, deathSpeed * Delta);
        Transform.Position = deathFollowPoint - 2f * Vector3.Transform(Vector3.UnitZ, deathSmoothOrbit);
        Transform.Rotation = deathSmoothOrbit; // it looks at the point; turned so that the picture's top stays at the top
    }

    private static void ReviveAll()
    {
        foreach (PlayerAvatar other in GameDirector.instance.PlayerList.ToArray())
            other.Revive(revivedByTruck: false);
    }
}
