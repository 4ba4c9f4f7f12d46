namespace Morvane;

/// <summary>The kinds of pages that <see cref="MenuManager"/> can open.</summary>
public enum MenuPageIndex
{
    Main,
    Escape,
    Settings,
    SettingsGameplay,
    SettingsGraphics,
    SettingsAudio,
    SettingsControls,
    PopUpTwoOptions,
    Lobby,
    PopUp,
    Color,
    Saves,

    /// <summary>Any other panel of the canvas.</summary>
    Panel,
}
