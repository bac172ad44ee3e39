using Bannerhall.Game;
using Main = Bannerhall.Game.MainAttributes;

namespace Bannerhall.LocalServer;

/// <summary>What a hero's steps add up to.</summary>
static class HeroWorth
{
    const double Whole = 10000;

    /// <summary>
    /// What every hero of a player gains alike, in every battle: attributes, and a share in ten-thousandths. The client has to know of a share as well
    /// (<c>HeroUnit.Raised</c>), or it foretells less than each step brings.
    /// </summary>
    public sealed record Common((string Key, int Amount)[] Gains, long Share);

    public static Common CommonOf(Player player, World world) => new(
        [.. StarTraining.Gains(player, world), .. player.HonourGains(world)],
        player.Heroes.Values.Sum(owned => world.Tables.Find<JSCHerosCfg>((int)owned.Id) is { } its
            ? (world.Tables.Find<JSCAllpickCfg>(its.quatilyforshow)?.attribute_percent ?? 0) * (long)owned.Stars : 0)
            + StarTraining.ShareForAll(player, world));

    /// <param name="common">For who works out many heroes; it is the same for all of them.</param>
    public static void Update(Player player, OwnedHero hero, World world, Common? common = null)
    {
        if (world.Tables.Find<JSCHerosCfg>((int)hero.Id) is not { } row) return;
        common ??= CommonOf(player, world);
        var (ratings, skills) = (Ratings(row), HeroRecords.Skills(hero, world));
        List<GearGains.Gain> gains =
        [
            .. GearWorth.Of(player, hero, world),
            .. HeroGains.Of(hero.Id, hero.Soul, skills.Select(static skill => (skill.skillID, skill.level)), Bonds(player, hero, row, world),
                (int)(player.PetOf(hero.Id).Value?.Kind ?? 0), world.Tables),
        ];
        var main = (Grown(hero, row, world) + Ranked(hero, row, world, ratings) + BattleSouls(hero, world, ratings) + Formed(player, row, world, ratings)
            + Pet(player, hero, world, ratings) + Sum(gains, ratings)) * HeroGains.Raised(gains, common.Share);
        foreach (var (key, amount) in common.Gains) main += Gain(key, amount, ratings);
        foreach (var (key, amount) in hero.Weapon.Gains(hero.Id, world)) main += Gain(key, amount, ratings);
        (ratings.attack, ratings.phy_def, ratings.mag_def, ratings.hp) = ((uint)main.Attack, (uint)main.Body, (uint)main.Mind, (uint)main.Health);
        hero.Attributes = ratings;
        hero.Power = (uint)(main.Power * (1 + (ratings.damage_bonus + ratings.damage_reduce) / Whole)) + RageWorth(skills, world);
    }

    /// <summary>Rage skills change no attribute, and yet whoever trains one has become stronger.</summary>
    static uint RageWorth(SkillRecord[] skills, World world)
    {
        const int rage = 0;
        const uint ofLevel = 3;
        return (uint)skills.Sum(skill => world.Tables.Find<JSCSkillCfg>((int)skill.skillID) is { type: rage, upgrade_begin: > 0 } row && skill.level > 1
            && !Array.Exists(skills, awakened => awakened.skillID == row.new_skill) ? (skill.level - 1) * ofLevel : 0);
    }

    /// <summary>Birth, levels, evolution, advances and training.</summary>
    static Main Grown(OwnedHero hero, JSCHerosCfg row, World world)
    {
        var tables = world.Tables;
        var sum = new Main(row.attack, row.phy_def, row.mag_def, row.hp);
        var levels = new Main();
        for (var level = 1; level < hero.Level; level++)
            if (tables.Find<JSCHeroUpgradeCfg>(JSCHeroUpgradeCfg.IdOf(row.heromajor, level)) is { } step)
                levels += new Main(step.attack_add, step.phy_def_add, step.mag_def_add, step.hp_add);
        sum += levels * ((row.intelligence - HeroRules.PlainAptitude) * (double)hero.Stars);
        if (tables.Find<JSCHeroEvolveCfg>((int)(hero.Id * 100 + hero.Evolved)) is { } evolved)
            sum += new Main(evolved.attack, evolved.phy_def, evolved.mag_def, evolved.hp);
        if (tables.Find<JSCHeroAdvanceCfg>((int)(hero.Id * 1000 + hero.Advanced)) is { } advanced)
            sum += new Main(advanced.att_value_1, advanced.att_value_3, advanced.att_value_4, advanced.att_value_2);
        return sum + new Main(hero.Trained[0], hero.Trained[1], hero.Trained[2], hero.Trained[3]);
    }

    static Main Ranked(OwnedHero hero, JSCHerosCfg row, World world, AttRecord ratings)
    {
        const int PerCent = 100;
        var (sum, steps) = (new Main(), world.Setting(Config.army_levels));
        for (var rank = 1; rank <= hero.Rank; rank++)
        {
            if (world.Tables.Find<JSCArmyOfficialCfg>(row.intelligence * 100 + rank) is not { } step) continue;
            var isDone = rank < hero.Rank;
            sum += new Main(step.lvUpAddAtt, step.lvUpAddPhy_def, step.lvUpAddMag_def, step.lvUpAddHp) * (isDone ? steps : hero.RankLevel);
            if (!isDone) continue;
            sum += new Main(step.higherAddAtt, step.higherAddPhy_def, step.higherAddMag_def, step.higherAddHp);
            ratings.damage_bonus += (uint)(step.higherAddDamage_bonus * PerCent);
            ratings.damage_reduce += (uint)(step.higherAddDamage_reduce * PerCent);
        }
        return sum;
    }

