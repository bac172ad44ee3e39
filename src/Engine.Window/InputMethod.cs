using System.Collections.Frozen;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace Bannerhall.Engine.Window;

/// <summary>
/// Talks to the input method of an X11 desktop, by which Chinese is written. The window library only passes on finished
/// characters; through a connection of our own the method also learns where the caret is, and shows there what is being composed.
/// Elsewhere, and while no input method runs, characters come from the window as usual.
/// </summary>
sealed unsafe class InputMethod
{
    const string Setting = "XMODIFIERS";
    const int MostCharacters = 1024;

    /// <summary>
    /// Frames that a key waits for the method's answer about the one before, and milliseconds that each of them waits. Of keys that it needs for a word the
    /// method may say nothing, but it does when they are let go.
    /// </summary>
    const int PatientFrames = 4, Patience = 5;

    /// <summary>The keys that edit a text or choose a word, by the numbers of their meaning on X11.</summary>
    static readonly FrozenDictionary<nint, Key> editing = new Dictionary<nint, Key>
    {
        [0xFF08] = Key.Backspace, [0xFFFF] = Key.Delete, [0xFF0D] = Key.Enter, [0xFF8D] = Key.Enter, [0xFF1B] = Key.Escape, [0xFF09] = Key.Tab,
        [0xFE20] = Key.Tab, [0xFF50] = Key.Home, [0xFF57] = Key.End, [0xFF51] = Key.Left, [0xFF52] = Key.Up, [0xFF53] = Key.Right, [0xFF54] = Key.Down,
        [0xFF55] = Key.PageUp, [0xFF56] = Key.PageDown,
    }.ToFrozenDictionary();

    readonly Queue<X11.KeyEvent> waiting = new();      // while the method has the key before them, which may lead to another text
    GCHandle self;
    nint display, context, plain;      // the plain one puts accents on letters, and is all that a password has
    X11.KeyEvent asked;      // the last key that the method has seen
    int patience;      // frames that its answer is still waited for
    bool isAnswered;      // just now
    Vector2? place;
    uint held;
    bool isLost;

    /// <summary>Keeps the window from asking the input method itself, until the result is disposed of: every word would come twice.</summary>
    public static IDisposable? TakeFromWindow() => IsWanted ? new Hidden() : null;

    static bool IsWanted => OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable(Setting)?.Contains("@im=") == true
        && !string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY"));

    /// <summary>Whether a key comes from here along with the characters: of what is composed in a window of its own only the method knows.</summary>
    public static bool Tells(Key key) => editing.Values.Contains(key);

    /// <summary>Hands over what was typed, and the editing keys that the method doesn't need itself.</summary>
    /// <returns>Whether they come from here; otherwise they are the window's.</returns>
    public bool Read(Input input)
    {
        if (isLost) Close();
        var isOpen = context != 0;
        if (patience > 0) patience--;
        // This asks and waits, too: an answer about a key that came meanwhile would be taken for another key's.
        if (patience == 0)
        {
            if (input.WritingAt is { } at) MoveTo(at);
            else if (place != null) Leave();
        }
        isAnswered = true;
        var happened = stackalloc X11.KeyEvent[2];      // room for the largest event
        while (isOpen && !isLost && Next(happened, isLeaving: place != null && input.WritingAt == null))
        {
            var isTaken = X11.XFilterEvent(happened, 0) != 0;
            isAnswered = isTaken && !IsKey(happened);
            if (isTaken || !IsKey(happened)) continue;
            if ((happened->Time, happened->Code, happened->Type) == (asked.Time, asked.Code, asked.Type)) patience = 0;
            var isRepeated = happened->Code == held;
            held = happened->Type == X11.KeyPress ? happened->Code : 0;
            if (happened->Type == X11.KeyRelease) continue;
            input.Type(TextOf(happened, out var meaning));
            if (!editing.TryGetValue(meaning, out var key) || isRepeated && input.IsDown(key)) continue;
            input.KeyDown(key);
            break;      // what follows may be for another text
        }
        return isOpen && !isLost;
    }

    /// <summary>Fetches what has happened next: answers first, then one of the player's keys.</summary>
    bool Next(X11.KeyEvent* happened, bool isLeaving)
    {
        while (SpinWait.SpinUntil(() => X11.XPending(display) > 0, patience > 0 ? Patience : 0))
        {
            _ = X11.XNextEvent(display, happened);
            if (!IsKey(happened) || happened->Code == 0 || isAnswered && happened->Time <= asked.Time) return true;
            // A held key repeats faster than some methods answer: what piles up would go on after it is let go.
            if (waiting.LastOrDefault() is var last && (last.Type, last.Code) != (happened->Type, happened->Code)) waiting.Enqueue(*happened);
        }
        if (isLeaving || !waiting.TryPeek(out var next) || patience > 0 && asked.Type == X11.KeyPress && next.Type == X11.KeyPress) return false;
        *happened = asked = waiting.Dequeue();
        patience = place == null ? 0 : PatientFrames;
        return true;
    }

