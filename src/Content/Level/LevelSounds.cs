namespace Morvane.Content;

/// <summary>What a level sounds like: its air, single noises from somewhere, and now and then a piece of music.</summary>
internal static class LevelSounds
{
    public static LevelAmbience Ambience(string air, params ReadOnlySpan<string> noises)
    {
        var ambience = new LevelAmbience { loopClip = Sounds.Clips(air)[0], loopVolume = 0.2f };
        foreach (string noise in noises)
        {
            ambience.breakers.Add(new LevelAmbienceBreaker
            {
                name = noise.ToUpperInvariant(),
                sound = Sounds.Clips(noise)[0],
                ambience = ambience,
            });
        }

        return ambience;
    }

    public static LevelMusicAsset Music(params ReadOnlySpan<string> tracks)
    {
        var music = new LevelMusicAsset();
        foreach (string track in tracks)
            music.tracks.Add(new LevelMusic.LevelMusicTrack { name = track, audioClip = Sounds.Clips(track)[0], volume = 0.35f });

        return music;
    }

    /// <summary>Soft enough to talk over.</summary>
    public static ConstantMusicAsset Radio() => new() { clip = Sounds.Clip("Truck Radio"), volume = 0.2f };
}
