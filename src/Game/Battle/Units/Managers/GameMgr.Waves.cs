namespace Bannerhall.Game;

/// <summary>Which wave wakes when somebody of the player's side comes near.</summary>
public sealed partial class GameMgr
{
    const float UsualViewRange = 11;
    const float Reach = 0.2f;

    /// <summary>Asked every frame by the captain, by walking friendly NPCs and by the escort cart.</summary>
    public void TriggerBattle(CombatEntity? src)
    {
        // Nor behind a camera shot: nobody would see how it begins.
        if (src == null || IsShowPlaying || ZAD.CameraShotMgr.isCameraShotRunning || isBattleEnd) return;
        var enemies = NpcMgr.instance;
        if (enemies.curRound >= 0 && enemies.curRound < LevelConfigManager.instance.GetTotalRounds(level)) WakeWave(src, enemies);
        if (IsAhead(src)) return;
        if (enemies.curOtherRound < LevelConfigManager.instance.GetTotalOtherRounds(level)
            && IsNear(src, enemies.GetCurRoundOther(), CaptainViewRange((int)EditorNpcType.others))) enemies.OnTriggerOthers(src);
        if (IsNear(src, enemies.GetCurUnFinishNpc(), CaptainViewRange((int)EditorNpcType.unFinish))) enemies.OnTriggerUnfinish(src);
    }

    void WakeWave(CombatEntity src, NpcMgr enemies)
    {
        var view = CaptainViewRange((int)EditorNpcType.monsters);
        foreach (var enemy in enemies.GetCurRoundMonster())
        {
            // Under some rules a wave is awake from the beginning; the squad enters the fight all the same.
            if (enemy.isAttack ? isBattleStart : IsAhead(src)) continue;
            var reach = MathF.Max(view, src.halfwidth + enemy.halfwidth + src.atkRange) + Reach;
            if (Vector3.Distance(src.position, enemy.position) > reach) continue;
            WaveBegun.Raise(enemies.curRound + 1);
            enemies.OnTriggerNpcs(src);
            HeroMgr.instance.EnterBattle();
            isBattleStart = true;
            BATTLE_START.Raise(enemies.curRound);
            return;
        }
    }

    /// <summary>The cart alone wakes its enemies. Whoever walks ahead of it only meets those who are awake.</summary>
    bool IsAhead(CombatEntity src) => passType == PassType.PT_biaoche && src is not Biaoche;

    static bool IsNear(CombatEntity src, List<CombatEntity> group, float range)
    {
        foreach (var unit in group)
            if (!unit.isAttack && Vector3.Distance(src.position, unit.position) <= range) return true;
        return false;
    }

    /// <summary>How near a group must be to wake.</summary>
    public float CaptainViewRange(int type) =>
        NpcMgr.instance.GetTriggerDistanceByRound(type) is > 0 and var distance ? distance : UsualViewRange;

    public void SetAutoMode(bool auto)
    {
        isAuto = auto;
        if (isBattleStart) return;
        if (auto) HeroMgr.instance.EnterAutoMode(false);
        else HeroMgr.instance.LeaveAutoMode();
    }
}
