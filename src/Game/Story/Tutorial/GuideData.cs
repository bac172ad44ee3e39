using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The steps of the tutorial, and how far the player has come in it.</summary>
public sealed partial class GuideData
{
    /// <summary>The group that stands for a finished tutorial.</summary>
    public const uint Everything = 9998;

    readonly Dictionary<int, GuideVO> _guideDic = [];
    readonly List<GuideVO> _guideList = [];
    readonly HashSet<int> guidePoint = [];

    /// <summary>The groups that are done.</summary>
    public readonly List<uint> guideGroup = [];

    /// <summary>Those that this device remembers.</summary>
    public readonly List<uint> localGuideGroup = [];

    /// <summary>Steps that count as done as soon as it is their turn.</summary>
    public readonly List<int> jumpGuideList = [];

    /// <summary>The player has just left a stage: the main city's tutorial event is left out once.</summary>
    public bool isExitLevel;

    /// <summary>Signed in, and the main city has not been shown yet: no step begins.</summary>
    public bool isReconnect;

    /// <summary>A lesson has ended or was put off: no screen begins another before the next fight or level.</summary>
    bool isResting;

    /// <summary>
    /// The lesson that has just ended: what the player does now may still be its doing. 0 when he has put one off: then his fight teaches nothing, either.
    /// </summary>
    uint justTaught;

    /// <summary>Lessons of a fight that went on without them because the player would not obey.</summary>
    readonly HashSet<uint> declined = [];

    public GuideData() => Add([.. CfgMgr.Instance.GetGuideCfgDic().Values]);

    public void Add(params JSCGuideCfg[] rows)
    {
        foreach (var row in rows)
        {
            var step = new GuideVO(row.id, row);
            _guideDic.Add(row.id, step);
            _guideList.Add(step);
        }
    }

    /// <summary>Takes what the server has recorded; it is told what only this device knows.</summary>
    public void InitGuideGroup(uint[]? recorded)
    {
        if (!ZORUR.LoadingWhirlMgr.IsReMsgConnection)
        {
            isReconnect = true;
            guideGroup.Clear();
            jumpGuideList.Clear();
            guidePoint.Clear();
        }
        guideGroup.AddRange((recorded ?? []).Except(guideGroup));
        Player.GetGuideData();
        foreach (var group in localGuideGroup)
        {
            if (guideGroup.Contains(group)) continue;
            MsgGuide.Instance.ReqSaveGuideID(group);
            guideGroup.Add(group);
        }
        EDebug.Log("已激活指引id组" + string.Concat(guideGroup.Select(static group => "_" + group.ToString(CultureInfo.InvariantCulture))));
    }

    public bool IsActivedGuideGroup(uint id) => guideGroup.Contains(id);

    /// <summary>Marks a group as done, here and on the device. The server has to be told apart.</summary>
    public void ActivedGuideGroup(uint id)
    {
        if (guideGroup.Contains(id)) return;
        guideGroup.Add(id);
        Player.WriteSystemSetData((int)GameSystermType.guideGroup, GetGuideGroupStr());
    }

    /// <summary>Whether the group that holds a step is done.</summary>
    public bool IsActivedGuidePointByGroup(int id) => _guideDic.TryGetValue(id, out var step) && guideGroup.Contains(step.cfg.groupId);

    public string GetGuideGroupStr() => string.Join(',', guideGroup);

    /// <summary>Steps done since the sign-in.</summary>
    public void ActivedGuidePoint(int id) => guidePoint.Add(id);
    public bool IsActivedGuidePoint(int id) => guidePoint.Contains(id);

    /// <param name="isGm">A developer wants it, whatever its conditions say.</param>
    public GuideVO? GetGuideVO(int guideId, bool isGm)
    {
        if (_guideDic.TryGetValue(guideId, out var step)) return isGm || CheckMust(step) ? step : null;
        EDebug.Log($"GuideData._guideDic中没有id:{guideId}的相关信息。");
        return null;
    }

