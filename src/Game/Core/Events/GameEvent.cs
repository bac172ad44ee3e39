namespace Bannerhall.Game;

/// <summary>
/// Something that one feature tells the others. It is declared once, in the class that raises it; its name is what listeners
/// register under on the bus (<see cref="ZEventCenter"/>), so it can stand wherever a name is asked for.
/// </summary>
public class GameEvent(string name)
{
    public string Name { get; } = name;

    public void Raise() => ZEventCenter.DispatchEvent(new ZEvent(Name));

    /// <summary>With more than two values: listeners find them in <see cref="ZEvent.args"/>.</summary>
    public void Raise(object?[] values) => ZEventCenter.DispatchEvent(new ZEvent(Name, values));

    public override string ToString() => Name;

    public static implicit operator string(GameEvent happening) => happening.Name;
}

/// <summary>An event that says what it is about.</summary>
public sealed class GameEvent<T>(string name) : GameEvent(name)
{
    public void Raise(T about) => ZEventCenter.DispatchEvent(new ZEvent(Name, (object?)about));
}

/// <summary>An event that says two things.</summary>
public sealed class GameEvent<T1, T2>(string name) : GameEvent(name)
{
    public void Raise(T1 first, T2 second) => ZEventCenter.DispatchEvent(new ZEvent(Name, first, second));
}
