namespace Morvane;

/// <summary>A few words in the middle of the picture.</summary>
[Pending]
public sealed class BigMessageUI : VexoUI
{
    public static BigMessageUI instance => World.Find<BigMessageUI>();

    [Authored] public Label Text = null!;
    [Authored] public SceneObject bigMessageEmojiObject = null!;
    [Authored] public Label emojiText = null!;
    public string bigMessagePrev = "prev";
    public string bigMessage = "big";
    public Color bigMessageColor = Color.White;
    public Color bigMessageFlashColor = Color.White;
    public float bigMessageTimer;
    public string bigMessageEmoji = "";

    /// <summary>Shows a message, named by its key. Lapses unless it is repeated.</summary>
    public void BigMessage(string message, string emoji, float size, Color colorMain, Color colorFlash) { }
}
