using static Morvane.Content.Durabilities;
using static Morvane.ValuableVolume.Type;

namespace Morvane.Content;

/// <summary>What an expedition had to leave behind.</summary>
internal static partial class StationValuables
{
    public static readonly ValuableKind[] All =
    [
        new("Medal", Tiny, new(0.2f, 0.24f, 0.1f), Sturdy, "Metal", DebrisColors.Metal, Medal)
        {
            Pitch = 1.5f,
            Solids = static parts =>
            {
                parts.Box(0f, 0f, 0f, 0.2f, 0.045f, 0.1f);
                parts.Box(0f, 0.045f, 0.01f, 0.14f, 0.1f, 0.05f);
                parts.Box(0f, 0.145f, 0f, 0.08f, 0.095f, 0.05f);
            },
        },
        new("Vial", Tiny, new(0.12f, 0.26f, 0.12f), Delicate, "Glass", DebrisColors.Glass, Vial) { Pitch = 1.3f },
        new("Lens", Tiny, new(0.2f, 0.2f, 0.2f), Fragile, "Glass", DebrisColors.Glass, Lens) { Pitch = 1.2f },
        new("Gas Meter", Small, new(0.36f, 0.42f, 0.22f), Normal, "Metal", DebrisColors.Metal, GasMeter),
        new("Microscope", Small, new(0.24f, 0.46f, 0.32f), Fragile, "Metal", DebrisColors.Glass, Microscope)
        {
            Solids = static parts =>
            {
                parts.Box(0f, 0f, 0f, 0.22f, 0.05f, 0.32f);
                parts.Box(0f, 0.05f, -0.12f, 0.08f, 0.16f, 0.08f);
                parts.Box(0f, 0.2f, -0.05f, 0.09f, 0.26f, 0.18f);
                parts.Balance(0.1f);
            },
        },
        new("Core Sample", Small, new(0.18f, 0.48f, 0.18f), Delicate, "Glass", DebrisColors.Glass, CoreSample)
        {
            Solids = static parts =>
            {
                parts.Round(0f, 0f, 0f, 0.18f, 0.04f);
                parts.Round(0f, 0.04f, 0f, 0.15f, 0.4f);
                parts.Round(0f, 0.44f, 0f, 0.18f, 0.04f);
            },
        },
        new("Server", Medium, new(0.5f, 0.85f, 0.6f), Fragile, "Electronics", DebrisColors.Electronics, Server)
        {
            Extras = static rack => rack.Name = "Computer Rack", // "Server: too far" would read like a lost connection
        },
        new("Drill Head", Medium, new(0.5f, 0.8f, 0.5f), Sturdy, "Metal", DebrisColors.Metal, DrillHead)
        {
            Weight = 1.2f,
            Solids = static parts =>
            {
                parts.Round(0f, 0f, 0f, 0.5f, 0.34f);
                parts.Round(0f, 0.34f, 0f, 0.34f, 0.12f);
                parts.Round(0f, 0.46f, 0f, 0.25f, 0.34f);
            },
        },
        new("Fuel Pump", Medium, new(0.6f, 0.6f, 0.5f), Normal, "Metal", DebrisColors.Metal, FuelPump)
        {
            Solids = static parts =>
            {
                parts.Box(0f, 0f, 0f, 0.56f, 0.06f, 0.44f);
                parts.Box(0f, 0.06f, 0f, 0.35f, 0.4f, 0.37f);
                parts.Box(0.22f, 0.1f, 0.04f, 0.14f, 0.5f, 0.2f);
            },
        },
        new("Generator", Big, new(1.3f, 0.95f, 0.8f), Sturdy, "Metal", DebrisColors.Metal, Generator) { Weight = 1.2f },
        new("Satellite Part", Big, new(1.2f, 1.1f, 0.9f), Fragile, "Electronics", DebrisColors.Electronics, Satellite) { Weight = 0.8f },
        new("Snow Sled", Wide, new(2f, 0.85f, 0.9f), Normal, "Metal", DebrisColors.Metal, SnowSled),
        new("Gas Rack", Tall, new(0.9f, 1.9f, 0.5f), Normal, "Metal", DebrisColors.Metal, GasRack),
        new("Antenna", VeryTall, new(0.8f, 2.8f, 0.8f), Fragile, "Metal", DebrisColors.Metal, Antenna),
        SugarLoaf.Kind,
    ];
}
