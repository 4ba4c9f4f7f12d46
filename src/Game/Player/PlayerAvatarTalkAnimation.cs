namespace Morvane;

/// <summary>Opens a player's jaw with the loudness of his voice. Figures in menus keep it shut.</summary>
public sealed class PlayerAvatarTalkAnimation : Component
{
    private const float Loudness = 4f;

    /// <summary>Below this the lips stay together.</summary>
    private const float Murmur = 0.02f;

    [Authored] public PlayerAvatarVisuals playerAvatarVisuals = null!;

    /// <summary>Degrees.</summary>
    public float rotationMaxAngle = 45f;

    /// <summary>From 0 to 1.</summary>
    public float Openness => playerAvatarVisuals.isMenuAvatar
        ? 0f
        : Math.Clamp(Loudness * (playerAvatarVisuals.playerAvatar.voiceChat?.clipLoudness ?? 0f), 0f, 1f);

    public float Angle => Openness > Murmur ? Openness * rotationMaxAngle : 0f;
}

/// <summary>Nothing to do: walls muffle a voice where it is played. Bodies carry it all the same.</summary>
public sealed class PlayerAvatarAudioLowpassLogic : Component;
