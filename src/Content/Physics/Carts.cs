namespace Morvane.Content;

/// <summary>The cart for loot. Its front is z, its origin lies on the ground below its middle.</summary>
public static class Carts
{
    private const float Wall = 0.075f;
    private const float End = 0.1f;
    private const float FloorHeight = 0.4f;
    private const float WheelRadius = 0.2f;
    private const float HandleHeight = 0.9f;

    /// <summary>What fits in.</summary>
    private static readonly Vector3 load = new(0.7f, 0.5f, 1.1f);

    private static readonly CartPlan large = new(
        load, Wall, End, FloorHeight, Thickness: 0.28f, WheelRadius, WheelsApart: 0.64f, new Vector3(0f, HandleHeight, -0.72f),
        GripWidth: 0.6f);

    private static readonly PropShape body = new("Cart", DrawBody);
    private static readonly PropShape lamps = new("Cart Lamps", DrawLamps);
    private static readonly PropShape grip = new("Cart Grip", kit =>
        kit.Tube(Looks.White, 0.025f, 8, new Vector3(-0.28f, 0f, 0f), new Vector3(0.28f, 0f, 0f)));

    private static readonly PropShape sleeves = new("Cart Sleeves", kit =>
    {
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
            kit.Tube(Looks.Steel, 0.034f, 8, new Vector3(side * 0.08f, 0f, 0f), new Vector3(side * 0.22f, 0f, 0f));
    });

    public static void Register(World world) => world.Templates.Add("Props/Cart", Build);

    internal static void Build(SceneObject item)
    {
        LooseThings.AddBody(item, new Vector3(0.85f, 0.95f, 1.3f));
        PhysGrabCart cart = Equip(item, large);
        cart.grabMesh = [ShowGrip(item.Child("Grip"), grip, large.Handle), ShowGrip(item.Child("Sleeves"), sleeves, large.Handle)];
        cart.displayText = AddDisplay(item);
        body.Show(item);
        lamps.Show(item.Child("Cart Mesh"));
    }

    /// <summary>Makes a loose thing a cart. Its shape, its grip and its screen are the matter of who calls this.</summary>
    internal static PhysGrabCart Equip(SceneObject item, CartPlan plan)
    {
        item.Get<PhysGrabObjectImpactDetector>().destroyDisable = true;
        var cart = item.Add<PhysGrabCart>();
        cart.physGrabInCart = item.Add<PhysGrabInCart>();
        cart.physMaterialNormal = new PhysicsMaterial("Cart") { Friction = 0.5f };
        cart.physMaterialALilSlippery = new PhysicsMaterial("Dragged Cart") { Friction = 0.1f, FrictionRule = CombineRule.Minimum };
        cart.physMaterialSlippery = new PhysicsMaterial("Steered Cart") { Friction = 0f, FrictionRule = CombineRule.Minimum };

        AddWalls(item, plan);
        AddApron(item, plan);
        AddWheels(item, plan, cart.physMaterialNormal);
        AddHandle(item, plan, cart);
        AddLoadSpace(item, plan);
        Sounds.Fill(cart);
        var mark = item.Add<MapCustom>();
        (mark.sprite, mark.color) = (MapMarks.Cart, Color.White);
        return cart;
    }

    /// <summary>
    /// The walls reach down beside the whole floor and past each other at the corners: where two boxes only met, thin
    /// things were pushed into the seam and out of the cart.
    /// </summary>
    private static void AddWalls(SceneObject cart, CartPlan plan)
    {
        (Vector3 load, float wall, float end, float floor) = (plan.Load, plan.Wall, plan.End, plan.Thickness);
        float height = load.Y + floor;
        float middle = plan.FloorHeight - floor + height / 2f;
        (float width, float length) = (load.X + 2f * wall, load.Z + 2f * end);
        AddWall(cart, "Inside Floor", new Vector3(0f, plan.FloorHeight - floor / 2f, 0f), new Vector3(width, floor, length));
        AddWall(cart, "Inside Left", new Vector3(-(load.X + wall) / 2f, middle, 0f), new Vector3(wall, height, length));
        AddWall(cart, "Inside Right", new Vector3((load.X + wall) / 2f, middle, 0f), new Vector3(wall, height, length));
        AddWall(cart, "Inside Front", new Vector3(0f, middle, (load.Z + end) / 2f), new Vector3(width, height, end));
        AddWall(cart, "Inside Back", new Vector3(0f, middle, -(load.Z + end) / 2f), new Vector3(width, height, end));
        cart.Child("Center of Mass").Transform.LocalPosition = new Vector3(0f, plan.FloorHeight - 0.05f, 0f);
    }

