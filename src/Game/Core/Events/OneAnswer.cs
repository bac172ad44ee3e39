namespace Bannerhall.Game;

/// <summary>Waits for one answer of the server, and forgets it when something else is asked.</summary>
sealed class OneAnswer
{
    (string News, EventFunc<ZEvent> Heard)? waiting;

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

    public void Forget()
    {
        if (waiting is { } old) ZEventCenter.RemoveEventListener(old.News, old.Heard);
        waiting = null;
    }
}
