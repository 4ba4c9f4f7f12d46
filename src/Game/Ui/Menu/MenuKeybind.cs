namespace Morvane;

/// <summary>A row of the controls page: shows what is bound and lets the player press something else.</summary>
[Pending]
public sealed class MenuKeybind : Component
{
    public enum KeyType { InputKey, MovementKey }
}