    private static void AddWall(SceneObject cart, string name, Vector3 middle, Vector3 size)
    {
        SceneObject wall = LooseThings.AddBox(cart.Child(name), "Vexo Box Collider", middle, size);
        (wall.Tag, wall.Layer) = (Tags.PhysGrabObject, Layers.PhysGrabObjectCart);
    }

    /// <summary>
    /// A find that lies flat, or is pressed against a wall, would slip under the cart, where nobody looks for it. This reaches below the
    /// ground, so that what meets it is pushed ahead, and not down.
    /// </summary>
    private static void AddApron(SceneObject cart, CartPlan plan)
    {
        const float Below = 0.1f;
        float top = plan.FloorHeight - (plan.Thickness / 2f);
        SceneObject apron = cart.Child("Apron");
        apron.Layer = Layers.CartApron;
        var box = apron.Add<BoxCollider>();
        box.IsWeightless = true;
        box.Center = new Vector3(0f, (top - Below) / 2f, 0f);
        box.Size = new Vector3(plan.Load.X + (2f * plan.Wall), top + Below, plan.Load.Z + (2f * plan.End));
    }

    private static void AddWheels(SceneObject cart, CartPlan plan, PhysicsMaterial material)
    {
        foreach (
            (string side, float x) in (ReadOnlySpan<(string, float)>)[("Left", -plan.WheelsApart / 2f), ("Right", plan.WheelsApart / 2f)])
        {
            SceneObject wheels = cart.Child("Capsule " + side);
            wheels.Layer = Layers.CartWheels;
            wheels.Transform.LocalPosition = new Vector3(x, plan.WheelRadius, 0f);
            wheels.Transform.LocalAngles = new Vector3(90f, 0f, 0f);
            var capsule = wheels.Add<CapsuleCollider>();
            (capsule.Radius, capsule.Height, capsule.Material) = (plan.WheelRadius, plan.Load.Z + 2f * plan.End, material);
        }
    }

    /// <summary>A bar that beams can hold. A grab anywhere on the back of the cart counts as one of the bar.</summary>
    private static void AddHandle(SceneObject cart, CartPlan plan, PhysGrabCart steered)
    {
        SceneObject bar = LooseThings.AddBox(cart, "Handle", plan.Handle, new Vector3(plan.GripWidth, 0.08f, 0.08f));
        bar.Layer = Layers.PhysGrabObjectCart;
        steered.bar = bar.Get<BoxCollider>();

        SceneObject space = cart.Child("Handle Space");
        (space.Tag, space.Layer) = (Tags.GrabArea, Layers.Triggers);
        space.Transform.LocalPosition = plan.Handle;
        const float Around = 0.08f;
        (float back, float floor) = (-(plan.Load.Z / 2f + plan.End), plan.FloorHeight - plan.Thickness);
        Vector3 lowest = new(-(plan.Load.X / 2f + plan.Wall), floor, plan.Handle.Z - Around);
        Vector3 highest = new(-lowest.X, plan.Handle.Y + Around, back + 0.005f);
        var box = space.Add<BoxCollider>();
        (box.Center, box.Size, box.IsTrigger) = ((lowest + highest) / 2f - plan.Handle, highest - lowest, true);
        space.Add<PhysGrabObjectGrabArea>().grabAreas = [new() { grabAreaTransform = space.Transform }];
        steered.cartGrabPoint = space.Transform;
        steered.gripLight = space.Add<Light>();
        (steered.gripLight.Range, steered.gripLight.Intensity, steered.gripLight.Halo) = (1.4f, 1.5f, 0.03f);
    }

    internal static Model ShowGrip(SceneObject part, PropShape shape, Vector3 place)
    {
        part.Transform.LocalPosition = place;
        Model shown = shape.Show(part);
        shown.Material = new Material("Cart " + part.Name) { Emission = Color.Black };
        return shown;
    }

