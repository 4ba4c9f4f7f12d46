namespace Morvane;

/// <summary>Short messages above everything else. All texts are keys of the table "InGame".</summary>
[Pending]
public sealed class TopCanvasManager : YSingleton<TopCanvasManager>
{
    public void ShowTip(string message) { }

    public void ShowPopupConnection(string tipStr, float _waitTime) { }

    public void HidePopupConnection() { }

    public void ShowPopupError(string tipStr, Action? _PopupErrorOkHandler = null) { }

    public void ShowPopupTip(string tipStr, Action? _PopupTipOkHandler = null) { }
}
