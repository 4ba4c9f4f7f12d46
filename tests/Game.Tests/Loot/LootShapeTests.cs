/*
 * Looks at each kind of loot from straight below and names those that show too much of their
 * inside. The test gathers the templates of all levels, and `ShareSeenThrough` sends a grid of
 * upright rays through the triangles of each mesh, by arithmetic alone, without colliders.
 */
namespace Morvane.Tests;

public sealed class LootShapeTests
{
    /// <summary>Only the front of a face is drawn. What has no bottom looks like half a shell once somebody lifts or turns it.</summary>
    [Fact]
    public void LootIsClosedBelow()
    {
        const float Allowed = 0.2f;
        var stage = new HandStage();
        List<string> faults = [];
        IEnumerable<Template> kinds = stage.World.Resources.All<Level>("Level/")
            .SelectMany(static level => level.ValuablePresets)
            .SelectMany(static size => (Template[])
                [.. size.tiny, .. size.small, .. size.medium, .. size.big, .. size.wide, .. size.tall, .. size.veryTall]);
        foreach (Template kind in kinds.Distinct())
        {
            SceneObject thing = kind.Create(new Vector3(0f, 5f, 0f));
            Mesh? mesh = thing.FindBelow<Model>(alsoInactive: true)?.Mesh;
            if (mesh is { Indices.Count: > 0 } && ShareSeenThrough(mesh) is > Allowed and var share)
                faults.Add($"{kind.Name} {share:0.00}");
        }

        Assert.Empty(faults);
    }

    /// <summary>Of what one sees from straight below, how much is the back of a face.</summary>
    private static float ShareSeenThrough(Mesh mesh)
    {
        const int Steps = 24;
        (int seen, int through) = (0, 0);
        Vector3 size = mesh.Bounds.Max - mesh.Bounds.Min;
        for (int i = 0; i < Steps * Steps; i++)
        {
            // Rays go through the middle of each cell: number 25 is column 1, row 1, at 1.5 / 24
            // of both sides.
            var share = new Vector3((i % Steps + 0.5f) / Steps, 0f, (i / Steps + 0.5f) / Steps);
            // One metre under the lowest point, so that every face lies above the start.
            Vector3 from = mesh.Bounds.Min + size * share - Vector3.UnitY;
            (float nearest, bool isBack) = (float.PositiveInfinity, false);
            for (int corner = 0; corner < mesh.Indices.Count; corner += 3)
            {
                Vector3 a = Corner(corner), b = Corner(corner + 1) - a, c = Corner(corner + 2) - a, aside = from - a;
                // Twice the area as seen from below, with a sign. The cross product of `b` and `c`
                // has its negative as Y, so below zero the face looks up and shows its back. An
                // upright face gives 0, and its `u` and `v` fail the test below.
                float area = b.X * c.Z - b.Z * c.X;
                float u = (aside.X * c.Z - aside.Z * c.X) / area, v = (b.X * aside.Z - b.Z * aside.X) / area;
                float distance = u * b.Y + v * c.Y - aside.Y;
                if (u >= 0f && v >= 0f && u + v <= 1f && distance < nearest)
                    (nearest, isBack) = (distance, area < 0f);
            }

            // Rays that miss the mesh don't count, or a slim thing would seem more closed than it
            // is.
            if (float.IsFinite(nearest))
                (seen, through) = (seen + 1, through + (isBack ? 1 : 0));
        }

        return through / (float)seen;

        Vector3 Corner(int index) => mesh.Vertices[(int)mesh.Indices[index]].Position;
    }
}
