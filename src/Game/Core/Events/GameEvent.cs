namespace Bannerhall.Game;

/// <summary>
/// Something that one feature tells the others. It is declared once, in the class that raises it. Whoever hears it takes all that it
/// says, or nothing (<see cref="ZEventCenter"/>).
/// </summary>
public abstract class Happening(string name)
{
    /// <summary>Its key on the bus.</summary>
    public string Name { get; } = name;

    public override string ToString() => Name;

    /// <summary>Calls a listener.</summary>
    internal virtual void Tell(Delegate heard, ZEvent ev) => ((Action)heard)();

    /// <summary>What a record says again isn't boxed again.</summary>
    private protected static void Put<T>(ref object? said, T value)
    {
        if (said is not T same || !EqualityComparer<T>.Default.Equals(same, value)) said = value;
    }
}

/// <summary>An event that says something.</summary>
/// <typeparam name="TListener">Takes what it says.</typeparam>
public abstract class Happening<TListener>(string name) : Happening(name) where TListener : Delegate
{
    internal sealed override void Tell(Delegate heard, ZEvent ev)
    {
        if (heard is TListener listener) Tell(listener, ev);
        else base.Tell(heard, ev);
    }

    private protected abstract void Tell(TListener heard, ZEvent ev);
}

/// <summary>An event that says no more than that it has happened.</summary>
public sealed class GameEvent(string name) : Happening(name)
{
    public void Raise() => ZEventCenter.DispatchEvent(new ZEvent(Name));
}

/// <summary>An event that says what it is about. Where that may be missing, <typeparamref name="T"/> is nullable.</summary>
public sealed class GameEvent<T>(string name) : Happening<Action<T>>(name)
{
    public void Raise(T about) => ZEventCenter.DispatchEvent(new ZEvent(Name, (object?)about));

    /// <summary>For what happens all the time: its record is used again and again, and nobody may keep it.</summary>
    public void Raise(T about, ZEvent reused)
    {
        Put(ref reused.arg, about);
        ZEventCenter.DispatchEvent(reused);
    }

    private protected override void Tell(Action<T> heard, ZEvent ev) => heard((T)ev.arg!);
}

/// <summary>An event that says two things.</summary>
public sealed class GameEvent<T1, T2>(string name) : Happening<Action<T1, T2>>(name)
{
    public void Raise(T1 first, T2 second) => ZEventCenter.DispatchEvent(new ZEvent(Name, first, second));

    /// <inheritdoc cref="GameEvent{T}.Raise(T, ZEvent)"/>
    public void Raise(T1 first, T2 second, ZEvent reused)
    {
        Put(ref reused.arg, first);
        Put(ref reused.arg1, second);
        ZEventCenter.DispatchEvent(reused);
    }

    private protected override void Tell(Action<T1, T2> heard, ZEvent ev) => heard((T1)ev.arg!, (T2)ev.arg1!);
}

/// <summary>An event that says three things.</summary>
public sealed class GameEvent<T1, T2, T3>(string name) : Happening<Action<T1, T2, T3>>(name)
{
    public void Raise(T1 first, T2 second, T3 third) => ZEventCenter.DispatchEvent(new ZEvent(Name, first, second, third));

    /// <inheritdoc cref="GameEvent{T}.Raise(T, ZEvent)"/>
    public void Raise(T1 first, T2 second, T3 third, ZEvent reused)
    {
        Put(ref reused.arg, first);
        Put(ref reused.arg1, second);
        Put(ref reused.arg2, third);
        ZEventCenter.DispatchEvent(reused);
    }

    private protected override void Tell(Action<T1, T2, T3> heard, ZEvent ev) => heard((T1)ev.arg!, (T2)ev.arg1!, (T3)ev.arg2!);
}

/// <summary>An event that says four things.</summary>
public sealed class GameEvent<T1, T2, T3, T4>(string name) : Happening<Action<T1, T2, T3, T4>>(name)
{
    public void Raise(T1 first, T2 second, T3 third, T4 fourth) => ZEventCenter.DispatchEvent(new ZEvent(Name, first, second, third, fourth));
    private protected override void Tell(Action<T1, T2, T3, T4> heard, ZEvent ev) => heard((T1)ev.arg!, (T2)ev.arg1!, (T3)ev.arg2!, (T4)ev.arg3!);
}

/// <summary>A report to plug-ins, with as many texts and numbers as they have agreed on. They find them in <see cref="ZEvent.args"/>.</summary>
public sealed class GameEventOfMany(string name) : Happening(name)
{
    public void Raise(object?[] values) => ZEventCenter.DispatchEvent(new ZEvent(Name, values));
}
