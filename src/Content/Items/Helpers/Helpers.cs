namespace Morvane.Content;

/// <summary>What finds the way, feeds and carries.</summary>
internal static class Helpers
{
    private static readonly Color amber = new(1f, 0.55f, 0.1f);

    public static readonly ItemKind[] All =
    [
        new("Power Crystal", VexoFunc.itemType.power_crystal, VexoFunc.itemVolume.power_crystal, (3, 4), new(0.11f, 0.26f, 0.11f), 0.4f,
            "Glass", amber, SugarDrawings.RockSugar)
        {
            Title = "Rock Sugar",
            Description = "Fuel for the truck's urn, which charges empty tools.",
            Limit = 6,
            HasPocket = false,
            HasKey = false,
            Extras = static item => item.Add<PowerCrystal>(),
        },
    ];
}
