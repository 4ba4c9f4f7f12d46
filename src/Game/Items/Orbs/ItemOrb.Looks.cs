namespace Morvane;

/// <summary>How it hums, trembles, and shows how far it reaches.</summary>
public sealed partial class ItemOrb
{
    /// <summary>A ball of one metre around it, as wide as it reaches.</summary>
    [Authored] public Transform sphereEffectTransform = null!;

    /// <summary>The ball's hard rim, a ring that always faces who looks.</summary>
    [Authored] public Transform sphereOutline = null!;

    /// <summary>The same ring where the ball meets floor, walls and ceiling.</summary>
    public Transform[] sphereSides = [];
    [Authored] public Transform sphereCore = null!;
    public List<Transform> spherePieces = [];
    public Sound soundOrbBoot = new();
    public Sound soundOrbShutdown = new();
    public Sound soundOrbLoop = new();

    private const float GrowingSpeed = 10f;

    private float sphereEffectScaleLerp;
    private Model[] glowing = [];

    /// <summary>What is below it, above it and beside it. Each frame asks for one of the six.</summary>
    private readonly RayHit?[] around = new RayHit?[6];
    private int asked;

    protected override void FirstFrame()
    {
        glowing = [sphereCore.Object.Get<Model>(), .. spherePieces.Select(static piece => piece.Object.Get<Model>())];
        sphereEffectTransform.Object.IsActive = false;
    }

    private void ShowState()
    {
        soundOrbLoop.PlayLoop(itemActive, 0.5f, 0.5f);
        float wanted = itemActive && itemBattery.batteryLifeInt > 0 ? 1f : 0f;
        if (!itemActive && sphereEffectScaleLerp <= 0f)
            return;

        sphereEffectScaleLerp = Easing.Toward(sphereEffectScaleLerp, wanted, GrowingSpeed * Delta);
        bool isShown = sphereEffectScaleLerp > 0f;
        sphereEffectTransform.Object.IsActive = isShown;
        if (isShown)
            ShowReach(orbRadius * sphereEffectScaleLerp);

        Tremble(itemActive ? (float)World.Time : 0f);
        foreach (Model part in glowing)
            part.Material.Emission = itemAttributes.colorPreset.colorMain * (0.7f * sphereEffectScaleLerp);
    }

    /// <summary>The rim lies where a ball ends for the eye, which is a little wider than the ball.</summary>
    private void ShowReach(float radius)
    {
        sphereEffectTransform.Rotation = Quaternion.Identity;
        sphereEffectTransform.LocalScale = new Vector3(radius);
        LookAround();
        for (int i = 0; i < sphereSides.Length; i++)
            ShowSide(sphereSides[i], around[i], radius);

        Vector3 way = AssetManager.instance.mainCamera.Transform.Position - Transform.Position;
        float distance = way.Length();
        sphereOutline.Object.IsActive = distance > radius * 1.05f;
        if (!sphereOutline.Object.IsActive)
            return;

        sphereOutline.Rotation = Rotations.Look(way / distance, Vector3.UnitY);
        sphereOutline.LocalScale = new Vector3(distance / MathF.Sqrt(distance * distance - radius * radius));
    }

    private void LookAround()
    {
        asked = (asked + 1) % around.Length;
        Vector3 axis = (asked / 2) switch { 0 => Vector3.UnitY, 1 => Vector3.UnitX, _ => Vector3.UnitZ };
        bool meets = World.Physics.Ray(
            sphereEffectTransform.Position, asked % 2 == 0 ? -axis : axis, orbRadius, out RayHit hit, 1 << Layers.Default);
        around[asked] = meets ? hit : null;
    }

    private void ShowSide(Transform ring, RayHit? side, float radius)
    {
        const float Above = 0.012f;
        Vector3 middle = sphereEffectTransform.Position;
        RayHit hit = side.GetValueOrDefault();
        float distance = Vector3.Dot(middle - hit.Point, hit.Normal);
        ring.Object.IsActive = side is not null && distance < radius;
        if (!ring.Object.IsActive)
            return;

        ring.Position = middle + hit.Normal * (Above - distance);
        ring.Rotation = Rotations.Look(hit.Normal, MathF.Abs(hit.Normal.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY);
        ring.LocalScale = new Vector3(MathF.Sqrt(MathF.Max(1f - distance * distance / (radius * radius), 0.0001f)));
    }

    private void Tremble(float time)
    {
        for (int i = 0; i < spherePieces.Count; i++)
            spherePieces[i].LocalScale = new Vector3(1f + 0.1f * MathF.Sin(50f * time + i) * sphereEffectScaleLerp);

        sphereCore.LocalScale = new Vector3(1f + 0.2f * MathF.Sin(30f * time) * sphereEffectScaleLerp);
    }
}
