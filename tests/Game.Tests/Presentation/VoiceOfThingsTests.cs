using System.Reflection;

namespace Morvane.Tests;

public sealed class VoiceOfThingsTests
{
    /// <summary>A sound that nobody filled fails silently: no error, just a thing without a voice.</summary>
    [Theory]
    [InlineData("Manor")]
    [InlineData("IceStation")]
    [InlineData("TuningRoom")]
    [InlineData("Lobby")]
    public void EverySoundOfALevelHasAClip(string level)
    {
        using TestGame game = new TestGame(level, monsters: true).Begin();
        SortedSet<string> mute = [];
        foreach (Component component in game.World.FindAll<Component>(alsoInactive: true))
            AddMute(component, mute, isPreset: false);

        mute.Remove("AmbienceBreakers.sound"); // it gets a clip when it plays
        Assert.Empty(mute);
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
