namespace Bannerhall.Game;

/// <summary>
/// Something that one feature tells the others. It is declared once, in the class that raises it; its name is what listeners
/// register under on the bus (<see cref="ZEventCenter"/>), so it can stand wherever a name is asked for.
/// </summary>
public abstract class Happening(string name)
{
    public string Name { get; } = name;

    public override string ToString() => Name;

    public static implicit operator string(Happening happening) => happening.Name;
}

/// <summary>An event that says no more than that it has happened.</summary>
public sealed class GameEvent(string name) : Happening(name)
{
    public void Raise() => ZEventCenter.DispatchEvent(new ZEvent(Name));
}

/// <summary>An event that says what it is about. Where that may be missing, <typeparamref name="T"/> is nullable.</summary>
public sealed class GameEvent<T>(string name) : Happening(name)
{
    public void Raise(T about) => ZEventCenter.DispatchEvent(new ZEvent(Name, (object?)about));
}

/// <summary>An event that says two things.</summary>
public sealed class GameEvent<T1, T2>(string name) : Happening(name)
{
    public void Raise(T1 first, T2 second) => ZEventCenter.DispatchEvent(new ZEvent(Name, first, second));
}

/// <summary>An event that says three things.</summary>
public sealed class GameEvent<T1, T2, T3>(string name) : Happening(name)
{
    public void Raise(T1 first, T2 second, T3 third) => ZEventCenter.DispatchEvent(new ZEvent(Name, first, second, third));
}

/// <summary>An event that says four things.</summary>
public sealed class GameEvent<T1, T2, T3, T4>(string name) : Happening(name)
{
    public void Raise(T1 first, T2 second, T3 third, T4 fourth) => ZEventCenter.DispatchEvent(new ZEvent(Name, first, second, third, fourth));
}

/// <summary>An event that says more, or a list: listeners find its values in <see cref="ZEvent.args"/>.</summary>
public sealed class GameEventOfMany(string name) : Happening(name)
{
    public void Raise(object?[] values) => ZEventCenter.DispatchEvent(new ZEvent(Name, values));
}
