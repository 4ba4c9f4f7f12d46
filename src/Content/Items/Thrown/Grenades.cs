using static Morvane.VexoFunc;

namespace Morvane.Content;

/// <summary>What is switched on, thrown and run away from. All burn for three seconds, and each sounds different.</summary>
internal static class Grenades
{
    private static readonly Vector3 hatRim = new(-0.05f, 0.083f, 0f);
    private static readonly PropShape head = new("Gentleman Head", GrenadeDrawings.GentlemanHead);
    private static readonly PropShape hat = new("Gentleman Hat", GrenadeDrawings.GentlemanHat);

    public static readonly ItemKind[] All =
    [
        Make("Explosive", (2, 3), new(0.2f, 0.24f, 0.2f), "Glass", new(0.5f, 1f, 0.2f), static item =>
        {
            var kind = item.Add<ItemGrenadeExplosive>();
            kind.particleScriptExplosion = Explosions.AddExplosion(item, Blast.Preserve);
            Wire(item, kind.Explosion, "Mesh/Clip", new(-100f, 0f, 0f), "Mesh/Lid", new(9f, 0f, 0f));
        }) with
        {
            Title = "Preserve",
            Description = "Well past its date. Explodes three seconds after opening.",
            Emoji = emojiIcon.grenade_explosive,
            Limit = 3,
            Parts =
            [
                new("Mesh", new("Preserve", GrenadeDrawings.Preserve), default),
                new("Mesh/Lid", new("Preserve Lid", GrenadeDrawings.PreserveLid), new(0f, 0.164f, -0.07f), new(-8f, 0f, 0f)),
                new("Mesh/Clip", new("Preserve Clip", GrenadeDrawings.PreserveClip), new(0f, 0.13f, 0f)),
            ],
        },
        Make("Stun", (2, 3), new(0.2f, 0.24f, 0.12f), "Metal", new(0.3f, 0.9f, 1f), static item =>
        {
            var kind = item.Add<ItemGrenadeStun>();
            kind.stunExplosion = GrenadeEffects.AddStunField(item.World);
            kind.particleScriptExplosion = Explosions.AddExplosion(item, Blast.Clock);
            (kind.soundExplosion, kind.soundTinnitus) = (Sounds.Get("ItemGrenade/Stun bang"), Sounds.Get("ItemGrenade/tinnitus"));
            Wire(item, kind.Explosion, null, default, "Mesh/Hammer", new(0f, 0f, 38f));
        }) with
        {
            Title = "Alarm Clock",
            Description = "Switch it on and throw it. All who are near fall over.",
            Emoji = emojiIcon.grenade_stun,
            Limit = 3,
            Parts =
            [
                new("Mesh", new("Alarm Clock", GrenadeDrawings.AlarmClock), default),
                new("Mesh/Hammer", new("Clock Hammer", GrenadeDrawings.ClockHammer), new(0f, 0.18f, 0f)),
            ],
        },
        Make("Shockwave", (1, 2), new(0.2f, 0.24f, 0.2f), "Paper", new(1f, 0.75f, 0.4f), static item =>
        {
            var kind = item.Add<ItemGrenadeShockwave>();
            kind.shockwavePrefab = GrenadeEffects.AddPaperShockwave(item.World);
            Wire(item, kind.Explosion);
            item.Get<ItemGrenade>().swelling = 0.35f;
        }) with
        {
            Title = "Paper Bag",
            Description = "Switch it on and throw it. The bang blows all away.",
            Emoji = emojiIcon.item_grenade_shockwave,
            Limit = 2,
            Parts = [new("Mesh", new("Paper Bag", GrenadeDrawings.PaperBag), default)],
        },
        Make("Human", (1, 2), new(0.16f, 0.24f, 0.12f), "Ceramic", new(1f, 0.3f, 0.2f), static item =>
        {
            var kind = item.Add<ItemGrenadeHuman>();
            kind.particleScriptExplosion = Explosions.AddExplosion(item, Blast.Gentleman);
            (kind.soundExplosion, kind.soundExplosionGlobal) = (Sounds.Get("ItemGrenade/Human bang"), Sounds.Get("ItemGrenade/Human far"));
            Wire(item, kind.Explosion, "Mesh/Head/Hat", new(0f, 0f, 70f), "Mesh/Head", new(14f, 0f, 0f));
        }) with
        {
            Title = "Porcelain Gentleman",
            Description = "Switch him on and throw him. He lifts his hat and explodes.",
            Emoji = emojiIcon.item_grenade_human,
            Limit = 2,
            IsHidden = true,
            Parts =
            [
                new("Mesh", new("Gentleman", GrenadeDrawings.Gentleman), default),
                new("Mesh/Head", head, new(0f, 0.096f, 0f)),
                new("Mesh/Head/Hat", hat, hatRim, new(0f, 0f, 8f)),
            ],
        },
        Make("Duct Taped", (4, 5), new(0.24f, 0.24f, 0.24f), "Ceramic", new(1f, 0.3f, 0.2f), static item =>
        {
            var kind = item.Add<ItemGrenadeDuctTaped>();
            kind.particleScriptExplosion = Explosions.AddExplosion(item, Blast.Gentleman);
            (kind.soundExplosion, kind.soundExplosionGlobal) = (Sounds.Get("ItemGrenade/Human bang"), Sounds.Get("ItemGrenade/Human far"));
            Wire(item, kind.Explosion, null, default, "Mesh", new(0f, 14f, 0f));
        }) with
        {
            Title = "Three Gentlemen",
            Description = "Switch them on and throw them. They part with a bang.",
            Emoji = emojiIcon.item_grenade_duct_taped,
            IsHidden = true,
            Parts = [new("Mesh", new("Taped Gentlemen", GrenadeDrawings.TapedGentlemen), default)],
        },
    ];

