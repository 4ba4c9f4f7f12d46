namespace Morvane;

/// <summary>The page on which a saved run is chosen.</summary>
[Pending]
public sealed class MenuPageSaves : Component
{
    public MenuPage menuPage = null!;
    public string currentSaveFileName = "";
    public List<MenuElementSaveFile> saveFiles = [];
    public float saveFileYOffset;

    public void SaveFileSelected(string saveFileName) { }

    public void OnNewGame() { }

    public void OnLoadGame() { }

    public void OnDeleteGame() { }

    public void OnGoBack() { }
}
