namespace Morvane;

/// <summary>
/// Lets a find catch the player's flashlight with a small star at its upper edge, as polished things do. Nothing else in a
/// room does so; that tells players in the dark what is worth carrying.
/// </summary>
public sealed class ValuableGlint : Component
{
    [Authored] public Model model = null!;
    [Authored] public Particles spark = null!;

    private const float LookInterval = 0.15f;

    /// <summary>As far as the light goes, and degrees beside it: polish catches what leaves the rest of a corner dark.</summary>
    private const float Reach = 18f, Stray = 14f;

    private const int Opaque = 1 << Layers.Default | 1 << Layers.PhysGrabObjectHinge;

    private PhysGrabObject body = null!;
    private ValuableObject valuable = null!;
    private float lookTimer;

    /// <summary>Some of the player's light falls on it, and nothing stands before it.</summary>
    internal bool IsInBeam =>
        FlashlightController.Instance is { } flashlight && flashlight.Shows(model.Bounds.Center, Opaque, Reach, Stray);

    protected override void Created() => (body, valuable) = (Object.Get<PhysGrabObject>(), Object.Get<ValuableObject>());

    protected override void FirstFrame() => lookTimer = World.EffectRandom.Range(0f, LookInterval);

    protected override void Update()
    {
        if (CountDown(ref lookTimer))
            Look();
    }

    private void Look()
    {
        lookTimer = LookInterval;
        if (body.grabbed || body.impactDetector is { inCart: true } || valuable.inStartRoom || !(IsInBeam || valuable.IsMissed))
            return;

        Glint();
        lookTimer = World.EffectRandom.Range(0.9f, 1.5f); // whoever sweeps the room with his light sees one of each
    }

    /// <summary>On the corner that is uppermost for the player, and before all that the thing hides it with.</summary>
    private void Glint()
    {
        Transform eyes = AssetManager.instance.mainCamera.Transform;
        Vector3 corner = model.FarthestCorner(eyes.Up + eyes.Right * 0.4f);
        Vector3 toEyes = eyes.Position - corner;
        float distance = toEyes.Length();
        spark.Transform.Position = corner + toEyes * MathF.Min(model.Bounds.Extents.Length() / distance, 0.5f);
        float size = 0.03f + 0.09f * distance; // as large from afar, or it would be lost in the grain
        spark.Size = (size, size);
        spark.Emit(1);
    }
}
