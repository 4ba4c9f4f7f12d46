namespace Morvane.Tests;

public sealed class LookTests
{
    [Fact]
    public void StampsBuyAHead_WhichFriendsSee()
    {
        using TestGame game = new TestGame(players: 2).Begin();
        game.Run(0.5f);
        game.AsHost(() => RunManager.instance.ChangeLevel(true, false, RunManager.ChangeLevelType.Normal));
        for (int player = 0; player < 2; player++)
        {
            game.Player = player;
            Assert.True(game.RunUntil(() => Stamps(game) == 1), $"Player {player} has {Stamps(game)} stamps.");
            Assert.Equal(1, GameDataStatic.MapLevel);
        }

        game.Player = 0;
        game.Begin();
        Wardrobe.Instance.Choose(Wardrobe.HeadKey, "Pail");
        game.Player = 1;
        Assert.True(game.RunUntil(() => Friend().playerAvatarVisuals.head == "Pail"));
        Porter porter = Friend().playerAvatarVisuals.Object.FindBelow<Porter>()!;
        PorterLook.Find("Pail").Whole.Prepare();
        game.Run(0.2f);
        Assert.Contains("Pail", porter.Object.Get<SkinnedModel>().Mesh!.Name);
    }

    [Fact]
    public void AShortcutBringsNoStamps()
    {
        using TestGame game = new TestGame().Begin();
        StatsManager.instance.runStats["run number"] = 7;
        RunManager run = RunManager.instance;
        (run.hasShortcut, run.levelsCompleted) = (true, 8);
        run.ChangeLevel(true, false, RunManager.ChangeLevelType.Normal);
        game.Run(0.2f);
        Assert.Equal((9, 0), (run.levelsCompleted, Stamps(game)));
    }

    /// <summary>Joints, crown and flashlight hang on them. And who hides under a table must not look out of it.</summary>
    [Fact]
    public void EveryLookHasTheBonesOfTheKettle_AndItsSize()
    {
        foreach (PorterLook look in PorterLook.All)
        {
            foreach ((FigureShape own, FigureShape kettle) in
                ((FigureShape, FigureShape)[])[(look.Whole, PorterLook.Kettle.Whole), (look.Severed, PorterLook.Kettle.Severed)])
            {
                Assert.Equal(kettle.Bones.Select(bone => (bone.Name, bone.Parent)), own.Bones.Select(bone => (bone.Name, bone.Parent)));
                Assert.Equal(kettle.Parts.Select(PartOf), own.Parts.Select(PartOf));
            }

            int handle = look.Whole.Bones.ToList().FindIndex(static bone => bone.Name == "handle");
            float top = look.Whole.Parts.SelectMany(static part => part.Vertices)
                .Where(vertex => vertex.BoneA != handle && MathF.Abs(vertex.Position.Z) < 0.4f) // spouts may stick out
                .Max(static vertex => vertex.Position.Y);
            Assert.True(top < 1.17f, $"{look.Name} is {top} high.");
        }
    }

    [Fact]
    public void WhatTheShopSellsExists()
    {
        using TestGame game = new TestGame("MainMenu").Begin();
        GameConfigManager tables = GameConfigManager.Instance;
        Assert.NotEmpty(tables.ShopItems);
        foreach (ShopConfig row in tables.ShopItems.Values)
        {
            Assert.NotNull(tables.GetItem(row.CurrencyID!));
            Assert.Equal(tables.GetCharacter(row.ItemID!)!.Name, PorterLook.Find(row.ItemID!).Name);
        }
    }

    private static string PartOf(SkinnedMesh mesh) => mesh.Name.Split(' ')[^1];

    private static PlayerAvatar Friend() => GameDirector.instance.PlayerList.Single(static player => !player.isLocal);

    private static long Stamps(TestGame game)
    {
        long found = -1;
        InventoryManager.Instance.GetWalletAmount("Stamp", amount => found = amount);
        game.Run(0.1f);
        return found;
    }
}
