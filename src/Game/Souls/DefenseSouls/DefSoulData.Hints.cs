namespace Bannerhall.Game;

// Where red points show.
partial class DefSoulData
{
    /// <summary>The levels that a soul can have for now.</summary>
    public static long HighestLevel => (long)Player.Level * SoulSettings.Number(SoulRules.LevelsPerPlayerLevel);

    /// <summary>What all the dust in the bag is worth.</summary>
    public static long GetHaveStrengthSumExp() =>
        SoulRules.Dust.Sum(static item => (long)Bag.GetPropUnitCount(item) * (CfgMgr.Instance.GetItemCfg((int)item)?.add_value ?? 0));

    public bool IsStrengthenRedHint(string defSoulID) => GetDefSoulUnit(defSoulID) is { IsOrdinary: true } soul
        && soul.strengthenLv < HighestLevel && soul.nextUpGradeCfg is { } next && next != soul.upGradeCfg
        && next.exp_ <= soul.strengthenExp + GetHaveStrengthSumExp();

    public bool IsUpstarsRedHint(string defSoulID)
    {
        const int Enough = 2;      // of souls with as many stars, itself included
        return GetDefSoulUnit(defSoulID) is { nextStarCfg: { } next } soul && soul.starsLv < maxDefSoulStarsMax
            && Player.Copper >= next.coin_cost && Bag.IshavePropByNum((uint)next.need_item, next.need_item_num)
            && _defSoulList.Count(other => other.starsLv == soul.starsLv) > Enough
            && GetDefSoulInWithoutDevelopAndSelfList(soul) is var food && food.Count >= next.need_num      // what is worn or improved is not used up
            && food.Count - TeamNeeds.Missed(food, soul).Count >= next.need_num;
    }

    public bool IsAwakenRedHint(string defSoulID) => GetDefSoulUnit(defSoulID) is { awakenLv: 0, IsOrdinary: true } soul
        && soul.starsLv >= SoulSettings.Number(SoulRules.AwakenStars) && Player.Copper >= SoulSettings.Number(SoulRules.AwakenCopper)
        && Bag.IshavePropByNum((uint)SoulSettings.Number(SoulRules.AwakenItem), SoulSettings.Number(SoulRules.AwakenItems));

    public bool IsDevelopRedHint(string defSoulID) => IsStrengthenRedHint(defSoulID) || IsUpstarsRedHint(defSoulID) || IsAwakenRedHint(defSoulID);

    /// <summary>Whether the first place where a hero wears nothing could be filled.</summary>
    public bool IsHaveNullPosForRedPoint(HeroUnit curHero) =>
        Array.FindIndex(curHero.wearDefSoulList, static worn => worn == null) is >= 0 and var at && IsCurPosHaveAddDefSoulRedPoint(curHero, at + 1);

    public bool IsCurPosHaveAddDefSoulRedPoint(HeroUnit curHero, int type) =>
        curHero.wearDefSoulList.ElementAtOrDefault(type - 1) == null
            && _defSoulList.Exists(soul => soul.heroId == 0 && soul.IsOrdinary && soul.DefSoulType == type);

    /// <summary>Whether a soul with more stars, or a higher level, is free for the place of one that is worn, and makes its wearer stronger, too.</summary>
    public bool IsHaveExchangeDefSoul(DefSoulUnit def)
    {
        const int tried = 3;
        return Free(null, soul => soul.IsOrdinary && soul.Place == def.Place
            && (soul.starsLv, soul.strengthenLv).CompareTo((def.starsLv, def.strengthenLv)) > 0)
            .OrderByDescending(static soul => (soul.starsLv, soul.strengthenLv)).Take(tried)
            .Any(soul => Roster.GetHeroUnit(def.heroId) is not { } wearer || PowerGained(wearer, soul) > 0);
    }

    /// <summary>Whether a hero could wear a better soul somewhere, or improve one.</summary>
    public bool HasHint(HeroUnit hero) =>
        IsHaveNullPosForRedPoint(hero)
            || hero.wearDefSoulList.OfType<DefSoulUnit>().Any(soul => IsHaveExchangeDefSoul(soul) || IsDevelopRedHint(soul.defSoulID));
}
