using System.Diagnostics.CodeAnalysis;

namespace Morvane;

/// <summary>A manager that is made on first use, lives as long as the program, and exists once.</summary>
public abstract class YSingleton<T> : Component where T : YSingleton<T>, new()
{
    /// <summary>The manager; made now if the scene has none.</summary>
    [SuppressMessage("Design", "CA1000", Justification = "Callers write the name of the manager, not of this class.")]
    public static T Instance => World.Find<T>() is { } found ? found : Make();

    protected override void Created()
    {
        if (World.Find<T>() == this)
            Object.Persist();
        else
            Object.Destroy();
    }

    /// <summary>Content may register a template of this path, which gives the manager its parts.</summary>
    private static T Make()
    {
        TemplateList templates = World.Current.Templates;
        string path = "Managers/" + typeof(T).Name;
        Template template = templates.Find(path) ?? templates.Add(path, static item => item.Add<T>());
        return template.Create().Get<T>();
    }
}
