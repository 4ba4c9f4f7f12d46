namespace Morvane.Engine;

/// <summary>
/// Plays named states and moves between them as their conditions say. It runs without a window too, and keeps state,
/// parameters and time while it is switched off.
/// </summary>
public sealed partial class Animator : Component
{
    private readonly Dictionary<string, Node> nodes = [];
    private readonly PoseBlend blend = new();
    private Node? playing;
    private int nextEvent;
    private int entries; // tells whether an event has changed the state

    /// <summary>The state that plays, or begins to: its name changes when a transition starts.</summary>
    public string State => playing?.Name ?? "";

    /// <summary>The joints are still on their way from the last state.</summary>
    public bool IsInTransition => !blend.IsOver;

    /// <summary>0 stops time: no event fires.</summary>
    public float Speed { get; set; } = 1f;

    /// <summary>Seconds within the state's clip.</summary>
    public float Time { get; private set; }

    /// <summary>Adds a state; the first one plays from the start.</summary>
    public Animator Add(string state, Clip clip)
    {
        Node node = NodeOf(state);
        node.Clip = clip;
        playing ??= node;
        return this;
    }

    /// <summary>Plays a state from its start, or from a time within its clip.</summary>
    public void Play(string state, float time = 0f)
    {
        if (nodes.GetValueOrDefault(state) is { Clip: not null } node)
            Enter(node, time, blendTime: 0f);
        else
            Log.Error($"The animator of '{Object.Name}' has no state '{state}'.", this);
    }

    /// <summary>Lets time pass. The world does so in each frame; others may, while the animator is switched off.</summary>
    public void Advance(float seconds)
    {
        if (playing is null)
            return;

        FollowLinks(isAtEnd: !playing.Clip!.Loops && Time >= playing.Clip.Length);
        Run(seconds * Speed);
        blend.NotePose();
        playing.Clip!.SetPose(Time);
        blend.SoftenPose(seconds * Speed);
    }

    /// <inheritdoc/>
    protected internal override void Disabled() => playing?.Clip!.EndSpans();

    internal override void Animate() => Advance(Delta);

    /// <summary>Goes from event to event, and on from the end of a clip if it loops or a link leads on.</summary>
    private void Run(float left)
    {
        while (left > 0f)
        {
            Clip clip = playing!.Clip!;
            float before = Time;
            Time = MathF.Min(before + left, clip.Length);
            left -= Time - before;
            clip.SetSpans(before, Time);
            if (!FireEvents(clip) || Time < clip.Length)
                return;

            if (FollowLinks(isAtEnd: true))
                continue;

            if (!clip.Loops)
                return;

            (Time, nextEvent) = (0f, 0);
        }
    }

    /// <summary>False when an event played another state or switched the animator off: the later ones have to wait.</summary>
    private bool FireEvents(Clip clip)
    {
        (int entry, bool wasRunning) = (entries, IsRunning);
        while (clip.EventDue(nextEvent, Time) is { } act)
        {
            nextEvent++;
            Fire(act);
            if (entries != entry || IsRunning != wasRunning)
                return false;
        }

        return true;
    }

    /// <summary>What one event throws must not keep the others back: the enemy may leave with the last.</summary>
    private void Fire(Action act)
    {
        try
        {
            act();
        }
        catch (Exception error) when (!World.ThrowsErrors)
        {
            Log.Error($"An event of state '{State}' on '{Object.Name}' failed: {error}", this);
        }
    }

    private void Enter(Node node, float time, float blendTime)
    {
        playing?.Clip!.EndSpans();
        blend.Begin(Transform, blendTime);
        playing = node;
        Time = Math.Clamp(time, 0f, node.Clip!.Length);
        nextEvent = node.Clip.FirstEvent(Time);
        entries++;
    }
}
