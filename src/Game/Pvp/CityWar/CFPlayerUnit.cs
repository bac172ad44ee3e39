namespace Bannerhall.Game;

/// <summary>Somebody in the war: the player, a comrade or an opponent.</summary>
public sealed class CFPlayerUnit(uint id)
{
    const int Positions = 4;

    readonly List<CampFightAddAttributeUnit> addAttributeList =
        [.. CfgMgr.Instance.GetCityBuffCfgDic().Values.Select(static row => new CampFightAddAttributeUnit(row))];

    public uint id = id;

    /// <summary>The row of a robot without a line-up of its own; otherwise the id.</summary>
    public uint roleId;
    public string headIcon = "", quatity = "tubiaopinzhi_zise", name = "";
    public uint level, power, score, scoreRank, fightCount, difficulty, winCount, surpEnterCount, restCount, changeEnemyCount;
    public COUNTRY country;
    public CITY_ID byCityId;
    public OFFICE_NAME office;
    public bool isRobot;

    /// <summary>What a victory over him brings.</summary>
    public uint winScore
    {
        get
        {
            var points = difficulty switch
            {
                1 => Setting(Config.citywar_points_hard), 2 => Setting(Config.citywar_points_middle), 3 => Setting(Config.citywar_points_easy), _ => 0,
            };
            return (uint)(points
                * (1 + (FightForData.GetOfficeScorePlus(Player.Office) + FightForData.GetOfficeScorePlus(office)) * 0.0001f));
        }
    }

    /// <summary>One more battle costs more after every second one.</summary>
    public uint restCostGold => (uint)Setting(Config.citywar_attempt_cost) * (restCount / 2 + 1);

    public void Assin(CityWarRecord own)
    {
        (byCityId, score, fightCount, winCount) = ((CITY_ID)own.city, own.score, own.fightTimes, own.winStreak);
        (surpEnterCount, restCount, changeEnemyCount) = (own.remainTimes, own.buyFightTimes, own.resetEnemyTimes);
        (office, country, name, level, power, headIcon) = (Player.Office, Player.Country, Player.Name, Player.Level, Player.Power, Player.Icon);
        AddAttributes(own.buffs, own.nationBuffs);
    }

    public void Assin(Response13207.Member member)
    {
        (id, name, headIcon, level, power) = (member.roleID, member.name, member.icon, member.level, member.power);
        (country, office, byCityId) = ((COUNTRY)member.nation, (OFFICE_NAME)member.officeType, (CITY_ID)member.city);
        (fightCount, score, isRobot) = (member.fightTimes, member.score, member.isRobot == 1);
    }

    public void Assin(Response13217.Rank rank)
    {
        (id, name, headIcon, level, power) = (rank.roleID, rank.name, rank.icon, rank.level, rank.power);
        (country, office, byCityId) = ((COUNTRY)rank.nation, (OFFICE_NAME)rank.officeType, (CITY_ID)rank.city);
        (fightCount, score, scoreRank) = (rank.fightTimes, rank.score, rank.rank);
    }

    public void Assin(CityEnemyRecord enemy)
    {
        isRobot = enemy.isRobot == 1;
        var rows = ZORUR.GameDataMgr.fightforData.MAX_ROBOT_COUNT;
        roleId = isRobot && rows > 0 ? (enemy.roleID + rows - 1) % rows + 1 : enemy.roleID;
        (name, headIcon, level, power, difficulty) = (enemy.name, enemy.icon, enemy.level, enemy.power, enemy.difficulty);
        (country, office) = ((COUNTRY)enemy.nation, (OFFICE_NAME)enemy.officeType);
        AddAttributes(enemy.buffs, enemy.nationBuffs);
    }

    /// <summary>A copy to try things out with.</summary>
    public CFPlayerUnit Copy() => new(id)
    {
        headIcon = headIcon, quatity = quatity, name = name, level = level, power = power, score = score, country = country,
        byCityId = byCityId, office = office,
        fightCount = fightCount, winCount = winCount, isRobot = isRobot,
    };

    void AddAttributes(params CityBuffRecord[]?[] lists)
    {
        foreach (var record in lists.SelectMany(static list => list ?? []))
            if (addAttributeList.Find(bonus => bonus.id == record.buffID) is { } known) known.count = record.count;
            else EDebug.Log($"cfplayer.addAttributeList中没有id：{record.buffID}的buff信息。");
    }

    public List<CampFightAddAttributeUnit> GetAddAttributeList() => addAttributeList;

