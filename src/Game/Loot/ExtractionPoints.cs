namespace Morvane;

/// <summary>Finds the extraction points of the level.</summary>
public static class ExtractionPoints
{
    /// <summary>The nearest point, or the nearest that nobody has used; null when there is none.</summary>
    public static ExtractionPoint? Nearest(Vector3 position, bool onlyIdle)
    {
        ExtractionPoint? best = null;
        float bestDistance = float.PositiveInfinity;
        foreach (SceneObject item in RoundDirector.instance.extractionPointList)
        {
            float distance = Vector3.Distance(position, item.Transform.Position);
            if (distance >= bestDistance || item.Find<ExtractionPoint>() is not { } point
                || (onlyIdle && point.currentState != ExtractionPoint.State.Idle))
            {
                continue;
            }

            (best, bestDistance) = (point, distance);
        }

        return best;
    }

    /// <summary>Thousands that this level has paid to each player, once all is paid.</summary>
    public static int GetPaid()
    {
        int paid = 0;
        foreach (SceneObject item in RoundDirector.instance.extractionPointList)
            paid += item.Get<ExtractionPoint>().extractionHaul;

        return paid;
    }

    /// <summary>Does an element of the HUD lie over the screen of a machine that is near enough to be read?</summary>
    public static bool IsSumBehind(Rectangle element)
    {
        Vector3 eyes = AssetManager.instance.mainCamera.Transform.Position;
        return Nearest(eyes, onlyIdle: false)?.haulGoalScreen.Object.FindAbove<CanvasRoot>() is { } screen
            && HudSpace.CoversScreen(element, screen);
    }
}
