namespace Morvane;

/// <summary>Tears the picture, with its noise and a shake, when something touches the player.</summary>
public sealed class CameraGlitch : Component
{
    public static CameraGlitch Instance => World.Find<CameraGlitch>();

    [Authored] public Animator animator = null!;

    /// <summary>Its animations show and hide it.</summary>
    [Authored] public SceneObject ActiveParent = null!;
    public int GlitchLongCount;
    public int GlitchShortCount;
    public int GlitchTinyCount;

    [Authored] public Sound GlitchLong = null!;
    [Authored] public Sound GlitchShort = null!;
    [Authored] public Sound GlitchTiny = null!;
    [Authored] public Sound HurtShort = null!;
    [Authored] public Sound HurtLong = null!;
    [Authored] public Sound HealShort = null!;
    [Authored] public Sound HealLong = null!;
    [Authored] public Sound Upgrade = null!;
    [Authored] public Sound doNotLookEffectSound = null!;

    public float doNotLookEffectTimer;
    public float doNotLookEffectImpulseTimer;

    public void PlayShort() => Play("Short", GlitchShortCount, default, (2f, 0.1f), GlitchShort);

    public void PlayLong() => Play("Long", GlitchLongCount, default, (2f, 0.3f), GlitchLong);

    public void PlayTiny() => Play("Tiny", GlitchTinyCount, default, default, GlitchTiny);

    public void PlayShortHurt() =>
        Play("HurtShort", GlitchShortCount, (3f, 0.5f), (3f, 0.2f), HurtShort, GlitchShort);

    public void PlayLongHurt() =>
        Play("HurtLong", GlitchLongCount, (3f, 0.5f), (5f, 0.2f), HurtLong, GlitchLong);

    public void PlayShortHeal() =>
        Play("HealShort", GlitchShortCount, (1.5f, 0.2f), (1.5f, 0.2f), HealShort, GlitchShort);

    public void PlayLongHeal() =>
        Play("HealLong", GlitchLongCount, (1.5f, 0.2f), (2.5f, 0.2f), HealLong, GlitchLong);

    public void PlayUpgrade() => Play("Upgrade", GlitchShortCount, (2f, 0.5f), (2f, 0.5f), Upgrade);

    /// <summary>Call every frame in which the player looks at what he shouldn't.</summary>
    public void DoNotLookEffectSet() => doNotLookEffectTimer = 0.1f;

    protected override void FirstFrame() => ActiveParent.IsActive = false;

    protected override void Update()
    {
        bool looks = doNotLookEffectTimer > 0f;
        doNotLookEffectSound.PlayLoop(looks, fadeInSpeed: 2f, fadeOutSpeed: 1f);
        CountDown(ref doNotLookEffectTimer);
        if (!looks || !CountDown(ref doNotLookEffectImpulseTimer))
            return;

        PlayShort();
        doNotLookEffectImpulseTimer = World.EffectRandom.Range(0.3f, 1f);
    }

    private void Play(
        string trigger,
        int variants,
        (float Strength, float Time) shake,
        (float Strength, float Time) impact,
        params ReadOnlySpan<Sound> sounds)
    {
        animator.SetInt("Index", World.EffectRandom.Range(0, variants));
        animator.SetTrigger(trigger);
        foreach (Sound sound in sounds)
            sound.Play(Transform.Position);

        GameDirector.instance.CameraShake.Shake(shake.Strength, shake.Time);
        GameDirector.instance.CameraImpact.Shake(impact.Strength, impact.Time);
    }
}
