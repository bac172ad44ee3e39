namespace Bannerhall.Game;

/// <summary>A suit of which a hero wears at least two pieces.</summary>
public sealed class SuitInfo
{
    public int suitID, suitNum;
}

// Pieces of one suit worn together give bonuses: the first from two pieces, the second from three, the others from all four.
partial class EquipData
{
    const string Green = "31FD00", Grey = "7C6C64";

    public static List<EquipAtt> getSuitAtt(int suitID)
    {
        if (CfgMgr.Instance.GetEquipSuitCfg(suitID) is not { } row) return [];
        (string Key, int Value, int Per)[] bonuses =
        [
            (row.suitKey_1, row.suitValue_1, row.suitValuePer_1), (row.suitKey_2, row.suitValue_2, row.suitValuePer_2),
            (row.suitKey_3, row.suitValue_3, row.suitValuePer_3), (row.suitKey_4, row.suitValue_4, row.suitValuePer_4),
        ];
        return
        [
            .. bonuses.Select(static bonus =>
            {
                var (number, isPer) = EquipAtt.Read(bonus.Key, bonus.Value, bonus.Per);
                return new EquipAtt { key = JSUtil.GetAttributeName(bonus.Key), value = EquipAtt.Show(number, isPer) };
            }),
        ];
    }

    public static string getSuitAttStrBySuitID(int suitID) => string.Concat(getSuitAtt(suitID).Select(static line => $"{line.key}+{line.value}\n"));

    /// <summary>The bonuses that come with going from so many pieces to more.</summary>
    public static string getSuitAttStrBySuitID(int suitID, int num, int beforNum) =>
        string.Concat(getSuitAtt(suitID).Take(Active(num)).Skip(Math.Max(0, beforNum - 1)).Select(static line => $"{line.key}+{line.value},"));

    public static string getSuitAttStr(EquipUnit piece) => getSuitAttStrBySuitID(piece.SuitId);

    /// <summary>All bonuses; those that the wearer has are green.</summary>
    public string getSuitAttStrAndActive(string uniqueId)
    {
        if (GetEquipUnit(uniqueId) is not { } piece) return "";
        if (piece.heroId == 0) return $"[7C6C64FF]{getSuitAttStr(piece)}[-]";
        var active = Active(getSuitNum(uniqueId));
        return string.Concat(getSuitAtt(piece.SuitId).Select((line, i) => i < active
            ? $"[{Green}]{line.key}+{line.value}\n[-]"
            : $"[7C6C64FF]{line.key}+{line.value}\n[-]"));
    }

    /// <summary>How many pieces of this one's suit its wearer wears.</summary>
    public int getSuitNum(string uniqueId) => GetEquipUnit(uniqueId) is { SuitArr: { } suit } piece && Roster.GetHeroUnit(piece.heroId) is { } hero
        ? suit.Take(EquipmentSlots).Where((item, slot) => GetEquipUnit(hero.wearEquip[slot])?.id == item).Count() : 0;

    public string getSuitAttStrTile(string uniqueId)
    {
        var worn = getSuitNum(uniqueId);
        return string.Concat(suitTitles.Select((title, i) => $"[{(worn >= i + 2 ? Green : Grey)}]{Text(title)}[-]\n"));
    }

    public static string getSuitAttStrTileAndNo() => string.Concat(suitTitles.Select(static title => Text(title) + "\n"));

    /// <summary>Whether the wearer of this piece wears the suit's piece in that place.</summary>
    public bool isSuitByType(string uniqueId, EQUIP_TYPE equipType) =>
        GetEquipUnit(uniqueId) is { SuitArr: { } suit } piece && (int)equipType < suit.Length
        && Roster.GetHeroUnit(piece.heroId) is { } hero && GetEquipUnit(hero.wearEquip[(int)equipType])?.id == suit[(int)equipType];

    /// <summary>Whether the wearer of this piece wears another one of its suit.</summary>
    public bool isSuitByHero(string uniqueId) => GetEquipUnit(uniqueId) is { SuitArr: { } suit } piece && Roster.GetHeroUnit(piece.heroId) is { } hero
        && suit.Take(EquipmentSlots).Where((item, slot) => hero.wearEquip[slot] != uniqueId && GetEquipUnit(hero.wearEquip[slot])?.id == item).Any();

    public List<SuitInfo> GetCurSuitInfoList(uint heroId)
    {
        List<SuitInfo> suits = [];
        foreach (var worn in Roster.GetHeroUnit(heroId)?.wearEquip[..EquipmentSlots] ?? [])
        {
            if (GetEquipUnit(worn) is not { } piece || suits.Exists(suit => suit.suitID == piece.SuitId)
                || getSuitNum(piece.equipId) is not (> 1 and var count)) continue;
            suits.Add(new SuitInfo { suitID = piece.SuitId, suitNum = count });
        }
        suits.Sort(SuitSort);
        return suits;
    }

    public static int SuitSort(SuitInfo a, SuitInfo b) => b.suitID.CompareTo(a.suitID);

    /// <summary>Name and bonuses of up to two suits that are new or have grown.</summary>
    public string[] GetSuitAttByHeroID(uint heroId)
    {
        const int Pieces = 40622;
        string[] texts = ["", "", "", ""];
        foreach (var (i, suit) in GetCurSuitInfoList(heroId).Take(2).Index())
        {
            if (beforeSuitList.Exists(before => before.suitID == suit.suitID && before.suitNum >= suit.suitNum)) continue;
            texts[2 * i] = CfgMgr.Instance.GetEquipSuitCfg(suit.suitID)?.suitName + Text(Pieces, suit.suitNum);
            texts[2 * i + 1] = getSuitAttStrBySuitID(suit.suitID, suit.suitNum, 0);
        }
        return texts;
    }

    static readonly int[] suitTitles = [2062, 2064, 2065];

    static int Active(int pieces) => pieces >= EquipmentSlots ? EquipmentSlots : Math.Max(0, pieces - 1);
}
