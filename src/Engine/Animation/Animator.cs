namespace Morvane.Engine;

/// <summary>
/// What an animator plays in a state: poses as functions of time, and events, which are game logic. Events fire once a
/// pass, in order, also when a long frame steps over several.
/// </summary>
public sealed class Clip(float length, bool loops = false)
{
    private readonly List<(float Time, Action Act)> events = [];
    private readonly List<Action<float>> poses = [];

    public float Length { get; } = length;

    public bool Loops { get; } = loops;

    internal IReadOnlyList<(float Time, Action Act)> Events => events;

    internal IReadOnlyList<Action<float>> Poses => poses;

    /// <summary>Calls a method when the clip reaches a time.</summary>
    public Clip At(float time, Action act)
    {
        events.Add((time, act));
        events.Sort(static (a, b) => a.Time.CompareTo(b.Time));
        return this;
    }

    /// <summary>Sets joints or fields in every frame, from the time within the clip.</summary>
    public Clip Pose(Action<float> pose)
    {
        poses.Add(pose);
        return this;
    }
}

/// <summary>
/// Plays named states and moves between them as their conditions say. It runs without a window too, and keeps state and
/// time while it is switched off.
/// </summary>
[Pending]
public sealed class Animator : Component
{
    /// <summary>The state that plays, or begins to: its name changes when a transition starts.</summary>
    public string State { get; private set; } = "";

    public bool IsInTransition { get; }

    /// <summary>0 stops time: no event fires.</summary>
    public float Speed { get; set; } = 1f;

    /// <summary>Seconds within the state's clip.</summary>
    public float Time { get; }

    /// <summary>Adds a state; the first one plays from the start.</summary>
    public Animator Add(string state, Clip clip) => this;

    /// <summary>
    /// Moves on when all conditions hold. A condition is the name of a bool or trigger, "!name", or "name=3" for a
    /// number; "end" waits for the end of the clip. From "*" means from any other state. Earlier links win.
    /// </summary>
    public Animator Link(string from, string to, string conditions, float blend = 0.1f) => this;

    /// <summary>Plays a state from its start.</summary>
    public void Play(string state) => State = state;

    public void SetBool(string name, bool value) { }

    public bool GetBool(string name) => false;

    public void SetInt(string name, int value) { }

    public int GetInt(string name) => 0;

    /// <summary>Stays set until a link uses it.</summary>
    public void SetTrigger(string name) { }

    public void ResetTrigger(string name) { }

    public void ResetTriggers() { }
}
