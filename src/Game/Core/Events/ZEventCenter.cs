namespace Bannerhall.Game;

/// <summary>The bus on which features speak to each other. Main thread only.</summary>
public static class ZEventCenter
{
    static readonly PerGame<EventDispatch<ZEvent>> bus = new(static () => new());

    public static EventDispatch<ZEvent> E => bus.Value;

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
    public static bool IsHeard(string eventType) => E.IsHeard(eventType);

    public static void DispatchEvent(ZEvent ev) => E.DispatchEvent(ev);
}
