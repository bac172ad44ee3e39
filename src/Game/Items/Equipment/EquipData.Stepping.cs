namespace Bannerhall.Game;

/// <summary>The list that the arrows of the workshop walk along.</summary>
public enum NextEquipType { None, NT_BagEquip, NT_BagBaowu, NT_hero, NT_Master_Equip, NT_Master_Baowu }

partial class EquipData
{
    public NextEquipType NextType;

    /// <summary>Where in the list the last step has led.</summary>
    public int CurNextIndex;

    public List<EquipUnit> NextList => NextType switch
    {
        NextEquipType.NT_BagEquip => GetEquipList(),
        NextEquipType.NT_BagBaowu => GetBaowuNoEXEList(),
        NextEquipType.NT_hero => GetHeroEquipList(Roster.CurSeleteHeroId),
        NextEquipType.NT_Master_Equip => GetHeroMasterEquipList(Roster.CurSeleteHeroId),
        NextEquipType.NT_Master_Baowu => GetHeroMasterTreasureList(Roster.CurSeleteHeroId),
        _ => [],
    };

    public int GetCurNextIndex(string uniqueId) => Math.Max(0, NextList.FindIndex(piece => piece.equipId == uniqueId));

    /// <summary>The piece to the right, or the same at the end of the list.</summary>
    /// <param name="isStars">Only pieces that can have stars.</param>
    /// <param name="isGems">Only pieces that can have gems.</param>
    public string GetNextIndex(string uniqueId, bool isStars, bool isGems) => Walk(uniqueId, 1, Wanted(isStars, isGems));
    public string GetLastIndex(string uniqueId, bool isStars, bool isGems) => Walk(uniqueId, -1, Wanted(isStars, isGems));

    public int GetUpstarsNextIndex() => Find(NextList, CurNextIndex, 1, Wanted(isStars: true, isGems: false)) ?? CurNextIndex;
    public int GetUpstarsLastIndex() => Find(NextList, CurNextIndex, -1, Wanted(isStars: true, isGems: false)) ?? CurNextIndex;
    public int GetGemstoneNextIndex() => Find(NextList, CurNextIndex, 1, Wanted(isStars: false, isGems: true)) ?? CurNextIndex;
    public int GetGemstoneLastIndex() => Find(NextList, CurNextIndex, -1, Wanted(isStars: false, isGems: true)) ?? CurNextIndex;

    /// <summary>For the pages of stars and gems: whether a step would find a piece.</summary>
    public bool isCanNext(string uniqueId, int page) => CanStep(uniqueId, 1, page);
    public bool isCanLast(string uniqueId, int page) => CanStep(uniqueId, -1, page);

    bool CanStep(string uniqueId, int way, int page)
    {
        const int Stars = 3, Gems = 4;
        return page is Stars or Gems && Find(NextList, GetCurNextIndex(uniqueId), way, Wanted(page == Stars, page == Gems)) != null;
    }

    string Walk(string uniqueId, int way, Predicate<EquipUnit> isWanted)
    {
        var list = NextList;
        CurNextIndex = GetCurNextIndex(uniqueId);
        CurNextIndex = Find(list, CurNextIndex, way, isWanted) ?? CurNextIndex;
        return CurNextIndex < list.Count ? list[CurNextIndex].equipId : uniqueId;
    }

    static Predicate<EquipUnit> Wanted(bool isStars, bool isGems) => piece => isStars ? piece.isHaveUpstars() : !isGems || piece.isHaveGemstone();

    static int? Find(List<EquipUnit> list, int from, int way, Predicate<EquipUnit> isWanted)
    {
        for (var at = from + way; at >= 0 && at < list.Count; at += way)
            if (isWanted(list[at])) return at;
        return null;
    }
}
