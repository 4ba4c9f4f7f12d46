using System.Runtime.InteropServices;
using Raylib_cs;

namespace Morvane.Engine.Desktop;

/// <summary>
/// Hears of mouse buttons that go down and up at once, as a touchpad taps. The window library only tells how a button
/// stands when it is asked, and so never learns of them; the X server reports each press, over a line of our own. The same
/// line keeps the screen awake.
/// </summary>
internal sealed unsafe partial class TapListener : IDisposable
{
    private const int GenericEvent = 35;
    private const int RawButtonPress = 15;
    private const int AllMasterDevices = 1;

    /// <summary>Readings after which a press that the window library hasn't shown was lost to it.</summary>
    private const int Patience = 2;

    private readonly Dictionary<MouseButton, int> unseen = [];
    private readonly int extension;
    private nint display;
    private long awakeSince;

    public TapListener()
    {
        try
        {
            display = OperatingSystem.IsLinux() ? XOpenDisplay(null) : 0;
            if (display != 0 && !Subscribe(out extension))
                Dispose();
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            display = 0; // longer clicks work all the same
        }
    }

    /// <summary>Collects the presses since the last call. Goes before the window library reads its own events.</summary>
    public void Listen()
    {
        while (display != 0 && XPending(display) > 0)
        {
            XNextEvent(display, out Event next);
            if (next.Type != GenericEvent || next.Extension != extension || XGetEventData(display, ref next) == 0)
                continue;

            if (next.Kind == RawButtonPress && ButtonOf(next.Data->Button) is { } button)
                unseen[button] = Patience;

            XFreeEventData(display, ref next);
        }
    }

    /// <summary>True once for each press that the window library has missed. Ask at every reading.</summary>
    /// <param name="button">Which one.</param>
    /// <param name="isDown">What the window library says of it now.</param>
    public bool Missed(MouseButton button, bool isDown)
    {
        int left = isDown ? 0 : unseen.GetValueOrDefault(button);
        unseen[button] = Math.Max(0, left - 1);
        return left == 1;
    }

    /// <summary>Who only watches mustn't sit before a dark screen. Call it often.</summary>
    public void KeepScreenAwake()
    {
        const long Interval = 20_000;
        long now = Environment.TickCount64;
        if (display == 0 || now - awakeSince < Interval)
            return;

        awakeSince = now;
        _ = XResetScreenSaver(display);
        _ = XFlush(display);
    }

    public void Dispose()
    {
        if (display != 0)
            _ = XCloseDisplay(display);

        display = 0;
    }

    private bool Subscribe(out int opcode)
    {
        (int major, int minor) = (2, 1); // from this version on, a window that holds the mouse doesn't silence the others
        if (XQueryExtension(display, "XInputExtension", out opcode, out _, out _) == 0
            || XIQueryVersion(display, ref major, ref minor) != 0)
        {
            return false;
        }

        byte* events = stackalloc byte[3];
        events[RawButtonPress / 8] = 1 << RawButtonPress % 8;
        var mask = new EventMask { Device = AllMasterDevices, Length = 3, Events = events };
        return XISelectEvents(display, XDefaultRootWindow(display), ref mask, 1) == 0 && XFlush(display) != 0;
    }

    private static MouseButton? ButtonOf(int number) => number switch
    {
        1 => MouseButton.Left,
        2 => MouseButton.Middle,
        3 => MouseButton.Right,
        8 => MouseButton.Back,
        9 => MouseButton.Forward,
        _ => null,
    };

    [StructLayout(LayoutKind.Explicit, Size = 192)]
    private struct Event
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(32)] public int Extension;
        [FieldOffset(36)] public int Kind;
        [FieldOffset(48)] public RawEvent* Data;
    }

    [StructLayout(LayoutKind.Explicit)]
    private struct RawEvent
    {
        [FieldOffset(56)] public int Button;
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct EventMask
    {
        public int Device;
        public int Length;
        public byte* Events;
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport("libX11.so.6")]
    private static partial int XResetScreenSaver(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint display, string name, out int opcode, out int firstEvent, out int firstError);

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XPending(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XNextEvent(nint display, out Event next);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetEventData(nint display, ref Event next);

    [LibraryImport("libX11.so.6")]
    private static partial void XFreeEventData(nint display, ref Event next);

    [LibraryImport("libXi.so.6")]
    private static partial int XIQueryVersion(nint display, ref int major, ref int minor);

    [LibraryImport("libXi.so.6")]
    private static partial int XISelectEvents(nint display, nint window, ref EventMask mask, int count);
}
