/*
 * Turns raylib's polled state into presses, releases, text and pointer movement on the shared
 * DeviceInput. Read polls once and then goes through focus, keys, buttons and pointer. Focus comes
 * first, because it decides whether the cursor is captured, which the later steps use. Text, wheel
 * and look are added up, so a second read in the same frame keeps what the first one found; the
 * pointer's place is simply replaced.
 */
using System.Text;
using Raylib_cs;

namespace Morvane.Engine.Desktop;

/// <summary>Hands keyboard and mouse to the world. It reads them several times a frame, so that they act soon.</summary>
internal sealed class DeviceReader(DeviceInput input) : IDisposable
{
    private readonly TapListener taps = new();
    /// <summary>
    /// Keys whose press was passed on and whose release is still due, each with the name it was
    /// pressed under.
    /// </summary>
    private readonly List<(KeyboardKey Key, DeviceKey Name)> heldKeys = [];
    private readonly StringBuilder typed = new();
    private bool isCaptured;
    private bool skipsMovement;

    /// <summary>Reads what has happened since the last call.</summary>
    /// <param name="pictureShape">Width of the game's picture against its height; bars fill the rest of the window.</param>
    public void Read(float pictureShape)
    {
        taps.Listen();
        // Polling refreshes the state that the methods below query and empties raylib's queues of
        // keys and letters, so these are drained before the next poll.
        Raylib.PollInputEvents();
        ReadFocus();
        ReadKeys();
        ReadButtons();
        ReadPointer(pictureShape);
    }

    public void Dispose() => taps.Dispose();

    private void ReadFocus()
    {
        bool hasFocus = Raylib.IsWindowFocused();
        if (hasFocus)
            taps.KeepScreenAwake();

        if (hasFocus != input.HasFocus)
        {
            if (hasFocus)
                input.Labels = KeyLabels.Read(); // he may have changed his keyboard elsewhere

            input.SetFocus(hasFocus);
            // Keys that went down before the change get no Release from ReadKeys any more.
            heldKeys.Clear();
        }

        // Losing the focus frees the cursor even if the game still wants it, and regaining it
        // captures the cursor again.
        bool captures = input.CapturesPointer && hasFocus;
        if (captures == isCaptured)
            return;

        isCaptured = captures;
        skipsMovement = true; // the cursor jumps when it is taken or given back
        if (captures)
            Raylib.DisableCursor();
        else
            Raylib.EnableCursor();
    }

    private void ReadKeys()
    {
        for (int code = Raylib.GetKeyPressed(); code != 0; code = Raylib.GetKeyPressed())
        {
            var key = (KeyboardKey)code;
            Type(key); // a quick tap is only in this list
            // Type has already run, so Enter and Backspace write even if they have no name here.
            DeviceKey name = KeyNames.Of(key);
            if (name == DeviceKey.None)
                continue;

            input.Press(name);
            heldKeys.Add((key, name));
        }

        // Runs after the presses, so a key that is already up again gets Press and Release in the
        // same read. It goes backwards because RemoveAt shifts the later entries.
        for (int i = heldKeys.Count - 1; i >= 0; i--)
        {
            if (Raylib.IsKeyDown(heldKeys[i].Key))
                continue;

            input.Release(heldKeys[i].Name);
            heldKeys.RemoveAt(i);
        }

        ReadText();
    }

    private void ReadText()
    {
        for (int letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed())
        {
            // ConvertFromUtf32 throws on values that are no valid character. One beyond U+FFFF
            // becomes two chars.
            if (Rune.IsValid(letter))
                typed.Append(char.ConvertFromUtf32(letter));
        }

        // The queue of pressed keys holds first presses only; the repeats of a key held down are
        // asked for here.
        foreach (KeyboardKey key in (ReadOnlySpan<KeyboardKey>)[KeyboardKey.Backspace, KeyboardKey.Enter, KeyboardKey.KpEnter])
        {
            if (Raylib.IsKeyPressedRepeat(key))
                Type(key);
        }

        if (typed.Length == 0)
            return;

        input.Typed += typed.ToString();
        typed.Clear();
    }

    /// <summary>Keys that write something without a letter of their own.</summary>
    private void Type(KeyboardKey key)
    {
        if (key == KeyboardKey.Backspace)
            typed.Append('\b');
        else if (key is KeyboardKey.Enter or KeyboardKey.KpEnter)
            typed.Append('\n');
    }

    private void ReadButtons()
    {
        foreach ((MouseButton button, DeviceKey name) in KeyNames.Buttons)
        {
            bool isDown = Raylib.IsMouseButtonDown(button);
            // A click that began and ended between two polls shows no button down. It counts only
            // with focus and with the cursor captured or over the window. Press then comes first,
            // and the check below can release it in the same pass.
            bool isTap = taps.Missed(button, isDown) && input.HasFocus && (isCaptured || Raylib.IsCursorOnScreen());
            if (isDown || isTap)
                input.Press(name);

            if (!isDown && input.IsHeld(name))
                input.Release(name);
        }

        float wheel = Raylib.GetMouseWheelMove();
        if (wheel != 0f)
            input.Wheel += wheel;
    }

    private void ReadPointer(float pictureShape)
    {
        Vector2 moved = Raylib.GetMouseDelta();
        // The movement is fetched but dropped once, so that the jump doesn't turn the view.
        if (skipsMovement)
            (moved, skipsMovement) = (Vector2.Zero, false);

        input.Look += new Vector2(moved.X, -moved.Y);
        (float width, float height) = (Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        // Fits the picture into the window: 1920 x 1200 at 16:9 shows 1920 x 1080, with the corner
        // at (0, 60).
        float shownWidth = MathF.Min(width, height * pictureShape);
        float shownHeight = shownWidth / pictureShape;
        Vector2 corner = new Vector2(width - shownWidth, height - shownHeight) / 2f;
        if (input.PlacedPointer is { } wanted)
        {
            // The reverse of the mapping at the end: in that window (0.5, 0.25) goes to pixel
            // (960, 870).
            Vector2 cursor = corner + new Vector2(wanted.X * shownWidth, (1f - wanted.Y) * shownHeight);
            Raylib.SetMousePosition((int)MathF.Round(cursor.X), (int)MathF.Round(cursor.Y));
            input.ConfirmPointer();
        }

        Vector2 place = Raylib.GetMousePosition() - corner;
        // Runs from 0 to 1 across the picture with y upwards, while the window counts down. Over
        // the bars it leaves that range: pixel row 0 above gives about 1.06.
        input.Pointer = new Vector2(place.X / shownWidth, 1f - place.Y / shownHeight);
    }
}
