namespace Morvane.Engine;

public sealed partial class World
{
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

    /// <summary>As <see cref="LoadScene"/>, but never at once: play goes on until the end of the frame.</summary>
    public SceneLoad LoadSceneInBackground(string name)
    {
        RefuseGuests();
        return load = new SceneLoad(name);
    }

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
        if (load is not null)
        {
            load.IsDone = true;
            (nextScene, load) = (load.Scene, null);
        }

        if (nextScene is not { } name)
            return;

        RemoveScene();
        RemoveScene(); // what the first ones detached or left behind as they went
        Scene = name;
        Room.BeginScene(name);
        Templates["Scenes/" + name].Create(default, default, null, Room.NumberScene);
        if (nextScene == name)
            nextScene = null; // only now: one that fails is tried again, for without any the game would go on for ever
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
    internal SceneLoad(string scene) => Scene = scene;

    public string Scene { get; }

    /// <summary>The scene has replaced the old one.</summary>
    public bool IsDone { get; internal set; }

    /// <summary>From 0 to 1.</summary>
    public float Progress => IsDone ? 1f : 0.5f;
}
