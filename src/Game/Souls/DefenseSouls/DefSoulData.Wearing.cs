namespace Bannerhall.Game;

// Putting souls on and taking them off. What that has changed floats up when the hero's news arrive.
partial class DefSoulData
{
    const int NothingBetter = 80255, NothingWorn = 80256;

    /// <summary>Changes that the server has not told of yet.</summary>
    int awaited;

    public void Wear(HeroUnit hero, string soul)
    {
        ExpectChange(hero, 1);
        MsgDefSoul.Instance.Req16051(hero.id, soul);
    }

    public void TakeOff(HeroUnit hero, string soul)
    {
        ExpectChange(hero, 1);
        MsgDefSoul.Instance.Req16053(hero.id, soul);
    }

    /// <summary>Puts on everything that is better than what the hero wears.</summary>
    public void WearBest(HeroUnit hero)
    {
        var better = BestFor(hero).FindAll(soul => !hero.wearDefSoulList.Contains(soul));
        if (better.Count == 0)
        {
            Say(NothingBetter);
            return;
        }
        ExpectChange(hero, better.Count);
        foreach (var soul in better) MsgDefSoul.Instance.Req16051(hero.id, soul.defSoulID);
    }

    public void TakeOffAll(HeroUnit hero)
    {
        string[] worn = [.. hero.wearDefSoulList.OfType<DefSoulUnit>().Select(static soul => soul.defSoulID)];
        if (worn.Length == 0)
        {
            Say(NothingWorn);
            return;
        }
        ExpectChange(hero, worn.Length);
        foreach (var soul in worn) MsgDefSoul.Instance.Req16053(hero.id, soul);
    }

    /// <summary>A change was refused.</summary>
    public void ExpectNothing() => ZEventCenter.RemoveEventListener(MsgHero.Told, PlayAddAttribute);

    void ExpectChange(HeroUnit hero, int changes)
    {
        Roster.CurSeleteHeroId = hero.id;
        hero.CacheBeforHeroAtt();
        awaited = changes;
        ExpectNothing();
        ZEventCenter.AddEventListener(MsgHero.Told, PlayAddAttribute);
    }

    void PlayAddAttribute(HeroUnit hero, string? value)
    {
        if (value != null || hero.id != Roster.CurSeleteHeroId || --awaited > 0) return;
        ExpectNothing();
        ZORUR.GameDataMgr.equipData.FloatAttributeChange();
    }
}
