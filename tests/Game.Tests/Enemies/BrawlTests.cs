namespace Morvane.Tests;

/// <summary>Beginners who don't run: they stay, take it in their hands whenever they can, and slam it against the floor.</summary>
public sealed class BrawlTests
{
    /// <summary>"Two monsters dead, not a scratch": together they had beaten it to death before it could do anything.</summary>
    [Theory]
    [InlineData("KnifeBlock", 1, 1)]
    [InlineData("KnifeBlock", 2, 1)]
    [InlineData("KnifeBlock", 2, 2)]
    [InlineData("Footstool", 1, 1)]
    [InlineData("Footstool", 2, 1)]
    [InlineData("Footstool", 2, 2)]
    public void WhatTheyBeatBreaksLooseAndStrikesBack(string monster, int players, int seed)
    {
        using var stage = new HuntStage(monster, seed, players);
        stage.Acquaint();
        EnemyDirector.instance!.debugNoVision = true;
        for (int player = players - 1; player >= 0; player--)
        {
            stage.Game.Player = player;
            stage.PutPlayer(player - 0.5f, -3f);
        }

        stage.Game.Run(6f); // nothing that has just come feels a blow
        stage.PutMonster(0f, 2f, TestGame.Feet);
        EnemyDirector.instance!.debugNoVision = false;
        stage.Enemy.Controller.Attack(PlayerAvatar.instance);
        EnemyHealth health = stage.Enemy.Health;
        stage.Expect("they beat it", () => Fight(stage, players) && health.healthCurrent < health.health, 8f);
        stage.Expect("it is out of their hands", () => !Fight(stage, players), 4f);
        stage.Expect("it strikes", () => !Fight(stage, players) && HasStruck(), 8f);
        Assert.InRange(health.healthCurrent, 1, health.health * 2 / 3);

        static bool HasStruck() => GameDirector.instance.PlayerList.Exists(static player => player.playerHealth.health < 100);
    }

    /// <summary>One more step for all of them. True while somebody holds it.</summary>
    private static bool Fight(HuntStage stage, int players)
    {
        const double Period = 0.9, Press = 0.5;
        double time = stage.Game.World.Time;
        Vector3 center = stage.Enemy.CenterTransform.Position;
        for (int player = 0; player < players; player++)
        {
            stage.Game.Player = player;
            Vector3 before = TestGame.Feet + (1.5f * Rotations.Direction((center - TestGame.Feet) with { Y = 0f }));
            if (PhysGrabber.instance.grabbed)
            {
                stage.Game.LookAt(before + ((time % Period < Period / 2 ? 3f : -1f) * Vector3.UnitY));
                continue;
            }

            stage.Game.LookAt(center);
            if (time % Press < 0.1)
                stage.Game.Release(DeviceKey.MouseLeft);
            else
                stage.Game.Press(DeviceKey.MouseLeft);
        }

        stage.Game.Player = 0;
        return stage.Enemy.Rigidbody.physGrabObject.playerGrabbing.Count > 0;
    }
}
