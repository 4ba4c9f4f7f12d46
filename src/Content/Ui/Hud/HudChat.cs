using static Morvane.Content.HouseColors;

namespace Morvane.Content;

/// <summary>A strip of paper for what one types, and where the words of others are read.</summary>
internal static class HudChat
{
    public static void AddTo(SceneObject elements)
    {
        AddStrip(elements);
        AddOwnWords(elements);
        AddSpectatedWords(elements);
        AddMutedSign(elements);
    }

    private static void AddMutedSign(SceneObject elements)
    {
        SceneObject element = elements.Element("Microphone", 27f, 37f, 34f, 34f);
        var sign = element.Add<MutedSign>();
        sign.sign = element.Get<Rectangle>();
        sign.sign.Opacity = 0f;
        sign.steam = element.Image("steam", 38f, 34f).In(White, 0f);
        element.Image("spout", 17f, 17f);
        SceneObject plug = element.Area("Plug", 0f, 0f, 34f, 34f).Object;
        plug.Image("cork", 26f, 24.5f);
        sign.reason = plug.Text(Lettering.Small, 8f, "", 36f, 12f, 170f, 10f);
        sign.reason.WidthLimit = 248f; // there the pockets begin
        sign.cork = plug.Get<Rectangle>();
    }

    private static void AddStrip(SceneObject elements)
    {
        SceneObject element = elements.Element("Chat", 360f, 137f, 300f, 22f);
        element.Get<Rectangle>().Angle = -0.6f;
        SceneObject strip = element.Fill("Strip").Object;
        strip.Shade(0.5f);
        Picture paper = strip.Cover("paper").In(0x3B332D); // carbon paper: on white the colours of the letters would be lost
        paper.BorderScale = 0.4f;
        strip.Image("tape", 4f, 12f, 34f, 13f).In(0xF0E3C0, 0.85f).Turned(82f);
        Label text = element.Text(Lettering.Typed.In(Cream), 12.5f, "", 20f, 2f, 268f, 18f);
        var chat = element.MoveWhole<ChatUI>(text, 0f, -220f);
        (chat.chatText, text.WidthLimit) = (text, 268f);
    }

    private static void AddOwnWords(SceneObject elements)
    {
        SceneObject element = elements.Element("Own Words", 360f, 112f, 300f, 18f);
        Label text = element.Text(Lettering.Spoken, 16f, "", 0f, 0f, 300f, 18f, AlignX.Center);
        element.MoveWhole<LobbyChatUI>(text, 0f, -200f).isGameplay = true;
    }

    private static void AddSpectatedWords(SceneObject elements)
    {
        SceneObject element = elements.Element("Words of the Watched", 360f, 92f, 300f, 22f);
        Label text = element.Text(Lettering.Spoken, 22f, "", 0f, 0f, 300f, 22f, AlignX.Center);
        var words = element.MoveWhole<LobbyChatUI>(text, 0f, -200f);
        words.isSpectate = true;
    }
}
