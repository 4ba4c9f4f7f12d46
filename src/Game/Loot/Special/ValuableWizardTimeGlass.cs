namespace Morvane;

/// <summary>Time runs slowly for whoever holds it.</summary>
public sealed partial class ValuableWizardTimeGlass : SpecialValuable
{
    public enum States { Idle, Active }

    public States currentState;
    public bool stateStart;

    /// <summary>Aims the swirl at those who hold it, in turns.</summary>
    [Authored] public Transform particleSystemTransform = null!;
    [Authored] public Particles particleSystemSwirl = null!;
    [Authored] public Particles particleSystemGlitter = null!;

    /// <summary>Glows as brightly as the light.</summary>
    [Authored] public Model timeGlassMaterial = null!;
    [Authored] public Light timeGlassLight = null!;
    public Sound soundTimeGlassLoop = new();

    /// <summary>The ticking sinks from 0 to 1.</summary>
    public float soundPitchLerp;

    /// <summary>Who of those that hold it is next.</summary>
    public int particleFocus;

    private const float Moment = 0.1f;
    private const float Brightest = 4f;
    private const float SlowVoice = 0.65f;

    /// <summary>For everybody. Only the master's call counts.</summary>
    public void SetState(States state)
    {
        if (IsMaster && state != currentState)
            SendSetStateRPC(RpcTarget.All, state);
    }

    protected override void FirstFrame()
    {
        base.FirstFrame();
        timeGlassLight.Intensity = 0f;
        timeGlassLight.Object.IsActive = false;
        Glow();
    }

    protected override void Update()
    {
        bool isActive = currentState == States.Active;
        PlayLoop(soundTimeGlassLoop, isActive, 0.8f, 0.8f, 2f - (1.5f * Math.Clamp(soundPitchLerp, 0f, 1f)));
        if (Take(ref stateStart))
            Sparkle(isActive);

        if (isActive)
        {
            timeGlassLight.Object.IsActive = true;
            Swirl();
            SlowDown();
        }

        if (isActive || timeGlassLight.Object.IsActive)
            Fade(isActive ? 1f : 0f, isActive ? 2f : 10f);

        if (physGrabObject.grabbed != isActive)
            SetState(isActive ? States.Idle : States.Active);
    }

    private void Sparkle(bool isActive)
    {
        foreach (Particles particles in (ReadOnlySpan<Particles>)[particleSystemSwirl, particleSystemGlitter])
        {
            if (isActive)
                particles.Play();
            else
                particles.Stop();
        }
    }

    private void Fade(float goal, float speed)
    {
        soundPitchLerp = Easing.Ease(soundPitchLerp, goal, speed, Delta);
        timeGlassLight.Intensity = Easing.Ease(timeGlassLight.Intensity, Brightest * goal, speed, Delta);
        if (goal == 0f && timeGlassLight.Intensity < 0.01f)
            (soundPitchLerp, timeGlassLight.Intensity, timeGlassLight.Object.IsActive) = (0f, 0f, false);

        Glow();
    }

    private void Glow()
    {
        float strength = timeGlassLight.Intensity;
        timeGlassMaterial.Material.Emission = new Color(0.5f * strength, 0f, strength);
    }

    private void Swirl()
    {
        if (particleFocus < physGrabObject.playerGrabbing.Count && physGrabObject.playerGrabbing[particleFocus] is { } holder
            && holder.IsAlive())
        {
            particleSystemTransform.Rotation = Rotations.Look(
                holder.playerAvatar.playerAvatarVisuals.headLookAtTransform.Position - particleSystemTransform.Position, Vector3.UnitY);
            particleFocus++;
        }
        else
        {
            particleFocus = 0;
        }
    }

    /// <summary>Asked for anew in each frame: it ends at once when the glass is let go, or is gone.</summary>
    private void SlowDown()
    {
        foreach (PhysGrabber holder in physGrabObject.playerGrabbing)
        {
            if (holder.IsAlive() && !holder.isLocal)
                holder.playerAvatar.voiceChat?.OverridePitch(SlowVoice, 1f, 2f, Moment);
        }

        if (IsMaster)
        {
            physGrabObject.OverrideDrag(20f, Moment);
            physGrabObject.OverrideAngularDrag(40f, Moment);
            physGrabObject.OverrideTorqueStrength(0.6f, Moment);
        }

        if (!physGrabObject.grabbedLocal)
            return;

        PlayerAvatar.instance.OverridePupilSize(3f, 4, 1f, 1f, 5f, 0.5f, Moment);
        PlayerController player = PlayerController.instance;
        player.OverrideVoicePitch(SlowVoice, 1f, 2f, Moment);
        player.OverrideSpeed(0.5f, Moment);
        player.OverrideLookSpeed(0.5f, 2f, 1f, Moment);
        player.OverrideAnimationSpeed(0.2f, 1f, 2f, Moment);
        player.OverrideTimeScale(0.1f, Moment);
        CameraZoom.Instance.OverrideZoomSet(50f, Moment, 0.5f, 1f, Object, 0);
    }

    [Rpc(RpcSender.Master)]
    private void SetStateRPC(States state) => (currentState, stateStart) = (state, true);
}
