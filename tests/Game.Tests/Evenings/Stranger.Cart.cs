namespace Morvane.Tests;

/// <summary>How he drives: never quite in the middle, and with too few tries before he lets the cart stand.</summary>
internal sealed partial class Stranger
{
    /// <summary>Metres before and behind a doorway between which he goes straight on.</summary>
    private const float RunUp = 1.5f;

    private readonly FloorPlan plan;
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

            List<Vector3> stops = FindStops(load.Transform.Position, goal);
            if (stops.TrueForAll(stop => Push(load, stop, () => IsAt(load, stop, 0.5f) || IsAt(load, goal, near))))
                return true;

            if (load.cartBeingPulled && IsCalm)
                plan.Avoid(load.Transform.Position + (0.8f * TestGame.Eyes.Forward));

            Think();
            DeviceKey aside = attempt % 2 == 0 ? DeviceKey.A : DeviceKey.D;
            Game.Press(aside);
            Game.Hold(DeviceKey.S, 1.5f + (0.5f * attempt));
            Game.Release(aside);
        }

        Game.Release(DeviceKey.MouseLeft);
        if (++jams >= Jams)
            cart = null; // he will carry everything in his hands

        return false;
    }

    /// <summary>He looks where it shall go, and walks on until it is there.</summary>
    private bool Push(PhysGrabCart load, Vector3 stop, Func<bool> isThere)
    {
        float patience = 4f + Vector3.Distance(load.Transform.Position, stop);
        if (isThere())
            return true;

        Game.Press(DeviceKey.W);
        Game.RunUntil(
            () =>
            {
                Game.Steer(stop, andUp: false);
                return isThere() || !load.cartBeingPulled || !IsCalm;
            },
            patience);
        Game.Release(DeviceKey.W);
        return isThere();
    }

    private static bool IsAt(PhysGrabCart load, Vector3 place, float near) =>
        ((load.Transform.Position - place) with { Y = 0f }).Length() < near;

    /// <summary>By the bar, from behind.</summary>
    private bool TakeHold(PhysGrabCart load)
    {
        Game.Release(DeviceKey.MouseLeft);
        if (Game.FindPlaceAtHandle(load) is not { } place)
            return false;

        Game.WalkTo(place with { Y = 0f }, near: 0.25f, goesOn: () => IsCalm);
        return TestGame.FlatDistance(place) < 0.6f && Game.GraspHandle(load);
    }

    /// <summary>He can't get at the bar, and pulls wherever he can.</summary>
    private void Drag(PhysGrabCart load)
    {
        Game.WalkTo(load.Transform.Position with { Y = 0f }, near: 1.5f, goesOn: () => IsCalm);
        if (TestGame.FlatDistance(load.Transform.Position) > 2f)
            Wriggle();

        Game.LookAt(load.Transform.Position + (0.3f * Vector3.UnitY));
        Game.Press(DeviceKey.MouseLeft);
        Game.Run(0.3f);
        Game.Hold(DeviceKey.S, 2f);
        Game.Release(DeviceKey.MouseLeft);
    }

    /// <summary>He stands somewhere from where no way leads on.</summary>
    private void Wriggle()
    {
        Game.Press(chance.Next(2) == 0 ? DeviceKey.W : DeviceKey.S);
        Game.Tap(DeviceKey.Space);
        Game.Run(1f);
        Game.Release(DeviceKey.W);
        Game.Release(DeviceKey.S);
    }

    /// <summary>He lines up before each doorway, a little aside.</summary>
    private List<Vector3> FindStops(Vector3 start, Vector3 goal)
    {
        List<Vector3> stops = [];
        Vector3 from = start, passed = new(float.PositiveInfinity);
        foreach (Vector3 corner in plan.FindWay(start, goal))
        {
            foreach (Transform frame in Game.World.FindAll<ModuleConnectObject>().Select(static doorway => doorway.Transform)
                .Where(frame => Crosses(frame, from, corner)).OrderBy(frame => Vector3.Distance(frame.Position, from)))
            {
                passed = frame.Position;
                if (stops.Count > 0 && IsBeside(stops[^1]))
                    stops.RemoveAt(stops.Count - 1);

                Vector3 ahead = frame.Forward * MathF.Sign(Vector3.Dot(frame.Forward, corner - from));
                Vector3 middle = passed + (frame.Right * (chance.Next(2) == 0 ? HandsBreadth : -HandsBreadth));
                if (Vector3.Distance(start, passed) > RunUp)
                    stops.Add(middle - (RunUp * ahead));

                stops.Add(middle + (RunUp * ahead));
            }

            if (!IsBeside(corner))
                stops.Add(corner);

            from = corner;
        }

        return stops;

        bool IsBeside(Vector3 place) => Vector3.Distance(place, passed) < RunUp + 0.2f;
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
