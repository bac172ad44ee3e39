using Raylib_cs;

namespace Bannerhall.Engine.Window;

/// <summary>
/// Finds the clicks that begin and end within a frame. The window library only tells how the button stands when a frame begins, so a quick finger, or a
/// touchpad, would tap in vain where frames are long. On an X11 desktop a connection of our own counts every press, on Windows <see cref="PressMessages"/>.
/// </summary>
sealed unsafe class QuickClicks : IDisposable
{
    const int ExtensionEvent = 35, RawPress = 15, AllPointers = 1, LeftButton = 1;

    nint display = Open();
    PressMessages? messages;
    int owed;       // presses that the window ought to have told by the next frame
    int arrived;    // those it may still tell then
    bool wasInside;

    /// <summary>Whether a click has gone unnoticed; call it once a frame.</summary>
    /// <param name="mayPress">False forgets those that have come until now: they are told a frame late.</param>
    public bool Read(bool mayPress)
    {
        owed += arrived;
        arrived = CountPresses();
        if (Raylib.IsMouseButtonPressed(MouseButton.Left)) owed = Math.Max(owed - 1, -arrived);
        // They were for another window, which may have closed over them, as one with the words to choose from does.
        var isInside = display == 0 || Raylib.IsCursorOnScreen();
        if (!mayPress || !isInside || !wasInside) owed = arrived = 0;
        wasInside = isInside;
        if (owed <= 0 || Raylib.IsMouseButtonDown(MouseButton.Left) || Raylib.IsMouseButtonReleased(MouseButton.Left)) return false;
        owed--;
        return true;
    }

    public void Dispose()
    {
        messages?.Dispose();
        if (display != 0) _ = X11.XCloseDisplay(display);
        display = 0;
    }

    int CountPresses()
    {
        if (OperatingSystem.IsWindows()) return (messages ??= new PressMessages()).Take();
        if (display == 0) return 0;
        var count = 0;
        var happened = stackalloc X11.ExtensionEvent[2];      // room for the largest event
        while (X11.XPending(display) > 0)
        {
            _ = X11.XNextEvent(display, (X11.KeyEvent*)happened);
            if (happened->Type != ExtensionEvent || X11.XGetEventData(display, happened) == 0) continue;
            if (happened->Kind == RawPress && happened->Data->Button == LeftButton) count++;
            X11.XFreeEventData(display, happened);
        }
        return count;
    }

    static nint Open()
    {
        if (!OperatingSystem.IsLinux()) return 0;
        nint display = 0;
        try
        {
            display = X11.XOpenDisplay(null);
            if (display == 0) return 0;
            int major = 2, minor = 1;      // since then presses are told even while the window has the mouse
            if (X11.XIQueryVersion(display, &major, &minor) == 0)
            {
                var bits = 1 << RawPress;
                var mask = new X11.DeviceMask(AllPointers, sizeof(int), (nint)(&bits));
                _ = X11.XISelectEvents(display, X11.XDefaultRootWindow(display), &mask, 1);
                return display;
            }
        }
        catch (DllNotFoundException)
        {
            // Without the library the window's own word has to do.
        }
        if (display != 0) _ = X11.XCloseDisplay(display);
        return 0;
    }
}
