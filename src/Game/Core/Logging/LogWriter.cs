using System.Globalization;
using System.Text;

namespace Bannerhall.Game;

/// <summary>Appends lines to the log file of the day it was made on. What can't be written is lost, not fatal.</summary>
public sealed class LogWriter
{
    const string m_logFileName = "log_{0}.txt";
    static readonly Lock m_locker = new();

    readonly string m_logFilePath;
    readonly FileStream? m_fs;
    readonly StreamWriter? m_sw;

    public LogWriter()
    {
        var folder = Path.Combine(RunningGame.Current.Options.DataFolder, "log");
        m_logFilePath = Path.Combine(folder, string.Format(m_logFileName, DateTime.Now.ToString("yyyyMMdd", CultureInfo.InvariantCulture)));
        lock (m_locker)
        {
            try
            {
                Directory.CreateDirectory(folder);
                m_fs = new FileStream(m_logFilePath, FileMode.Append, FileAccess.Write, FileShare.ReadWrite);
                m_sw = new StreamWriter(m_fs, new UTF8Encoding(false)) { NewLine = "\n" };
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Error(error.Message);
            }
        }
    }

    /// <summary>True while this very thread is writing a line or complaining that it can't.</summary>
    internal static bool IsWritingHere => m_locker.IsHeldByCurrentThread;

    /// <param name="writeEditorLog">Says it on the engine's console too.</param>
    public void WriteLog(string msg, LogLevel level, bool writeEditorLog)
    {
        lock (m_locker)
        {
            if (writeEditorLog) Echo(msg, level);
            if (m_sw == null) return;
            try
            {
                m_sw.WriteLine(msg);
                m_sw.Flush();
            }
            catch (Exception error) when (error is IOException or ObjectDisposedException)
            {
                Log.Error(error.Message);
            }
        }
    }

    public void Release()
    {
        lock (m_locker)
        {
            try
            {
                m_sw?.Dispose();
                m_fs?.Dispose();
            }
            catch (IOException error)
            {
                Log.Error(error.Message);
            }
        }
    }

    public void UploadTodayLog() { }

    /// <summary>Sends nothing.</summary>
    public static bool SendEmail(string date = "none", string toAddress = "") => true;

    static void Echo(string msg, LogLevel level)
    {
        switch (level)
        {
            case LogLevel.DEBUG or LogLevel.INFO:
                Log.Info(msg);
                break;
            case LogLevel.WARNING:
                Log.Warning(msg);
                break;
            case LogLevel.ERROR or LogLevel.EXCEPT or LogLevel.CRITICAL:
                Log.Error(msg);
                break;
        }
    }
}
