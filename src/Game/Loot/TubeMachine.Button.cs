namespace Morvane;

/// <summary>A lit button that gives way, or refuses.</summary>
public abstract partial class TubeMachine
{
    [Authored] public StaticGrabObject buttonGrabObject = null!;
    [Authored] public Model button = null!;
    [Authored] public Light buttonLight = null!;
    [Authored] public Material buttonOff = null!, buttonDenyMaterial = null!;
    [Authored] public Transform buttonDenyTransform = null!;
    [Authored] public Curve buttonPressAnimationCurve = null!, buttonDenyCurve = null!;
    public Material buttonOriginalMaterial = null!;
    public Vector3 buttonOriginalPosition;
    public bool buttonActive;
    public float buttonPressEval = 1f, buttonDenyLerp = 1f;
    public float buttonDenyCooldown;

    /// <summary>It is on its way in or out.</summary>
    public bool buttonPressed => buttonPressEval < 1f;

    /// <summary>It shakes its head.</summary>
    public bool buttonDenyActive => buttonDenyLerp < 1f;

    protected void ButtonToggle(bool active)
    {
        if (buttonActive == active)
            return;

        buttonActive = active;
        buttonDenyCooldown = 0f;
        LightButton(active ? buttonOriginalMaterial : buttonOff);
    }

    protected void DenyButton(float time)
    {
        (buttonDenyLerp, buttonDenyCooldown) = (0f, time);
        LightButton(buttonDenyMaterial);
    }

    /// <summary>True when it has refused for long enough.</summary>
    protected bool MoveButton()
    {
        if (buttonPressed)
        {
            buttonPressEval = MathF.Min(buttonPressEval + 8f * Delta, 1f);
            button.Transform.LocalPosition =
                buttonOriginalPosition - new Vector3(0f, 0f, 0.1f * buttonPressAnimationCurve.At(buttonPressEval));
        }

        if (buttonDenyActive)
        {
            buttonDenyLerp = MathF.Min(buttonDenyLerp + 0.75f * Delta, 1f);
            buttonDenyTransform.LocalPosition =
                buttonDenyTransform.LocalPosition with { Z = -0.06f * buttonDenyCurve.At(buttonDenyLerp) };
        }

        if (!RunsOut(ref buttonDenyCooldown))
            return false;

        LightButton(buttonOff);
        return true;
    }

    private void LightButton(Material material)
    {
        button.Material = material;
        buttonLight.IsEnabled = material != buttonOff;
    }
}
