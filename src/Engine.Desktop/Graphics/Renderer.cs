/*
 * Turns a frame into pictures, one for each camera target, and then shows the result in the
 * window. Draw brings lamps and sight up to date through Follow, uploads the figures, binds the
 * layered textures and runs the cameras in list order. Cameras with the same target build on one
 * picture, which is finished after the last of them; copies between pictures come at the end. Show
 * then puts the game's picture and the canvases into the window, so it relies on an earlier Draw.
 */
namespace Morvane.Engine.Desktop;

/// <summary>
/// Draws what a frame holds: shadows of spots; surfaces; their light, once a pixel; stains and see-through things; light
/// in the air; the camera's faults. All of it in small pictures, which canvases and the window show.
/// </summary>
internal sealed unsafe partial class Renderer : IDisposable
{
    private readonly MeshStore meshes = new();
    private readonly PictureStore pictures = new();
    private readonly LampStore lamps = new();
    private readonly EnclosureSight sight = new();
    private readonly LampGrid grid;
    private readonly SpotPass spots;
    private readonly FigurePass figures;
    private readonly ParticlePass particles;
    private readonly CanvasPass canvases;
    private readonly MaterialInputs materials;
    /// <summary>
    /// Handed as one object to the spot pass, which gives it on to its caster lists, and to the
    /// visible models. It must stay the same list, or they would no longer share it.
    /// </summary>
    private readonly List<Instance> instances = [];
    private readonly VisibleModels seen;
    private readonly uint viewBlock = Gl.NewBuffer();
    private readonly uint instanceBuffer = Gl.NewBuffer();
    private readonly uint noVertices = Gl.NewVertexArray();
    private readonly uint colors;
    private readonly uint slopes;
    private readonly uint grain;

    /// <summary>A canvas that has once shown the game's picture also decides when to hide it.</summary>
    private bool isShownByCanvas;

    public Renderer(Artwork artwork)
    {
        grid = new LampGrid(lamps);
        SurfaceSheet sheet = artwork.TakeSurfaces();
        figures = new FigurePass(noVertices, sheet.WearLayer);
        spots = new SpotPass(meshes, figures, instances);
        particles = new ParticlePass();
        canvases = new CanvasPass(artwork, pictures);
        materials = new MaterialInputs(artwork.Pictures, canvases);
        seen = new VisibleModels(meshes, instances);

        // Set writes to whichever program is in use, so Use must come first. The program keeps the
        // value, so once is enough.
        surface.Use();
        surface.Set("uClothLayer", sheet.ClothLayer);
        colors = Textures.Layers(sheet.Colors, Gl.Rgba8, Gl.Rgba);
        slopes = Textures.Layers(sheet.Slopes, Gl.Rg8, Gl.Rg);
        grain = Textures.Layers(sheet.Grain, Gl.Rgba8, Gl.Rgba, Gl.LinearMipmapNearest); // fades out before
        // Only reserves room for one ViewData; the content is undefined until something writes it.
        Gl.BindBuffer(Gl.UniformBuffer, viewBlock);
        Gl.BufferData(Gl.UniformBuffer, sizeof(ViewData), null, Gl.DynamicDraw);
    }

    /// <summary>Learns of what has changed, without drawing it: a frame tells only once which doors are shut.</summary>
    public void Follow(Frame frame)
    {
        lamps.Update(frame);
        // A frame without blockers leaves the sight as an earlier frame set it.
        if (frame.HasBlockers)
            sight.FindShutOpenings(frame);
    }

    /// <summary>Draws every camera of the frame into its picture.</summary>
    public void Draw(Frame frame, CanvasFrame canvas)
    {
        pictures.Rescale(frame.Scenery.Picture);
        meshes.BeginFrame();
        Follow(frame);
        figures.Upload(frame);
        Gl.Bind(TextureUnit.Colors, colors, Gl.Texture2DArray);
        Gl.Bind(TextureUnit.Slopes, slopes, Gl.Texture2DArray);
        Gl.Bind(TextureUnit.Grain, grain, Gl.Texture2DArray);
        for (int i = 0; i < frame.Cameras.Count; i++)
        {
            CameraView camera = frame.Cameras[i];
            // An overlay that comes first on its target is drawn like a plain camera. With targets
            // A, B, A and the last two being overlays, only the third is drawn over something; B
            // is finished after the second, A after the third.
            DrawView(frame, canvas, camera, isOver: camera.IsOverlay && WasDrawnBefore(frame, i));
            if (IsLastOfPicture(frame, i))
                Finish(frame, canvas, camera);
        }

        // Waits for all cameras, so that the sources are finished. Copies run in list order, so a
        // later one can read what an earlier one wrote.
        foreach ((RenderPicture from, RenderPicture to) in frame.Copies)
            pictures.Copy(from, to);
    }

    /// <summary>Shows the game's picture and all canvases in the window.</summary>
    public void Show(Frame frame, CanvasFrame canvas, int width, int height)
    {
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
        Gl.Viewport(0, 0, width, height);
        Gl.ClearColor(0f, 0f, 0f, 1f);
        Gl.Clear(Gl.ColorBit);
        // Goes only from false to true: later frames skip the copy even if no canvas holds the
        // picture, and black stays behind the canvases.
        isShownByCanvas |= canvas.Sources.Contains(frame.Scenery.Picture);
        if (!isShownByCanvas)
            CopyToWindow(pictures[frame.Scenery.Picture], width, height);

        canvases.DrawScreen(canvas, canvas.Screen, width, height);
    }

    public void Dispose()
    {
        IDisposable[] parts =
        [
            meshes, pictures, grid, spots, figures, particles, canvases, surface, special, sky, light, slideLight, mark, seeThrough, air,
            blur, post,
        ];
        foreach (IDisposable part in parts)
            part.Dispose();

        foreach (uint texture in (ReadOnlySpan<uint>)[colors, slopes, grain])
            Gl.DeleteTexture(texture);

        foreach (uint buffer in (ReadOnlySpan<uint>)[viewBlock, instanceBuffer])
            Gl.DeleteBuffer(buffer);

        Gl.DeleteVertexArray(noVertices);
    }

    /// <summary>
    /// Centres the picture and leaves the cleared black as bars: 562 rows shown in a window of 800
    /// start at 119.
    /// </summary>
    private static void CopyToWindow(PictureTargets picture, int width, int height)
    {
        (int shownWidth, int shownHeight) = CanvasFrame.FitInto(width, height);
        (int x, int y) = ((width - shownWidth) / 2, (height - shownHeight) / 2);
        picture.Final.BindForReading();
        Gl.BlitFramebuffer(
            0, 0, picture.Width, picture.Height, x, y, x + shownWidth, y + shownHeight, Gl.ColorBit, Gl.Nearest);
        // Resets the reading side only; the canvases still draw into the window that Show has
        // bound.
        Gl.BindFramebuffer(Gl.ReadFramebuffer, 0);
    }

    private static bool WasDrawnBefore(Frame frame, int camera)
    {
        for (int i = 0; i < camera; i++)
        {
            if (frame.Cameras[i].Target == frame.Cameras[camera].Target)
                return true;
        }

        return false;
    }

    /// <summary>
    /// True for just one camera of each target, so no picture is finished twice.
    /// </summary>
    private static bool IsLastOfPicture(Frame frame, int camera)
    {
        for (int i = camera + 1; i < frame.Cameras.Count; i++)
        {
            if (frame.Cameras[i].Target == frame.Cameras[camera].Target)
                return false;
        }

        return true;
    }
}
