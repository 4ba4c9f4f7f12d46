namespace Morvane;

/// <summary>What happens to the picture while one looks at what must not be looked at.</summary>
public static class ForbiddenSight
{
    /// <summary>Call it in every such frame.</summary>
    public static void Look(SceneObject at, bool zoom = true, bool shake = true, bool glitch = true)
    {
        if (zoom)
            CameraZoom.Instance.OverrideZoomSet(65f, 0.1f, 3f, 1f, at, 150);

        if (shake)
        {
            float strength = World.Current.Delta * 15f;
            GameDirector.instance.CameraImpact.Shake(strength, 0.1f);
            GameDirector.instance.CameraShake.Shake(strength, 1f);
        }

        if (glitch)
            CameraGlitch.Instance.DoNotLookEffectSet();
    }
}
