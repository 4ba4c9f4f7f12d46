namespace Morvane.Content;

/// <summary>Kettles need water: a cup, a siphon and a churn of it.</summary>
internal static class Packs
{
    private static readonly Color water = new(0.3f, 0.75f, 1f);

    public static readonly ItemKind[] All =
    [
        Make("Small", (2, 2), 3, 25, "Cup of Water", new(0.24f, 0.14f, 0.2f), 0.4f, "Ceramic", VexoFunc.emojiIcon.item_health_pack_S,
            PackDrawings.TeaCup),
        Make("Medium", (4, 5), 2, 50, "Soda Siphon", new(0.17f, 0.25f, 0.12f), 0.6f, "Glass", VexoFunc.emojiIcon.item_health_pack_M,
            PackDrawings.SodaSiphon),
        Make("Large", (7, 9), 1, 100, "Milk Churn", new(0.22f, 0.25f, 0.19f), 0.9f, "Metal", VexoFunc.emojiIcon.item_health_pack_L,
            PackDrawings.MilkChurn),
    ];

    private static ItemKind Make(
        string name, (int, int) price, int limit, int health, string title, Vector3 size, float mass, string material,
        VexoFunc.emojiIcon emoji, Action<PropKit> draw) =>
        new("Health Pack " + name, VexoFunc.itemType.healthPack, VexoFunc.itemVolume.healthPack, price, size, mass, material, water, draw)
        {
            Title = title,
            Description = $"Restores {health} health.",
            Emoji = emoji,
            Limit = limit,
            Clicks = false,
            IsRound = true,
            Extras = item =>
            {
                var pack = item.Add<ItemHealthPack>();
                (pack.healAmount, pack.mesh) = (health, item.Get<Model>());
                item.Get<PhysGrabObjectImpactDetector>().indestructibleBreakEffects = false; // until it is empty
                pack.soundUse = Sounds.Get("ItemHealthPack/" + name.ToLowerInvariant());
                pack.soundReject = Sounds.Get("ItemHealthPack/soundReject");
                pack.packLight = item.Child("Glow").Add<Light>();
                (pack.packLight.Color, pack.packLight.Intensity, pack.packLight.Range) = (water, 0.3f, 0.7f);
                pack.packLight.Transform.LocalPosition = new Vector3(0f, size.Y + 0.06f, 0f);
                pack.particles = [Splash(item, "Splash", 14 + health / 3, size.Y), Steam(item, size.Y)];
                pack.rejectParticles = [Splash(item, "Spit", 10, size.Y)];
            },
        };

    private static Particles Splash(SceneObject item, string name, int drops, float height)
    {
        Particles splash = item.Child(name).AddBurst(ParticleLook.Drop, drops, EmitterShape.Cone, 0.05f);
        splash.Transform.LocalPosition = new Vector3(0f, height, 0f);
        splash.Transform.LocalAngles = new Vector3(-90f, 0f, 0f);
        (splash.Gravity, splash.Color, splash.ShapeAngle) = (1f, new Color(0.5f, 0.85f, 1f, 0.8f), 35f);
        (splash.Lifetime, splash.Size, splash.Speed) = ((0.4f, 0.9f), (0.015f, 0.04f), (1f, 3f));
        return splash;
    }

    private static Particles Steam(SceneObject item, float height)
    {
        Particles steam = item.Child("Steam").AddBurst(ParticleLook.Smoke, 12, EmitterShape.Sphere, 0.06f);
        steam.Transform.LocalPosition = new Vector3(0f, height, 0f);
        (steam.Gravity, steam.Drag, steam.Color) = (-0.08f, 2f, new Color(0.75f, 0.9f, 1f, 0.35f));
        (steam.Lifetime, steam.Size, steam.Speed) = ((0.8f, 1.6f), (0.08f, 0.22f), (0.2f, 0.9f));
        return steam;
    }
}
