namespace Morvane;

/// <summary>
/// What streams of foam and of fire share: they begin with a burst, flow for as long as somebody wants them, and end with
/// another. They hurt nobody: their owner adds what does.
/// </summary>
public abstract class VexoStream : Component
{
    public bool stateStart;

    /// <summary>Where it comes out.</summary>
    [Authored] public Light pukeLight = null!;

    /// <summary>Play for as long as it flows.</summary>
    public Particles[] pukeParticles = [];

    /// <summary>Plays once when it ends.</summary>
    [Authored] public Particles pukeEnd = null!;

    /// <summary>All below it plays right where the stream comes out.</summary>
    [Authored] public Transform BaseParticlesTransform = null!;

    public List<Particles> baseParticles = [];
    public bool baseParticlesPlaying;

    public Sound soundPukeStart = new();
    public Sound soundPukeEnd = new();
    public Sound soundPukeLoop = new();

    private protected enum Flow { None, Start, Main, End }

    private protected Flow flow;

    /// <summary>It comes out. Damage belongs to this time.</summary>
    public bool IsFlowing => flow is Flow.Start or Flow.Main;

    /// <summary>Somebody wants it to flow.</summary>
    private protected abstract bool IsWanted { get; }

    protected override void Created()
    {
        BaseParticlesTransform.Object.AddAllBelow(baseParticles);
        pukeLight.IsEnabled = false;
    }

    protected override void Update()
    {
        soundPukeLoop.PlayLoop(IsWanted, 2f, 2f);
        switch (flow)
        {
            case Flow.None:
                stateStart = false;
                PlayBase(false);
                if (IsWanted)
                    Set(Flow.Start);

                break;
            case Flow.Start:
                Begin();
                Set(Flow.Main);
                break;
            case Flow.Main:
                stateStart = false;
                PlayBase(true);
                pukeLight.Intensity =
                    Easing.Ease(pukeLight.Intensity, 1f, 20f, Delta) + (0.05f * MathF.Sin((float)(World.Time * 20.0 % MathF.Tau)));
                if (!IsWanted)
                    Set(Flow.End);

                break;
            case Flow.End:
                if (Take(ref stateStart))
                    End();

                FadeLight();
                break;
        }
    }

    protected override void Disabled()
    {
        Set(Flow.None);
        (pukeLight.IsEnabled, pukeLight.Intensity) = (false, 0f);
        PlayBase(false);
        foreach (Particles particles in pukeParticles)
            particles.Stop();
    }

    /// <summary>Puts the mouth of the stream somewhere.</summary>
    private protected void Place(Vector3 position, Quaternion direction) => Transform.SetPose(position, direction);

    private protected void Set(Flow next)
    {
        if (flow != next)
            (flow, stateStart) = (next, true);
    }

    private void Begin()
    {
        stateStart = false;
        soundPukeStart.Play(Transform.Position);
        (pukeLight.IsEnabled, pukeLight.Intensity) = (true, 0f);
        foreach (Particles particles in pukeParticles)
            particles.Play();

        PlayBase(true);
    }

    private void End()
    {
        soundPukeEnd.Play(Transform.Position);
        foreach (Particles particles in pukeParticles)
            particles.Stop();

        pukeEnd.Play();
        PlayBase(false);
    }

    private void FadeLight()
    {
        const float Gone = 0.01f;
        pukeLight.Intensity = Easing.Ease(pukeLight.Intensity, 0f, 40f, Delta);
        if (pukeLight.Intensity >= Gone)
            return;

        (pukeLight.IsEnabled, pukeLight.Intensity) = (false, 0f);
        Set(Flow.None);
    }

    private void PlayBase(bool plays)
    {
        if (baseParticlesPlaying == plays)
            return;

        baseParticlesPlaying = plays;
        foreach (Particles particles in baseParticles)
        {
            if (plays)
                particles.Play();
            else
                particles.Stop();
        }
    }
}

/// <summary>A stream of foam. It dries up by itself when nobody asks for it any more.</summary>
public sealed class VexoPuke : VexoStream
{
    public enum State { None, PukeStart, Puke, PukeEnd }

    public float pukeActiveTimer;

    public State state => (State)flow;

    private protected override bool IsWanted => pukeActiveTimer > 0f;

    /// <summary>Call it in every frame in which it flows.</summary>
    public void PukeActive(Vector3 position, Quaternion direction)
    {
        const float HoldTime = 0.2f;
        Place(position, direction);
        pukeActiveTimer = HoldTime;
    }

    protected override void Update()
    {
        base.Update();
        CountDown(ref pukeActiveTimer);
    }

    protected override void Disabled()
    {
        pukeActiveTimer = 0f;
        base.Disabled();
    }
}

/// <summary>A stream of fire, until it is switched off.</summary>
public sealed class VexoZuperFlames : VexoStream
{
    public enum State { None, FlamesStart, Flames, FlamesEnd }

    public bool flamesActive;

    public State state => (State)flow;

    private protected override bool IsWanted => flamesActive;

    public void FlamesActive(Vector3 position, Quaternion direction)
    {
        Place(position, direction);
        flamesActive = true;
    }

    public void FlamesInactive() => flamesActive = false;

    protected override void Disabled()
    {
        flamesActive = false;
        base.Disabled();
    }
}
