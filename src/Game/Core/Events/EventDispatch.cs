namespace Bannerhall.Game;

/// <summary>Calls, at once, every listener registered under an event's name: the newest first.</summary>
public class EventDispatch<T> where T : EventBase
{
    // A change makes a new array, so a dispatch can go through the one it began with.
    readonly Dictionary<string, Delegate[]> dicEvents = new(StringComparer.Ordinal);

    /// <param name="isInsert">Called after all others instead of before them.</param>
    public void AddEventListener(string eventType, EventFunc<T> fun, bool isInsert = false) => Add(eventType, fun, isInsert);

    public void AddEventListener(int eventType, EventFunc<T> fun, bool isInsert = false) => AddEventListener($"{eventType}", fun, isInsert);

    public void RemoveEventListener(string eventType, EventFunc<T> fun) => Remove(eventType, fun);

    public void RemoveEventListener(int eventType, EventFunc<T> fun) => RemoveEventListener($"{eventType}", fun);

    public bool IsHeard(string eventType) => dicEvents.ContainsKey(eventType);

    /// <summary>Removes whatever these objects listen to.</summary>
    public void Forget(IReadOnlySet<object> gone)
    {
        foreach (var (name, listeners) in dicEvents.ToArray()) Keep(name, listeners, listener => listener.Target is not { } owner || !gone.Contains(owner));
    }

    /// <summary>Each listener is called once, unless it was removed meanwhile; who joins meanwhile hears the next event.</summary>
    public void DispatchEvent(T ev)
    {
        ev.target = this;
        if (dicEvents.TryGetValue(ev.name, out var listeners))
            for (var i = listeners.Length - 1; i >= 0; i--)
                if (IsListening(ev.name, listeners, listeners[i])) Call(listeners[i], ev);
        ev.target = null;
    }

    internal void Add(string eventType, Delegate fun, bool isInsert)
    {
        var listeners = dicEvents.GetValueOrDefault(eventType, []);
        if (listeners.Contains(fun)) return;
        dicEvents[eventType] = isInsert ? [fun, .. listeners] : [.. listeners, fun];
    }

    internal void Remove(string eventType, Delegate fun)
    {
        if (dicEvents.TryGetValue(eventType, out var listeners)) Keep(eventType, listeners, listener => listener != fun);
    }

    private protected virtual void Tell(Delegate listener, T ev) => ((EventFunc<T>)listener)(ev);

    bool IsListening(string name, Delegate[] before, Delegate listener) =>
        dicEvents.TryGetValue(name, out var now) && (now == before || now.Contains(listener));

    void Call(Delegate listener, T ev)
    {
        try
        {
            Tell(listener, ev);
        }
        catch (Exception error)
        {
            // One broken listener must not stop the others, nor whoever raised the event.
            Log.Exception(error);
        }
    }

    void Keep(string name, Delegate[] listeners, Func<Delegate, bool> isKept)
    {
        Delegate[] kept = [.. listeners.Where(isKept)];
        if (kept.Length == 0) dicEvents.Remove(name);
        else if (kept.Length < listeners.Length) dicEvents[name] = kept;
    }
}
