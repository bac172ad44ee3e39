namespace Bannerhall.Game;

/// <summary>The bus on which features speak to each other. Main thread only.</summary>
public static class ZEventCenter
{
    sealed class Bus : EventDispatch<ZEvent>
    {
        readonly Dictionary<string, Happening> heard = new(StringComparer.Ordinal);

        /// <summary>For a listener who takes what the event says: others need no more than its key.</summary>
        public void Add(Happening happening, Delegate listener, bool isInsert)
        {
            heard[happening.Name] = happening;
            Add(happening.Name, listener, isInsert);
        }

        private protected override void Tell(Delegate listener, ZEvent ev)
        {
            if (listener is Action hears) hears();
            else if (listener is EventFunc<ZEvent>) base.Tell(listener, ev);
            else heard[ev.name].Tell(listener, ev);
        }
    }

    static readonly PerGame<Bus> bus = new(static () => new());

    public static EventDispatch<ZEvent> E => bus.Value;

    /// <summary>Hears that it happens, whatever else the event says.</summary>
    /// <param name="isInsert">Called after all others instead of before them.</param>
    public static void AddEventListener(Happening happening, Action heard, bool isInsert = false) => E.Add(happening.Name, heard, isInsert);

    /// <summary>Hears what the event says.</summary>
    /// <inheritdoc cref="AddEventListener(Happening, Action, bool)"/>
    public static void AddEventListener<TListener>(Happening<TListener> happening, TListener heard, bool isInsert = false)
        where TListener : Delegate => bus.Value.Add(happening, heard, isInsert);

    public static void RemoveEventListener(Happening happening, Action heard) => E.Remove(happening.Name, heard);

    public static void RemoveEventListener<TListener>(Happening<TListener> happening, TListener heard)
        where TListener : Delegate => E.Remove(happening.Name, heard);

    /// <summary>
    /// Hears an event by its key; nothing checks then what it says. Left to those who can't do otherwise: scripts, plug-ins, whose reports are
    /// lists, red points, whose types are their keys, and <see cref="LoopEffect"/>, whose news is a record of its own.
    /// </summary>
    public static void AddEventListener(string eventType, EventFunc<ZEvent>? fun, bool isInsert = false)
    {
        if (fun == null)
        {
            EDebug.LogError($"add event:{eventType} error | fun is null");
            return;
        }
        E.AddEventListener(eventType, fun, isInsert);
    }

    public static void RemoveEventListener(string eventType, EventFunc<ZEvent> func) => E.RemoveEventListener(eventType, func);

    /// <summary>Whether anybody would do something about the event.</summary>
    public static bool IsHeard(Happening happening) => E.IsHeard(happening.Name);

    public static void DispatchEvent(ZEvent ev) => E.DispatchEvent(ev);
}
