using System.Reflection;

namespace Bannerhall.Game.Tests;

/// <summary>The heroes, monsters and models of the test battles.</summary>
static class TestUnits
{
    public static object Stage { get; } = new
    {
        mapID = 1, bigType = 1, passType = 2, finishType = 1, time = 300, AI = 1, isAutoCreatNpc = true, Formation = 1, energy_rate = 10000,
        effect_nf = 1, loseValue = "0", Hatred = 10, wait_time = 0.1f, Camera_MoveMax = 3f,
    };

    public static void AddTables()
    {
        BattleTables.Add<all_configCfg>(1000, new { int_value = 1000, string_value = "" });
        BattleTables.Add<vorudTipCfg>(1, new { order = "1,2" });
        BattleTables.Add<vorudTipCfg>(2, new { order = "2,1" });
        foreach (var (id, type, ranged) in ((int, int, bool)[])[(101, 3, false), (102, 1, false), (103, 2, true), (104, 4, true),
            (105, 1, false), (106, 2, true)])
            BattleTables.Add<herosCfg>(id, new
            {
                name = $"hero{id}", icon = "figure", country = 1 + id % 4, sex = 1, heromajor = type, atktype = ranged ? 1 : 0, halfwidth = 0.4f,
                attack = 120, phy_def = 40, mag_def = 40, hp = 2000, hitrate = 100, crit_hurt = 15000, anger_max = 100, anger_growth = 10,
                behurtanger = 100, element = 1 + id % 4, atkrange = ranged ? 6f : 1.5f, movespeed = 4f, skills = $"{id}1,{id}2", ifattacked = 1,
                AIID = "", storyID = "", rgb = "", quatilyforshow = id % 10,
            });
        AddSkills();
        AddMonster(5001, new { });
        AddMonster(5002, new { atktype = 1, atkrange = 6f, element = 2 });
        AddMonster(5009, new { identity = 1, name = "boss", hp = 6000, attack = 150, element = 3, ifattacked = 0, skills = "50091,50092" });
    }

    /// <summary>A normal attack and a rage skill for everybody: blows, shots, a sweep, a healing, a stun.</summary>
    static void AddSkills()
    {
        BattleTables.Add<skill_upgradeCfg>(9999999);      // stands for "not awakened"
        for (var element = 1; element <= 8; element++) BattleTables.Add<elementCfg>(element);
        foreach (var hero in (int[])[101, 102, 105, 5001, 5009]) Attack(hero, 1.5f, new { });
        foreach (var shooter in (int[])[103, 104, 106, 5002]) Attack(shooter, 6, new { isshoot = true, shootspeed = 12f });

        AddSkill(1012, Rage,
            new { target = 3, region_type = 1, region_radius = 3f, buffid = "900", buffprob = "10000", buffevent = "2", bufftarget = "2", buffbreak = "0" });
        AddSkill(1022, Rage, new { target = 2, coefficient = 30000f, distance = 1.5f, if_target = true, Hurt_times = 3 });
        AddSkill(1032, Rage,
            new { target = 3, region_type = 2, region_radius = 3f, distance = 6f, if_target = true, activecount = 2, active_spacing = "0.3,0.3" });
        AddSkill(1042, Rage, new { fun_type = 1, target = 4, coefficient = 20000f });
        AddSkill(1052, Rage, new { target = 3, region_type = 3, region_radius = 4f, region_angle = 120f, distance = 3f, if_target = true });
        AddSkill(1062, Rage, new { target = 5, coefficient = 12000f });
        AddSkill(50092, Rage, new { trigger = 3, target = 3, region_type = 1, region_radius = 4f });
        BattleTables.Add<buffCfg>(900, new { lasttime = 1.5f, fun1 = 6, anti_repeat = true, self_repeat = false, self_replace = true, main_type = 900 });
    }

    public static object Rage => new { type = 0, trigger = 0, coefficient = 15000f, cdtime = 5f };

    static void Attack(int unit, float distance, object columns) =>
        AddSkill(unit * 10 + 1, new { type = 2, trigger = 2, target = 2, if_target = true, distance, add_anger = 20 }, columns);

