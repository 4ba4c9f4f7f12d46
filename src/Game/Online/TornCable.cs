namespace Morvane;

/// <summary>Shown while nothing comes from the other players: what they do now isn't seen here. Their voices crackle.</summary>
public sealed class TornCable : Component
{
    private const float Patience = 2f;
    private const float SparkTime = 0.35f;

    [Authored] public Picture cable = null!;
    [Authored] public Picture spark = null!;

    private float timer;

    protected override void Update()
    {
        cable.IsEnabled = World.Room.Silence > Patience;
        foreach (PlayerVoiceChat voice in RunManager.instance.voiceChats)
            voice.speaker.IsTorn = cable.IsEnabled;

        if (Every(SparkTime, ref timer))
            spark.IsEnabled = cable.IsEnabled && !spark.IsEnabled;
    }
}
