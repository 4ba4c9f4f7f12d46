namespace Morvane;

/// <summary>What lamps and cameras ask for.</summary>
public sealed partial class LightManager
{
    public void Add(PropLight light)
    {
        if (!propLights.Contains(light))
            propLights.Add(light);
    }

    /// <summary>Lamps are lit around this place from now on.</summary>
    public void LightAround(Transform place)
    {
        lightCullTarget = place;
        UpdateInstant();
    }
}
