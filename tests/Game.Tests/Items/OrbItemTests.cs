namespace Morvane.Tests;

/// <summary>What the shop promises of each orb, measured on those around it.</summary>
public sealed class OrbItemTests
{
    private static readonly string[] emptied = ["Gun Handgun", "Drone Heal", "Drone Battery"];

    /// <param name="name">The kind.</param>
    /// <param name="things">How many lie around it.</param>
    /// <param name="seconds">What a full battery gives.</param>
    [Theory]
    [InlineData("Zero Gravity", 4, 40f)]
    [InlineData("Indestructible", 1, 100f)]
    [InlineData("Feather", 2, 66f)]
    [InlineData("Torque", 1, 100f)]
    [InlineData("Magnet", 2, 66f)]
    public void AnOrbAmongLootLastsAsPromised(string name, int things, float seconds)
    {
        using TestGame game = PocketTests.Open();
        ItemOrb orb = Lay(game, name);
        PhysGrabObject[] loot = [.. Enumerable.Range(0, things).Select(i => game.World.Room.Create(
            "Valuables/02 Small/Teapot", orb.Transform.Position + Around(i) + new Vector3(0f, 0.1f, 0f)).Get<PhysGrabObject>())];
        PhysGrabObject far = game.World.Room.Create("Valuables/02 Small/Teapot", orb.Transform.Position + new Vector3(2.6f, 0.1f, 0f))
            .Get<PhysGrabObject>();
        game.Run(1f);
        orb.Object.Get<ItemToggle>().ToggleItem(true);
        game.Run(0.5f);
        ItemBattery battery = orb.Object.Get<ItemBattery>();
        float before = battery.batteryLife;
        game.Run(5f);
        Assert.Equal(things, orb.objectAffected.Count);
        Assert.DoesNotContain(far, orb.objectAffected);
        Assert.InRange(500f / (before - battery.batteryLife), seconds * 0.9f, seconds * 1.1f);
        foreach (PhysGrabObject body in loot)
            Assert.True(IsBefuddled(name, body, orb), $"{name} does nothing");
    }

    [Fact]
    public void AHealOrbHealsAHundred_AndThenSwitchesItselfOff()
    {
        using TestGame game = PocketTests.Open();
        ItemOrb orb = Lay(game, "Heal");
        PlayerController.instance.Transform.Position = orb.Transform.Position + new Vector3(1f, 0f, 0f);
        PlayerHealth health = PlayerAvatar.instance.playerHealth;
        (health.maxHealth, health.health) = (300, 100);
        orb.Object.Get<ItemToggle>().ToggleItem(true);
        game.Run(0.1f);
        Assert.True(game.RunUntil(() => !orb.itemActive, 25f), "it never ends");
        Assert.InRange(health.health, 190, 210);
    }

    [Fact]
    public void ABatteryOrbFillsAllBatteriesAroundIt_ButNotItsLike()
    {
        using TestGame game = PocketTests.Open();
        ItemOrb orb = Lay(game, "Battery");
        ItemBattery[] empty = [.. emptied.Select((name, i) =>
        {
            ItemAttributes item = game.World.FindAll<ItemAttributes>().Find(item => item.itemAssetName == "Item " + name)!;
            item.physGrabObject.Teleport(orb.Transform.Position + Around(i) + new Vector3(0f, 0.1f, 0f), Quaternion.Identity);
            ItemBattery battery = item.Object.Get<ItemBattery>();
            battery.SetBatteryLife(0);
            return battery;
        })];
        game.Run(0.5f);
        orb.Object.Get<ItemToggle>().ToggleItem(true);
        game.Run(0.1f);
        Assert.True(game.RunUntil(() => !orb.itemActive, 25f), "it never ends");
        Assert.InRange(empty[0].batteryLife, 90f, 100f);
        Assert.InRange(empty[1].batteryLife, 90f, 100f);
        Assert.Equal(0f, empty[2].batteryLife);
    }

    private static Vector3 Around(int place)
    {
        (float sin, float cos) = MathF.SinCos(place * MathF.PI / 2f);
        return new Vector3(0.7f * sin, 0f, 0.7f * cos);
    }

    private static bool IsBefuddled(string name, PhysGrabObject body, ItemOrb orb) => name switch
    {
        "Zero Gravity" => body.timerZeroGravity > 0f,
        "Indestructible" => body.impactDetector!.isIndestructible,
        "Feather" => body.rb.Mass == 1f,
        "Torque" => body.alterMaterialCurrent == AssetManager.instance.physicMaterialStickyExtreme,
        _ => body.timerZeroGravity > 0f && Vector3.Distance(body.centerPoint, orb.Transform.Position) < 0.8f,
    };

    /// <summary>Every item that lies about has shining edges; a whole ball of them would hide what is in it.</summary>
    [Fact]
    public void OnlyTheOrbsBodyHasShiningEdges_NotItsReach()
    {
        using TestGame game = PocketTests.Open();
        ItemOrb orb = Lay(game, "Heal");
        game.Run(1f);
        Color body = orb.sphereCore.Object.Get<Model>().Material.Fresnel;
        Assert.NotEqual(Color.Black, body);
        Assert.NotEqual(body, orb.sphereEffectTransform.Object.Get<Model>().Material.Fresnel);
    }

    private static ItemOrb Lay(TestGame game, string name)
    {
        ItemAttributes item = game.World.FindAll<ItemAttributes>().Find(item => item.itemAssetName == "Item Orb " + name)!;
        item.physGrabObject.Teleport(PocketTests.FreeGround, Quaternion.Identity);
        game.Run(1f);
        return item.Object.Get<ItemOrb>();
    }
}