    static bool IsKey(X11.KeyEvent* happened) => happened->Type is X11.KeyPress or X11.KeyRelease;

    void MoveTo(Vector2 at)
    {
        if (place == at) return;
        var isNew = place == null || context == 0;
        place = at;
        if (context == 0 && IsWanted) Open();
        if (context == 0) return;
        if (isNew)
        {
            X11.XUnsetICFocus(plain);
            X11.XSetICFocus(context);
        }
        var spot = new X11.Point((short)at.X, (short)at.Y);
        var list = X11.XVaCreateNestedList(0, X11.Name("spotLocation"u8), &spot, null);
        _ = X11.XSetICValues(context, X11.Name("preeditAttributes"u8), list, null);
        _ = X11.XFree(list);
    }

    void Leave()
    {
        place = null;
        if (context == 0) return;
        _ = X11.XFree(X11.Xutf8ResetIC(context));
        X11.XUnsetICFocus(context);
        X11.XSetICFocus(plain);
    }

    void Open()
    {
        display = X11.XOpenDisplay(null);
        if (display == 0) return;
        // One that doesn't run yet may do so when the next letter is written.
        var setting = Environment.GetEnvironmentVariable(Setting)!;
        if (X11.IsServed(display, "@server=" + setting.Split("@im=")[1].Split('@')[0]) && X11.OwnWindow(display) is not 0 and var window)
        {
            _ = X11.XSelectInput(display, window, X11.KeyMask);      // the rest takes a while, and he may be writing
            _ = X11.XkbSetDetectableAutoRepeat(display, 1, null);
            // In a locale without Chinese characters, or one that isn't installed, a chosen word would come as nothing.
            if (Marshal.PtrToStringUTF8((nint)X11.setlocale(X11.CharacterTypes, X11.Name(""u8))) is null or "C" or "POSIX")
                _ = X11.setlocale(X11.CharacterTypes, X11.Name("C.UTF-8"u8));
            if (OpenMethod(setting) is not 0 and var method) context = MakeContext(method, window);
            if (OpenMethod(Hidden.None) is not 0 and var none) plain = MakePlainContext(none, window);
        }
        if (context == 0 || plain == 0) Close();
    }

    nint OpenMethod(string setting)
    {
        fixed (byte* modifiers = X11.Bytes(setting)) _ = X11.XSetLocaleModifiers(modifiers);
        return X11.XOpenIM(display, 0, null, null);
    }

    nint MakeContext(nint method, nint window)
    {
        if (!self.IsAllocated) self = GCHandle.Alloc(this);
        var lost = new X11.Callback(GCHandle.ToIntPtr(self), (nint)(delegate* unmanaged<nint, nint, nint, void>)&Lose);
        _ = X11.XSetIMValues(method, X11.Name("destroyCallback"u8), &lost, null);
        var made = MakePlainContext(method, window);
        if (made == 0) return 0;
        nint wanted = 0;
        _ = X11.XGetICValues(made, X11.Name("filterEvents"u8), &wanted, null);
        _ = X11.XSelectInput(display, window, wanted | X11.KeyMask);
        return made;
    }

    /// <summary>What is being composed the method shows itself: that of Ubuntu 24.04 never says when it is over.</summary>
    static nint MakePlainContext(nint method, nint window) => X11.XCreateIC(method, X11.Name("inputStyle"u8), X11.ComposedByMethod,
        X11.Name("clientWindow"u8), window, X11.Name("focusWindow"u8), window, null);

    /// <summary>The method hears no farewell: one that has ended, or ends in the same moment, would be waited for for good.</summary>
    void Close()
    {
        if (display != 0) _ = X11.XCloseDisplay(display);
        if (self.IsAllocated) self.Free();
        waiting.Clear();
        (display, context, plain, patience, isLost) = (0, 0, 0, 0, false);
    }

    string TextOf(X11.KeyEvent* key, out nint meaning)
    {
        var text = Look(context, key, out meaning);
        if (key->Code != 0 || place != null) return text;
        return text == "" ? Look(plain, key, out meaning) : "";      // the method's last word was for the text before
    }

    static string Look(nint context, X11.KeyEvent* key, out nint meaning)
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

    [UnmanagedCallersOnly]
    static void Lose(nint method, nint handle, nint data) => ((InputMethod)GCHandle.FromIntPtr(handle).Target!).isLost = true;

    /// <summary>While it lives, the process seems to have no input method.</summary>
    sealed class Hidden : IDisposable
    {
        public const string None = "@im=none";

        readonly string kept = Environment.GetEnvironmentVariable(Setting)!;

        public Hidden() => Set(None);
        public void Dispose() => Set(kept);

        // The runtime keeps its own copy of the environment; the window library reads the process's.
        static void Set(string value)
        {
            fixed (byte* text = X11.Bytes(value)) _ = X11.setenv(X11.Name("XMODIFIERS"u8), text, 1);
        }
    }
}
