namespace Morvane.Content;

/// <summary>What hands do: carry, drop, throw, open, load, steer, and be careful with fire.</summary>
public static class HandHall
{
    private static readonly float[] dropHeights = [0.3f, 0.7f, 1.3f, 2f];

    private static readonly PropShape plate = new("Damage Plate", kit =>
    {
        kit.Box(0f, 0f, 0f, 1f, 0.02f, 1f, Looks.Iron, 0.005f);
        kit.Box(0.65f, 0f, 0f, 0.08f, 0.95f, 0.08f, Looks.Iron, 0.01f);
        kit.Box(0.65f, 0.95f, 0f, 0.14f, 0.08f, 0.14f, Looks.Brass, 0.01f);
    });

    private static readonly PropShape heat = new("Hot Plate", kit => kit.Box(0f, 0.02f, 0f, 0.9f, 0.006f, 0.9f, Looks.White, 0f));

    public static void Register(World world) => world.Templates.Add("Props/Damage Plate", AddDamagePlate);

    public static void Furnish(RoomKit kit)
    {
        DropMarks(kit);
        ThrowingTarget(kit);
        Openings(kit);
        CartTrack(kit);
        DangerCorner(kit);
        kit.Pendant(-3f, 0f, 0.8f, Looks.Iron, Looks.Warm, 9f, 12f);
        kit.Pendant(4f, 0f, 0.8f, Looks.Iron, Looks.Warm, 9f, 12f);
    }

    /// <summary>Shelves at the heights from which things break, with things to drop.</summary>
    private static void DropMarks(RoomKit kit)
    {
        string[] fragile = ["Bottle", "Plate", "Flower Pot", "Lantern"];
        for (int i = 0; i < dropHeights.Length; i++)
        {
            float x = -6.6f + i * 0.9f;
            kit.SolidBox(x, dropHeights[i] - 0.04f, 6.9f, 0.85f, 0.04f, 0.5f, Looks.Pine.Shade(0.6f));
            kit.Text($"{dropHeights[i]:0.0}", x, dropHeights[i] + 0.35f, 7.3f, 0.18f, Color.White, isShining: true);
            kit.Prop(fragile[i], x, dropHeights[i] + 0.01f, 6.9f);
        }
    }

    private static void ThrowingTarget(RoomKit kit)
    {
        using (kit.Wall(Side.Left, -3.5f))
        {
            for (int ring = 4; ring > 0; ring--)
            {
                Look look = new(Surface.Smooth, ring % 2 == 0 ? Color.White : new Color(0.75f, 0.1f, 0.08f));
                using (kit.At(0f, 0.02f + (4 - ring) * 0.008f, y: 1.5f, lean: 90f))
                    kit.Turned(0f, 0f, 0f, look, 20, (ring * 0.17f, 0f), (0f, 0.006f));
            }
        }

        string[] missiles = ["Tin Can", "Book", "Cushion", "Toolbox", "Radio", "Bucket"];
        for (int i = 0; i < missiles.Length; i++)
            kit.Prop(missiles[i], -2.6f, 0.02f, -5.2f + i * 0.6f, 90f);
    }

    private static void Openings(RoomKit kit)
    {
        kit.Prop("Cupboard", 1.9f, 0f, 6.9f, 180f);
        kit.Prop("Chest", 3.3f, 0f, 6.8f, 180f);
        kit.Prop("Light Switch", 4.5f, 1.3f, 7.33f, 180f);
        kit.SolidBox(5.4f, 0f, 6.9f, 0.5f, 0.9f, 0.5f, Looks.Oak);
        kit.Prop("Bell", 5.4f, 0.9f, 6.9f);
    }

    /// <summary>A sill and a low bump that a loaded cart must cross.</summary>
    private static void CartTrack(RoomKit kit)
    {
        kit.Prop("Cart", 1.2f, 0f, -1f);
        for (int i = 0; i < 2; i++)
            kit.SolidBox(1.2f, 0f, 2.2f + i * 1.3f, 1.6f, 0.02f + i * 0.03f, 0.14f, Looks.Steel);

        string[] load = ["Crate", "Cardboard Box", "Suitcase", "Stool", "Chair", "Barrel"];
        for (int i = 0; i < load.Length; i++)
            kit.Prop(load[i], -0.6f - i % 2 * 0.9f, 0.01f, -1.2f + i / 2 * 0.9f);
    }

    private static void DangerCorner(RoomKit kit)
    {
        kit.Prop("Table", 5.6f, 0f, -5.6f);
        kit.Prop("Fuel Canister", 5.4f, 0.8f, -5.6f);
        kit.Prop("Fuel Canister", 5.8f, 0.8f, -5.6f);
        kit.Prop("Fuel Canister", 5.6f, 1.26f, -5.6f);
        kit.Prop("Damage Plate", 5f, 0f, 3.4f);

        kit.Prop("Cabinet", 3.4f, 0f, -6.9f);
    }

    /// <summary>Hurts what stands on it while it glows; the button switches it.</summary>
    private static void AddDamagePlate(SceneObject item)
    {
        plate.Show(item);
        SceneObject space = item.Child("Heat");
        heat.Show(space).Material = new Material("Hot Plate") { Emission = new Color(1f, 0.2f, 0.02f) };
        var box = space.Add<BoxCollider>();
        (box.Center, box.Size) = (new Vector3(0f, 0.25f, 0f), new Vector3(1f, 0.5f, 1f));
        HurtCollider damage = Explosions.AddHarmless(space);
        (damage.playerDamage, damage.physImpact) = (5, HurtCollider.BreakImpact.Light);
        space.IsActive = false;
        Buttons.MakeButton(item, new Vector3(0.65f, 0.99f, 0f), new Vector3(0.14f, 0.1f, 0.14f)).grabAreaEventOnStart +=
            () => space.IsActive = !space.IsActive;
    }
}
