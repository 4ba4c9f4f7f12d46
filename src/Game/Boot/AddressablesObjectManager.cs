namespace Morvane;

/// <summary>Hands out objects of a template, and takes them back to be used again.</summary>
public sealed class AddressablesObjectManager : Component
{
    public static AddressablesObjectManager Instance => World.Find<AddressablesObjectManager>();

    public Dictionary<string, Queue<SceneObject>> pool = [];

    /// <summary>Templates that are on their way. Who asks for one of them meanwhile gets nothing.</summary>
    public Dictionary<string, Routine> loadingOperations = [];

    public void GetObject(string name, Action<SceneObject> onDone)
    {
        if (pool.TryGetValue(name, out Queue<SceneObject>? waiting) && waiting.TryDequeue(out SceneObject? item))
        {
            item.Transform.SetPose(Vector3.Zero, Quaternion.Identity);
            item.IsActive = true;
            onDone(item);
        }
        else if (!loadingOperations.ContainsKey(name))
        {
            loadingOperations[name] = StartRoutine(Load(name, onDone));
        }
    }

    /// <summary>Keeps an object until somebody asks for its name.</summary>
    public void ReleaseObject(SceneObject item)
    {
        item.IsActive = false;
        if (!pool.TryGetValue(item.Name, out Queue<SceneObject>? waiting))
            pool[item.Name] = waiting = [];

        waiting.Enqueue(item);
    }

    public void ClearPool(string name)
    {
        if (!pool.Remove(name, out Queue<SceneObject>? waiting))
            return;

        foreach (SceneObject item in waiting)
            item.Destroy();
    }

    public void ClearAllPools()
    {
        foreach (string name in pool.Keys.ToArray())
            ClearPool(name);
    }

    private IEnumerator<Wait> Load(string name, Action<SceneObject> onDone)
    {
        yield return Wait.NextFrame;
        loadingOperations.Remove(name);
        if (World.Templates.Find(name) is not { } template)
        {
            Log.Warning($"The template {name} failed to load.", this);
            yield break;
        }

        SceneObject item = template.Create();
        item.Name = name;
        onDone(item);
    }
}
