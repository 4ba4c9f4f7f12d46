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
    {
        (Sound sound, Color color) = effectType switch
        {
            MenuClickEffectType.Confirm => (soundConfirm, Color.Green),
            MenuClickEffectType.Deny => (soundDeny, Color.Red),
            MenuClickEffectType.Dud => (soundDud, new Color(0.5f, 0.5f, 0.5f)),
            MenuClickEffectType.Tick => (soundTick, new Color(0f, 0.5f, 1f)),
            _ => (soundAction, AssetManager.instance.colorYellow),
        };
        bool isTick = effectType == MenuClickEffectType.Tick;
        MenuSelectionBox? box = isTick ? parentPage?.selectionBox ?? MenuSelectionBox.instance : activeSelectionBox;
        if (!soundOnly && box.IsAlive())
            box.SetClick(color);

        Tune(sound, pitch, volume);
        sound.Play(soundPosition);
    }

    public void MenuEffectHover(float pitch = -1f, float volume = -1f)
    {
        Tune(soundHover, pitch, volume);
        soundHover.Play(Transform.Position);
    }

    public void MenuEffectPopUpOpen() => soundWindowPopUp.Play(soundPosition);

    public void MenuEffectPopUpClose() => soundWindowPopUpClose.Play(soundPosition);

    public void MenuEffectPageIntro() => soundPageIntro.Play(soundPosition);

    public void MenuEffectPageOutro() => soundPageOutro.Play(soundPosition);

    public void MenuEffectMove() => soundMove.Play(soundPosition);

    private static void Tune(Sound sound, float pitch, float volume)
    {
        sound.Pitch = pitch == -1f ? sound.Pitch : pitch;
        sound.Volume = volume == -1f ? sound.Volume : volume;
    }
}
