namespace Morvane;

/// <summary>Takes the player's view for a scene that plays by itself, and gives it back.</summary>
public sealed class CutsceneController : Component
{
    [Authored] public Camera cutsceneCamera = null!;
    [Authored] public Animator animator = null!;

    /// <summary>Where the view hangs meanwhile.</summary>
    [Authored] public SceneObject Parent = null!;

    /// <summary>Switched off when the scene is over.</summary>
    [Authored] public SceneObject ParentEnable = null!;

    /// <summary>Ends with the player caught: the game doesn't sound again after it.</summary>
    public bool CatchCutscene;
    public float StartTimeMin;
    public float StartTimeMax;
    public float EndTimer;
    public bool DebugLoop;

    public Camera MainCamera = null!;
    public SceneObject? PreviousParent;
    public float PreviousFOV;
    public bool Active;
    public float StartTimer;
    public bool Started;
    public bool EndActive;

    private const float SkipChance = 2f / 3f;
    private const float SoundBlend = 0.1f;

    /// <summary>Nobody's view is kept longer by a scene that forgot to end.</summary>
    private const float LongestRest = 2f;

    private float lastTime;
    private float restTime;

    /// <summary>The animation has come to its end.</summary>
    public void EndSet()
    {
        if (!DebugLoop)
            animator.SetBool("Play", false);

        EndActive = true;
    }

    protected override void FirstFrame()
    {
        GameDirector director = GameDirector.instance;
        StartTimer = World.EffectRandom.Range(StartTimeMin, StartTimeMax);
        MainCamera = director.MainCamera;
        PreviousParent = director.MainCameraParent.Object;
        PreviousFOV = MainCamera.FieldOfView;
        Hang(Parent);
        MainCamera.FieldOfView = cutsceneCamera.FieldOfView;
        World.Audio.MoveTo("Game", AudioManager.instance.volumeCutsceneOnly, SoundBlend);
        cutsceneCamera.IsEnabled = false;
        Active = true;
    }

    protected override void Update()
    {
        if (!Started)
            AwaitStart();

        if (!Active)
            return;

        VideoOverlay.Instance.Override(0.1f, EndActive ? 1f : 0.2f, 5f);
        GameDirector.instance.SetDisableInput(0.5f);
        MainCamera.FieldOfView = cutsceneCamera.FieldOfView;
        if (Started && !EndActive && HasStopped())
            EndSet();

        if (EndActive && (CountDown(ref EndTimer) || DebugLoop))
            End();
    }

    private bool HasStopped()
    {
        restTime = animator.Time == lastTime ? restTime + Delta : 0f;
        lastTime = animator.Time;
        return restTime > LongestRest;
    }

    private void AwaitStart()
    {
        HUD.instance.Hide();
        if (!CountDown(ref StartTimer) && !DebugLoop)
            return;

        Started = true;
        if (!DebugLoop && GameDirectorStatic.CatchCutscenePlayed && World.EffectRandom.Range(0f, 1f) < SkipChance)
            End();
        else
            animator.SetBool("Play", true);
    }

    /// <summary>Gives the view back.</summary>
    public void End()
    {
        if (DebugLoop)
            return;

        GameDirectorStatic.CatchCutscenePlayed = true;
        Active = false;
        Hang(PreviousParent);
        MainCamera.FieldOfView = PreviousFOV;
        if (!CatchCutscene)
        {
            World.Audio.MoveTo("Game", AudioManager.instance.volumeOn, SoundBlend);
            HUD.instance.Show();
        }

        ParentEnable.IsActive = false;
    }

    private void Hang(SceneObject? parent)
    {
        MainCamera.Object.SetParent(parent, keepWorldPose: false);
        (MainCamera.Transform.LocalPosition, MainCamera.Transform.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
    }
}
