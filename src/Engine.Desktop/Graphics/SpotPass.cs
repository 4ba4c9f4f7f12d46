/*
 * Picks the spots that matter to one camera, describes them for the shaders and draws their
 * shadows into tiles of one depth map. Choose must run first: it fills the view's spots, gives
 * each shadow a tile number and gathers the casters for that tile. DrawShadows then needs the same
 * frame and view, because it reads the tile numbers back from the view and uses the gathered model
 * indices on the frame. Grouped models are drawn from an instance buffer that the caller passes in
 * and this class doesn't fill.
 */
using System.Runtime.InteropServices;

namespace Morvane.Engine.Desktop;

/// <summary>
/// Flashlights and other spots: finds the nearest to the camera and draws their shadows, each into a tile of one map. Without them
/// a friend's beam would show through the wall of the next room.
/// </summary>
internal sealed unsafe class SpotPass(MeshStore meshes, FigurePass figures, List<Instance> instances) : IDisposable
{
    private const int Columns = 3; // of two tiles each: so the shaders look them up
    /// <summary>
    /// The cone is a full angle in degrees. The near distance also serves as the smallest depth at
    /// which a corner is still projected onto the picture.
    /// </summary>
    private const float WidestCone = 160f, ShadowNear = 0.15f;

    /// <summary>Of a spot's range: what stands farther off throws no shadow that one could see.</summary>
    private const float CasterShare = 0.6f;

    private readonly ShaderProgram caster = new("caster.vert", "caster.frag");
    /// <summary>
    /// Distance stands first because tuples sort by their first item; equal distances fall back to
    /// the light's index.
    /// </summary>
    private readonly List<(float Distance, int Light)> chosen = [];
    /// <summary>
    /// Indexed by tile, not by spot, as are the cones. Entries are made when a tile is first needed
    /// and then reused.
    /// </summary>
    private readonly VisibleModels[] casters = new VisibleModels[ViewData.MostSpots];
    private readonly Frustum[] cones = new Frustum[ViewData.MostSpots];
    private RenderTarget? map;
    private uint shadows;
    private int shadowCount;

    /// <summary>Describes the spots for the shaders and finds what stands in their light.</summary>
    public void Choose(Frame frame, in Frustum seen, Vector3 camera, float viewDistance, ref ViewData view)
    {
        chosen.Clear();
        ReadOnlySpan<LightView> lights = CollectionsMarshal.AsSpan(frame.Lights);
        for (int i = 0; i < lights.Length; i++)
        {
            float distance = Vector3.Distance(lights[i].Position, camera);
            // A squared length of 1e-4 is a colour of length 0.01: darker spots take up no place.
            bool isLit = lights[i].Kind == LightKind.Spot && lights[i].Color.LengthSquared() > 1e-4f;
            // The range is added because a far spot can still light something in view: with a view
            // of 50 and a range of 10, one at 59 stays and one at 60 goes.
            if (isLit && distance < viewDistance + lights[i].Range && seen.Touches(ReachOf(lights[i])))
                chosen.Add((distance, i));
        }

        chosen.Sort();
        // Spots beyond the limit are dropped, farthest first. Entries past the count aren't
        // cleared, so readers must stop at it.
        view.SpotCount = Math.Min(chosen.Count, ViewData.MostSpots);
        shadowCount = 0;
        for (int i = 0; i < view.SpotCount; i++)
        {
            ref readonly LightView light = ref lights[chosen[i].Light];
            // Measured to the near edge of the spot's reach: at distance 30 with range 12, it
            // counts as 18.
            bool hasShadow = light.CastsShadows && chosen[i].Distance - light.Range < frame.Scenery.ShadowDistance;
            // Must come before FindCasters, which raises the count. If the second of three spots
            // has no shadow, their tiles are 0, -1 and 1.
            view.Spots[i] = Describe(light, hasShadow ? shadowCount : -1, view.ViewProjection);
            if (hasShadow)
                FindCasters(frame, view.Spots[i].Matrix, light);
        }
    }

    /// <summary>Draws the shadow map, for as many spots as <see cref="Choose"/> found.</summary>
    public void DrawShadows(Frame frame, uint instanceBuffer, in ViewData view)
    {
        int size = Math.Clamp(frame.Scenery.ShadowSize, 64, 4096);
        // Runs even without shadows, so that there is a texture to bind at the end.
        Resize(size);
        if (shadowCount > 0)
        {
            map!.Bind();
            // Clearing ignores the viewport and so empties all tiles at once; inside the loop it
            // would wipe tiles already drawn.
            Gl.Clear(Gl.DepthBit);
            Gl.Enable(Gl.PolygonOffsetFill);
            // Pushes the stored depth back a little, more on steep surfaces, so that lit surfaces
            // don't shadow themselves.
            Gl.PolygonOffset(1.5f, 2f);
            for (int i = 0; i < view.SpotCount; i++)
            {
                int tile = view.Spots[i].Shadow;
                if (tile < 0)
                    continue;

                // At size 1024, tile 4 lands in column 1 and row 1, at (1024, 1024).
                Gl.Viewport(tile % Columns * size, tile / Columns * size, size, size);
                DrawCasters(frame, instanceBuffer, i, tile);
            }

            Gl.Disable(Gl.PolygonOffsetFill);
        }

        Gl.Bind(TextureUnit.SpotShadows, shadows);
    }

    public void Dispose()
    {
        caster.Dispose();
        map?.Dispose();
        if (shadows != 0)
            Gl.DeleteTexture(shadows);
    }

