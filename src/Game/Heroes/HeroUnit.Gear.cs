namespace Bannerhall.Game;

public enum EQUIP_TYPE { ET_NONE = -1, ET_WEAPON, ET_HEAD, ET_CHEST, ET_FOOT, ET_LEFT, ET_RIGHT, ET_ROBEXP }

public enum DEFSOUL_POS { ET_ALL, ET_ONE, ET_TWO, ET_THREE, ET_FOUR }

// What it wears and what hangs on it. The things belong to their own mirrors; here are their places.
partial class HeroUnit
{
    const int Pieces = 6;
    public const int Souls = 4;

    /// <summary>Own ids of four pieces of equipment and two treasures, by <see cref="EQUIP_TYPE"/>, and what is known of them.</summary>
    public string?[] wearEquip = new string?[Pieces];
    public EquipUnit?[] wearEquipList = new EquipUnit?[Pieces];

    public readonly string?[] wearDefSoul = new string?[Souls];
    public readonly DefSoulUnit?[] wearDefSoulList = new DefSoulUnit?[Souls];

    /// <summary>Fate stones; "" is a free place.</summary>
    public readonly string[] runeList = new string[FateStoneRules.Places];

    /// <summary>The pet that follows it, and for heroes of others that pet itself.</summary>
    public string wearPetId = "";
    public PetUnit? wearPet;

    public GodEquipUnit? godEquipUnit;
    public uint godEquipAwakenLv, godEquipStrengthLv, godEquipStrengthenExp;

    readonly List<ZhanhunUnit> zhanhunList = [];
    readonly Dictionary<uint, ZhanhunUnit> zhanhunDic = [];
    List<uint>? _uiZhanhunList;
    uint[]? _withEage;

    /// <summary>The battle souls of its type.</summary>
    public List<uint> uiZhanhunList => _uiZhanhunList ??= CfgMgr.Instance.GetHeroZhanhunManageCfg(config.heromajor) is { } row
        ? [.. Enumerable.Range(row.start, Math.Max(0, row.over - row.start + 1)).Select(static soul => (uint)soul)]
        : [];

    /// <summary>Its fate bonds.</summary>
    public uint[] WithEage => _withEage ??= Util.GetArticle_Uint(config.withEage);

    public void AssinEquipData(string? uniqueId, EQUIP_TYPE place) =>
        Wear(place, uniqueId, IsForeign || string.IsNullOrEmpty(uniqueId) ? null : ZORUR.GameDataMgr.equipData.GetEquipUnit(uniqueId));
    public void AssinEquipData(EquipUnit? piece, EQUIP_TYPE place) => Wear(place, piece?.equipId, piece);

    public void AssinDefSoulData(string? uniqueId, DEFSOUL_POS place) =>
        Wear(place, uniqueId, string.IsNullOrEmpty(uniqueId) ? null : ZORUR.GameDataMgr.defSoulData.GetDefSoulUnit(uniqueId));
    public void AssinDefSoulData(DefSoulUnit? soul, DEFSOUL_POS place) => Wear(place, soul?.defSoulID, soul);

    /// <summary>Pieces of other players are known by the hero alone.</summary>
    public bool IsWearEquip(uint item) => Array.Exists(wearEquipList, worn => worn?.id == item)
        || !IsForeign && Array.Exists(wearEquip, worn => worn != null && ZORUR.GameDataMgr.equipData.GetEquipUnit(worn)?.id == item);

    public bool IsWearMingge(uint item) => Array.Exists(runeList, worn => ZORUR.GameDataMgr.mingGeData.GetRuneUnit(worn)?.itemID == item);

    /// <summary>The suit that all four defense souls belong to; 0 when they don't.</summary>
    public int GetDefSoulSuitID() =>
        wearDefSoulList[0]?.config?.suit is { } suit && Array.TrueForAll(wearDefSoulList, soul => soul?.config?.suit == suit) ? suit : 0;

    public void updateGodEquipInfo()
    {
        if (godEquipUnit is not { } weapon) return;
        (weapon.awakenLv, weapon.strengthLv, weapon.curStrengExp) = ((int)godEquipAwakenLv, (int)godEquipStrengthLv, godEquipStrengthenExp);
        weapon.UpdateData();
    }

    public List<ZhanhunUnit> GetZhanhunList() => zhanhunList;

    /// <summary>One it has not been given yet is new and not kept.</summary>
    public ZhanhunUnit GetZhanhunUnit(uint soul) => zhanhunDic.GetValueOrDefault(soul) ?? new ZhanhunUnit(soul);

    public int GetZhanhunTotalLevel() => zhanhunList.Sum(static soul => (int)soul.lv);

    public void AssinZhanhunUnit(uint soul, uint level, uint state)
    {
        if (!zhanhunDic.TryGetValue(soul, out var unit))
        {
            zhanhunDic[soul] = unit = new ZhanhunUnit(soul);
            zhanhunList.Add(unit);
        }
        (unit.lv, unit.state) = (level, state);
    }

    void Wear(EQUIP_TYPE place, string? uniqueId, EquipUnit? piece) => (wearEquip[(int)place], wearEquipList[(int)place]) = (uniqueId ?? "", piece);
    void Wear(DEFSOUL_POS place, string? uniqueId, DefSoulUnit? soul) =>
        (wearDefSoul[(int)place - 1], wearDefSoulList[(int)place - 1]) = (uniqueId ?? "", soul);

    public void TakeOffSouls()
    {
        Array.Clear(wearDefSoul);
        Array.Clear(wearDefSoulList);
    }

    void TakeOffEquipment() => (wearEquip, wearEquipList) = (new string?[Pieces], new EquipUnit?[Pieces]);
}

/// <summary>A fate bond: a hero is stronger while its partners, gear or stones are there.</summary>
public sealed class HeroWithEageUnit(int id)
{
    int[]? idArr;

    public JSCHeroWithEageCfg? cfg { get; } = CfgMgr.Instance.GetHeroWithEageCfg(id);
    public int[] EageIdArr => idArr ??= Util.GetArticle_Int(cfg?.relationIds ?? "");
}
