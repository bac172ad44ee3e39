using System.Globalization;

namespace Bannerhall.Game;

public enum ReplayExecuteType { None, GameSpeed, Animation, Move, StopMove, UnitState, Effect, Blood, Dead, HeroAttr, Rage, Summon }

/// <summary>Something that could be seen of a unit, and when.</summary>
public abstract class ReplayBase(ReplayExecuteType type)
{
    const int BaseFields = 6;

    public int replayType = (int)type;

    /// <summary>Its place among the unit's steps.</summary>
    public int id;

    public int frameNum;

    /// <summary>Real seconds since the fight began.</summary>
    public float doTime;

    /// <summary>The unit; 0 for none.</summary>
    public int heroId;

    /// <summary>1 for the hostile side.</summary>
    public int IsEnemy;

    /// <summary>Where the unit stood; nothing where it was not noted.</summary>
    public Vector3 currentPoint;

    /// <summary>The living unit that the step belongs to.</summary>
    protected CombatEntity? Entity => GetEntity(heroId, IsEnemy);

    public static ReplayBase? Make(ReplayExecuteType type) => type switch
    {
        ReplayExecuteType.GameSpeed => new ReplayGameSpeed(),
        ReplayExecuteType.Animation => new ReplayAnimation(),
        ReplayExecuteType.Move => new ReplayMove(),
        ReplayExecuteType.StopMove => new ReplayStopMove(),
        ReplayExecuteType.UnitState => new ReplayUnitState(),
        ReplayExecuteType.Effect => new ReplayEffect(),
        ReplayExecuteType.Blood => new ReplayBlood(),
        ReplayExecuteType.Dead => new ReplayDead(),
        ReplayExecuteType.HeroAttr => new ReplayHeroAttr(),
        ReplayExecuteType.Rage => new ReplayRage(),
        ReplayExecuteType.Summon => new ReplaySummon(),
        _ => null,
    };

    /// <summary>A step of a kind that is not known here is passed over.</summary>
    public static ReplayBase? Read(string text)
    {
        var comma = text.IndexOf(',');
        var step = Make((ReplayExecuteType)ReplayText.Int(comma < 0 ? text : text[..comma]));
        step?.ParserJsonStr(text);
        return step;
    }

    public static CombatEntity? GetEntity(int heroId, int isEnemy)
    {
        if (heroId == 0) return null;
        if (isEnemy != 0) return Living(NpcMgr.instance.GetAllMonsters(), heroId);
        foreach (var hero in HeroMgr.instance.GetAllHeros())
            if (hero.id == heroId && !hero.isDeath) return hero;
        return Living(NpcMgr.instance.GetFriendsList(), heroId);

        static CombatEntity? Living(List<CombatEntity> units, int id)
        {
            foreach (var unit in units)
                if (IdOf(unit) == id && !unit.isDeath) return unit;
            return null;
        }
    }

    /// <summary>The number of a unit in a recording: its row's, but each that was called has one of its own.</summary>
    public static int IdOf(CombatEntity? unit) => unit is Monster { CalledAs: not 0 } called ? called.CalledAs : unit?.id ?? 0;

    public static int SideOf(CombatEntity? unit) => unit is { unitCamp: UnitCamp.HOSTIL } ? 1 : 0;

    public string GetJsonStr()
    {
        var head = string.Create(CultureInfo.InvariantCulture, $"{replayType},{id},{frameNum},{ReplayText.Write(doTime)},{heroId},{IsEnemy}");
        return Write() is { Length: > 0 } rest ? head + "," + rest : head;
    }

    public string[] ParserJsonStr(string text)
    {
        var fields = text.Split(',');
        (replayType, id, frameNum) = (ReplayText.Int(fields[0]), ReplayText.Int(fields[1]), ReplayText.Int(fields[2]));
        (doTime, heroId, IsEnemy) = (ReplayText.Float(fields[3]), ReplayText.Int(fields[4]), ReplayText.Int(fields[5]));
        Parse(fields[BaseFields..]);
        return fields;
    }

    /// <summary>What the kind has beyond the common fields.</summary>
    protected abstract string Write();
    protected abstract void Parse(string[] fields);

    /// <summary>Shows it again.</summary>
    public virtual void Execute() { }

    protected static string Join(params ReadOnlySpan<object> fields)
    {
        var parts = new string[fields.Length];
        for (var i = 0; i < fields.Length; i++)
            parts[i] = fields[i] switch
            {
                float number => ReplayText.Write(number),
                Vector3 point => ReplayText.Write(point),
                var other => Convert.ToString(other, CultureInfo.InvariantCulture)!,
            };
        return string.Join(',', parts);
    }

    protected void PlaceUnit(CombatEntity unit)
    {
        if (currentPoint != Vector3.Zero) unit.Transform.Position = currentPoint;
    }

    protected static Vector3 PointIn(string[] fields, int at) => at < fields.Length ? ReplayText.Point(fields[at]) : Vector3.Zero;
}
