namespace Bannerhall.Game;

/// <summary>All heroes there are, owned or not, and what the hero screens open with.</summary>
public sealed partial class HeroData
{
    readonly List<HeroUnit> _heroList = [];
    readonly Dictionary<uint, HeroUnit> _heroDic = [];
    readonly List<HeroUnit> beforHeroList = [];

    public HeroData()
    {
        foreach (var row in CfgMgr.Instance.GetHerosCfgDic().Values)
            AddHeroUnit(new HeroUnit { id = (uint)row.id, config = row, quatily = row.quatily });
    }

    /// <summary>The hero and page that the hero screen opens with.</summary>
    public uint CurSeleteHeroId;
    public int CurIndexTogger;

    /// <summary>The stored setting that says whether the star artifice asks first: "1" does.</summary>
    public const string ANIMAL_SOUL_STATE = nameof(ANIMAL_SOUL_STATE);

    public void AddHeroUnit(HeroUnit unit)
    {
        _heroList.Add(unit);
        _heroDic.Add(unit.id, unit);
    }

    public HeroUnit? GetHeroUnit(uint id)
    {
        if (_heroDic.TryGetValue(id, out var unit)) return unit;
        EDebug.Log($"Hero配置中找不到ID{id}的英雄。");
        return null;
    }

    /// <summary>The heroes that can be collected, in the order of the roster.</summary>
    /// <param name="isAll">Also those that the player doesn't own.</param>
    public List<HeroUnit> GetHeroList(HERO_COUNTRY country, bool isAll) =>
        _heroList.FindAll(unit => unit.config.unadd != 0 && (isAll || unit.IsOwned) && (country == HERO_COUNTRY.HC_ALL || unit.config.country == (int)country));

    /// <summary>Heroes that the player had before the rewards now on show.</summary>
    public bool IsBeforHaveHero(uint id) => beforHeroList.Exists(unit => unit.id == id);

    /// <summary>Called before rewards are granted.</summary>
    public void CacheBeforHeroList()
    {
        beforHeroList.Clear();
        beforHeroList.AddRange(GetHeroList(HERO_COUNTRY.HC_ALL, false));
    }

    public void ClearBeforHeroList() => beforHeroList.Clear();

    /// <summary>The frame of a hero's icon.</summary>
    public string GetIconQuatily(int evolveLevel) =>
        ZORUR.GameDataMgr.propData.GetIconQuatily(CfgMgr.Instance.GetHeroEvolveLevelExchangeCfg(evolveLevel)?.quatily ?? 0);

    public string GetIconBasemap(int evolveLevel) => CfgMgr.Instance.GetHeroEvolveLevelExchangeCfg(evolveLevel)?.basemap ?? "";

    /// <summary>Shows a grade from 1 to 6 on its badge.</summary>
    public void SetGrade(Sprite? badge, Sprite? second, int grade)
    {
        if (second != null) second.Object.Active = false;
        if (badge == null) return;
        badge.Object.Active = true;
        badge.SpriteName = grade switch { 1 => "b", 2 => "a", 3 => "s", 4 => "s+", 5 => "ss", 6 => "SSS", _ => badge.SpriteName };
        badge.SizeToPicture();
    }

    /// <summary>The mark that tells a shard from the whole.</summary>
    public string GetClip(int quality) => quality switch
    {
        >= 1 and <= 3 => "icon_wnsplan",
        4 => "icon_wnspzi",
        6 or 7 => "icon_wnsphong",
        _ => "icon_wnspcheng",
    };

    public string GetSkillIconWaikuang(int skillType) => skillType is >= 0 and <= 5 ? "skill_bgpic" : "";

    public void Reset()
    {
        beforHeroList.Clear();
        foreach (var unit in _heroList) unit.state = 0;
    }
}

partial class GameDataMgr
{
    public HeroData heroData;
}
