/*
 * Shoots a fork out to the paper that the player interacts with, and brings the sheet back on it.
 * Aim picks the paper and fixes its place, AnimatePicker drives one progress value from 0 to 2,
 * and Stab takes the sheet as it reaches 1. Reach turns that progress into the fork's direction
 * and length, after Follow has posed the tool for the frame.
 */
namespace Morvane;

/// <summary>Spears paper with a fork that pulls out like a telescope, and keeps it on its prongs.</summary>
public sealed class PickerController : CleaningTool
{
    [Authored] public Curve PickerStabIntro = null!;
    [Authored] public Curve PickerStabOutro = null!;
    public float AnimationSpeedIntro = 4f;
    public float AnimationSpeedOutro = 2.5f;

    /// <summary>Turns to the paper. Its shaft is one metre long before it is scaled.</summary>
    [Authored] public Transform fork = null!;
    [Authored] public Transform shaft = null!;

    /// <summary>The prongs at the end of the shaft, where the paper stays.</summary>
    [Authored] public Transform PickerPoint = null!;
    public float restLength = 0.5f;
    public bool isAnimating;

    /// <summary>Out until 1, back until 2.</summary>
    public float animationProgress;
    public float ShowTimer = 0.3f;

    /// <summary>The paper is on the prongs.</summary>
    public bool stab;
    public List<SceneObject> stabObjects = [];

    /// <summary>Metres from one paper to the next.</summary>
    public float StabObjectSpacing = 0.025f;
    public Sound StabSound = new();

    private const int MostShown = 8;

    private PaperInteraction? paper;
    /// <summary>
    /// Fixed when aiming, so the fork keeps its goal whatever happens to the paper on the way.
    /// </summary>
    private Vector3 target;

    protected override void Update()
    {
        CountDown(ref ShowTimer);
        if (isAnimating)
            AnimatePicker();
        else if (Controller.Interact && ShowTimer <= 0f && Controller.ToolHide.Active && Controller.ActiveInteraction.IsAlive())
            Aim(Controller.ActiveInteraction!.Object.Find<PaperPick>()?.PaperInteraction);

        Follow();
        Reach();
    }

    private void Aim(PaperInteraction? found)
    {
        if (found is not { Picked: false, paperVisual: not null, Object.IsActiveInTree: true })
            return;

        (paper, target) = (found, found.PaperTransform.Position);
        Shake(3f, 0.2f);
        StartAnimation();
    }

    private void StartAnimation() => (isAnimating, animationProgress, stab) = (true, 0f, false);

    private void AnimatePicker()
    {
        Controller.ForceActiveTimer = 0.1f;
        // Out in 0.25 seconds, back in 0.4. What goes beyond 1 is kept as the beginning of the way
        // back.
        animationProgress += (stab ? AnimationSpeedOutro : AnimationSpeedIntro) * Delta;
        if (animationProgress >= 1f && !stab)
            Stab();

        isAnimating = animationProgress < 2f;
    }

    private void Stab()
    {
        // Set first: it keeps the next frame from stabbing again, and the fork comes back even
        // when no sheet is taken.
        stab = true;
        GameDirector.instance.CameraImpact.Shake(3f, 0.1f);
        Shake(2f);
        StabSound.Play(target);
        if (paper is not { Picked: false, paperVisual: { } sheet }) // somebody else was faster
            return;

        // Makes the paper report to the master, who has the spot switched off. Gleam and sheet are
        // moved out of the paper here, so that they outlast it.
        paper.Picked = true;
        paper.CleanEffect.Shine();
        paper.paperVisual = null;
        sheet.SetParent(PickerPoint.Object, keepWorldPose: false);
        // Counted before the sheet is added: the first lies at 0, the fourth at -0.075, and from
        // the ninth on they share -0.2.
        sheet.Transform.LocalPosition = new Vector3(0f, 0f, -StabObjectSpacing * Math.Min(stabObjects.Count, MostShown));
        sheet.Transform.LocalRotation =
            Rotations.FromAngles(new Vector3(-90f, 0f, 0f)) * Rotations.FromAngles(new Vector3(0f, World.EffectRandom.Range(0, 360), 0f));
        stabObjects.Add(sheet);
    }

    private void Reach()
    {
        float reach = !isAnimating ? 0f
            : stab ? 1f - PickerStabOutro.At(animationProgress - 1f)
            : PickerStabIntro.At(animationProgress);
        Vector3 way = target - fork.Position;
        // Back to rest first, or the turn would add to that of the last frame.
        fork.LocalRotation = Quaternion.Identity;
        if (reach > 0f)
            fork.Rotation = Quaternion.Slerp(fork.Rotation, Rotations.Look(way, fork.Up), reach);

        // With a restLength of 0.5 and a target 2 metres off, a reach of 0.5 gives 1.25.
        float length = float.Lerp(restLength, way.Length(), reach);
        shaft.LocalScale = new Vector3(1f, 1f, length);
        PickerPoint.LocalPosition = new Vector3(0f, 0f, length);
    }
}
