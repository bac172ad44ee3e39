using System.Text.Json;

namespace Bannerhall.Game;

/// <summary>The player's heroes in the coming battle.</summary>
public sealed class CSHeroData
{
    readonly SideBonuses bonuses;

    public CSHeroData() => bonuses = new SideBonuses(static () => BattleKind.Running.Squad.FirstOrDefault(), static () => BattleKind.Running.Squad);

    public CSHeroUnit[] heroList = [];
    public readonly Dictionary<uint, CSHeroUnit> heroDic = [];

    /// <summary>Who fights in place of the line-up, in this order; null where it fights itself.</summary>
    internal List<CSHeroUnit>? Fighters { get; private set; }

    public void LoadData(string text)
    {
        using var json = JsonDocument.Parse(text);
        heroList = json.RootElement.Array("heroList", static hero => new CSHeroUnit(hero));
        heroDic.Clear();
        foreach (var hero in heroList) heroDic[hero.id] = hero;
        bonuses.Reset();
        Fighters = null;
    }

    public void UnLoadData() { }

    public CSHeroUnit? GetHeroUnit(uint id)
    {
        if (heroDic.TryGetValue(id, out var hero)) return hero;
        EDebug.Log($"数据库中找不到ID{id}的英雄。");
        return null;
    }

    public List<CSHeroUnit> GetHeroInfos() => [.. heroList];

    /// <summary>The line-up in order of its places, empty ones at the end. Kind 0 is the running battle's.</summary>
    public List<CSHeroUnit?> GetFightingHeroUntis(FunctionType functionType) =>
        (functionType == FunctionType.CBT_none ? BattleKind.Running : BattleKind.Of(functionType)).Squad;

    /// <summary>Only those who fight themselves.</summary>
    public List<CSHeroUnit> GetFightingHeroUntis2() =>
        [.. BattleKind.Running.Squad.OfType<CSHeroUnit>().Where(static h => h.state == HERO_STATE.HS_FIGHTING)];

    /// <summary>The player's line-up, or its first places.</summary>
    internal List<CSHeroUnit?> Placed(long lastLocation = uint.MaxValue)
    {
        List<CSHeroUnit?> lineup = [];
        foreach (var place in ZAD.CSGameDataMgr.playerData.Fighting)
        {
            if (place.location > lastLocation) continue;
            var hero = place.heroID > 0 ? GetHeroUnit((uint)place.heroID) : null;
            if (hero != null) hero.location = place.location;
            lineup.Add(hero);
        }
        return ByLocation(lineup);
    }

    internal void TakeFighters(List<HeroUnit> heroes)
    {
        Fighters = [.. heroes.Select(Copy)];

        static CSHeroUnit Copy(HeroUnit hero, int place)
        {
            using var json = JsonDocument.Parse(JSON.stringify(hero.ToCSObj()));
            return new(json.RootElement) { state = HERO_STATE.HS_FIGHTING, location = (uint)place + 1 };
        }
    }

    /// <summary>Puts the empty places last.</summary>
    internal static List<CSHeroUnit?> ByLocation(List<CSHeroUnit?> lineup) => [.. lineup.OrderBy(static h => h?.location ?? long.MaxValue)];

    public List<CSPlusAtt> GetLeaderPlusAtt() => bonuses.Leader();
    public List<CSPlusAtt> GetReinPlusAtts() => bonuses.Reserve();
    public CSPlusAtt GetLearerAttUnit(string key) => bonuses.LeaderOf(key);
    public CSPlusAtt GetReinAttUnit(string key) => bonuses.ReserveOf(key);
}

/// <summary>How many places of a line-up fight in the top-ten contest.</summary>
static class TopTenLineup
{
    const int SizeRow = 18;      // of the contest's constants

    public static long Size => CfgMgr.Instance.GetTopTenConfigCfg(SizeRow)?.int_value ?? 0;
}
