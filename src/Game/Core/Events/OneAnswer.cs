namespace Bannerhall.Game;

/// <summary>Waits for one answer of the server, and forgets it when something else is asked.</summary>
public sealed class OneAnswer
{
    (string News, EventFunc<ZEvent> Heard)? waiting;

    public void WaitFor(string news, Action then) => WaitFor(news, (ZEvent _) => then());

    public void WaitFor<T>(GameEvent<T> news, Action<T> then) => WaitFor(news, (ZEvent ev) => then((T)ev.arg!));

    public void WaitFor(string news, Action<ZEvent> then)
    {
        Forget();
        waiting = (news, ev =>
        {
            Forget();
            then(ev);
        });
        ZEventCenter.AddEventListener(news, waiting.Value.Heard);
    }

    /// <summary>The same for news about one thing: what comes of others meanwhile is no answer.</summary>
    public void WaitFor<T>(GameEvent<T> news, T about, Action then) => Await(news, about, _ => then());

    /// <inheritdoc cref="WaitFor{T}(GameEvent{T}, T, Action)"/>
    public void WaitFor<T, TNews>(GameEvent<T, TNews> news, T about, Action<TNews> then) => Await(news, about, ev => then((TNews)ev.arg1!));

    void Await(string news, object? about, Action<ZEvent> then)
    {
        Forget();
        waiting = (news, ev =>
        {
            if (!Equals(ev.arg, about)) return;
            Forget();
            then(ev);
        });
        ZEventCenter.AddEventListener(news, waiting.Value.Heard);
    }

    public void Forget()
    {
        if (waiting is { } old) ZEventCenter.RemoveEventListener(old.News, old.Heard);
        waiting = null;
    }
}
