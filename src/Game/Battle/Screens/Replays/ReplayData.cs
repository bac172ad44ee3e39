using System.Globalization;
using System.Text;

namespace Bannerhall.Game;

/// <summary>A recorded battle: both sides, and for each unit what could be seen of it, step by step.</summary>
public sealed class ReplayData
{
    const int Lines = 6;

    readonly Dictionary<string, List<ReplayBase>> groups = new(StringComparer.Ordinal);
    readonly List<string> order = [];

    public int id, checkPointId;

    /// <summary>For the player who recorded it.</summary>
    public bool isWin;

    public string mineJson = "", enemyJson = "", replayDataJson = "";
    public ReplayOtherPlayer mine, enemy;

    public ReplayData(ReplayOtherPlayer mine, ReplayOtherPlayer enemy)
    {
        (this.mine, this.enemy) = (mine, enemy);
        checkPointId = (int)(ZAD.CSGameDataMgr.levelData.checkpointUnit?.id ?? 0);
    }

    /// <summary>Reads a whole recording.</summary>
    public ReplayData(string replay) : this(new(), new())
    {
        Init(replay);
        ParserJson();
    }

    /// <summary>The units' keys, in the order in which they first did something.</summary>
    public IReadOnlyList<string> Keys => order;

    public ReplayOtherPlayer GetMine() => mine;
    public ReplayOtherPlayer GetEnemy() => enemy;
    public Dictionary<string, List<ReplayBase>> GetReplayDataDics() => groups;
    public List<ReplayBase>? GetReplayDatas(string key) => groups.GetValueOrDefault(key);

    public void AddReplayBase(string key, ReplayBase step) => Group(key).Add(step);

    List<ReplayBase> Group(string key)
    {
        if (groups.TryGetValue(key, out var steps)) return steps;
        order.Add(key);
        return groups[key] = [];
    }

    public void SetJson()
    {
        (mineJson, enemyJson) = (mine.GetJsonStr(), enemy.GetJsonStr());
        var text = new StringBuilder();
        foreach (var key in order) text.Append(key).Append(":[").AppendJoin(';', groups[key].Select(static step => step.GetJsonStr())).Append("]\t");
        replayDataJson = text.ToString();
    }

    public string ToJson() =>
        string.Join('\n', id.ToString(CultureInfo.InvariantCulture), checkPointId.ToString(CultureInfo.InvariantCulture), isWin.ToString(), mineJson,
            enemyJson, replayDataJson);

    /// <exception cref="FormatException">The text is no recording.</exception>
    public void Init(string replay)
    {
        var lines = replay.Split('\n');
        if (lines.Length < Lines) throw new FormatException($"A recorded battle has {Lines} lines, not {lines.Length}.");
        (id, checkPointId, isWin) = (ReplayText.Int(lines[0]), ReplayText.Int(lines[1]), bool.Parse(lines[2]));
        (mineJson, enemyJson, replayDataJson) = (lines[3], lines[4], lines[5]);
    }

    public void ParserJson()
    {
        mine.ParserJson(mineJson);
        enemy.ParserJson(enemyJson);
        groups.Clear();
        order.Clear();
        foreach (var group in replayDataJson.Split('\t', StringSplitOptions.RemoveEmptyEntries))
        {
            if (group.Split(':', 2) is not [var key, ['[', .., ']'] body]) throw new FormatException("A unit's steps have no key.");
            var steps = Group(key);
            foreach (var step in body[1..^1].Split(';', StringSplitOptions.RemoveEmptyEntries))
                if (ReplayBase.Read(step) is { } known) steps.Add(known);
        }
    }
}
