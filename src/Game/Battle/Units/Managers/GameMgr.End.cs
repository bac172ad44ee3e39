using System.Text;

namespace Bannerhall.Game;

/// <summary>How a battle ends: the first "COMBAT_WIN" or "COMBAT_LOSE" counts.</summary>
public sealed partial class GameMgr
{
    const float PlotAfter = 0.6f, PlotGoes = 0.35f, WordAfter = 0.5f, AfterLastBlow = 0.1f, LongestCast = 4, LookAgain = 0.2f;

    public void OnCombatWin()
    {
        if (!Finish("GameOver: Win!")) return;
        ZEventCenter.RemoveEventListener(COMBAT_WIN, OnCombatWin);
        isBattleStart = false;
        isBattleEnd = true;
        GradeWin(finishData!);
        isWin = true;
        if (ZAD.TeamSkillMgr.isUseingSkill) ZAD.EffectMgr.Clear();
        if (ReplayMgr.Instance.IsPlayREC) return;

        SendSaveHpMpData(true);
        GAMEWIN.Raise(finishData);
        if (cameraAnimationMgr.Alive() is { } patrol)
        {
            ZEventCenter.AddEventListener(CameraAnimationMgr.CAMERA_PATROL_PLAY_END, PlayCameraAnimationEnd);
            patrol.Play();
        }
        else
        {
            Impact.LastFalls();
            PlayBattleEndShow();
        }
    }

    public void OnCombatLose()
    {
        if (!Finish("GameOver: Lose!")) return;
        ZEventCenter.RemoveEventListener(COMBAT_LOSE, OnCombatLose);
        AllAwait();
        isBattleStart = false;
        isBattleEnd = true;
        isWin = false;
        HeroMgr.instance.Lose();
        if (ReplayMgr.Instance.IsPlayREC) return;
        SendSaveHpMpData(false);
        After(AfterLastBlow, static () => ZAD.EffectMgr.Clear());      // what still glows would show through the result
        GAMELOST.Raise();
    }

    bool Finish(string message)
    {
        if (isFinishEnd) return false;
        isFinishEnd = true;
        EDebug.Log(message);
        if (cameraMouseMove_PVP.Alive() is { } dragged) dragged.CanMoveCamera = false;
        foreach (var unit in Everybody()) unit.Fall();      // from here on nothing moves them
        return true;
    }

    /// <summary>Stars and boss damage by the stage's pass rule, then the enemies die or everybody stands.</summary>
    void GradeWin(CSCheckFinishData result)
    {
        var enemies = NpcMgr.instance;
        switch (passType)
        {
            case PassType.PT_Fightfor_pvp or PassType.PT_Fight_pvp_InterService
                or (PassType)30 or PassType.PT_CROSS_AREA_DEF_CAR_ROB or PassType.PT_CROSS_AREA_DEF_CAR_REVENGE:
                return;
            case PassType.PT_Fight_GadSkill:
                result.stars = GradeStar();      // worth nothing, but the victory screen names the goals
                return;
            case PassType.PT_daily_copperMonster_dekaron:
                result.stars = GradeStar(enemies.curRound, maxTime - time, enemies.isKillBoss);
                break;
            case PassType.PT_daily_boss_dekaron:
                if (Kind is ExpBattle) result.stars = GradeStar(enemies.BossConsumeHpPer);
                result.bossHpPer = (uint)(enemies.BossConsumeHpPer * 10000);
                break;
            case PassType.PT_boss_hp:
                result.stars = GradeStar();
                break;
            case PassType.PT_friend_boss:
                result.bossHp = (uint)(enemies._BossConsumeHp = enemies.BossConsumeHp);
                break;
            case PassType.PT_Shili_boss:
                result.bossHp = (uint)(enemies._ShiliBossConsumeHp = enemies.ShiliBossConsumeHp);
                break;
            case PassType.PT_zhengba_building_boss or PassType.PT_zhengba_player_zhanling:
                result.bossHpPer = (uint)(enemies.CurBossCOnsumeHpPer * 10000);
                break;
            case PassType.PT_CROSS_WORLD_BOSS:
                break;
            case >= PassType.PT_deal_boss and <= PassType.PT_TOPTEN_zhengsai:
                result.stars = GradeStar();
                AllDaed();
                return;
            default:
                return;
        }
        AllAwait();
    }

