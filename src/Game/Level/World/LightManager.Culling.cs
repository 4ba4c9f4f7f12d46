namespace Morvane;

/// <summary>Decides which lamps and glowing things are near enough, and fades them.</summary>
public sealed partial class LightManager
{
    /// <summary>Behind the viewer lamps go out sooner.</summary>
    private const float ShareBehind = 0.8f;

    private const float Behind = -0.25f;

    private void EvaluateAll()
    {
        if (!lightCullTarget.IsAlive())
            return;

        lastCheckPos = lightCullTarget.Position;
        propLights.RemoveAll(static light => !light.IsAlive());
        propEmissions.RemoveAll(static glow => !glow.IsAlive());
        bool isSpectating = SpectateCamera.instance.IsAlive();
        bool ignoresHeight = isSpectating && SpectateCamera.instance!.currentState == SpectateCamera.State.Death;
        float range = GraphicsManager.instance.lightDistance;
        foreach (PropLight light in propLights)
        {
            Vector3 way = WayTo(light.Transform.Position, ignoresHeight);
            float limit = range * light.lightRangeMultiplier;
            bool isBehind = !isSpectating && Vector3.Dot(way, lightCullTarget.Forward) <= Behind;
            Turn(light.Fade, way.Length() < (isBehind ? ShareBehind * limit : limit));
            if (light.Fade.IsOn)
                light.Object.IsActive = true;
        }

        foreach (PropLightEmission glow in propEmissions)
            Turn(glow.Fade, WayTo(glow.Transform.Position, ignoresHeight).Length() < range);
    }

    private Vector3 WayTo(Vector3 place, bool ignoresHeight)
    {
        Vector3 way = place - lastCheckPos;
        return ignoresHeight ? way with { Y = 0f } : way;
    }

    /// <summary>A fade that runs the other way turns round where it is.</summary>
    private void Turn(LightFade fade, bool on)
    {
        if (fade.IsOn != on)
            fade.Turn(on, World.EffectRandom.Range(fadeTimeMin, fadeTimeMax));
    }

    private void AdvanceFades()
    {
        foreach (PropLight light in propLights)
        {
            if (!light.Fade.IsRunning || !light.IsAlive())
                continue;

            light.Fade.Advance(Delta, fadeCullCurve, updateInstant);
            light.lightComponent.Intensity = light.originalIntensity * light.Fade.Share;
            if (light.Fade.Share == 0f && light.Object.Tag == Tags.PropLights)
                light.Object.IsActive = false;
        }

        foreach (PropLightEmission glow in propEmissions)
        {
            if (!glow.Fade.IsRunning || !glow.IsAlive())
                continue;

            glow.Fade.Advance(Delta, fadeCullCurve, updateInstant);
            glow.material.Emission = glow.originalEmission * glow.Fade.Share;
        }
    }
}
