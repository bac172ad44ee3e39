namespace Bannerhall.Game;

// Behind the screen of the alliance's boss the town becomes its stage.
partial class MainFaceMdt
{
    const float BossSize = 1.4f, DiesFor = 0.8f, EffectStays = 3;
    const string TouchLock = "LS_UNION_BOSS";

    static readonly Vector3 bossPlace = new(-36, 5, -29.3f), chestPlace = new(-22, 5.2f, -29.3f);

    enum BossState { None, ShowsUp = 1, Fight, Dies, Chests, Gone }

    SceneObject? mainModels, mainObj, mingrentangObj, UnionBossObj, PlayersObj, unionBossModel, unionBossBoxObj;
    bool isRepeatUnionBossBirth, isRepeatUnionBossDeath, isCreateBossing;
    int unionBossState;
    long shownBoss;

    /// <summary>Once the city has been open, the stage hears of its boss even while it is closed.</summary>
    void ListenForBoss()
    {
        ZEventCenter.AddEventListener(MsgUnionBoss.Told, SetShowUnionBossScene);
        ZEventCenter.AddEventListener(UnionBossFaceMdt.BossShown, SetShowUnionBoss);
        ZEventCenter.AddEventListener(UnionBossFaceMdt.PlayersChanged, RefreshUnionBossPlayer);
        ZEventCenter.AddEventListener(UnionBossFaceMdt.PlayerChosen, UnionBossPlayerSelect);
        ZEventCenter.AddEventListener(UnionBossFaceMdt.ChallengeEntered, RefreshUnionBossState);
        ZEventCenter.AddEventListener(UnionBossFaceMdt.BossDied, SetUnionBossEnd);
    }

    void SetShowUnionBossScene()
    {
        UnionBossObj.Alive()?.Active = true;
        mainObj.Alive()?.Active = false;
        PlayersObj.Alive()?.Active = true;
        AllUpdate.AddUpdate(this);
    }

    void SetShowUnionBoss(int state)
    {
        if (shownBoss != BossTimes.Number)
            (shownBoss, unionBossState, isRepeatUnionBossBirth, isRepeatUnionBossDeath) = (BossTimes.Number, 0, false, false);
        if (state == unionBossState) return;
        unionBossState = state;
        if ((BossState)state is not (BossState.Dies or BossState.Chests)) unionBossBoxObj.Alive()?.Destroy();      // that of the boss before
        switch ((BossState)state)
        {
            case > BossState.Fight: SetUnionBossDead((BossState)state); break;
            case BossState.ShowsUp when unionBossModel != null: UnionBossPlayAction(unionBossModel, AniType.show, WrapMode.Once); break;
            case BossState.Fight when unionBossModel != null: UnionBossPlayAction(unionBossModel, AniType.idle, WrapMode.Loop); break;
            case BossState.ShowsUp: BossIsBorn(); break;
            case BossState.Fight: CreateUnionBoss(BossState.Fight, AniType.idle); break;
        }
    }

    void BossIsBorn()
    {
        if (isRepeatUnionBossBirth) return;
        isRepeatUnionBossBirth = true;
        Load("Effect/q_boss_new01/q_boss_new01_show_huo", UnionBossObj, fire =>
        {
            fire.Transform.LocalPosition = bossPlace;
            fire.Destroy(EffectStays);
            BehaviourUtil.DelayCall(1, () =>
            {
                if (unionBossModel == null) CreateUnionBoss(BossState.ShowsUp, AniType.show);
            });
        });
    }

    void CreateUnionBoss(BossState state, AniType action)
    {
        if (CfgMgr.Instance.GetMonstersCfg(UnionBossRules.Monster) is not { } row || isCreateBossing || unionBossModel != null) return;
        if (UnionBossObj.Alive()?.Find(row.bossshow + "(Clone)") is { } leftover)
        {
            EDebug.LogError("boss:" + leftover.Name);
            leftover.Destroy();
            return;
        }
        isCreateBossing = true;
        Load("CombatUnit/" + row.bossshow, UnionBossObj, boss =>
        {
            unionBossModel = boss;
            isCreateBossing = false;
            (boss.Transform.LocalPosition, boss.Transform.LocalScale, boss.Transform.LocalEuler) = (bossPlace, new Vector3(BossSize), new Vector3(0, 90, 0));
            ModelLight.Apply(boss, row.showrgb);
            UnionBossPlayAction(boss, action, state == BossState.Fight ? WrapMode.Loop : WrapMode.Once);
            if (state == BossState.ShowsUp)
                BehaviourUtil.DelayCall(EffectStays,
                    () => Load("Effect/q_boss_new01/q_boss_new01_show", unionBossModel, static roar => roar.Destroy(EffectStays)));
        });
    }

