using System.Collections.Frozen;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Raylib_cs;

namespace Bannerhall.Engine.Window;

/// <summary>
/// Talks to the input method of an X11 desktop, by which Chinese is written. The window library only passes on finished
/// characters; through a connection of our own the game also learns what is being composed, and shows it at the caret.
/// Elsewhere, and while no input method runs, characters come from the window as usual.
/// </summary>
sealed unsafe class InputMethod
{
    const string Setting = "XMODIFIERS";
    const int MostCharacters = 1024;

    /// <summary>Milliseconds that a frame waits for an answer about a key: some methods take one at a time, and a frame for each is too slow.</summary>
    const int Patience = 5;

    /// <summary>The keys that edit a text, by the numbers of their meaning on X11.</summary>
    static readonly FrozenDictionary<nint, KeyboardKey> editing = new Dictionary<nint, KeyboardKey>
    {
        [0xFF08] = KeyboardKey.Backspace, [0xFFFF] = KeyboardKey.Delete, [0xFF0D] = KeyboardKey.Enter, [0xFF8D] = KeyboardKey.KpEnter,
        [0xFF1B] = KeyboardKey.Escape, [0xFF09] = KeyboardKey.Tab, [0xFE20] = KeyboardKey.Tab, [0xFF50] = KeyboardKey.Home, [0xFF57] = KeyboardKey.End,
        [0xFF51] = KeyboardKey.Left, [0xFF53] = KeyboardKey.Right,
    }.ToFrozenDictionary();

    readonly List<KeyboardKey> left = [];
    GCHandle self;
    nint display, method, context;
    Vector2? place;
    string composing = "";
    uint held;      // the key that was handed back last, until its end is as well
    bool isLost;

    /// <summary>Keeps the window from asking the input method itself, until the result is disposed of: every word would come twice.</summary>
    public static IDisposable? TakeFromWindow() => IsWanted ? new Hidden() : null;

    static bool IsWanted => OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable(Setting)?.Contains("@im=") == true
        && !string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY"));

    /// <summary>The editing keys that the method handed back since the last frame, as it doesn't need them itself.</summary>
    public IReadOnlyList<KeyboardKey> Left => left;

    /// <summary>Whether a key is the method's first: what is composed in a window of its own, only it knows.</summary>
    public bool Takes(KeyboardKey key) => context != 0 && place != null && editing.Values.Contains(key);

    /// <summary>Hands over what was typed and what is being composed.</summary>
    /// <returns>Whether the characters come from here; otherwise they are the window's.</returns>
    public bool Read(Input input)
    {
        left.Clear();
        if (isLost) Close();
        if (input.WritingAt is { } at) MoveTo(at);
        else if (place != null) Leave();
        if (context == 0) return false;

        var isWriting = place != null;
        var happened = stackalloc X11.KeyEvent[2];      // room for the largest event
        var patience = 0;
        while (!isLost && SpinWait.SpinUntil(() => X11.XPending(display) > 0, patience))
        {
            _ = X11.XNextEvent(display, happened);
            var isKey = happened->Type is X11.KeyPress or X11.KeyRelease;
            if (isKey && !isWriting) continue;
            var isTaken = X11.XFilterEvent(happened, 0) != 0;
            if (isKey) patience = isTaken ? Patience : 0;
            if (isTaken || !isKey) continue;
            var isRepeated = happened->Code == held;
            held = happened->Type == X11.KeyPress ? happened->Code : 0;
            if (happened->Type == X11.KeyRelease) continue;
            input.Type(TextOf(happened, out var meaning));
            // The method may be late: a key that was held doesn't go on once it is let go.
            if (editing.TryGetValue(meaning, out var key) && (!isRepeated || Raylib.IsKeyDown(key))) left.Add(key);
        }
        input.Composing = composing;
        return isWriting && !isLost;
    }

    void MoveTo(Vector2 at)
    {
        if (place == at) return;
        var isNew = place == null;
        place = at;
        if (isNew && context == 0 && IsWanted) Open();
        if (context == 0) return;
        if (isNew) X11.XSetICFocus(context);
        var spot = new X11.Point((short)at.X, (short)at.Y);
        var list = X11.XVaCreateNestedList(0, X11.Name("spotLocation"u8), &spot, null, null, null, null, null, null, null);
        _ = X11.XSetICValues(context, X11.Name("preeditAttributes"u8), list, null);
        _ = X11.XFree(list);
    }

    void Leave()
    {
        (place, composing, held) = (null, "", 0);
        if (context == 0) return;
        _ = X11.XFree(X11.Xutf8ResetIC(context));
        X11.XUnsetICFocus(context);
        composing = "";
    }

    void Open()
    {
        display = X11.XOpenDisplay(null);
        if (display == 0) return;
        _ = X11.XkbSetDetectableAutoRepeat(display, 1, null);
        _ = X11.setlocale(X11.CharacterTypes, X11.Name(""u8));
        fixed (byte* modifiers = Encoding.UTF8.GetBytes(Environment.GetEnvironmentVariable(Setting) + "\0")) _ = X11.XSetLocaleModifiers(modifiers);
        method = X11.XOpenIM(display, 0, null, null);
        var window = X11.OwnWindow(display);
        if (method != 0 && window != 0) MakeContext(window);
        if (context == 0) Close();
    }

