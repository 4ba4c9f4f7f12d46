namespace Morvane;

/// <summary>Keeps one component of a type, for good.</summary>
public static class SingleInstance
{
    /// <summary>The first object that asks gets the component, and every other one is destroyed.</summary>
    public static T Keep<T>(ref T? instance, SceneObject item) where T : Component, new()
    {
        string told;
        if (!instance.IsAlive())
        {
            instance = item.Find<T>() ?? item.Add<T>();
            item.Persist();
            told = "is kept on";
        }
        else if (instance.Object != item)
        {
            item.Destroy();
            told = "exists already, without";
        }
        else
        {
            told = "is still on";
        }

        Log.Info($"{typeof(T).Name} {told} '{item.Name}'", item);
        return instance;
    }
}
