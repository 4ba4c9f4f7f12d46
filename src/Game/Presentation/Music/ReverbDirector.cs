namespace Morvane;

/// <summary>Blends the reverb to that of the room in which the player is.</summary>
public sealed class ReverbDirector : Component
{
    public static ReverbDirector instance => World.Find<ReverbDirector>();

    [Authored] public ReverbPreset currentPreset = null!;
    [Authored] public Curve reverbCurve = null!;
    public float lerpSpeed = 1f;
    public float lerpAmount = 1f;

    private readonly ReverbPreset shown = new();
    private readonly ReverbPreset old = new();

    /// <summary>Takes over the present preset at once.</summary>
    public void Set()
    {
        shown.Blend(currentPreset, currentPreset, 1f);
        shown.Write(World.Audio);
        lerpAmount = 1f;
    }

    protected override void FirstFrame() => Set();

    protected override void Update()
    {
        if (!LevelGenerator.Instance.Generated)
            return;

        ReverbPreset? next = PlayerAvatar.instance is { RoomVolumeCheck.CurrentRooms: [var room, ..] } ? room.ReverbPreset : null;
        if (next is not null && next != currentPreset)
            NewPreset(next);

        if (lerpAmount >= 1f)
            return;

        lerpAmount += lerpSpeed * Delta;
        shown.Blend(old, currentPreset, Math.Clamp(reverbCurve.At(lerpAmount), 0f, 1f));
        shown.Write(World.Audio);
    }

    private void NewPreset(ReverbPreset next)
    {
        old.Blend(shown, shown, 1f);
        (currentPreset, lerpAmount) = (next, 0f);
    }
}
