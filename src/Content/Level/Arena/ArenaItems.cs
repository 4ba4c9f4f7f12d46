using static Morvane.VexoFunc;

namespace Morvane.Content;

/// <summary>What losers fight with, and where it lies.</summary>
internal static class ArenaItems
{
    /// <summary>Weapons of which three blows don't kill: a fight shall last, and end at the rim.</summary>
    private static readonly string[] melee =
    [
        "Item Melee Frying Pan", "Item Melee Inflatable Hammer", "Item Melee Frying Pan", "Item Melee Inflatable Hammer",
        "Item Melee Frying Pan",
    ];

    /// <summary>More places of each size than there will be items, or some would vanish.</summary>
    private static readonly (itemVolume Size, int Count)[] places =
    [
        (itemVolume.small, 8), (itemVolume.medium, 5), (itemVolume.large_high, 5), (itemVolume.large, 3), (itemVolume.healthPack, 3),
        (itemVolume.large_wide, 1),
    ];

    private static readonly string[] loose = ["Bucket", "Plate", "Tin Can", "Flower Pot", "Stool", "Plate", "Bucket", "Bottle"];

    public static void AddTo(SceneObject place, Arena arena)
    {
        const float height = -8.97f;
        World world = place.World;
        SceneObject volumes = place.Child("Item Volumes");
        int total = places.Sum(static entry => entry.Count), next = 0;
        foreach ((itemVolume size, int count) in places)
        {
            for (int i = 0; i < count; i++, next++)
            {
                SceneObject spot = volumes.Child($"{size} {i + 1}");
                float angle = next * 7 % total * MathF.Tau / total; // sizes are mixed round the plates
                float radius = next % 2 == 0 ? 6.5f : 4.6f;
                spot.Transform.LocalPosition = new Vector3(MathF.Sin(angle) * radius, height, MathF.Cos(angle) * radius);
                spot.Add<ItemVolume>().itemVolume = size;
            }
        }

        arena.itemVolumes = volumes.Transform;
        arena.itemsMidSpawner = place.Child("Weapon Drop").Transform;
        arena.itemsMidSpawner.LocalPosition = new Vector3(-1.4f, -4.5f, 0f);
        arena.itemsMelee.AddRange(melee.Select(name => world.Resources.Find<Item>("ScriptableObjects/" + name)).OfType<Item>());
        foreach (Item item in world.Resources.All<Item>("ScriptableObjects/"))
            (ListOf(arena, item))?.Add(item);

        for (int i = 0; i < loose.Length; i++)
        {
            float angle = (i + 0.5f) * MathF.Tau / loose.Length;
            world.Templates["Props/" + loose[i]].Create(
                place.Transform.PointToWorld(new Vector3(MathF.Sin(angle) * 3.4f, height, MathF.Cos(angle) * 3.4f)),
                place.Transform.Rotation, place);
        }
    }

    private static List<Item>? ListOf(Arena arena, Item item) => item.itemType switch
    {
        itemType.gun => arena.itemsGuns,
        itemType.cart => arena.itemsCarts,
        itemType.drone or itemType.orb => arena.itemsDronesAndOrbs,
        itemType.healthPack => arena.itemsHealth,
        itemType.tracker => arena.itemsUsables,
        _ => null,
    };
}
