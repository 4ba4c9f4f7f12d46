namespace Morvane.Tests;

public sealed class ThrowTests
{
    private const float NoSwing = 0f, Flick = 60f, RoundTurn = 170f;

    /// <summary>
    /// The hand opens during a flick of the mouse, or right after: it flies across the room to where he looks. Else he lays it down.
    /// A guest throws as well, also over a slow line.
    /// </summary>
    /// <param name="player">The host or his guest.</param>
    /// <param name="thing">What he holds.</param>
    [Theory]
    [InlineData(0, "Props/Stool")]
    [InlineData(0, "Valuables/03 Medium/Typewriter")]
    [InlineData(1, "Props/Chair")]
    [InlineData(1, "Props/Flower Pot")]
    public void WhatIsSwungFlies_AndWhatIsHeldStillIsLaidDown(int player, string thing)
    {
        using TestGame game = new TestGame("Recording", players: player + 1).Begin();
        game.Line.Delay = 5;
        game.Player = player;
        foreach ((float swing, float lettingGo, float down, bool flies) in ((float, float, float, bool)[])
            [
                (Flick, 0.1f, 0f, true), (Flick, 0.16f, 0f, true), (Flick, 0.24f, 0f, true), (RoundTurn, 0.18f, 0f, true),
                (NoSwing, 0.2f, 0f, false), (Flick, 0.7f, 0f, false), (Flick, 0.16f, 50f, false),
            ])
        {
            (float distance, float aside) = LetGo(game, thing, swing, lettingGo, down);
            string what = $"{swing}° in 0.15 s, {down}° down, let go after {lettingGo} s: {distance:0.0} m off, {aside:0}° aside";
            Assert.True(flies ? distance is > 5f and < 9f && aside < 30f : distance < 4f, what);
        }
    }

    /// <summary>How far from him it comes down, and how far beside his view.</summary>
    private static (float Distance, float Aside) LetGo(TestGame game, string name, float swing, float lettingGo, float down)
    {
        const float Step = 0.02f, SwingTime = 0.15f;
        Transform hall = game.World.FindAll<Module>().Find(static room => room.Object.Name == "Studio")!.Transform;
        PlayerController.instance.Transform.Position = hall.PointToWorld(new Vector3(0f, 0.05f, -4f));
        PhysGrabObject thing = null!;
        game.AsHost(() => thing = game.World.Room.Create(name, TestGame.Feet).Get<PhysGrabObject>());
        Vector3 feet = TestGame.Feet;
        game.AsHost(() =>
        {
            thing.Teleport(feet + new Vector3(0f, 0f, 1.4f), Quaternion.Identity);
            thing.impactDetector!.destroyDisable = true;
        });
        game.Run(0.6f);
        game.LookAt(thing.centerPoint);
        game.Press(DeviceKey.MouseLeft);
        Assert.True(game.RunUntil(static () => PhysGrabber.instance.grabbed, 1f), "he doesn't get hold of it");
        var before = Quaternion.CreateFromAxisAngle(Vector3.UnitY, -swing / 115f);
        game.LookAt(TestGame.Eyes.Position + Vector3.Transform(Vector3.UnitZ, before));
        game.Run(1f);
        for (float time = 0f; time < MathF.Max(SwingTime, lettingGo); time += Step)
        {
            if (time >= lettingGo)
                game.Release(DeviceKey.MouseLeft);

            Vector2 turn = new Vector2(swing, -down) * (Step / SwingTime * TestGame.CountsPerDegree);
            game.World.Input.Look = time < SwingTime ? turn : default;
            game.Run(Step);
        }

        game.World.Input.Look = default;
        game.Release(DeviceKey.MouseLeft);
        game.Run(0.2f);
        game.RunUntil(() => thing.Foot.Y < feet.Y + 0.15f, 2f);
        Vector3 way = (thing.midPoint - feet) with { Y = 0f };
        float aside = Easing.Angle(way, TestGame.Eyes.Forward with { Y = 0f });
        game.AsHost(thing.DestroyPhysGrabObject);
        game.Run(0.3f);
        return (way.Length(), aside);
    }
}
