using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Calls, at once, every listener registered under an event's name: the newest first.</summary>
public class EventDispatch<T> where T : EventBase
{
    readonly Dictionary<string, List<EventFunc<T>>> dicEvents = new(StringComparer.Ordinal);

    /// <param name="isInsert">Called after all others instead of before them.</param>
    public void AddEventListener(string eventType, EventFunc<T> fun, bool isInsert = false)
    {
        if (!dicEvents.TryGetValue(eventType, out var listeners)) dicEvents[eventType] = listeners = [];
        else if (listeners.Contains(fun)) return;

        if (isInsert) listeners.Insert(0, fun);
        else listeners.Add(fun);
    }

    public void AddEventListener(int eventType, EventFunc<T> fun, bool isInsert = false) => AddEventListener(Name(eventType), fun, isInsert);

    public void RemoveEventListener(string eventType, EventFunc<T> fun)
    {
        if (!dicEvents.TryGetValue(eventType, out var listeners)) return;
        listeners.Remove(fun);
        if (listeners.Count == 0) dicEvents.Remove(eventType);
    }

    public void RemoveEventListener(int eventType, EventFunc<T> fun) => RemoveEventListener(Name(eventType), fun);

    public void DispatchEvent(T ev)
    {
        ev.target = this;
        if (dicEvents.TryGetValue(ev.name, out var listeners))
        {
            // The live list, backwards: a listener may remove itself, or others, while it is called.
            for (var i = listeners.Count - 1; i >= 0; i--)
                if (i < listeners.Count) listeners[i](ev);
        }
        ev.target = null;
    }

    static string Name(int eventType) => eventType.ToString(CultureInfo.InvariantCulture);
}
