/*
 * Draws what one camera sees, step by step, into the textures of its picture. DrawView finds what
 * is visible, uploads the view and the instances, and then fills Surfaces, lights them into Scene,
 * and blends see-through things over that. A view laid over another keeps the glow of the first
 * and skips billows, particles and air. Finish turns Scene and Glow into the final picture, after
 * the last view of that picture. The steps hand OpenGL state on to each other, such as the depth
 * mask and the bound target, so their order matters.
 */
using System.Runtime.InteropServices;

namespace Morvane.Engine.Desktop;

internal sealed unsafe partial class Renderer
{
    /// <summary>
    /// An ambient colour of 0.6 becomes 0.36 as light and then 0.09 after AmbientShare.
    /// AirBrightness travels in the fourth part of the same vector.
    /// </summary>
    private const float AirBrightness = 0.004f, AmbientShare = 0.25f;

    private readonly ShaderProgram surface = new("model.vert", "surface.frag");
    private readonly ShaderProgram special = new("model.vert", "repeated.glsl+surface.frag", "WORLD_PLACE");
    private readonly ShaderProgram sky = new("model.vert", "sky.frag", "WORLD_PLACE");
    private readonly ShaderProgram light = new("screen.vert", "lighting.glsl+light.frag");
    /// <summary>
    /// The same sources as light, built with SLIDE. This is the variant that gets the inputs of
    /// SetSlide.
    /// </summary>
    private readonly ShaderProgram slideLight = new("screen.vert", "lighting.glsl+light.frag", "SLIDE");
    private readonly ShaderProgram mark = new("model.vert", "mark.frag");
    private readonly ShaderProgram seeThrough = new("model.vert", "lighting.glsl+repeated.glsl+seethrough.frag", "WORLD_PLACE");
    private readonly ShaderProgram air = new("screen.vert", "lighting.glsl+air.frag");
    private readonly ShaderProgram blur = new("screen.vert", "blur.frag");
    private readonly ShaderProgram post = new("screen.vert", "post.frag");

    /// <summary>Draws what one camera sees, if need be over the picture of the one before it.</summary>
    private void DrawView(Frame frame, CanvasFrame canvas, in CameraView camera, bool isOver)
    {
        // The store makes new textures here if the picture has changed its size, so the targets
        // are fetched anew for each view.
        PictureTargets targets = pictures[camera.Target];
        float aspect = targets.Width / (float)targets.Height;
        ViewData view = Describe(frame, camera, aspect, isOver);
        // Up is already scaled by the tangent of half the field of view, so this is the height of
        // a pixel at distance 1: about 0.00185 for 90 degrees and 1080 rows. Describe doesn't know
        // the target's height and leaves a 0.
        view.Forward.W = 2f * view.Up.Length() / targets.Height;
        var frustum = new Frustum(view.ViewProjection);

        instances.Clear();
        sight.Look(frame, camera, aspect);
        seen.FindSeen(frame, frustum, camera.Position, camera.Mask, sight);
        // An empty view on top would change nothing. The first view of a picture goes on even when
        // it sees nothing, since it has to replace the last frame's picture.
        if (isOver && seen.IsEmpty)
            return;

        grid.Update(frame, camera.Position, camera.Far);
        view.Grid = grid.Place;
        spots.Choose(frame, frustum, camera.Position, camera.Far, ref view);
        // Comes after the grid and the spots, which still fill in parts of the view, and before
        // the shadows, which already draw from the instance buffer.
        Upload(view);

        // The view before may have ended with blending on and depth writes off, so all of this is
        // set again.
        Gl.Disable(Gl.Blend);
        Gl.Enable(Gl.DepthTest);
        Gl.Enable(Gl.CullFace);
        Gl.FrontFace(Gl.Clockwise);
        // Equal depth must pass: DrawFaded draws the same surfaces twice and colours those that
        // match the depth of its first round.
        Gl.DepthFunc(Gl.LessEqual);
        // Clearing depth obeys this mask too. Were it still off from the last view, DrawSurfaces
        // would keep the old depth.
        Gl.DepthMask(1);
        spots.DrawShadows(frame, instanceBuffer, view);
        DrawSurfaces(frame, camera, frustum, targets);
        DrawLight(targets, NearestSlide(frame, camera.Position));
        particles.DrawBurns(frame);
        DrawSeeThrough(frame, camera, frustum, targets, isOver);
        if (!isOver)
        {
            DrawSmallThings(frame, canvas, camera, frustum, targets);
            DrawAir(targets);
        }

        DrawFaded(frame, camera, frustum, targets);
    }

