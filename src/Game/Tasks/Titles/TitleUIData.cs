namespace Bannerhall.Game;

public enum TitleHaveEnum { Get, NoGet, Overdue }

/// <summary>Whether a title runs out, and from when its time counts.</summary>
public enum TitleUseEnum { Forever, LimitInUse, LimitInRecive }

public enum TitleReqEnum { normal, wear, off }

/// <summary>A title as the server tells it.</summary>
public sealed class TitleUnit
{
    public uint id { get; set; }
    public uint haveType { get; set; }
    public uint useType { get; set; }

    /// <summary>In the server's seconds; 0 for never.</summary>
    public uint endTime { get; set; }

    /// <summary>Whole seconds left.</summary>
    public int countdown_double => endTime < ZAD.TimeMgr.serverTime ? 0 : (int)(endTime - ZAD.TimeMgr.serverTime);
    public string countdown => JSUtil.FormatStrTime_CH_day(countdown_double);
    public bool Is(TitleHaveEnum kind) => haveType == (uint)kind;
}

/// <summary>What a title gives to all heroes.</summary>
public sealed class TitleAttUnit(uint id)
{
    readonly List<HSTAtt> attList = [];

    public uint id { get; } = id;
    public JSCTitleCfg? cfg { get; } = CfgMgr.Instance.GetTitleCfg((int)id);

    /// <summary>Attributes by the names that players read.</summary>
    public List<HSTAtt> GetAttributeList()
    {
        if (attList.Count == 0)
            attList.AddRange((cfg?.Gains ?? []).Select(static gain => new HSTAtt(JSUtil.GetAttributeName(gain.Key), gain.Value)));
        return attList;
    }
}

/// <summary>All titles with the player's ownership of each.</summary>
public sealed class TitleUIData
{
    readonly List<TitleUnit> titleList = [];
    readonly List<TitleAttUnit> levelList = [];

    /// <summary>The title that is worn; 0 for none.</summary>
    public uint curTitleID;

    public void AddTitleList(TitleUnit title) => titleList.Add(title);
    public void ClearTitleList() => titleList.Clear();
    public List<TitleUnit> GetAllTitleList() => titleList;
    public List<TitleUnit> GetTitleList(TitleHaveEnum kind) => titleList.FindAll(title => title.Is(kind));
    public List<TitleUnit> GetTitleList(TitleHaveEnum kind, TitleHaveEnum other) => titleList.FindAll(title => title.Is(kind) || title.Is(other));

    public List<TitleAttUnit> GetTitleUnitList()
    {
        if (levelList.Count == 0) levelList.AddRange(CfgMgr.Instance.GetTitleCfgDic().Keys.Order().Select(static id => new TitleAttUnit((uint)id)));
        return levelList;
    }

    public TitleAttUnit? GetCurTitleUnit(int id) => GetTitleUnitList().Find(unit => unit.id == id);

    /// <summary>Those of the titles that the player owns.</summary>
    public List<TitleAttUnit> OnlyGetTitleUnitList() =>
        GetTitleUnitList().FindAll(unit => titleList.Exists(title => title.id == unit.id && title.Is(TitleHaveEnum.Get)));

    /// <summary>What all owned titles give together.</summary>
    public List<HSTAtt> GetAllAttributeList() =>
        [.. OnlyGetTitleUnitList().SelectMany(static unit => unit.GetAttributeList()).GroupBy(static gain => gain.key)
            .Select(static same => new HSTAtt(same.Key, same.Sum(static gain => gain.value)))];
}

partial class GameDataMgr
{
    public TitleUIData titleUIData;
}
