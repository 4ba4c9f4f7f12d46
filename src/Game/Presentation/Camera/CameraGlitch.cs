namespace Morvane;

/// <summary>Tears the picture, with its noise and a shake, when something touches the player.</summary>
[Pending]
public sealed class CameraGlitch : Component
{
    public static CameraGlitch Instance => World.Find<CameraGlitch>();

    public Camera targetCamera = null!;
    public Animator animator = null!;
    public SceneObject ActiveParent = null!;
    public int GlitchLongCount = 2;
    public int GlitchShortCount = 2;
    public int GlitchTinyCount = 2;

    public Sound GlitchLong = new();
    public Sound GlitchShort = new();
    public Sound GlitchTiny = new();
    public Sound HurtShort = new();
    public Sound HurtLong = new();
    public Sound HealShort = new();
    public Sound HealLong = new();
    public Sound Upgrade = new();
    public Sound doNotLookEffectSound = new();

    public float targetCameraFOV;
    public float doNotLookEffectTimer;
    public float doNotLookEffectImpulseTimer;

    public void PlayShort() { }

    public void PlayLong() { }

    public void PlayTiny() { }

    public void PlayShortHurt() { }

    public void PlayLongHurt() { }

    public void PlayShortHeal() { }

    public void PlayLongHeal() { }

    public void PlayUpgrade() { }

    /// <summary>Call every frame in which the player looks at what he shouldn't.</summary>
    public void DoNotLookEffectSet() { }
}
