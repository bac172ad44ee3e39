namespace Bannerhall.Game;

/// <summary>The player's fate stones, and what one of their screens hands to the next.</summary>
public sealed partial class MingGeData
{
    /// <summary>The item that raises their levels.</summary>
    public const uint runePropID = FateStoneRules.Material;
    const int FirstStone = 3170000, PerStone = 1000;

    /// <summary>Seconds between two requests that move many stones at once, and when the last one went out.</summary>
    const double BTN_TIME = 0.9;
    double btnTime = double.NegativeInfinity;

    readonly List<RuneUnit> runeList = [];
    readonly Dictionary<string, RuneUnit> runeDic = new(StringComparer.Ordinal);

    /// <summary>The page that the screen shows, from 1 to 3.</summary>
    public int dangQianYe = 1;

    public RuneUnit? GetRuneUnit(string? id) => id == null ? null : runeDic.GetValueOrDefault(id);

    /// <summary>Takes what the server says of a stone, new or known.</summary>
    public RuneUnit Take(FateStoneRecord record)
    {
        if (!runeDic.TryGetValue(record.runeID, out var stone))
        {
            runeDic[record.runeID] = stone = new RuneUnit();
            runeList.Add(stone);
        }
        stone.Assin(record);
        return stone;
    }

    public void DeleteRune(string id)
    {
        if (runeDic.Remove(id, out var stone)) runeList.Remove(stone);
    }

    /// <inheritdoc cref="EquipData.KeepOnly"/>
    public void KeepOnly(IEnumerable<string> told)
    {
        foreach (var gone in runeDic.Keys.Except(told).ToArray()) DeleteRune(gone);
    }

    public void RuneListClear()
    {
        runeList.Clear();
        runeDic.Clear();
    }

    /// <summary>Whether many stones may be moved at once again. Who hears yes does so.</summary>
    public bool IsRested()
    {
        var now = RunningGame.Current.Clock.Time;
        if (now - btnTime < BTN_TIME) return false;
        btnTime = now;
        return true;
    }

    public int GetMinggeNum(int itemID) => runeList.Count(stone => stone.itemID == itemID);

    /// <summary>What nobody wears: first what suits the chosen hero, then by quality, kind and level.</summary>
    public List<RuneUnit> GetFreeRuneList() => Sorted(static stone => stone.IsFree);

    /// <summary>The best stone of each kind for the page that is shown, whether it is free or worn there already.</summary>
    public List<RuneUnit> getYiJieZhuangBei()
    {
        var page = FateStoneRules.SlotsOf(dangQianYe);
        return [.. Sorted(stone => stone.IsFree || stone.heroID == Roster.CurSeleteHeroId && page.Contains((int)stone.state - 1))
            .DistinctBy(static stone => stone.Kind)];
    }

    /// <summary>What can be resolved at once, and how many souls that gives.</summary>
    public (int Count, int Souls) GetResolveRuneNum(int quality)
    {
        var stones = ToResolve(quality).Spare;
        return (stones.Count, stones.Sum(static stone => stone.Souls));
    }

    /// <summary>Free stones up to a quality that nobody would miss, and whether those are all there are.</summary>
    public (List<RuneUnit> Spare, bool IsAll) ToResolve(int quality)
    {
        var stones = runeList.FindAll(stone => stone.IsFree && stone.Quality <= quality);
        var missed = TeamNeeds.Missed(stones);
        return ([.. stones.Except(missed)], missed.Count == 0);
    }

    public static JSCRuneUpgradeCfg? getRuneUp(int itemID, int level) => CfgMgr.Instance.GetRuneUpgradeCfg((itemID - FirstStone) * PerStone + level);

    List<RuneUnit> Sorted(Predicate<RuneUnit> isWanted)
    {
        var hero = Roster.CurSeleteHeroId;
        return [.. runeList.FindAll(isWanted).OrderByDescending(stone => stone.Suits(hero))
            .ThenByDescending(static stone => (stone.Quality, stone.Kind, stone.level))];
    }
}

partial class GameDataMgr
{
    public MingGeData mingGeData;
}
