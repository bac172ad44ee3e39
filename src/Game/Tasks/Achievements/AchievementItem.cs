/*
 * Draws the two kinds of entry on the achievement screen: a row for one kind of achievement, and a
 * grade in the strip above. The screen calls Init and SetData on each refresh. A row remembers the
 * unit and step it showed last, to tell real progress from a mere change of place, and sends the
 * claim itself when a step is waiting.
 */
using static Bannerhall.Game.ACHIEVEMENT_KIND;

namespace Bannerhall.Game;

/// <summary>One kind of achievement. What has been reached is claimed as soon as it shows.</summary>
[Template("UI/Tasks/AchievementFace", "AchievementItem")]
public sealed partial class AchievementItem : ItemBase
{
    const int Brings = 40880;

    // The spark of a step flies to the bar of the level.
    const int BarAcross = 830, BarDown = -660;
    const float SparkSeconds = 1, AfterSpark = 0.4f;

    [At] SceneObject go_btn;

    AchievementUnit? unit;
    int beforLv;
    uint delayID;
    TweenPosition tp = null!;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        tp = LvUp_go.GetOrAdd<TweenPosition>();
        (tp.From, tp.Duration) = (Vector3.Zero, SparkSeconds);
        Reward_sp.OnTap(Claim);
        go_btn.OnTap(Go);
    }

    public void Init(AchievementUnit shown)
    {
        // Compared before the next line overwrites both. Rows are sorted anew on each refresh, so
        // a higher step alone proves nothing: only the same unit object going from, say, 3 to 4
        // sets off the spark.
        if (unit == shown && beforLv < shown.ScoreLv) Spark();
        (unit, beforLv) = (shown, shown.ScoreLv);
        (Info_txt.Text, Reward_sp.SpriteName) = (shown.name, shown.Icon);
        var progress = $"{shown.ScoreNow}/{shown.ScoreMax}";
        var isDone = shown.ScoreLv >= AchievementData.BOUNS_MAX_LV;
        ProgressBar_txt.Text = isDone ? "MAX" : shown.ScoreNow >= shown.ScoreMax ? $"[00ff00]{progress}[-]" : progress;
        ProgressBar_sp.Value = shown.ScoreNow / (float)Math.Max(1, shown.ScoreMax);
        AddExp_txt.Text = isDone ? "" : Text(Brings, shown.addExp);
        go_btn.Active = !isDone && shown.ScoreNow < shown.ScoreMax;      // else its step is being claimed
        // Comes after the drawing and sends only in the waiting state, so other refreshes cost no
        // request.
        Claim();
    }

    void Claim()
    {
        if (unit is { state: AchievementRecord.Waiting }) MsgAchievement.Instance.ReqReward((uint)unit.Type);
    }

    void Spark()
    {
        // The tween starts from the row's own place, so the row's Y is taken off to let sparks
        // from all rows end at one height: a row at -200 flies to -460, one at 0 to -660.
        tp.To = new Vector3(BarAcross, BarDown - mTransform!.LocalPosition.Y, 1000);
        LvUp_go.Active = true;
        tp.Restart();
        // An earlier timer still running would hide the new spark in mid-flight.
        BehaviourUtil.StopRoutine(delayID);
        delayID = BehaviourUtil.DelayCall(tp.Delay + tp.Duration + AfterSpark, () => LvUp_go.Active = false);
    }

    /// <summary>Leads to where the kind is advanced; a locked function says so by itself.</summary>
    void Go()
    {
        // A guard that fails matches no other case, so a locked function opens nothing. The same
        // holds for a row that has no unit yet.
        switch (unit?.kind)
        {
            case AK_GuanQia_star: Screens.OpenSceneFace(true, 0); break;
            case AK_WuHun_Lv when IsOpen(Function.MartialSouls, isTip: true): OpenHero(HeroInfoFaceMdt.HeroInfoPanelToggle.hpt_wuhun); break;
            case AK_MingRenTang when IsOpen(Function.DevilsIsland, isTip: true): Screens.OpenChallengeDevilFace(); break;
            case AK_ZhanHun_lv when IsOpen(Function.BattleSouls, isTip: true): OpenHero(HeroInfoFaceMdt.HeroInfoPanelToggle.hpt_zhanhun); break;
            case AK_MingGe_lv when IsOpen(Function.FateStonePage, isTip: true): Screens.OpenMingGeFace(); break;
            case AK_ShiLian when IsOpen(Function.TrialGrounds, isTip: true): Screens.OpenProvingGroundsFightingFace(); break;
            case AK_SB_Lv or AK_SB_JueXing when IsOpen(Function.DivineWeapons, isTip: true):
                Screens.OpenEquipFace(EquipFaceMdt.EquipType.godWeapon, EquipFaceMdt.EquipFaceToggle.Prop);
                break;
        }
    }

    static void OpenHero(HeroInfoFaceMdt.HeroInfoPanelToggle tab)
    {
        Roster.CurIndexTogger = tab;
        // With no heroes the earlier choice stays. Tab and hero are set before the screen opens,
        // so it can start from them.
        if (Roster.GetHeroList(HERO_COUNTRY.HC_ALL, false) is [var hero, ..]) Roster.CurSeleteHeroId = hero.id;
        Screens.OpenHeroInfoFace();
    }

    public override void OnDestroy()
    {
        // Otherwise the delayed call could still reach for the spark after the row is gone.
        BehaviourUtil.StopRoutine(delayID);
        base.OnDestroy();
    }
}

/// <summary>One of the grades above: passed, the present one, or still to come.</summary>
[Template("UI/Tasks/AchievementFace", "AchievementItem02")]
public sealed partial class AchievementItem02 : ItemBase
{
    const int LevelsOfGrade = 20, Last = 10;

    static readonly Color passed = Color.FromBytes(229, 182, 128), present = Color.FromBytes(255, 234, 195), coming = Color.FromBytes(119, 84, 74);

    [At] SceneObject state_sp, realState_sp;

    /// <param name="index">The grade's place, from 0.</param>
    public void SetData(int curLevel, int index)
    {
        // Each grade is named after the level at its start: index 0 reads level 0, index 1 level
        // 20, index 10 level 200.
        level_txt.Text = AchievementData.Row(index * LevelsOfGrade)?.prestige_name ?? "";
        // Level 0 stands at grade 0, levels 1 to 20 at 1, 21 to 40 at 2, and 200 at (199 / 20) + 1
        // = 10, the last. Taking off 1 first keeps level 20 from counting as the next grade.
        var realUseNum = curLevel == 0 ? 0 : (curLevel - 1) / LevelsOfGrade + 1;
        (level_sp.SpriteName, level_txt.Color) = index < realUseNum ? ("xs_01", passed) : index == realUseNum ? ("xs_02", present) : ("", coming);
        realState_sp.Active = index < realUseNum;
        state_sp.Active = index != Last;
    }
}
