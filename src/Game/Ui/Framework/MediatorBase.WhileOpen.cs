namespace Bannerhall.Game;

// What a screen sets up in OnOpen and need not take back: it ends when the screen closes.
partial class MediatorBase<T>
{
    readonly List<(string Name, EventFunc<ZEvent> Listener)> listening = [];
    readonly List<uint> delayed = [];
    IZUpdate? updated;

    /// <summary>Listens to an event from now until the screen closes.</summary>
    protected void While(string open, Action heard) => While(open, _ => heard());

    /// <inheritdoc cref="While(string, Action)"/>
    protected void While(string open, EventFunc<ZEvent> heard)
    {
        listening.Add((open, heard));
        ZEventCenter.AddEventListener(open, heard);
    }

    /// <summary>Calls the screen's ZUpdate every frame until it closes.</summary>
    protected void UpdateWhileOpen(IZUpdate screen) => AllUpdate.AddUpdate(updated = screen);

    /// <summary>Calls once, after some game seconds, unless the screen has closed by then.</summary>
    protected void After(float seconds, Action call) => delayed.Add(BehaviourUtil.DelayCall(seconds, call));

    internal override void Closed()
    {
        foreach (var (name, listener) in listening) ZEventCenter.RemoveEventListener(name, listener);
        listening.Clear();
        foreach (var id in delayed) BehaviourUtil.StopRoutine(id);
        delayed.Clear();
        if (updated != null) AllUpdate.RemoveUpdate(updated);
        updated = null;
        OnClose();
    }

    /// <summary>Makes the row class of an object that exists in the template.</summary>
    protected static TRow Row<TRow>(SceneObject o) where TRow : ItemBase, new()
    {
        var row = new TRow();
        row.OnAwake(o);
        return row;
    }

    /// <summary>Adds a copy of a row template under a list, shows it and makes its row class.</summary>
    protected static TRow AddRow<TRow>(SceneObject template, SceneObject list) where TRow : ItemBase, new()
    {
        var o = template.Instantiate(list);
        o.Active = true;
        return Row<TRow>(o);
    }
}