    private ViewData Describe(Frame frame, in CameraView camera, float aspect, bool isOver)
    {
        Scenery scenery = frame.Scenery;
        // Half the height of the view at distance 1. Right and Up are scaled with it, so Forward
        // plus or minus both points to the corners of the picture.
        float height = MathF.Tan(camera.FieldOfView * (MathF.PI / 360f));
        (float near, float far) = (camera.Near, camera.Far);
        // At least 0.01, so that a fog that ends where it starts doesn't divide by zero.
        float fogWay = MathF.Max(scenery.FogEnd - scenery.FogStart, 0.01f);
        // DepthRange holds 1 / near and 1 / near - 1 / far: 10 and 9.99 for 0.1 and 100. FogRange
        // makes distance * X - Y run from 0 to 1: a fog from 10 to 60 gives 0.02 and 0.2, so
        // distance 35 gives 0.5. Without fog both are 0. The time starts again at 3600, since a
        // float loses its fine steps as it grows.
        return new ViewData
        {
            ViewProjection = Projection.Of(
                camera.Position, camera.Forward, camera.Right, camera.Up, camera.FieldOfView, aspect, near, far),
            Camera = new Vector4(camera.Position, (float)(frame.Time % 3600.0)),
            Forward = new Vector4(camera.Forward, 0f),
            Right = new Vector4(camera.Right * (height * aspect), 0f),
            Up = new Vector4(camera.Up * height, 0f),
            DepthRange = new Vector4(1f / near, (far - near) / (far * near), 0f, 0f),
            Fog = ToLight(scenery.FogColor),
            FogRange = scenery.HasFog ? new Vector4(1f / fogWay, scenery.FogStart / fogWay, 0f, 0f) : default,
            Ambient = new Vector4(ToLight(scenery.Ambient).AsVector3() * AmbientShare, AirBrightness),
            Storey = new Vector4(0f, 1f / BakedLamp.StoreyHeight, 0f, 0f),
            Background = ToLight(camera.Background),
            Gust = scenery.Gust.At(frame.Time),
            GustStrength = new Vector4(scenery.Gust.StrengthAt(frame.Time)),
            IsOverlay = isOver ? 1 : 0,
        };
    }

    /// <summary>Colours are stored as the eye sees them, light adds up in a straight line.</summary>
    private static Vector4 ToLight(Color color) => new(color.Rgb * color.Rgb, color.A);

    private void Upload(in ViewData view)
    {
        // BufferSubData overwrites a store that must already be large enough for ViewData. Its
        // fields are copied byte by byte, so their order and padding have to match the block in
        // the shaders.
        Gl.BindBuffer(Gl.UniformBuffer, viewBlock);
        fixed (ViewData* data = &view)
            Gl.BufferSubData(Gl.UniformBuffer, 0, sizeof(ViewData), data);

        Gl.BindBufferBase(Gl.UniformBuffer, UniformBlocks.View, viewBlock);
        Gl.Stream(Gl.ArrayBuffer, instanceBuffer, CollectionsMarshal.AsSpan(instances));
    }

    private void DrawSurfaces(Frame frame, in CameraView camera, in Frustum frustum, PictureTargets targets)
    {
        targets.Surfaces.Bind();
        Gl.ClearColor(0f, 0f, 0f, 0f);
        Gl.Clear(Gl.ColorBit | Gl.DepthBit);
        surface.Use();
        ReadOnlySpan<ModelView> models = CollectionsMarshal.AsSpan(frame.Models);
        foreach ((_, int number) in seen.Single)
            meshes[models[number].Mesh].Draw(models[number]);

        // First and Count refer to the instances that Upload has streamed, so the buffer must not
        // be refilled before this.
        foreach (InstanceRun run in seen.Runs)
            run.Mesh.Draw(instanceBuffer, run.First, run.Count);

        // These need inputs of their own, set anew before each draw, and so can't share a call as
        // the runs do.
        special.Use();
        foreach ((_, int number) in seen.Special)
        {
            ref readonly ModelView model = ref models[number];
            materials.Set(special, model.Material);
            special.Set("uDissolves", new Vector4(model.DissolvesWithin));
            meshes[model.Mesh].Draw(model);
        }

        DrawSkies(frame.Scenery.Sky, models);
        figures.DrawGroundShadows(frame, frustum);
        figures.Draw(frame, frustum, camera.Position, camera.Mask);
    }

    private void DrawSkies(in Sky night, ReadOnlySpan<ModelView> models)
    {
        if (seen.Skies.Count == 0)
            return;

        sky.Use();
        sky.Set("uHaze", ToLight(night.Haze) with { W = night.IsWooded ? 1f : 0f });
        sky.Set("uNorthernLights", ToLight(night.NorthernLights));
        sky.Set("uMoon", ToLight(night.Moon));
        foreach (int number in seen.Skies)
            meshes[models[number].Mesh].Draw(models[number]);
    }

