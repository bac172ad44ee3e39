namespace Bannerhall.Game;

// The attributes as the server works them out, and what the next step would add to them.
partial class HeroUnit
{
    const int OfPercent = 100;      // what shares are counted in

    public uint attack, phy_def, mag_def, hp;
    public uint hitrate, dodge, destroy, block, crit, anticrit, crit_hurt;
    public uint damage_reflect, heal_bonus, damage_bonus, damage_reduce, real_damage, firm, pure, stubborn;
    public uint hitrate_per, dodge_per, destory_per, block_per, crit_per, anticrit_per;

    // What an earlier fight of the same contest has left; -1 is nothing.
    public float cur_hp;
    public int residual_hp = -1, residual_mp = -1, residual_hpPer = -1, residual_mpPer = -1;

    /// <summary>What it was like before the last change, for screens that show what the change has brought.</summary>
    public HeroAddAttribute beforHeroAtt = new();

    /// <summary>Its level before the last books, which may have been worth several.</summary>
    public uint levelBefore;

    public void CacheBeforHeroAtt()
    {
        var before = beforHeroAtt;
        (before.name, before.power) = (NameQty, (int)Player.Power);
        (before.attack, before.hp, before.phy_def, before.mag_def) = ((int)attack, (int)hp, (int)phy_def, (int)mag_def);
        (before.damage_bonus, before.damage_reduce) = ((int)damage_bonus, (int)damage_reduce);
    }

    // What the step from a level to the next adds.
    public int GetUpgradeAddAtack(uint level) => Gain(GetHeroUpgraeCfg((int)level)?.attack_add);
    public int GetUpgradeAddHp(uint level) => Gain(GetHeroUpgraeCfg((int)level)?.hp_add);
    public int GetUpgradeAddPhyDef(uint level) => Gain(GetHeroUpgraeCfg((int)level)?.phy_def_add);
    public int GetUpgradeAddMagDef(uint level) => Gain(GetHeroUpgraeCfg((int)level)?.mag_def_add);

    // What it will have after the next evolution.
    public int GetNextEvolveAddAttack() => Evolved(attack, static row => row.attack);
    public int GetNextEvolveAddHp() => Evolved(hp, static row => row.hp);
    public int GetNextEvolveAddPhyDef() => Evolved(phy_def, static row => row.phy_def);
    public int GetEvolveAddMagDef() => Evolved(mag_def, static row => row.mag_def);

    /// <summary>So many times what birth, levels, gear and the like bring him of the main attributes he has of them.</summary>
    internal MainAttributes Raised => HeroGains.Raised(
    [
        .. EquipData.GainsOf(this), .. DefSoulData.SuitsOf(DefSoulData.GetHeroDefSoulList(id)),
        .. HeroGains.Of(id, soulLevel, skillList.Where(static skill => skill.state == 1).Select(static skill => (skill.id, skill.level)),
            WithEage.Select(static bond => Roster.GetHeroEageUnit((int)bond)).OfType<HeroWithEageUnit>().Where(bond => Roster.IsWithEageActive(this, bond))
                .Select(static bond => bond.cfg!),
            ZORUR.GameDataMgr.petsData.GetPetUnit(wearPetId)?.ItemId ?? 0, CfgMgr.Instance),
    ], Roster.GetInterStarSumAddAttribute() * OfPercent + ZORUR.GameDataMgr.heroStarTrainData.GetAllHeroAttPlus());

    int Gain(int? column) => (int)MathF.Floor((Intelligence - HeroRules.PlainAptitude) * (long)starLevel * (column ?? 0));

    int Evolved(uint value, Func<JSCHeroEvolveCfg, int> column) =>
        GetHeroEvolveCfg(quatily + 1) is { } next && HeroEvolveCfg is { } present ? (int)value + column(next) - column(present) : (int)value;
}

/// <summary>A hero's values at one moment.</summary>
public sealed class HeroAddAttribute
{
    public string name = "";

    /// <summary>The player's, not the hero's.</summary>
    public int power;
    public int attack, phy_def, mag_def, hp, damage_bonus, damage_reduce;
}
