using static Morvane.Content.HouseColors;

namespace Morvane.Content;

/// <summary>A wardrobe mirror in which the player turns himself round.</summary>
internal static class Mirror
{
    public const int Width = 160, Height = 200;

    /// <summary>Pale, for porters wear all colours but pale ones.</summary>
    private static readonly PropShape room = new("Mirror Room", static kit =>
    {
        Look panels = new(Surface.Smooth, new Color(0.72f, 0.68f, 0.55f), Gloss: -0.8f);
        kit.Box(0f, -0.3f, 1.25f, 4f, 1.2f, 0.06f, panels, 0f);
        kit.Box(0f, 0.86f, 1.23f, 4f, 0.06f, 0.12f, panels.Shade(0.7f), 0.02f);
        kit.Box(0f, 0.9f, 1.27f, 4f, 2.6f, 0.06f, new Look(Surface.Wallpaper, 0.95f, 0.82f, 0.6f), 0f);
        kit.Box(0f, -0.04f, 0f, 4f, 0.03f, 3f, new Look(Surface.Checker, 0.8f, 0.74f, 0.62f), 0f);
        kit.Turned(0f, -0.02f, 0f, Looks.Mahogany, 24, (0.62f, 0f), (0.62f, 0.02f), (0f, 0.02f));
    });

    /// <param name="page">The page of the menu on which it hangs.</param>
    /// <param name="x">Of its lower left corner.</param>
    /// <param name="y">Of its lower left corner.</param>
    /// <param name="picture">What the camera before the body draws into. One for all pages: each would keep its own.</param>
    public static void AddTo(SceneObject page, float x, float y, RenderPicture picture)
    {
        if (PlayerAvatar.instance is not { } player)
            return; // nobody to see himself

        SceneObject frame = page.Area("Mirror", x, y, Width, Height).Object;
        frame.Get<Rectangle>().Angle = 1.4f;
        frame.Add<Entrance>().from = new Vector2(x < 300f ? -380f : 380f, 0f);
        frame.Shade();
        Rectangle wood = frame.Cover("paper").In(0x9A6A3C).Object.Get<Rectangle>();
        (wood.OffsetMin, wood.OffsetMax) = (new Vector2(-8f), new Vector2(8f));
        frame.Fill("Glass").Object.Add<Picture>().Source = picture;
        frame.Image("claws", 132f, 30f, 50f, 28f).In(White, 0.25f).Turned(-50f);
        frame.Add<MenuSelectableElement>();
        frame.Add<MenuElementHover>().hasHoverEffect = false;

        SceneObject table = page.Child("Turntable");
        table.Add<Rigidbody>().IsKinematic = true;
        SceneObject body = table.Child("Body");
        body.Transform.LocalAngles = new Vector3(0f, 180f, 0f);
        PlayerAvatarVisuals visuals = Players.MenuBody(body, player);

        var turning = table.Add<PlayerAvatarMenu>();
        SceneObject rig = page.Child("Mirror Camera");
        turning.cameraAndStuff = rig.Transform;
        Transform pointer = rig.Child("Pointer").Transform;
        visuals.playerEyes.menuAvatarPointer = pointer.Object.Child("Gaze").Transform;
        visuals.playerEyes.menuAvatarPointer.LocalPosition = new Vector3(-0.8f, 0.2f, -1.4f);
        AddCamera(rig, picture);

        var hover = frame.Add<PlayerAvatarMenuHover>();
        (hover.pointer, hover.playerAvatarMenu) = (pointer, turning);
    }

    private static void AddCamera(SceneObject rig, RenderPicture picture)
    {
        SceneObject eye = rig.Child("Eye");
        eye.Transform.LocalPosition = new Vector3(0f, 1.05f, -3.4f);
        eye.Transform.LocalAngles = new Vector3(3f, 0f, 0f);
        var camera = eye.Add<Camera>();
        (camera.Target, camera.FieldOfView, camera.Far) = (picture, 32f, 12f);
        camera.Background = new Color(0.16f, 0.12f, 0.1f);
        room.Show(rig.Child("Room"));
        Lamp("Lamp", new Vector3(-1.1f, 1.9f, -2.2f), Looks.Warm, 9f);
        Lamp("Window", new Vector3(1.7f, 1.4f, 0.6f), new Color(0.4f, 0.55f, 1f), 1.5f);

        void Lamp(string name, Vector3 place, Color color, float power)
        {
            var light = rig.Child(name).Add<Light>();
            light.Transform.LocalPosition = place;
            (light.Color, light.Intensity, light.Range) = (color, power, 6f);
        }
    }
}
