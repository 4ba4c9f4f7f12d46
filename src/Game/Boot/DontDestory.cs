namespace Morvane;

/// <summary>Lets its object outlive the scene.</summary>
public sealed class DontDestory : Component
{
    protected override void FirstFrame() => Object.Persist();
}
