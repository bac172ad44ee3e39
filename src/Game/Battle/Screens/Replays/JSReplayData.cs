namespace Bannerhall.Game;

/// <summary>The head of a downloaded battle: who fought, where, and how it ended.</summary>
public sealed class JSReplayData
{
    public int id, checkPointId;

    /// <summary>For the side that recorded it.</summary>
    public bool isWin;

    public JSReplayPlayer? mine, enemy;
    public string replayDataJson = "";

    public JSReplayData() { }

    /// <param name="text">As the server keeps it: packed, in Base64.</param>
    public JSReplayData(string? text)
    {
        if (string.IsNullOrEmpty(text)) Say(Texts.NothingToReplay);
        else Read(JSUtil.ZipDecompress(JSUtil.FromBase64String(text)));
    }

    internal static JSReplayData Of(string replay)
    {
        var data = new JSReplayData();
        data.Read(replay);
        return data;
    }

    void Read(string replay)
    {
        var lines = replay.Split('\n');
        (id, checkPointId, isWin) = (ReplayText.Int(lines[0]), ReplayText.Int(lines[1]), bool.Parse(lines[2]));
        (mine, enemy) = (new JSReplayPlayer(lines[3]), new JSReplayPlayer(lines[4]));
    }

    public List<int> GetAllHeroId() =>
        [.. (mine?.heroInfoList ?? []).Concat(enemy?.heroInfoList ?? []).Select(static hero => (int)hero.id)];
}

public sealed class JSReplayPlayer
{
    public uint roleId, power;
    public string name;
    public JSReplayHeroUnit[] heroInfoList;

    public JSReplayPlayer(string line)
    {
        (roleId, name, power, var heroes) = ReplayText.ReadPlayer(line);
        heroInfoList = Array.ConvertAll(heroes, static parts => new JSReplayHeroUnit(parts));
    }
}

public sealed class JSReplayHeroUnit(string[] parts)
{
    public uint id = ReplayText.UInt(parts[0]), lv = ReplayText.UInt(parts[2]);

    /// <summary>Damage dealt in the battle.</summary>
    public double hurt = double.Parse(parts[4], System.Globalization.CultureInfo.InvariantCulture);

    public JSReplayHeroUnit(string entry) : this(entry.Split(',')) { }
}
