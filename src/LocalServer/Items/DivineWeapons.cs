using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Divine weapons are strengthened, awakened and refined.</summary>
sealed class DivineWeapons : Feature
{
    const uint MostAtOnce = 10;
    const int Grades = 3;

    static readonly uint[] ores = [3180001, 3180002, 3180003, 3180004];      // the plainest first

    [Route]
    Response10401 Strengthen(Request10401 ask, Player player)
    {
        var weapon = Of(ask.heroID, player);
        Refuse.If(ask.upLv is 0 or > MostAtOnce, Code.BadRequest);
        var goal = Math.Min(weapon.Level + ask.upLv, Math.Min(GearRules.HighestWeapon, 2 * player.Level));
        Refuse.If(weapon.Level >= goal, Code.AtItsEnd);

        var quality = DivineWeapon.ItemOf(ask.heroID, World)!.level;
        long missing = Enumerable.Range((int)weapon.Level, (int)(goal - weapon.Level)).Sum(level => (long)Needed(quality, level)) - weapon.Exp;
        List<(int, int)> price = [];
        long gained = 0;
        foreach (var ore in ores)
        {
            var worth = World.Tables.Find<JSCItemCfg>((int)ore)?.add_value ?? 0;
            if (worth <= 0 || gained >= missing) continue;
            var taken = Math.Min(player.Holds(ore), (missing - gained + worth - 1) / worth);
            gained += taken * worth;
            if (taken > 0) price.Add(((int)ore, (int)taken));
        }
        Refuse.If(weapon.Exp + gained < Needed(quality, (int)weapon.Level), Code.TooLittle);

        player.Pay([.. price]);
        var exp = weapon.Exp + gained;
        while (weapon.Level < goal && exp >= Needed(quality, (int)weapon.Level)) exp -= Needed(quality, (int)weapon.Level++);
        weapon.Exp = (uint)exp;
        player.HeroChanged(ask.heroID, World);
        player.AchievementsChanged(World);
        return new() { curLv = weapon.Level, curExp = weapon.Exp };
    }

    [Route]
    Response10403 Awaken(Request10403 ask, Player player)
    {
        var weapon = Of(ask.heroID, player);
        Refuse.If(weapon.Awakened >= DivineWeapon.ItemOf(ask.heroID, World)!.awaken_lv, Code.AtItsEnd);
        var cost = weapon.Awakening(ask.heroID, World)!;
        player.Pay((cost.awaken_item1, cost.awaken_num1), (cost.awaken_item2, cost.awaken_num2));
        weapon.Awakened++;
        player.HeroChanged(ask.heroID, World);
        player.AchievementsChanged(World);
        return new();
    }

    [Route]
    Response10405 Tell(Request10405 ask, Player player)
    {
        var weapon = Of(ask.heroID, player);
        if (ask.isDropped != 0) weapon.Pending = null;
        return Fill(new Response10405 { waiting = weapon.Pending! }, weapon);
    }

    /// <summary>Nothing changes until the player keeps the result; an older result is forgotten.</summary>
    [Route]
    Response10407 Refine(Request10407 ask, Player player)
    {
        var weapon = Of(ask.heroID, player);
        Refuse.If(weapon.Awakened == 0 || ask.type is 0 or > Grades || ask.times is not (1 or 10), Code.BadRequest);
        var cost = World.Tables.Find<JSCHeavenWeaponSoulCfg>((int)ask.type * 1000 + 1)!;
        player.Pay((cost.cost_item_id, cost.cost_item_num * (int)ask.times));

        var changes = new int[DivineWeapon.Attributes];
        for (var i = 0; i < changes.Length; i++)
        {
            var limits = DivineWeapon.Refining(i, World);
            if (World.Tables.Find<JSCHeavenWeaponSoulCfg>((int)ask.type * 1000 + 1 + i) is { } moves)
                // Nothing can be lost that isn't there yet. On average it grows no faster for that: the furnace gives a rune for what one brings.
                for (var n = 0; n < ask.times; n++)
                    changes[i] += weapon.Refined[i] + changes[i] <= 0 ? Random.Next(1, moves.min + moves.max) : Random.Next(moves.min, moves.max + 1);
            changes[i] = Math.Clamp(changes[i], -weapon.Refined[i], Math.Max(0, limits.limit + (int)player.Level * limits.limitFactor - weapon.Refined[i]));
        }
        weapon.Pending = changes;
        return new()
        {
            attack_add = changes[0], hp_add = changes[1], phy_def_add = changes[2], mag_def_add = changes[3], crit_add = changes[4], anticrit_add = changes[5],
            hitrate_add = changes[6], dodge_add = changes[7], block_add = changes[8], destory_add = changes[9], damage_bonus_add = changes[10],
            damage_reduce_add = changes[11],
        };
    }

    [Route]
    Response10409 Keep(Request10409 ask, Player player)
    {
        var weapon = Of(ask.heroID, player);
        Refuse.If(weapon.Pending == null, Code.BadRequest);
        for (var i = 0; i < weapon.Refined.Length; i++) weapon.Refined[i] += weapon.Pending![i];
        weapon.Pending = null;
        player.HeroChanged(ask.heroID, World);
        return Fill(new Response10409(), weapon);
    }

    DivineWeapon Of(uint hero, Player player)
    {
        var weapon = player.Hero(hero).Weapon;
        Refuse.If(DivineWeapon.ItemOf(hero, World) == null, Code.BadRequest);
        return weapon;
    }

    int Needed(int quality, int level) => World.Tables.Find<JSCHeavenWeaponStrengthenCfg>(quality * 1000 + level)!.need_exp;

    static T Fill<T>(T record, DivineWeapon weapon) where T : RefineRecord
    {
        uint[] now = [.. weapon.Refined.Select(static value => (uint)value)];
        (record.attack, record.hp, record.phy_def, record.mag_def, record.crit, record.anticrit) = (now[0], now[1], now[2], now[3], now[4], now[5]);
        record.hitrate = now[6];
        record.dodge = now[7];
        record.block = now[8];
        record.destory = now[9];
        record.damage_bonus = now[10];
        record.damage_reduce = now[11];
        return record;
    }
}
