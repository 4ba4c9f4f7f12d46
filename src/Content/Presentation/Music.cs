namespace Morvane.Content;

/// <summary>The layers below all other sounds: air, single noises, reverb, and the music of fear.</summary>
internal static class Music
{
    public static void Build(SceneObject main)
    {
        SceneObject parent = main.Child("Audio Manager").Child("Music");
        Flat(parent.Child("Constant Music")).Object.Add<ConstantMusic>();

        AudioSource air = Flat(parent.Child("Ambience"));
        air.Group = "Sound";
        var loop = air.Object.Add<AmbienceLoop>();
        (loop.source, loop.roomCurve) = (air, Curves.Ease);
        parent.Child("Ambience Breakers").Add<AmbienceBreakers>().sound =
            new Sound { Type = AudioManager.AudioType.AmbienceBreaker, VolumeRandom = 0.05f };

        var reverb = parent.Child("Reverb").Add<ReverbDirector>();
        (reverb.currentPreset, reverb.reverbCurve) = (RoomAcoustics.room, Curves.Ease);
        parent.Child("Mixer Effects").Add<MixerEffects>().camTilt = main.Child("Camera").FindBelow<CameraTilt>(alsoInactive: true)!;

        var scares = Flat(parent.Child("Scares")).Object.Add<AudioScare>();
        (scares.impactSounds, scares.softSounds) = (Sounds.Clips("Scare Impact"), Sounds.Clips("Scare Soft"));
        Monsters(main, parent.Child("Monsters"));
    }

    private static void Monsters(SceneObject main, SceneObject parent)
    {
        var level = main.Child("Level Music").Get<LevelMusic>();
        Flat(level.Object);
        (level.cooldownTimeMin, level.cooldownTimeMax) = (60f, 150f);

        var near = parent.Child("Near").Add<MusicEnemyNear>();
        (near.LevelMusic, near.Source, near.Mask) = (level, Flat(near.Object), 1 << Layers.Default);
        near.Source.Group = "Dread";
        near.Tracks = [new(Sounds.Clip("Near One")), new(Sounds.Clip("Near Two"))];

        var sighting = parent.Child("Sighting").Add<MusicEnemySighting>();
        (sighting.LevelMusic, sighting.Source, sighting.Sounds) = (level, Flat(sighting.Object), Sounds.Clips("Sighting"));
        (sighting.Cooldown, sighting.DistanceMax, sighting.ActiveTime) = (60f, 12f, 4f);

        var caught = parent.Child("Catch").Add<MusicEnemyCatch>();
        (caught.LevelMusic, caught.Source, caught.Sounds) = (level, Flat(caught.Object), Sounds.Clips("Catch"));

        var manager = parent.Add<MusicManager>();
        (manager.MusicEnemyNear, manager.MusicEnemySighting, manager.MusicEnemyCatch) = (near, sighting, caught);
    }

    /// <summary>A source that is everywhere, in the group of the music.</summary>
    private static AudioSource Flat(SceneObject item)
    {
        AudioSource source = item.Find<AudioSource>() ?? item.Add<AudioSource>();
        (source.Group, source.SpatialBlend, source.ReverbShare, source.Priority) = ("Music", 0f, 0f, 0);
        return source;
    }
}
