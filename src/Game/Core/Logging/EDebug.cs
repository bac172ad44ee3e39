using System.Diagnostics;
using System.Globalization;
using System.IO.Hashing;
using System.Text;

namespace Bannerhall.Game;

[Flags]
public enum LogLevel
{
    NONE = 1,
    DEBUG = 2,
    INFO = 4,
    WARNING = 8,
    ERROR = 16,
    EXCEPT = 32,
    CRITICAL = 64,
}

/// <summary>
/// The client's one logger: lines by level into the day's file. It also hears what the engine has to say. Any
/// thread may log.
/// </summary>
public static class EDebug
{
    public const bool SHOW_STACK = false;

    sealed class Logger : IDisposable
    {
        public LogLevel Levels = (LogLevel)126;      // all but NONE
        public bool Enabled = true;
        public string Filter = "";
        public long Index = -1;
        readonly Lazy<LogWriter> writer = new(static () => new LogWriter());

        public Logger() => Bannerhall.Engine.Log.Written += ProcessExceptionReport;

        /// <summary>Opened with the first line that is written, so that a silent game leaves no file.</summary>
        public LogWriter Writer => writer.Value;

        public void Release()
        {
            if (writer.IsValueCreated) writer.Value.Release();
        }

        void IDisposable.Dispose() => Release();
    }

    static readonly PerGame<Logger> logger = new(static () => new());

    /// <summary>A line is written only if its level is in here.</summary>
    public static LogLevel CurrentLogLevels { get => logger.Value.Levels; set => logger.Value.Levels = value; }

    /// <summary>The master switch.</summary>
    public static bool Enabled { get => logger.Value.Enabled; set => logger.Value.Enabled = value; }

    /// <summary>When set, only debug lines given this very filter are written.</summary>
    public static string DebugFilterStr { get => logger.Value.Filter; set => logger.Value.Filter = value; }

    /// <param name="user">Not used.</param>
    public static void Debug(object? message, bool isShowStack = SHOW_STACK, int user = 0)
    {
        if (DebugFilterStr != "" || !IsOn(LogLevel.DEBUG)) return;
        Write(LogLevel.DEBUG, $" [DEBUG]: {Caller(isShowStack)}{message} Index = {Interlocked.Increment(ref logger.Value.Index)}");
    }

    public static void Debug(string filter, object? message, bool isShowStack = SHOW_STACK)
    {
        if (DebugFilterStr != "" && DebugFilterStr != filter || !IsOn(LogLevel.DEBUG)) return;
        Write(LogLevel.DEBUG, $" [DEBUG]: {Caller(isShowStack)}{message}");
    }

    public static void Log(object? message, bool isShowStack = SHOW_STACK)
    {
        if (IsOn(LogLevel.INFO)) Write(LogLevel.INFO, $" [INFO]: {Caller(isShowStack)}{message}");
    }

    public static void LogWarning(object? message, bool isShowStack = SHOW_STACK)
    {
        if (IsOn(LogLevel.WARNING)) Write(LogLevel.WARNING, $" [WARNING]: {Caller(isShowStack)}{message}");
    }

    public static void LogError(object? message, bool isShowStack = SHOW_STACK)
    {
        if (IsOn(LogLevel.ERROR)) Write(LogLevel.ERROR, $" [ERROR]: {message}\n{Trace(isShowStack)}");
    }

    public static void Critical(object? message, bool isShowStack = SHOW_STACK)
    {
        if (IsOn(LogLevel.CRITICAL)) Write(LogLevel.CRITICAL, $" [CRITICAL]: {message}\n{Trace(isShowStack)}");
    }

    public static void Except(Exception ex, object? message = null)
    {
        if (!IsOn(LogLevel.EXCEPT)) return;
        Write(LogLevel.EXCEPT, $" [EXCEPT]: {(message == null ? "" : $"{message}\n")}{ex.Message}{ex.GetBaseException().StackTrace}");
    }

    /// <summary>Closes the file.</summary>
    public static void Release() => logger.Value.Release();

    /// <summary>Log files stay on the machine: this does nothing.</summary>
    public static void UploadLogFile(string date = "none", string toAddress = "") => LogWriter.SendEmail(date, toAddress);

    static bool IsOn(LogLevel level) => (logger.Value.Levels & level) != 0;

    static void Write(LogLevel level, string text)
    {
        if (!Enabled) return;
        var now = DateTime.Now.ToString("yyyy-MM-dd HH:mm:ss,fff", CultureInfo.InvariantCulture);
        logger.Value.Writer.WriteLog(now + Secrets.Hide(text), level, writeEditorLog: false);
    }

    static void ProcessExceptionReport(Engine.LogLevel type, string message, string stackTrace)
    {
        if (LogWriter.IsWritingHere) return;      // the writer's own complaint must not come back to it

        var isError = type == Engine.LogLevel.Error;
        var isException = isError && stackTrace != "";
        if (isError) Console.Error.WriteLine(isException ? $"{message}\n{stackTrace}" : message);
        if (isError && Enabled)
        {
            ShowError.AddShow(message);
            ShowError.AddShow(stackTrace);
            var place = Crc32.HashToUInt32(Encoding.ASCII.GetBytes(stackTrace)).ToString("x");
            CrashReport.ReportException(message + place, isException ? "Exception" : "Error", stackTrace);
        }

        var level = type switch
        {
            Engine.LogLevel.Error => isException ? LogLevel.EXCEPT : LogLevel.ERROR,
            Engine.LogLevel.Warning => LogLevel.WARNING,
            _ => LogLevel.NONE,
        };
        if (IsOn(level)) Write(level, $" [SYS_{level}]: {message}\n{stackTrace}");
    }

    static string Caller(bool isWanted)
    {
        if (!isWanted) return "";
        var method = Callers()[0].GetMethod();
        return $"{method?.DeclaringType?.Name}.{method?.Name}(): ";
    }

    static string Trace(bool isWanted) =>
        isWanted ? string.Concat(Callers().Select(static f => $"{f.GetMethod()?.DeclaringType?.FullName}.{f.GetMethod()?.Name}\n")) : "";

    static StackFrame[] Callers() =>
        [.. new StackTrace().GetFrames().SkipWhile(static f => f.GetMethod()?.DeclaringType == typeof(EDebug))];
}