    /// <summary>Bought for the team of his city, which keeps them when he leaves.</summary>
    public bool HasTeamBonuses => addAttributeList.Exists(static bonus => bonus is { count: > 0, cfg.type: (int)CF_ADD_ATTRIBUTE_TYPE.add_team_attribute });

    /// <summary>What was bought for one attribute, in percent.</summary>
    public float BonusOf(CAMPFIGHT_ADD_ATTRIBUTE attribute, CF_ADD_ATTRIBUTE_TYPE? type = null) =>
        addAttributeList.Where(bonus => bonus.cfg.name == (int)attribute && (type == null || bonus.cfg.type == (int)type))
            .Sum(static bonus => bonus.cfg.value1 * (long)bonus.count * 0.01f);

    /// <summary>A robot's four places; null for an empty one.</summary>
    public List<CFHeroUnit?> GetRobotHeroList()
    {
        if (CfgMgr.Instance.GetContestRobotCfg((int)roleId) is not { } row) return [.. Enumerable.Repeat<CFHeroUnit?>(null, Positions)];
        return [Monster(row.Monster1_ID, row.power_1), Monster(row.Monster2_ID, row.power_2), Monster(row.Monster3_ID, row.power_3),
            Monster(row.Monster4_ID, row.power_4)];

        CFHeroUnit? Monster(int monster, int strength) => CfgMgr.Instance.GetMonstersCfg(monster) is not { } look ? null : new()
        {
            id = (uint)look.id, icon = look.largeIcon, power = (uint)strength, level = (uint)row.level, attLevel = (uint)row.MonsterLv, quatily = look.quatily,
            intelligenceTip = look.quatilyforshow, star = (uint)look.star_level,
            leaderSkillDes = CfgMgr.Instance.GetSkillCfg(look.leader_skill)?.SkillDes ?? "",
        };
    }

    public List<CFHeroUnit> GetRobotHeroListByFighting() => [.. GetRobotHeroList().OfType<CFHeroUnit>()];
}

/// <summary>A hero as the war compares him.</summary>
public sealed class CFHeroUnit
{
    public uint id, power, level, attLevel, star;
    public string icon = "", name = "", leaderSkillDes = "";
    public int quatily, intelligenceTip;
}

/// <summary>A bonus, and how often it was bought.</summary>
public sealed class CampFightAddAttributeUnit(JSCCityBuffCfg row)
{
    public readonly JSCCityBuffCfg cfg = row;
    public readonly uint id = (uint)row.id;
    public uint count;
}

/// <summary>A city of the war.</summary>
public sealed class CFCityUnit(CITY_ID city)
{
    public readonly JSCCityCfg? cfg = CfgMgr.Instance.GetCityCfg((int)city);
    public readonly CITY_ID cityId = city;
    public CITY_SIGN_STATE signState = CITY_SIGN_STATE.NONE;
    public uint personNum, myRank;
    public COUNTRY country;

    public void Assin(Response13233.City city) =>
        (signState, personNum, country, myRank) = ((CITY_SIGN_STATE)(int)city.flag, city.memberCount, (COUNTRY)city.nation, city.rank);

    public void SetSignCity(CITY_SIGN_STATE state) => signState = state;
}

/// <summary>Those of one country in one city.</summary>
public sealed class CampFightTeamData(CityTeamRecord team)
{
    public readonly COUNTRY teamCountry = (COUNTRY)team.nation;
    public readonly CITY_ID byCityId = (CITY_ID)team.city;
    public readonly string commanderName = team.peakName ?? "";
    public readonly uint teamPower = team.power, teamScore = team.score;
}

/// <summary>What the cities of a country are worth.</summary>
public sealed class WinPointData(COUNTRY country)
{
    public readonly COUNTRY country = country;
    public int winPoint;

    /// <summary>From 0; who has nothing is always last.</summary>
    public int rank;

    /// <summary>The four countries, the best first. Equals share a rank.</summary>
    public static List<WinPointData> Rank(Func<CFCityUnit, COUNTRY> winner)
    {
        List<WinPointData> all = [new(COUNTRY.WEI), new(COUNTRY.SHU), new(COUNTRY.WU), new(COUNTRY.QUN)];
        foreach (var city in ZORUR.GameDataMgr.campFightData.GetCityList())
            if (all.Find(entry => entry.country == winner(city)) is { } won) won.winPoint += city.cfg?.winPoint ?? 0;
        all = [.. all.OrderByDescending(static entry => entry.winPoint)];
        foreach (var entry in all) entry.rank = entry.winPoint == 0 ? all.Count - 1 : all.FindIndex(other => other.winPoint == entry.winPoint);
        return all;
    }
}
