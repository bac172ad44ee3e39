namespace Bannerhall.Engine;

/// <summary>
/// Handlers that run one after another. They may change the list while it runs: who was in it at the start is called.
/// </summary>
public abstract class Handlers<T> where T : Delegate
{
    T[] all = [];      // never changed, only replaced

    public int Count => all.Length;

    /// <summary>Replaces every handler; null leaves none.</summary>
    public void Set(T? handler) => all = handler is null ? [] : [handler];

    /// <summary>Takes over another list's handlers.</summary>
    public void Set(Handlers<T> other) => all = other.all;

    public bool Contains(T handler) => Array.IndexOf(all, handler) >= 0;
    public void Add(T handler) => all = [.. all, handler];
    public void AddFirst(T handler) => all = [handler, .. all];

    /// <summary>Takes out the first handler equal to this one.</summary>
    public void Remove(T handler)
    {
        var at = Array.IndexOf(all, handler);
        if (at >= 0) all = [.. all[..at], .. all[(at + 1)..]];
    }

    public void Clear() => all = [];

    protected T[] Present => all;
}

public sealed class HandlerList : Handlers<Action>
{
    public void Invoke()
    {
        foreach (var handler in Present) handler();
    }
}

public sealed class HandlerList<T> : Handlers<Action<T>>
{
    public void Invoke(T value)
    {
        foreach (var handler in Present) handler(value);
    }
}

public sealed class HandlerList<T1, T2> : Handlers<Action<T1, T2>>
{
    public void Invoke(T1 first, T2 second)
    {
        foreach (var handler in Present) handler(first, second);
    }
}
