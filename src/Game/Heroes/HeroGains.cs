namespace Bannerhall.Game;

/// <summary>The four main attributes, in the order in which tables and training count them, or a factor for each.</summary>
[Shared("the client foretells the power that the server counts")]
public readonly record struct MainAttributes(double Attack, double Body, double Mind, double Health)
{
    public const double AttackWorth = 0.5, DefenceWorth = 1.5, HealthWorth = 0.1;

    /// <summary>The power that they make.</summary>
    public double Power => Attack * AttackWorth + (Body + Mind) * DefenceWorth + Health * HealthWorth;

    /// <summary>Nothing for the name of any other attribute.</summary>
    public static MainAttributes Of(string key, double amount) => key switch
    {
        "attack" => new(amount, 0, 0, 0), "phy_def" => new(0, amount, 0, 0), "mag_def" => new(0, 0, amount, 0), "hp" => new(0, 0, 0, amount), _ => default,
    };

    public static MainAttributes operator +(MainAttributes a, MainAttributes b) =>
        new(a.Attack + b.Attack, a.Body + b.Body, a.Mind + b.Mind, a.Health + b.Health);
    public static MainAttributes operator *(MainAttributes a, double times) => new(a.Attack * times, a.Body * times, a.Mind * times, a.Health * times);
    public static MainAttributes operator *(MainAttributes a, MainAttributes b) =>
        new(a.Attack * b.Attack, a.Body * b.Body, a.Mind * b.Mind, a.Health * b.Health);
    public static MainAttributes operator /(MainAttributes a, MainAttributes b) =>
        new(a.Attack / b.Attack, a.Body / b.Body, a.Mind / b.Mind, a.Health / b.Health);
}

/// <summary>What a hero gains beside what he wears, and by what all of it is raised.</summary>
[Shared("the client foretells the power that the server counts")]
public static class HeroGains
{
    const double Whole = 10000;

    /// <summary>What his skills give him at their levels, his martial soul, the bonds that hold, and a pet that is fond of him.</summary>
    public static IEnumerable<GearGains.Gain> Of(uint hero, uint soul, IEnumerable<(uint Id, uint Level)> skills, IEnumerable<JSCHeroWithEageCfg> bonds,
        int pet, ITables tables)
    {
        foreach (var (id, level) in skills)
            if (tables.Find<JSCSkillCfg>((int)id) is { upgrade_begin: > 0 } skill
                && tables.Find<JSCSkillUpgradeCfg>(skill.upgrade_begin + (int)level - 1) is { att_add1: not "" } now)
                yield return new(now.att_add1, now.att_add_num1, now.att_add_per1);
        if (tables.Find<JSCWuhunCfg>((int)soul) is { } martial)
            foreach (var gain in Shares(martial.attack_add, martial.phydef_add, martial.magdef_add, martial.hp_add)) yield return gain;
        foreach (var gain in bonds.SelectMany(Of)) yield return gain;
        if (tables.Find<JSCPetsCfg>(pet) is { } kind && NumberList.Ints(kind.with_eage).Contains((int)hero))
            yield return new(kind.with_eage_att, 0, kind.with_eage_number);
    }

    public static GearGains.Gain[] Of(JSCHeroWithEageCfg bond) => Shares(bond.attack_per, bond.phy_def_per, bond.mag_def_per, bond.hp_per);

    /// <summary>What the shares among a hero's gains make of whatever else he has: so many times as much.</summary>
    /// <param name="common">What raises all heroes of the player, in ten-thousandths.</param>
    public static MainAttributes Raised(IEnumerable<GearGains.Gain> gains, double common)
    {
        var sum = new MainAttributes(1, 1, 1, 1) * (1 + common / Whole);
        foreach (var gain in gains)
            if (gain.Value == 0) sum += MainAttributes.Of(gain.Key, gain.Share / Whole);
        return sum;
    }

    static GearGains.Gain[] Shares(int attack, int body, int mind, int health) =>
        [new("attack", 0, attack), new("phy_def", 0, body), new("mag_def", 0, mind), new("hp", 0, health)];
}
