namespace Morvane.Content;

/// <summary>Smooth unevenness in space, from 0 to 1, with one bump per unit. The same everywhere and always.</summary>
internal static class SolidNoise
{
    public static float At(Vector3 point)
    {
        (int x, int y, int z) = ((int)MathF.Floor(point.X), (int)MathF.Floor(point.Y), (int)MathF.Floor(point.Z));
        Vector3 share = point - new Vector3(x, y, z);
        share = share * share * (new Vector3(3f) - (2f * share));
        float sum = 0f;
        for (int corner = 0; corner < 8; corner++)
        {
            (int dx, int dy, int dz) = (corner & 1, corner >> 1 & 1, corner >> 2);
            sum += ValueOf(x + dx, y + dy, z + dz)
                * (dx == 1 ? share.X : 1f - share.X)
                * (dy == 1 ? share.Y : 1f - share.Y)
                * (dz == 1 ? share.Z : 1f - share.Z);
        }

        return sum;
    }

    private static float ValueOf(int x, int y, int z)
    {
        uint hash = (uint)((x * 374761393) + (y * 668265263) + (z * 1274126177));
        hash = (hash ^ (hash >> 13)) * 1274126177;
        return ((hash ^ (hash >> 16)) & 0xFFFF) / 65535f;
    }
}