    private static Slide? NearestSlide(Frame frame, Vector3 eye)
    {
        // One slide at most lights a view. Of two at the same distance the earlier in the list
        // stays, and without slides the result is null.
        Slide? nearest = null;
        foreach (Slide slide in frame.Slides)
        {
            if (nearest is null || Distance(slide) < Distance(nearest))
                nearest = slide;
        }

        return nearest;

        float Distance(Slide slide) => Vector3.DistanceSquared(slide.Transform.Position, eye);
    }

    private void SetSlide(Slide slide)
    {
        Transform place = slide.Transform;
        slideLight.Set("uSlideFrom", new Vector4(place.Position, slide.Range));
        slideLight.Set("uSlideAhead", new Vector4(place.Forward, slide.Layer));
        // Divided by the spread, so that a dot product with it measures in spreads: with a spread
        // of 0.5, a point 0.5 to the right gives 1. The fourth parts of these vectors carry range,
        // layer and brightness.
        slideLight.Set("uSlideRight", new Vector4(place.Right / slide.Spread.X, slide.Brightness));
        slideLight.Set("uSlideUp", new Vector4(place.Up / slide.Spread.Y, 0f));
        slideLight.Set("uSlidePart", slide.Part);
    }

    private void DrawLight(PictureTargets targets, Slide? slide)
    {
        Gl.Disable(Gl.DepthTest);
        Gl.Disable(Gl.CullFace);
        // Stays off for the steps that follow, which test against the depth of the surfaces; those
        // that need to write it switch it on for themselves.
        Gl.DepthMask(0);
        // This target has no depth of its own, so the shader may read the depth of Surfaces while
        // it draws here.
        targets.Scene.Bind();
        Gl.Bind(TextureUnit.Albedo, targets.Surfaces.Colors[0]);
        Gl.Bind(TextureUnit.Normal, targets.Surfaces.Colors[1]);
        Gl.Bind(TextureUnit.Depth, targets.Surfaces.Depth);
        if (slide is null)
        {
            Cover(light);
            return;
        }

        // The program must be in use before SetSlide, which sets its uniforms.
        slideLight.Use();
        SetSlide(slide);
        Cover(slideLight);
    }

    private void DrawSeeThrough(Frame frame, in CameraView camera, in Frustum frustum, PictureTargets targets, bool isOver)
    {
        // Joins the colour of Scene with the depth of Surfaces, so what is drawn now lands on the
        // lit picture and is still hidden by what stands before it.
        targets.SeeThrough.Bind();
        Gl.Enable(Gl.DepthTest);
        Gl.Enable(Gl.CullFace);
        Gl.Enable(Gl.Blend);
        ReadOnlySpan<ModelView> models = CollectionsMarshal.AsSpan(frame.Models);
        // Marks multiply what is there, so white leaves it alone and black blots it out.
        Gl.BlendFunc(Gl.TargetColor, Gl.Zero);
        mark.Use();
        foreach (int number in seen.Marks)
            meshes[models[number].Mesh].Draw(models[number]);

        // Colours come already multiplied by their alpha. 0.3 over 0.5 gives 0.8 at alpha 0, which
        // is pure glow, and 0.3 at alpha 1, which covers.
        Gl.BlendFunc(Gl.One, Gl.OneMinusSourceAlpha);
        figures.DrawOutlines(frame, frustum, camera.Position, camera.Mask);
        Gl.Disable(Gl.CullFace);
        if (!isOver)
            particles.DrawBillows(frame, camera.Position);

        if (seen.SeeThrough.Count > 0)
        {
            seeThrough.Use();
            foreach ((_, int number) in seen.SeeThrough)
            {
                materials.Set(seeThrough, models[number].Material, models[number].Opacity);
                Gl.DepthMask(models[number].Material.IsSolidColor ? (byte)1 : (byte)0); // hides signs and sparks, which follow
                meshes[models[number].Mesh].Draw(models[number]);
            }

            // The last model may have left depth writes on, and bands must not write any.
            Gl.DepthMask(0);
        }

        particles.DrawBands(frame, camera.Mask, materials);
    }

    /// <summary>Who stands right before the eyes comes last, for his depth would hide what shows through him.</summary>
    private void DrawFaded(Frame frame, in CameraView camera, in Frustum frustum, PictureTargets targets)
    {
        // Unless some figure is partly faded, nothing here is drawn, the models in seen.Faded
        // included.
        if (!frame.Figures.Exists(static figure => figure.Opacity is > 0f and < 1f))
            return;

        // DrawAir has bound other targets and switched off blending and the depth test, so
        // everything is set again. The glow is made by then, and what is drawn here adds nothing
        // to it.
        targets.SeeThrough.Bind();
        Gl.Enable(Gl.DepthTest);
        Gl.Enable(Gl.CullFace);
        Gl.Enable(Gl.Blend);
        Gl.BlendFunc(Gl.One, Gl.OneMinusSourceAlpha);
        ReadOnlySpan<ModelView> models = CollectionsMarshal.AsSpan(frame.Models);
        // The first round writes depth without colour, the second colour without depth. So just
        // the nearest surface is blended, and no inner or far side shines through. The last round
        // leaves colours on and depth writes off.
        for (byte isColored = 0; isColored < 2; isColored++)
        {
            Gl.ColorMask(isColored, isColored, isColored, isColored);
            Gl.DepthMask((byte)(1 - isColored));
            figures.DrawSeeThrough(frame, frustum, camera.Mask);
            // Inside the loop, because drawing the figures may have put another program in use.
            if (seen.Faded.Count > 0)
                seeThrough.Use();

            foreach (int number in seen.Faded)
            {
                materials.Set(seeThrough, models[number].Material, models[number].Opacity);
                meshes[models[number].Mesh].Draw(models[number]);
            }
        }
    }