    private static void AddLoadSpace(SceneObject cart, CartPlan plan)
    {
        SceneObject space = cart.Child("In Cart");
        space.Layer = Layers.Triggers;
        space.Transform.LocalPosition = new Vector3(0f, plan.FloorHeight + plan.Load.Y / 2f, 0f);
        space.Transform.LocalScale = plan.Load;

        SceneObject mark = cart.Child("Load Mark");
        (mark.Tag, mark.Layer) = (Tags.Cart, Layers.Triggers);
        mark.Transform.LocalPosition = space.Transform.LocalPosition;
        var box = mark.Add<BoxCollider>();
        (box.Size, box.IsTrigger) = (plan.Load, true);
        mark.Add<CartHoverCollider>();
    }

    /// <summary>A small screen below the handle that tells what the load is worth.</summary>
    private static Label AddDisplay(SceneObject cart)
    {
        SceneObject screen = cart.Child("Display");
        screen.Transform.LocalPosition = new Vector3(0f, 0.79f, -0.684f);
        screen.MakeScreen(0.002f, 200f, 50f);
        SceneObject text = screen.Child("Haul");
        text.Add<Rectangle>().Size = new Vector2(196f, 46f);
        var label = text.Add<Label>();
        (label.FontSize, label.Color, label.Text) = (34f, new Color(1f, 0.62f, 0.2f), "$0");
        return label;
    }

    private static void DrawBody(PropKit kit)
    {
        Look frame = Looks.Rusty;
        (float width, float length) = (load.X + 2f * Wall, load.Z + 2f * End);
        kit.Box(0f, 0.3f, 0f, width, 0.1f, length, Looks.Iron, 0.01f);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            float x = side * (width / 2f - 0.02f);
            float z = side * (length / 2f - 0.02f);
            for (int board = 0; board < 3; board++)
            {
                float y = FloorHeight + 0.02f + board * 0.165f;
                kit.Box(x, y, 0f, 0.03f, 0.14f, length - 0.06f, Looks.Pine.Shade(kit.Range(0.55f, 0.75f)), 0.006f);
                kit.Box(0f, y, z, width - 0.06f, 0.14f, 0.03f, Looks.Pine.Shade(kit.Range(0.55f, 0.75f)), 0.006f);
            }

            foreach (float end in (ReadOnlySpan<float>)[-1f, 1f])
                kit.Box(x, 0.3f, end * (length / 2f - 0.02f), 0.05f, 0.62f, 0.05f, frame, 0.006f);

            DrawWheels(kit, side * 0.32f);
            kit.Tube(
                Looks.Iron, 0.018f, 6, new Vector3(side * 0.3f, 0.6f, -0.64f), new Vector3(side * 0.3f, 0.82f, -0.68f),
                new Vector3(side * 0.28f, HandleHeight, -0.72f));
        }

        kit.Box(0f, 0.72f, -0.655f, 0.46f, 0.14f, 0.05f, Looks.Black, 0.01f);
    }

    private static void DrawWheels(PropKit kit, float x)
    {
        foreach (float z in (ReadOnlySpan<float>)[-0.42f, 0.42f])
        {
            using (kit.At(x, z, y: WheelRadius, roll: 90f))
            {
                kit.Turned(
                    0f, -0.035f, 0f, Looks.Black, 14, (0.02f, 0f), (0.17f, 0f), (WheelRadius, 0.015f), (WheelRadius, 0.055f),
                    (0.17f, 0.07f), (0.02f, 0.07f));
                kit.Turned(0f, -0.045f, 0f, Looks.Brass, 8, (0.001f, 0f), (0.05f, 0f), (0.05f, 0.09f), (0.001f, 0.09f));
            }
        }
    }

    /// <summary>Two strips along the sides, which show who steers.</summary>
    private static void DrawLamps(PropKit kit)
    {
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
            kit.Box(side * (load.X / 2f + Wall + 0.006f), 0.335f, 0f, 0.012f, 0.03f, load.Z, Looks.White.Shade(0.4f), 0f);
    }
}

/// <summary>The solid parts of a cart.</summary>
/// <param name="Load">What fits in.</param>
/// <param name="Wall">How thick its sides are.</param>
/// <param name="End">How thick its front and its back are.</param>
/// <param name="FloorHeight">Where the load stands.</param>
/// <param name="Thickness">How thick the floor is.</param>
/// <param name="WheelRadius">Of its wheels.</param>
/// <param name="WheelsApart">From left to right.</param>
/// <param name="Handle">The middle of the bar.</param>
/// <param name="GripWidth">The length of the bar.</param>
internal sealed record CartPlan(
    Vector3 Load, float Wall, float End, float FloorHeight, float Thickness, float WheelRadius, float WheelsApart, Vector3 Handle,
    float GripWidth);
