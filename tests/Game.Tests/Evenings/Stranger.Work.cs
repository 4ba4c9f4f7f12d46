namespace Morvane.Tests;

/// <summary>
/// How he works: he looks into one room after another, takes what he finds to his cart, one thing at a time, and drives it home.
/// </summary>
internal sealed partial class Stranger
{
    /// <summary>What lies nearer to the extraction point he carries there.</summary>
    private const float ShortWay = 12f;

    private readonly HashSet<Module> searched = [];
    private readonly Dictionary<ValuableObject, int> tries = [];
    private readonly List<Vector3> way = [];

    /// <summary>His own, until he has had enough of it.</summary>
    private PhysGrabCart? cart;

    private static Module? Room => PlayerAvatar.instance.RoomVolumeCheck.CurrentRooms.Find(static room => room.IsAlive())?.Module;

    /// <summary>What he has found and may still bring.</summary>
    private IEnumerable<ValuableObject> Left => senses.Finds.Where(find => find.IsAlive() && !find.inStartRoom
        && find.volumeType <= ValuableVolume.Type.Medium && tries.GetValueOrDefault(find) < 3
        && (cart is null || !cart.itemsInCart.Contains(find.physGrabObject)));

    private IEnumerable<Module> Unsearched => LevelGenerator.Instance.LevelPathPoints
        .Where(static point => point is { Truck: false, inStartRoom: false }).Select(static point => point.Room?.Module)
        .OfType<Module>().Distinct().Where(room => !searched.Contains(room));

    public override bool Fill(ExtractionPoint point)
    {
        cart = Game.World.FindAll<PhysGrabCart>().MinBy(static cart => Vector3.Distance(cart.Transform.Position, TestGame.Feet));
        while (!HasGivenUp && IsHungry(point))
        {
            CalmDown();
            Think();
            if (HasGivenUp)
                break;

            bool isEnough = cart is { haulCurrent: > 0 }
                && (point.haulCurrent + cart.haulCurrent >= point.haulGoal || (!Left.Any() && !Unsearched.Any()));
            if (isEnough)
                TakeHome(cart!, point);
            else if (Left.MinBy(static find => TestGame.FlatDistance(find.Transform.Position)) is { } find)
                Fetch(find, point);
            else if (Unsearched.MinBy(static room => TestGame.FlatDistance(room.Transform.Position)) is { } next)
                Search(next);
            else
                BeginAnew();
        }

        return point.currentState == ExtractionPoint.State.Complete;
    }

    /// <summary>It isn't enough: he looks into all rooms again, and tries again what he has left.</summary>
    private void BeginAnew()
    {
        searched.Clear();
        tries.Clear();
    }

    /// <summary>He walks through it, and turns round at each stop.</summary>
    private void Search(Module room)
    {
        const int Stops = 3;
        searched.Add(room);
        Vector3[] places = [.. LevelGenerator.Instance.LevelPathPoints.Where(point => point.Room?.Module == room)
            .Select(static point => point.Transform.Position)];
        chance.Shuffle(places);
        foreach (Vector3 place in places.Take(Stops))
        {
            Stray(wrong => WalkTo(wrong));
            WalkTo(place);
            LookRound();
            Think();
            if (HasGivenUp || Left.Any())
                return; // he takes what he has found before he looks for more
        }
    }

    private void LookRound()
    {
        for (int quarter = 1; quarter <= 4 && IsCalm; quarter++)
        {
            (float sin, float cos) = MathF.SinCos(quarter * MathF.PI / 2f);
            Game.LookAt(TestGame.Eyes.Position + new Vector3(sin, -0.15f, cos));
        }
    }

    /// <summary>Once in each room he takes the wrong door, and stands behind it.</summary>
    private void Stray(Action<Vector3> go)
    {
        if (Room is not { } room || room.StartRoom || !strayed.Add(room))
            return;

        List<LevelPoint> doors = LevelGenerator.Instance.LevelPathPoints
            .FindAll(point => point.Room?.Module == room && point is { ModuleConnect: true, ConnectedPoints.Count: > 0 });
        if (doors.Count == 0)
            return;

        LevelPoint door = doors[chance.Next(doors.Count)];
        go((door.ConnectedPoints.Find(point => point.Room?.Module != room) ?? door).Transform.Position);
        Think();
    }

