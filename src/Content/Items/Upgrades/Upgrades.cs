namespace Morvane.Content;

/// <summary>Spare parts for players. One is used up, and stays with whoever used it.</summary>
internal static class Upgrades
{
    private static readonly Vector3 size = new(0.16f, 0.24f, 0.16f);
    private static readonly PropShape lid = new("Tin Lid", UpgradeDrawings.Lid);

    public static readonly ItemKind[] All =
    [
        Make<ItemUpgradePlayerHealth>(
            "Player Health", (6, 8), "Taller Water Glass", "Raises your full health by 20.", new(0.03f, 0.24f, 0.36f),
            UpgradeDrawings.WaterGlass),
        Make<ItemUpgradePlayerEnergy>(
            "Player Energy", (4, 5), "Second Winding Key", "Longer sprints.", new(0.44f, 0.28f, 0.03f), UpgradeDrawings.WindingKey),
        Make<ItemUpgradePlayerExtraJump>(
            "Player Extra Jump", (8, 11), "Sprung Sole", "One more jump in mid-air.", new(0.08f, 0.3f, 0.08f), UpgradeDrawings.SprungSole),
        Make<ItemUpgradePlayerTumbleLaunch>(
            "Player Tumble Launch", (4, 5), "Champagne Cork", "Fall over, and you leap where you look.",
            new(0.03f, 0.03f, 0.035f), UpgradeDrawings.ChampagneCork),
        Make<ItemUpgradePlayerSprintSpeed>(
            "Player Sprint Speed", (7, 9), "Roller Skate", "Faster sprints.", new(0.45f, 0.05f, 0.03f), UpgradeDrawings.RollerSkate),
        Make<ItemUpgradePlayerGrabStrength>(
            "Player Grab Strength", (8, 10), "Iron Elbow", "You lift heavier things.", new(0.42f, 0.11f, 0.01f), UpgradeDrawings.IronElbow),
        Make<ItemUpgradePlayerGrabThrow>(
            "Player Grab Throw", (4, 5), "Catapult Rubber", "What you throw flies farther.", new(0.3f, 0.06f, 0.2f),
            UpgradeDrawings.Catapult),
        Make<ItemUpgradePlayerGrabRange>("Player Grab Range", (6, 8), "Long Sugar Tongs", "Your beam reaches one metre farther.",
            new(0.16f, 0.08f, 0.32f), UpgradeDrawings.LazyTongs),
        Make<ItemUpgradeMapPlayerCount>("Map Player Count", (2, 3), "Roll-Call Bell", "The map shows how many of you are alive.",
            new(0.03f, 0.08f, 0.28f), UpgradeDrawings.RollCallBell) with
        {
            IsForFriends = true,
        },
    ];

    private static ItemKind Make<T>(
        string name, (int, int) price, string title, string description, Color paper, Action<PropKit> draw)
        where T : UpgradeKind, new()
    {
        var part = new PropShape("Part " + name, draw);
        return new(
            "Upgrade " + name, VexoFunc.itemType.item_upgrade, VexoFunc.itemVolume.upgrade, price, size, 0.6f, "Metal", Brighten(paper),
            kit => UpgradeDrawings.Tin(kit, new Look(Surface.Smooth, paper)))
        {
            Title = title,
            Description = description,
            HasPocket = false,
            Clicks = false,
            IsRound = true,
            Parts = [new("Part", part, new(0f, UpgradeDrawings.TinHeight, 0f))],
            Extras = item =>
            {
                var upgrade = item.Add<ItemUpgrade>();
                upgrade.upgradeEvent += item.Add<T>().Upgrade;
                upgrade.particleEffects = AddEffects(item, part);
            },
        };
    }

    /// <summary>It whistles, the lid springs off, and the part jumps out of the tin.</summary>
    private static ItemUpgradeParticleEffects AddEffects(SceneObject item, PropShape part)
    {
        SceneObject carrier = item.Child("Particle Effects");
        var effects = carrier.Add<ItemUpgradeParticleEffects>();
        SceneObject leaving = carrier.Child("Part");
        leaving.Transform.LocalPosition = new Vector3(0f, UpgradeDrawings.TinHeight, 0f);
        part.Show(leaving);
        effects.part = leaving.Transform;
        SceneObject cover = carrier.Child("Lid");
        lid.Show(cover);
        effects.lid = cover.Transform;
        effects.soundUse = Sounds.Get("ItemUpgrade/use");
        effects.soundNote = Sounds.Get("ItemUpgrade/note");

        Particles stars = carrier.Child("Stars").AddBurst(ParticleLook.Star, 14, EmitterShape.Sphere, 0.06f);
        (stars.IsGlowing, stars.Gravity, stars.Drag, stars.Color) = (true, 0.15f, 1.5f, new Color(1f, 0.85f, 0.4f));
        (stars.Lifetime, stars.Size, stars.Speed) = ((0.5f, 1.3f), (0.02f, 0.06f), (0.6f, 2f));
        effects.particles = [stars];
        carrier.IsActive = false;
        return effects;
    }

    /// <summary>Of the paper, for its light.</summary>
    private static Color Brighten(Color paper) => paper * (1f / MathF.Max(paper.R, MathF.Max(paper.G, paper.B)));
}
