namespace Morvane;

/// <summary>What <see cref="EventManager"/> tells those who asked.</summary>
public enum GameEvent
{
    AddGolds,
    AddGems,
    AddLevel,
    AddVip,
    SaveGame,
    UserNameEvent,
    UpdateGolds,
    UpdateGems,
    UpdateMapLevel,
}

/// <summary>Passes events with one value each to whoever asked for that event and that kind of value.</summary>
public static class EventManager
{
    /// <summary>A callback that is added twice is called twice. It ends with its component.</summary>
    public static void AddListener<T>(GameEvent eventName, Action<T> listener) =>
        EventBus.Instance.Add(eventName, listener);

    /// <summary>Takes back the last time that the callback was added.</summary>
    public static void RemoveListener<T>(GameEvent eventName, Action<T> listener) =>
        EventBus.Instance.Remove(eventName, listener);

    public static void TriggerEvent<T>(GameEvent eventName, T parameter) =>
        EventBus.Instance.Raise(eventName, parameter);

    public static void ClearAllEvents() => EventBus.Instance.Clear();
}

/// <summary>Keeps the listeners of one world.</summary>
internal sealed class EventBus : YSingleton<EventBus>
{
    private readonly Dictionary<(GameEvent, Type), Delegate> listeners = [];

    public void Add<T>(GameEvent name, Action<T> listener)
    {
        var key = (name, typeof(T));
        listeners[key] = Delegate.Combine(listeners.GetValueOrDefault(key), listener);
    }

    public void Remove<T>(GameEvent name, Action<T> listener)
    {
        var key = (name, typeof(T));
        if (Delegate.Remove(listeners.GetValueOrDefault(key), listener) is { } others)
            listeners[key] = others;
        else
            listeners.Remove(key);
    }

    public void Raise<T>(GameEvent name, T value)
    {
        if (!listeners.TryGetValue((name, typeof(T)), out Delegate? all))
            return;

        foreach (Action<T> listener in Delegate.EnumerateInvocationList((Action<T>)all))
        {
            if (listener.Target is Component { } component && !component.IsAlive())
                Remove(name, listener);
            else
                listener(value);
        }
    }

    public void Clear() => listeners.Clear();
}
