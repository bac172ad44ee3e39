using System.Globalization;

namespace Bannerhall.Game;

// Behind the screen of the alliance's boss the town becomes its stage: members stand around and charge, one by one.
partial class MainFaceMdt
{
    const int Self = -1, MostMembers = 29, BossMonster = 996001, RunsToBoss = 2;
    const float BossSize = 1.4f, Arrived = 0.1f, DiesFor = 0.8f, EffectStays = 3;
    const string Flash = "Effect/q_common/q_shua_guai", Dust = "Effect/benpao", TouchLock = "LS_UNION_BOSS";
    const int Contest = 67;

    static readonly Vector3 bossPlace = new(-36, 5, -29.3f), chargeTarget = new(-18, 1.5f, -5.8f), chestPlace = new(-14.5f, 6.5f, -30.3f);

    enum BossState { None, ShowsUp = 1, Fight, Dies, Chests, Gone }

    /// <summary>Somebody on the stage; <see cref="Self"/> is the key of the player.</summary>
    sealed class Fighter
    {
        public SceneObject? Model;
        public StageName? Name;

        /// <summary>The hero that stands for the member; asked for once.</summary>
        public int Hero;
        public bool IsComing, IsCharging;
    }

    readonly Dictionary<int, Fighter> fighters = [];
    SceneObject? mainModels, mainObj, mingrentangObj, UnionBossObj, PlayersObj, unionBossModel, unionBossBoxObj;
    bool isUnionBossPlayerActioning, isUnionBossSelfAction, isRepeatUnionBossBirth, isRepeatUnionBossDeath, isCreateBossing;
    double curTime;
    int unionBossState;

    /// <summary>Once the city has been open, the stage hears of its boss even while it is closed.</summary>
    void ListenForBoss()
    {
        ZEventCenter.AddEventListener("EV_UNIONBOSS_OPEN", SetShowUnionBossScene);
        ZEventCenter.AddEventListener("EV_UNIONBOSS_SHOW", SetShowUnionBoss);
        ZEventCenter.AddEventListener("EV_UNIONBOSSPLAYERS_REFRESH", RefreshUnionBossPlayer);
        ZEventCenter.AddEventListener("EV_UNIONBOSSPLAYERS_SELECT", UnionBossPlayerSelect);
        ZEventCenter.AddEventListener("EV_UNIONBOSS_ENTERCHALLENGE", RefreshUnionBossState);
        ZEventCenter.AddEventListener("EV_UNIONBOSS_BOSSDEAD", SetUnionBossEnd);
    }

    void SetShowUnionBossScene(ZEvent ev)
    {
        UnionBossObj.Alive()?.Active = true;
        mainObj.Alive()?.Active = false;
        PlayersObj.Alive()?.Active = true;
        AllUpdate.AddUpdate(this);
    }

