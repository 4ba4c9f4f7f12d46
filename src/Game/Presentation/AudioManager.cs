namespace Morvane;

public sealed class AudioManager : Component
{
    public enum SoundSnapshot { Off, On, Spectate, CutsceneOnly }

    public static AudioManager instance => World.Find<AudioManager>();

    public SoundSnapshot currentSnapshot;

    public void SetSoundSnapshot(SoundSnapshot snapShot, float transitionTime)
    {
        if (snapShot != currentSnapshot)
            Log.Info($"Snapshot {snapShot} over {transitionTime} s", this);

        currentSnapshot = snapShot;
    }
}
