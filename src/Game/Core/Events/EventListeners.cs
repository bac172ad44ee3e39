namespace Bannerhall.Game;

/// <summary>What somebody listens to, until he gives it up all at once. What hears an event already is not added again.</summary>
public sealed class EventListeners
{
    readonly List<(Happening Happening, Delegate Heard, bool IsOnce, EventFunc<ZEvent> Tell)> all = [];

    public void Add(Happening happening, Action heard) => Add(happening, heard, isOnce: false);

    public void Add<TListener>(Happening<TListener> happening, TListener heard) where TListener : Delegate => Add(happening, heard, isOnce: false);

    /// <summary>Hears the next time only.</summary>
    public void AddOnce(Happening happening, Action heard) => Add(happening, heard, isOnce: true);

    /// <inheritdoc cref="AddOnce(Happening, Action)"/>
    public void AddOnce<TListener>(Happening<TListener> happening, TListener heard) where TListener : Delegate => Add(happening, heard, isOnce: true);

    public void Clear()
    {
        foreach (var (happening, _, _, tell) in all) ZEventCenter.RemoveEventListener(happening.Name, tell);
        all.Clear();
    }

    void Add(Happening happening, Delegate heard, bool isOnce)
    {
        if (all.Exists(known => known.Happening == happening && known.Heard == heard && known.IsOnce == isOnce)) return;
        all.Add((happening, heard, isOnce, Tell));
        ZEventCenter.AddEventListener(happening.Name, Tell);

        void Tell(ZEvent ev)
        {
            if (isOnce)
            {
                all.Remove((happening, heard, isOnce, Tell));
                ZEventCenter.RemoveEventListener(happening.Name, Tell);
            }
            happening.Tell(heard, ev);
        }
    }
}
