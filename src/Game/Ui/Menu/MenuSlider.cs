namespace Morvane;

/// <summary>Chooses a number or one of several named options along a bar.</summary>
[Pending]
public sealed partial class MenuSlider : Component
{
    /// <summary>What <see cref="GetCustomValue"/> answers when there is none.</summary>
    public const int customValueNull = -123456;

    /// <summary>One of the options of a slider.</summary>
    public sealed class CustomOption
    {
        public string customOptionText = "";
        public Signal onOption = new();
        public int customValueInt;
    }

    public string elementName = "Element Name";
    [Authored] public Label elementNameText = null!;
    public float settingsValue = 1f;
    public float prevSettingsValue = 1f;
    public int startValue;
    public int endValue;
    public int settingSegments;
    public int buttonSegmentJump = 1;
    public int pointerSegmentJump = 1;
    public bool wrapAround;
    public int currentValue;
    public int prevCurrentValue;
    public bool valueChangedImpulse;
    public string stringAtStartOfValue = "";
    public string stringAtEndOfValue = "";
    public bool hasBar = true;
    public bool hasCustomOptions;
    public bool hasCustomValues;
    public List<CustomOption> customOptions = [];
    public int customValue;
    public MenuSetting? menuSetting;
    public DataDirector.Setting setting;
    public Signal onChange = new();
    public bool hovering;

    public void OnIncrease() { }

    public void OnDecrease() { }

    public void SetBar(float value) { }

    public void ExtraBarSet(float value) { }

    public void SetBarScaleInstant() { }

    public void CustomOptionAdd(string optionText, Signal onOption) { }

    public string CustomOptionGetCurrentString() => customOptions[currentValue].customOptionText;

    public int GetCustomValue(int index) => customValueNull;

    public int GetIndexFromCustomValue(int value) => 0;

    public void UpdateSegmentTextAndValue() { }
}