    public static void AddSkill(int id, params object[] columns) => BattleTables.Add<skillCfg>(id,
    [
        new
        {
            name = $"skill{id}", coefficient = 10000f, hitrate = 1000, Hurt_times = 1, hatryratio = 10000, activetime = 0.4f, activecount = 1,
            active_spacing = "0", lasttime = 0.8f, cdtime = 0.2f, action = "attack", actiontime = "0.8", region_offset = "0,0,0", zoominoffset = "0,0,0",
        },
        .. columns,
    ]);

    public static void AddMonster(int id, object columns) => BattleTables.Add<monstersCfg>(id, new
    {
        name = $"monster{id}", icon = "figure", heromajor = 1, scale = 1f, halfwidth = 0.4f, atkrange = 1.5f, movespeed = 3f, attack = 60, phy_def = 20,
        mag_def = 20, hp = 800, hitrate = 100, crit_hurt = 15000, anger_max = 100, behurtanger = 50, element = 1, skills = $"{id}1", AIID = "", rgb = "",
        isInFinish = true, isInNum = true, ifattacked = 1, super_armor = 2000, armor_recover_time = 5, initBehavior = 1, atkDis = 6f, viewDis = 8f,
        attack_growup = 2.5f, hp_growup = 50f,
    }, columns);

    /// <summary>Heroes of the opponent's line-up, placed one after the other.</summary>
    public static Dictionary<string, object?> PlacedRecord(int id, int index)
    {
        var record = HeroRecord(id, ZAD.CfgDataMgr.GetherosCfg(id)!);
        record["location"] = index + 1;
        return record;
    }

    /// <summary>A hero as the script side writes it.</summary>
    public static Dictionary<string, object?> HeroRecord(int id, herosCfg row)
    {
        Dictionary<string, object?> record = new()
        {
            ["id"] = id, ["NameQty"] = row.name, ["state"] = 4, ["lineup"] = 0, ["quatily"] = 1, ["lv"] = 10, ["exp"] = 0, ["starLevel"] = 1,
            ["soulLevel"] = 0, ["soulValue"] = 0, ["power"] = 100, ["location"] = 0, ["awakenLv"] = 0,
            ["skillIdList"] = Util.GetArticle_Uint(row.skills), ["skillLvList"] = new[] { 1, 1 }, ["skillStateList"] = new[] { 1, 1 },
            ["skillUpLvIDList"] = new[] { -1, -1 }, ["GodEquipAwakenSkillIDs"] = Array.Empty<int>(), ["GodEquipAwakenSkillGradeIDs"] = Array.Empty<int>(),
            ["beHurtAnger"] = row.behurtanger, ["destroy"] = row.destory,
        };
        foreach (var field in typeof(herosCfg).GetFields(BindingFlags.Public | BindingFlags.Instance))
            if (Shared.Contains(field.Name)) record[field.Name] = field.GetValue(row);
        return record;
    }

    static readonly HashSet<string> Shared =
    [
        "attack", "phy_def", "mag_def", "hp", "hitrate", "dodge", "block", "crit", "anticrit", "crit_hurt", "damage_reflect", "heal_bonus", "damage_bonus",
        "damage_reduce", "real_damage", "firm", "pure", "stubborn", "anger_initial", "anger_max", "anger_growth", "atkrange", "movespeed",
    ];

    /// <summary>One model for everybody: clips of known length on no bones at all.</summary>
    public static SceneObject? Template(string path)
    {
        if (!path.StartsWith("CombatUnit/")) return null;
        if (model.Value.Alive() is { } known) return known;
        var root = new SceneObject("figure") { Layer = "Player" };
        root.Add<BoxCollider>();
        var player = new SceneObject("Bip001", root).Add<ClipPlayer>();
        foreach (var (name, length) in ((string, float)[])[("idle", 2), ("run", 0.8f), ("attack", 0.8f), ("attacked", 0.4f), ("death", 1), ("win", 1.5f)])
            player.Add(new Clip(name, length, 1, []) { Wrap = name is "idle" or "run" ? WrapMode.Loop : WrapMode.Once });
        player.DefaultClip = "idle";
        return model.Value = root.MakeTemplate();
    }

    static readonly PerGame<SceneObject?> model = new();
}
