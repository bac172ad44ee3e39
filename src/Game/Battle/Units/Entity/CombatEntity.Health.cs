using System.Globalization;
using LabelType = Bannerhall.Game.HeadUpBloodMgr.LabelType;

namespace Bannerhall.Game;

/// <summary>Healing, rage, and what hangs on the level of health.</summary>
public partial class CombatEntity
{
    const float NumbersAboveHero = 2.2f;

    int storyTriggerHPPre = -1;

    int PerTenThousandOf(float health) => (int)MathF.Ceiling(health / maxHp * 10000);

    public void AddHP(float delta)
    {
        if (delta < 1) return;
        if (inReduceRecoveryHPState == 1) delta = MathF.Max(0, (mReduceRecoveryHPPer / 10000f + 1) * delta);
        var replay = ReplayMgr.Instance;
        if (replay.IsRecording) replay.AddData(this, new ReplayBlood { delta = delta });
        if (isHpLineState && hpLineNum != 0 && hpLineUpFrameCount != Object.Game.Clock.Frame) CrossLineUp(delta);
        hp = MathF.Min(hp + delta, maxHp);
        UpdateHpBar();
        PlayHpTextEffect(delta, LabelType.AddBlood);
    }

    void CrossLineDown(float delta)
    {
        if (PerTenThousandOf(hp) <= hpLineNum || PerTenThousandOf(hp - delta) > hpLineNum) return;
        if (hpLineBuffID != 0 && !buffCtrl.IsHaveBuff(hpLineBuffID)) buffCtrl.AddBuff(hpLineBuffID);
        if (hpLineUpBuffID != 0 && buffCtrl.IsHaveBuff(hpLineUpBuffID)) buffCtrl.RemoveBuffByID(hpLineUpBuffID);
        if (hpLineCleaveAddBuff > 0 && delta < hp) buffCtrl.AddBuff(hpLineCleaveAddBuff);
    }

    void CrossLineUp(float delta)
    {
        if (PerTenThousandOf(hp) > hpLineNum || PerTenThousandOf(hp + delta) <= hpLineNum) return;
        if (hpLineBuffID != 0 && buffCtrl.IsHaveBuff(hpLineBuffID)) buffCtrl.RemoveBuffByID(hpLineBuffID);
        if (hpLineUpBuffID != 0 && !buffCtrl.IsHaveBuff(hpLineUpBuffID))
        {
            hpLineUpFrameCount = Object.Game.Clock.Frame;      // a second heal in this frame does not start it again
            buffCtrl.AddBuff(hpLineUpBuffID);
        }
        if (hpLineCleaveAddBuff != 0 && buffCtrl.IsHaveBuff(hpLineCleaveAddBuff)) buffCtrl.RemoveBuffByID(hpLineCleaveAddBuff);
    }

    public virtual void AddRage(float delta)
    {
        var replay = ReplayMgr.Instance;
        if (replay.IsRecording) replay.AddData(this, new ReplayRage { delta = delta });
        var step = (int)((Stage?.energy_rate ?? 10000) * delta / 10000);
        if (rage < maxRage && rage + step >= maxRage) RageFilled.Raise(id);
        rage = MathF.Max(MathF.Min(rage + step, maxRage), 0);
        if (step >= 0) return;
        PlayHpTextEffect(step, LabelType.ReduceRage);
        if (isReduceRageHp && reduceRageNum != 0) ReduceHP(reduceRageNum, this, EDamageType.NORMAL);
    }

    /// <summary>The rage skill takes all of it.</summary>
    public virtual void SpendRage()
    {
        if (ReplayMgr.Instance.IsRecording) ReplayMgr.Instance.AddData(this, new ReplayRage { delta = -maxRage });
        rage = 0;
    }

    public virtual void UpdateHpBar()
    {
        if (blood != null && !ZAD.CameraShotMgr.isCameraShotRunning) blood.SetHp(MathF.Max(hp / maxHp, 0));
    }

    public void PlayHpTextEffect(float delta, LabelType type)
    {
        if (HeadUpBloodMgr.Instance.IsShowing) ShowText(((int)delta).ToString(CultureInfo.InvariantCulture), type, false, 0);
    }

    public void PlayHpTextEffect(string text, LabelType type, int index) => ShowText(text, type, true, index);

    void ShowText(string text, LabelType type, bool isText, int index)
    {
        if (isHide || ZAD.CameraShotMgr.isCameraShotRunning) return;
        // Nobody can fall in the opening battle; that is no news worth telling a newcomer.
        if (type is LabelType.Dodge or LabelType.Resist && Stage is { bigType: (int)FunctionType.CBT_plot }) return;
        var above = unitType is UnitType.Boss or UnitType.WorldBoss or UnitType.Monster or UnitType.FriendNpc ? headBloodPos : NumbersAboveHero;
        HeadUpBloodMgr.Instance.AddBlood(IsSquadHero, text, type, position + Vector3.UnitY * above, InstanceId, isText, index);
    }

    /// <summary>A story waits until this unit's health falls to so many per cent.</summary>
    public void StoryTriggerHPPre(int pre)
    {
        storyTriggerHPPre = pre;
        ZEventCenter.AddEventListener(StoryHealth, StoryTriggerCall);
    }

    void StoryTriggerCall()
    {
        storyTriggerHPPre = -1;
        StoryBirth.Raise();
        ZEventCenter.RemoveEventListener(StoryHealth, StoryTriggerCall);
    }

    void TellStoryAndTutorial()
    {
        var percent = (int)(hp / maxHp * 100);
        if (storyTriggerHPPre >= 0 && percent <= storyTriggerHPPre) StoryHealth.Raise();
        var tutorial = ZAD.CSGameDataMgr.guideData;
        if (tutorial.IsEmpty) return;
        TellTutorial(tutorial, GetSlotValue(), percent);
        TellTutorial(tutorial, id, percent);
    }

    void TellTutorial(CSGuideData tutorial, int npc, int percent)
    {
        if (tutorial.CanTriggerNpcHpGuide(npc, percent)) HealthFell.Raise(npc, percent, evNpcReduceHp);
    }
}
