namespace Morvane;

/// <summary>How it hums, trembles, and shows how far it reaches.</summary>
public sealed partial class ItemOrb
{
    /// <summary>A ball of one metre around it, as wide as it reaches.</summary>
    [Authored] public Transform sphereEffectTransform = null!;

    /// <summary>The ball's hard rim, a ring that always faces who looks.</summary>
    [Authored] public Transform sphereOutline = null!;
    [Authored] public Transform sphereCore = null!;
    public List<Transform> spherePieces = [];
    public Sound soundOrbBoot = new();
    public Sound soundOrbShutdown = new();
    public Sound soundOrbLoop = new();

    private const float GrowingSpeed = 10f;

    private float sphereEffectScaleLerp;
    private Model[] glowing = [];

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
        Vector3 way = AssetManager.instance.mainCamera.Transform.Position - Transform.Position;
        float distance = way.Length();
        sphereOutline.Object.IsActive = distance > radius * 1.05f;
        if (!sphereOutline.Object.IsActive)
            return;

        sphereOutline.Rotation = Rotations.Look(way / distance, Vector3.UnitY);
        sphereOutline.LocalScale = new Vector3(distance / MathF.Sqrt(distance * distance - radius * radius));
    }

    private void Tremble(float time)
    {
        for (int i = 0; i < spherePieces.Count; i++)
            spherePieces[i].LocalScale = new Vector3(1f + 0.1f * MathF.Sin(50f * time + i) * sphereEffectScaleLerp);

        sphereCore.LocalScale = new Vector3(1f + 0.2f * MathF.Sin(30f * time) * sphereEffectScaleLerp);
    }
}
