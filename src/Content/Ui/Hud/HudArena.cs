using static Morvane.Content.HouseColors;

namespace Morvane.Content;

/// <summary>What the arena calls out, and who has won it.</summary>
internal static class HudArena
{
    public static void AddTo(SceneObject elements)
    {
        SceneObject call = elements.Element("Arena Call", 360f, 76f, 700f, 44f); // below the last bill
        call.Get<Rectangle>().Angle = -1f;
        Label text = call.Text(Lettering.Shout, 30f, "", 0f, 0f, 700f, 44f, AlignX.Center);
        text.WidthLimit = 380f;
        call.MoveWhole<ArenaMessageUI>(text, 0f, -220f).Text = text;

        SceneObject verdict = elements.Element("Arena Verdict", 360f, 250f, 700f, 60f);
        Label words = verdict.Text(Lettering.Shout, 40f, "", 0f, 0f, 700f, 60f, AlignX.Center);
        words.WidthLimit = 600f;
        SceneObject pictures = verdict.Fill("Pictures").Object;
        var win = verdict.MoveWhole<ArenaMessageWinUI>(words, 0f, 260f);
        (win.Text, win.kingObject, win.loserObject) = (words, AddKing(pictures), AddLoser(pictures));
    }

    private static SceneObject AddKing(SceneObject pictures)
    {
        SceneObject place = pictures.Area("King", 250f, -62f, 0f, 0f).Object;
        place.Get<Rectangle>().Scale = new Vector2(2.2f);
        SceneObject row = pictures.World.Templates[Kettles.DeadRow].Create(parent: place);
        row.Get<MenuPlayerListed>().forceCrown = true;
        return place;
    }

    /// <summary>A kettle without a lid, and the lid.</summary>
    private static SceneObject AddLoser(SceneObject pictures)
    {
        SceneObject loser = pictures.Area("Loser", 305f, -84f, 90f, 80f).Object;
        loser.Image("kettle", 40f, 36f, 74f, 66f).In(Steel).Turned(104f);
        loser.Image("kettle lid", 98f, 12f, 40f, 16f).In(Steel).Turned(-14f);
        return loser;
    }
}
