namespace Morvane;

/// <summary>Turns the graphics settings into what the engine shows.</summary>
[Pending]
public sealed class GraphicsManager : Component
{
    public static GraphicsManager instance => World.Find<GraphicsManager>();

    /// <summary>Lamps nearer than this are on.</summary>
    public float lightDistance = 22f;

    public float shadowDistance = 17f;
    public float gamma;

    /// <summary>The looping glitch of the picture may run.</summary>
    public bool glitchLoop = true;

    public float fullscreenCheckTimer;
    public WindowMode windowMode;
    public bool windowFullscreen;
    public float firstSetupTimer = 1f;

    public void UpdateAll() { }

    public void UpdateWindowMode(bool setResolution) { }

    public void UpdateLightDistance() { }

    public void UpdateShadowQuality() { }

    public void UpdateShadowDistance() { }

    public void UpdateRenderSize() { }

    public void UpdateGlitchLoop() { }

    public void UpdateHighQuality() { }

    public void UpdateHighFPS() { }

    public void UpdateBloom() { }

    public void UpdateChromaticAberration() { }

    public void UpdateGamma() { }

    public void UpdateGrain() { }

    public void UpdateLensDistortion() { }

    public void UpdateMaxFPS() { }

    public void UpdateMotionBlur() { }

    public void UpdateVsync() { }
}