    private void DrawSmallThings(
        Frame frame, CanvasFrame canvas, in CameraView camera, in Frustum frustum, PictureTargets targets)
    {
        foreach ((Placement place, Vector2 size, List<Quad> quads) in canvas.World)
        {
            // Half the diagonal in world units, taken along each axis, so the box holds the canvas
            // however it is turned: 300 x 400 at 0.01 a unit reaches 2.5 each way.
            var reach = new Vector3(size.Length() * place.UnitSize / 2f);
            var box = new Bounds(place.Middle - reach, place.Middle + reach);
            if (frustum.Touches(box) && sight.Shows(box))
                canvases.DrawInWorld(canvas, place, size, quads);
        }

        particles.Draw(frame, camera, targets.Height);
    }

    /// <summary>Light in the air, and the glow of what is too bright.</summary>
    private void DrawAir(PictureTargets targets)
    {
        // Each step here replaces the whole target, so nothing may be blended with old content or
        // rejected by depth.
        Gl.Disable(Gl.Blend);
        Gl.Disable(Gl.DepthTest);
        Gl.Bind(TextureUnit.Scene, targets.Scene.Colors[0]);
        targets.Glow.Bind();
        Cover(air);

        // Twice, so that small bright things glow round, not square.
        foreach (float spread in (ReadOnlySpan<float>)[1.4f, 2.2f])
        {
            // Sideways into Blurred, then up and down back into Glow, since a pass can't read the
            // texture it draws into. The result thus ends in Glow, where Finish expects it. The
            // spread counts texels: 1.4 over a width of 384 is a step of about 0.0036.
            Blur(targets.Glow, targets.Blurred, spread / targets.Glow.Width, 0f);
            Blur(targets.Blurred, targets.Glow, 0f, spread / targets.Glow.Height);
        }
    }

    /// <summary>The faults of the camera, once all that share a picture have drawn.</summary>
    private void Finish(Frame frame, CanvasFrame canvas, in CameraView camera)
    {
        PictureTargets targets = pictures[camera.Target];
        bool isMain = camera.Target == frame.Scenery.Picture;
        Gl.Disable(Gl.Blend);
        Gl.Disable(Gl.DepthTest);
        Gl.Disable(Gl.CullFace);
        Gl.Bind(TextureUnit.Scene, targets.Scene.Colors[0]);
        Gl.Bind(TextureUnit.Glow, targets.Glow.Colors[0]);
        targets.Final.Bind();
        Scenery faults = frame.Scenery;
        post.Use();
        // Pictures other than the main one get no faults, a bloom of 1 and no backdrop.
        post.Set("uFaults", isMain ? new Vector4(faults.Grain, faults.Fringe, faults.Vignette, faults.Glitch) : default);
        // The brightness goes in as its inverse: 2 becomes 0.5, and the floor of 0.1 caps the
        // result at 10.
        post.Set("uStrength", new Vector4(isMain ? faults.Bloom : 1f, 1f / MathF.Max(faults.Brightness, 0.1f), 0f, 0f));
        Cover(post);
        // Drawn after the post shader into the same target, so the backdrop is free of the
        // camera's faults.
        if (isMain)
            canvases.DrawScreen(canvas, canvas.Backdrop, targets.Width, targets.Height);
    }

    private void Blur(RenderTarget from, RenderTarget to, float x, float y)
    {
        Gl.Bind(TextureUnit.Scene, from.Colors[0]);
        to.Bind();
        blur.Use();
        blur.Set("uStep", new Vector4(x, y, 0f, 0f));
        Cover(blur);
    }

    /// <summary>Runs a shader over the whole bound target.</summary>
    private void Cover(ShaderProgram shader)
    {
        shader.Use();
        // OpenGL's core profile wants a vertex array even for a draw without inputs. The shader
        // has to place the three corners from their index, and one triangle large enough covers
        // the target without a seam.
        Gl.BindVertexArray(noVertices);
        Gl.DrawArrays(Gl.Triangles, 0, 3);
    }
}
