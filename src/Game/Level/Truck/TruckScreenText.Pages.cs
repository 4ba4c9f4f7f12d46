namespace Morvane;

/// <summary>Seconds that the truck screen takes for a character.</summary>
public sealed class ScreenTextRevealDelaySettings
{
    public float delay = 0.1f;

    public float GetDelay() => delay;
}

/// <summary>Seconds that the truck screen waits after a line.</summary>
public sealed class ScreenNextMessageDelaySettings
{
    public float delay = 1f;

    public float GetDelay() => delay;
}

public sealed partial class TruckScreenText
{
    /// <summary>Lines that follow one another.</summary>
    public sealed class TextPages
    {
        public string pageName = "";
        public List<TextLine> textLines = [];

        /// <summary>Turns to another page after the last line.</summary>
        public bool goToNextPageAutomatically;
    }

    /// <summary>One thing that is said. Each time one of its variants is drawn.</summary>
    public sealed class TextLine
    {
        public string messageName = "";
        public List<string> textLines = [];
        public bool customSoundEffects;
        public bool customEvents;
        public bool customRevealSettings;
        public Sound customMessageSoundEffect = new();
        public Sound customTypingSoundEffect = new();
        public Signal onLineStart = new();
        public Signal onLineEnd = new();
        public ScreenTextRevealDelaySettings? typingSpeed;
        public float letterRevealDelay;
        public ScreenNextMessageDelaySettings? messageDelayTime;
        public float delayAfter;
        public string text = "";
        public string textOriginal = "";
    }

    /// <summary>The noise of one picture in a text.</summary>
    public sealed class CustomEmojiSounds
    {
        /// <summary>The whole tag, such as &lt;sprite name=heart&gt;.</summary>
        public string emojiString = "";

        public Sound emojiSound = new();
    }
}
