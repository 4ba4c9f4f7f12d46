using static Morvane.TruckScreenText;

namespace Morvane.Content;

/// <summary>What the head office has to say, by the kind of place in which the truck stands.</summary>
internal static class TruckTalk
{
    private const string PlayersWords = "[hitroad]";

    /// <summary>They have read them while they held the screen: nobody waits for them again.</summary>
    private static TextLine PlayersLine => Line(PlayersWords).Types(0.01f).Lasts(0.4f);

    public static void Fill(TruckScreenText screen, ScreenType type, TruckScreenOpen? partition)
    {
        screen.screenType = type;
        switch (type)
        {
            case ScreenType.TruckLobbyScreen: FillLobby(screen, partition!); break;
            case ScreenType.TruckShopScreen: FillShop(screen); break;
            default: FillLevel(screen); break;
        }

        // Who only comes by is soon off again. Whoever has asked for something looks at it, and the truck leaves at the end of the answer.
        foreach (TextLine line in screen.pages.Where(static page => !IsAnswer(page)).SelectMany(static page => page.textLines))
            line.Types(0.02f);

        foreach (TextPages page in screen.pages.Skip(1))
            page.textLines[0].onLineStart += screen.PageTransitionEffect;
    }

    private static void FillLevel(TruckScreenText screen)
    {
        screen.chatMessageString = "All done here. Can we go? {truck}";
        screen.onChatMessage += screen.ChatMessageLevel;
        screen.pages =
        [
            Page(
                Line("Bring out [bill].").Lasts(3f), // the one sentence that all must have read
                Line("The extraction point opens when you step out."),
                Line("When all is paid, hold this screen.")),
            Page(PlayersLine, Line("No. Not all is paid yet. {fedup}", "Not yet. First the bill, then the road.")),
            Page(
                PlayersLine.Lasts(1f), // the door falls meanwhile
                Line("Paid in full. Here are your receipts. {heart}", "Paid in full. Mind the receipts. {:D}")
                    .Lasts(2f).Then(screen.GotoNextLevel)),
            Page(PlayersLine, Line("[allplayerintruck]").Then(screen.SelfDestructPlayersOutsideTruck)),
        ];
        screen.pages[0].textLines[1].onLineStart += screen.ArrowPointAtGoal;
    }

    private static void FillLobby(TruckScreenText screen, TruckScreenOpen partition)
    {
        screen.chatMessageString = "Are we there yet?";
        screen.onChatMessage += screen.ChatMessageLobby;
        screen.pages =
        [
            Page(Line("Nice work. The next address is loaded."), Line("Hold the screen when you are ready.")),
            Page(Line("That went badly."), Line("Two lives left.")),
            Page(Line("That went badly."), Line("One life left.")),
            Page(Line("That went badly."), Line("No lives left.")),
            Page(PlayersLine, Arrival()),
            Page(
                Line("Nice work. Hold the screen if you can't wait."),
                Line("Next stop in 30 seconds.").Lasts(9.5f),
                Line("Next stop in 20 seconds.").Lasts(9.5f),
                Line("Next stop in 10 seconds.").Lasts(9.5f).Then(screen.PlayerChatBoxStateUpdateToLockedStartingTruck),
                Arrival()),
        ];

        TextLine Arrival() => Line("Next stop. {heart}").Then(screen.EngineStartSound).Then(partition.TruckScreenOpenStart);
    }

    private static void FillShop(TruckScreenText screen)
    {
        screen.chatMessageString = "All done here. Can we go? {truck}";
        screen.onChatMessage += screen.ChatMessageShop;
        screen.pages =
        [
            Page(
                Line("Used goods: each has its own price. {eyes}"),
                Line("Try it. Then pay for it. {shoppingcart}")),
            Page(PlayersLine, Line("That is not enough.")),
            Page(PlayersLine, Line("Come back soon.").Then(screen.ShopCompleted)),
            Page(Line("That was not on the bill. {thief}"), Line("Duck.")),
            Page(PlayersLine, Line("[allplayerintruck]").Then(screen.SelfDestructPlayersOutsideTruck)),
            Page(Line("Somebody is outside, so I wait. {eyes}"), Line("Hold this screen when you are ready.")),
        ];
    }

    private static bool IsAnswer(TextPages page) => page.textLines[0].textLines[0] == PlayersWords;

    private static TextPages Page(params List<TextLine> lines) => new() { textLines = lines };

    private static TextLine Line(params List<string> variants) => new() { textLines = variants };

    /// <summary>Seconds for a letter.</summary>
    private static TextLine Types(this TextLine line, float seconds)
    {
        line.typingSpeed = new ScreenTextRevealDelaySettings { delay = seconds };
        return line;
    }

    /// <summary>Seconds until the next one, once it is written.</summary>
    private static TextLine Lasts(this TextLine line, float seconds)
    {
        line.messageDelayTime = new ScreenNextMessageDelaySettings { delay = seconds };
        return line;
    }

    private static TextLine Then(this TextLine line, Action act)
    {
        line.onLineEnd += act;
        return line;
    }
}
