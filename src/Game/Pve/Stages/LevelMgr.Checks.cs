using static Bannerhall.Game.FunctionType;

namespace Bannerhall.Game;

// The rules of entering and sweeping. With isFloat the player hears why not; screens ask without, to grey their buttons.
partial class LevelMgr
{
    const int NeedsLevel = 20004, NeedsLevelOfRoad = 20012, NeedsStage = 20019, OnlyOnce = 20018, NothingLeft = 255, NoBattleLeft = 4027;
    const int NeedsThreeStars = 20011, NeedsVictory = 411;

    public bool IsOpening(CheckPointUnit check, bool isFloat) => IsOpening_lv(check, isFloat) && IsOpening_topCheck(check, isFloat);

    public bool IsOpening_lv(CheckPointUnit check, bool isFloat)
    {
        var needed = check.cfg?.need_role_level ?? -1;
        if (needed < 0 || Player.Level >= needed) return true;
        if (isFloat && check.bigType == CBT_normal && NextOfRoad is { name: var next }) return Refuse(isFloat, Texts.NeedsLevelAndStage, needed, next);
        return Refuse(isFloat, check.bigType == CBT_normal && IsOpen(Function.Sweeping) ? NeedsLevelOfRoad : NeedsLevel, needed);
    }

    /// <summary>The stage of the road that is open and not passed yet: its first victory teaches more than any sweep. Null while the road is closed.</summary>
    public static JSCCheckpointCfg? NextOfRoad =>
        Levels.GetNewCheckPointID(CBT_normal) is > 0 and var next ? CfgMgr.Instance.GetCheckpointCfg(next) : null;

    public bool IsOpening_topCheck(CheckPointUnit check, bool isFloat)
    {
        if (Blocker(check) is not { cfg: { } row }) return true;
        if (isFloat)
            Say(NeedsStage, JSUtil.GetCheckPointFunctionName((FunctionType)row.bigType), CfgMgr.Instance.GetChapterCfg(row.chapter_id)?.chapter, row.name);
        return false;
    }

    /// <summary>The stage that has to be passed first; null for none.</summary>
    public CheckPointUnit? Blocker(CheckPointUnit check) =>
        check.cfg is { } row ? NotPassed(row.need_normal_checkpoint_id) ?? NotPassed(row.need_checkpoint_id) : null;

    static CheckPointUnit? NotPassed(int id) =>
        id >= 1 && Levels.GetCheckPointUnit((uint)id) is { state: not CHECK_POINT_STATE.CPS_FINISH } stage ? stage : null;

    public bool CanEnterCP_largeCheckPoint(CheckPointUnit check, bool isFloat) =>
        check is not { isLarge: true, state: CHECK_POINT_STATE.CPS_FINISH } || Refuse(isFloat, OnlyOnce);

    /// <summary>Enough stamina for so many entries.</summary>
    public bool CanEnterCP_action(CheckPointUnit check, int count, bool isFloat) => Player.IsTIliFulfil((uint)(count * (check.cfg?.action ?? 0)), isFloat);

    /// <summary>Entries of the whole mode: those of a daily challenge are told by themselves, others as last asked for.</summary>
    public bool CanEnterCP_bigCount(CheckPointUnit check, int count, bool isFloat) =>
        IsLeft((long?)Levels.GetDailyActiveUnit(check.bigType)?.surpCount ?? Levels.enter_surp_cound, count, isFloat);

    /// <summary>Entries of one stage.</summary>
    public bool CanEnterCP_count(CheckPointUnit check, int count, bool isFloat) =>
        check.state == CHECK_POINT_STATE.CPS_UNLOCK || IsLeft(check.surpEnterCount, count, isFloat);

    static bool IsLeft(long left, int count, bool isFloat) =>
        left == 0 ? Refuse(isFloat, NothingLeft) : left >= count || Refuse(isFloat, Texts.TooFewTriesLeft);

    public bool CanEnterCP_friendBoss(bool isFloat) => Data.bossData.CanFightBoss() || Refuse(isFloat, Texts.BossIsGone);
    public bool CanEnterCP_fightfor(COUNTRY country, OFFICE_NAME office, bool isFloat) => true;

    public bool CanEnterCP_campFight(bool isFloat) =>
        Data.campFightData.CanChallenge() || Refuse(isFloat, NoBattleLeft);

    public bool IsSweepOpening(CheckPointUnit check, bool isFloat, bool isMaxSweep) => BattleKind.Of(check.bigType).MaySweep(check, isFloat, isMaxSweep);

    internal bool HasAllStars(CheckPointUnit check, bool isFloat) => check.stars >= 3 || Refuse(isFloat, NeedsThreeStars);
    internal bool IsPassed(CheckPointUnit check, bool isFloat) => check.state == CHECK_POINT_STATE.CPS_FINISH || Refuse(isFloat, NeedsVictory);

    static bool Refuse(bool isFloat, int text, params object?[] values)
    {
        if (isFloat) Say(text, values);
        return false;
    }
}
