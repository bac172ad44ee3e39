using System.Globalization;

namespace Bannerhall.Game;

/// <summary>What has to be in memory before a stage begins: its units, its effects, its screens.</summary>
public static class AssetCollect
{
    /// <summary>Packs come as a whole: one asset of each brings the others.</summary>
    static readonly string[] battlePacks =
    [
        "Effect/shouji", "Misc/abmisc_3dui/hpbar/HeroHPBar", "Font/NumFonts", "UI/CombatUI/CombatUI", "UI/CombatUI/CombatHurtCount/Panel_hurt",
        "UI/CombatUI/CombatShare/ReinAddAttTipsItem", "UI/ArenaUI/HurtItem_Left",
    ];

    static readonly PerGame<List<string>> next = new(static () => []);

    /// <summary>Has a screen loaded together with the next scene.</summary>
    public static void AddAssets(string path)
    {
        if (!next.Value.Contains(path)) next.Value.Add(path);
    }

    public static void AllAssets(checkpointCfg stage, List<string> names)
    {
        HashSet<string> collected = [];
        if (stage.type >= 0 && stage.id > SceneMgr.MainCity)
        {
            collected.UnionWith(battlePacks.Select(static pack => pack + PathUtil.TemplateExtension));
            collected.UnionWith(Heroes().Concat(Monsters(stage.mapID)).Where(static model => model != "").Select(static model => $"CombatUnit/{model}{PathUtil.TemplateExtension}"));
        }
        collected.UnionWith(Util.SplitStr(stage.preloadUIID, ',')?.Select(ScreenPath).OfType<string>() ?? []);
        collected.UnionWith(next.Value);
        next.Value.Clear();
        names.AddRange(collected);
    }

    static IEnumerable<string> Heroes()
    {
        var player = ZORUR.GameDataMgr.playerData;
        return player.GetHeroIDList_fighting().Concat(player.currentOtherPlayer?.GetHeroIDList() ?? []).Select(static id => CfgMgr.Instance.GetHerosCfg(id)?.icon ?? "");
    }

    static IEnumerable<string> Monsters(int map)
    {
        if (LevelConfigManager.instance.GetLevelConfigByID(map) is not { } level) return [];
        var units = new[] { level.monsters, level.others, level.guide, level.plot }.SelectMany(static waves => waves).SelectMany(static wave => wave.wave)
            .Select(static unit => CfgMgr.Instance.GetMonstersCfg(unit.id)?.icon ?? "");
        return units.Concat(level.guideHero?.idList.Select(static id => CfgMgr.Instance.GetHerosCfg(id)?.icon ?? "") ?? []);
    }

    static string? ScreenPath(string id) =>
        int.TryParse(id, NumberStyles.Integer, CultureInfo.InvariantCulture, out var screen) && screen > 0 && PanelData.Has((PanelID)screen)
            ? PanelData.GetPanelVO((PanelID)screen).fullPath : null;
}

partial class SceneAssets
{
    static partial void Collect(checkpointCfg row, List<string> names) => AssetCollect.AllAssets(row, names);
}
