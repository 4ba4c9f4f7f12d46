namespace Morvane;

/// <summary>Log lines of single developers, who see them only while their switch is on.</summary>
public static class VexoLogger
{
    private static readonly Color grey = new(0.7f, 0.7f, 0.7f);

    public static void Log(VexoFunc.User user, object message, SceneObject? about = null, Color? color = null)
    {
        if (VexoFunc.DebugUser(user))
            Engine.Log.Info($"<color=#{(color ?? grey).ToHex()[..6]}>{message}</color>", about);
    }

    public static void LogKrennet(object message, SceneObject? about = null, Color? color = null) =>
        Log(VexoFunc.User.Krennet, message, about, color);

    public static void LogZorbel(object message, SceneObject? about = null, Color? color = null) =>
        Log(VexoFunc.User.Zorbel, message, about, color);

    public static void LogTwyll(object message, SceneObject? about = null, Color? color = null) =>
        Log(VexoFunc.User.Twyll, message, about, color);

    public static void LogVorin(object message, SceneObject? about = null, Color? color = null) =>
        Log(VexoFunc.User.Vorin, message, about, color);

    public static void LogDask(object message, SceneObject? about = null, Color? color = null) =>
        Log(VexoFunc.User.Dask, message, about, color);
}