    static Main BattleSouls(OwnedHero hero, World world, AttRecord ratings)
    {
        var sum = new Main();
        foreach (var (id, level) in hero.BattleSouls)
        {
            if (world.Tables.Find<JSCHeroZhanhunCfg>((int)id) is not { } soul
                || world.Tables.Find<JSCHeroZhanhunUpgradeCfg>(soul.begin + (int)level) is not { } row) continue;
            sum += Gain(row.value, row.value_number, ratings);
        }
        return sum;
    }

    /// <summary>What formations give to the heroes of their country.</summary>
    static Main Formed(Player player, JSCHerosCfg row, World world, AttRecord ratings)
    {
        var sum = new Main();
        foreach (var (key, amount) in Formations.Gains(player, row.country, world)) sum += Gain(key, amount, ratings);
        return sum;
    }

    /// <summary>What the pet that follows the hero gives him.</summary>
    static Main Pet(Player player, OwnedHero hero, World world, AttRecord ratings)
    {
        if (player.PetOf(hero.Id).Value is not { } pet) return default;
        var its = PetWorth.Attributes(pet, world);
        var sum = new Main(its.attack, its.phyDef, its.magDef, its.hp);
        foreach (var (key, amount) in PetWorth.Special(pet, world)) sum += Gain(key, amount, ratings);
        return sum;
    }

    /// <summary>What is given as it is. Shares of main attributes raise whatever there is of them instead.</summary>
    static Main Sum(List<GearGains.Gain> gains, AttRecord ratings)
    {
        var sum = new Main();
        foreach (var gain in gains) sum += Gain(gain.Key, gain.Value != 0 || IsMain(gain.Key) ? gain.Value : gain.Share, ratings);
        return sum;
    }

    static bool IsMain(string key) => key is "attack" or "phy_def" or "mag_def" or "hp";

    /// <summary>An attribute by its name in <see cref="EQUIP_ATT_TYPE"/>: a main one is given back, the others are added where they belong.</summary>
    static Main Gain(string key, int given, AttRecord ratings)
    {
        var amount = (uint)given;
        switch (key)
        {
            case "attack": return new Main(amount, 0, 0, 0);
            case "phy_def": return new Main(0, amount, 0, 0);
            case "mag_def": return new Main(0, 0, amount, 0);
            case "hp": return new Main(0, 0, 0, amount);
            case "crit": ratings.crit += amount; break;
            case "destory": ratings.destory += amount; break;
            case "hitrate": ratings.hitrate += amount; break;
            case "dodge": ratings.dodge += amount; break;
            case "block": ratings.block += amount; break;
            case "anticrit": ratings.anticrit += amount; break;
            case "damage_reflect": ratings.damage_reflect += amount; break;
            case "heal_bonus": ratings.heal_bonus += amount; break;
            case "damage_bonus": ratings.damage_bonus += amount; break;
            case "damage_reduce": ratings.damage_reduce += amount; break;
        }
        return default;
    }

    /// <summary>The bonds that have all they need.</summary>
    static IEnumerable<JSCHeroWithEageCfg> Bonds(Player player, OwnedHero hero, JSCHerosCfg row, World world) =>
        NumberList.Ints(row.withEage).Select(id => world.Tables.Find<JSCHeroWithEageCfg>(id)).OfType<JSCHeroWithEageCfg>()
            .Where(bond => NumberList.Uints(bond.relationIds).All(member => IsThere(player, hero, bond.type, member)));

    /// <summary>One member of a bond: a partner who has joined, or a piece of equipment or a fate stone that the hero wears.</summary>
    static bool IsThere(Player player, OwnedHero hero, int bondType, uint member) => bondType switch
    {
        1 => player.Heroes.ContainsKey(member),
        2 => player.WornBy(hero.Id).Any(piece => piece.Item == member),
        _ => player.StonesOf(hero.Id).Any(stone => stone.Item == member),
    };

    static AttRecord Ratings(JSCHerosCfg row) => new()
    {
        attack_nature = (uint)row.attack_nature, hitrate = (uint)row.hitrate, dodge = (uint)row.dodge, destory = (uint)row.destory, block = (uint)row.block,
        crit = (uint)row.crit, anticrit = (uint)row.anticrit, crit_hurt = (uint)row.crit_hurt, damage_reflect = (uint)row.damage_reflect,
        heal_bonus = (uint)row.heal_bonus, damage_bonus = (uint)row.damage_bonus, damage_reduce = (uint)row.damage_reduce,
        real_damage = (uint)row.real_damage, firm = (uint)row.firm, pure = (uint)row.pure, stubborn = (uint)row.stubborn,
    };
}
