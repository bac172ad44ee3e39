namespace Bannerhall.Game;

// The damage that every hero deals, for the result screens.
partial class LevelMgr
{
    static OtherPlayer? Opponent => ZORUR.GameDataMgr.playerData.currentOtherPlayer;

    public void CombatHurt(ZEvent ev)
    {
        if (ev is not { arg: int id, arg1: bool isOwn, arg2: float damage }) return;
        var hero = isOwn ? ZORUR.GameDataMgr.heroData.GetHeroUnit((uint)id) : Opponent?.GetHeroUnit((uint)id);
        if (hero == null) return;
        hero.hurt += damage;
        hero.hurtDataList.Add(new HurtData
        {
            hurtNum = damage, skillID = ev.arg3 as int? ?? 0, time = JSUtil.FormatTimeYYMMDD_Ticks((uint)ZAD.TimeMgr.serverTime),
        });
    }

    public void ClearHurt()
    {
        foreach (var hero in ZORUR.GameDataMgr.heroData.GetHeroListAllFighting().Concat(Opponent?.GetHeroList() ?? []))
        {
            hero.hurt = 0;
            hero.hurtDataList.Clear();
        }
    }
}
