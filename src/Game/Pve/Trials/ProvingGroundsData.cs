using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The trial grounds: how the run stands, and what earlier floors have left of heroes and robots.</summary>
public sealed class ProvingGroundsData
{
    const uint Nowhere = 99;

    /// <summary>Null until the server has told.</summary>
    public ProvingGroundsInfo? provingGroundsInfo;
    public List<ProvingGroundsSweepInfo> provingGroundsSweepList = [];
    public readonly Dictionary<int, ProvingGroundsHeroRealInfo> provingGroundsHeroUnitDic = [];
    public readonly Dictionary<int, ProvingGroundsMonsterInfo> provingGroundMonsterDic = [];

    /// <summary>The floor about to be fought.</summary>
    public JSCTrialrobotCfg? trialrobotCfg;

    /// <summary>Of the run's line-up.</summary>
    public uint power;

    /// <summary>What the floor is called on the map.</summary>
    public string chapter = "";

    /// <summary>A run is left.</summary>
    public bool IsNotify() => provingGroundsInfo is { battleTimes: not 0 };

    public List<ProvingGroundsHeroRealInfo> GetHeroRealInfoList() => [.. provingGroundsHeroUnitDic.Values.OrderBy(static hero => hero.loc)];
    public List<ProvingGroundsHeroRealInfo> GetFightingHeros() => [.. GetHeroRealInfoList().Where(static hero => hero.IsFightState)];

    /// <summary>The same as heroes, for screens that show who fights.</summary>
    public List<HeroUnit> FightingUnits => [.. GetFightingHeros().Select(static hero => hero.heroUnit).OfType<HeroUnit>()];

    public HeroUnit? GetHeroUnit(int id) => provingGroundsHeroUnitDic.GetValueOrDefault(id)?.heroUnit;

    public List<ProvingGroundsMonsterInfo> GetFightingMonsters() =>
        [.. (trialrobotCfg?.Robots ?? []).Select(static robot => new ProvingGroundsMonsterInfo { monsterID = (uint)robot.Id })];

    public void ResetLocation()
    {
        foreach (var hero in provingGroundsHeroUnitDic.Values) hero.loc = Nowhere;
    }

    public void SetHeroLocation(int heroId, int loc)
    {
        if (provingGroundsHeroUnitDic.TryGetValue(heroId, out var hero)) hero.loc = (uint)loc;
    }

    /// <summary>What is known of a robot; one that nobody has fought yet is unhurt.</summary>
    public ProvingGroundsMonsterInfo Known(TrialRobot robot)
    {
        if (!provingGroundMonsterDic.TryGetValue(robot.Id, out var known))
            provingGroundMonsterDic[robot.Id] = known = new() { monsterID = (uint)robot.Id, hpPer = 100, angerPer = (uint)robot.Rage };
        return known;
    }

    public ProvingGroundsDataCSObj ToCSObj()
    {
        var heroes = GetFightingHeros().Where(static hero => hero.heroUnit != null).ToList();
        EDebug.LogWarning($"英雄数量：{heroes.Count}    出战英雄：{string.Concat(heroes.Select(static hero => hero.heroUnit!.config.name + ","))}");
        return new()
        {
            heroRealInfo = [.. heroes.Select(static hero =>
            {
                var unit = hero.heroUnit!.ToCSObj();
                unit.location = hero.loc;      // the player may have chosen another captain since the heroes were told
                return new ProvingGroundsHeroDataCSObj { heroUnitCsObj = unit, hp = hero.hpPre, anger = hero.angerPre };
            })],
            trialRobots = [.. (trialrobotCfg?.Robots ?? []).Select(robot => (Robot: robot, Left: provingGroundMonsterDic.GetValueOrDefault(robot.Id)))
                .Where(static it => it.Left is null or { hpPer: >= 1 })
                .Select(static it => new TrialRobotNPCCSObj
                {
                    npcId = it.Robot.Id, level = it.Robot.Level, nuqi = it.Robot.Rage, intelligence = it.Robot.Intelligence, star = it.Robot.Star,
                    evolve = it.Robot.Evolve,
                    residualHp = (int)(it.Left?.hpPer ?? 0), residualMp = (int)(it.Left?.angerPer ?? 0),
                })],
        };
    }

    /// <summary>Takes over how a fight has left both sides, and has the server keep it. A beaten floor keeps no robots.</summary>
    /// <param name="own">A line for each unit: its id, then health and rage in percent, first as at least 1.</param>
    public void SaveHPOrMp(string own, string enemies, bool isWin, List<uint> deadHeroes, List<uint> deadMonsters)
    {
        var heroes = GetFightingHeros();
        foreach (var (id, hp, rage) in Read(own))
        {
            if (heroes.Find(hero => hero.heroID == id) is not { } hero) continue;
            var isDead = deadHeroes.Contains(id);
            (hero.hpPre, hero.angerPre, hero.state) = isDead ? (0, 0, 1u) : (hp, rage, 0u);
        }
        foreach (var hero in heroes.Where(hero => deadHeroes.Contains(hero.heroID))) (hero.hpPre, hero.angerPre, hero.state) = (0, 0, 1);

        List<ProvingGroundsMonsterInfo> robots = [];
        if (!isWin)
        {
            robots = GetFightingMonsters();
            foreach (var robot in robots)
            {
                var isDead = deadMonsters.Contains(robot.monsterID) || provingGroundMonsterDic.GetValueOrDefault((int)robot.monsterID) is { state: not 0 };
                var left = Read(enemies).FirstOrDefault(unit => unit.Id == robot.monsterID);
                (robot.hpPer, robot.angerPer, robot.state) = isDead || left.Id == 0 ? (0, 0, 1u) : (left.Hp, left.Rage, 0u);
            }
        }
        MsgProvingGrounds.Instance.Req14043(heroes, robots);
    }

    static IEnumerable<(uint Id, uint Hp, uint Rage)> Read(string lines) => lines.Split('\n', StringSplitOptions.RemoveEmptyEntries)
        .Select(static line => NumberList.Parse(line, '_', static field => int.Parse(field, CultureInfo.InvariantCulture)))
        .Where(static unit => unit is [_, _, _, _, _])
        .Select(static unit => ((uint)unit[0], (uint)Math.Clamp(unit[1], 1, 100), (uint)Math.Clamp(unit[2], 1, 100)));
}

partial class GameDataMgr
{
    public ProvingGroundsData provingGroundsData;
}
