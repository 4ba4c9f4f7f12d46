namespace Morvane.Engine;

/// <summary>Where the ears are, and what reaches them from a place.</summary>
internal readonly struct Hearing(Transform? ears)
{
    /// <summary>Keeps a sound straight ahead at its level in each ear.</summary>
    private const float Centre = 1.41421356f;

    /// <summary>A sound is never quite lost to the far ear.</summary>
    private const float WidestSide = 0.9f;

    /// <summary>Hz that are left of what comes from behind.</summary>
    private const float Behind = 7000f;

    private readonly bool isThere = ears.IsAlive();
    private readonly Vector3 position = ears.IsAlive() ? ears.Position : default;
    private readonly Vector3 right = ears.IsAlive() ? ears.Right : default;
    private readonly Vector3 forward = ears.IsAlive() ? ears.Forward : default;

    public float DistanceTo(Vector3 place) => isThere ? Vector3.Distance(position, place) : 0f;

    public void Listen(AudioSource source, float volume, ref VoiceTone tone)
    {
        float blend = source.SpatialBlend;
        Vector3 way = source.Transform.Position - position;
        float distance = way.Length();
        float near = source.MinDistance * source.RangeFactor, far = source.MaxDistance * source.RangeFactor;
        float level = isThere ? 1f - Easing.Share(near, MathF.Max(far, near + 1e-3f), distance) : 0f;
        level = float.Lerp(1f, level, blend) * volume;

        // Next to the head it is heard by both ears.
        float direction = blend / MathF.Max(distance, MathF.Max(near, 0.1f));
        float side = Math.Clamp(Vector3.Dot(way, right) * direction, -1f, 1f);
        float angle = (side * WidestSide + 1f) * (MathF.PI / 4f);
        tone.Left = level * MathF.Cos(angle) * Centre;
        tone.Right = level * MathF.Sin(angle) * Centre;
        tone.Sent = level * source.ReverbShare;

        float back = Math.Clamp(-Vector3.Dot(way, forward) * direction, 0f, 1f);
        tone.LowPass = MathF.Min(source.LowPass, float.Lerp(MixerVoice.Open, Behind, back));
    }
}
