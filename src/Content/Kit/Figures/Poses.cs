using System.Globalization;

namespace Morvane.Content;

/// <summary>Lets the clips of an animator pose figures by a few words.</summary>
public static class Poses
{
    /// <summary>
    /// Poses joints over the figure's own motion. A pose is text, in degrees: "jaw 40, head -10 20 0". It holds until the
    /// next key, and the springs of the joints make the way there. An empty one gives the joints back.
    /// </summary>
    public static Clip Pose(this Clip clip, Figure figure, params (float Time, string Pose)[] keys)
    {
        var poses = new (float Time, (Joint Joint, Vector3 Degrees)[] Joints)[keys.Length];
        for (int i = 0; i < keys.Length; i++)
            poses[i] = (keys[i].Time, Read(figure, keys[i].Pose));

        return clip.Pose(time =>
        {
            int next = 0;
            while (next < poses.Length && poses[next].Time <= time)
                next++;

            if (next == 0)
                return;

            foreach ((Joint joint, Vector3 degrees) in poses[next - 1].Joints)
                joint.Pose(degrees);
        });
    }

    private static (Joint, Vector3)[] Read(Figure figure, string pose) =>
        [.. pose.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Select(part => part.Split(' '))
            .Select(words => (figure[words[0]], new Vector3(Angle(words, 1), Angle(words, 2), Angle(words, 3))))];

    private static float Angle(string[] words, int place) =>
        place < words.Length ? float.Parse(words[place], CultureInfo.InvariantCulture) : 0f;
}
