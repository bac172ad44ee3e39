namespace Bannerhall.Game;

// The stage in the town: the boss, and everybody who has come.
partial class CrossWorldBossFaceMdt
{
    const string Group = "CrossWorldBoss", Town = "Main";
    const float EntranceSeconds = 5.09f;

    readonly Dictionary<uint, SceneObject> playerDic = [];
    readonly Dictionary<uint, StageName> playerTitleDic = [];
    readonly StageName.Group names = new() { Panels = [new(-930, -360, 460, 700), new(500, 15, 400, 330)] };      // the ranks and the last blow's reward
    readonly HashSet<uint> coming = [];
    bool isBossAsked;
    SceneObject? mainModels, playerModel, youyuModel, bossModel, effect;

    void FindStage()
    {
        isBossAsked = false;
        if ((mainModels = mainModels.Alive() ?? RunningGame.Current.Objects.Find("MainModels")) is not { } models) return;
        playerModel = models.Find($"{Group}/Players");
        youyuModel = models.Find($"{Group}/Show");
        bossModel = models.Find($"{Group}/kuafu_boss");
        effect = models.Find($"{Group}/Effect");
    }

    void ShowScene(bool isBoss)
    {
        if (mainModels.Alive() is not { } models) return;
        foreach (var group in models.Transform.Children) group.Object.Active = group.Name == (isBoss ? Group : Town);
    }

    /// <summary>The boss is there while it lives; afterwards only what it has left.</summary>
    void ShowBoss()
    {
        var isThere = Data.state is CrossWorldBossData.BossState.FIGHT or CrossWorldBossData.BossState.SHOW;
        LoadBoss();
        bossModel.Alive()?.Active = isThere && Data.bossHp > 0;
        youyuModel.Alive()?.Active = isThere && Data.bossHp <= 0;
    }

    void LoadBoss()
    {
        if (isBossAsked || CfgMgr.Instance.GetBossCfg((int)Data.bossID) is not { } row || CfgMgr.Instance.GetMonstersCfg(row.monsterID) is not { } monster)
            return;
        isBossAsked = true;
        AssetMgr.LoadAssetAsync("CombatUnit/" + monster.icon + PathUtil.TemplateExtension, loaded =>
        {
            if (loaded.GetAsset() is not SceneObject template || bossModel.Alive() is not { } stand) return;
            stand.RemoveAllChildren();      // the town keeps the boss when the screen goes
            var boss = template.Instantiate(stand);
            boss.Active = true;
            ModelLight.Apply(boss, monster.showrgb);
            ModelPlayAction(boss, AniType.idle, WrapMode.Loop);
        });
    }

    /// <summary>The boss makes its entrance.</summary>
    void BossShow()
    {
        if (bossModel.Alive() is not { } boss) return;
        boss.Active = true;
        effect.Alive()?.Active = true;
        ModelPlayAction(boss, AniType.show, WrapMode.Once);
        After(EntranceSeconds, () =>
        {
            ModelPlayAction(boss, AniType.showidle, WrapMode.Loop);
            effect.Alive()?.Active = false;
        });
    }

    void RefreshPlayers()
    {
        var players = Data.GetPlayerDic();
        coming.IntersectWith(players.Keys);
        foreach (var gone in playerDic.Keys.Where(id => !players.ContainsKey(id)).ToList()) Remove(gone);
        foreach (var player in players.Values.Where(player => !playerDic.ContainsKey(player.roleID) && coming.Add(player.roleID))) Place(player);
    }

    void Place(CrossWorldBossData.PlayerData player)
    {
        if (CfgMgr.Instance.GetHerosCfg((int)player.heroID) is not { } hero || CfgMgr.Instance.GetCrossBossPositionCfg(player.index + 1) is not { } place)
            return;
        AssetMgr.LoadAssetAsync("CombatUnit/" + hero.icon + PathUtil.TemplateExtension, loaded =>
        {
            // The list may have changed meanwhile.
            if (!coming.Remove(player.roleID) || loaded.GetAsset() is not SceneObject template || playerModel.Alive() is not { } group) return;
            var model = playerDic[player.roleID] = template.Instantiate(group);
            model.Active = true;
            (model.Transform.LocalPosition, model.Transform.LocalEuler) = (new Vector3(place.x, place.y, place.z), new Vector3(0, place.rot, 0));
            ModelLight.Apply(model, hero.showrgb);
            ModelPlayAction(model, AniType.idle, WrapMode.Once);
            if (StageName.Over(model, player.name, player.name == Player.Name, player.title) is { } name)
                playerTitleDic[player.roleID] = name;
        });
    }

    void Remove(uint id)
    {
        if (playerDic.Remove(id, out var model)) model.Alive()?.Destroy();
        if (playerTitleDic.Remove(id, out var name)) name.OnDestroy();
    }

    void HidePlayer()
    {
        coming.Clear();
        foreach (var id in playerDic.Keys.ToList()) Remove(id);
    }

    static void ModelPlayAction(SceneObject model, AniType action, WrapMode wrap)
    {
        if (model.GetBelow<AnimationRunner>() is not { } runner) return;
        runner.aniState = AniState.show;
        runner.Clear();
        runner.Play(action, 0, false);
        runner.SetWrapModel(wrap);
    }
}
