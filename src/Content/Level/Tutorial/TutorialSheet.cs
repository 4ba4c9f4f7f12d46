using static Morvane.Content.HouseColors;

namespace Morvane.Content;

/// <summary>The sheet on which the tutorial and the tips are acted out, with their words and a bar below it.</summary>
internal static class TutorialSheet
{
    private const float Width = 176f, Height = 170f, Words = 60f;

    public static void AddTo(SceneObject elements)
    {
        SceneObject element = elements.Element("Tutorial", 626f, 163f, Width, Height);
        Rectangle hint = element.Area("Above", 8f, Height, Width - 16f, 0f).Object.Area("Hint", 0f, 0f, Width - 16f, 72f);
        hint.Pivot = new Vector2(0f, 0.5f);
        hint.Object.Cover("paper").In(Yellow).BorderScale = 0.4f;
        Label hintText = hint.Object.Text(Lettering.Typed, 9.5f, "", 7f, 22f, Width - 30f, 47f, AlignX.Center); // above the tapes
        hintText.Wraps = true;

        SceneObject picture = element.Area("Picture", 0f, Words - 4f, Width, Height - Words + 4f).Object;
        picture.Get<Rectangle>().Pivot = new Vector2(0.5f, 0f);
        picture.Get<Rectangle>().Position = new Vector2(Width / 2f, Words - 4f);
        AddSheet(picture);
        PaperPuppet puppet = PaperStage.AddTo(picture.Fill("Stage").Object, Width - 10f, Height - Words - 6f);

        SceneObject strip = element.Area("Words", 2f, 0f, Width - 4f, Words).Object;
        strip.Shade(0.5f);
        strip.Cover("paper").BorderScale = 0.5f;
        Label text = strip.Text(Lettering.Typed, 11f, "", 7f, 14f, Width - 18f, Words - 18f, AlignX.Center);
        text.Wraps = true;
        SceneObject track = strip.Area("Track", 10f, 5f, Width - 24f, 6f).Object;
        track.Cover("").In(Dark, 0.35f);
        Rectangle bar = track.Fill("Bar");
        bar.Pivot = new Vector2(0f, 0.5f);
        bar.Object.Cover("").In(Red);

        var panel = element.MoveWhole<TutorialUI>(text, 200f, 0f);
        (panel.Text, panel.track, panel.progressBar, panel.videoPlayer) = (text, track, bar, puppet);
        panel.videoTransform = panel.videoImage = picture.Get<Rectangle>();
        (panel.dummyText, panel.dummyTextTransform) = (hintText, hint);
        panel.scaleInCurve = Curves.Pop;
        Sounds.Fill(panel);
    }

    private static void AddSheet(SceneObject picture)
    {
        picture.Shade(0.6f);
        picture.Cover("paper").BorderScale = 0.6f;
        picture.Image("tape", 26f, Height - Words + 2f, 44f, 15f).In(0xF0E3C0, 0.85f).Turned(28f);
        picture.Image("tape", Width - 24f, Height - Words + 2f, 44f, 15f).In(0xF0E3C0, 0.85f).Turned(-24f);
    }
}