    void SetShowUnionBoss(ZEvent ev)
    {
        var state = Argument(ev);
        if (state == unionBossState) return;
        unionBossState = state;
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
        if (CfgMgr.Instance.GetMonstersCfg(BossMonster) is not { } row || isCreateBossing || unionBossModel != null) return;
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
                BehaviourUtil.DelayCall(EffectStays, () => Load("Effect/q_boss_new01/q_boss_new01_show", unionBossModel, static roar => roar.Destroy(EffectStays)));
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
            const int title = 60370, question = 60371, toAuction = 60372;
            ZAD.GlobalGOMgr.UnLock2DTouchEvent(TouchLock);
            ZORUR.FaceCenter.OpenDialogFace(
                JSUtil.FormatUIString(question, Player.UnionName, Features.Number("UnionBossData.myUnionJoinNums"), Features.Number("UnionBossData.myUnionScoreRanks")),
                (DialogType)18, [static () => Features.Open("OpenAucitonFace")], [JSUtil.FormatUIString(title), JSUtil.FormatUIString(toAuction)], isLeft: true, layerz: -500);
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

    static List<object> Members => Features.Find("UnionBossData.GetPersonalScoreList", true) is System.Collections.IEnumerable rows ? [.. rows.Cast<object>()] : [];

    static int Of(object? row, string field) => Convert.ToInt32(Features.Read(row, field) ?? 0, CultureInfo.InvariantCulture);

    void RefreshUnionBossPlayer(ZEvent ev)
    {
        var members = Members;
        for (var i = 0; i < members.Count; i++)
            if (!fighters.ContainsKey(i)) fighters[i] = new Fighter { Hero = Of(members[i], "showID") };
        if (!fighters.TryGetValue(Self, out var self))
            fighters[Self] = self = new Fighter { Hero = Player.Fighting is [var first, ..] ? first.heroID : 0 };
        PutOnStage(Self, self, withFlash: false);
        for (var i = 0; i < members.Count && i < MostMembers; i++) PutOnStage(i, fighters[i], withFlash: false);
    }

    /// <summary>Gives a fighter a model on its own spot, in place of the one that has charged.</summary>
    void PutOnStage(int index, Fighter fighter, bool withFlash)
    {
        if (fighter.IsComing || fighter.Model != null && !withFlash || CfgMgr.Instance.GetHerosCfg(fighter.Hero) is not { } row) return;
        fighter.IsComing = true;
        Load("CombatUnit/" + row.icon, PlayersObj, model =>
        {
            fighter.Model.Alive()?.Destroy();
            fighter.Name?.OnDestroy();
            (fighter.Model, fighter.IsComing, fighter.IsCharging) = (model, false, false);
            if (CfgMgr.Instance.GetUnionWorldBossSetCfg(index + 2) is { } spot)
                (model.Transform.LocalPosition, model.Transform.LocalEuler) = (new Vector3(spot.x, spot.y, spot.z), new Vector3(0, spot.rot, 0));
            ModelLight.Apply(model, row.showrgb);
            UnionBossPlayAction(model, AniType.idle, WrapMode.Once);
            var member = index == Self ? null : Members.ElementAtOrDefault(index);
            fighter.Name = StageName.Over(model, index == Self ? Player.Name : Features.Read(member, "name") as string ?? "", index == Self);
            if (withFlash) Load(Flash, model, static flash => flash.Destroy(1));
        });
    }

    void UnionBossPlayerSelect(ZEvent? ev)
    {
        var onStage = fighters.Values.Count(static fighter => fighter.Model != null);
        if (onStage <= 1) return;
        isUnionBossPlayerActioning = true;
        curTime = ZAD.TimeMgr.serverTime;
        // One draw only: whoever is under way or not back yet is left alone.
        if (!fighters.TryGetValue(RunningGame.Current.Random.Range(0, onStage - 1), out var drawn) || drawn.IsCharging || drawn.IsComing || drawn.Model == null) return;
        drawn.IsCharging = true;
        SetOff(drawn.Model);
    }

    static void SetOff(SceneObject model)
    {
        UnionBossPlayAction(model, AniType.run, WrapMode.Loop);
        Load(Dust, model, static dust => dust.Transform.LocalPosition = new Vector3(0, 0.2f, -0.4f));
    }

    void MoveBossStage(float passed)
    {
        foreach (var fighter in fighters.Values) fighter.Name?.Follow();
        if (isUnionBossPlayerActioning)
        {
            const double nextAfter = 3;
            foreach (var (index, fighter) in fighters)
                if (index != Self && fighter.IsCharging && !fighter.IsComing && fighter.Model is { IsDestroyed: false } model) Charge(index, fighter, model, passed);
            if (ZAD.TimeMgr.serverTime - curTime > nextAfter) UnionBossPlayerSelect(null);
        }
        if (isUnionBossSelfAction && fighters.GetValueOrDefault(Self)?.Model is { IsDestroyed: false } self) Run(self, passed);
    }

    void Charge(int index, Fighter fighter, SceneObject model, float passed)
    {
        const float backAfter = 0.5f;
        Run(model, passed);
        if (Vector3.Distance(model.Transform.LocalPosition, chargeTarget) >= Arrived) return;
        fighter.IsCharging = false;
        fighter.IsComing = true;
        Load(Flash, model, static _ => { });
        BehaviourUtil.DelayCall(backAfter, () =>
        {
            fighter.IsComing = false;
            if (fighters.GetValueOrDefault(index) == fighter) PutOnStage(index, fighter, withFlash: true);
        });
    }

    void Run(SceneObject model, float passed)
    {
        if (unionBossModel is { IsDestroyed: false } boss) model.Transform.LookAt(boss.Transform.Position);
        model.Transform.LocalPosition = Maths.MoveTowards(model.Transform.LocalPosition, chargeTarget, RunsToBoss * passed);
    }

    /// <summary>The player enters the fight: the own hero runs, then the stage rests until the city opens again.</summary>
    void RefreshUnionBossState(ZEvent ev)
    {
        if (fighters.GetValueOrDefault(Self)?.Model is { IsDestroyed: false } self)
        {
            SetOff(self);
            isUnionBossSelfAction = true;
        }
        BehaviourUtil.DelayCall(Argument(ev), () =>
        {
            isUnionBossSelfAction = false;
            if (fighters.Remove(Self, out var own)) Leave(own);
            AllUpdate.RemoveUpdate(this);
            ZEventCenter.RemoveEventListener("EV_UNIONBOSS_OPEN", SetShowUnionBossScene);
            ZEventCenter.RemoveEventListener("EV_UNIONBOSS_SHOW", SetShowUnionBoss);
            ZEventCenter.RemoveEventListener("EV_UNIONBOSSPLAYERS_REFRESH", RefreshUnionBossPlayer);
            ZEventCenter.RemoveEventListener("EV_UNIONBOSSPLAYERS_SELECT", UnionBossPlayerSelect);
            ZEventCenter.RemoveEventListener("EV_UNIONBOSS_BOSSDEAD", SetUnionBossEnd);
            isRepeatUnionBossBirth = isRepeatUnionBossDeath = false;
        });
    }

    void SetUnionBossEnd(ZEvent ev)
    {
        isUnionBossPlayerActioning = isUnionBossSelfAction = false;
        PlayersObj.Alive()?.Active = false;
        foreach (var fighter in fighters.Values) fighter.Name?.Hide();
    }

    /// <summary>The alliance's contest in the mines is announced over the alliance's button.</summary>
    void UnionQiPao()
    {
        if (!IsUnlocked(Contest))
        {
            view.unionqiPao_go.Active = false;
            return;
        }
        if (Features.Find("grabInterServiceData.unionStartTime") is not (int and (-1 or 0) and var start)) return;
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
    }

    static void Leave(Fighter fighter)
    {
        fighter.Model.Alive()?.Destroy();
        fighter.Name?.OnDestroy();
    }

    static int Argument(ZEvent ev) => int.TryParse(Convert.ToString(ev.arg, CultureInfo.InvariantCulture), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;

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
