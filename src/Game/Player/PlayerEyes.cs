namespace Morvane;

/// <summary>Lets the eyes of a visible body look at things.</summary>
[Pending]
public sealed class PlayerEyes : Component
{
    public Transform lookAt = null!;
    public bool lookAtActive;
    public float pupilSizeMultiplier = 1f;

    /// <summary>Look there for a while, whatever else happens.</summary>
    public void Override(Vector3 position, float time, SceneObject from) { }

    /// <summary>Look there for a while, unless the player has something to do.</summary>
    public void OverrideSoft(Vector3 position, float time, SceneObject from) { }

    public void MenuLookAt() { }
}
