using TeamSkillType = Bannerhall.Game.TeamSkillMgr.TeamSkillType;

namespace Bannerhall.Game;

// The squad's combination skill: four points of rage, one big cast, and taps that make it stronger.
partial class CombatFaceMdt
{
    const string EmptyPoint = "bg_hetijidou02", ClosedPoint = "weidianliang_baoshi", Dimmed = "(no)";

    const float Dusk = 0.5f;

    bool ifShowSupperSkill, isReadyUntold, canUsingTeamSkill = true;
    TeamSkillEffectItem? teamSkillEffectItem;
    TeamSkillLeiBarItem? teamSkillLeiBarItem;
    TeamSkillHitNumItem? teamSkillHitNumItem;
    Action? afterEffectLoads;
    bool isLoadingEffect;

    Sprite[] Points => [view.Skill1_sp, view.Skill2_sp, view.Skill3_sp, view.Skill4_sp];
    static superskillCfg? Row => Team.curSelectSkill?.mpJson;

    static string GetBaoshiName(TeamSkillType kind) => kind switch
    {
        TeamSkillType.huo => "bg_hetijidou01",
        TeamSkillType.feng => "bg_hetijidou04",
        TeamSkillType.lei => "bg_hetijidou05",
        TeamSkillType.shui => "bg_hetijidou03",
        _ => "",
    };

    void InitTeamSkillView()
    {
        canUsingTeamSkill = Flow.Kind is not OfficeBattle;
        Team.GetCurSkill((int)(Battle?.checkPoint?.id ?? 0));
        (view.TeamSkillTips_txt.Text, view.Property_sp.SpriteName) = (Row?.superskill_prompt ?? "", Row?.btnicon ?? "");
        view.TeamSkillTips_sp.Object.Active = view.full_sp.Enabled = false;
        view.Property_sp.SetTouchable(canUsingTeamSkill);
        if (canUsingTeamSkill)
        {
            view.Property_sp.OnEachTap(OnUseTeamSkill);
            view.full_sp.OnPress(OnTeamSkillLevelExp);
            view.full_sp.SetTouchable(false);
            ifShowSupperSkill = true;
        }
        else
        {
            foreach (var ground in view.SkillBG_go.GetAllBelow<Sprite>(includeInactive: true)) JSUtil.SetClickHui(ground);
            JSUtil.SetClickHui(view.Property_sp);
            foreach (var point in Points) point.SpriteName = ClosedPoint;
        }
        RefreshTeamSkill();
    }

    void RefreshTeamSkill()
    {
        if (!canUsingTeamSkill || view.mTransform == null) return;
        teamSkillEffectItem?.SetHideState();
        var lights = teamSkillEffectItem?.TeamSkillGuangEff_go.Transform;
        var full = GetBaoshiName((TeamSkillType)(Row?.type ?? 0));
        var points = Points;
        for (var i = 0; i < points.Length; i++)
        {
            var isLit = i < Team.rage;
            points[i].SpriteName = isLit ? full : EmptyPoint;
            if (!isLit) continue;
            points[i].Object.Active = true;
            if (lights != null) lights.Child(i).Object.Active = true;
        }
        if (Team.rage >= points.Length) ShowFull();
    }

    void ShowFull()
    {
        if (teamSkillEffectItem is { } effect) effect.TeamSkilldian_go.Active = effect.TeamSkillEffliuguang_go.Active = true;
        view.Property_sp.SpriteName = (Row?.btnicon ?? "").Replace(Dimmed, "");
        if (!Stage.is_superskill_prompt || !ifShowSupperSkill) return;
        view.TeamSkillTips_sp.Object.Active = true;
        view.teamSkill_ta?.Restart();
        ifShowSupperSkill = false;
        isReadyUntold = true;
    }

    static bool IsEnemyInPicture => NpcMgr.instance.GetAllMonsters().Exists(static unit => unit is { hp: > 0, IsInPicture: true });

    /// <summary>Tells that the skill can be cast once the player sees its button, and somebody to strike.</summary>
    void TellWhenReady(GameMgr battle)
    {
        if (!isReadyUntold || battle is not { isBattleStart: true, isPublicCD: false } || HeroMgr.instance.isUsingActiveSkill || !Root.Active) return;
        if (Team.rageRate < 1) isReadyUntold = false;
        else if (IsEnemyInPicture)
        {
            isReadyUntold = false;
            TeamSkillMgr.CAN_USE.Raise();
        }
    }

    public void OnRefreshTeamSkill() => ShowTeamSkillEffet(RefreshTeamSkill);

    /// <summary>A hero has cast his own skill: a light flies from his button to the next point.</summary>
    void AddTeamRage()
    {
        const float ButtonToButton = 640;
        teamSkillEffectItem?.SetHideState();
        if (!canUsingTeamSkill || Team.residueDegree <= 0 || teamSkillEffectItem is not { } effect)
        {
            RefreshTeamSkill();
            return;
        }
        Team.AddRage();
        effect.TeamSkillTuoWeix_go.Active = true;
        if (effect.TeamSkillTuoWeix_go.Get<TweenPosition>() is { } across)
        {
            across.From = new Vector3(view.Skills_go.Transform.Child(skillItemIndex).LocalPosition.X - ButtonToButton, 0, 0);
            across.Finished.Set(RefreshTeamSkill);
            across.Restart();
        }
        effect.TeamSkillTuoWeiy_go.Get<TweenPosition>()?.Restart();
    }

