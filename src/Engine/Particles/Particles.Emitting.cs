using System.Runtime.InteropServices;

namespace Morvane.Engine;

public sealed partial class Particles
{
    private const float MostSpin = 4f, MostTumble = 11f;

    /// <summary>Adds the living to the picture.</summary>
    internal void Show(List<ParticleView> views)
    {
        Vector3 scale = Transform.WorldScale;
        float size = IsInWorldSpace ? 0.5f : 0.5f * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
        foreach (ref readonly Particle particle in CollectionsMarshal.AsSpan(alive))
        {
            float life = particle.Age / particle.Lifetime;
            Color color = particle.Color * Color;
            if (ColorOverLife is not null)
                color *= ColorOverLife.At(life);

            Vector3 place = IsInWorldSpace ? particle.Position : Transform.PointToWorld(particle.Position);
            float radius = particle.Size * size * (SizeOverLife?.At(life) ?? 1f);
            views.Add(new ParticleView
            {
                Place = new Vector4(place, radius),
                Color = new Vector4(color.Rgb, color.A),
                Kind = new Vector4((float)Look, particle.Turn, particle.Tilt, IsGlowing ? ParticleView.Shining : ParticleView.Lit),
            });
        }
    }

    private Particle Create(float ground)
    {
        RandomSource random = World.EffectRandom;
        (Vector3 place, Vector3 direction) = Begin(random);
        Vector3 velocity = direction * Pick(Speed);
        place *= ShapeSize;
        if (IsInWorldSpace)
            (place, velocity) = (Transform.PointToWorld(place), Transform.DirectionToWorld(velocity));

        bool isRound = Look is ParticleLook.Glint or ParticleLook.Drop or ParticleLook.Hoop;
        float spin = Look.IsPiece() ? MostTumble : MostSpin, size = Pick(Size);
        return new Particle
        {
            Position = place,
            Velocity = velocity,
            Lifetime = MathF.Max(Pick(Lifetime), 1e-3f),
            Size = size,
            Turn = isRound ? 0f : random.Range(0f, MathF.Tau),
            Tilt = random.Range(0f, MathF.Tau),
            Spin = isRound ? 0f : random.Range(-spin, spin),
            Ground = ground + (0.1f * size),
            Color = StartColors?.At(random.Range(0f, 1f)) ?? Color.White,
        };

        float Pick((float Min, float Max) range) => random.Range(range.Min, range.Max);
    }

    /// <summary>A place in a shape of size 1, and the way that a particle flies from there.</summary>
    private (Vector3 Place, Vector3 Direction) Begin(RandomSource random)
    {
        Vector3 inside = random.InSphere();
        Vector3 outward = inside == Vector3.Zero ? Vector3.UnitZ : Vector3.Normalize(inside);
        switch (Shape)
        {
            case EmitterShape.Point: return (Vector3.Zero, outward);
            case EmitterShape.Sphere: return (inside, outward);
            case EmitterShape.Hemisphere: return (Ahead(inside), Ahead(outward));
            case EmitterShape.Circle: return (Flat(inside), Vector3.Normalize(Flat(outward) + new Vector3(1e-6f, 0f, 0f)));
            case EmitterShape.Edge: return (new Vector3(random.Range(-1f, 1f), 0f, 0f), Vector3.UnitZ);
            case EmitterShape.Box:
                return (new Vector3(random.Range(-1f, 1f), random.Range(-1f, 1f), random.Range(-1f, 1f)), Vector3.UnitZ);
            default:
                // From the middle straight ahead, from the rim as far aside as the cone opens.
                Vector3 place = Flat(inside);
                return (place, Vector3.Normalize(place * MathF.Tan(ShapeAngle * (MathF.PI / 180f)) + Vector3.UnitZ));
        }

        static Vector3 Ahead(Vector3 vector) => vector with { Z = MathF.Abs(vector.Z) };

        static Vector3 Flat(Vector3 vector) => vector with { Z = 0f };
    }
}
