namespace Morvane;

/// <summary>The line that tells the players what to do next.</summary>
[Pending]
public sealed class MissionUI : VexoUI
{
    public static MissionUI instance => World.Find<MissionUI>();

    [Authored] public Label Text = null!;
    public string messagePrev = "";
    public Color bigMessageColor = Color.White;
    public Color bigMessageFlashColor = Color.White;
    public float messageTimer;

    /// <summary>Shows a line, named by its key, unless another one still has time.</summary>
    public void MissionText(string message, Color colorMain, Color colorFlash, float time) { }
}
