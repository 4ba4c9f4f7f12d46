using System.Text;

namespace Morvane;

/// <summary>
/// A plastic strip to write on: each letter is punched into it with a click. Enter takes the text, Escape brings back
/// what was there before.
/// </summary>
public sealed class MenuTextField : Component
{
    private const float BlinkTime = 0.5f;

    /// <summary>Of the punched letters, which are all equally wide, as a share of their size.</summary>
    private const float LetterWidth = 0.67f;

    /// <summary>Letters may shrink to this share before only a part of them shows.</summary>
    private const float LeastSize = 0.75f;

    [Authored] public Label textMesh = null!;

    /// <summary>Where the next letter goes.</summary>
    [Authored] public Rectangle caret = null!;

    /// <summary>Lies behind all letters while the next one replaces them.</summary>
    [Authored] public Rectangle mark = null!;

    /// <summary>What stands there while nothing is written.</summary>
    public string placeholder = "";

    public int characterLimit = 10;
    public bool isUpperCase;

    /// <summary>Shows a dot for each letter.</summary>
    public bool isSecret;

    /// <summary>Letters that nobody else wants are written here, without a click.</summary>
    public bool takesStrayLetters;

    public bool isFocused;
    public Sound soundPunch = new();
    public Sound soundErase = new();

    /// <summary>Enter was pressed.</summary>
    public Signal onSubmit = new();

    /// <summary>Writing has ended, in whatever way.</summary>
    public Signal onEndEdit = new();

    public MenuElementHover hover = null!;
    public MenuPage? parentPage;

    private Color colorWritten;
    private string before = "";
    private int place;
    private float blink;
    private bool wasLifted;

    /// <summary>What stands there is marked: the first letter replaces it.</summary>
    private bool beginsAnew;
    private int mostShown;
    private int firstShown;

    public string text { get; private set; } = "";

    /// <summary>Puts text there as if it had been typed, without a sound.</summary>
    public void SetText(string value)
    {
        text = "";
        place = 0;
        Insert(value);
        Show();
    }

    public void Focus()
    {
        (isFocused, before, blink) = (true, text, 0f);
        MarkAll();
        World.Input.TakeText();
        Show();
    }

    public void EndEdit()
    {
        if (!Take(ref isFocused))
            return;

        Show();
        onEndEdit.Raise();
    }

    protected override void Created()
    {
        colorWritten = textMesh.Color;
        hover = Object.Get<MenuElementHover>();
        parentPage = Object.FindAbove<MenuPage>();
        mostShown = (int)MathF.Min(textMesh.WidthLimit / (textMesh.FontSize * LetterWidth * LeastSize), characterLimit);
        Show();
    }

    protected override void Update()
    {
        LiftUnderPointer();
        if (!isFocused)
        {
            caret.Object.IsActive = hover.isHovering; // one can write here
            FollowOffers();
            return;
        }

        if (parentPage is { currentPageState: not MenuPage.PageState.Active } || TopCanvasManager.IsAsking)
        {
            EndEdit();
            return;
        }

        World.Input.TakeText();
        FollowKeys();
        Write(World.Input.Typed);
        if (isFocused && World.Canvas.PointerWentDown)
            FollowPress();

        blink = (blink + Delta) % (2f * BlinkTime);
        caret.Object.IsActive = isFocused && blink < BlinkTime;
    }

    protected override void Disabled() => EndEdit();

    /// <summary>The second press is for who wants to mend what stands there.</summary>
    private void FollowPress()
    {
        if (!hover.isHovering)
        {
            EndEdit();
            return;
        }

        beginsAnew = false;
        Show();
    }

    private void LiftUnderPointer()
    {
        bool isLifted = hover.isHovering || isFocused;
        if (isLifted && !wasLifted)
            MenuManager.instance.MenuEffectHover();

        wasLifted = isLifted;
        hover.rectTransform.Scale = new Vector2(Easing.Ease(hover.rectTransform.Scale.X, isLifted ? 1.06f : 1f, 20f, Delta));
    }

    /// <summary>A click, a stray letter, or Enter while nothing else is pointed at.</summary>
    private void FollowOffers()
    {
        if (hover.isHovering && World.Canvas.PointerWentDown)
        {
            Focus(); // what is typed in this frame was an Enter that chose the field
            return;
        }

        bool isFree = takesStrayLetters && parentPage is { currentPageState: MenuPage.PageState.Active, pageActive: true }
            && MenuManager.instance.currentMenuPage == parentPage && !World.Input.IsTyping && !TopCanvasManager.IsAsking;
        if (!isFree)
            return;

        string typed = World.Input.Typed;
        if (typed.AsSpan().ContainsAnyExcept("\b\n "))
        {
            Focus();
            Write(typed);
        }
        else if (typed.Contains('\n') && text.Length > 0 && MenuManager.instance.currentMenuID.Length == 0)
        {
            onSubmit.Raise();
        }
    }

