namespace Morvane;

/// <summary>Takes the player's view for a scene that plays by itself, and gives it back.</summary>
[Pending]
public sealed class CutsceneController : Component
{
    public Camera cutsceneCamera = null!;
    public Animator animator = null!;
    public Transform Parent = null!;
    public SceneObject ParentEnable = null!;
    public bool CatchCutscene;
    public float StartTimeMin;
    public float StartTimeMax;
    public float EndTimer;
    public bool DebugLoop;

    public Camera MainCamera = null!;
    public Transform PreviousParent = null!;
    public float PreviousFOV;
    public bool Active;
    public float StartTimer;
    public bool Started;
    public bool EndActive;

    /// <summary>The animation has come to its end.</summary>
    public void EndSet() { }
}
