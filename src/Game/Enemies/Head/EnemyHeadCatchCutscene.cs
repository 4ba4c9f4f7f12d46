namespace Morvane;

/// <summary>The noises of the scene that a player sees whom the Head has killed. Its clip calls them.</summary>
public sealed class EnemyHeadCatchCutscene : Component
{
    public Sound BiteBegin = new();
    public Sound BiteFirst = new();
    public Sound BiteLast = new();
    public Sound Music01 = new();
    public Sound Music02 = new();
    public Sound CameraGlitchLong01 = new();
    public Sound CameraGlitchLong02 = new();
    public Sound CameraGlitchShort01 = new();
    public Sound CameraGlitchShort02 = new();
    public Sound GlassBreak01 = new();
    public Sound GlassBreak02 = new();
    public Sound GlassTension = new();

    public void PlayBiteBegin() => Play(BiteBegin);

    public void PlayBiteFirst() => Play(BiteFirst, CameraGlitchShort01, GlassBreak01);

    public void PlayBiteLast() => Play(BiteLast, CameraGlitchShort02, GlassBreak02);

    public void PlayMusic01() => Play(Music01);

    public void PlayMusic02() => Play(Music02);

    public void PlayCameraGlitchLong01() => Play(CameraGlitchLong01);

    public void PlayCameraGlitchLong02() => Play(CameraGlitchLong02);

    public void PlayGlassTension() => Play(GlassTension);

    private void Play(params ReadOnlySpan<Sound> sounds)
    {
        foreach (Sound sound in sounds)
            sound.Play(Transform.Position);
    }
}