    /// <summary>The next of the chain that is still to be done.</summary>
    public GuideVO? GetNextVO(GuideVO step)
    {
        var next = _guideDic.GetValueOrDefault(step.cfg.postGuidId);
        return next != null && CheckForceFinish(next) == Needless.Step ? GetNextVO(next) : next;
    }

    public GuideVO? GetGuideVOByMsgID(uint route) => ChooseBy(route, static step => step.msssageResponseId);
    public GuideVO? GetGuideVOByAnger(int unit) => isResting && justTaught == 0 ? null : Choose(step => step.npcId == unit && step.isAnger);
    public GuideVO? GetGuideVOByLvUp(int level) => ChooseBy(level, static step => step.upgradeLv);
    public GuideVO? GetGuideVOByNpcSkillID(int unit, int skill) => unit == 0 ? null : Choose(step => step.npcId == unit && step.usingSkillID == skill);
    public GuideVO? GetGuideVOByNpcId(int unit, int percent) => unit == 0 ? null : Choose(step => step.npcId == unit && step.npcHp >= percent);
    public GuideVO? GetGuideVOByPanelID(int panel) =>
        ChooseBy(panel, step => isResting && step.funType == (int)GuideFunctionType.force_click ? 0 : step.openPanelId);
    public GuideVO? GetGuideVOByClosePanelID(int panel) => ChooseBy(panel, static step => step.closePanelId);
    public GuideVO? GetGuideVOByTeamSkill() => Choose(static step => step.usingHetiji);
    public GuideVO? GetGuideVOByEnemyRound(int wave) => ChooseBy(wave, static step => step.triggerEnemyRound);
    public GuideVO? GetGuideVOByFBId(int stage) => ChooseBy(stage, static step => step.enterFBId);

    /// <summary>A column with 0 stands for no trigger.</summary>
    GuideVO? ChooseBy(long happened, Func<JSCGuideCfg, long> trigger) => happened == 0 ? null : Choose(step => trigger(step) == happened);

    /// <summary>The step with the smallest priority that may run now. Those that have become needless are marked as done on the way.</summary>
    GuideVO? Choose(Predicate<JSCGuideCfg> isSetOff)
    {
        GuideVO? chosen = null;
        foreach (var step in _guideList)
        {
            if (!isSetOff(step.cfg) || !CheckMust(step)) continue;
            switch (CheckForceFinish(step))
            {
                case Needless.Step: ActivedGuidePoint(step.guideId); break;
                case Needless.Group: FinishGroup(step.cfg.groupId); break;
                default:
                    if (!step.isFinishedInClient && (chosen == null || step.cfg.priority < chosen.cfg.priority)) chosen = step;
                    break;
            }
        }
        return chosen;
    }

    /// <param name="taught">The lesson that has ended, if it was not put off.</param>
    public void Rest(uint taught = 0) => (isResting, justTaught) = (true, taught);
    public void EndRest() => (isResting, justTaught) = (false, 0);

    /// <summary>The player has done something without a hand. The lessons that teach it are spared him, unless one of them has just sent him there.</summary>
    public void NoteDeed(uint route)
    {
        var lessons = _guideList.Where(step => step.cfg.finishCondition == 0 && step.cfg.ConditionParam == route)
            .Select(static step => step.cfg.groupId).ToHashSet();
        if (lessons.Contains(justTaught)) return;
        foreach (var group in lessons)
            if (!IsActivedGuideGroup(group)) FinishGroup(group);
    }

    /// <returns>Whether he has declined it before.</returns>
    public bool Decline(uint group) => !declined.Add(group);

    /// <summary>Marks a group as done everywhere.</summary>
    public void FinishGroup(uint group)
    {
        MsgGuide.Instance.ReqSaveGuideID(group);
        ActivedGuideGroup(group);
    }

    /// <summary>The steps of an unfinished group may come again from the first on.</summary>
    public void BeginAnew(uint group) => Forget(step => step.cfg.groupId == group);

    void Forget(Predicate<GuideVO> isMeant)
    {
        foreach (var step in _guideList)
        {
            if (!isMeant(step)) continue;
            guidePoint.Remove(step.guideId);
            (step.isFinishedInClient, step.waitFinish, step.finishTips) = (false, false, false);
        }
    }