    private void Fetch(ValuableObject find, ExtractionPoint point)
    {
        const float Beside = 10f;
        tries[find] = tries.GetValueOrDefault(find) + 1;
        if (cart is null || Vector3.Distance(find.Transform.Position, point.Transform.Position) < ShortWay)
        {
            var slot = new Vector3((float)chance.NextDouble() * 1.6f - 0.8f, 0f, (float)chance.NextDouble() * 1.6f - 0.8f);
            Bring(find.physGrabObject, point, slot);
            return;
        }

        if (Vector3.Distance(find.Transform.Position, cart.Transform.Position) > Beside && !Drive(cart, find.Transform.Position, near: 3f))
            return;

        Game.Release(DeviceKey.MouseLeft);
        Think();
        for (int attempt = 0; attempt < 3 && find.IsAlive() && !HasGivenUp; attempt++)
        {
            if (StepUpTo(find.physGrabObject.centerPoint, 1.2f, WalkTo) && Take(find.physGrabObject) && PutInto(cart, find.physGrabObject))
                break;

            Game.Release(DeviceKey.MouseLeft);
            CalmDown();
            Think();
        }
    }

    /// <summary>Goes to the nearest floor from which he sees something an arm's length away.</summary>
    private bool StepUpTo(Vector3 thing, float reach, Action<Vector3, float> go)
    {
        const int Sides = 12;
        const float EyeHeight = 1.5f, Near = 0.3f;
        (Vector3 Place, float Way) best = (default, float.PositiveInfinity);
        for (int side = 0; side < Sides; side++)
        {
            (float sin, float cos) = MathF.SinCos(side * MathF.Tau / Sides);
            Vector3 wish = (thing + (reach * new Vector3(sin, 0f, cos))) with { Y = TestGame.Feet.Y };
            if (!Game.World.Navigation.Nearest(wish, Near, out Vector3 floor))
                continue;

            Vector3 eyes = floor + (EyeHeight * Vector3.UnitY);
            bool isHidden = Game.World.Physics.Ray(eyes, thing - eyes, Vector3.Distance(eyes, thing) - 0.1f, out _, 1 << Layers.Default);
            if (isHidden || Game.World.Navigation.FindPath(TestGame.Feet, floor, way) != PathKind.Complete)
                continue;

            float length = way.Zip(way.Prepend(TestGame.Feet), Vector3.Distance).Sum();
            if (length < best.Way)
                best = (floor, length);
        }

        if (!float.IsFinite(best.Way))
            return false;

        go(best.Place, Near);
        return TestGame.FlatDistance(best.Place) < 2f * Near;
    }

    /// <summary>Holds it over the cart and lets go.</summary>
    private bool PutInto(PhysGrabCart cart, PhysGrabObject thing)
    {
        Think(); // where to?
        Stray(wrong => Game.CarryTo(wrong, Follows));
        Vector3 middle = cart.inCart.Position;
        float reach = Math.Clamp(TestGame.FlatDistance(thing.centerPoint), 1.1f, 2f);
        if (!StepUpTo(middle + (0.5f * Vector3.UnitY), reach, (place, near) => Game.CarryTo(place, Follows, near)) || !Follows())
            return false;

        Game.LookAt(middle + (0.6f * Vector3.UnitY));
        Game.Run(0.5f);
        Game.LookAt(middle + (0.2f * Vector3.UnitY));
        Game.Run(0.3f);
        Game.Release(DeviceKey.MouseLeft);
        Game.Run(0.7f);
        return thing.IsAlive() && cart.IsInside(thing.centerPoint);

        bool Follows() => IsCalm && thing.IsAlive() && thing.grabbed;
    }

    private void TakeHome(PhysGrabCart load, ExtractionPoint point)
    {
        Vector3 mat = point.Transform.Position;
        if (Drive(load, point.Transform.PointToWorld(new Vector3(0f, 0f, 3f)), near: 0.6f) && Push(load, mat, () => IsAt(load, mat, 0.4f)))
            cart = null; // it stays there: what is still missing he carries

        Game.Release(DeviceKey.MouseLeft);
        Game.Hold(DeviceKey.S, 1f);
    }
}
