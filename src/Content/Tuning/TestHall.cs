namespace Morvane.Content;

/// <summary>What the levels for people who make the game have in common: bare, bright rooms, and no monsters.</summary>
internal static class TestHall
{
    private static readonly Look plaster = new(Surface.Plaster, 0.55f, 0.53f, 0.48f);
    private static readonly Cladding cladding = new(
        plaster, Looks.Oak, new Look(Surface.Parquet, 0.7f, 0.7f, 0.7f), plaster.Shade(0.6f), Looks.Oak);

    /// <summary>Adds such a level, which its maker may still change. Open it with --level and its name without spaces.</summary>
    /// <param name="world">Where it can be played.</param>
    /// <param name="name">What players read.</param>
    /// <param name="halls">One of each stands in the level.</param>
    public static Level Add(World world, string name, params ReadOnlySpan<(string Name, Action<RoomKit> Furnish)> halls)
    {
        string folder = name.Replace(" ", "", StringComparison.Ordinal);
        var theme = new RoomTheme(world, folder, cladding, isCold: false);
        Level level = world.Resources.Add("Level/" + folder, new Level
        {
            ResourcePath = folder,
            NarrativeName = name,
            ModuleAmount = halls.Length,
            PassageMaxAmount = 0,
            HasEnemies = false,
            AmbiencePresets = [new LevelAmbience()],
            StartRooms = [theme.AddStartRoom("Garage", static kit => { })],
            ConnectObject = theme.AddDoorway(Doors.FillWithHouseDoor),
            BlockObject = theme.AddWall(),
            FogEndDistance = 30f,
            AmbientColor = new Color(0.2f, 0.2f, 0.22f),
            AmbientColorAdaptation = new Color(0.4f, 0.4f, 0.45f),
        });
        foreach ((string hall, Action<RoomKit> furnish) in halls)
            theme.AddRooms(level, [new RoomPlan(Module.Type.Normal, hall, furnish)]);

        return level;
    }

    /// <summary>Once everybody may move, brings the player before what he came for. Both places are seen from the hall.</summary>
    public static IEnumerator<Wait> Welcome(SceneObject hall, Vector3 feet, Vector3 sight)
    {
        yield return Wait.Until(IsOpen);
        PlayerController.instance.Transform.Position = hall.Transform.PointToWorld(feet);
        for (int i = 0; i < 60; i++) // at first something else holds the view
        {
            CameraAim.Instance.AimTargetSet(hall.Transform.PointToWorld(sight), 0.1f, 20f, hall, 0);
            yield return Wait.NextFrame;
        }
    }

    public static bool IsOpen() => GameDirector.IsPlaying;
}
