namespace Bannerhall.Game;

/// <summary>A named event on its way to whoever listens to its name.</summary>
public class EventBase(string name)
{
    public string name = name;

    /// <summary>The dispatcher that is delivering the event; null before and after.</summary>
    public object? target;
}

/// <summary>An event on the bus. What it says fills its slots in the order in which a <see cref="Happening"/> declares it.</summary>
public class ZEvent : EventBase
{
    public object?[]? args;
    public object? arg, arg1, arg2, arg3;

    public ZEvent(string name) : base(name) { }
    public ZEvent(string name, object?[] args) : base(name) => this.args = args;
    public ZEvent(string name, object? arg) : base(name) => this.arg = arg;
    public ZEvent(string name, object? arg, object? arg1) : this(name, arg) => this.arg1 = arg1;
    public ZEvent(string name, object? arg, object? arg1, object? arg2) : this(name, arg, arg1) => this.arg2 = arg2;
    public ZEvent(string name, object? arg, object? arg1, object? arg2, object? arg3) : this(name, arg, arg1, arg2) => this.arg3 = arg3;
}

/// <summary>How far a scene load has come. The scene switch reuses one for all its reports.</summary>
public class LoadEvent(string name, int rate) : ZEvent(name)
{
    /// <summary>Percent, 0 to 100.</summary>
    public int rate = rate;
}

/// <summary>A listener. Two made from the same object and method are the same listener.</summary>
public delegate void EventFunc<in T>(T ev) where T : EventBase;
