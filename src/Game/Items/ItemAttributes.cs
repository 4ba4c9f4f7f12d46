namespace Morvane;

/// <summary>Which item an object is, and what it costs.</summary>
[Pending]
public sealed class ItemAttributes : Component
{
    /// <summary>This one's own name in the run.</summary>
    public string instanceName = "";

    public string itemAssetName = "";
    public VexoFunc.itemType itemType;
    public VexoFunc.emojiIcon emojiIcon;

    /// <summary>In thousands.</summary>
    public int value;

    public Vector3 costOffset;
    public RoomVolumeCheck roomVolumeCheck = null!;

    /// <summary>Shows name and price. Call every frame in which a player looks at it.</summary>
    public void ShowInfo() { }
}
