namespace Bannerhall.Game;

/// <summary>Who may take which place. A hero and what he becomes by ascending never fight side by side.</summary>
static class LineupRules
{
    static PlayerData.FightingPos[] Places => Player.Fighting ?? [];

    /// <summary>Fighters and substitutes; reserves come behind them.</summary>
    static int Front => PlayerData.FIGHT_HERO_NUM + Player.SUB_FIGHT_HERO_NUM;

    public static bool CanAdd(HeroUnit hero)
    {
        if (PlaceOf(hero.id) >= 0) return false;
        var target = Math.Max(0, Array.FindIndex(Places, static place => place.heroID == 0));
        return target >= Front || !Conflicts((int)hero.id, except: -1);
    }

    /// <summary>Whether a hero may change places with the one chosen in the line-up: only across its two sides.</summary>
    public static bool CanExchange(HeroUnit hero)
    {
        var chosen = Math.Max(0, PlaceOf(Player._curHero?.id ?? 0));
        var present = PlaceOf(hero.id);
        if (present >= 0 && present < Front == chosen < Front) return false;
        if (chosen < Front) return !Conflicts((int)hero.id, except: chosen);
        return present < 0 || present >= Front || !Conflicts(Places[chosen].heroID, except: present);
    }

    /// <summary>Whether who stands nowhere may take the place of a fighter.</summary>
    public static bool CanReplace(HeroUnit fighter, HeroUnit waiting) => !Conflicts((int)waiting.id, except: PlaceOf(fighter.id));

    /// <summary>He stands behind the fighters and takes a fallen one's place; those behind him only lend their strength.</summary>
    public static bool IsSubstitute(HeroUnit hero) => PlaceOf(hero.id) >= PlayerData.FIGHT_HERO_NUM && PlaceOf(hero.id) < Front;

    /// <summary>Whether he stands on the same side as the one chosen in the line-up, so that an exchange would change nothing.</summary>
    public static bool IsBeside(HeroUnit hero) => PlaceOf(hero.id) >= 0 && PlaceOf(hero.id) < Front == Math.Max(0, PlaceOf(Player._curHero?.id ?? 0)) < Front;

    static int PlaceOf(uint hero) => hero == 0 ? -1 : Array.FindIndex(Places, place => place.heroID == hero);

    static bool Conflicts(int candidate, int except)
    {
        for (var i = 0; i < Math.Min(Front, Places.Length); i++)
            if (i != except && Places[i].heroID is > 0 and var placed && (Ascended(placed) == candidate || Ascended(candidate) == placed)) return true;
        return false;
    }

    static int Ascended(int hero) => CfgMgr.Instance.GetHerosCfg(hero)?.feishengHeroId is > 0 and var other ? other : -1;
}
