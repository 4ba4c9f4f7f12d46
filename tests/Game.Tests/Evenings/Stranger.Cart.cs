namespace Morvane.Tests;

/// <summary>How he drives: never quite in the middle, and with too few tries before he lets the cart stand.</summary>
internal sealed partial class Stranger
{
    /// <summary>Metres before and behind a doorway between which he goes straight on.</summary>
    private const float RunUp = 2.5f;

    private readonly List<Vector3> route = [];
    private int jams;

    /// <summary>Pushes it to a place; false when it has got stuck or something has come between.</summary>
    private bool Drive(PhysGrabCart load, Vector3 goal, float near)
    {
        const int Patience = 5, Jams = 3;
        Stray(wrong => WalkTo(wrong));
        for (int attempt = 0; attempt < Patience && !HasGivenUp; attempt++)
        {
            CalmDown();
            if (!load.cartBeingPulled && !TakeHold(load))
            {
                Drag(load);
                continue;
            }

            if (FindStops(goal)
                .TrueForAll(stop => Game.WalkTo(stop, stop == goal ? near : 0.5f, goesOn: () => IsCalm && load.cartBeingPulled)))
            {
                return true;
            }

            DeviceKey aside = attempt % 2 == 0 ? DeviceKey.A : DeviceKey.D;
            Game.Press(aside);
            Game.Hold(DeviceKey.S, 1.5f);
            Game.Release(aside);
        }

        Game.Release(DeviceKey.MouseLeft);
        if (++jams >= Jams)
            cart = null; // he will carry everything in his hands

        return false;
    }

    /// <summary>By the bar, from behind.</summary>
    private bool TakeHold(PhysGrabCart load)
    {
        Game.Release(DeviceKey.MouseLeft);
        if (Game.FindPlaceAtHandle(load) is not { } place)
            return false;

        WalkTo(place with { Y = 0f }, near: 0.25f);
        return TestGame.FlatDistance(place) < 0.6f && Game.GraspHandle(load);
    }

    /// <summary>He can't get at the bar, and pulls wherever he can.</summary>
    private void Drag(PhysGrabCart load)
    {
        WalkTo(load.Transform.Position with { Y = 0f }, near: 1.5f);
        Game.LookAt(load.Transform.Position + (0.3f * Vector3.UnitY));
        Game.Press(DeviceKey.MouseLeft);
        Game.Run(0.3f);
        Game.Hold(DeviceKey.S, 2f);
        Game.Release(DeviceKey.MouseLeft);
    }

    /// <summary>Before and behind each doorway on the way, a little aside, and then the goal.</summary>
    private List<Vector3> FindStops(Vector3 goal)
    {
        List<Vector3> stops = [];
        Game.World.Navigation.FindPath(TestGame.Feet, goal, route);
        Vector3 from = TestGame.Feet;
        foreach (Vector3 corner in route)
        {
            Vector3 start = from;
            foreach (ModuleConnectObject doorway in Game.World.FindAll<ModuleConnectObject>()
                .Where(doorway => Crosses(doorway.Transform, start, corner))
                .OrderBy(doorway => Vector3.Distance(doorway.Transform.Position, start)))
            {
                Transform frame = doorway.Transform;
                Vector3 ahead = frame.Forward * MathF.Sign(Vector3.Dot(frame.Forward, corner - start));
                Vector3 aside = frame.Right * (chance.Next(2) == 0 ? HandsBreadth : -HandsBreadth);
                stops.Add(frame.Position + aside - (RunUp * ahead));
                stops.Add(frame.Position + aside + (RunUp * ahead));
            }

            from = corner;
        }

        stops.Add(goal);
        return stops;
    }

    private static bool Crosses(Transform doorway, Vector3 from, Vector3 to)
    {
        const float HalfWidth = 1f;
        Vector3 a = doorway.PointToLocal(from), b = doorway.PointToLocal(to);
        if (a.Z * b.Z >= 0f)
            return false;

        return MathF.Abs(float.Lerp(a.X, b.X, a.Z / (a.Z - b.Z))) < HalfWidth;
    }
}
