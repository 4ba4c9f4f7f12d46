namespace Morvane.Content;

/// <summary>What players are heard with.</summary>
public static partial class Players
{
    private const float EarshotFull = 1.5f;
    private const float EarshotEnd = 22f;

    /// <summary>Level of a whisper. Louder, monsters would hear it from who lies on the floor.</summary>
    private const float WhisperLevel = 0.2f;

    private static void Voice(SceneObject item)
    {
        item.Add<View>();
        var voice = item.Add<PlayerVoiceChat>();
        voice.audioSource = VoiceSource(item);
        voice.lowPassLogic = item.Add<AudioLowPassLogic>();
        voice.speaker = item.Add<VoiceSpeaker>();
        voice.recorder = item.Add<VoiceRecorder>();
        voice.recorder.speaker = voice.speaker;
        voice.speechTemplate = item.World.Templates["Player/Speech"];
        Sounds.Fill(voice);
    }

    /// <summary>The breath of the local player.</summary>
    private static void Breath(SceneObject main)
    {
        var breath = main.Child("Breath").Add<PlayerVoice>();
        breath.Player = main.Child("Player Rig").Child("Controller").Get<PlayerController>();
        Sounds.Fill(breath);
        (breath.CrouchLoopVolumeMin, breath.CrouchLoopVolumeMax) = (0.02f, breath.CrouchLoop.Volume);
        (breath.SprintVolume, breath.SprintVolumeSpeed) = (breath.SprintLoop.Volume, 0.35f);
    }

    /// <summary>Speaks what a player types.</summary>
    private static void Speech(SceneObject item)
    {
        var speech = item.Add<TTSVoice>();
        speech.audioSource = VoiceSource(item);
        item.Add<AudioLowPassLogic>();
        speech.voices = [Throat("Voice", 0f, 0.8f), Throat("Whisper", 1f, WhisperLevel)];

        SpeechVoice Throat(string name, float whisper, float level)
        {
            var throat = item.Child(name).Add<SpeechVoice>();
            throat.source = speech.audioSource;
            throat.style = throat.style with { Whisper = whisper, Level = level };
            return throat;
        }
    }

    private static AudioSource VoiceSource(SceneObject item)
    {
        var source = item.Add<AudioSource>();
        (source.MinDistance, source.MaxDistance) = (EarshotFull, EarshotEnd);
        source.Priority = 0; // a friend's word matters more than a creaking board
        return source;
    }
}
