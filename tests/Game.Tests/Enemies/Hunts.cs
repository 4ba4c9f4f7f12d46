using Xunit.Sdk;

namespace Morvane.Tests;

/// <summary>How hunts begin, and what a victim does.</summary>
internal static class Hunts
{
    /// <summary>The monster stands in a corner of the room with its back to the player.</summary>
    public static HuntStage Unaware(string monster, int seed)
    {
        var stage = new HuntStage(monster, seed);
        (float x, float z) = HuntStage.Table;
        stage.Enemy.Vision.DisableVision(6f);
        stage.PutPlayer(x, z + 1.5f);
        stage.PutMonster(x + 7f, z + 8f, stage.Place(x + 7f, z + 12f));
        return stage;
    }

    public static void GetUp(HuntStage stage)
    {
        stage.Expect("he lies still", static () => PlayerAvatar.instance.tumble.notMovingTimer > 0.5f, 8f);
        stage.Game.Press(DeviceKey.W);
        stage.Expect("he gets up", static () => !PlayerAvatar.instance.isTumbling, 3f);
        stage.Game.Release(DeviceKey.W);
    }

    public static void WithSeeds(Action<int> hunt) => Parallel.For(1, TestGame.IsLong ? 51 : 4, TestGame.OneForEachCore, seed =>
    {
        try
        {
            hunt(seed);
        }
        catch (XunitException fault)
        {
            Assert.Fail($"Seed {seed}: {fault.Message}");
        }
    });

    /// <summary>A footstool goes for the host, and is felled: all have just got their half minute.</summary>
    public static HuntStage Felled(int seed, int players)
    {
        var stage = new HuntStage("Footstool", seed, players);
        stage.PutPlayer(0f, 4f);
        stage.PutMonster(0f, -4f, stage.Place(0f, 4f));
        stage.Expect("it hunts", () => stage.IsHunting, 10f);
        stage.Enemy.StateStunned.Set(1f);
        stage.Expect("all have their rest", static () => PlayerAvatar.instance.truce.IsRest, 3f);
        return stage;
    }

    public static HuntStage FaceToFace(string monster, int seed)
    {
        var stage = new HuntStage(monster, seed);
        stage.PutPlayer(0f, 4f);
        stage.PutMonster(0f, -4f, stage.Place(0f, 4f));
        return stage;
    }
}
