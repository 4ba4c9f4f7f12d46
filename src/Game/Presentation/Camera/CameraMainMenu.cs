namespace Morvane;

/// <summary>The view of the main menu, which sinks from the sky to the scene.</summary>
public sealed class CameraMainMenu : CameraNoPlayerTarget
{
    [Authored] public Curve introCurve = null!;
    public float introLerp;

    protected override void Update()
    {
        base.Update();
        if (introLerp >= 1f || !GameDirector.IsPlaying)
            return;

        introLerp += 0.25f * Delta;
        Transform.LocalAngles = new Vector3(-45f * introCurve.At(introLerp), 0f, 0f);
    }
}
