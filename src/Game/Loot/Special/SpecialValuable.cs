namespace Morvane;

/// <summary>Loot that does something for as long as it is held. Unlike a <see cref="Trap"/> it never goes off by itself.</summary>
public abstract class SpecialValuable : Component
{
    /// <summary>Dust that jumps from the floor below it with each noise that monsters hear.</summary>
    public Particles? noiseDust;

    public PhysGrabObject physGrabObject = null!;
    public Rigidbody rb = null!;

    /// <summary>This client decides for all: it pushes, starts and ends.</summary>
    protected bool IsMaster => World.Room.IsMaster;

    protected override void FirstFrame() => (physGrabObject, rb) = (Object.Get<PhysGrabObject>(), Object.Get<Rigidbody>());

    /// <inheritdoc cref="TrapDirector.PlayLoop"/>
    protected void PlayLoop(Sound loop, bool plays, float fadeIn, float fadeOut, float pitch = 1f) =>
        TrapDirector.PlayLoop(loop, Transform.Position, plays, fadeIn, fadeOut, pitch);

    /// <summary>Lets monsters hear it, and players see that they do.</summary>
    protected void CallMonsters(float range)
    {
        if (noiseDust.IsAlive() && World.Physics.Ray(physGrabObject.midPoint, -Vector3.UnitY, 2f, out RayHit floor, 1 << Layers.Default))
        {
            noiseDust.Transform.SetPose(floor.Point + (0.05f * Vector3.UnitY), Rotations.FromAngles(new Vector3(-90f, 0f, 0f)));
            noiseDust.Play();
        }

        if (IsMaster)
            EnemyDirector.instance?.SetInvestigate(physGrabObject.midPoint, range);
    }
}
