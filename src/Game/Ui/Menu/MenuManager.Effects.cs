namespace Morvane;

public sealed partial class MenuManager
{
    public Sound soundAction = new();
    public Sound soundConfirm = new();
    public Sound soundDeny = new();
    public Sound soundDud = new();
    public Sound soundTick = new();
    public Sound soundHover = new();
    public Sound soundPageIntro = new();
    public Sound soundPageOutro = new();
    public Sound soundWindowPopUp = new();
    public Sound soundWindowPopUpClose = new();
    public Sound soundMove = new();

    /// <summary>The sound and the flash of a click. A pitch or volume of -1 leaves the sound as it is.</summary>
    public void MenuEffectClick(
        MenuClickEffectType effectType, MenuPage? parentPage = null, float pitch = -1f, float volume = -1f,
        bool soundOnly = false)
    { }

    public void MenuEffectHover(float pitch = -1f, float volume = -1f) { }

    public void MenuEffectPopUpOpen() { }

    public void MenuEffectPopUpClose() { }

    public void MenuEffectPageIntro() { }

    public void MenuEffectPageOutro() { }

    public void MenuEffectMove() { }
}