    private static ItemKind Make(string name, (int, int) price, Vector3 size, string material, Color color, Action<SceneObject> extras) =>
        new("Grenade " + name, itemType.grenade, itemVolume.small, price, size, 0.8f, material, color, BombKit.Sticker)
        {
            Clicks = false, // its lever does
            Extras = item =>
            {
                AddFuse(item, name, color);
                extras(item);
            },
        };

    private static void AddFuse(SceneObject item, string name, Color color)
    {
        var grenade = item.Add<ItemGrenade>();
        (grenade.blinkColor, grenade.mesh) = (color, item.Child("Mesh").Transform);
        SceneObject lamp = item.Child("Fuse Light");
        lamp.Transform.LocalPosition = new Vector3(0f, 0.3f, 0f);
        grenade.fuseLight = lamp.Add<Light>();
        (grenade.fuseLight.Color, grenade.fuseLight.Intensity, grenade.fuseLight.Range) = (color, 2.5f, 3.5f);
        SceneObject line = item.Child("Throw Line");
        line.Transform.LocalPosition = new Vector3(0f, 0.1f, 0f);
        grenade.throwLine = ItemParts.AddTrail(line, color.WithAlpha(0.12f), 0.08f);
        grenade.soundSplinter = Sounds.Get($"ItemGrenade/{name} lever");
        grenade.soundTick = Sounds.Loop($"ItemGrenade/{name} fuse", line);
        (grenade.soundTick.StartTimeOverride, grenade.soundTick.PitchRandom) = (0f, 0f); // it tells how much time is left
    }

    private static void Wire(SceneObject item, Action explosion, string? lever = null, Vector3 leverAngles = default,
        string? rattling = null, Vector3 rattleAngles = default)
    {
        var grenade = item.Get<ItemGrenade>();
        grenade.onDetonate += explosion;
        (grenade.splinterTransform, grenade.splinterAngles) = (lever is null ? null : item.FindChild(lever)!.Transform, leverAngles);
        (grenade.rattling, grenade.rattleAngles) = (rattling is null ? null : item.FindChild(rattling)!.Transform, rattleAngles);
    }
}
