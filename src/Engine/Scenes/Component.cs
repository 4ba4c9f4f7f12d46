namespace Morvane.Engine;

/// <summary>A piece of behaviour on a scene object. Override the callbacks that you need; the others cost nothing.</summary>
public abstract partial class Component
{
    private bool isEnabled = true;
    private bool isCreated;

    /// <summary>The object that carries this component.</summary>
    public SceneObject Object { get; private set; } = null!;

    /// <summary>The place of the object.</summary>
    public Transform Transform => Object.Transform;

    /// <summary>The world that this component lives in.</summary>
    public World World => Object.World;

    /// <summary>Switches this component's callbacks and its effect on and off. Its routines and its object go on.</summary>
    public bool IsEnabled
    {
        get => isEnabled;
        set
        {
            if (isEnabled == value)
                return;

            isEnabled = value;
            if (isCreated)
                FollowActivity();
        }
    }

    /// <summary>Seconds since the last callback of this kind: 0.02 in physics steps, else the frame's length.</summary>
    protected float Delta => World.Delta;

    /// <summary>May this one be the <c>instance</c> of its class? Avatars say yes for the local player's only.</summary>
    protected internal virtual bool CanBeInstance => true;

    internal ComponentType Type { get; private set; } = null!;

    internal long Serial { get; private set; }

    internal bool IsDead { get; set; }

    internal bool IsRunning { get; private set; }

    internal bool WasCreated => isCreated;

    internal bool IsCondemned { get; set; }

    internal bool IsDoomed => IsCondemned || Object.IsDoomed;

    internal bool IsRegistered { get; set; }

    internal bool HadFirstFrame { get; set; }

    internal bool HasRoutines { get; set; }

    /// <summary>Once, before the call that creates the object returns; later for objects that start switched off.</summary>
    protected internal virtual void Created() { }

    /// <summary>Whenever the component becomes active, first right after <see cref="Created"/>.</summary>
    protected internal virtual void Enabled() { }

    /// <summary>Once, before the first repeating callback. Whoever created the object has set its fields by now.</summary>
    protected internal virtual void FirstFrame() { }

    /// <summary>
    /// Once per frame, before all else, when <see cref="World.Input"/> holds what the devices did. For those who read it.
    /// </summary>
    protected internal virtual void BeforeFrame() { }

    /// <summary>Fifty times per second, before the solver.</summary>
    protected internal virtual void PhysicsStep() { }

    /// <summary>Once per frame.</summary>
    protected internal virtual void Update() { }

    /// <summary>Once per frame, after every <see cref="Update"/> and all routines.</summary>
    protected internal virtual void AfterFrame() { }

    /// <summary>For animators: once per frame, between the routines and <see cref="AfterFrame"/>.</summary>
    internal virtual void Animate() { }

    /// <summary>
    /// For particles, trails and the like: once per frame, when every object has its final place and before it is drawn.
    /// </summary>
    internal virtual void Settle() { }

    /// <summary>
    /// For each collider that one of the object's own colliders, or one of its body's, meets, touches or leaves. Comes
    /// after the solver. Bodies at rest, and two kinematic ones, report nothing.
    /// </summary>
    protected internal virtual void OnContact(in Contact contact) { }

    /// <summary>The same where one of the two is a trigger. The end also comes when the other goes.</summary>
    protected internal virtual void OnTrigger(in TriggerTouch touch) { }

    /// <summary>The program was minimised, or comes back.</summary>
    protected internal virtual void OnPause(bool isPaused) { }

    /// <summary>The program ends after this: the last chance to save.</summary>
    protected internal virtual void OnQuit() { }

    /// <summary>Whenever the component becomes inactive, last right before <see cref="Destroyed"/>.</summary>
    protected internal virtual void Disabled() { }

    /// <summary>When the component goes. Children that it detaches here live on.</summary>
    protected internal virtual void Destroyed() { }

    internal void Attach(SceneObject carrier, ComponentType type, long serial) =>
        (Object, Type, Serial) = (carrier, type, serial);

    /// <summary>Brings the component to the state that its flags ask for now. A callback may change them again.</summary>
    internal void FollowActivity()
    {
        if (!isCreated && Object.IsActiveInTree)
        {
            isCreated = true;
            Call(Callback.Created);
        }

        bool shouldRun = isCreated && isEnabled && !IsDead && Object.IsActiveInTree;
        if (shouldRun == IsRunning)
            return;

        IsRunning = shouldRun;
        if (shouldRun && !HadFirstFrame)
            World.AwaitFirstFrame(this);

        Call(shouldRun ? Callback.Enabled : Callback.Disabled);
    }

    internal virtual void Leave()
    {
        if (IsRunning)
        {
            IsRunning = false;
            Call(Callback.Disabled);
        }

        if (isCreated)
            Call(Callback.Destroyed);
    }

    /// <summary>Runs one callback. What it throws is logged, and the frame goes on.</summary>
    internal void Call(Callback callback)
    {
        try
        {
            switch (callback)
            {
                case Callback.BeforeFrame: BeforeFrame(); break;
                case Callback.PhysicsStep: PhysicsStep(); break;
                case Callback.Update: Update(); break;
                case Callback.Animate: Animate(); break;
                case Callback.AfterFrame: AfterFrame(); break;
                case Callback.Settle: Settle(); break;
                case Callback.Created: Created(); break;
                case Callback.Enabled: Enabled(); break;
                case Callback.FirstFrame: FirstFrame(); break;
                case Callback.Disabled: Disabled(); break;
                case Callback.Destroyed: Destroyed(); break;
            }
        }
        catch (Exception error) when (!World.ThrowsErrors)
        {
            Report(callback.ToString(), error);
        }
    }

    /// <summary>The same for callbacks that are too seldom for a place in <see cref="Callback"/>.</summary>
    internal void Guard(string callback, Action act)
    {
        try
        {
            act();
        }
        catch (Exception error) when (!World.ThrowsErrors)
        {
            Report(callback, error);
        }
    }

    internal void Report(string callback, Exception error) =>
        Log.Error($"{GetType().Name}.{callback} on '{Object.Name}' failed: {error}", this);
}
