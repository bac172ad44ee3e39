namespace Bannerhall.Game;

// What battles leave behind: the damage that every hero dealt, and in some modes health and rage for the next fight.
partial class LevelMgr
{
    static OtherPlayer? Opponent => Player.currentOtherPlayer;

    public void CombatHurt(int id, bool isOwn, float damage, int? skill)
    {
        if (Kind is SeriesBattle series)
        {
            series.CountHurt(id, isOwn, damage);
            return;
        }
        var hero = isOwn ? Data.heroData.GetHeroUnit((uint)id) : Opponent?.GetHeroUnit((uint)id);
        if (hero == null) return;
        hero.hurt += damage;
        hero.hurtDataList.Add(new HurtData
        {
            hurtNum = damage, skillID = skill ?? 0, time = JSUtil.FormatTimeYYMMDD_Ticks((uint)ZAD.TimeMgr.serverTime),
        });
    }

    /// <summary>Those whose damage is worth a line: on most stages nobody comes in for who has fallen.</summary>
    public List<HeroUnit> WhoFought => checkPointCfg is { IsExtryHero: true } ? Data.heroData.GetHeroListAllFighting() : Data.heroData.GetHeroListFighting();

    public void ClearHurt()
    {
        foreach (var hero in Roster.GetHeroList(HERO_COUNTRY.HC_ALL, false).Concat(Opponent?.GetHeroList() ?? []))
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

    public void BattleHeroOrNpcDead(int id, bool isOwn)
    {
        if (Kind is SeriesBattle) (isOwn ? heroDeadIdList : monsterDeadIdList).Add((uint)id);
    }

    public void SaveHPOrMp(string own, string enemies, bool isWin) => (Kind as SeriesBattle)?.TakeWounds(own, enemies, isWin);
}
