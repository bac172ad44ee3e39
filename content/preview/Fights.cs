using System.Globalization;
using System.Text.Json;
using Bannerhall.Engine;
using Bannerhall.Game;

namespace Bannerhall.Preview;

/// <summary>A stage from its first wave to its result, with all screens, to be played by hand or by a script.</summary>
static class Fights
{
    const uint AutoSkillLesson = 9998;

    public static void Start(int stage, string squad)
    {
        var heroes = squad == "" ? Battles.usualSquad : [.. squad.Split(',').Select(int.Parse)];
        SignIn(heroes);
        Battles.LoadInputs(stage, heroes);
        SceneAssets.Instance = new FightAssets(stage, heroes);
        ZEventCenter.AddEventListener(GameMgr.RECORD_PLAYER_DATA, Answer);
        ZORUR.GameDataMgr.levelData.OnEnterCheckPoint(stage);
    }

    /// <summary>A player of level 30 whose heroes have learned everything that battles ask for.</summary>
    static void SignIn(int[] heroes)
    {
        var data = ZORUR.GameDataMgr;
        (data.playerData.ID, data.playerData.Name, data.playerData.Level, data.playerData.Exp, data.playerData.Power) = (7, "云岚", 30, 120, 128456);
        data.playerData.Fighting = [.. heroes.Select(static (id, i) => new PlayerData.FightingPos { location = (uint)(i + 1), heroID = id })];
        data.guideData.guideGroup.Add(AutoSkillLesson);
        foreach (var id in heroes)
            if (data.heroData.GetHeroUnit((uint)id) is { } hero)
                (hero.state, hero.lv, hero.exp, hero.quatily) = (HERO_STATE.HS_FIGHTING, 12, (uint)((hero.GetHeroUpgraeCfg(12)?.exp ?? 0) * 0.7f), 6);
    }

    /// <summary>Stands in for the server: the reward that the stage's row promises.</summary>
    static void Answer() => BehaviourUtil.DelayCall(0.2f, static () =>
    {
        var flow = ZORUR.LevelMgr;
        if (!flow.IsWin || flow.checkPointCfg is not { } row) return;
        var player = ZORUR.GameDataMgr.playerData;
        player.Exp += (uint)row.exp;
        foreach (var hero in player.GetHeroUnitList_fighting4()) hero.exp += (uint)row.heroExp;
        flow.ShowResult(new ResChapterFinishData
        {
            roleExp = (uint)row.exp, heroExp = (uint)row.heroExp, addCopper = (uint)row.copper,
            itemList = [.. JSUtil.GetArticle_Uint(row.rewardArr).Take(5).Select(static id => new Items(id, 3))],
        });
    });

    /// <summary>A battle against another player, recorded, and then shown again.</summary>
    public static void Replay(int stage, string against)
    {
        int[] rivals = against == "" ? [1003, 2001, 3002, 4001] : [.. against.Split(',').Select(int.Parse)];
        var replays = ReplayMgr.Instance;
        replays.StartRecording();
        SceneAssets.Instance = new FightAssets(stage, [.. Battles.usualSquad, .. rivals]);
        SignIn(Battles.usualSquad);
        Battles.LoadInputs(stage, Battles.usualSquad);
        ZAD.CSGameDataMgr.playerData.currentOtherPlayer = new CSOtherPlayer
        {
            roleId = 9, name = "石[山]", power = 118456,
            heroInfoList = [.. rivals.Select(static (id, i) =>
            new CSHeroUnit(JsonSerializer.SerializeToElement(Battles.Hero(id))) { location = (uint)(i + 1) })],
        };
        ZEventCenter.AddEventListener(GameMgr.GAMEINIT, static () =>
        {
            if (!ReplayMgr.Instance.IsPlayREC) GameMgr.instance!.Object.Add<Battles.Player>();
        });
        ZEventCenter.AddEventListener(ReplayMgr.REC_COMPRESS, static () =>
            BehaviourUtil.DelayCall(3, static () => GameMgr.GET_REPLAYDATA.Raise(ReplayMgr.Instance.curJson)));
        ZORUR.GameDataMgr.levelData.OnEnterCheckPoint(stage);
    }

    sealed class Toughness : Component
    {
        protected override void Update()
        {
            foreach (var hero in HeroMgr.instance.GetAllHeros()) hero.hp = hero.maxHp = 1e8f;
        }
    }

    /// <summary>Steps of play scripts that bring about what seldom happens by itself.</summary>
    public static bool Interfere(string step)
    {
        CombatEntity[] heroes = [.. HeroMgr.instance.GetAllHeros()], enemies = [.. NpcMgr.instance.GetAllMonsters()];
        switch (step.Split(' '))
        {
            case ["rage"]:
                foreach (var hero in heroes) hero.rage = hero.maxRage;
                return true;
            case ["tough"]:
                GameMgr.instance?.Object.GetOrAdd<Toughness>();
                return true;
            case ["wound", var left]:
                foreach (var enemy in enemies) enemy.hp = MathF.Max(1, enemy.maxHp * int.Parse(left, CultureInfo.InvariantCulture) / 100);
                return true;
            case ["taps", var count]:
                for (var i = int.Parse(count, CultureInfo.InvariantCulture); i > 0; i--) ZAD.TeamSkillMgr.AddExp();
                return true;
            case ["banner"]:
                ZAD.TeamSkillMgr.AddRage(ZAD.TeamSkillMgr.maxRage);
                return true;
            case ["buff", var id, .. var who]:
                foreach (var unit in who is ["heroes"] ? heroes : who is ["enemies"] ? enemies : [.. heroes, .. enemies])
                    unit.buffCtrl.AddBuff(int.Parse(id, CultureInfo.InvariantCulture));
                return true;
            default: return false;
        }
    }

    /// <summary>The end of a battle between two players.</summary>
    public static void ShowDamage()
    {
        SignIn(Battles.usualSquad);
        var data = ZORUR.GameDataMgr;
        var rival = data.playerData.currentOtherPlayer = new OtherPlayer { name = "石[山]", power = 118456 };
        uint[] rivals = [1003, 2001, 3002, 4001];
        foreach (var id in rivals) rival.heroInfoDic[id] = new HeroUnit(id) { lv = 11, hurt = id * 37 % 9000 };
        foreach (var hero in data.heroData.GetHeroListAllFighting()) hero.hurt = hero.id * 53 % 14000;
        AssetMgr.LoadAssetAsync("UI/ArenaUI/HurtItem_Left.prefab", static _ =>
            AssetMgr.LoadAssetAsync("UI/ArenaUI/HurtItem_Right.prefab", static _ => ZORUR.FaceCenter.OpenHurtInfoFace(true, endsBattle: true)));
    }

    sealed class FightAssets(int stage, int[] heroes) : SceneAssets
    {
        readonly Battles.BattleAssets battle = new(stage, heroes);

        public override List<string> Collect(checkpointCfg row)
        {
            var names = battle.Collect(row);
            if (row.id == stage)
                names.AddRange(["UI/CombatUI/CombatUI.prefab", "UI/CombatUI/CombatShare/ReinAddAttTipsItem.prefab", "UI/ArenaUI/HurtItem_Left.prefab"]);
            return names;
        }
    }
}
