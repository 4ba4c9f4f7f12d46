namespace Morvane;

/// <summary>Switches of single developers. All are off in the game that players get.</summary>
public static partial class VexoFunc
{
    /// <summary>Whom a switch or a log line belongs to.</summary>
    public enum User { Krennet, Zorbel, Twyll, Vorin, Dask, Builder }

    public static bool DebugUser(User _user) => false;

    public static bool Krennet() => DebugUser(User.Krennet);

    public static bool Zorbel() => DebugUser(User.Zorbel);

    public static bool Twyll() => DebugUser(User.Twyll);

    public static bool Vorin() => DebugUser(User.Vorin);

    public static bool Dask() => DebugUser(User.Dask);

    public static bool DebugKeyDown(User _user, DeviceKey key) => DebugUser(_user) && World.Current.Input.WentDown.Contains(key);

    public static bool KeyDownKrennet(DeviceKey key) => DebugKeyDown(User.Krennet, key);

    public static bool KeyDownZorbel(DeviceKey key) => DebugKeyDown(User.Zorbel, key);

    public static bool KeyDownTwyll(DeviceKey key) => DebugKeyDown(User.Twyll, key);

    public static bool KeyDownVorin(DeviceKey key) => DebugKeyDown(User.Vorin, key);

    public static bool KeyDownDask(DeviceKey key) => DebugKeyDown(User.Dask, key);

    public static bool DebugKey(User _user, DeviceKey key) => DebugUser(_user) && World.Current.Input.IsHeld(key);

    public static bool KeyKrennet(DeviceKey key) => DebugKey(User.Krennet, key);

    public static bool KeyZorbel(DeviceKey key) => DebugKey(User.Zorbel, key);

    public static bool KeyTwyll(DeviceKey key) => DebugKey(User.Twyll, key);

    public static bool KeyVorin(DeviceKey key) => DebugKey(User.Vorin, key);

    public static bool KeyDask(DeviceKey key) => DebugKey(User.Dask, key);

    public static bool DebugDev() => false;

    /// <summary>Content is checked when its templates are built, so components never check themselves in play.</summary>
    public static bool OnValidateCheck() => true;

    /// <summary>Says nothing: each developer has lines of his own in <see cref="VexoLogger"/>.</summary>
    public static void Log(object message, SceneObject? _object = null, Color? color = null) { }

    /// <summary>
    /// Keeps one component of a type, for good: the first object that asks gets it, and every other one is destroyed.
    /// </summary>
    public static T Singleton<T>(ref T? instance, SceneObject _object) where T : Component, new()
    {
        string told;
        if (!instance.IsAlive())
        {
            instance = _object.Find<T>() ?? _object.Add<T>();
            _object.Persist();
            told = "is kept on";
        }
        else if (instance.Object != _object)
        {
            _object.Destroy();
            told = "exists already, without";
        }
        else
        {
            told = "is still on";
        }

        Engine.Log.Info($"{typeof(T).Name} {told} '{_object.Name}'", _object);
        return instance;
    }

    /// <summary>Runs a command that was typed into the chat.</summary>
    public static void Command(string _command)
    {
        if (_command.Equals("/cinematic", StringComparison.OrdinalIgnoreCase))
            GameDirector.instance.CommandRecordingDirectorToggle();
        else if (_command.Equals("/greenscreen", StringComparison.OrdinalIgnoreCase))
            GameDirector.instance.CommandGreenScreenToggle();
    }
}
