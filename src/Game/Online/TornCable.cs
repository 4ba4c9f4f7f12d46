namespace Morvane;

/// <summary>
/// Shown while nothing comes from the other players: what they do now isn't seen here, and words say so. Their voices crackle.
/// </summary>
public sealed class TornCable : Component
{
    private const float Patience = 1.5f;
    private const float SparkTime = 0.35f;

    [Authored] public Picture cable = null!;
    [Authored] public Picture spark = null!;
    [Authored] public Label words = null!;

    private float timer;

    /// <summary>All that a guest sees comes from his host.</summary>
    private string Others => !World.Room.IsMaster && World.Room.FindPlayer(Room.MasterPlayer) is { } host
        ? ForeignText.Show(host.Name, ForeignText.LongestName)
        : "the others";

    protected override void Update()
    {
        bool isTorn = World.Room.Silence > Patience;
        if (isTorn != cable.IsEnabled)
            words.Text = isTorn ? $"Nothing comes from {Others} any more" : "";

        cable.IsEnabled = isTorn;
        foreach (PlayerVoiceChat voice in RunManager.instance.voiceChats)
            voice.speaker.IsTorn = cable.IsEnabled;

        if (Every(SparkTime, ref timer))
            spark.IsEnabled = cable.IsEnabled && !spark.IsEnabled;
    }
}
