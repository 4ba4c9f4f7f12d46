namespace Morvane.Engine;

/// <summary>
/// Carries vectors and rotations in few bytes. Moves too small to be seen are not sent at all, so bodies at rest are
/// silent.
/// </summary>
public static class CompactState
{
    private const float RotationSteps = 511f;

    /// <summary>Carries a vector whose parts are rounded to a step.</summary>
    public static void SyncCoarse(this ref StateStream stream, ref Vector3 field, float step)
    {
        (int x, int y, int z) = (Steps(field.X, step), Steps(field.Y, step), Steps(field.Z, step));
        stream.Sync(ref x);
        stream.Sync(ref y);
        stream.Sync(ref z);
        if (stream.IsReading && PacketReader.IsInReach(new Vector3(x, y, z) * step))
            field = new Vector3(x, y, z) * step;
    }

    /// <summary>Carries a rotation, true to a fifth of a degree: the largest part follows from the three others.</summary>
    public static void SyncCoarse(this ref StateStream stream, ref Quaternion field)
    {
        int packed = stream.IsReading ? 0 : Pack(field);
        stream.Sync(ref packed);
        if (stream.IsReading)
            field = Unpack(packed);
    }

    private static int Steps(float value, float step) => (int)MathF.Round(value / step);

    private static int Pack(Quaternion rotation)
    {
        int largest = 0;
        for (int part = 1; part < 4; part++)
        {
            if (MathF.Abs(rotation[part]) > MathF.Abs(rotation[largest]))
                largest = part;
        }

        // The others lie between the roots of a half.
        float scale = MathF.CopySign(MathF.Sqrt(2f) * RotationSteps, rotation[largest]);
        int packed = largest;
        for (int part = 0; part < 4; part++)
        {
            if (part != largest)
                packed = packed << 10 | (int)MathF.Round(rotation[part] * scale + RotationSteps);
        }

        return packed;
    }

    private static Quaternion Unpack(int packed)
    {
        int largest = packed >> 30 & 3;
        var rotation = default(Quaternion);
        float rest = 1f;
        for (int part = 3; part >= 0; part--)
        {
            if (part == largest)
                continue;

            float value = ((packed & 1023) - RotationSteps) / (MathF.Sqrt(2f) * RotationSteps);
            packed >>= 10;
            rotation[part] = value;
            rest -= value * value;
        }

        rotation[largest] = MathF.Sqrt(MathF.Max(0f, rest));
        return Quaternion.Normalize(rotation);
    }
}
