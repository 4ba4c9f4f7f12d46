namespace Morvane;

/// <summary>Where the target is on the screen. Places are shares of the picture, from its lower left corner.</summary>
public sealed partial class ValuableDiscoverGraphic
{
    private const float FollowSpeed = 50f;

    /// <summary>An object that fills more than so many screens is around the player: there is nothing to frame.</summary>
    private const float MostSize = 2f;

    public Vector2 middleTarget;
    public Vector2 middleTargetNew;
    public Vector2 middleTargetSize;
    public Vector2 middleTargetSizeNew;

    private static readonly Vector2 margin = new(0.014f, 0.025f);
    private static readonly Vector3[] directions = [.. FindDirections()];

    private readonly List<Model> models = [];

    /// <summary>What reaches out furthest, and can be seen from where the thing was found.</summary>
    private readonly List<(Model Model, Vector3 Corner)> corners = [];

    private static IEnumerable<Vector3> FindDirections()
    {
        for (int i = 0; i < 27; i++)
        {
            var direction = new Vector3(i % 3 - 1, i / 3 % 3 - 1, i / 9 - 1);
            if (direction != Vector3.Zero)
                yield return Vector3.Normalize(direction);
        }
    }

    private void Follow(PhysGrabObject seen)
    {
        if (!HudSpace.IsInPicture(seen.centerPoint, 0.5f, 0.5f))
        {
            (hidden, middleTargetSize) = (true, Vector2.Zero);
            return;
        }

        if (hidden)
            FindCorners(seen);

        (Vector2 least, Vector2 most) = Project(seen.centerPoint);
        Vector2 size = most - least;
        bool isAround = size.X > MostSize || size.Y > MostSize;
        (middleTargetNew, middleTargetSizeNew) = ((least + most) / 2f, isAround ? Vector2.Zero : size + margin);
        if (Take(ref first))
        {
            sound.Play(seen.centerPoint, state == State.Reminder ? 0.3f : 1f);
            Show(true);
        }

        float share = Take(ref hidden) ? 1f : Math.Clamp(FollowSpeed * Delta, 0f, 1f);
        middleTarget = Vector2.Lerp(middleTarget, middleTargetNew, share);
        middleTargetSize = Vector2.Lerp(middleTargetSize, middleTargetSizeNew, share);
    }

    private void FindCorners(PhysGrabObject seen)
    {
        models.Clear();
        corners.Clear();
        seen.Object.AddAllBelow(models);
        foreach (Model model in models)
        {
            bool isSeen = model is { IsEnabled: true, Object.IsActiveInTree: true, IsMark: false }
                && model.Material.Shading is Shading.Opaque or Shading.Transparent;
            if (isSeen && model.Mesh is { Vertices.Count: > 0 } mesh)
                corners.AddRange(directions.Select(direction => (model, FindFurthest(mesh, direction))));
        }

        // Of what stands behind or in something else, the frame holds what shows.
        List<(Model Model, Vector3 Corner)> free =
            corners.FindAll(corner => IsFree(seen, corner.Model.Transform.PointToWorld(corner.Corner)));
        if (free.Count > corners.Count / 8)
            corners.RemoveAll(corner => !free.Contains(corner));
    }

    private static Vector3 FindFurthest(Mesh mesh, Vector3 direction)
    {
        (Vector3 furthest, float most) = (default, float.MinValue);
        foreach (MeshVertex vertex in mesh.Vertices)
        {
            float way = Vector3.Dot(vertex.Position, direction);
            if (way > most)
                (furthest, most) = (vertex.Position, way);
        }

        return furthest;
    }

    private bool IsFree(PhysGrabObject seen, Vector3 corner)
    {
        Vector3 eye = mainCamera.Transform.Position;
        Vector3 way = corner - eye;
        return !World.Physics.Ray(eye, way, way.Length() * 0.98f, out RayHit hit)
            || hit.Object.FindAbove<PhysGrabObject>() == seen;
    }

    /// <summary>The corners of the picture's part that the thing takes.</summary>
    private (Vector2 Least, Vector2 Most) Project(Vector3 middle)
    {
        Vector3 center = mainCamera.Project(middle);
        Vector2 least = new(center.X, center.Y);
        Vector2 most = least;
        foreach ((Model model, Vector3 corner) in corners)
        {
            if (!model.IsAlive())
                continue;

            Vector3 place = mainCamera.Project(model.Transform.PointToWorld(corner));
            least = Vector2.Min(least, new Vector2(place.X, place.Y));
            most = Vector2.Max(most, new Vector2(place.X, place.Y));
        }

        return (least, most);
    }

    /// <summary>From a point in the middle of the target at 0 to a frame around it at 1.</summary>
    private void Place(float openness)
    {
        Vector2 screen = canvasRect.Extent;
        Vector2 center = (middleTarget - new Vector2(0.5f)) * screen;
        Vector2 half = middleTargetSize * screen * openness / 2f;
        (middle.Position, middle.Size) = (center, half * 2f);
        topLeft.Position = center + half * new Vector2(-1f, 1f);
        topRight.Position = center + half;
        botLeft.Position = center - half;
        botRight.Position = center + half * new Vector2(1f, -1f);
    }
}
