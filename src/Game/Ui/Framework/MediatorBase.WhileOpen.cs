namespace Bannerhall.Game;

// What a screen sets up in OnOpen and need not take back: it ends when the screen closes. A closed screen, which may still
// hear a late answer, gets nothing of it.
partial class MediatorBase<T>
{
    private protected readonly EventListeners listening = new();
    readonly List<uint> delayed = [];
    readonly List<IZUpdate> updated = [];
    double restsUntil;

    /// <summary>Listens to an event from now until the screen closes.</summary>
    protected void While(Happening open, Action heard)
    {
        if (isOpen) listening.Add(open, heard);
    }

    /// <inheritdoc cref="While(Happening, Action)"/>
    protected void While<TListener>(Happening<TListener> open, TListener heard) where TListener : Delegate
    {
        if (isOpen) listening.Add(open, heard);
    }

    /// <summary>Listens to several events from now until the screen closes.</summary>
    protected void While(Happening[] open, Action heard)
    {
        foreach (var happening in open) While(happening, heard);
    }

    /// <summary>Hears the next time only, which is the answer to what the screen has just asked. Awaited twice it is heard once.</summary>
    protected void Once(Happening open, Action heard)
    {
        if (isOpen) listening.AddOnce(open, heard);
    }

    /// <inheritdoc cref="Once(Happening, Action)"/>
    protected void Once<TListener>(Happening<TListener> open, TListener heard) where TListener : Delegate
    {
        if (isOpen) listening.AddOnce(open, heard);
    }

    /// <summary>Hears when the server refuses such a request: what waits for its answer must not wait for ever. The player is told elsewhere.</summary>
    protected void WhenRefused<TRequest>(Action heard) where TRequest : Message => While(open: JsClient.Answered, (route, code) =>
    {
        if (code != 0 && route == ServerMessageFactory.RouteOf<TRequest>()) heard();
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
        listening.Clear();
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
