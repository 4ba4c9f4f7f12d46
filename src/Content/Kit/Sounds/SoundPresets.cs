using System.Reflection;

namespace Morvane.Content;

/// <summary>Filled presets for those who register surfaces, things, doors and explosions.</summary>
public static class SoundPresets
{
    /// <summary>Steps, blows and slides on a surface.</summary>
    public static MaterialPreset Surface(Materials.Type type)
    {
        var preset = new MaterialPreset { Name = type.ToString(), Type = type };
        Fill(preset, type.ToString());
        if (type is not (Materials.Type.Wood or Materials.Type.Catwalk or Materials.Type.Metal or Materials.Type.Wetmetal))
            return preset;

        preset.RareFootstepMedium = preset.RareFootstepHeavy = Sounds.Get($"{type}/Rare");
        (preset.RareFootstepMediumMin, preset.RareFootstepMediumMax) = (6, 14);
        (preset.RareFootstepHeavyMin, preset.RareFootstepHeavyMax) = (6, 14);
        return preset;
    }

    /// <param name="kind">Wood, Metal, Glass, Ceramic, Stone, Plastic, Paper or Electronics.</param>
    public static PhysAudio Thing(string kind)
    {
        var preset = new PhysAudio();
        Fill(preset, kind);
        return preset;
    }

    /// <param name="kind">House Door, Steel Door or Cabinet.</param>
    public static HingeAudio Hinge(string kind)
    {
        var preset = new HingeAudio { moveLoopThreshold = 0.4f }; // the usual 1 is silent below a brisk swing
        Fill(preset, kind);
        return preset;
    }

    /// <summary>The sounds of an explosion; the colours are the caller's.</summary>
    public static ExplosionPreset Explosion()
    {
        var preset = new ExplosionPreset();
        Fill(preset, nameof(ExplosionPreset));
        return preset;
    }

    private static void Fill(object preset, string folder)
    {
        foreach (FieldInfo field in preset.GetType().GetFields())
        {
            if (field.FieldType == typeof(Sound) && RecipeBook.All.ContainsKey($"{folder}/{field.Name}"))
                field.SetValue(preset, Sounds.Get($"{folder}/{field.Name}"));
        }
    }
}
