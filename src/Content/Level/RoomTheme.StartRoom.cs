namespace Morvane.Content;

/// <summary>The room where every level begins. Its doorway lies at its origin, so the room is on the far side of z.</summary>
public sealed partial class RoomTheme
{
    private static readonly Vector3 startCenter = new(0f, 0f, -RoomKit.Size / 2f);

    public Template AddStartRoom(
        string name, Action<RoomKit> furnish, Cladding? own = null,
        TruckScreenText.ScreenType type = TruckScreenText.ScreenType.TruckScreen)
    {
        Side[] closed = [Side.Right, Side.Bottom, Side.Left];
        List<Vector3>? waypoints = null;
        return world.Templates.Add(PathOf(LevelGenerator.ResourceStart, name), start =>
        {
            start.Add<StartRoom>();
            start.Add<Module>().SetAllChecklist();
            SceneObject room = start.Child("Room");
            room.Transform.LocalPosition = startCenter;
            RoomKit kit = Begin(room, name);
            kit.Shell(own ?? cladding, closed);
            Truck.AddShell(kit, type);
            furnish(kit);
            if (type == TruckScreenText.ScreenType.TruckScreen)
            {
                kit.ItemPlace(VexoFunc.itemVolume.large_wide, -0.9f, 0f, 1.2f, 10f);
                kit.ItemPlace(VexoFunc.itemVolume.large_wide, -2.3f, 0f, 1.35f, 4f);
            }

            kit.Finish();

            waypoints ??= kit.FindWaypoints();
            RoomAcoustics.Give(AddVolume(room, "Volume", Truck.Surroundings), Module.Type.Normal, isCold);
            AddLevelPoints(room, closed, waypoints, Truck.AddParts(room, type));
        });
    }
}
