using static Bannerhall.Game.EQUIP_TYPE;

namespace Bannerhall.Game;

// Lists of pieces, and which one is best for a hero. Every list is a new one.
partial class EquipData
{
    // What newcomers, then higher levels, are told to look for, by place.
    static readonly (uint Level, uint[] Items)[] recommended =
    [
        (14, [3061011, 3061012, 3061013, 3061014, 3085211, 3085221]),
        (28, [3062011, 3062012, 3062013, 3062014, 3082111, 3082211]),
        (59, [3063011, 3063012, 3063013, 3063014, 3083111, 3083211]),
        (uint.MaxValue, [3064011, 3064012, 3064013, 3064014, 3084111, 3084211]),
    ];

    public List<EquipUnit> GetEquipList() => Select(static piece => piece.IsEquipment);
    public List<EquipUnit> GetEquipList(int place) => Select(piece => (int)piece.EquipType == place);

    /// <summary>Treasures, those that are only food included.</summary>
    public List<EquipUnit> GetBaowuList() => Select(static piece => piece.IsTreasure);
    public List<EquipUnit> GetBaowuList(int place) => GetEquipList(place);
    public List<EquipUnit> GetBaowuNoEXEList() => Select(static piece => piece.IsTreasure && piece.EquipType != ET_ROBEXP);
    public List<EquipUnit> GetRobBaoWuChipList() => Select(static piece => piece.Type == (int)PROP_TYPE.PT_BAOWU_CHIP);

    /// <summary>What nobody wears and fits into the chosen place.</summary>
    public List<EquipUnit> GetEnablePutList() => Select(piece => piece.EquipType == CurSeleteEquipType && piece.heroId == 0);

    /// <summary>What others wear there.</summary>
    public List<EquipUnit> GetHavePutList(uint heroId) =>
        Select(piece => piece.EquipType == CurSeleteEquipType && piece.heroId != 0 && piece.heroId != heroId, EquipHavePutSort);

    public List<EquipUnit> GetEquipListByIteamID(uint item) => _equipList.FindAll(piece => piece.id == item);

    /// <summary>One that has not been improved yet.</summary>
    public EquipUnit? GetEquipByIteamID(uint item) => _equipList.Find(piece => piece.id == item && piece is { strengthenLv: 1, refineLv: 0 });

    public Dictionary<uint, EquipUnit> GetRobBaoWuList() =>
        _equipList.Where(static piece => piece.IsTreasure).DistinctBy(static piece => piece.id).ToDictionary(static piece => piece.id);

    public static List<EquipUnit> GetHeroEquipList(uint heroId) =>
        [.. (Roster.GetHeroUnit(heroId)?.wearEquipList ?? []).OfType<EquipUnit>().Where(static piece => piece.equipId != "")];
    public static List<EquipUnit> GetHeroMasterEquipList(uint heroId) => GetHeroEquipList(heroId).FindAll(static piece => piece.IsEquipment);
    public static List<EquipUnit> GetHeroMasterTreasureList(uint heroId) => GetHeroEquipList(heroId).FindAll(static piece => piece.IsTreasure);

    /// <summary>The item that the player should look for; 0 when no place is chosen.</summary>
    public uint GetRecommendedEquipment() => CurSeleteEquipType is >= ET_WEAPON and <= ET_RIGHT and var place
        ? recommended.First(static step => Player.Level <= step.Level).Items[(int)place] : 0;

    public bool IsHaveEquipAndState(int place) => _equipList.Exists(piece => (int)piece.EquipType == place && piece.state == 0);

    /// <summary>Whether a bond of the hero asks for this piece.</summary>
    public bool IsEage(string? uniqueId, uint heroId) => GetEquipUnit(uniqueId) is { } piece && Roster.GetHeroUnit(heroId) is { } hero
        && BondItems(hero).Contains(piece.id);

    const int Tried = 3;

    /// <summary>Whether something better lies about that makes the hero stronger, too. Bonds count first, then quality.</summary>
    /// <param name="uniqueId">What is worn in the place; "" for nothing.</param>
    public bool IsHaveExchangeEquip(string? uniqueId, int place, uint heroId)
    {
        var isBond = IsEage(uniqueId, heroId);
        var quality = GetEquipUnit(uniqueId)?.Quatily ?? 0;
        var better = OfType((EQUIP_TYPE)place).FindAll(piece => piece.state == 0
            && (string.IsNullOrEmpty(uniqueId) || (IsEage(piece.equipId, heroId), isBond) switch
            {
                (true, false) => true,
                (false, true) => false,
                _ => piece.Quatily > quality,
            }));
        if (better.Count == 0 || string.IsNullOrEmpty(uniqueId) || Roster.GetHeroUnit(heroId) is not { } hero) return better.Count > 0;
        // What has been raised furthest is the likeliest to be worth the change.
        return better.OrderByDescending(static piece => (piece.strengthenLv, piece.refineLv)).Take(Tried).Any(piece => PowerGained(hero, piece) > 0);
    }

    public bool isSame(string? one, string? other) =>
        GetEquipUnit(one) is { } a && GetEquipUnit(other) is { } b && (a.id, a.strengthenLv, a.refineLv) == (b.id, b.strengthenLv, b.refineLv);

    /// <summary>The best piece for a hero's place, perhaps the one that is there; "" when there is none.</summary>
    public string GetCanWearEquipID(int place, HeroUnit hero) => BestFor(hero).Find(piece => (int)piece.EquipType == place)?.equipId ?? "";

    public static int EquipSort(EquipUnit a, EquipUnit b) => b.Quatily.CompareTo(a.Quatily);

    /// <summary>What is worn comes first, then the best.</summary>
    public static int EquipItemSort(EquipUnit a, EquipUnit b) =>
        (b.state == 1, b.Quatily, b.refineLv, b.strengthenLv, a.id).CompareTo((a.state == 1, a.Quatily, a.refineLv, a.strengthenLv, b.id));

    /// <summary>Pieces of heroes whom one misses least come first.</summary>
    public static int EquipHavePutSort(EquipUnit a, EquipUnit b)
    {
        var order = Missed(a).CompareTo(Missed(b));
        return order != 0 ? order : EquipItemSort(a, b);

        static int Missed(EquipUnit piece) => Roster.GetHeroUnit(piece.heroId)?.state switch
        {
            HERO_STATE.HS_FREE => 0, HERO_STATE.HS_RESCUE => 1, HERO_STATE.HS_FIGHTING => 2, _ => 3,
        };
    }

    /// <summary>Items that the hero's bonds with gear ask for.</summary>
    public static IEnumerable<uint> BondItems(HeroUnit hero) =>
        hero.WithEage.Select(static id => CfgMgr.Instance.GetHeroWithEageCfg((int)id)).Where(static row => row is { type: 2 })
            .SelectMany(static row => Util.GetArticle_Uint(row!.relationIds));

    List<EquipUnit> Select(Predicate<EquipUnit> isWanted, Comparison<EquipUnit>? order = null)
    {
        var list = _equipList.FindAll(isWanted);
        list.Sort(order ?? EquipItemSort);
        return list;
    }
}