    /// <summary>Between two waves the cast would be lost: its few uses wait for somebody to strike.</summary>
    public void OnUseTeamSkill()
    {
        if (Team is { rageRate: >= 1, residueDegree: > 0, isUseingSkill: false } && !IsEnemyInPicture) BattleTexts.Show(Text(FightCtrl.NoTargetText));
        else if (!ZAD.CameraShotMgr.isCameraShotRunning && Team.UseSkill()) ShowTeamSkillEffet(OnUseTeamSkillAction);
    }

    void OnUseTeamSkillAction()
    {
        GameMgr.SETTING_GAME_SPEED.Raise(false);
        teamSkillEffectItem!.SetData();
        ZAD.TimeMgr.DelTimeScale(0, TimeMgr.GAMESPEED);
        ZEventCenter.AddEventListener(TeamSkillMgr.TEAM_SKILL_END, OnTeamSkillEnd);
        view.full_sp.Enabled = ifShowSupperSkill = true;
        view.full_sp.SetTouchable(true);
        view.TeamSkillTips_sp.Object.Active = false;
        HeroMgr.instance.AddBuffOnTeamSkill();
        ShowPoints(false);
        view.Property_sp.SpriteName = (Row?.btnicon ?? "").Replace(Dimmed, "");
        var kind = (TeamSkillType)(Row?.type ?? 0);
        if (kind is TeamSkillType.lei or TeamSkillType.feng) ShowTeamSkillLeiBar(kind);
        else ShowTeamHitNum(kind);
        Darken(0, Dusk, 0.4f);
        ZAD.UIEffectMgr.PlayUIEffect(Team.effectid);
        RefreshTeamSkill();
    }

    void ShowPoints(bool isShown)
    {
        foreach (var point in Points) point.Object.Active = isShown;
    }

    void ShowTeamSkillLeiBar(TeamSkillType kind)
    {
        if (teamSkillLeiBarItem is { } known) Show(known);
        else Load<TeamSkillLeiBarItem>("CombatHetiji/TeamSkillLeiBarItem", made => Show(teamSkillLeiBarItem = made));

        void Show(TeamSkillLeiBarItem bar)
        {
            bar.SetData(0, kind);
            bar.OnTeamSkillReset();
        }
    }

    void ShowTeamHitNum(TeamSkillType kind)
    {
        if (teamSkillHitNumItem is { } known) known.SetData(true, kind);
        else Load<TeamSkillHitNumItem>("CombatHetiji/TeamSkillHitNumItem", made => (teamSkillHitNumItem = made).SetData(true, kind));
    }

    /// <summary>Every tap makes the running skill stronger.</summary>
    public void OnTeamSkillLevelExp(bool isDown)
    {
        if (isDown) Team.AddExp();
    }

    void RefreshShowTeamSkill()
    {
        if (!Team.isUseingSkill || Team.curUseingSkill is not { } running) return;
        if (running.IsTimed && teamSkillLeiBarItem is { } bar)
        {
            bar.ComSkillLei_slider.Value = Team.progresslei;
            bar.icon.FillAmount = 1 - Team.progress;
        }
        else if (!running.IsTimed && teamSkillHitNumItem is { } counter)
        {
            counter.ComSkill_uis.FillAmount = (float)Team.accExp / Team.maxAccExp;
            counter.icon.FillAmount = 1 - Team.progress;
        }
        if (teamSkillEffectItem is not { } effect) return;
        // The light runs round the button, from its lower right to its lower left.
        const float Radius = 95, Lift = 10, Arc = 2.2933629f, Begin = MathF.PI * 5 / 8;
        var (sin, cos) = MathF.SinCos(-Arc * Team.progress - Begin);
        effect.TeamSKillBarEff_go.Transform.LocalPosition = new Vector3(Radius * cos, Radius * sin + Lift, 0);
    }

    public void OnTeamSkillEnd()
    {
        ZEventCenter.RemoveEventListener(TeamSkillMgr.TEAM_SKILL_END, OnTeamSkillEnd);
        HeroMgr.instance.RemoveBuffOnTeamEnd();
        ZAD.UIEffectMgr.Clear();
        if (view.mTransform.Alive() is null) return;      // the battle has been left, and its speed with it
        ZAD.TimeMgr.AddTimeScale(Flow.GameSpeed, TimeMgr.GAMESPEED);
        GameMgr.SETTING_GAME_SPEED.Raise(true);
        ShowPoints(true);
        view.Property_sp.SpriteName = Row?.btnicon ?? "";
        view.full_sp.Enabled = false;
        view.full_sp.SetTouchable(false);
        Darken(Dusk, 0, 1);
    }

    /// <summary>The field lies in dusk while the skill runs.</summary>
    void Darken(float from, float to, float seconds)
    {
        if (Row is not { ui_mask: true } || view.UIeffBG_go.Get<TweenAlpha>() is not { } mask) return;
        (mask.From, mask.To, mask.Duration) = (from, to, seconds);
        mask.Restart();
    }

    /// <summary>Goes on when the button's lights are there.</summary>
    void ShowTeamSkillEffet(Action then)
    {
        if (teamSkillEffectItem != null)
        {
            then();
            return;
        }
        afterEffectLoads += then;
        if (isLoadingEffect) return;
        isLoadingEffect = true;
        Load<TeamSkillEffectItem>("TeamSkillEffectItem", view.SkillBG_go, (made, o) =>
        {
            o.Transform.LocalPosition = new Vector3(0, 30, 0);
            made.OnAwake(o);
            (teamSkillEffectItem, isLoadingEffect) = (made, false);
            var waiting = afterEffectLoads;
            afterEffectLoads = null;
            waiting?.Invoke();
        });
    }
}
