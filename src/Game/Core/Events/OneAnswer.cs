namespace Bannerhall.Game;

/// <summary>Waits for one answer of the server, and forgets it when something else is asked.</summary>
public sealed class OneAnswer
{
    (Happening News, EventFunc<ZEvent> Heard)? waiting;

    public void WaitFor(Happening news, Action then) => Await(news, static _ => true, ev => news.Tell(then, ev));

    public void WaitFor<TListener>(Happening<TListener> news, TListener then) where TListener : Delegate =>
        Await(news, static _ => true, ev => news.Tell(then, ev));

    /// <summary>The same for news about one thing: what comes of others meanwhile is no answer.</summary>
    public void WaitFor<T>(GameEvent<T> news, T about, Action then) => Await(news, ev => Equals(ev.arg, about), _ => then());

    /// <inheritdoc cref="WaitFor{T}(GameEvent{T}, T, Action)"/>
    public void WaitFor<T, TNews>(GameEvent<T, TNews> news, T about, Action<TNews> then) =>
        Await(news, ev => Equals(ev.arg, about), ev => then((TNews)ev.arg1!));

    void Await(Happening news, Func<ZEvent, bool> isMeant, Action<ZEvent> then)
    {
        Forget();
        waiting = (news, ev =>
        {
            if (!isMeant(ev)) return;
            Forget();
            then(ev);
        });
        ZEventCenter.AddEventListener(news.Name, waiting.Value.Heard);
    }

    public void Forget()
    {
        if (waiting is { } old) ZEventCenter.RemoveEventListener(old.News.Name, old.Heard);
        waiting = null;
    }
}