    static void AllDaed()
    {
        var enemies = NpcMgr.instance.GetAllMonsters();
        for (var i = enemies.Count - 1; i >= 0; i--)
        {
            if (i >= enemies.Count || enemies[i].isDeath) continue;
            enemies[i].isRevive = false;      // nobody gets up again
            enemies[i].WinDead();
        }
    }

    /// <summary>Everybody left stops fighting and stands.</summary>
    public void AllAwait()
    {
        foreach (var friend in GetAllFriendsEntity()) Stand(friend);
        foreach (var enemy in GetAllHostilEntity()) Stand(enemy);

        static void Stand(CombatEntity unit)
        {
            unit.canAttack = false;
            unit.bvrCtrl?.TranBehavior(EBehaviorID.Normal);
        }
    }

    public void PlayCameraAnimationEnd()
    {
        ZEventCenter.RemoveEventListener(CameraAnimationMgr.CAMERA_PATROL_PLAY_END, PlayCameraAnimationEnd);
        cameraAnimationMgr.Alive()?.Stop();
        PlayBattleEndShow();
    }

    void PlayBattleEndShow()
    {
        if (ZAD.TeamSkillMgr.isUseingSkill) HeroMgr.instance.Win();
        else HeroMgr.instance.LeaveBattleReqOnWin(HeroMgr.instance.Win);

        if (Row.passPlotId < 1)
        {
            if (finishPanelType is FinishPanelType.Instance or FinishPanelType.Vorud or FinishPanelType.Ridere) After(WordAfter, ShowStartOrEndItem.SayWon);
            After(MathF.Max(Row.delayFinishTime, Row.passAnimation * 1.1f), static () => OPEN_FINISH_PANLE.Raise());
            return;
        }
        After(PlotAfter, () => SpeakLast(LongestCast));
    }

    /// <summary>Whoever strikes his last blow darkens the scene; the talk begins when he has done.</summary>
    void SpeakLast(float patience)
    {
        if (patience > 0 && HeroMgr.instance.isUsingActiveSkill)
        {
            After(LookAgain, () => SpeakLast(patience - LookAgain));
            return;
        }
        ZEventCenter.AddEventListener(PlotManager.Ended, PlayEndPlot);
        OPEN_PlotMgr.Raise(Row.passPlotId);
    }

    public void PlayEndPlot()
    {
        ZEventCenter.RemoveEventListener(PlotManager.Ended, PlayEndPlot);
        CLOSE_PlotMgr.Raise();
        After(PlotGoes, static () => OPEN_FINISH_PANLE.Raise());      // what was said would lie over the result
    }

    // A battle that has been left opens nothing any more.
    void After(float seconds, Action then) => BehaviourUtil.DelayCall(seconds, () =>
    {
        if (!IsDestroyed && !isQuited) then();
    });

    /// <summary>Modes that keep health and rage between fights get a line for each unit.</summary>
    internal void SendSaveHpMpData(bool isWin)
    {
        if (!isSaveHpOrMp) return;
        BATTLE_HEROHPORMP_DATA.Raise(Lines(HeroMgr.instance.GetAllHeros()), Lines(NpcMgr.instance.GetAllMonsters()), isWin);

        static string Lines(IEnumerable<CombatEntity> units)
        {
            var text = new StringBuilder();
            foreach (var unit in units)
            {
                var (hp, rage) = (unit.hp / unit.maxHp * 100, unit.maxRage > 0 ? unit.rage / unit.maxRage * 100 : 0);
                // The first two never show 0; the last two tell the dead.
                text.Append(unit.id).Append('_').Append(hp < 1 ? 1 : (uint)hp).Append('_').Append(rage < 1 ? 1 : (uint)rage)
                    .Append('_').Append((int)hp).Append('_').Append((int)rage).Append('\n');
            }
            return text.ToString();
        }
    }

    /// <summary>A result screen is open: the server may be asked for the finish.</summary>
    public void ReqCheckFinish() => REQCHECKFINISH.Raise(finishPanelType);

    public void ReActiveGameSpeedBtn(bool _IsActive) => SETTING_GAME_SPEED.Raise(_IsActive);

    public void SetaddSpeedIcon(Sprite? sp, bool _IsActive)
    {
        if (sp == null) return;
        if (sp.Get<BoxCollider>() is { } touchable) touchable.Enabled = _IsActive;
        sp.Color = _IsActive ? Color.White : new Color(0, 1, 1);
    }
}
