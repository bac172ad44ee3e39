using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Bannerhall.Engine.Window;

/// <summary>The few calls to the X11 library that the window needs beside those of its own library.</summary>
static unsafe class X11
{
    const string Library = "libX11.so.6", Devices = "libXi.so.6", System = "libc";

    public const int KeyPress = 2, KeyRelease = 3, Enter = 7;
    public const int CharacterTypes = 0;
    public const uint ControlOrAlt = 4 | 8;
    public const nint KeyMask = 1 | 2, EnterMask = 1 << 4;

    /// <summary>The method itself shows what is being composed.</summary>
    public const nint ComposedByMethod = 0x0408;

    /// <summary>The beginning of every event is the same; two of these are larger than the largest.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 96)]
    public struct KeyEvent
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(56)] public nint Time;
        [FieldOffset(80)] public uint State;
        [FieldOffset(84)] public uint Code;
    }

    /// <summary>What an extension tells, whose data is fetched by itself, or that the mouse comes in.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 96)]
    public struct ExtensionEvent
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(36)] public int Kind;
        [FieldOffset(48)] public RawButton* Data;
        [FieldOffset(80)] public int Reason;      // of Enter: 0 unless the window manager has only looked at a click first
    }

    [StructLayout(LayoutKind.Explicit)]
    public struct RawButton
    {
        [FieldOffset(56)] public int Button;
    }

    /// <summary>What one program asks of another.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    struct Request
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(32)] public nint Window;
        [FieldOffset(40)] public nint Kind;
        [FieldOffset(48)] public int Format;
        [FieldOffset(56)] public nint Change;
        [FieldOffset(64)] public nint State;
    }

    public readonly record struct DeviceMask(int Device, int Length, nint Bits);

    public readonly record struct Point(short X, short Y);

    public readonly record struct Callback(nint Data, nint Function);

    /// <summary>A name that the library may keep.</summary>
    public static byte* Name(ReadOnlySpan<byte> literal) => (byte*)Unsafe.AsPointer(ref MemoryMarshal.GetReference(literal));

    public static byte[] Bytes(string text) => Encoding.UTF8.GetBytes(text + "\0");

    /// <summary>The window that this process has opened, 0 when there is none.</summary>
    public static nint OwnWindow(nint display)
    {
        // A window of others that closes meanwhile, or later an input method that crashes, is an error, and the library would end the game.
        _ = XSetErrorHandler(&Ignore);
        return Find(display, XDefaultRootWindow(display), XInternAtom(display, Name("_NET_WM_PID"u8), 0));
    }

    /// <summary>Whether a program offers something under a name.</summary>
    public static bool IsServed(nint display, string name)
    {
        fixed (byte* text = Bytes(name)) return XGetSelectionOwner(display, XInternAtom(display, text, 0)) != 0;
    }

    [UnmanagedCallersOnly]
    static int Ignore(nint display, nint error) => 0;

    static nint Find(nint display, nint window, nint processOf)
    {
        if (Numbers(display, window, processOf) is [var process] && process == Environment.ProcessId) return window;
        nint root, parent;
        uint number;
        nint* children = null;
        if (XQueryTree(display, window, &root, &parent, &children, &number) == 0 || children == null) return 0;
        nint found = 0;
        for (var i = 0; i < number && found == 0; i++) found = Find(display, children[i], processOf);
        _ = XFree(children);
        return found;
    }

    /// <summary>What a window tells of itself, or the root of what the window manager can.</summary>
    static nint[] Numbers(nint display, nint window, nint property)
    {
        const int most = 1024, longs = 32;
        nint type, count, rest;
        int format;
        nint* data = null;
        if (XGetWindowProperty(display, window, property, 0, most, 0, 0, &type, &format, &count, &rest, &data) != 0 || data == null) return [];
        var numbers = format == longs ? new ReadOnlySpan<nint>(data, (int)count).ToArray() : [];
        _ = XFree(data);
        return numbers;
    }

    /// <summary>Has the window manager fill the screen with the window that has the keyboard, or give it its size back.</summary>
    /// <remarks>Whoever makes the window as large as the screen by himself doesn't get it small again on every desktop.</remarks>
    /// <returns>False where no window manager can.</returns>
    public static bool ToggleFullScreen()
    {
        const int request = 33, longs = 32, toggle = 2;
        const nint toManager = 1 << 19 | 1 << 20;
        var display = XOpenDisplay(null);
        if (display == 0) return false;
        var (root, state) = (XDefaultRootWindow(display), XInternAtom(display, Name("_NET_WM_STATE_FULLSCREEN"u8), 0));
        var isAble = Numbers(display, root, XInternAtom(display, Name("_NET_SUPPORTED"u8), 0)).Contains(state);
        if (isAble)
        {
            nint window;
            int next;
            _ = XGetInputFocus(display, &window, &next);
            var kind = XInternAtom(display, Name("_NET_WM_STATE"u8), 0);
            var wish = new Request { Type = request, Window = window, Kind = kind, Format = longs, Change = toggle, State = state };
            _ = XSendEvent(display, root, 0, toManager, &wish);
        }
        _ = XCloseDisplay(display);
        return isAble;
    }

    /// <summary>Whether anybody answers where DISPLAY says.</summary>
    public static bool HasDisplay()
    {
        try
        {
            var display = XOpenDisplay(null);
            if (display != 0) _ = XCloseDisplay(display);
            return display != 0;
        }
        catch (DllNotFoundException)
        {
            return false;
        }
    }

    [DllImport(System)] public static extern int setenv(byte* name, byte* value, int replaces);
    [DllImport(System)] public static extern byte* setlocale(int category, byte* name);

    [DllImport(Library)] public static extern nint XOpenDisplay(byte* name);
    [DllImport(Library)] public static extern int XCloseDisplay(nint display);
    [DllImport(Library)] public static extern int XFlush(nint display);
    [DllImport(Library)] public static extern int XPending(nint display);
    [DllImport(Library)] public static extern int XNextEvent(nint display, KeyEvent* happened);
    [DllImport(Library)] public static extern int XFilterEvent(KeyEvent* happened, nint window);
    [DllImport(Library)] public static extern int XSelectInput(nint display, nint window, nint mask);
    [DllImport(Library)] public static extern int XkbSetDetectableAutoRepeat(nint display, int isWanted, int* isSupported);
    [DllImport(Library)] public static extern int XFree(void* data);
    [DllImport(Library)] public static extern nint XDefaultRootWindow(nint display);
    [DllImport(Library)] public static extern int XGetEventData(nint display, ExtensionEvent* happened);
    [DllImport(Library)] public static extern void XFreeEventData(nint display, ExtensionEvent* happened);
    [DllImport(Devices)] public static extern int XIQueryVersion(nint display, int* major, int* minor);
    [DllImport(Devices)] public static extern int XISelectEvents(nint display, nint window, DeviceMask* masks, int count);
    [DllImport(Library)] static extern nint XSetErrorHandler(delegate* unmanaged<nint, nint, int> handler);
    [DllImport(Library)] static extern nint XInternAtom(nint display, byte* name, int onlyIfThere);
    [DllImport(Library)] static extern nint XGetSelectionOwner(nint display, nint selection);
    [DllImport(Library)] static extern int XGetInputFocus(nint display, nint* window, int* next);
    [DllImport(Library)] static extern int XSendEvent(nint display, nint window, int propagates, nint mask, Request* request);
    [DllImport(Library)] static extern int XQueryTree(nint display, nint window, nint* root, nint* parent, nint** children, uint* count);
    [DllImport(Library)]
    static extern int XGetWindowProperty(nint display, nint window, nint property, nint from, nint length, int deletes, nint wantedType,
        nint* type, int* format, nint* count, nint* rest, nint** data);

    // These take any number of names and values, closed by null.
    [DllImport(Library)]
    public static extern void* XVaCreateNestedList(int unused, byte* name, void* value, void* end);
    [DllImport(Library)]
    public static extern nint XCreateIC(nint method, byte* name1, nint value1, byte* name2, nint value2, byte* name3, nint value3, void* end);
    [DllImport(Library)] public static extern byte* XSetIMValues(nint method, byte* name, void* value, void* end);
    [DllImport(Library)] public static extern byte* XSetICValues(nint context, byte* name, void* value, void* end);
    [DllImport(Library)] public static extern byte* XGetICValues(nint context, byte* name, void* value, void* end);

    [DllImport(Library)] public static extern byte* XSetLocaleModifiers(byte* modifiers);
    [DllImport(Library)] public static extern nint XOpenIM(nint display, nint resources, byte* name, byte* kind);
    [DllImport(Library)] public static extern void XSetICFocus(nint context);
    [DllImport(Library)] public static extern void XUnsetICFocus(nint context);
    [DllImport(Library)] public static extern byte* Xutf8ResetIC(nint context);
    [DllImport(Library)] public static extern int Xutf8LookupString(nint context, KeyEvent* key, byte* text, int room, nint* symbol, int* status);
}
