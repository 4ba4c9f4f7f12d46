namespace Morvane;

/// <summary>A hole of the shape sorter. It has an opinion on every block that is held to it, and swallows them all.</summary>
public sealed class SorterHole : Component
{
    private const float LookInterval = 0.1f;
    private const float Reach = 0.8f;

    /// <summary>Behind the board.</summary>
    private const float Throat = -0.3f;

    private const float MoodTime = 0.8f;
    private const float Tilt = 9f;

    /// <summary>Painted round the hole.</summary>
    [Authored] public Model rim = null!;

    [Authored] public Particles sparks = null!;
    [Authored] public Sound soundWelcome = new();
    [Authored] public Sound soundRefuse = new();
    [Authored] public Sound soundSwallow = new();

    /// <summary>The name of the block that it waits for.</summary>
    public string block = "";

    public Color paint;
    public bool isPleased;
    public bool isFull;

    private PhysGrabObject? guest;
    private float mood;
    private float lookTimer;

    protected override void Update()
    {
        if (Every(LookInterval, ref lookTimer))
            Look();

        if (mood <= 0f)
            return;

        CountDown(ref mood);
        float share = MathF.Max(mood, 0f) / MoodTime;
        float swing = MathF.Sin(mood * 45f) * share;
        rim.Material.Emission = paint * (isPleased ? 1.6f * share : 0.3f * share);
        rim.Transform.LocalScale = new Vector3(isPleased ? 1f + 0.09f * MathF.Abs(swing) : 1f);
        rim.Transform.LocalAngles = new Vector3(0f, 0f, isPleased ? 0f : Tilt * swing);
    }

    private void Look()
    {
        PhysGrabObject? found = FindBlock();
        if (found != guest)
        {
            guest = found;
            isFull = found is null || IsInside(found);
            if (!isFull)
                Comment(found!);
        }
        else if (!isFull && found is not null && IsInside(found))
        {
            isFull = true;
            isPleased = true; // they all fit, as ever
            mood = MoodTime;
            soundSwallow.Play(Transform.Position);
            sparks.Play();
        }
    }

    private void Comment(PhysGrabObject thing)
    {
        isPleased = thing.Object.Name == block;
        mood = MoodTime;
        (isPleased ? soundWelcome : soundRefuse).Play(Transform.Position);
    }

    private PhysGrabObject? FindBlock()
    {
        using Borrowed<Collider> found = World.Borrow<Collider>();
        World.Physics.OverlapSphere(Transform.Position, Reach, found.List, Layers.Grabbable);
        foreach (Collider thing in found.List)
        {
            if (thing.Object.FindAbove<PhysGrabObject>() is { } body)
                return body;
        }

        return null;
    }

    private bool IsInside(PhysGrabObject thing) => Transform.PointToLocal(thing.centerPoint).Z < Throat;
}
