namespace Morvane;

/// <summary>Its three looks on the map.</summary>
public partial class ExtractionPoint
{
    [Authored] public DirtFinderMapFloor[] mapActive = [], mapUsed = [], mapInactive = [];

    private IEnumerator<Wait> ShowOnMap()
    {
        yield return LevelGenerator.Completion;

        yield return Wait.Seconds(1f);
        if (currentState == State.Idle)
            ShowMapLook(mapInactive);
    }

    private void ShowMapLook(DirtFinderMapFloor[] wanted)
    {
        foreach (DirtFinderMapFloor floor in (DirtFinderMapFloor[])[.. mapInactive, .. mapActive, .. mapUsed])
        {
            if (wanted.Contains(floor))
                floor.MapObject?.Show();
            else
                floor.MapObject?.Hide();
        }
    }
}