    /// <summary>A box around the cone.</summary>
    private static Bounds ReachOf(in LightView light)
    {
        float half = Math.Clamp(light.OuterAngle, 1f, WidestCone) * (MathF.PI / 360f);
        Vector3 end = light.Position + light.Forward * light.Range;
        // The radius of the cone's rim, added on every axis: range 10 and angle 60 give 10 * sin
        // 30° = 5.
        var side = new Vector3(light.Range * MathF.Sin(MathF.Min(half, MathF.PI / 2f)));
        return new Bounds(Vector3.Min(light.Position, end) - side, Vector3.Max(light.Position, end) + side);
    }

    private static ViewData.Spot Describe(in LightView light, int shadow, in Matrix4x4 eye)
    {
        const float degree = MathF.PI / 180f;
        Quaternion turn = Rotations.Look(light.Forward, Vector3.UnitY);
        Vector3 right = Vector3.Transform(Vector3.UnitX, turn);
        Vector3 up = Vector3.Transform(Vector3.UnitY, turn);
        // At least one degree, so that the outer cosine stays below 1 and the division by 1 -
        // outer holds.
        float angle = Math.Clamp(light.OuterAngle, 1f, WidestCone);
        float outer = MathF.Cos(angle / 2f * degree);
        float inner = MathF.Cos(Math.Clamp(light.InnerAngle, 0f, angle) / 2f * degree);
        // The matrix is 2% wider than the cone, which keeps the rim off the tile's edge; even 160
        // degrees becomes only 163.2. Color.W tells how much of the cone is fully bright: angles
        // 60 and 30 give about 0.25, and equal angles stop at 0.95.
        return new ViewData.Spot
        {
            Matrix = Projection.Of(light.Position, light.Forward, right, up, angle * 1.02f, 1f, ShadowNear, light.Range),
            Place = new Vector4(light.Position, light.Range),
            Axis = new Vector4(light.Forward, outer),
            Color = new Vector4(light.Color, Math.Min((1f - inner) / (1f - outer), 0.95f)),
            Seen = PartOfPicture(eye, light, right * MathF.Tan(angle / 2f * degree), up * MathF.Tan(angle / 2f * degree)),
            Shadow = shadow,
        };
    }

    /// <summary>Middle and half size of what a pyramid around the cone covers; all of it where that reaches behind the eye.</summary>
    private static Vector4 PartOfPicture(in Matrix4x4 eye, in LightView light, Vector3 right, Vector3 up)
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (int corner = 0; corner <= 4; corner++)
        {
            // Corners 0 to 3 take the signs (-,-), (+,-), (-,+) and (+,+) at the far end. Corner 4
            // is the tip, where length 0 cancels the ray.
            Vector3 ray = light.Forward + right * (corner % 2 * 2 - 1) + up * (corner / 2 * 2 - 1);
            Vector4 seen = Vector4.Transform(new Vector4(light.Position + (corner == 4 ? 0f : light.Range) * ray, 1f), eye);
            // Dividing by a depth near or below zero would throw the point far off or mirror it.
            // Half sizes of 2 more than cover the picture, which runs from -1 to 1.
            if (seen.W < ShadowNear)
                return new Vector4(0f, 0f, 2f, 2f);

            var place = new Vector2(seen.X, seen.Y) / seen.W;
            (min, max) = (Vector2.Min(min, place), Vector2.Max(max, place));
        }

        // From (-0.5, 0) to (0.1, 0.4) gives middle (-0.2, 0.2) and half size (0.3, 0.2). It isn't
        // cut at the picture's edge.
        return new Vector4((min + max) / 2f, (max.X - min.X) / 2f, (max.Y - min.Y) / 2f);
    }

    private void FindCasters(Frame frame, in Matrix4x4 cone, in LightView light)
    {
        cones[shadowCount] = new Frustum(cone);
        VisibleModels found = casters[shadowCount] ??= new VisibleModels(meshes, instances);
        found.FindCasters(frame, cones[shadowCount], light.Position, light.Range * CasterShare);
        // Raised last, since the lines above use it as the index of this tile.
        shadowCount++;
    }

    private void DrawCasters(Frame frame, uint instanceBuffer, int spot, int tile)
    {
        caster.Use();
        // The shader takes the spot's index, while casters and cones go by tile; the two differ
        // once an earlier spot has no shadow.
        caster.Set("uSpot", spot);
        VisibleModels found = casters[tile];
        ReadOnlySpan<ModelView> models = CollectionsMarshal.AsSpan(frame.Models);
        foreach ((_, int model) in found.Single)
            meshes[models[model].Mesh].Draw(models[model]);

        foreach (InstanceRun run in found.Runs)
            run.Mesh.Draw(instanceBuffer, run.First, run.Count);

        figures.DrawShadows(frame, cones[tile], spot);
    }

    private void Resize(int tile)
    {
        // Whole division: every spot has a tile only while the limit is a multiple of the columns.
        const int Rows = ViewData.MostSpots / Columns;
        // Both sides follow from the tile size, so the width alone tells a change. Without a map
        // the comparison is false and one is made.
        if (map?.Width == Columns * tile)
            return;

        map?.Dispose();
        if (shadows != 0)
            Gl.DeleteTexture(shadows);

        shadows = Textures.Shadow(Columns * tile, Rows * tile, Gl.Depth24, Gl.UnsignedInt);
        map = new RenderTarget(Columns * tile, Rows * tile, color: 0, shadows);
    }
}
