namespace Morvane;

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

    public static bool DebugDev() => World.Current.Setup.IsDeveloper;

    /// <summary>Content is checked when its templates are built, so components never check themselves in play.</summary>
    public static bool OnValidateCheck() => true;

    /// <summary>Says nothing: each developer has lines of his own in <see cref="VexoLogger"/>.</summary>
    public static void Log(object message, SceneObject? _object = null, Color? color = null) { }

    /// <inheritdoc cref="SingleInstance.Keep"/>
    public static T Singleton<T>(ref T? instance, SceneObject _object) where T : Component, new() =>
        SingleInstance.Keep(ref instance, _object);

    /// <summary>Shows the edges of a box to developers for some seconds.</summary>
    public static void DebugDrawBounds(Bounds _bounds, Color _color, float _time)
    {
        if (!DebugDev())
            return;

        SceneObject box = GameDirector.instance.Object.Child("Bounds");
        (box.Transform.Position, box.Transform.LocalScale) = (_bounds.Center, _bounds.Size);
        box.Add<DrawGizmoCube>().color = _color;
        box.Destroy(_time);
    }

    public static void Command(string _command) => GameDirector.instance.Command(_command);
}
