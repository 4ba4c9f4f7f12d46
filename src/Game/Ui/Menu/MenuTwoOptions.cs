namespace Morvane;

/// <summary>Chooses one of two answers.</summary>
[Pending]
public sealed partial class MenuTwoOptions : Component
{
    public string option1Text = "ON";
    public string option2Text = "OFF";
    public DataDirector.Setting setting;
    public Vector3 targetPosition;
    public Vector3 targetScale;
    public bool customEvents = true;
    public bool settingSet;
    public bool customFetch = true;
    public Signal onOption1 = new();
    public Signal onOption2 = new();
    public Signal fetchSetting = new();
    public bool startSettingFetch = true;
    public bool fetchComplete;
    public string settingName = "";

    public void OnOption1() { }

    public void OnOption2() { }

    public void SetTarget(Vector3 position, Vector3 scale) => (targetPosition, targetScale) = (position, scale);

    public void StartFetch() { }
}
