namespace Morvane;

/// <summary>The dust of a blow, and the debris when an object is destroyed, in the shape of its parts.</summary>
public sealed class PhysObjectParticles : Component
{
    private const float DebrisTime = 4f;
    private const float BallSize = 0.4f;

    /// <summary>The colours of the debris.</summary>
    public Gradient? gradient;
    [Authored] public Particles particleSystemBits = null!;
    [Authored] public Particles particleSystemBitsSmall = null!;
    [Authored] public Particles particleSystemSmoke = null!;
    public PhysGrabObject physGrabObject = null!;
    public float multiplier = 1f;
    public List<Transform> colliderTransforms = [];

    /// <summary>A puff where something was struck.</summary>
    public void ImpactSmoke(int amount, Vector3 position, float size)
    {
        float scale = Math.Clamp(size, 0.7f, 1.5f);
        float speed = MathF.Min(scale * 0.25f, 2f);
        particleSystemSmoke.Speed = (speed, speed);
        Emit(particleSystemSmoke, amount, scale, position, Quaternion.Identity, new Vector3(0.2f));
    }

    /// <summary>The object falls to pieces: each of its parts bursts in its own shape.</summary>
    public void DestroyParticles()
    {
        if (!RunManager.IsInTutorial)
            Object.Destroy(DebrisTime);

        foreach (Transform part in colliderTransforms)
        {
            if (part.IsAlive())
                Burst(part);
        }
    }

    public void SpawnParticles(int bitCount, float size, Vector3 colliderScale, Quaternion rotation, Vector3 position)
    {
        particleSystemBits.StartColors = particleSystemBitsSmall.StartColors = gradient;
        Emit(particleSystemBits, bitCount, size, position, rotation, colliderScale);
        Emit(particleSystemBitsSmall, bitCount / 3, size, position, rotation, colliderScale);

        float smokeSpeed = size < 0.5f ? 0.5f : MathF.Min(size, 2f);
        particleSystemSmoke.Speed = (smokeSpeed, smokeSpeed);
        Emit(particleSystemSmoke, bitCount, Math.Clamp(size, 0.5f, 1.5f), position, rotation, colliderScale);
    }

    /// <summary>Volumes are in hundredths: what is 10 cm long has 1000.</summary>
    private void Burst(Transform part)
    {
        Vector3 scale = part.LocalScale;
        Vector3 edges = scale * 100f;
        float volume = edges.X * edges.Y * edges.Z;
        int count = (int)(multiplier * Math.Clamp((int)(volume / 1000f), 10, 150));
        float size = Math.Clamp(volume / 30000f, 0.3f, 2f) * multiplier;
        if (part.Object.Find<SphereCollider>() is not null)
            (size, scale) = (Math.Clamp(volume / 30000f * 0.55f, 0.3f, 2f) * multiplier, scale * BallSize);

        SpawnParticles(count, size, scale, part.Rotation, part.Position);
    }

    private static void Emit(
        Particles system, int count, float size, Vector3 position, Quaternion rotation, Vector3 scale)
    {
        (float least, float most) = system.Size;
        system.Transform.SetPose(position, rotation);
        system.Transform.LocalScale = scale;
        system.Size = (least * size, most * size);
        system.Emit(count);
        system.Size = (least, most);
    }
}