    void SetUnionBossDead(BossState state)
    {
        if (state == BossState.Chests) RefreshUniinBossBoxState();
        if (state != BossState.Dies || isRepeatUnionBossDeath) return;
        isRepeatUnionBossDeath = true;
        ZAD.GlobalGOMgr.Lock2DTouchEvent(TouchLock);
        if (unionBossModel == null) CreateUnionBoss(BossState.Dies, AniType.death);
        else UnionBossPlayAction(unionBossModel, AniType.death, WrapMode.Once);
        BehaviourUtil.DelayCall(2, RefreshUniinBossBoxState);
        BehaviourUtil.DelayCall(3, static () =>
        {
            ZAD.GlobalGOMgr.UnLock2DTouchEvent(TouchLock);
            UnionBossFaceMdt.TellOfChest();
        });
    }

    /// <summary>The boss makes way for its chest.</summary>
    void RefreshUniinBossBoxState()
    {
        unionBossModel.Alive()?.Destroy();
        unionBossModel = null;
        if (unionBossBoxObj != null) return;
        Load("Effect/q_boss_new_baoxiang", UnionBossObj, chest =>
        {
            unionBossBoxObj.Alive()?.Destroy();
            unionBossBoxObj = chest;
            (chest.Transform.LocalPosition, chest.Transform.LocalEuler) = (chestPlace, new Vector3(0, 90, 0));
            Load("CombatUnit/jinbaoxiang", chest, static _ => { });      // the effect is only its light
        });
    }

    static void UnionBossPlayAction(SceneObject model, AniType action, WrapMode wrap)
    {
        if (model.GetBelow<AnimationRunner>() is { } runner)
        {
            runner.aniState = AniState.show;
            runner.Clear();
            runner.Play(action, 0, false);
            runner.SetWrapModel(wrap);
        }
        if (action == AniType.death) model.Destroy(DiesFor);
    }

    /// <summary>The alliance's contest in the mines is announced over the alliance's button.</summary>
    void UnionQiPao()
    {
        if (!IsOpen(Function.Mines) || Player.UnionID == 0)      // he may have left his alliance, and its contest with it
        {
            ZORUR.NotifyMgr.Notify(NotifyType.NT_SHILI_UNION_ZHAN, false);
            view.unionqiPao_go.Active = false;
            return;
        }
        var start = ZORUR.GameDataMgr.grabInterServiceData.unionStartTime;
        if (start is not (-1 or 0)) return;
        ZORUR.NotifyMgr.Notify(NotifyType.NT_SHILI_UNION_ZHAN, start == 0);
        view.unionqiPao_go.Active = start == 0;
    }

    void ClearBossStage()
    {
        foreach (var fighter in fighters.Values) Leave(fighter);
        fighters.Clear();
        unionBossModel.Alive()?.Destroy();
        unionBossModel = PlayersObj = UnionBossObj = null;
        isCreateBossing = false;
        ZAD.GlobalGOMgr.UnLock2DTouchEvent(TouchLock);      // its death is seen no further
    }

    static void Leave(Fighter fighter)
    {
        fighter.Model.Alive()?.Destroy();
        fighter.Name?.OnDestroy();
    }

    /// <summary>Puts a copy of an asset below an object, unless that is gone by then.</summary>
    static void Load(string asset, SceneObject? parent, Action<SceneObject> loaded) =>
        AssetMgr.LoadAssetAsync(asset + PathUtil.TemplateExtension, operation =>
        {
            if (operation.GetAsset() is not SceneObject template || parent is null or { IsDestroyed: true }) return;
            var copy = template.Instantiate();
            copy.ChangeParent(parent, resetMat: true);
            copy.Active = true;
            loaded(copy);
        });
}
