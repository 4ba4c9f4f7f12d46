using static Morvane.TutorialDirector;

namespace Morvane.Content;

/// <summary>Everything that the game has to teach. The first sixteen are the tutorial's tasks, in their order.</summary>
internal static class TutorialPages
{
    public static List<TutorialPage> Make() =>
    [
        Page("", PaperClips.Move, "[move] walks. The mouse looks.", "Get out of bed", "Hold one of [move] and look round with the mouse."),
        Page("Jumping", PaperClips.Jump, "[jump] jumps.", "Jump on the bed", "Press [jump] again and again. The sign is only a sign."),
        Page("Sneaking", PaperClips.Sneak, "[crouch] makes you small, slow and quiet.", "Don't wake the duvet", "Press [crouch] and walk past the duvet. [crouch] gets you up again."),
        Page("Hiding", PaperClips.Hide, "Crouch and go under. Few jaws fit in there.", "Next door, under the table", "Press [crouch] at the table's edge and keep walking below it, to and fro."),
        Page("Sprinting", PaperClips.Sprint, "Hold [sprint]. It burns the match at the left.", "Run", "Hold [sprint] and walk. Run to and fro if you need more room."),
        Page("Tumbling", PaperClips.Tumble, "[tumble] lets you fall. [jump] gets you up.", "Fall down the chute", "Press [tumble] at the top of the laundry chute."),
        Page("", PaperClips.Grab, "Hold [grab]. Heavy things hang low.", "Pick up a block", "Look at a block and hold [grab] for a while."),
        Page("Pushing and Pulling", PaperClips.Push, "The wheel pushes away and pulls near.", "Reach for the hole", "Hold a block with [grab] and turn the mouse wheel."),
        Page("Rotating", PaperClips.Rotate, "Hold [grab2] and move the mouse.", "Turn it until it fits", "Hold a block with [grab], hold [grab2] too, and move the mouse."),
        Page("Item Toggling", PaperClips.Toggle, "[interact] switches on what you hold, and off.", "Wake a drone on the shelf", "Hold a drone with [grab] and press [interact], on and off, a few times."),
        Page("Inventory Fill", PaperClips.Pocket, "[inventory1] [inventory2] [inventory3] are pockets.", "Pocket all three", "Hold a drone with [grab] and press [inventory1]. The next one goes into [inventory2]."),
        Page("", PaperClips.Unpocket, "The same keys take things out.", "Empty your pockets", "Press [inventory1], [inventory2] and [inventory3], and let go with [grab]."),
        Page("Map", PaperClips.Map, "[map] shows where you have been.", "Find the way out", "Hold [map] and walk."),
        Page("Cart Handling 2", PaperClips.Cart, "Hold the red bar and walk.", "Take the cart for a walk", "Stand behind the cart, hold its red bar with [grab] and walk."),
        Page("", PaperClips.Load, "Only what has a price tag pays. Gently.", "Three vases into the cart", "Hold a vase with [grab], bring it over the cart and let go low."),
        Page("", PaperClips.Pay, "Press the button, then load the plate. Never stand under the tube.", "Pay the machine", "Press the machine's button with [grab]. Then push the cart onto the plate."),
        Page("Final Extraction", PaperClips.Home, "That was the last point. Everybody back to the truck!", "Back to the truck", ""),
        Page("Multiple Extractions", PaperClips.Signs, "One is paid. The lit signs lead to the next."),
        Page("Only One Extraction", PaperClips.OnlyOne, "One at a time. Finish the other point first."),
        Page("Shop", PaperClips.Buy, "Put on the plate what you want to buy."),
        Page("Stamps", PaperClips.Dress, "Stamps buy heads: THE CUPBOARD, main menu."),
        Page("Reviving", PaperClips.Revive, "That is a friend. Carry the head to an extraction point."),
        Page("Healing", PaperClips.Heal, "Hold the tap behind a friend's head: he gets some of your health."),
        Page("Charging Station", PaperClips.Charge, "Empty? The urn in the truck fills it."),
        Page("Chat", PaperClips.Chat, "[chat]: what you type is said aloud."),
    ];

    private static TutorialPage Page(string name, PaperClip video, string text, string focus = "", string hint = "") =>
        new() { pageName = name, video = video, text = text, focusText = focus, dummyText = hint };
}
