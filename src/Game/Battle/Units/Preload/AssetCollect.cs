namespace Bannerhall.Game;

/// <summary>
/// What a stage needs before it begins: the models of everybody who may appear, and all that their skills show and
/// sound like. Screens for after the change of scene can be queued.
/// </summary>
public static class AssetCollect
{
    static readonly PerGame<List<string>> nextList = new(static () => []);

    public static List<string> AllAssets(int stage)
    {
        var row = CfgMgr.Instance.GetCheckpointCfg(stage);
        var found = new StageAssets { MeetsLineup = row != null && ((PassType)row.passType).MeetsLineup() };
        if (row != null)
        {
            if (row.type >= 0) Fighters(row, found);
            Others(row, found);
        }
        var list = found.Paths;
        NextAssets(list);
        return list;
    }

    /// <summary>Queues an asset for the next change of scene.</summary>
    public static void AddAssets(string path)
    {
        if (!nextList.Value.Contains(path)) nextList.Value.Add(path);
    }

    /// <summary>Queues screens by their ids, joined by commas.</summary>
    public static void GetPanelsAsset(string panels)
    {
        foreach (var id in StageAssets.Ids(panels))
            if (PanelData.Has((PanelID)id)) AddAssets(PanelData.GetPanelVO((PanelID)id).fullPath);
    }

    static void NextAssets(List<string> list)
    {
        foreach (var path in nextList.Value)
            if (!list.Contains(path)) list.Add(path);
        nextList.Value.Clear();
    }

    static void Fighters(JSCCheckpointCfg row, StageAssets found)
    {
        if (ReplayMgr.Instance is { IsPlayREC: true } replay)
            foreach (var hero in replay.GetMineHeroIDList().Concat(replay.GetEnemyHeroIDList())) found.AddHero(hero);
        else BattleKind.Of((FunctionType)row.bigType).Gather(found);
        if (LevelConfigManager.instance.GetLevelConfigByID(row.mapID) is { } level)
        {
            foreach (var monster in level.monsters.Concat(level.others).Concat(level.guide).Concat(level.plot).SelectMany(static wave => wave.wave))
                found.AddMonster(monster.id);
            foreach (var hero in level.guideHero?.idList ?? []) found.AddHero(hero);
        }
        if (row.passType == (int)PassType.PT_KillTipAttrMonster)
            foreach (var glow in CombatEntity.ElementGlows) found.AddEffect(glow);
        if (ZAD.TeamSkillMgr.curSelectSkill is { } team)
            foreach (var skill in team.skillIDArr.Concat(team.endSkillIDArr).Concat(team.captainEndSkillIDArr)) found.AddSkill(skill);
    }

    static void Others(JSCCheckpointCfg row, StageAssets found)
    {
        if (row.type >= 0)
        {
            if (row.bossAnimationId > 0) found.AddTemplate("Misc/BossAnimationTriger");
            if (row.passCameraAnimation != "") found.AddTemplate(CameraAnimationMgr.PATH + row.passCameraAnimation);
            foreach (var name in battle) found.AddTemplate(name);
        }
        else if (row.type == -1)
        {
            foreach (var name in (string[])["UI/Float/Float_equip_streng", GuideTip.PATH, GuideTipBoxItem.PATH]) found.AddTemplate(name);
            foreach (var path in SettingText(Config.more_assets).Split(':', StringSplitOptions.RemoveEmptyEntries))
                found.Add(path);
        }
        GetPanelsAsset(row.preloadUIID);
    }

    /// <summary>What every battle shows.</summary>
    static readonly string[] battle =
    [
        "Effect/shouji", "Effect/baoxiang_diaoluojinbi_shouji", "Effect/baoxiang_diaoluojingyan_shouji",
        "Effect/xiaobing/xiaobing_guanghuan_hong", "Effect/xiaobing/xiaobing_guanghuan_lv", "Effect/xiaobing/xiaobing_guanghuan_huang",
        "Effect/xiaobing/xiaobing_guanghuan_zi", "Effect/benpao", "Effect/xiaobing_siwang",
        "Misc/abmisc_3dui/hpbar/FriendHPBar", "Misc/abmisc_3dui/hpbar/Focus", "Misc/abmisc_3dui/Progressbar/breakskill",
        "Misc/abmisc_3dui/hpbar/HeroHPBar", "Misc/abmisc_3dui/hpbar/JingyingMonsterHPBar", "Misc/abmisc_3dui/hpbar/MonsterHPBar",
        "Misc/abmisc_3dui/Progressbar/Progressbar", "Font/NumFonts", "Font/DamageText", "Effect/dianji", "Font/UINumFonts",
        "UI/GuideUI/Plot_fight_talk", GuideTip.PATH, GuideTipBoxItem.PATH, "UI/StartAni/infotxt",
        "Misc/abmisc_3dui/hpbar/GuideClickFloor", "UI/CombatUI/CombatShare/ReinAddAttInfoItem",
    ];
}

partial class TruvelJsApi
{
    public List<string> AssetCollect(int mapid) => Game.AssetCollect.AllAssets(mapid);
    public void GetPanelsAsset(string uiIDs) => Game.AssetCollect.GetPanelsAsset(uiIDs);
}
