using static Morvane.TutorialDirector;

namespace Morvane.Content;

/// <summary>Everything that the game has to teach. The first sixteen are the tutorial's tasks, in their order.</summary>
internal static class TutorialPages
{
    public static List<TutorialPage> Make() =>
    [
        Page("", PaperClips.Move, "[move] walks. The mouse looks.", "Have a look round",
            "Hold one of [move] and look round with the mouse."),
        Page("Jumping", PaperClips.Jump, "[jump] jumps, once per press.", "Jump on the bed until the line is full",
            "Press [jump] again and again. The sign is only a sign."),
        Page("Sneaking", PaperClips.Sneak, "[crouch] gets you down, quiet and without a light, and up again.",
            "Sneak past the duvet next door", "Get down with [crouch] and walk past the duvet."),
        Page("Hiding", PaperClips.Hide, "Crouch and go under. Few jaws fit in there.", "Crawl under the long table",
            "Stay crouched, and crawl to and fro under the table."),
        Page("Sprinting", PaperClips.Sprint, "Hold [sprint] as you walk. It burns the match on the left.", "Run down the corridor",
            "Hold [sprint] and walk. Run to and fro if you need more room."),
        Page("Tumbling", PaperClips.Tumble, "[tumble] makes you fall. [jump] gets you up.", "Press [tumble] and fall down the chute",
            "Press [tumble] in the laundry chute. Stay down until the line is full."),
        Page("", PaperClips.Grab, "Hold [grab] to carry. Let go in mid-swing to throw.", "Pick up a block",
            "Look at a block and hold [grab] for a while."),
        Page("Pushing and Pulling", PaperClips.Push, "[push] [pull] pushes it away or pulls it in.", "Hold a block, push it away and pull it in",
            "[push] [pull] moves what you hold. No wheel? Choose keys: Esc, SETTINGS, CONTROLS."),
        Page("Rotating", PaperClips.Rotate, "Hold [grab2] too: the mouse turns it.", "Turn the block round and round",
            "Hold a block with [grab], hold [grab2] too, and move the mouse."),
        Page("Item Toggling", PaperClips.Toggle, "[interact] switches on what you hold.", "Take a drone off the shelf and switch it on",
            "Hold one of the three small things on the shelf and press [interact]."),
        Page("Inventory Fill", PaperClips.Pocket, "[inventory1] [inventory2] [inventory3] pocket what you hold.", "Pocket all three drones",
            "Hold a drone with [grab] and press [inventory1]. The next one goes into [inventory2]."),
        Page("", PaperClips.Unpocket, "The same keys take things out.", "Empty your pockets",
            "Press [inventory1], [inventory2] and [inventory3], and let go with [grab]."),
        Page("Map", PaperClips.Map, "Hold [map]: it shows where you have been.", "Hold [map], and find the way out of the boxes",
            "Hold [map] and walk to the shutter."),
        Page("Cart Handling 2", PaperClips.Cart, "Step up to the red bar, hold it and walk.", "Take the cart for a walk",
            "Stand right behind the cart, hold its red bar with [grab] and walk."),
        Page("", PaperClips.Load, "Only what has a price pays. Gently.", "Put the three vases into the cart",
            "Let go low over the cart. What breaks reappears on the cupboard, whole."),
        Page("", PaperClips.Pay, "A closed extraction point wants its button pressed. Then load it.", "Pay at the extraction point",
            "[grab] the button, load it and stand clear. Broken vases are back on the cupboard."),
        Page("", PaperClips.Home, "That was the last point. Everybody back to the truck!", "Back to the truck"),
        Page("Final Extraction", PaperClips.Buy, "Paid! The next stop is a shop."),
        Page("Multiple Extractions", PaperClips.Signs, "One point is paid. Lit signs lead to the next."),
        Page("Only One Extraction", PaperClips.OnlyOne, "One at a time. Finish the other point first."),
        Page("Shop", PaperClips.Buy, "Put what you want to buy on the plate."),
        Page("Reviving", PaperClips.Revive, "Lay a friend's head on an extraction point. Paying revives them."),
        Page("Healing", PaperClips.Heal, "Hold the tap behind a friend's head: he gets some of your health."),
        Page("Charging Station", PaperClips.Charge, "Battery empty? Charge it on the truck's urn."),
        Page("Chat", PaperClips.Chat, "[chat]: what you type is said aloud."),
    ];

    private static TutorialPage Page(string name, PaperClip video, string text, string focus = "", string hint = "") =>
        new() { pageName = name, video = video, text = text, focusText = focus, dummyText = hint };
}