    private void FollowKeys()
    {
        DeviceInput input = World.Input;
        if (input.HasGoneDown(DeviceKey.Escape))
        {
            (text, place) = (before, 0);
            EndEdit();
        }
        else if (input.HasGoneDown(DeviceKey.UpArrow) || input.HasGoneDown(DeviceKey.DownArrow) || input.HasGoneDown(DeviceKey.Tab))
        {
            EndEdit();
        }
        else if (input.IsCommanded("V"))
        {
            BeginAnew();
            Insert(World.Program.ReadClipboard());
            Show(soundPunch);
        }
        else if (input.IsCommanded("A"))
        {
            MarkAll();
            Show();
        }
        else if (input.HasGoneDown(DeviceKey.Delete) && (beginsAnew || place < text.Length))
        {
            text = beginsAnew ? "" : text.Remove(place, 1);
            (place, beginsAnew) = (Math.Min(place, text.Length), false);
            Show(soundErase);
        }

        int step = (input.HasGoneDown(DeviceKey.RightArrow) ? 1 : 0) - (input.HasGoneDown(DeviceKey.LeftArrow) ? 1 : 0);
        if (input.HasGoneDown(DeviceKey.Home))
            step = -text.Length;
        else if (input.HasGoneDown(DeviceKey.End))
            step = text.Length;

        if (step == 0)
            return;

        beginsAnew = false;
        place = Math.Clamp(place + step, 0, text.Length);
        Show();
    }

    private void MarkAll() => (place, beginsAnew) = (text.Length, text.Length > 0);

    private void BeginAnew()
    {
        if (!Take(ref beginsAnew))
            return;

        (text, place) = ("", 0);
        Show();
    }

    private void Write(string typed)
    {
        for (int i = 0; i < typed.Length && isFocused; i++)
        {
            if (typed[i] == '\n')
            {
                EndEdit();
                onSubmit.Raise();
                return;
            }

            BeginAnew();
            if (typed[i] != '\b')
            {
                int end = char.IsHighSurrogate(typed[i]) && i + 1 < typed.Length ? i + 2 : i + 1;
                bool isWritten = Insert(typed[i..end]);
                Show(isWritten ? soundPunch : soundErase);
                i = end - 1;
            }
            else if (place > 0)
            {
                int width = place > 1 && char.IsLowSurrogate(text[place - 1]) ? 2 : 1;
                text = text.Remove(place - width, width);
                place -= width;
                Show(soundErase);
            }
        }
    }

    /// <summary>False when nothing of it fits.</summary>
    private bool Insert(string more)
    {
        var kept = new StringBuilder();
        foreach (Rune letter in more.EnumerateRunes())
        {
            if (!Rune.IsControl(letter) && text.Length + kept.Length + letter.Utf16SequenceLength <= characterLimit)
                kept.Append(isUpperCase ? Rune.ToUpperInvariant(letter) : letter);
        }

        text = text.Insert(place, kept.ToString());
        place += kept.Length;
        return kept.Length > 0;
    }

    private void Show(Sound? sound = null)
    {
        sound?.Play(MenuManager.instance.soundPosition);
        bool isEmpty = text.Length == 0 && !isFocused;
        string written = isSecret ? new string('*', text.Length) : text;
        string shown = written[Scroll()..Math.Min(firstShown + mostShown, written.Length)];
        textMesh.Text = RichText.Escape(isEmpty ? placeholder : shown);
        textMesh.Color = isEmpty ? colorWritten.WithAlpha(0.55f) : colorWritten;
        (blink, caret.Object.IsActive) = (0f, isFocused);

        var line = textMesh.Object.Get<Rectangle>();
        float width = shown.Length > 0 ? textMesh.PreferredSize.X / shown.Length : 0f;
        float left = textMesh.AlignX == AlignX.Center ? (line.Extent.X - shown.Length * width) * 0.5f : 0f;
        caret.Position = caret.Position with { X = line.Position.X + left + (place - firstShown) * width };
        mark.Position = mark.Position with { X = line.Position.X + left };
        mark.Size = mark.Size with { X = shown.Length * width };
        mark.Object.IsActive = isFocused && beginsAnew;
    }

    /// <summary>Follows the caret through a text that is too long. Afterwards its beginning shows.</summary>
    private int Scroll()
    {
        int last = Math.Max(text.Length - mostShown, 0);
        firstShown = isFocused ? Math.Clamp(firstShown, Math.Clamp(place - mostShown, 0, last), Math.Min(place, last)) : 0;
        return firstShown;
    }
}
