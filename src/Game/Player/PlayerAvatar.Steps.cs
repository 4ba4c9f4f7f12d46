namespace Morvane;

public sealed partial class PlayerAvatar
{
    /// <summary>Sounds like the ground, and calls enemies that are near.</summary>
    [Pending] public void Footstep(Materials.SoundType soundType) { }
}
