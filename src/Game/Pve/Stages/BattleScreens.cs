namespace Bannerhall.Game;

/// <summary>The screen that a stage is fought with.</summary>
static class BattleScreens
{
    public static void Open(JSCCheckpointCfg? stage)
    {
        if (stage is null or { panelType: 0 }) return;
        switch ((PanelType)stage.panelType)
        {
            case PanelType.PT_pve: ZORUR.FaceCenter.OpenCombatFace(); break;
            case PanelType.PT_pvp: ZORUR.FaceCenter.OpenCombat_pvpFace(); break;
            case PanelType.PT_rob: OpenDuel((FunctionType)stage.bigType); break;
            case PanelType.PT_pvp_AIS: ZORUR.FaceCenter.OpenCombat_AIS_PVPFace(); break;
        }

        var tips = ZORUR.CombatInfoMgr;
        tips.Clear();
        if (GameMgr.instance is not { } battle) return;
        tips.AddShowAddAtt(battle.GetReinPlusAttStrList(), stage.panelType);
        tips.AddShowAddAtt(battle.GetLeadPlusAttStrList(), stage.panelType);
        tips.AddShowAddAtt(battle.GetSpeCheckPlusAttStrList(), stage.panelType);
    }

    /// <summary>Two line-ups with their names and powers.</summary>
    static void OpenDuel(FunctionType kind)
    {
        if (kind == FunctionType.CBT_rob && Player.currentOtherPlayer is { } other)
            ZORUR.FaceCenter.OpenCombat_robFace(Roster.GetHeroListFighting(), Player.Name, Player.Power, other.name, other.power);
        else if (kind == FunctionType.CBT_ProvingGrouds && ZORUR.GameDataMgr.provingGroundsData is { trialrobotCfg: { } robot } trial)
            ZORUR.FaceCenter.OpenCombat_robFace(trial.FightingUnits, Player.Name, trial.FightingUnits.Sum(static hero => (double)hero.power), robot.enemy_name,
                robot.team_power);
    }
}