    public bool CheckMust(GuideVO step)
    {
        const int AnyAutomaticStage = -1;
        var row = step.cfg;
        return !IsActivedGuideGroup(Everything) && !IsActivedGuideGroup(row.groupId)
            && (row.frontGroupId == 0 || IsActivedGuideGroup(row.frontGroupId))
            && (row.frontGuideId <= 0 || IsActivedGuidePoint(row.frontGuideId))
            && !IsActivedGuidePoint(row.id)
            && Player.Level >= (long)row.teamLevel
            && (row.stayFBId <= 0 || Levels.curMapID == row.stayFBId)
            && (row.stayFBId != AnyAutomaticStage || Levels.GetCheckPointUnit().cfg is { ifMotion: not 0, ifAuto: not 0, ifStartAuto: true })
            && (row.passFBId <= 0 || Levels.IsPassLevel(row.passFBId))
            && (row.taskFnish < 1 || ZORUR.GameDataMgr.taskData.isTaskFnish((uint)row.taskFnish));
    }

    enum Needless { No, Group, Step }

    Needless CheckForceFinish(GuideVO step)
    {
        var row = step.cfg;
        if (!row.isForceEnd || !int.TryParse(row.forceParam1, CultureInfo.InvariantCulture, out var first)) return Needless.No;
        var why = (GuideForceType)row.forceType;
        var isGroupDone = why switch
        {
            GuideForceType.StagesWon => (Levels.IsPassLevel(first),
                int.TryParse(row.forceParam2, CultureInfo.InvariantCulture, out var second) && Levels.IsPassLevel(second)) is var (a, b)
                && (row.forceOr ? a || b : a && b),
            GuideForceType.LessonDone => IsActivedGuideGroup((uint)first),
            GuideForceType.LevelReachedOrNothingWaits => Player.Level >= (long)first || !IsWaiting(row.forceParam2),
            GuideForceType.DrawUsed => ZORUR.GameDataMgr.cardData.eliteFree > 0,      // today's free elite draw is used up
            GuideForceType.HeroGrown => Roster.GetHeroUnit((uint)first) is { IsOwned: true, quatily: > 1 },
            _ => false,
        };
        if (isGroupDone) return Needless.Group;
        var isStepDone = why switch
        {
            GuideForceType.StepDone => IsActivedGuidePoint(first),
            GuideForceType.HeroComposed => !Roster.CanComposeHero((uint)first),
            _ => false,
        };
        return isStepDone ? Needless.Step : Needless.No;
    }

    /// <summary>Whether there is still what a lesson is about: a red dot may have led the player there before.</summary>
    static bool IsWaiting(string what) => what switch
    {
        "letter" => ZORUR.GameDataMgr.youJianData.setWeiDuShuLiang() > 0,
        "place" => Player.IsHaveBattleSlot,
        "box" => Bag.HasBoxToOpen,
        "gear" => Roster.CanStrengthenLeader,
        "draw" => ZORUR.GameDataMgr.cardData.CanDraw,
        "alliance" => Player.UnionID == 0,
        _ => true,
    };

    /// <summary>A stage was lost before it was ever won: its steps come again with the next attempt.</summary>
    public void InExceptionClearGuide(int level)
    {
        if (Levels.GetCheckPointUnit((uint)level).stars != 0) return;
        Forget(step => step.cfg.levelIDInException == level);
    }

    public void GM_FinishGuideByID(uint id)
    {
        if (!IsActivedGuideGroup(id)) MsgGuide.Instance.ReqSaveGuideID(id);
    }

    public void GM_FinishGuideAll() => GM_FinishGuideByID(Everything);
    public void GM_RemoveGuideGroup(uint id) => guideGroup.Remove(id);

    public GuideDataCsObj ToCSObj() => new() { guideList = [.. _guideList.Select(static step => new GuideVOCsObj { guideId = step.guideId })] };
}

public sealed class GuideDataCsObj { public GuideVOCsObj[] guideList = []; }
public sealed class GuideVOCsObj { public int guideId; public bool isFinished; }

partial class GameDataMgr
{
    public GuideData guideData;
}
