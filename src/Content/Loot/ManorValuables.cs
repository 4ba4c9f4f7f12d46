using static Morvane.Content.Durabilities;
using static Morvane.ValuableVolume.Type;

namespace Morvane.Content;

/// <summary>What an old family collected.</summary>
internal static partial class ManorValuables
{
    private static readonly Look gold = new(Surface.Smooth, new Color(0.95f, 0.66f, 0.2f), Gloss: 0.6f);
    private static readonly Look marble = new(Surface.Smooth, new Color(0.86f, 0.84f, 0.8f), Gloss: 0.3f);
    private static readonly Look porcelain = new(Surface.Smooth, new Color(0.93f, 0.93f, 0.9f), Gloss: 0.5f);
    private static readonly Look cobalt = new(Surface.Smooth, new Color(0.1f, 0.18f, 0.55f), Gloss: 0.5f);

    public static readonly ValuableKind[] All =
    [
        new("Pocket Watch", Tiny, new(0.22f, 0.24f, 0.22f), Normal, "Metal", DebrisColors.Metal, PocketWatch) { Pitch = 1.5f },
        new("Vase", Small, new(0.26f, 0.46f, 0.26f), Delicate, "Ceramic", DebrisColors.Ceramic, Vase)
        {
            Solids = static parts =>
            {
                parts.Round(0f, 0f, 0f, 0.16f, 0.12f);
                parts.Round(0f, 0.1f, 0f, 0.27f, 0.24f);
                parts.Round(0f, 0.34f, 0f, 0.15f, 0.12f);
            },
        },
        new("Globe", Medium, new(0.56f, 0.8f, 0.56f), Normal, "Wood", DebrisColors.Wood, Globe)
        {
            Solids = static parts =>
            {
                parts.Round(0f, 0f, 0f, 0.4f, 0.05f);
                parts.Round(0f, 0.05f, 0f, 0.08f, 0.2f);
                parts.Ball(0f, 0.22f, 0f, 0.56f);
            },
        },
        new("Marble Bust", Big, new(0.62f, 1.1f, 0.5f), Fragile, "Stone", DebrisColors.Stone, MarbleBust)
        {
            Weight = 1.25f,
            Solids = static parts =>
            {
                parts.Box(0f, 0f, 0f, 0.46f, 0.36f, 0.46f);
                parts.Box(0f, 0.36f, 0f, 0.62f, 0.32f, 0.36f);
                parts.Ball(0f, 0.7f, 0.02f, 0.38f);
            },
        },
        new("Sideboard", Wide, new(2f, 1.05f, 0.6f), Normal, "Wood", DebrisColors.Wood, Sideboard),
        new("Suit of Armour", Tall, new(0.8f, 2f, 0.6f), Normal, "Metal", DebrisColors.Metal, Armour)
        {
            Solids = static parts =>
            {
                parts.Box(0f, 0f, 0f, 0.66f, 0.12f, 0.56f);
                parts.Box(0f, 0.12f, 0f, 0.44f, 0.86f, 0.3f);
                parts.Box(0f, 0.98f, 0f, 0.8f, 0.62f, 0.42f);
                parts.Box(0f, 1.6f, 0.02f, 0.3f, 0.4f, 0.34f);
            },
        },
        new("Ring Box", Tiny, new(0.22f, 0.28f, 0.2f), Normal, "Wood", DebrisColors.Soft, RingBox) { Pitch = 1.5f },
        new("Figurine", Tiny, new(0.18f, 0.28f, 0.16f), Delicate, "Ceramic", DebrisColors.Ceramic, Figurine)
        {
            Pitch = 1.3f,
            Solids = static parts =>
            {
                parts.Round(0f, 0f, 0f, 0.16f, 0.07f);
                parts.Round(0f, 0.07f, 0f, 0.11f, 0.06f);
                parts.Box(0f, 0.13f, 0f, 0.16f, 0.14f, 0.07f);
                parts.Balance(0.07f);
            },
        },
        new("Teapot", Small, new(0.42f, 0.28f, 0.28f), Delicate, "Ceramic", DebrisColors.Ceramic, Teapot)
        {
            Solids = static parts =>
            {
                parts.Round(0f, 0f, 0f, 0.2f, 0.05f);
                parts.Round(0f, 0.05f, 0f, 0.27f, 0.13f);
                parts.Round(0f, 0.18f, 0f, 0.18f, 0.08f);
                parts.Box(0f, 0.08f, 0f, 0.4f, 0.14f, 0.06f);
            },
        },
        new("Mantel Clock", Small, new(0.46f, 0.46f, 0.2f), Normal, "Wood", DebrisColors.Wood, MantelClock),
        new("Candelabra", Small, new(0.4f, 0.44f, 0.2f), Sturdy, "Metal", DebrisColors.Metal, Candelabra)
        {
            Solids = static parts =>
            {
                parts.Round(0f, 0f, 0f, 0.2f, 0.04f);
                parts.Box(0f, 0.04f, 0f, 0.07f, 0.14f, 0.07f);
                parts.Box(0f, 0.18f, 0f, 0.37f, 0.24f, 0.06f);
                parts.Balance(0.08f);
            },
        },
        new("Painting", Medium, new(0.86f, 0.86f, 0.12f), Fragile, "Wood", DebrisColors.Wood, Painting) { Weight = 0.8f },
        new("Typewriter", Medium, new(0.6f, 0.42f, 0.46f), Normal, "Metal", DebrisColors.Metal, Typewriter)
        {
            Solids = static parts =>
            {
                parts.Box(0f, 0f, 0f, 0.5f, 0.1f, 0.46f);
                parts.Box(0f, 0.1f, -0.06f, 0.44f, 0.13f, 0.28f);
                parts.Box(0f, 0.22f, -0.12f, 0.6f, 0.1f, 0.08f);
                parts.Box(0f, 0.32f, -0.13f, 0.3f, 0.1f, 0.04f);
            },
        },
        new("Safe", Big, new(0.86f, 1f, 0.8f), Sturdy, "Metal", DebrisColors.Metal, Safe) { Weight = 1.3f, Extras = Cash.Fill },
        SugarLoaf.Kind,
    ];
}
