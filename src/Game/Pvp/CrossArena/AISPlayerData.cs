namespace Bannerhall.Game;

/// <summary>One side of a fight between servers, with its two teams.</summary>
public sealed class AISPlayerData
{
    public const int Teams = 2, Places = 7;

    public uint roleId;
    public string name = "";
    public uint unionId;
    public string unionName = "", icon = "";
    public uint rank, higthRank, lv, vipLv, exp, power, serviceId;
    public string serviceName = "";
    public uint score, arenaLv, fightNation, fightOfficeType;

    /// <summary>By the heroes' ids. Team 1 comes first, its heroes in the order in which they joined.</summary>
    public OrderedDictionary<int, AISHeroInfo>[] heroGroups = [[], []];

    /// <summary>The fight so far, a record for each round.</summary>
    public List<HurtRoundInfo> hurtRoundInfoList = [];

    IEnumerable<AISHeroInfo> Heroes => heroGroups.SelectMany(static team => team.Values);

    public bool IsAllDeaths => Heroes.All(static hero => hero.isDeath);

    /// <summary>The first team has somebody to lead it.</summary>
    public bool IsLocationHero => heroGroups[0].Values.Any(static hero => hero.fighting.location == 1);

    public string ToHurtRoundInfoString() => string.Concat(hurtRoundInfoList.Select(static round => round.ToStringInfo() + ";"));

    public OtherPlayer.Fighting[] GetAllFightings() => [.. Heroes.Select(static hero => hero.fighting)];
    public List<HeroUnit> GetHeroUnits() => [.. Heroes.Select(static hero => hero.heroUnit).OfType<HeroUnit>()];

    /// <param name="team">From 0.</param>
    public List<AISHeroInfo>? GetAISHeroInfosByTeam(int team) => team >= 0 && team < heroGroups.Length ? [.. heroGroups[team].Values] : null;

    public AISHeroInfo? GetAISHeroInfoByHeroId(int hero) => Heroes.FirstOrDefault(it => it.heroId == hero);
    public int GetCaptainIdFighting() => Heroes.FirstOrDefault(static hero => hero.fighting.location == 1)?.fighting.heroID ?? 0;

    public bool IsFighting(HeroUnit hero) => Heroes.Any(it => it.heroUnit?.id == hero.id);

    public void RemoveHeroToFighting(HeroUnit hero)
    {
        foreach (var team in heroGroups) team.Remove((int)hero.id);
    }

    /// <param name="team">From 1, as the places.</param>
    public void AddHeroToFighting(HeroUnit hero, int team, int location)
    {
        if (team < 1 || team > heroGroups.Length) return;
        var entry = new AISHeroInfo((int)hero.id, hero);
        (entry.fighting.team, entry.fighting.location) = ((uint)team, (uint)location);
        heroGroups[team - 1].TryAdd((int)hero.id, entry);
    }

    /// <summary>Moves a hero of either team.</summary>
    /// <param name="team">From 1, as the places.</param>
    public void ResetHeroLoaction(int team, int location, int hero)
    {
        AISHeroInfo? moved = null;
        foreach (var group in heroGroups)
            if (group.Remove(hero, out var found)) moved = found;
        if (moved == null) return;
        (moved.fighting.team, moved.fighting.location) = ((uint)team, (uint)location);
        heroGroups[team - 1].Add(hero, moved);
    }

    /// <summary>Who fights a round: those left of the first team that has anybody left.</summary>
    public AISHeroInfo[] GetAISHeroInfosByRound() =>
        heroGroups.Select(static team => GetAISHeroInfosByAlive(team.Values)).FirstOrDefault(static standing => standing.Length > 0) ?? [];

    static AISHeroInfo[] GetAISHeroInfosByAlive(IEnumerable<AISHeroInfo> heroes) => [.. heroes.Where(static hero => !hero.isDeath)];

    public void RefreshHeroState(int hero)
    {
        foreach (var team in heroGroups)
            if (team.TryGetValue(hero, out var fallen)) fallen.isDeath = true;
    }

    public void SetHurt(int hero, float damage)
    {
        if (GetAISHeroInfoByHeroId(hero)?.heroUnit is { } unit) unit.hurt += damage;
    }

    public void SetHpOrMp(int hero, int hp, int rage)
    {
        if (GetAISHeroInfoByHeroId(hero)?.heroUnit is { } unit) (unit.residual_hpPer, unit.residual_mpPer) = (hp, rage);
    }

    /// <summary>Everybody stands again, healthy.</summary>
    public void ReliveHeros()
    {
        foreach (var hero in Heroes)
        {
            hero.isDeath = false;
            hero.Heal();
        }
    }

    /// <summary>Writes down who did how much in the round that has ended, and begins to count anew.</summary>
    public void RoundEndSaveHurtInfo(int isWin, int isDropout)
    {
        var round = ZORUR.GameDataMgr.arenaInterServiceData.CurrentRound;
        List<HurtRounHeroInfo> heroes = [];
        foreach (var hero in Heroes)
        {
            if (hero.heroUnit is not { } unit) continue;
            // Who fell without a blow is named once, in the round in which he fell.
            if (unit.hurt < 0 || unit.hurt == 0 && (!hero.isDeath || IsExistHurtRoundInfoDic((int)unit.id))) continue;
            heroes.Add(new() { heroId = (int)unit.id, hurt = (int)unit.hurt, lv = (int)unit.lv });
            unit.hurt = 0;
        }
        if (IsRoundInfo(round)) return;
        hurtRoundInfoList.Add(new()
        {
            round = round, isWin = isWin, isDropout = isDropout, name = name, power = (int)power, maxHurt = heroes.Sum(static hero => hero.hurt),
            heroInfos = [.. heroes],
        });
    }

    public bool IsRoundInfo(int round) => hurtRoundInfoList.Exists(record => record.round == round);
    public bool IsExistHurtRoundInfoDic(int hero) => hurtRoundInfoList.Exists(round => Array.Exists(round.heroInfos, it => it?.heroId == hero));

    public AISPlayerDataCsObj ToCSObj() => new()
    {
        roleId = roleId, name = name, unionName = unionName, icon = icon, rank = rank, lv = lv, vipLv = vipLv, exp = exp, power = power,
        serviceId = serviceId, serviceName = serviceName, heroGroups = GetAISHeroInfosByRoundToCsObj(),
    };

    public HeroUnitCsObj[] GetAISHeroInfosByRoundToCsObj() => [.. GetAISHeroInfosByRound().Where(static hero => hero.heroUnit != null).Select(static hero =>
    {
        var unit = hero.heroUnit!.ToCSObj();
        unit.location = hero.fighting.location;
        return unit;
    })];
}

/// <summary>A hero of a side. The player's own are those of his roster.</summary>
public sealed class AISHeroInfo
{
    public readonly int heroId;
    public HeroUnit? heroUnit;
    public readonly OtherPlayer.Fighting fighting;

    /// <summary>Fallen in the fight that goes on.</summary>
    public bool isDeath;

    public AISHeroInfo(int hero, HeroUnit unit)
        : this(hero, unit, new() { heroID = hero, star = (int)unit.starLevel, evolveLevel = unit.quatily, power = (int)unit.power }) { }

    public AISHeroInfo(int hero, HeroUnit? unit, OtherPlayer.Fighting fighting)
    {
        (heroId, heroUnit, this.fighting) = (hero, unit, fighting);
        Heal();
    }

    public void Heal()
    {
        const int full = -1;
        if (heroUnit is { } unit) (unit.residual_hp, unit.residual_hpPer, unit.residual_mp, unit.residual_mpPer) = (full, full, full, full);
    }
}
