namespace Morvane.Engine;

/// <summary>
/// Carries vectors and rotations in few bytes. Moves too small to be seen are not sent at all, so bodies at rest are
/// silent.
/// </summary>
public static class CompactState
{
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

    /// <summary>
    /// Carries a rotation, true to a hundredth of a degree: coarser steps show in the beam of a lamp that turns slowly.
    /// </summary>
    public static void SyncCoarse(this ref StateStream stream, ref Quaternion field)
    {
        const float Step = 1f / 8191f; // the most that fits two bytes
        (int x, int y, int z, int w) = (Steps(field.X, Step), Steps(field.Y, Step), Steps(field.Z, Step), Steps(field.W, Step));
        stream.Sync(ref x);
        stream.Sync(ref y);
        stream.Sync(ref z);
        stream.Sync(ref w);
        if (stream.IsReading && (x | y | z | w) != 0)
            field = Quaternion.Normalize(new Quaternion(x, y, z, w));
    }

    private static int Steps(float value, float step) => (int)MathF.Round(value / step);
}
