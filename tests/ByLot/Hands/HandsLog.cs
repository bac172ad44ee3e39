using System.Text;

namespace Bannerhall.ByLot;

/// <summary>Reads what a client has newly written into its log: with errors alone switched on, each entry is a fault.</summary>
sealed class HandsLog(string dataFolder)
{
    /// <summary>
    /// What the client says at this level though nothing is wrong: states, lost connections, battles left without a result, and
    /// screens that stay out of another one's fight.
    /// </summary>
    static readonly string[] chatter =
    [
        "[ERROR]: ZAD.TimeMgr.serverTime:", "[ERROR]: time:", "[ERROR]: WAIT", "[ERROR]: 16023", "[ERROR]: NOT_OPEN", "[ERROR]: 网络连接状态变更为",
        "[ERROR]: 结算数据为空      错误码：0", "[ERROR]: 战斗类型不一",
    ];

    readonly Dictionary<string, long> read = [];

    /// <summary>The new entries, each with its stack trace.</summary>
    public List<string> News()
    {
        var folder = Path.Combine(dataFolder, "log");
        var entries = new List<string>();
        if (!Directory.Exists(folder)) return entries;
        foreach (var file in Directory.GetFiles(folder).Order())
        {
            using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            var from = read.GetValueOrDefault(file);
            if (stream.Length == from) continue;
            stream.Position = from;
            var bytes = new byte[stream.Length - from];
            stream.ReadExactly(bytes);
            read[file] = from + bytes.Length;
            foreach (var line in Encoding.UTF8.GetString(bytes).Split('\n', StringSplitOptions.RemoveEmptyEntries))
            {
                // An entry begins with its time.
                const int time = 23;
                if (line.Length > time && DateTime.TryParse(line[..time].Replace(',', '.'), System.Globalization.CultureInfo.InvariantCulture, out _))
                    entries.Add(line[time..].Trim());
                else if (entries.Count > 0) entries[^1] += "\n" + line.TrimEnd();
            }
        }
        entries.RemoveAll(static entry => chatter.Any(entry.StartsWith));
        return entries;
    }
}
