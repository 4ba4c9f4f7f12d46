namespace Morvane.Content;

/// <summary>What the camera prints on its footage, and the tape that can run back.</summary>
internal static class Tapes
{
    private const float Size = 9f, Line = 12f, Margin = 10f, Low = 7f;

    private static readonly Color ink = new(1f, 0.97f, 0.88f, 0.5f);

    public static void Build(SceneObject main)
    {
        SceneObject tape = main.Child("Tape");
        tape.MakeCanvas(CanvasOrder.Overlays);
        var rewind = tape.Add<RewindEffect>();
        Sounds.Fill(rewind);
        rewind.PlayerTransfrom = main.Child("Player Rig").Child("Controller").Transform;
        rewind.RenderTextureMain = main.Child("Picture").Get<RenderTextureMain>().overlayRawImage;
        rewind.RewindEffectUI = tape.Fill("Pictures").Object;
        rewind.RewindEffectUI.Add<Picture>();
        rewind.RewindLines = tape.Fill("Lines").Object;
        Picture lines = rewind.RewindLines.Add<Picture>();
        (lines.Sprite, lines.Color) = (TapeMarks.Lines, Color.White.WithAlpha(0.55f));
        rewind.RewindLines.Add<RewindTexture>().image = lines;

        SceneObject print = tape.Fill("Print").Object;
        Label running = AddText(print, 24f, AlignX.Left);
        Label date = AddText(print, CanvasWorld.Width - Margin - 160f, AlignX.Right);
        Label clock = AddText(print, CanvasWorld.Width - Margin - 160f, AlignX.Right, Line);
        var timecode = rewind.Timecode = print.Add<Timecode>();
        (timecode.RewindEffect, timecode.textMesh) = (rewind, running);
        timecode.time = print.Add<CurrentTime>();
        timecode.time.textMesh = clock;
        timecode.date = AddCalendar(print, date);
        AddIcons(print, rewind);
    }

    private static Date AddCalendar(SceneObject print, Label text)
    {
        var date = print.Add<Date>();
        (date.textMesh, date.yearMin, date.yearMax) = (text, 1987, 1996);
        date.Months = ["JAN ", "FEB ", "MAR ", "APR ", "MAY ", "JUN ", "JUL ", "AUG ", "SEP ", "OCT ", "NOV ", "DEC ", "NEVER "];
        date.Days = [31, 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31, 31];
        return date;
    }

    private static void AddIcons(SceneObject print, RewindEffect rewind)
    {
        var state = print.Add<OverlayState>();
        state.RewindEffect = rewind;
        state.Play = print.Fill("Play").Object;
        AddIcon(state.Play, TapeMarks.Play, 16f, 0f);
        state.Stop = print.Fill("Stop").Object;
        AddIcon(state.Stop, PictureAtlas.Plain, 16f, 0f);
        state.Rewind = print.Fill("Rewind").Object;
        AddIcon(state.Rewind, TapeMarks.Play, 13f, 180f);
        AddIcon(state.Rewind, TapeMarks.Play, 18f, 180f);
    }

    private static void AddIcon(SceneObject icon, string sprite, float x, float angle) =>
        icon.Image(sprite, x, Low + Line / 2f, 6.5f, 6.5f).Turned(angle).Color = ink;

    private static Label AddText(SceneObject print, float x, AlignX align, float up = 0f)
    {
        Label text = print.Text(Lettering.Typed, Size, "", x, Low + up, 160f, Line, align);
        text.Color = ink;
        return text;
    }
}
