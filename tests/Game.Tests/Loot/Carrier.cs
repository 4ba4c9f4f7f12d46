namespace Morvane.Tests;

/// <summary>A player who brings valuables to extraction points, with nothing but keys and mouse.</summary>
internal class Carrier(TestGame game)
{
    protected TestGame Game => game;

    /// <summary>Nothing keeps him from his work.</summary>
    protected virtual bool IsCalm => true;

    /// <summary>He will bring nothing more.</summary>
    protected virtual bool HasGivenUp => false;

    /// <summary>What he dropped for good, or could not reach.</summary>
    public List<string> Mishaps { get; } = [];

    /// <summary>Presses the button, unless the point is open.</summary>
    public bool Open(ExtractionPoint point)
    {
        Vector3 button = point.button.Transform.Position;
        if (point.currentState == ExtractionPoint.State.Idle)
        {
            WalkTo((button + point.button.Transform.Forward * 1.2f) with { Y = 0f }, near: 0.3f);
            game.LookAt(button);
            game.Hold(DeviceKey.MouseLeft, 0.4f);
        }

        return game.RunUntil(() => point.currentState == ExtractionPoint.State.Active, 3f);
    }

    /// <summary>Brings what is small and near first, until the point is content or nothing more can be brought.</summary>
    public virtual bool Fill(ExtractionPoint point)
    {
        int placed = 0;
        for (bool brings = true; brings && !HasGivenUp && IsHungry(point);)
        {
            brings = false;
            foreach (ValuableObject valuable in FindLeft(point))
            {
                if (HasGivenUp || !IsHungry(point))
                    break;

                // Four rows of four, from the back.
                var slot = new Vector3(placed % 4 * 0.55f - 0.8f, 0f, placed / 4 % 4 * 0.55f - 0.85f);
                if (Bring(valuable.physGrabObject, point, slot))
                    (brings, placed) = (true, placed + 1);
                else
                    Mishaps.Add($"{valuable.Object.Name} at {valuable.Transform.Position:0.0}");

                if (valuable.dollarValueCurrent < valuable.dollarValueOriginal * 0.8f)
                    Mishaps.Add($"{valuable.Object.Name} {valuable.dollarValueOriginal} > {valuable.dollarValueCurrent}");
            }
        }

        return !IsHungry(point); // the last thing may have rolled in behind his back
    }

    /// <summary>Drags aside what has come to stand in his way.</summary>
    public void WalkTo(Vector3 place, float near = 0.5f)
    {
        for (int attempt = 0; attempt < 5 && !HasGivenUp; attempt++)
        {
            CalmDown();
            if (game.WalkTo(place, near, goesOn: () => IsCalm))
                return;

            if (!IsCalm)
                continue;

            Vector3 feet = TestGame.Feet;
            PhysGrabObject? obstacle = game.World.FindAll<PhysGrabObject>()
                .Where(static thing => !thing.isEnemy && thing.Object.Find<PlayerTumble>() is null)
                .Where(thing => Vector3.Distance(thing.centerPoint, feet) < 1.5f)
                .MinBy(thing => Vector3.Distance(thing.centerPoint, feet));
            if (obstacle is null)
                return;

            game.LookAt(obstacle.centerPoint);
            game.Press(DeviceKey.MouseLeft);
            game.Hold(DeviceKey.S, 1.5f);
            game.Release(DeviceKey.MouseLeft);
        }
    }

    public bool Bring(PhysGrabObject thing, ExtractionPoint point, Vector3 slot)
    {
        bool isThere = false;
        for (int attempt = 0; attempt < 10 && !isThere && thing.IsAlive() && !HasGivenUp; attempt++)
        {
            game.Release(DeviceKey.MouseLeft);
            CalmDown();
            isThere = PickUp(thing, attempt)
                && game.CarryTo(point.Transform.PointToWorld(new Vector3(0f, 0f, 3f)), Follows)
                && game.CarryTo(point.Transform.PointToWorld(slot + new Vector3(0f, 0f, 1.35f)), Follows, near: 0.2f);
        }

        if (isThere)
            SetDown(point.Transform.PointToWorld(slot));

        game.Release(DeviceKey.MouseLeft);
        game.Run(0.3f);
        return isThere;

        bool Follows() => IsCalm && thing.IsAlive() && thing.grabbed
            && Vector3.Distance(thing.centerPoint, TestGame.Eyes.Position) < 2.8f;
    }

    /// <summary>From another side at each attempt, since something may be in the way.</summary>
    public bool PickUp(PhysGrabObject thing, int attempt)
    {
        Vector3 place = thing.centerPoint;
        (float sin, float cos) = MathF.SinCos(attempt * 2f);
        Vector3 side = attempt == 0 ? default : new Vector3(sin, 0f, cos);
        WalkTo((place + side) with { Y = 0f }, near: attempt == 0 ? 1.3f : 0.4f);
        return Take(thing);
    }

    /// <summary>From where he stands.</summary>
    protected bool Take(PhysGrabObject thing)
    {
        game.LookAt(thing.centerPoint);
        game.Press(DeviceKey.MouseLeft);
        game.Run(0.4f);
        if (PhysGrabber.instance.grabbedPhysGrabObject != thing)
            return false;

        game.LookAt(TestGame.Eyes.Position + TestGame.Eyes.Forward with { Y = -0.1f });
        game.Hold(DeviceKey.S, 0.3f); // away from what it stood on
        return true;
    }

    /// <summary>Sees to it that he can go on.</summary>
    protected virtual void CalmDown() { }

    /// <summary>Steps back from a full point, and sees whether it is content.</summary>
    protected bool IsHungry(ExtractionPoint point)
    {
        if (point.haulCurrent >= point.haulGoal)
        {
            WalkTo(point.Transform.PointToWorld(new Vector3(0f, 0f, 3f)));
            game.RunUntil(
                () => point.currentState == ExtractionPoint.State.Complete || point.haulCurrent < point.haulGoal || !IsCalm, 40f);
        }

        return point.currentState != ExtractionPoint.State.Complete;
    }

    private List<ValuableObject> FindLeft(ExtractionPoint point)
    {
        List<ValuableObject> left = game.World.FindAll<ValuableObject>();
        left.RemoveAll(static valuable => valuable.volumeType > ValuableVolume.Type.Medium || valuable.inStartRoom
            || valuable.Object.Find<IceSawValuable>() is not null); // it would kill him on the way
        left.Sort((a, b) => Distance(a, point).CompareTo(Distance(b, point)));
        return left;
    }

    private static float Distance(ValuableObject valuable, ExtractionPoint point) =>
        Vector3.Distance(valuable.Transform.Position, point.Transform.Position);

    /// <summary>Slowly: what is swung down breaks.</summary>
    protected void SetDown(Vector3 place)
    {
        for (float height = 1.2f; height > 0f; height -= 0.1f)
        {
            game.LookAt(place + new Vector3(0f, height, 0f));
            game.Run(0.06f);
        }

        game.Run(0.3f);
    }
}
