namespace Bannerhall.Game;

/// <summary>One piece of a stack of divine weapons, so that several of one kind can be chosen apart.</summary>
public sealed class GodEquipReUnit
{
    /// <summary>0 for an empty place.</summary>
    public uint id;
    public uint index;

    public bool Is(GodEquipReUnit other) => (id, index) == (other.id, other.index);
}

/// <summary>What the player is about to give back for materials, and what came of it last.</summary>
public sealed partial class RecoveryData
{
    public enum RecoveryType { Equip, Treasure, Hero, Pet_resolve, Pet_beReborn, GodEquip, EquipReborn, Chip, DefSoulResolve, DefSoulReborn }

    const int Valuable = 4;      // from this quality on the player is warned

    public RecoveryType recoveryType;

    /// <summary>Always five; an id of 0 is an empty place.</summary>
    public GodEquipReUnit[] CurSeleteGodEquipList = Filled([]);

    /// <summary>The place tapped last: choices go there first.</summary>
    public int index;

    public uint CurSeleteHeroID, CurSeletePropChipID, CurSeletePropChipNum;

    /// <summary>Pets to be resolved, always five places; an empty name is an empty one.</summary>
    public string[] CurSeleteResolvePetList = [.. Enumerable.Repeat("", RecoveryRules.Places)];
    public string CurSeleteBeRebornPetId = "";

    /// <summary>Defense souls to be resolved, five or all of a rank, and the one to be reborn; "" is none.</summary>
    public readonly List<string> CurSeleteDefSoulResolveList = [];
    public string CurSelectDefSoulRebornID = "";

    /// <summary>What the server gave, until it has been shown.</summary>
    public List<PropUnit> RewardList = [];

    public List<GodEquipReUnit> GetCurSeleteGodEquipList() => [.. CurSeleteGodEquipList.Where(static piece => piece.id != 0)];
    public List<string> GetCurSeleteResolvePetList() => [.. CurSeleteResolvePetList.Where(static id => id != "")];

    /// <summary>The weakest pets that nothing was spent on.</summary>
    public string[] GetAllGetResolvePetList() => [.. ZORUR.GameDataMgr.petsData.GetPetList_resolve().Take(RecoveryRules.Places).Select(static pet => pet.UiId)];

    /// <summary>Of the plain pets those that nobody would miss, the weakest first.</summary>
    public List<PetUnit> GetAutoResolvePetList()
    {
        const int Plain = 2;      // grade: better ones are never put in by themselves
        var plain = ZORUR.GameDataMgr.petsData.GetPetList_resolve().FindAll(static pet => pet.cfg.intel <= Plain);
        return [.. plain.Except(TeamNeeds.Missed(plain)).Take(RecoveryRules.Places)];
    }

    public bool isHaveHighGodEquip() => GetCurSeleteGodEquipList().Exists(static piece => Bag.GetPropUnitInCfg(piece.id, 0).Quatily >= Valuable);
    public void CurSeleteGodEquipListClear() => CurSeleteGodEquipList = Filled([]);

    /// <summary>The first five, valuable ones included.</summary>
    public GodEquipReUnit[] GetAllGetGodEquipList() => Filled(Bag.GetGodEquipSptList());
    public GodEquipReUnit[] GetAllGetAutoGodEquipList() => Filled(Bag.GetGodEquipSptAutoList());

    /// <summary>Heroes who stand in no line-up and have grown.</summary>
    public List<HeroUnit> GetHeroList() =>
        [.. ZORUR.GameDataMgr.heroData.GetHeroList(HERO_COUNTRY.HC_ALL, false).Where(isHeroRe).OrderBy(static hero => hero.quatily)
            .ThenBy(static hero => hero.id)];

    public static bool isHeroRe(HeroUnit hero) =>
        hero.state == HERO_STATE.HS_FREE
            && (hero.lv > 1 || hero.quatily > 1 || hero.soulLevel != 0 || hero.cultivateTimes != 0
            || hero is not { py_attack: 0, py_phy_def: 0, py_mag_def: 0, py_hp: 0 });

    /// <summary>What stays chosen while the furnace is closed may be spent or worn by now.</summary>
    public void DropWhatIsGone()
    {
        CurSeletePropChipNum = Math.Min(CurSeletePropChipNum, (uint)Bag.GetPropUnitCount(CurSeletePropChipID));
        if (CurSeletePropChipNum == 0) Clear(RecoveryType.Chip);
        CurSeleteDefSoulResolveList.RemoveAll(static id => !IsFreeSoul(id));
        if (!IsFreeSoul(CurSelectDefSoulRebornID)) Clear(RecoveryType.DefSoulReborn);

        static bool IsFreeSoul(string id) => ZORUR.GameDataMgr.defSoulData.GetDefSoulUnit(id) is { heroId: 0 };
    }

    /// <summary>Nothing of a kind is chosen any more.</summary>
    public void Clear(RecoveryType kind)
    {
        switch (kind)
        {
            case RecoveryType.Equip: Array.Fill(CurSeleteEquipList, ""); break;
            case RecoveryType.Treasure: CurSeleteTreasureID = ""; break;
            case RecoveryType.Hero: CurSeleteHeroID = 0; break;
            case RecoveryType.Pet_resolve: Array.Fill(CurSeleteResolvePetList, ""); break;
            case RecoveryType.Pet_beReborn: CurSeleteBeRebornPetId = ""; break;
            case RecoveryType.GodEquip: CurSeleteGodEquipListClear(); break;
            case RecoveryType.EquipReborn: CurSeleteEquipRebornID = ""; break;
            case RecoveryType.Chip: (CurSeletePropChipID, CurSeletePropChipNum) = (0, 0); break;
            case RecoveryType.DefSoulResolve: CurSeleteDefSoulResolveList.Clear(); break;
            case RecoveryType.DefSoulReborn: CurSelectDefSoulRebornID = ""; break;
        }
    }

    static GodEquipReUnit[] Filled(List<GodEquipReUnit> pieces) =>
        [.. Enumerable.Range(0, RecoveryRules.Places).Select(i => i < pieces.Count ? pieces[i] : new GodEquipReUnit())];
}

partial class GameDataMgr
{
    public RecoveryData recoveryData;
}

partial class PropData
{
    const int Orange = (int)PROP_QUATILY.PQ_ORANGE;

    /// <summary>Every single divine weapon, the plainest first.</summary>
    public List<GodEquipReUnit> GetGodEquipSptList() => Singly(GetGodEquipList());

    /// <summary>The same without those that nobody would give away by mistake.</summary>
    public List<GodEquipReUnit> GetGodEquipSptAutoList() => Singly(GetGodEquipList().FindAll(static unit => unit.Quatily <= Orange));

    public static int GodEquipReSort(PropUnit a, PropUnit b) => (a.Quatily, b.id).CompareTo((b.Quatily, a.id));

    static List<GodEquipReUnit> Singly(List<PropUnit> weapons)
    {
        weapons.Sort(GodEquipReSort);
        return [.. weapons.SelectMany(static unit => Enumerable.Range(0, (int)unit.num).Select(i => new GodEquipReUnit { id = unit.id, index = (uint)i }))];
    }
}
