using System.Globalization;

namespace Morvane;

/// <summary>Says beside the paper at which of its numbers one is, so that friends know what to tell each other.</summary>
public sealed class MapPlace : Component
{
    [Authored] public MapToolController Controller = null!;

    /// <summary>Holds all that is written.</summary>
    [Authored] public SceneObject words = null!;

    [Authored] public Label NumberText = null!;

    private int shown = -1;

    protected override void Update()
    {
        int number = Map.Instance?.NumberOf(Controller.PlayerAvatar.RoomVolumeCheck.CurrentRooms.FirstOrDefault()) ?? 0;
        if (number == shown)
            return;

        shown = number;
        words.IsActive = number > 0;
        NumberText.Text = number.ToString(CultureInfo.InvariantCulture);
    }
}
