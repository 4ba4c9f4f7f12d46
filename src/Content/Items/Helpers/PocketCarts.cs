namespace Morvane.Content;

/// <summary>An old lady's shopping trolley, which folds into a handbag for the pocket.</summary>
internal static class PocketCarts
{
    private static readonly Vector3 handle = new(0f, 0.575f, -0.37f);

    private static readonly CartPlan plan = new(
        new Vector3(0.42f, 0.3f, 0.58f), Wall: 0.035f, End: 0.045f, FloorHeight: 0.16f, Thickness: 0.06f, WheelRadius: 0.07f,
        WheelsApart: 0.4f,
        handle, GripWidth: 0.42f);

    private static readonly PropShape grip = new("Trolley Grip", TrolleyDrawings.TrolleyGrip);
    private static readonly PropShape handbag = new("Handbag", TrolleyDrawings.Handbag);

    public static readonly ItemKind[] All =
    [
        new("Cart Small", VexoFunc.itemType.pocket_cart, VexoFunc.itemVolume.large, (12, 15), new(0.5f, 0.6f, 0.78f), 3f, "Metal",
            new(1f, 0.4f, 0.3f), TrolleyDrawings.Trolley)
        {
            Title = "Handbag Trolley",
            Description = "A small cart that folds up and fits in your pocket.",
            HasKey = false,
            Standing = Rotations.FromAngles(new Vector3(0f, 90f, 0f)), // it is longer than shelves are deep
            Solids = static _ => { },
            Extras = static item =>
            {
                PhysGrabCart cart = Carts.Equip(item, plan);
                cart.isSmallCart = true;
                cart.grabMesh = [Carts.ShowGrip(item.Child("Grip"), grip, handle)];
                var folding = item.Add<FoldingCart>();
                (folding.open, folding.grip) = (item.Get<Model>(), cart.grabMesh[0]);
                SceneObject bag = item.Child("Handbag");
                folding.folded = handbag.Show(bag);
                bag.IsActive = false;
                folding.soundZip = Sounds.Get("FoldingCart/soundZip");
                AddRoom(item);
            },
        },
    ];

    /// <summary>A little less than the open trolley, so that the ground below it doesn't count.</summary>
    private static void AddRoom(SceneObject item)
    {
        SceneObject room = item.Child("Equip Cube");
        room.Layer = Layers.CollisionCheck;
        room.Transform.LocalPosition = new Vector3(0f, 0.33f, 0f);
        var box = room.Add<BoxCollider>();
        (box.Size, box.IsTrigger) = (new Vector3(0.44f, 0.46f, 0.74f), true);
        room.Add<ItemEquipCube>().reach = 0.5f;
    }
}
