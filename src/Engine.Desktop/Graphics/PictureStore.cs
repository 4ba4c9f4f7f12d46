using System.Runtime.CompilerServices;

namespace Morvane.Engine.Desktop;

/// <summary>
/// Keeps the textures of each picture as long as the game holds the picture. They are made anew only when its size changes.
/// </summary>
internal sealed unsafe class PictureStore : IDisposable
{
    private readonly ConditionalWeakTable<RenderPicture, PictureTargets> known = [];
    private readonly List<(WeakReference<RenderPicture> Picture, PictureTargets Targets)> all = [];

    public PictureTargets this[RenderPicture picture] =>
        known.TryGetValue(picture, out PictureTargets? found) && Fits(found, picture) ? found : Renew(picture, found);

    /// <summary>A picture that has changed its size keeps what it shows: while it is frozen no camera draws it anew.</summary>
    public void Rescale(RenderPicture picture)
    {
        if (known.TryGetValue(picture, out PictureTargets? old) && !Fits(old, picture))
            Renew(picture, old, keepsContent: true);
    }

    /// <summary>Copies what one picture shows into another, in the other's size.</summary>
    public void Copy(RenderPicture from, RenderPicture to) => Copy(this[from].Final, this[to].Final);

    public void Dispose()
    {
        foreach ((_, PictureTargets targets) in all)
            targets.Dispose();

        all.Clear();
        known.Clear();
    }

    private static bool Fits(PictureTargets targets, RenderPicture picture) =>
        targets.Width == Math.Max(picture.Width, 1) && targets.Height == Math.Max(picture.Height, 1);

    private static void Copy(RenderTarget source, RenderTarget copy)
    {
        copy.Bind();
        source.BindForReading();
        Gl.BlitFramebuffer(
            0, 0, source.Width, source.Height, 0, 0, copy.Width, copy.Height, Gl.ColorBit, Gl.Linear);
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
    }

    private PictureTargets Renew(RenderPicture picture, PictureTargets? old, bool keepsContent = false)
    {
        var targets = new PictureTargets(Math.Max(picture.Width, 1), Math.Max(picture.Height, 1));
        if (keepsContent && old is not null)
            Copy(old.Final, targets.Final);

        Forget(old);
        known.AddOrUpdate(picture, targets);
        all.Add((new WeakReference<RenderPicture>(picture), targets));
        ForgetLost();
        return targets;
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
