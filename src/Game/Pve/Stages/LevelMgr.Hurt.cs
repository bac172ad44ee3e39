namespace Bannerhall.Game;

// What battles leave behind: the damage that every hero dealt, and in some modes health and rage for the next fight.
partial class LevelMgr
{
    static OtherPlayer? Opponent => Player.currentOtherPlayer;

    public void CombatHurt(ZEvent ev)
    {
        if (ev is not { arg: int id, arg1: bool isOwn, arg2: float damage }) return;
        switch (functionType)
        {
            case FunctionType.CBT_PVP_InterService:
                Data.arenaInterServiceData.SetHurt(id, isOwn, damage);
                return;
            case FunctionType.CBT_ProvingGrouds:
                if (isOwn && Data.provingGroundsData.GetHeroUnit(id) is { } fighter) fighter.hurt += damage;
                return;
        }
        var hero = isOwn ? Data.heroData.GetHeroUnit((uint)id) : Opponent?.GetHeroUnit((uint)id);
        if (hero == null) return;
        hero.hurt += damage;
        hero.hurtDataList.Add(new HurtData
        {
            hurtNum = damage, skillID = ev.arg3 as int? ?? 0, time = JSUtil.FormatTimeYYMMDD_Ticks((uint)ZAD.TimeMgr.serverTime),
        });
    }

    /// <summary>Those whose damage is worth a line: on most stages nobody comes in for who has fallen.</summary>
    public List<HeroUnit> WhoFought => checkPointCfg is { IsExtryHero: true } ? Data.heroData.GetHeroListAllFighting() : Data.heroData.GetHeroListFighting();

    public void ClearHurt()
    {
        foreach (var hero in Data.heroData.GetHeroListAllFighting().Concat(Opponent?.GetHeroList() ?? []))
        {
            hero.hurt = 0;
            hero.hurtDataList.Clear();
        }
    }

    void ForgetBattle()
    {
        monsterDeadIdList.Clear();
        heroDeadIdList.Clear();
        ClearHurt();
    }

    public void BattleHeroOrNpcDead(ZEvent ev)
    {
        if (functionType == FunctionType.CBT_ProvingGrouds && ev is { arg: int id, arg1: bool isOwn })
            (isOwn ? heroDeadIdList : monsterDeadIdList).Add((uint)id);
    }

    /// <summary>The modes that go on with what is left take it from here, line by line.</summary>
    public void SaveHPOrMp(ZEvent ev)
    {
        if (ev is not { arg: string own, arg1: string enemies, arg2: bool isWin }) return;
        if (functionType == FunctionType.CBT_ProvingGrouds) Data.provingGroundsData.SaveHPOrMp(own, enemies, isWin, heroDeadIdList, monsterDeadIdList);
        if (functionType != FunctionType.CBT_PVP_InterService) return;
        foreach (var (lines, isOwn) in new[] { (own, true), (enemies, false) })
            foreach (var line in lines.Split('\n', StringSplitOptions.RemoveEmptyEntries))
                if (NumberList.Parse(line, '_',
                    static field => int.Parse(field, System.Globalization.CultureInfo.InvariantCulture)) is [var id, _, _, var hp, var rage])
                    Data.arenaInterServiceData.SetHpOrMp(isOwn, id, hp, rage);
    }
}
