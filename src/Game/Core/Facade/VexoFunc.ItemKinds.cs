namespace Morvane;

/// <summary>
/// What the subsystems offer, under the names that much of the game knows. It holds no logic: new code calls the
/// subsystem.
/// </summary>
public static partial class VexoFunc
{
    public enum itemType
    {
        drone,
        orb,
        cart,
        item_upgrade,
        player_upgrade,
        power_crystal,
        grenade,
        melee,
        healthPack,
        gun,
        tracker,
        mine,
        pocket_cart,
    }

    /// <summary>The size of a place on a shelf or in the truck, and what an item needs.</summary>
    public enum itemVolume { small, medium, large, large_wide, power_crystal, large_high, upgrade, healthPack, large_plus }

    public enum itemSecretShopType { none, shop_attic }

    /// <summary>The picture of an item in texts; <see cref="EmojiText"/> takes its name in braces.</summary>
    public enum emojiIcon
    {
        drone_heal,
        drone_zero_gravity,
        drone_indestructible,
        drone_feather,
        drone_torque,
        drone_battery,
        orb_heal,
        orb_zero_gravity,
        orb_indestructible,
        orb_feather,
        orb_torque,
        orb_battery,
        orb_magnet,
        grenade_explosive,
        grenade_stun,
        weapon_baseball_bat,
        weapon_sledgehammer,
        weapon_frying_pan,
        weapon_sword,
        weapon_inflatable_hammer,
        item_health_pack_S,
        item_health_pack_M,
        item_health_pack_L,
        item_gun_handgun,
        item_gun_shotgun,
        item_gun_tranq,
        item_valuable_tracker,
        item_extraction_tracker,
        item_grenade_human,
        item_grenade_duct_taped,
        item_rubber_duck,
        item_mine_explosive,
        item_grenade_shockwave,
        item_mine_shockwave,
        item_mine_stun,
    }
}
