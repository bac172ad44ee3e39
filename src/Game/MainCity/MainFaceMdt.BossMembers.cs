namespace Bannerhall.Game;

// Who fights the alliance's boss: members stand around it and charge, one by one.
partial class MainFaceMdt
{
    const int Self = -1, MostMembers = 29, RunsToBoss = 2;
    const float Arrived = 0.1f;
    const string Flash = "Effect/q_common/q_shua_guai", Dust = "Effect/benpao";

    static readonly Vector3 chargeTarget = new(-18, 1.5f, -5.8f);

    /// <summary>Somebody on the stage; <see cref="Self"/> is the key of the player.</summary>
    sealed class Fighter
    {
        public SceneObject? Model;
        public StageName? Name;

        /// <summary>The hero that stands for the member; asked for once.</summary>
        public int Hero;

        /// <summary>Places in the ranking move every few seconds, so nobody is known by his.</summary>
        public string Member = "";
        public uint Title;
        public bool IsComing, IsCharging;
    }

    readonly Dictionary<int, Fighter> fighters = [];
    readonly StageName.Group names = new();
    bool isUnionBossPlayerActioning, isUnionBossSelfAction;
    double curTime;

    static UnionBossData Bosses => ZORUR.GameDataMgr.UnionBossData;
    static List<UnionBossScoreItem> Members => Bosses.GetPersonalScoreList(1);

    void RefreshUnionBossPlayer()
    {
        var members = Members;
        var known = fighters.Values.Select(static fighter => fighter.Member).ToHashSet();
        foreach (var member in members)
            if (known.Add(member.name))
                fighters[fighters.Keys.Append(Self).Max() + 1] = new Fighter { Hero = (int)member.showID, Member = member.name, Title = member.titleID };
        if (!fighters.TryGetValue(Self, out var self))
            fighters[Self] = self = new Fighter { Hero = Player.Fighting is [var first, ..] ? first.heroID : 0 };
        PutOnStage(Self, self, withFlash: false);
        for (var i = 0; i < MostMembers && fighters.TryGetValue(i, out var fighter); i++) PutOnStage(i, fighter, withFlash: false);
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
            fighter.Name = index == Self
                ? StageName.Over(model, Player.Name, true, Player.TitleID)
                : StageName.Over(model, fighter.Member, false, fighter.Title);
            if (withFlash) Load(Flash, model, static flash => flash.Destroy(1));
        });
    }

    void UnionBossPlayerSelect()
    {
        var onStage = fighters.Values.Count(static fighter => fighter.Model != null);
        if (onStage <= 1) return;
        isUnionBossPlayerActioning = true;
        curTime = ZAD.TimeMgr.serverTime;
        // One draw only: whoever is under way or not back yet is left alone.
        if (!fighters.TryGetValue(RunningGame.Current.Random.Range(0, onStage - 1), out var drawn) || drawn.IsCharging || drawn.IsComing || drawn.Model == null)
            return;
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
        foreach (var fighter in fighters.Values) names.Add(fighter.Name);
        names.Spread();
        if (isUnionBossPlayerActioning)
        {
            const double nextAfter = 3;
            foreach (var (index, fighter) in fighters)
                if (index != Self && fighter.IsCharging && !fighter.IsComing && fighter.Model is { IsDestroyed: false } model)
                    Charge(index, fighter, model, passed);
            if (Math.Abs(ZAD.TimeMgr.serverTime - curTime) > nextAfter) UnionBossPlayerSelect();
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
    void RefreshUnionBossState(int runsFor)
    {
        if (fighters.GetValueOrDefault(Self)?.Model is { IsDestroyed: false } self)
        {
            SetOff(self);
            isUnionBossSelfAction = true;
        }
        BehaviourUtil.DelayCall(runsFor, () =>
        {
            isUnionBossSelfAction = false;
            if (fighters.Remove(Self, out var own)) Leave(own);
            AllUpdate.RemoveUpdate(this);
            ZEventCenter.RemoveEventListener(MsgUnionBoss.Told, SetShowUnionBossScene);
            ZEventCenter.RemoveEventListener(UnionBossFaceMdt.BossShown, SetShowUnionBoss);
            ZEventCenter.RemoveEventListener(UnionBossFaceMdt.PlayersChanged, RefreshUnionBossPlayer);
            ZEventCenter.RemoveEventListener(UnionBossFaceMdt.PlayerChosen, UnionBossPlayerSelect);
            ZEventCenter.RemoveEventListener(UnionBossFaceMdt.BossDied, SetUnionBossEnd);
            isRepeatUnionBossBirth = isRepeatUnionBossDeath = false;
        });
    }

    void SetUnionBossEnd()
    {
        isUnionBossPlayerActioning = isUnionBossSelfAction = false;
        PlayersObj.Alive()?.Active = false;
    }
}
