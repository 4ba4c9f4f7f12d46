namespace Morvane;

/// <summary>The sound of one thing that slides over one kind of surface. It fades and goes when nobody asks for it.</summary>
public sealed class MaterialSlidingLoop : Component
{
    private const float FadeSpeed = 5f;

    public AudioSource source = null!;
    public float activeTimer;
    public MaterialPreset material = null!;
    public float pitchMultiplier = 1f;
    public float getMaterialTimer;
    public AudioLowPassLogic lowPassLogic = null!;

    // Its own copy: several things slide over the same surface at once.
    private readonly Sound sound = new();

    public void KeepAlive(Vector3 place, float newPitchMultiplier)
    {
        Transform.Position = place;
        (activeTimer, pitchMultiplier) = (0.1f, newPitchMultiplier);
    }

    protected override void FirstFrame()
    {
        source = Object.Get<AudioSource>();
        lowPassLogic = Object.Get<AudioLowPassLogic>();
        Sound.CopySound(material.SlideLoop, sound);
        sound.Source = source;
        activeTimer = 1f; // even a short jerk is heard
    }

    protected override void Update()
    {
        CountDown(ref getMaterialTimer);
        if (!CountDown(ref activeTimer))
        {
            sound.PlayLoop(true, FadeSpeed, FadeSpeed, pitchMultiplier);
            return;
        }

        lowPassLogic.Volume -= FadeSpeed * Delta;
        if (lowPassLogic.Volume <= 0f)
            Object.Destroy();
    }
}
