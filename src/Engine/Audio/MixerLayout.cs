namespace Morvane.Engine;

/// <summary>A part of the mix with a volume of its own. Its parent stands before it in the layout.</summary>
/// <param name="Name">For <see cref="AudioSource.Group"/>.</param>
/// <param name="Parent">Null for the first one, through which everything goes.</param>
/// <param name="Exposed">The name under which game code writes its volume, in decibels.</param>
/// <param name="Boost">Decibels on top of its volume, always.</param>
public sealed record GroupLayout(string Name, string? Parent, string Exposed = "", float Boost = 0f);

/// <summary>How loud groups are, in decibels on top of their own volume. Those that aren't named stay as they are.</summary>
public sealed record SnapshotLayout(string Family, string Name, params (string Group, float Volume)[] Volumes);

/// <summary>The mixer as data. Each family of snapshots starts with its first one.</summary>
public sealed record MixerLayout(IReadOnlyList<GroupLayout> Groups, IReadOnlyList<SnapshotLayout> Snapshots);

/// <summary>
/// What shapes the answer of a room; game code writes them as "ReverbRoom" and so on. Levels are in hundredths of a
/// decibel, times in seconds, diffusion and density in percent.
/// </summary>
internal enum ReverbValue
{
    DryLevel,
    Room,
    RoomHF,
    DecayTime,
    DecayHFRatio,
    Reflections,
    ReflectDelay,
    Reverb,
    ReverbDelay,
    Diffusion,
    Density,
    HFReference,
    RoomLF,
    LFReference,
}
