using System.Text.Json;

namespace Bannerhall.Game;

/// <summary>The player's heroes in the coming battle.</summary>
public sealed class CSHeroData
{
    readonly SideBonuses bonuses;

    public CSHeroData() => bonuses = new SideBonuses(Leader, () => GetFightingHeroUntis(FunctionType.CBT_none));

    public CSHeroUnit[] heroList = [];
    public readonly Dictionary<uint, CSHeroUnit> heroDic = [];

    public void LoadData(string text)
    {
        using var json = JsonDocument.Parse(text);
        heroList = json.RootElement.Array("heroList", static hero => new CSHeroUnit(hero));
        heroDic.Clear();
        foreach (var hero in heroList) heroDic[hero.id] = hero;
        bonuses.Reset();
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
    public List<CSHeroUnit?> GetFightingHeroUntis(FunctionType functionType)
    {
        if (functionType == FunctionType.CBT_none) functionType = GameMgr.instance?.functionType ?? FunctionType.CBT_none;
        var inputs = ZAD.CSGameDataMgr;
        List<CSHeroUnit?> lineup;
        switch (functionType)
        {
            case FunctionType.CBT_ProvingGrouds:
                lineup = [.. inputs.provingGroundData.heroRealInfos.Select(static h => h.heroUnit)];
                break;
            case FunctionType.CBT_PVP_InterService:
                lineup = [.. inputs.arenaInterServiceData.ourPlayerData.heroGroups];
                break;
            case FunctionType.CBT_TOPTEN_jifen or FunctionType.CBT_TOPTEN_zhengsai:
                lineup = Placed(TopTenLineup.Size);
                break;
            default:
                if (ReplayMgr.Instance.IsPlayREC) return ReplayMgr.Instance.GetMineCSHeroUnits();
                lineup = Placed(uint.MaxValue);
                break;
        }
        return ByLocation(lineup);
    }

    /// <summary>Only those who fight themselves.</summary>
    public List<CSHeroUnit> GetFightingHeroUntis2() =>
        [.. GetFightingHeroUntis(FunctionType.CBT_none).OfType<CSHeroUnit>().Where(static h => h.state == HERO_STATE.HS_FIGHTING)];

    List<CSHeroUnit?> Placed(long lastLocation)
    {
        List<CSHeroUnit?> lineup = [];
        foreach (var place in ZAD.CSGameDataMgr.playerData.Fighting)
        {
            if (place.location > lastLocation) continue;
            var hero = place.heroID > 0 ? GetHeroUnit((uint)place.heroID) : null;
            if (hero != null) hero.location = place.location;
            lineup.Add(hero);
        }
        return lineup;
    }

    /// <summary>Puts the empty places last.</summary>
    internal static List<CSHeroUnit?> ByLocation(List<CSHeroUnit?> lineup) => [.. lineup.OrderBy(static h => h?.location ?? long.MaxValue)];

    public List<CSPlusAtt> GetLeaderPlusAtt() => bonuses.Leader();
    public List<CSPlusAtt> GetReinPlusAtts() => bonuses.Reserve();
    public CSPlusAtt GetLearerAttUnit(string key) => bonuses.LeaderOf(key);
    public CSPlusAtt GetReinAttUnit(string key) => bonuses.ReserveOf(key);

    CSHeroUnit? Leader() => GameMgr.instance is { functionType: FunctionType.CBT_ProvingGrouds }
        ? ZAD.CSGameDataMgr.provingGroundData.heroRealInfos.FirstOrDefault()?.heroUnit
        : GetFightingHeroUntis(FunctionType.CBT_none).FirstOrDefault();
}

/// <summary>How many places of a line-up fight in the top-ten contest.</summary>
static class TopTenLineup
{
    const int SizeRow = 18;      // of the contest's constants

    public static long Size => CfgMgr.Instance.GetTopTenConfigCfg(SizeRow)?.int_value ?? 0;
}
