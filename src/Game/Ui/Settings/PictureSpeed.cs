using Setting = Morvane.DataDirector.Setting;

namespace Morvane;

/// <summary>One choice for a slow computer or a fast one: it sets everything that takes the graphics card time.</summary>
public sealed class PictureSpeed : Component
{
    private const string Mixed = "AS BELOW";

    private static readonly string[] choices = ["FINER", "MIDDLE", "FASTER"];

    /// <summary>What each choice sets.</summary>
    private static readonly (Setting Setting, int[] Values)[] costs =
    [
        (Setting.RenderSize, [90, 60, 30]),
        (Setting.ShadowQuality, [90, 60, 20]),
        (Setting.ShadowDistance, [100, 60, 20]),
        (Setting.LightDistance, [100, 60, 20]),
    ];

    [Authored] public MenuSlider menuSlider = null!;

    protected override void Created()
    {
        foreach (string choice in choices)
            menuSlider.CustomOptionAdd(choice);

        menuSlider.onChange += Choose;
    }

    /// <summary>The rows below may be changed by themselves, too.</summary>
    protected override void Update()
    {
        if (menuSlider.valueChangedImpulse)
            return; // a click that is yet to be stored

        int present = FindPresent();
        if (present >= 0 && present != menuSlider.currentValue)
        {
            menuSlider.SetBar(present / (float)menuSlider.settingSegments);
            menuSlider.prevCurrentValue = present;
        }

        menuSlider.segmentText.Text = present < 0 ? Mixed : choices[present];
    }

    /// <summary>The choice to which all settings fit, or -1.</summary>
    private static int FindPresent()
    {
        for (int choice = 0; choice < choices.Length; choice++)
        {
            if (Fits(choice))
                return choice;
        }

        return -1;
    }

    private static bool Fits(int choice)
    {
        foreach ((Setting setting, int[] values) in costs)
        {
            if (DataDirector.instance.SettingValueFetch(setting) != values[choice])
                return false;
        }

        return true;
    }

    private void Choose()
    {
        foreach ((Setting setting, int[] values) in costs)
            DataDirector.instance.SettingValueSet(setting, values[menuSlider.currentValue]);

        GraphicsManager.instance.UpdateAll();
        MenuPageSettingsPage.ShowStored(Object.Parent!);
    }
}
