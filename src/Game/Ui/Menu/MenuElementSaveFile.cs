namespace Morvane;

/// <summary>One row of the saves page.</summary>
[Pending]
public sealed class MenuElementSaveFile : Component
{
    [Authored] public Picture fadePanel = null!;
    [Authored] public Label saveFileHeader = null!;
    [Authored] public Label saveFileHeaderLevel = null!;
    [Authored] public Label saveFileHeaderDate = null!;
    [Authored] public Label saveFileInfoRow1 = null!;
    public MenuElementHover menuElementHover = null!;
    public float initialFadeAlpha;
    public MenuPageSaves? parentPageSaves;
    public string saveFileName = "";
}
