namespace Morvane.Content;

/// <summary>Strange loot that never goes off by itself: it does something for as long as it is held.</summary>
internal static class SpecialLoot
{
    public static readonly ValuableKind[] Manor = [UnclesUmbrella.Kind, ShyDoll.Kind, Scent.Kind, ChoirSpinet.Kind, EggTimer.Kind];

    public static readonly ValuableKind[] Station = [PuddingTorch.Kind];

    /// <summary>Gives an object its behaviour, with its noises.</summary>
    public static T Add<T>(SceneObject item) where T : SpecialValuable, new()
    {
        var special = item.Add<T>();
        Sounds.Fill(special);
        special.noiseDust = Traps.AddNoiseDust(item);
        return special;
    }

    /// <summary>A place on the shape of a thing, facing z unless it is turned.</summary>
    public static SceneObject Spot(SceneObject shape, string name, Vector3 place, float yaw = 0f)
    {
        SceneObject spot = shape.Child(name);
        (spot.Transform.LocalPosition, spot.Transform.LocalAngles) = (place, new Vector3(0f, yaw, 0f));
        return spot;
    }
}
