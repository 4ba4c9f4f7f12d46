namespace Morvane.Tests;

/// <summary>Somebody stands in a doorway with his back to a monster that is called through it.</summary>
public sealed class MeetingTests
{
    /// <summary>Metres into the room.</summary>
    private const float Doorway = 3f;

    /// <summary>It squeezes past, and moves him aside. The knife block came down on guests, who saw its handles from inside.</summary>
    [Theory]
    [EachMonster("GlassEye", "CoatStand")]
    public void NobodySeesItFromInside(string monster)
    {
        const float NearestPicture = 0.15f;
        foreach (int chair in (int[])[0, 1])
        {
            using HuntStage stage = Meet(monster, chair, rests: false, out Enemy seen);
            using Borrowed<Collider> found = stage.Game.World.Borrow<Collider>();
            float floor = TestGame.Feet.Y;
            for (int i = 0; i < 250; i++)
            {
                stage.Game.Run(0.02f);
                stage.Game.World.Physics.OverlapSphere(TestGame.Eyes.Position, NearestPicture, found.List, 1 << Layers.PhysGrabObject);
                Assert.False(found.List.Exists(part => part.Body == seen.Rigidbody.rb), $"chair {chair}, after {i * 0.02f:0.0} s");
            }

            Assert.InRange(TestGame.Feet.Y, floor - 0.05f, floor + 0.05f); // nor has it pressed him into the floor
        }
    }

    /// <summary>Who rests would take it for tame, if it brushed past him or stared into his face.</summary>
    [Theory]
    [EachMonster("GlassEye", "CoatStand")]
    public void ItKeepsAwayFromWhoRests(string monster)
    {
        const float Berth = 0.7f;
        foreach (int chair in (int[])[0, 1])
        {
            using HuntStage stage = Meet(monster, chair, rests: true, out Enemy seen);
            float nearest = float.MaxValue;
            stage.Game.RunUntil(() => (nearest = MathF.Min(nearest, TestGame.FlatDistance(seen.Rigidbody.Transform.Position))) < 0f, 8f);
            Assert.True(nearest > Berth, $"chair {chair}: {nearest:0.00} m");
        }
    }

    private static HuntStage Meet(string monster, int chair, bool rests, out Enemy seen)
    {
        var stage = new HuntStage(monster, players: 2, furnish: static (kit, look) =>
        {
            const float Wide = 7f;
            foreach (float side in (float[])[-1f, 1f])
                kit.SolidBox(side * (RoomKit.DoorWidth + Wide) / 2f, 0f, Doorway, Wide, 2.6f, 0.3f, look);
        });
        (stage.Game.Line.Delay, stage.Game.Line.Jitter) = (4, 2);
        EnemyDirector.instance!.debugNoVision = true;
        stage.Game.Player = chair;
        seen = EnemyDirector.instance!.enemiesSpawned[0].Enemy;
        PlayerAvatar.instance.playerHealth.godMode = true;
        stage.PutPlayer(0f, Doorway);
        stage.Game.Run(0.5f);
        stage.Game.LookAt(stage.Place(0f, 7f, 1.5f));
        stage.Game.Player = 0;
        if (rests)
            Truce.GrantAll(stage.Enemy);

        stage.PutMonster(0f, 0.9f, stage.Place(0f, 7f));
        stage.Game.Run(1f);
        stage.Enemy.StateInvestigate.Set(stage.Place(0f, 6.5f));
        stage.Game.Player = chair;
        return stage;
    }
}