    void MakeContext(nint window)
    {
        if (!self.IsAllocated) self = GCHandle.Alloc(this);
        var me = GCHandle.ToIntPtr(self);
        var lost = new X11.Callback(me, (nint)(delegate* unmanaged<nint, nint, nint, void>)&Lose);
        _ = X11.XSetIMValues(method, X11.Name("destroyCallback"u8), &lost, null);

        var start = new X11.Callback(me, (nint)(delegate* unmanaged<nint, nint, nint, int>)&Start);
        var draw = new X11.Callback(me, (nint)(delegate* unmanaged<nint, nint, X11.Drawing*, void>)&Compose);
        var move = new X11.Callback(me, (nint)(delegate* unmanaged<nint, nint, nint, void>)&MoveCaret);
        var done = new X11.Callback(me, (nint)(delegate* unmanaged<nint, nint, nint, void>)&Finish);
        var list = X11.XVaCreateNestedList(0, X11.Name("preeditStartCallback"u8), &start, X11.Name("preeditDrawCallback"u8), &draw,
            X11.Name("preeditCaretCallback"u8), &move, X11.Name("preeditDoneCallback"u8), &done, null);
        context = X11.XCreateIC(method, X11.Name("inputStyle"u8), X11.ComposedByUs, X11.Name("clientWindow"u8), window, X11.Name("focusWindow"u8), window,
            X11.Name("preeditAttributes"u8), list, null);
        _ = X11.XFree(list);
        // Some show the composition only in a window of their own.
        if (context == 0)
            context = X11.XCreateIC(method, X11.Name("inputStyle"u8), X11.ComposedByMethod, X11.Name("clientWindow"u8), window, X11.Name("focusWindow"u8),
                window, null, null, null);
        if (context == 0) return;
        nint wanted = 0;
        _ = X11.XGetICValues(context, X11.Name("filterEvents"u8), &wanted, null);
        _ = X11.XSelectInput(display, window, wanted | X11.KeyMask);
    }

    void Close()
    {
        // A method that has ended took its contexts along.
        if (context != 0 && !isLost) X11.XDestroyIC(context);
        if (method != 0 && !isLost) _ = X11.XCloseIM(method);
        if (display != 0) _ = X11.XCloseDisplay(display);
        if (self.IsAllocated) self.Free();
        (display, method, context, composing, isLost) = (0, 0, 0, "", false);
    }

    string TextOf(X11.KeyEvent* key, out nint meaning)
    {
        const int CharactersOnly = 2, CharactersAndKey = 4;
        var bytes = stackalloc byte[MostCharacters];
        nint symbol = 0;
        int status;
        var count = X11.Xutf8LookupString(context, key, bytes, MostCharacters, &symbol, &status);
        meaning = symbol;
        // Finished words come with no key; of real ones, those held with Control or Alt are commands.
        var isCommand = key->Code != 0 && (key->State & X11.ControlOrAlt) != 0;
        if (status is not (CharactersOnly or CharactersAndKey) || isCommand) return "";
        var text = Encoding.UTF8.GetString(bytes, count);
        return text.Length == 1 && char.IsControl(text[0]) ? "" : text;
    }

    static InputMethod Of(nint handle) => (InputMethod)GCHandle.FromIntPtr(handle).Target!;

    [UnmanagedCallersOnly]
    static void Lose(nint method, nint handle, nint data) => Of(handle).isLost = true;

    [UnmanagedCallersOnly]
    static int Start(nint context, nint handle, nint data) => -1;      // any length

    [UnmanagedCallersOnly]
    static void MoveCaret(nint context, nint handle, nint data) { }

    [UnmanagedCallersOnly]
    static void Finish(nint context, nint handle, nint data) => Of(handle).composing = "";

    /// <summary>Replaces a part of the composition.</summary>
    [UnmanagedCallersOnly]
    static void Compose(nint context, nint handle, X11.Drawing* change)
    {
        var own = Of(handle);
        var before = own.composing.EnumerateRunes().ToArray();
        var from = Math.Clamp(change->From, 0, before.Length);
        var to = Math.Clamp(from + change->Count, from, before.Length);
        own.composing = string.Concat(before[..from]) + X11.Read(change->Text) + string.Concat(before[to..]);
    }

    /// <summary>While it lives, the process seems to have no input method.</summary>
    sealed class Hidden : IDisposable
    {
        readonly string kept = Environment.GetEnvironmentVariable(Setting)!;

        public Hidden() => Set("@im=none");
        public void Dispose() => Set(kept);

        // The runtime keeps its own copy of the environment; the window library reads the process's.
        static void Set(string value)
        {
            fixed (byte* text = Encoding.UTF8.GetBytes(value + "\0")) _ = X11.setenv(X11.Name("XMODIFIERS"u8), text, 1);
        }
    }
}
