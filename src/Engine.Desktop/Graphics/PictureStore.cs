using System.Runtime.CompilerServices;

namespace Morvane.Engine.Desktop;

/// <summary>
/// Keeps the textures of each picture as long as the game holds the picture. They are made anew only when its size changes.
/// </summary>
internal sealed unsafe class PictureStore : IDisposable
{
    private readonly ConditionalWeakTable<RenderPicture, PictureTargets> known = [];
    private readonly List<(WeakReference<RenderPicture> Picture, PictureTargets Targets)> all = [];

    public PictureTargets this[RenderPicture picture]
    {
        get
        {
            (int width, int height) = (Math.Max(picture.Width, 1), Math.Max(picture.Height, 1));
            if (known.TryGetValue(picture, out PictureTargets? found) && found.Width == width && found.Height == height)
                return found;

            Forget(found);
            found = new PictureTargets(width, height);
            known.AddOrUpdate(picture, found);
            all.Add((new WeakReference<RenderPicture>(picture), found));
            ForgetLost();
            return found;
        }
    }

    /// <summary>Copies what one picture shows into another, in the other's size.</summary>
    public void Copy(RenderPicture from, RenderPicture to)
    {
        (PictureTargets source, PictureTargets copy) = (this[from], this[to]);
        copy.Final.Bind();
        source.Final.BindForReading();
        Gl.BlitFramebuffer(
            0, 0, source.Width, source.Height, 0, 0, copy.Width, copy.Height, Gl.ColorBit, Gl.Linear);
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
    }

    public void Dispose()
    {
        foreach ((_, PictureTargets targets) in all)
            targets.Dispose();

        all.Clear();
        known.Clear();
    }

    private void Forget(PictureTargets? targets)
    {
        targets?.Dispose();
        all.RemoveAll(entry => entry.Targets == targets);
    }

    private void ForgetLost()
    {
        foreach ((WeakReference<RenderPicture> picture, PictureTargets targets) in all)
        {
            if (!picture.TryGetTarget(out _))
                targets.Dispose();
        }

        all.RemoveAll(static entry => !entry.Picture.TryGetTarget(out _));
    }
}
