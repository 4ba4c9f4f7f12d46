namespace Morvane;

/// <summary>Marks a place in a level module where a valuable of one size class may stand.</summary>
public sealed class ValuableVolume : Component
{
    public enum Type { Tiny, Small, Medium, Big, Wide, Tall, VeryTall }

    private const float SamePlace = 0.1f;

    public Type VolumeType;
    public Module? Module;

    /// <summary>One must open or climb something first. Mostly it holds something.</summary>
    public bool TakesEffort;

    /// <summary>Hangs the valuable that was created here into the module, then goes.</summary>
    public void Setup()
    {
        if (Object.FindAbove<ValuablePropSwitch>() is { } choice && Object.Parent != choice.ValuableParent)
            Log.Error("Valuable Volume: Child of ValuablePropSwitch but not valuable parent...", this);

        if (!Object.IsActiveInTree || !IsEnabled)
            return;

        ValuableDirector.instance.valuableList.Find(StandsHere)?.Object.SetParent(Object.Parent);
        Object.Destroy();
    }

    protected override void FirstFrame() => Module = Object.FindAbove<Module>();

    private bool StandsHere(ValuableObject valuable) =>
        valuable.IsAlive() && valuable.volumeType == VolumeType
        && Vector3.Distance(valuable.Transform.Position, Transform.Position) < SamePlace;
}
