namespace Bannerhall.Game;

/// <summary>Errors straight to the engine's console log.</summary>
public static class DebugLog
{
    static readonly PerGame<bool> isOff = new();

    public static bool enabled { get => !isOff.Value; set => isOff.Value = !value; }

    public static void LogError(object? message)
    {
        if (enabled) Log.Error($"{message}");
    }
}

/// <summary>Remarks straight to the engine's console log.</summary>
public static class MyTestLog
{
    public const bool isLog = true;

    public static void TestLog(string log) => Log.Info("MyTestLog==>" + log);
}

public sealed class LogInfo
{
    public int id;
    public int text;
}
