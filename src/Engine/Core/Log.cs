namespace Bannerhall.Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>What the engine has to say. The game listens and decides where it goes.</summary>
public static class Log
{
    static readonly PerGame<Action<LogLevel, string, string>?> listeners = new();

    /// <summary>Hears level, message and stack trace ("" when there is none). May be called on any thread.</summary>
    public static event Action<LogLevel, string, string> Written
    {
        add => listeners.Value += value;
        remove => listeners.Value -= value;
    }

    public static void Info(string message) => Write(LogLevel.Info, message, "");
    public static void Warning(string message) => Write(LogLevel.Warning, message, "");
    public static void Error(string message) => Write(LogLevel.Error, message, "");
    public static void Exception(Exception error) => Write(LogLevel.Error, $"{error.GetType().Name}: {error.Message}", error.StackTrace ?? "");

    static void Write(LogLevel level, string message, string stack)
    {
        var heard = listeners.Value;
        if (heard != null) heard(level, message, stack);
        else if (level == LogLevel.Error) Console.Error.WriteLine(stack == "" ? message : message + Environment.NewLine + stack);
    }
}
