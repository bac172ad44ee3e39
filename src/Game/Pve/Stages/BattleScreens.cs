namespace Bannerhall.Game;

/// <summary>The screen that a stage is fought with.</summary>
static class BattleScreens
{
    public static void Open(JSCCheckpointCfg? stage)
    {
        if (stage is null or { panelType: 0 }) return;
        var kind = BattleKind.Of((FunctionType)stage.bigType);
        switch ((PanelType)stage.panelType)
        {
            case PanelType.PT_pve: Screens.OpenCombatFace(); break;
            case PanelType.PT_pvp: Screens.OpenCombat_pvpFace(); break;
            case PanelType.PT_rob:
                Screens.OpenCombat_robFace(kind.Fighters ?? Roster.GetHeroListFighting(), Player.Name, kind.Power, kind.Opponent.Name, kind.Opponent.Power);
                break;
            case PanelType.PT_pvp_AIS: Screens.OpenCombat_AIS_PVPFace(); break;
        }

        var tips = ZORUR.CombatInfoMgr;
        tips.Clear();
        if (GameMgr.instance is not { } battle) return;
        tips.AddShowAddAtt(battle.GetReinPlusAttStrList(), stage.panelType);
        tips.AddShowAddAtt(battle.GetLeadPlusAttStrList(), stage.panelType);
        tips.AddShowAddAtt(battle.GetSpeCheckPlusAttStrList(), stage.panelType);
    }
}
