namespace Morvane.Engine;

public sealed partial class World
{
    private readonly List<Task> preparations = [];
    private SceneLoad? load;
    private string? nextScene;
    private bool isTicking;

    /// <summary>The name of the scene that is loaded.</summary>
    public string Scene { get; private set; } = "";

    /// <summary>
    /// Replaces the scene at the end of the frame: all but persistent objects go, then the template "Scenes/name" is
    /// built. In a room the master loads and everybody follows.
    /// </summary>
    public void LoadScene(string name)
    {
        RefuseGuests();
        FollowScene(name);
    }

    /// <summary>As <see cref="LoadScene"/>, once all that other threads prepare is ready. Play goes on until then.</summary>
    public SceneLoad LoadSceneInBackground(string name)
    {
        RefuseGuests();
        return load = new SceneLoad(name, [.. preparations]);
    }

    /// <summary>Runs work on another thread that the next scene needs, such as making meshes or sounds.</summary>
    public void Prepare(Action work) => preparations.Add(Task.Run(work));

    internal void FollowScene(string name)
    {
        (nextScene, load) = (name, null);
        if (isTicking)
            return;

        using Scope scope = Enter();
        ChangeScene();
    }

    private void RefuseGuests()
    {
        if (!Room.IsMaster)
            throw new InvalidOperationException("Only the master loads scenes for a room.");
    }

    private void ChangeScene()
    {
        if (load is { IsPrepared: true })
        {
            (nextScene, load) = (load.Finish(), null);
            preparations.RemoveAll(static work => work.IsCompleted);
        }

        if (nextScene is not { } name)
            return;

        nextScene = null;
        RemoveScene();
        RemoveScene(); // what the first ones detached or left behind as they went
        Scene = name;
        Room.BeginScene(name);
        Templates["Scenes/" + name].Create(default, default, null, Room.NumberScene);
    }

    private void RemoveScene()
    {
        foreach (SceneObject root in Roots)
        {
            if (!root.IsPersistent)
                root.Destroy();
        }

        RemoveDestroyed();
    }
}

/// <summary>A scene on its way.</summary>
public sealed class SceneLoad
{
    private readonly Task[] preparations;

    internal SceneLoad(string scene, Task[] preparations) => (Scene, this.preparations) = (scene, preparations);

    public string Scene { get; }

    /// <summary>The scene has replaced the old one.</summary>
    public bool IsDone { get; private set; }

    /// <summary>From 0 to 1.</summary>
    public float Progress => IsDone ? 1f : (preparations.Count(work => work.IsCompleted) + 0.5f) / (preparations.Length + 1f);

    internal bool IsPrepared => Array.TrueForAll(preparations, static work => work.IsCompleted);

    internal string Finish()
    {
        foreach (Task work in preparations)
        {
            if (work.Exception is { } error)
                Log.Error($"Work for the scene '{Scene}' failed: {error.GetBaseException()}");
        }

        IsDone = true;
        return Scene;
    }
}
