namespace Morvane.Tests;

/// <summary>A player who brings valuables to extraction points, with nothing but keys and mouse.</summary>
internal sealed class Carrier(TestGame game)
{
    /// <summary>What he dropped for good, or could not reach.</summary>
    public List<string> Mishaps { get; } = [];

    /// <summary>Presses the button, unless the point is open.</summary>
    public bool Open(ExtractionPoint point)
    {
        Vector3 button = point.button.Transform.Position;
        if (point.currentState == ExtractionPoint.State.Idle)
        {
            game.WalkTo((button + point.button.Transform.Forward * 1.2f) with { Y = 0f }, near: 0.3f);
            game.LookAt(button);
            game.Hold(DeviceKey.MouseLeft, 0.4f);
        }

        return game.RunUntil(() => point.currentState == ExtractionPoint.State.Active, 3f);
    }

    /// <summary>Brings what is small and near first, until the point is content or nothing is left.</summary>
    public bool Fill(ExtractionPoint point)
    {
        List<ValuableObject> left = game.World.FindAll<ValuableObject>();
        left.RemoveAll(static valuable => valuable.volumeType > ValuableVolume.Type.Medium);
        left.Sort((a, b) => Distance(a, point).CompareTo(Distance(b, point)));
        int placed = 0;
        foreach (ValuableObject valuable in left)
        {
            if (point.currentState != ExtractionPoint.State.Active)
                break;

            // Four rows of four, from the back.
            var slot = new Vector3(placed % 4 * 0.55f - 0.8f, 0f, placed / 4 % 4 * 0.55f - 0.85f);
            if (Bring(valuable, point, slot))
                placed++;
            else
                Mishaps.Add($"{valuable.Object.Name} at {valuable.Transform.Position:0.0}");
        }

        game.WalkTo(point.Transform.PointToWorld(new Vector3(0f, 0f, 3f)));
        return game.RunUntil(() => point.currentState == ExtractionPoint.State.Complete, 30f);
    }

    private static float Distance(ValuableObject valuable, ExtractionPoint point) =>
        Vector3.Distance(valuable.Transform.Position, point.Transform.Position);

    private bool Bring(ValuableObject valuable, ExtractionPoint point, Vector3 slot)
    {
        bool isThere = false;
        for (int attempt = 0; attempt < 4 && !isThere && valuable.IsAlive(); attempt++)
        {
            game.Release(DeviceKey.MouseLeft);
            isThere = PickUp(valuable)
                && game.WalkTo(point.Transform.PointToWorld(new Vector3(0f, 0f, 3f)))
                && game.WalkTo(point.Transform.PointToWorld(slot + new Vector3(0f, 0f, 1.35f)), near: 0.2f)
                && valuable.IsAlive() && valuable.physGrabObject.grabbed;
        }

        float carried = valuable.dollarValueCurrent;
        if (isThere)
            SetDown(point.Transform.PointToWorld(slot));

        if (valuable.dollarValueCurrent < valuable.dollarValueOriginal * 0.8f)
            Mishaps.Add($"{valuable.Object.Name} {valuable.dollarValueOriginal} > {carried} > {valuable.dollarValueCurrent}");

        game.Release(DeviceKey.MouseLeft);
        game.Run(0.3f);
        return isThere;
    }

    private bool PickUp(ValuableObject valuable)
    {
        game.WalkTo(valuable.physGrabObject.centerPoint with { Y = 0f }, near: 1.3f);
        game.LookAt(valuable.physGrabObject.centerPoint);
        game.Press(DeviceKey.MouseLeft);
        game.Run(0.4f);
        if (PhysGrabber.instance.grabbedPhysGrabObject != valuable.physGrabObject)
            return false;

        game.LookAt(TestGame.Eyes.Position + TestGame.Eyes.Forward with { Y = -0.1f });
        return true;
    }

    /// <summary>Slowly: what is swung down breaks.</summary>
    private void SetDown(Vector3 place)
    {
        for (float height = 1.2f; height > 0f; height -= 0.1f)
        {
            game.LookAt(place + new Vector3(0f, height, 0f));
            game.Run(0.06f);
        }

        game.Run(0.3f);
    }
}
