using System.Reflection;

namespace Morvane.Tests;

public sealed class VoiceOfThingsTests
{
    private static readonly string[] silent =
    [
        "AmbienceBreakers.sound", // it gets a clip when it plays
        "ItemUpgrade.soundCatch", "ItemUpgrade.soundLetGo", // only one of them catches anybody
        "PropaneTankTrap.Pop", // nothing pops
    ];

    /// <summary>A sound that nobody filled fails silently: no error, just a thing without a voice.</summary>
    [Theory]
    [InlineData("Manor")]
    [InlineData("IceStation")]
    [InlineData("TuningRoom")]
    [InlineData("Lobby")]
    [InlineData("MonsterHall")]
    [InlineData("ItemHall")]
    [InlineData("StrangeHall")]
    public void EverySoundOfALevelHasAClip(string level)
    {
        using TestGame game = new TestGame(level, monsters: true).Begin();
        SortedSet<string> mute = [];
        foreach (Component component in game.World.FindAll<Component>(alsoInactive: true))
            AddMute(component, mute, isPreset: false);

        mute.ExceptWith(silent);
        mute.RemoveWhere(static sound => sound.EndsWith(".glideSound", StringComparison.Ordinal)); // who has feet is heard by them
        Assert.Empty(mute);
    }

    [Theory]
    [InlineData("Lobby", true)]
    [InlineData("Manor", false)]
    public void TheRadioPlaysOnTheRoadOnly(string level, bool plays)
    {
        using TestGame game = new TestGame(level).Begin();
        game.Run(0.5f);
        ConstantMusic radio = game.World.FindAll<ConstantMusic>(alsoInactive: true)[0];
        Assert.Equal(plays, radio.Object.IsActive && radio.Object.Get<AudioSource>().IsPlaying);
    }

    [Fact]
    public void GuestsHearTheNoisesAndTheMusicThatTheHostChooses()
    {
        using TestGame game = new TestGame(players: 2).Begin();
        LevelAmbience ambience = LevelGenerator.Instance.Level.AmbiencePresets[0];
        AmbienceBreakers.instance!.LiveTest(ambience, ambience.breakers.Find(static noise => noise.name == "HOWL")!);
        LevelMusic.instance!.cooldownTime = 0.01f;
        game.Run(1.5f);
        string track = LevelMusic.instance.audioSource.Clip!.Name;

        game.Player = 1;
        Assert.Contains(game.World.FindAll<AudioSource>(), static source => source.Clip?.Name == "Howl 1");
        Assert.Equal((track, true), (LevelMusic.instance.audioSource.Clip?.Name, LevelMusic.instance.audioSource.IsPlaying));
    }

    private static void AddMute(object holder, SortedSet<string> mute, bool isPreset)
    {
        foreach (FieldInfo field in holder.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
        {
            object? value = field.GetValue(holder);
            if (value is Sound { Sounds.Length: 0 })
                mute.Add($"{holder.GetType().Name}.{field.Name}");
            else if (!isPreset && value is PhysAudio or HingeAudio or ExplosionPreset)
                AddMute(value, mute, isPreset: true);
        }
    }
}
