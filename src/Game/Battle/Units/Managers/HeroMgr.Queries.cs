namespace Bannerhall.Game;

/// <summary>Picks squad units for skills, AI rules and screens. Of equals the one that came first.</summary>
public sealed partial class HeroMgr
{
    const int Defender = 2;
    const int SameForBonus = 3;

    public Hero? GetHero(int id) => GetHeroByID(id);

    public Hero? GetHeroByID(int id)
    {
        foreach (var hero in herolist)
            if (hero.id == id) return hero;
        return null;
    }

    /// <summary>The squad's own list; read it only.</summary>
    public List<Hero> GetAllHeros() => herolist;
    public List<CombatEntity> GetAllHero() => [.. herolist];

    /// <summary>Somebody's rage skill was ready, and nobody has cast one in this battle.</summary>
    public bool AreSkillsForgotten => rageSkillsCast == 0 && (fellReady > 0 || herolist.Exists(static h => h.rage >= h.maxRage));

    public Hero? GetHurtMaxHero() => herolist.MaxBy(static h => h.totalDamage);
    public Hero? GetTotalDamageHero() => GetHurtMaxHero() is { totalDamage: > 0 } hero ? hero : null;
    public Hero? GetHPMinHero() => herolist.MinBy(static h => h.PerHP);
    public Hero? GetNearestHero(CombatEntity unit) => GetNearestHero(unit.position);
    public Hero? GetNearestHero(Vector3 position) => herolist.MinBy(h => Vector3.Distance(h.position, position));

    // The captain is never asked to heal or defend.
    public Hero? GetCureHero() => herolist.Skip(1).FirstOrDefault(static h => h.heromajor == HERO_TYPE.HT_AUXILIARY);
    public Hero? GetDefenseHero(CombatEntity unit) => herolist.Skip(1).FirstOrDefault(static h => h.dutytype == Defender);
    public Hero? GetRemoteHero() => herolist.Find(static h => h.atkType == Ranged);
    public Hero? GetHeroBySex(SEX_TYPE sexType) => herolist.Find(h => h.sexType == sexType);

    public int GetHeroIntelligenceNum(int value) => herolist.Count(h => h.IntelligenceTip == value);
    public bool IsThreeElement(int element) => herolist.Count(h => (int)h.element == element) >= SameForBonus;
    public bool IsThreeCountry(int country) => herolist.Count(h => h.country == country) >= SameForBonus;

    public bool IsAllElement()
    {
        for (var element = HERO_ELEMENT.HE_WIND; element <= HERO_ELEMENT.HE_FIRE; element++)
            if (!herolist.Exists(h => h.element == element)) return false;
        return true;
    }

    public CombatEntity? GetMainTarget()
    {
        if (captain.Alive()?.atkTarget is { } main) return main;
        foreach (var hero in herolist)
            if (hero.atkTarget is { } target) return target;
        return null;
    }

    /// <summary>Captain first, then defenders, then by attack nature and power; healers lead equals.</summary>
    public static int HeroListSort(CombatEntity hero1, CombatEntity hero2)
    {
        if (ReferenceEquals(hero1, hero2)) return 0;
        var first = Rank(hero1).CompareTo(Rank(hero2));
        if (first != 0 || hero1.damageType is not (1 or 2)) return first;
        var power = hero2.atkPower.CompareTo(hero1.atkPower);
        return power != 0 ? power : IsHealer(hero2).CompareTo(IsHealer(hero1));

        static (int, int, int) Rank(CombatEntity u) => (
            u.unitType == UnitType.Captain ? 0 : 1,
            u.heromajor is HERO_TYPE.HT_PHY_DEFENSE or HERO_TYPE.HT_MAG_DEFENSE ? 0 : 1,
            u.damageType is 1 or 2 ? u.damageType : 3);
        static bool IsHealer(CombatEntity u) => u.heromajor == HERO_TYPE.HT_AUXILIARY;
    }

    /// <summary>Ranged units first, the captain last among its like.</summary>
    public static void HeroListSort(List<CombatEntity> list)
    {
        var sorted = list.OrderByDescending(static u => u.atkType).ThenBy(static u => u.unitType == UnitType.Captain && u.atkType >= 1 ? 0 : 1).ToList();
        list.Clear();
        list.AddRange(sorted);
    }
}
