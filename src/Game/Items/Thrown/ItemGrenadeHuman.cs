namespace Morvane;

/// <summary>A small explosion with manners.</summary>
public sealed class ItemGrenadeHuman : Component
{
    [Authored] public ParticleScriptExplosion particleScriptExplosion = null!;
    public Sound soundExplosion = new();
    public Sound soundExplosionGlobal = new();

    /// <summary>Bound to the end of its fuse.</summary>
    public void Explosion()
    {
        Vector3 place = Object.Get<PhysGrabObject>().midPoint;
        particleScriptExplosion.Spawn(place, 0.8f, 50, 100, 2f, disableSound: true);
        soundExplosion.Play(place);
        soundExplosionGlobal.Play(place);
    }

    /// <summary>For the master: it comes out of another grenade, and runs off by itself.</summary>
    public void Spawn()
    {
        Object.Get<ItemAttributes>().isNobodys = true;
        StartRoutine(RunOff());
    }

    private IEnumerator<Wait> RunOff()
    {
        var body = Object.Get<PhysGrabObject>();
        while (!body.spawned || body.rb.IsKinematic)
            yield return Wait.NextFrame;

        RandomSource random = World.Random;
        var grenade = Object.Get<ItemGrenade>();
        grenade.tickTime = random.Range(1.5f, 3f);
        grenade.Light();
        Quaternion turn = Rotations.FromAngles(new Vector3(random.Range(-45, 45), random.Range(-180, 180), 0f));
        body.rb.AddForce(Vector3.Transform(Vector3.UnitZ, turn) * random.Range(5, 10), ForceMode.Impulse);
        body.rb.AddTorque(random.InSphere() * random.Range(5f, 10f), ForceMode.Impulse);
    }
}

/// <summary>Three of them, who can't wait to get away from one another.</summary>
public sealed class ItemGrenadeDuctTaped : Component
{
    private const string Part = "Items/Item Grenade Human";
    private const int Parts = 3;
    private const float Gap = 0.2f;

    [Authored] public ParticleScriptExplosion particleScriptExplosion = null!;
    public Sound soundExplosion = new();
    public Sound soundExplosionGlobal = new();

    /// <summary>Bound to the end of its fuse.</summary>
    public void Explosion()
    {
        Vector3 place = Object.Get<PhysGrabObject>().midPoint;
        for (int i = 0; i < Parts && World.Room.IsMaster; i++)
            World.Room.Create(Part, place + Vector3.UnitY * (Gap * i), Quaternion.Identity).Get<ItemGrenadeHuman>().Spawn();

        particleScriptExplosion.Spawn(place, 0.8f, 50, 100, 4f, disableSound: true);
        soundExplosion.Play(place);
        soundExplosionGlobal.Play(place);
    }
}
