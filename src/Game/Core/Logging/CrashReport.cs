namespace Bannerhall.Game;

/// <summary>Where engine errors are reported to. Who runs a crash-report service listens here; nobody does by default.</summary>
public static class CrashReport
{
    static readonly PerGame<Action<string, string, string>?> listeners = new();

    /// <summary>Hears name, message and stack trace, on the thread of the error.</summary>
    public static event Action<string, string, string>? Reported
    {
        add => listeners.Value += value;
        remove => listeners.Value -= value;
    }

    public static void ReportException(string name, string message, string stackTrace) => listeners.Value?.Invoke(name, message, stackTrace);
}
