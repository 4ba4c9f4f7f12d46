namespace Morvane.Tests;

/// <summary>Who comes through a door isn't seen before it opens: a jaw or a paw that sticks out of it gives him away.</summary>
public sealed class DoorFigureTests
{
    [Theory]
    [EachMonster("ColdFeet")] // of whom nothing is seen
    public void NothingOfAMonsterSticksOutOfAShutDoor(string monster)
    {
        using var stage = new HuntStage(monster);
        EnemyDirector.instance!.debugNoVision = true;
        Vector3 middle = stage.Place(0f, 0f), next = stage.BehindADoor(), way = Rotations.Direction((next - middle) with { Y = 0f });
        PhysGrabHinge door = stage.Game.World.FindAll<PhysGrabHinge>().MinBy(
            door => Vector3.Distance(door.physGrabObject.midPoint, middle) + Vector3.Distance(door.physGrabObject.midPoint, next))!;
        Vector3 doorway = door.physGrabObject.midPoint with { Y = middle.Y };
        PlayerController.instance.Transform.Position = doorway + (3f * way) + (0.05f * Vector3.UnitY);
        stage.Game.Run(0.5f);
        stage.Enemy.Controller.Face(Rotations.Look(way, Vector3.UnitY));
        stage.Enemy.EnemyTeleported(doorway - (2f * way));
        stage.Game.Run(0.04f);
        stage.Enemy.Controller.Attack(PlayerAvatar.instance);
        stage.Game.RunUntil(
            () =>
            {
                bool isShut = door is { closed: true, broken: false, dead: false };
                Assert.InRange(isShut ? SticksOut(stage.Enemy, door) : 0f, 0f, 0.01f);
                return !isShut;
            },
            6f);
    }

    /// <summary>Metres by which one sees it before the leaf.</summary>
    private static float SticksOut(Enemy enemy, PhysGrabHinge door)
    {
        float side = MathF.Sign(door.Transform.PointToLocal(enemy.CenterTransform.Position).Z), most = 0f;
        Vector3 middle = door.physGrabObject.midPointOffset, half = door.physGrabObject.boundingBox / 2f;
        foreach (SkinnedModel part in enemy.Rigidbody.Object.AllBelow<SkinnedModel>())
        {
            foreach (SkinnedVertex corner in part.Mesh!.Vertices)
            {
                Vector3 seen = part.HiddenBy.Hold(Vector3.Transform(corner.Position, part.Bones[corner.BoneA]));
                Vector3 place = door.Transform.PointToLocal(seen);
                if (new Bounds(middle - half, middle + half).Contains(place with { Z = middle.Z }))
                    most = MathF.Max(most, (-side * place.Z) - half.Z);
            }
        }

        return most;
    }
}
