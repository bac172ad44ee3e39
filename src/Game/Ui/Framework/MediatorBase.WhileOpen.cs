namespace Bannerhall.Game;

// What a screen sets up in OnOpen and need not take back: it ends when the screen closes. A closed screen, which may still
// hear a late answer, gets nothing of it.
partial class MediatorBase<T>
{
    readonly List<(string Name, EventFunc<ZEvent> Listener)> listening = [];
    readonly HashSet<(string Name, Delegate Heard)> awaited = [];
    readonly List<uint> delayed = [];
    readonly List<IZUpdate> updated = [];
    double restsUntil;

    /// <summary>Listens to an event from now until the screen closes.</summary>
    protected void While(string open, Action heard) => While(open, _ => heard());

    /// <inheritdoc cref="While(string, Action)"/>
    protected void While(string open, EventFunc<ZEvent> heard)
    {
        if (!isOpen) return;
        listening.Add((open, heard));
        ZEventCenter.AddEventListener(open, heard);
    }

    /// <inheritdoc cref="While(string, Action)"/>
    protected void While<TAbout>(GameEvent<TAbout> open, Action<TAbout> heard) => While(open, (ZEvent ev) => heard((TAbout)ev.arg!));

    /// <inheritdoc cref="While(string, Action)"/>
    protected void While<T1, T2>(GameEvent<T1, T2> open, Action<T1, T2> heard) => While(open, (ZEvent ev) => heard((T1)ev.arg!, (T2)ev.arg1!));

    /// <summary>Listens to several events from now until the screen closes.</summary>
    protected void While(Happening[] open, Action heard) => While(open, _ => heard());

    /// <inheritdoc cref="While(Happening[], Action)"/>
    protected void While(Happening[] open, EventFunc<ZEvent> heard)
    {
        foreach (var happening in open) While(happening, heard);
    }

    /// <summary>Hears the next time only, which is the answer to what the screen has just asked. Awaited twice it is heard once.</summary>
    protected void Once(string open, Action heard) => Once(open, heard, _ => heard());

    /// <inheritdoc cref="Once(string, Action)"/>
    protected void Once<TAbout>(GameEvent<TAbout> open, Action<TAbout> heard) => Once(open, heard, ev => heard((TAbout)ev.arg!));

    void Once(string open, Delegate heard, EventFunc<ZEvent> tell)
    {
        if (!isOpen || !awaited.Add((open, heard))) return;
        EventFunc<ZEvent> next = null!;
        next = ev =>
        {
            awaited.Remove((open, heard));
            listening.Remove((open, next));
            ZEventCenter.RemoveEventListener(open, next);
            tell(ev);
        };
        While(open, next);
    }

    /// <summary>Hears when the server refuses such a request: what waits for its answer must not wait for ever. The player is told elsewhere.</summary>
    protected void WhenRefused<TRequest>(Action heard) where TRequest : Message => While(open: JsClient.Answered, ev =>
    {
        if (ev is { arg: string route, arg1: not 0u } && route == ServerMessageFactory.RouteOf<TRequest>()) heard();
    });

    /// <summary>
    /// For buttons that an answer gives another meaning: a second tap right after it was for the old one. Whoever taps them now is not heard.
    /// </summary>
    protected bool AreButtonsResting => UiCamera.Current.Alive()?.QuickTaps.Now < restsUntil;

    protected void RestButtons() => restsUntil = RunningGame.Current.Clock.RealTime + 0.5;
    protected void RestButtonsUntilAnswered() => restsUntil = double.PositiveInfinity;

    /// <summary>Calls the screen's ZUpdate every frame until it closes.</summary>
    protected void UpdateWhileOpen(IZUpdate screen)
    {
        if (!isOpen) return;
        updated.Add(screen);
        AllUpdate.AddUpdate(screen);
    }

    /// <summary>Calls in the next frame, and whenever another second of the server's clock begins, until the screen closes.</summary>
    protected void EachSecond(Action call) => UpdateWhileOpen(new SecondHand(call));

    /// <summary>Calls once, after some game seconds, unless the screen has closed by then.</summary>
    protected void After(float seconds, Action call)
    {
        if (isOpen) delayed.Add(BehaviourUtil.DelayCall(seconds, call));
    }

    internal override void Closed()
    {
        EndWhileOpen();
        OnClose();
    }

    void EndWhileOpen()
    {
        foreach (var (name, listener) in listening) ZEventCenter.RemoveEventListener(name, listener);
        listening.Clear();
        awaited.Clear();
        foreach (var id in delayed) BehaviourUtil.StopRoutine(id);
        delayed.Clear();
        foreach (var update in updated) AllUpdate.RemoveUpdate(update);
        updated.Clear();
        restsUntil = 0;
    }

    /// <inheritdoc cref="ItemBase.Row{TRow}"/>
    protected static TRow Row<TRow>(SceneObject o) where TRow : ItemBase, new() => ItemBase.Row<TRow>(o);

    /// <inheritdoc cref="ItemBase.AddRow{TRow}(SceneObject, SceneObject)"/>
    protected static TRow AddRow<TRow>(SceneObject template, SceneObject list) where TRow : ItemBase, new() => ItemBase.AddRow<TRow>(template, list);

    /// <inheritdoc cref="ItemBase.AddRow{TRow}(SceneObject)"/>
    protected static TRow AddRow<TRow>(SceneObject list) where TRow : ItemBase, new() => ItemBase.AddRow<TRow>(list);

    /// <inheritdoc cref="ItemBase.Fill{TRow, T}(List{TRow}, Grid, SceneObject, IEnumerable{T}, Action{TRow, T})"/>
    protected static void Fill<TRow, TEntry>(List<TRow> rows, Grid grid, SceneObject template, IEnumerable<TEntry> entries, Action<TRow, TEntry> show)
        where TRow : ItemBase, new() => ItemBase.Fill(rows, grid, template, entries, show);

    /// <summary>The same with rows whose class has a template of its own.</summary>
    protected static void Fill<TRow, TEntry>(List<TRow> rows, Grid grid, IEnumerable<TEntry> entries, Action<TRow, TEntry> show)
        where TRow : ItemBase, new() => ItemBase.Fill(rows, grid, ItemBase.TemplateOf<TRow>(), entries, show);

    /// <inheritdoc cref="ItemBase.Fill{TRow, T}(IReadOnlyList{TRow}, IReadOnlyList{T}, Action{TRow, T})"/>
    protected static void Fill<TRow, TEntry>(IReadOnlyList<TRow> places, IReadOnlyList<TEntry> entries, Action<TRow, TEntry> show)
        where TRow : ItemBase => ItemBase.Fill(places, entries, show);
}

sealed class SecondHand(Action call) : IZUpdate
{
    long shown = -1;

    public void ZUpdate()
    {
        var now = (long)ZAD.TimeMgr.serverTime;
        if (now == shown) return;
        shown = now;
        call();
    }
}
