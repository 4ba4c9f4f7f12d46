/*
 * Dusts a dirty painting while the player interacts with it. DusterController renews a short
 * timer, feeds the canvas, and switches DusterDusting on once the duster is far enough forward.
 * DusterDusting swings the wrist, and its ActiveAmount goes back to the controller, which cleans
 * nothing until the swing has begun.
 */
namespace Morvane;

/// <summary>Dusts off photographs.</summary>
public sealed class DusterController : CleaningTool
{
    [Authored] public ToolActiveOffset ToolActiveOffset = null!;
    [Authored] public DusterDusting DusterDusting = null!;
    [Authored] public ToolBackAway ToolBackAway = null!;
    public bool Dusting;
    public float DustingTimer;

    protected override void Update()
    {
        if (Controller.Interact && Controller.ToolHide is { Active: true, ActiveLerp: > 0.75f }
            && Controller.ActiveInteraction?.Object.Find<DirtyPainting>()?.CanvasHandler
                is { currentState: not CanvasHandler.State.Clean } canvas)
        {
            // Half a second of grace: dusting outlasts a short slip off the button or the canvas.
            DustingTimer = 0.5f;
            if (DusterDusting.ActiveAmount >= 0.1f)
                (canvas.cleanInput, canvas.CleanDone) = (true, canvas.fadeMultiplier <= 0.5f);
        }

        Dusting = DustingTimer > 0f;
        CountDown(ref DustingTimer);
        ToolActiveOffset.Active = ToolBackAway.Active = Dusting;
        DusterDusting.Active = Dusting && ToolActiveOffset is { ActiveCurrent: true, ActiveLerp: >= 0.3f };
        Follow();
    }
}

/// <summary>The quick wrist of who dusts.</summary>
public sealed class DusterDusting : Component
{
    public bool Active;
    public bool ActivePrev;

    /// <summary>Degrees.</summary>
    public float AmountZ = 50f;
    public float SpeedZ = 3.4f;
    public float LerpZ;
    public bool ReverseZ;
    public float AmountX = 16f;
    public float SpeedX = 2.1f;
    public float LerpX;
    public bool ReverseX;
    [Authored] public Curve Curve = Morvane.Engine.Curve.EaseInOut;
    public float ActiveAmount;
    public Sound Start = new();
    public Sound Loop = new();
    public Sound Stop = new();

    protected override void Update()
    {
        if (Active != ActivePrev)
            (Active ? Start : Stop).Play(Transform.Position);

        ActivePrev = Active;
        if (Active)
            GameDirector.instance.CameraShake.Shake(1f, 0.25f);

        // From rest it is at the controller's threshold of 0.1 after 0.05 seconds and full after
        // 0.5; from full it is back at 0 in about 0.67.
        ActiveAmount = Math.Clamp(ActiveAmount + (Active ? 2f : -1.5f) * Delta, 0f, 1f);
        Loop.PlayLoop(Active, 2f, 2f);
        if (ActiveAmount > 0f)
        {
            Swing(ref LerpZ, ref ReverseZ, SpeedZ);
            Swing(ref LerpX, ref ReverseX, SpeedX);
        }

        float strength = Curve.At(ActiveAmount);
        // With a curve from 0 to 1, an AmountZ of 50 gives -25 to 25 degrees at full strength.
        // Strength 0 brings the pose to zero wherever the two swings stand.
        Transform.LocalAngles = new Vector3((Curve.At(LerpX) - 0.5f) * AmountX, 0f, (Curve.At(LerpZ) - 0.5f) * AmountZ) * strength;
    }

    private void Swing(ref float lerp, ref bool isBack, float speed)
    {
        // Clamped first, so that a long step lands exactly on an end and turns there: from 0.98, a
        // step of 0.06 gives 1, and the next one goes back.
        lerp = Math.Clamp(lerp + (isBack ? -speed : speed) * Delta, 0f, 1f);
        if (lerp is <= 0f or >= 1f)
            isBack = lerp >= 1f;
    }
}
