namespace Morvane.Tests;

/// <summary>What the shop offers and what the truck brings, without the places themselves.</summary>
public sealed class ShopTests
{
    /// <summary>Prices grow with what one has: see the shop's rates.</summary>
    [Theory]
    [InlineData(VexoFunc.itemType.gun, 8, 5)]
    [InlineData(VexoFunc.itemType.healthPack, 12, 5)]
    [InlineData(VexoFunc.itemType.power_crystal, 24, 5)]
    [InlineData(VexoFunc.itemType.item_upgrade, 16, 2)]
    public void APriceFollowsItsKind(VexoFunc.itemType type, int expected, int times)
    {
        using TestGame game = new();
        game.Run(0.1f);
        var kind = new Item { itemAssetName = "Item Test", itemType = type, value = new Value { valueMin = 1999f, valueMax = 2000f } };
        RunManager.instance.levelsCompleted = 10;
        StatsManager.instance.SetItemsUpgradesPurchased(kind.itemAssetName, times);

        Assert.Equal(expected, ShopManager.instance.PriceOf(kind));
    }

    [Fact]
    public void NobodyIsOfferedMoreThanHeMayOwn()
    {
        using TestGame game = new();
        game.Run(0.1f);
        ShopManager shop = ShopManager.instance;
        shop.totalCurrency = 10000;
        StatsManager stats = StatsManager.instance;
        stats.itemsPurchased["Item Gun Handgun"] = 1;
        stats.itemsPurchased["Item Power Crystal"] = 4;
        stats.itemDictionary["Item Drone Heal"].disabled = true;
        shop.GetAllItemsFromStatsManager();
        Assert.DoesNotContain(shop.potentialItems, static kind => kind.itemAssetName is "Item Gun Handgun" or "Item Drone Heal");
        Assert.Equal(2, shop.potentialItemConsumables.Count);
        Assert.Single(shop.potentialItems, static kind => kind.itemAssetName == "Item Drone Torque");
    }

    /// <summary>Every kind can be created, stands still, and has a picture.</summary>
    [Fact]
    public void EveryKindStandsStillAndIsComplete()
    {
        using TestGame game = PocketTests.Open();
        game.Run(3f);
        Assert.Single(game.World.FindAll<PhysGrabCart>(), static cart => cart.Object.Find<ItemAttributes>() is not null); // owned from the start
        foreach (ItemAttributes item in game.World.FindAll<ItemAttributes>())
        {
            Assert.True(item.physGrabObject.rb.IsSleeping || item.physGrabObject.rb.Velocity.Length() < 0.01f, $"{item.itemAssetName} moves");
            Assert.NotEmpty(item.instanceName);
            Assert.InRange(item.value, 1, 60);
            if (item.itemType != VexoFunc.itemType.cart)
                Assert.True(item.Transform.Position.Y > 0.7f, $"{item.itemAssetName} fell from the table");
        }
    }
}
