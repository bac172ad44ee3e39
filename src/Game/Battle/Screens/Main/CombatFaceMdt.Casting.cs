namespace Bannerhall.Game;

// The heroes' rage skills, cast by the player or by themselves.
partial class CombatFaceMdt
{
    const int LastChapterWithHints = 2;

    /// <summary>Enemies' casts that could be broken off now.</summary>
    readonly HashSet<int> breakID = [];

    float AutoUseSkillTime, AutoUseSkillLaterPeriodic = 1;
    readonly float AutoUseSkillPeriodic = 0.1f;
    int skillItemIndex;
    float waittime;

    bool canBreak => breakID.Count > 0;

    public void ProgressShow(int id) => breakID.Add(id);

    public void ProgressHide(int id) => breakID.Remove(id);

    void AutoUseSkill(GameMgr battle, float delta)
    {
        AutoUseSkillTime += delta;
        if (AutoUseSkillTime < AutoUseSkillPeriodic) return;
        AutoUseSkillTime = 0;
        if (battle is not { isPublicCD: false, isAuto: true, isAutoSkill: true, isBattleStart: true, IsPlayPloting: false } || Flow.IsWin || Team.isUseingSkill)
            return;
        for (var i = 0; i < heroSkillList.Count; i++)
        {
            if (heroSkillList[i] is not { islife: true, hero: { fightCtrl: { } skills } hero, skill: { } skill } button || !skills.UseSkillAuto(skill))
                continue;
            if (!isOpen) return;      // that one has ended the battle
            var pace = hero.atkSpeed;
            var hidden = MathF.Max(TimeHidden(skill, pace), skill.mpJson.activetime * pace + Rest);
            AfterCast(button.index, hidden);
            AutoUseSkillTime = -(AutoUseSkillLaterPeriodic + hidden);
            return;
        }
    }

    const float Rest = 0.1f;

    static float TimeHidden(Skill skill, float pace) => (skill.mpJson.zoomintime + skill.mpJson.waittime) * pace + skill.mpJson.zoomouttime + Rest;

    public void OnSkillClick(int heroId, int button)
    {
        if (Battle is not { isPublicCD: false } || Team.isUseingSkill) return;
        if (HeroMgr.instance.GetHero(heroId) is not { } hero) return;
        if (hero.GetActiveSkill() is not { } skill)
        {
            EDebug.LogError($"英雄 {hero.Name} id{heroId}没有主动技能，这是个很严重的问题");
            return;
        }
        early = hero.fightCtrl!.IsRageFull ? heroSkillList.Find(item => item.HeroId == heroId) : null;
        hero.fightCtrl.UseSkillUI(skill.index, () => Follow(button, skill, hero), AbovePortrait(heroId));
    }

    /// <summary>The ready portrait that was tapped while nobody was in reach, as between two waves: it casts as soon as somebody is.</summary>
    CombatSkillItem? early;

    void CastEarlyTap(GameMgr battle)
    {
        if (early is not { } button || battle is not { isPublicCD: false, isBattleStart: true, IsPlayPloting: false } || Flow.IsWin || Team.isUseingSkill)
            return;
        if (button is not { islife: true, skill: { } skill } || button.hero.Alive() is not { fightCtrl: { IsRageFull: true } skills } hero) early = null;
        else if (skills.UseSkillAuto(skill) && isOpen) Follow(button.index, skill, hero);      // it may have ended the battle
    }

    void Follow(int button, Skill skill, Hero hero)
    {
        early = null;
        AfterCast(button, TimeHidden(skill, hero.atkSpeed));
    }

    Vector2 AbovePortrait(int heroId)
    {
        const float Above = 115;
        if (heroSkillList.Find(item => item.HeroId == heroId)?.mTransform is not { } portrait) return default;
        var at = Root.Transform.ToLocal(portrait.Position);
        return new Vector2(at.X, at.Y + Above);
    }

    /// <param name="hidden">Seconds that the cast has the whole screen for itself.</param>
    void AfterCast(int button, float hidden)
    {
        (skillItemIndex, waittime) = (button, hidden);
        ShowTeamSkillEffet(FinishCast);
    }

    void FinishCast()
    {
        AddTeamRage();
        Battle?.EnterPublicCD(waittime);
        ClearAutoEffects();
        if (Stage.effect_nf == 1) return;
        Root.Active = false;
        BehaviourUtil.StopRoutine(skillDelayID);
        skillDelayID = BehaviourUtil.DelayCall(waittime, () =>
        {
            if (view.mTransform.Alive() is not { } root) return;
            root.Object.Active = true;
            RefreshAutoEffects();
        });
    }
}
