namespace Bannerhall.Game;

/// <summary>What a death on this side means: kills, the stage's rule, the end of a wave.</summary>
public sealed partial class NpcMgr
{
    /// <summary>Of the copper challenge, counted from 0.</summary>
    public const int LastDailyWave = 4;

    // Deaths nest: a rule may kill more units, and who hears of a win calls back. Every step looks at the lists as they are.
    public void Dead(CombatEntity unit)
    {
        unit.isSkillFrozen = false;
        Forget(unit);
        if (unit is Monster monster)
        {
            if (monster.isInNum) HeroMgr.instance.killMonsterCount++;
            if (!monster.isInFinish) return;
        }
        var left = GetCurHostilNpcCount();
        ApplyRule(unit, left);
        if (left <= 0) EndWave();
        if (curStoryMonsterID == unit.id) HeroMgr.StoryDeath.Raise();
    }

    void Forget(CombatEntity unit)
    {
        curNpcList.Remove(unit);
        curOtherlist.Remove(unit);
        monsterList.Remove(unit);
        friendsList.Remove(unit);
        neutralList.Remove(unit);
        curUnFinishList.Remove(unit);
        aniShowNpcList.Remove(unit);
        aniShowNpcInTruthList.Remove(unit);
    }

    void ApplyRule(CombatEntity unit, int left)
    {
        switch (gameMgr.passType)
        {
            case PassType.PT_deal_boss or PassType.PT_worldBoss or PassType.PT_friend_boss or PassType.PT_Shili_boss
                or PassType.PT_zhengba_building_boss or PassType.PT_CROSS_WORLD_BOSS:
                if (unit.IsAnyBoss) GameMgr.COMBAT_WIN.Raise();
                break;
            case PassType.PT_biaoche:
                if (unit is Biaoche) GameMgr.COMBAT_LOSE.Raise();
                break;
            case PassType.PT_KillTrueMonster:
                if (unit.isRevive || monsterList.Exists(static m => !m.isRevive) || curRound != TotalRound - 1) break;
                KillVorudAllEnemy(unit);
                GameMgr.COMBAT_WIN.Raise();
                break;
            case PassType.PT_SafeNPC:
                // heroes' helpers are not who is guarded
                if (friendsList.TrueForAll(static friend => friend is Monster { SummonTarget: not null })) GameMgr.COMBAT_LOSE.Raise();
                WinWhenAllAreDead();
                break;
            case PassType.PT_daily_copperMonster_dekaron:
                if (unit.unitType == UnitType.Boss) isKillBoss = true;
                if (left > 0 || isWaveBeaten) break;
                if (curRound >= LastDailyWave) GameMgr.COMBAT_WIN.Raise();
                else if (ZAD.CSGameDataMgr.dailyData.SurpCount >= 1) DailyTurntableMgr.SpinAsked.Raise();
                EnemyDropMgr.Instance.ClearDrop();
                break;
            case PassType.PT_KillTipAttrMonster:
                KillVorudAllEnemy(unit);
                if (unit.IsAnyBoss) GameMgr.COMBAT_WIN.Raise();
                WinWhenAllAreDead();
                break;
            case PassType.PT_boss_hp or PassType.PT_Campfight or (PassType)30:
                break;
            case >= PassType.PT_deal_all_enemy and <= PassType.PT_CROSS_AREA_DEF_CAR_REVENGE:
                WinWhenAllAreDead();
                break;
        }
    }

    void WinWhenAllAreDead()
    {
        if (IsKillAllMonster()) GameMgr.COMBAT_WIN.Raise();
    }

    void EndWave()
    {
        GameMgr.BATTLE_ENDED.Raise(curRound, TotalRound);
        if (!isWaveBeaten && IsNotCreateMonster && GetWaveNpcCfg(curRound + 1) is { } next)
        {
            var battle = gameMgr;
            BehaviourUtil.DelayCall(next.delay, () =>
            {
                if (!battle.isQuited && !battle.isBattleEnd) CurentGroupDeath_NPC.Raise();
            });
        }
        isWaveBeaten = true;
        HeroMgr.instance.LeaveBattleReq();
    }

    /// <summary>When the last unit of the element that the tip asks for is dead, the rest of the wave dies too.</summary>
    public void KillVorudAllEnemy(CombatEntity unit)
    {
        if (GetElement(curRound) is not (not 0 and var asked) || (int)unit.element != asked) return;
        if (monsterList.Exists(m => (int)m.element == asked)) return;
        for (var i = monsterList.Count - 1; i >= 0; i--)
        {
            if (i >= monsterList.Count) continue;
            monsterList[i].isRevive = false;
            monsterList[i].Suicide();
        }
    }

    /// <summary>Whether the wave's tip asks for this element.</summary>
    public bool IsCurElementNpc(int element) => GetElement(curRound) is not 0 and var asked && asked == element;

    /// <summary>The element asked for in a wave; 0 when the tip asks for none.</summary>
    public int GetElement(int index)
    {
        var order = Util.GetArticle_Int(gameMgr.vorudTip?.order ?? "");
        return index >= 0 && index < order.Length ? order[index] : 0;
    }

    public int GetCurHostilNpcCount()
    {
        var left = 0;
        foreach (var unit in curNpcList)
            if (unit.unitCamp == UnitCamp.HOSTIL || unit.unitType == UnitType.Portal) left++;
        return left;
    }
}
