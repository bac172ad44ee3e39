namespace Bannerhall.Game.Tests;

/// <summary>Skills, buffs and AI rules that nobody would write: whatever the tables say, a battle goes on to its end.</summary>
public class RandomRulesTests
{
    const int FirstBuff = 2000, Buffs = 40, Helper = 5003;

    static readonly int[] heroes = [101, 102, 103, 104, 105, 106], monsters = [5001, 5002, 5009];

    [Fact]
    public void No_table_breaks_a_battle()
    {
        var ends = new string[24];
        Parallel.For(0, ends.Length, SideBySide.Bounds, i => ends[i] = Fight(i + 1));
        Assert.All(ends, static end => Assert.True(end is "GAMEWIN" or "GAMELOST", end));
    }

    static string Fight(int seed)
    {
        var random = new Random(seed);
        using var battle = new TestBattle(seed)
        {
            Lineup = heroes, CastsRageSkills = true, Stage = new { effect_nf = 0, time = 120 },
            Train = static hero =>
            {
                (hero["hp"], hero["attack"]) = (4000, 150);
                (hero["skillLvList"], hero["skillStateList"], hero["skillUpLvIDList"]) = (new[] { 1, 1, 1 }, new[] { 1, 1, 1 }, new[] { -1, -1, -1 });
            },
        };
        AddBuffs(random);
        TestUnits.AddMonster(Helper, new { skills = "50031" });
        TestUnits.AddSkill(50031, new { type = 2, trigger = 2, target = 2, if_target = true, distance = 1.5f });
        AddRules(random);
        foreach (var unit in heroes.Concat(monsters)) Teach(unit, random);
        battle.Start();
        battle.Until(() => battle.Result != "", 260);
        var errors = battle.Errors;
        return errors.Contains("EXCEPT") ? $"seed {seed}: {errors}" : battle.Result;
    }

    static T Pick<T>(Random random, params T[] all) => all[random.Next(all.Length)];
    static int AnyBuff(Random random) => FirstBuff + random.Next(Buffs);

    static void AddBuffs(Random r)
    {
        var functions = Enum.GetValues<EBuffFunType>();
        for (var id = FirstBuff; id < FirstBuff + Buffs; id++)
            BattleTables.Add<buffCfg>(id, new
            {
                lasttime = r.NextSingle() * 6, anti_type = r.Next(1, 5), anti_repeat = r.Next(4) > 0, self_repeat = r.Next(2) > 0, self_replace = r.Next(2) > 0,
                main_type = r.Next(6), buff_layer = r.Next(4), break_skill = r.Next(5) == 0, permanent = r.Next(12) == 0,
                fun1 = Function(), para1 = Parameter(), fun2 = Function(), para2 = Parameter(), fun3 = Function(), para3 = Parameter(),
                fun4 = Function(), para4 = Parameter(),
            });

        int Function() => (int)Pick(r, functions);
        int Parameter() => Pick(r, 1, 10, 100, 500, 2000, 5000, -2000, AnyBuff(r), 1011, 50011);
    }

    static void AddRules(Random r)
    {
        for (var id = 1; id <= 12; id++)
        {
            BattleTables.Add<npcAIConditionCfg>(id,
                new { eventtype = r.Next(1, 14), type = r.Next(1, 16), param1 = r.Next(8), param2 = r.Next(60), param3 = 100 });
            // Neither suicide nor a question: the one decides the battle, the other waits for the player.
            BattleTables.Add<npcAIBehaviorCfg>(id,
                new { type = id is 5 or 6 ? 3 : id, param1 = id switch { 2 => r.Next(1, 13), 3 or 5 or 6 => AnyBuff(r), 4 => 200, _ => 1 }, param2 = 1 });
        }
        for (var id = 1; id <= 3; id++)
            BattleTables.Add<npcAICfg>(id, new { cdtime = 1f, condition = $"{r.Next(1, 13)}", behavior = $"{r.Next(1, 13)},{r.Next(1, 13)}" });
        foreach (var unit in monsters) ZAD.CfgDataMgr.GetmonstersCfg(unit)!.AIID = "1,2,3";
    }

    // A normal attack that always works, a rage skill and one more of any kind.
    static void Teach(int unit, Random r)
    {
        var isHero = unit < 1000;
        for (var place = 1; place <= 3; place++)
        {
            var isAttack = place == 1;
            var isShot = r.Next(3) == 0;
            TestUnits.AddSkill(unit * 10 + place, new
            {
                type = place switch { 1 => 2, 2 => 0, _ => 1 }, trigger = place switch { 1 => 2, 2 => isHero ? 0 : 3, _ => r.Next(1, 3) },
                fun_type = isAttack ? 0 : Pick(r, 0, 0, 1, 2, isHero ? 4 : 0, 5, 6, 7), target = isAttack ? 2 : r.Next(1, 17),
                if_target = isAttack || r.Next(2) == 0,
                distance = r.NextSingle() * 8 + 1.5f, region_type = Pick(r, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 101, 102, 104, 105), region_radius = 4f,
                region_angle = Pick(r, 30f, 90f, 360f),
                region_length = 5f, region_width = 2f, target_num = r.Next(1, 5), radiusrage = 3f, isshoot = isShot, shootspeed = 12f,
                damage_separation = isShot ? r.Next(3) : 0,
                Hurt_times = r.Next(4), activetime = r.NextSingle(), activecount = r.Next(1, 4), active_spacing = "", last_type = r.Next(5) == 0, lasttime = 1f,
                damage_time = 0.2f, cdtime = r.NextSingle() * 3,
                buffid = $"{AnyBuff(r)},{AnyBuff(r)}", buffprob = "6000,6000", buffevent = $"{r.Next(1, 4)},{r.Next(1, 4)}",
                bufftarget = $"{r.Next(1, 20)},{r.Next(1, 20)}", buffbreak = "1,0",
                movetype = r.Next(12), movepara = Pick(r, "1", "2", "3"), movehight = 2f, movetime = 0.6f, moveaction = "", move_event = r.Next(3),
                summonid = $"{Helper}", summon_time = "0.1", summon_attackper = "5000", summonid_target = r.Next(4),
                zoomintime = r.Next(4) == 0 ? 0.3f : 0, waittime = 0.3f,
                isProgressBar = true, breakskill = true, progressTime = 1f, sputter_id = r.Next(2), sputter_radius = 3f, sputter_num = 2,
                sputter_hurt = 0.5f, add_anger = 15,
                is_rand_atk = r.Next(4) == 0, probability = 5000, followskill = r.Next(8) == 0 ? unit * 10 + 1 : 0,
            });
        }
        var skills = $"{unit}1,{unit}2,{unit}3";
        if (isHero) ZAD.CfgDataMgr.GetherosCfg(unit)!.skills = skills;
        else ZAD.CfgDataMgr.GetmonstersCfg(unit)!.skills = skills;
    }
}
