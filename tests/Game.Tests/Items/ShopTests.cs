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

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void NobodyAloneIsOfferedWhatOnlyFriendsNeed(int players, bool isOffered)
    {
        using TestGame game = new(players: players);
        game.Run(0.1f);
        ShopManager.instance.totalCurrency = 10000;
        ShopManager.instance.GetAllItemsFromStatsManager();
        Assert.Equal(isOffered, ShopManager.instance.potentialItemUpgrades.Exists(static kind => kind.itemName == "Roll-Call Bell"));
    }

    /// <summary>Host and guest see the same goods, prices and bill.</summary>
    [Fact]
    public void TheShelvesAreFilled_AndWhatLiesInTheCheckoutIsAddedUp()
    {
        using TestGame game = PocketTests.Open(players: 2);
        Level hall = RunManager.instance.levelCurrent;
        foreach (int player in (int[])[1, 0])
        {
            game.Player = player;
            RunManager.instance.levelShop = hall;
            game.World.FindAll<ItemAttributes>().ForEach(static item => item.Object.Destroy());
        }

        game.Run(0.2f);
        game.World.Templates.Add("Place", static place => place.Add<ItemVolume>());
        float inward = -MathF.Sign(TestGame.Feet.X); // on his other side the hall may end
        for (int i = 0; i < 30; i++)
        {
            SceneObject place = game.World.Create("Place", TestGame.Feet + new Vector3(i % 10 * 0.4f * inward, 0.05f, i / 10 * 0.4f - 4f));
            place.Get<ItemVolume>().itemVolume = i < 20 ? VexoFunc.itemVolume.small : VexoFunc.itemVolume.power_crystal;
        }

        RunMoney.Wallet = 10000;
        ShopManager.instance.ShopInitialize();
        game.Run(2f);
        List<ItemAttributes> goods = game.World.FindAll<ItemAttributes>();
        int crystals = goods.Count(static item => item.itemType == VexoFunc.itemType.power_crystal);
        Assert.Equal((5, 8), (crystals, goods.Count - crystals)); // one crystal is owned, and a visit shows eight goods
        Assert.Empty(game.World.FindAll<ItemVolume>());
        Assert.All(goods, static item => Assert.Empty(item.instanceName));

        game.World.Templates.Add("Checkout", static checkout =>
        {
            checkout.Layer = Layers.RoomVolume;
            checkout.Add<RoomVolume>().Extraction = true;
            var space = checkout.Add<BoxCollider>();
            (space.Size, space.IsTrigger) = (new Vector3(1f), true);
        });
        game.World.Create("Checkout", goods[0].Transform.Position);
        game.Run(2f);
        int bill = ShopManager.instance.totalCost;
        Assert.Equal(ShopManager.instance.shoppingList.Sum(static item => item.value), bill);
        Assert.True(bill > 0);
        int[] prices = [.. goods.Select(static item => item.value)];
        int[] views = [.. goods.Select(static item => item.View.Id)];
        game.Player = 1;
        Assert.Equal(bill, ShopManager.instance.totalCost);
        Assert.Equal(prices, views.Select(view => game.World.Room.Find<ItemAttributes>(view)!.value));
    }

    /// <summary>An alarm clock's long line once ran into the sum beside it.</summary>
    [Fact]
    public async Task WhatIsSaidOfAnItemHasRoomBetweenGaugesAndWallet()
    {
        using TestGame game = new TestGame("Shop", artwork: await InterfaceArt.MakeAsync()).Begin();
        game.Run(2f);
        Rectangle gauge = HealthUI.instance!.Object.Get<Rectangle>(), wallet = CurrencyUI.instance!.Object.Get<Rectangle>();
        Label line = ItemInfoExtraUI.instance!.Text;
        float middle = line.Object.Get<Rectangle>().CanvasCenter.X;
        float left = middle - gauge.CanvasCenter.X - (gauge.Extent.X / 2f);
        float right = wallet.CanvasCenter.X - (wallet.Extent.X / 2f) - middle;
        Assert.All(StatsManager.instance.itemDictionary.Values, kind =>
        {
            line.Text = kind.description;
            Assert.InRange(line.PreferredSize.X, 1f, 2f * MathF.Min(left, right) - 20f);
        });
    }

    /// <summary>Every kind can be created, stands still, and has a picture.</summary>
    [Fact]
    public void EveryKindStandsStillAndIsComplete()
    {
        using TestGame game = PocketTests.Open();
        game.Run(3f);
        // owned from the start
        Assert.Single(
            game.World.FindAll<PhysGrabCart>(), static cart => cart.Object.Find<ItemAttributes>() is { itemAssetName: "Item Cart Medium" });
        foreach (ItemAttributes item in game.World.FindAll<ItemAttributes>())
        {
            Assert.True(item.physGrabObject.rb.IsSleeping
                || item.physGrabObject.rb.Velocity.Length() < 0.01f, $"{item.itemAssetName} moves");
            Assert.NotEmpty(item.instanceName);
            Assert.NotEmpty(item.item!.description);
            Assert.InRange(item.value, 1, 60);
            if (item.item.itemVolume == VexoFunc.itemVolume.large_high)
                Assert.True(item.Transform.Up.Y > 0.8f, $"{item.itemAssetName} fell out of the rack");
            else if (item.itemType != VexoFunc.itemType.cart)
                Assert.True(item.Transform.Position.Y > 0.7f, $"{item.itemAssetName} fell from the table");
        }
    }
}
