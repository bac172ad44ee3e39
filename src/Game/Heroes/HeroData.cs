using static Bannerhall.Game.HeroInfoFaceMdt;

namespace Bannerhall.Game;

/// <summary>
/// The roster: one record for every hero there is, owned or not, for as long as the game runs. The server's news are
/// written into them; every feature asks here.
/// </summary>
public sealed partial class HeroData
{
    public static readonly GameEvent<HeroUnit?> DetailsTold = new(PanelEventID.EV_HERO_REQ_INFO);

    public readonly int HERO_MAX_LEVEL = Setting(Config.hero_levels);
    public readonly int HERO_MAX_WUHUN_LEVEL = Setting(Config.martial_soul_levels);
    public readonly int HERO_MAX_JINHUA_LEVEL = Setting(Config.hero_evolve_levels);
    public readonly int HERO_MAX_ARMY_OFFICIAL = Setting(Config.army_ranks);
    public readonly int HERO_MAX_ARMY_LEVEL = Setting(Config.army_levels);

    /// <summary>The stored settings that say whether the star artifice asks first ("1" does), and until when.</summary>
    public static string ANIMAL_SOUL_STATE => Player.OfRole(nameof(ANIMAL_SOUL_STATE));
    public static string ANIMAL_SOUL_TIME => Player.OfRole(nameof(ANIMAL_SOUL_TIME));

    /// <summary>Items that give heroes experience.</summary>
    public readonly uint[] SHENGJI_PROP_ARR = [1140001, 1140002, 1140003, 1140004];

    readonly List<HeroUnit> _heroList = [];
    readonly Dictionary<uint, HeroUnit> _heroDic = [];
    readonly List<HeroUnit> beforHeroList = [];

    /// <summary>The country that the hero list shows.</summary>
    public HERO_COUNTRY curHeroPanelTog;

    /// <summary>The hero and page that the hero screen opens with.</summary>
    public uint CurSeleteHeroId;
    public HeroInfoPanelToggle CurIndexTogger;

    /// <summary>The skill that its window tells about, and what that one awakens to.</summary>
    public SkillData? CurLookSkillData, CurLook_Juexing_SkillData;

    /// <summary>Bonds noted before equipment changes.</summary>
    public readonly List<int> beforWithEageList = [];

    public HeroData()
    {
        foreach (var row in CfgMgr.Instance.GetHerosCfgDic().Values)
            AddHeroUnit(new HeroUnit(row) { state = HERO_STATE.HS_OPEN, quatily = (int)HERO_EVOLVE_LEVEL.HEL_WHITE });
        ZEventCenter.AddEventListener(SceneMgr.SCENE_LOAD_OK, OnEnterScene);
    }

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

    public bool IsHaveHero(uint id) => Collectable(id) is { IsOwned: true };
    public bool IsHaveHeroInCfg(uint id) => CfgMgr.Instance.GetHerosCfg((int)id) != null;
    public bool isEvolveByHeroID(uint id) => _heroDic.TryGetValue(id, out var unit) && unit.quatily > (int)HERO_EVOLVE_LEVEL.HEL_WHITE;

    public bool CheckHeroInFightOrResceu(uint id, SlotState place) => Collectable(id)?.state switch
    {
        HERO_STATE.HS_FIGHTING => place is SlotState.InFight or SlotState.InFightAndResceu,
        HERO_STATE.HS_RESCUE => place is SlotState.Resceu or SlotState.InFightAndResceu,
        _ => false,
    };

    /// <summary>
    /// How many chips of a hero the line-up still grows with: all while he lacks stars, then what his other steps cost. Who has ascended takes those of the
    /// hero that he was, too.
    /// </summary>
    public long ChipsToSave(uint id) => _heroList.Where(hero => hero.IsPlaced && (hero.id == id || hero.feishengHeroId == id)).Sum(ChipsToGrow);

    long ChipsToGrow(HeroUnit hero)
    {
        if (hero.starLevel < HERO_MAX_STAR(hero.IntelligenceTip)) return int.MaxValue;
        long chips = 0;
        for (var level = hero.quatily; level < HERO_MAX_JINHUA_LEVEL; level++)
            if (hero.GetHeroEvolveCfg(level) is { } row && row.locationItem_2 == hero.NextPiece) chips += row.location_cost_num2;
        for (var step = (int)hero.heroAdvanced + 1; CfgMgr.Instance.GetHeroAdvanceCfg((int)hero.id * 1000 + step) is { } row; step++)
            chips += Items.GetItemList(row.cost_item).Where(cost => cost.id == hero.NextPiece).Sum(static cost => (long)cost.num);
        return chips;
    }

    /// <summary>Has everything about a hero told: <see cref="DetailsTold"/> brings the record, at once when it is known already.</summary>
    public void GetHeroUnitSer(uint id)
    {
        if (GetHeroUnit(id) is not { } unit) return;
        if (unit.IsRequestInfoed) DetailsTold.Raise(unit);
        else MsgHero.Instance.ReqHeroInfo(id);
    }

    /// <summary>Heroes that the player had before the rewards now on show.</summary>
    public bool IsBeforHaveHero(uint id) => beforHeroList.Exists(unit => unit.id == id);

    /// <summary>Who has been shown as new is there: should he come again, he turns into chips.</summary>
    public void NoteShown(HeroUnit hero)
    {
        if (!IsBeforHaveHero(hero.id)) beforHeroList.Add(hero);
    }

    /// <summary>Called before rewards are granted.</summary>
    public void CacheBeforHeroList()
    {
        beforHeroList.Clear();
        beforHeroList.AddRange(GetHeroList(HERO_COUNTRY.HC_ALL, false));
    }

    /// <summary>The rewards have been seen. What a payment under way will bring is still to be compared.</summary>
    public void ClearBeforHeroList()
    {
        if (MsgVip.Instance.isShip) beforHeroList.Clear();
    }

    public HeroDataCsObj ToCSObj() =>
        new() { heroList = [.. Player.GetHeroIDList_fighting().Select(id => GetHeroUnit((uint)id)).OfType<HeroUnit>()
            .Select(static hero => hero.ToCSObj())] };

    HeroUnit? Collectable(uint id) => _heroDic.TryGetValue(id, out var unit) && unit.unAdd != 0 ? unit : null;
}

public enum SlotState { InFight, Resceu, InFightAndResceu }

partial class GameDataMgr
{
    public HeroData heroData;
}

partial class TruvelJsApi
{
    partial void CopyHeroData() => ZAD.CSGameDataMgr.heroData.LoadData(JSON.stringify(Roster.ToCSObj()));
}
