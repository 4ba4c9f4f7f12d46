namespace Morvane;

/// <summary>A plain wall and floor that hang before the local player, to be replaced by something else in the film.</summary>
public sealed class VideoGreenScreen : Component
{
    private const float Nearest = 1f, Farthest = 10f, Notch = 0.1f;
    private const float HoldTime = 0.2f;

    private static readonly Color blue = new(0f, 0f, 1f);

    public static VideoGreenScreen? instance => World.Find<VideoGreenScreen>();

    [Authored] public Transform greenScreenFloor = null!;
    public float distFromPlayer = 2f;

    private Model screen = null!;
    private Model floor = null!;

    protected override void Created()
    {
        screen = Object.FindBelow<Model>()!;
        floor = greenScreenFloor.Object.Get<Model>();
        Paint(Color.Green);
    }

    /// <summary>After the view has moved, or the wall would lag behind it.</summary>
    protected override void AfterFrame()
    {
        if (World.Input.HasGoneUp(DeviceKey.NumpadMultiply))
            Paint(floor.Material.Color == Color.Green ? blue : Color.Green);

        GameplayManager settings = GameplayManager.instance;
        settings.OverrideCameraAnimation(0f, HoldTime);
        settings.OverrideCameraNoise(0f, HoldTime);
        settings.OverrideCameraShake(0f, HoldTime);
        HangBeforePlayer();
        LayFloor();

        if (World.Input.Wheel != 0f)
            distFromPlayer = Math.Clamp(distFromPlayer + MathF.Sign(World.Input.Wheel) * Notch, Nearest, Farthest);
    }

    private void Paint(Color color) => (screen.Material.Color, floor.Material.Color) = (color, color);

    private void HangBeforePlayer()
    {
        if (!PlayerAvatar.instance.IsAlive())
            return;

        Transform eyes = PlayerFinder.EyesOf(PlayerAvatar.instance);
        Transform.SetPose(eyes.Position + eyes.Forward * distFromPlayer, Rotations.Look(-eyes.Forward, eyes.Up));
    }

    private void LayFloor()
    {
        const float Above = 0.01f;
        if (World.Physics.Ray(Transform.Position, -Vector3.UnitY, 100f, out RayHit hit, 1 << Layers.Default))
            greenScreenFloor.SetPose(hit.Point + Above * Vector3.UnitY, Quaternion.Identity);
    }
}
