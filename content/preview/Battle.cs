using System.Numerics;
using Bannerhall.Engine;
using Bannerhall.Game;

namespace Bannerhall.Preview;

/// <summary>A stage as the client loads and fights it, in automatic mode.</summary>
static class Battle
{
    public static void Show(int stage, int[] heroes)
    {
        var inputs = ZAD.CSGameDataMgr;
        inputs.levelData.LoadData($$"""{ "id": {{stage}} }""");
        inputs.playerData.Fighting = [.. heroes.Select(static (hero, i) => new FightingPos((uint)i + 1, hero))];
        inputs.heroData.heroList = Array.ConvertAll(heroes, static id => HeroRecords.Of(ZAD.CfgDataMgr.GetherosCfg(id)!, 0, null));
        foreach (var hero in inputs.heroData.heroList)
        {
            hero.state = HERO_STATE.HS_FIGHTING;
            inputs.heroData.heroDic[hero.id] = hero;
        }

        SceneAssets.Instance = new Models(heroes);
        ZAD.SceneMgr.LoadScene(stage);
        while (GameMgr.instance is not { isStart: true })
        {
            RunningGame.Current.Step(1 / 30.0);
            Thread.Sleep(1);
            if (GameMgr.instance is { Enabled: true }) ZEventCenter.DispatchEvent(new ZEvent(EventNameMgr.PLOT_END));      // no talk before the fight
        }
        GameMgr.instance.SetAutoMode(true);
        new SceneObject("onlooker").Add<Onlooker>();
    }

    /// <summary>The models of both sides.</summary>
    sealed class Models(int[] heroes) : SceneAssets
    {
        public override List<string> Collect(checkpointCfg row)
        {
            var enemies = LevelConfigManager.instance.GetLevelConfigByID(row.mapID)!.monsters.SelectMany(static w => w.wave);
            var icons = heroes.Select(static id => ZAD.CfgDataMgr.GetherosCfg(id)!.icon)
                .Concat(enemies.Select(static enemy => ZAD.CfgDataMgr.GetmonstersCfg(enemy.id)!.icon));
            return [.. base.Collect(row), .. icons.Distinct().Select(static icon => $"CombatUnit/{icon}{PathUtil.TemplateExtension}")];
        }
    }

    /// <summary>Walks along beside the squad.</summary>
    sealed class Onlooker : Component
    {
        protected override void LateUpdate()
        {
            var squad = HeroMgr.instance.GetAllHeros();
            if (squad.Count == 0 || Camera.Main is not { } camera) return;
            var middle = squad.Aggregate(Vector3.Zero, static (sum, hero) => sum + hero.position) / squad.Count;
            camera.Transform.Position = middle + new Vector3(6, 4.5f, 5);
            camera.Transform.LookAt(middle + new Vector3(0, 0.6f, -2));
        }
    }
}
