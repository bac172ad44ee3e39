using System.Numerics;
using System.Reflection;
using System.Text.Json;
using Bannerhall.Engine;
using Bannerhall.Game;

namespace Bannerhall.Preview;

/// <summary>A stage's battle as players see it: the real ground, the real camera, a squad that fights by itself.</summary>
static class Battles
{
    /// <summary>With this switch heroes have the awakened forms of their skills.</summary>
    internal const string Awakened = "Preview.Awakened";

    internal static readonly int[] usualSquad = [1001, 2003, 1002, 4002];

    /// <param name="squad">Hero ids joined by ",".</param>
    /// <param name="step">Takes the game a frame on.</param>
    public static void Start(int stage, string squad, Action step)
    {
        var heroes = squad == "" ? usualSquad : [.. squad.Split(',').Select(int.Parse)];
        SceneAssets.Instance = new BattleAssets(stage, heroes);
        LoadInputs(stage, heroes);
        ZAD.SceneMgr.LoadScene(stage);
        for (var i = 0; i < 6000 && (ZAD.SceneMgr.isloading || GameMgr.instance == null); i++)
        {
            step();
            Thread.Sleep(1);
        }
        if (GameMgr.instance is not { } battle) throw new InvalidOperationException($"Stage {stage} could not be entered.");
        battle.Object.Add<Player>();
    }

    /// <summary>Plays for the missing player: automatic fighting, rage skills as soon as they are ready.</summary>
    internal sealed class Player : Component
    {
        protected override void Update()
        {
            if (GameMgr.instance is not { } battle) return;
            if (!battle.isStart)
            {
                // Nobody tells the story that some battles begin with.
                if (battle.checkPoint!.cfg!.enterPlotId > 0 && Object.Game.Clock.TimeSinceSceneLoad > 2)
                    ZEventCenter.DispatchEvent(new ZEvent(EventNameMgr.PLOT_END));
                return;
            }
            if (!battle.isAuto) battle.SetAutoMode(true);
            if (!battle.isBattleStart || battle.isBattleEnd) return;
            foreach (var hero in HeroMgr.instance.GetAllHeros())
                if (hero.GetActiveSkill() is { } skill && hero.fightCtrl!.UseSkillAuto(skill, null)) return;
        }
    }

    /// <summary>Brings the first hero to his rage skill at once, against enemies who don't fall, and tells when he casts.</summary>
    public sealed class Rehearsal : Component
    {
        const float FirstBlows = 1.2f, Near = 7.5f;
        double met;

        /// <summary>Game seconds since the cast; below 0 before it.</summary>
        public double SinceCast => castAt == 0 ? -1 : Object.Game.Clock.Time - castAt;
        double castAt;

        protected override void OnStart() => ZEventCenter.AddEventListener(FightCtrl.SkillBegun, (who, skill) =>
        {
            if (castAt == 0 && HeroMgr.instance.GetCaptain() is { } hero && who == hero.id && skill == hero.GetActiveSkill()?.mTplID)
                castAt = Object.Game.Clock.Time;
        });

        protected override void Update()
        {
            if (GameMgr.instance is not { isBattleStart: true } || HeroMgr.instance.GetCaptain() is not { } hero) return;
            if (HeroMgr.instance.CameraSmoothFollow.Alive() is { } camera) camera.distance = Near;
            foreach (var enemy in NpcMgr.instance.GetAllMonsters()) enemy.hp = enemy.maxHp;
            foreach (var ally in HeroMgr.instance.GetAllHeros()) ally.hp = ally.maxHp * 0.45f;
            if (hero.atkTarget is not { } target || Vector3.Distance(hero.position, target.position) > hero.atkRange + 2) return;
            if (met == 0) met = Object.Game.Clock.Time;
            foreach (var ally in HeroMgr.instance.GetAllHeros())
                ally.rage = ReferenceEquals(ally, hero) && castAt == 0 && Object.Game.Clock.Time - met > FirstBlows ? ally.maxRage : 0;
        }
    }

    internal static void LoadInputs(int stage, int[] heroes)
    {
        var inputs = ZAD.CSGameDataMgr;
        inputs.levelData.LoadData(Json(new { id = stage, stars = 0, surpEnterCount = 0, state = 1 }));
        inputs.playerData.LoadData(Json(new
        {
            ID = 7, name = "云岚", icon = "", rank = 0, lv = 10, exp = 0, power = 1000, uPower = 1000, devilSkillData = (object?)null,
            Fighting = heroes.Select(static (id, i) => new { heroID = id, location = i + 1 }), currentOtherPlayer = (object?)null,
        }));
        inputs.heroData.LoadData(Json(new { heroList = heroes.Select(Hero) }));
    }

    internal static Dictionary<string, object?> Hero(int id)
    {
        var row = ZAD.CfgDataMgr.GetherosCfg(id)!;
        var all = row.skills.Split(',').Select(int.Parse).ToArray();
        var awakened = all.Select(static skill => ZAD.CfgDataMgr.GetskillCfg(skill)!.new_skill).ToHashSet();      // these come with stars
        if (AppContext.TryGetSwitch(Awakened, out _)) awakened = [.. all.Where(static skill => ZAD.CfgDataMgr.GetskillCfg(skill)!.new_skill > 0)];
        var skills = all.Where(skill => !awakened.Contains(skill)).Select(static skill => (uint)skill).ToArray();
        Dictionary<string, object?> hero = [];
        foreach (var field in typeof(herosCfg).GetFields(BindingFlags.Public | BindingFlags.Instance)) hero.TryAdd(field.Name, field.GetValue(row));
        foreach (var (key, value) in new (string, object?)[]
        {
            ("NameQty", row.name), ("state", 4), ("lineup", 0), ("lv", 5), ("exp", 0), ("starLevel", 1), ("soulLevel", 0), ("soulValue", 0), ("power", 100),
            ("location", 0), ("awakenLv", 0), ("skillIdList", skills), ("skillLvList", skills.Select(static _ => 1)),
            ("skillStateList", skills.Select(static _ => 1)),
            ("skillUpLvIDList", skills.Select(static _ => -1)), ("GodEquipAwakenSkillIDs", Array.Empty<int>()),
            ("GodEquipAwakenSkillGradeIDs", Array.Empty<int>()),
            ("beHurtAnger", row.behurtanger), ("destroy", row.destory),
        }) hero[key] = value;
        return hero;
    }

    static string Json(object value) => JsonSerializer.Serialize(value);

    /// <summary>What the battle copies has to be there before it begins.</summary>
    internal sealed class BattleAssets(int stage, int[] heroes) : SceneAssets
    {
        public override List<string> Collect(checkpointCfg row)
        {
            var names = base.Collect(row);
            if (row.id != stage) return names;
            var level = LevelConfigManager.instance.GetLevelConfigByID(row.mapID)!;
            StageAssets found = new();
            foreach (var hero in heroes) found.AddHero(hero);
            foreach (var unit in level.monsters.SelectMany(static wave => wave.wave)) found.AddMonster(unit.id);
            names.AddRange(found.Paths.Where(static path => path.StartsWith("CombatUnit/", StringComparison.Ordinal)));
            // The rest comes in packs: one of each brings them all.
            names.AddRange(["Effect/shouji.prefab", "Misc/abmisc_3dui/hpbar/HeroHPBar.prefab", "Font/NumFonts.prefab", "Misc/BossAnimationTriger.prefab",
                "UI/CombatUI/CombatHurtCount/Panel_hurt.prefab"]);
            return names;
        }
    }
}
