namespace Bannerhall.Game;

/// <summary>Lies over battles between players, live or recorded: both parties, the time, the speed.</summary>
[Screen(PanelID.Combat_PVPFace, "Combat_pvpFace", Field = "combat_pvpFaceMdt")]
public sealed partial class Combat_PVPFaceMdt : DuelFaceMdt<CombatUI_PVPPanel>
{
    const int LeaveReplay = 50178;

    static ReplayMgr Replay => ReplayMgr.Instance;

    protected override SceneObject OtherWaiting => view.HelpSupers_B_go;
    protected override Sprite EffectSwitch => view.OnOffEffect_sp;

    public override void OnOpen()
    {
        base.OnOpen();
        While(open: GameMgr.GAMEWIN, MakeRoom);
        While(open: GameMgr.GAMELOST, MakeRoom);
        While(open: ReplayMgr.OpenHurtInfo, MakeRoom);
        view.PauseBtn_sp.Object.Active = Replay.IsPlayREC;
        if (Replay.IsPlayREC)
            Show(Replay.GetMineName(), Replay.GetMinePower(), Replay.GetMineHeroIDList(), Replay.GetEnemyName(), Replay.GetEnemyPower(),
                Replay.GetEnemyHeroIDList());
        else
        {
            var (name, power, heroes) = FindOpponent();
            Show(Player.Name, Player.Power, Player.GetHeroIDList(), name, power, heroes);
        }
    }

    /// <summary>The result has the screen for itself.</summary>
    static void MakeRoom()
    {
        ZORUR.FaceCenter.TakeBackQuestion(Text(LeaveReplay));
        ZORUR.FaceCenter.CloseCombat_pvpFace();
    }

    /// <summary>Contests with opponents of their own keep them in their mirrors.</summary>
    static (string Name, double Power, List<int> Heroes) FindOpponent()
    {
        var other = Player.currentOtherPlayer;
        switch (ZORUR.LevelMgr.functionType)
        {
            case FunctionType.CBT_CampFight when ZORUR.GameDataMgr.campFightData.GetPlayerUnit(ZORUR.GameDataMgr.campFightData.CurEnemyPlayerID,
                isCreating: false) is { } enemy:
                return (enemy.name, enemy.power,
                    enemy.isRobot ? [.. enemy.GetRobotHeroListByFighting().Select(static hero => (int)hero.id)] : other?.GetHeroIDList() ?? []);
            case FunctionType.CBT_Fightfor when ZORUR.GameDataMgr.fightforData.seletePlayer is { isRealMan: not 1 } holder:
                return (holder.name, holder.power, [.. holder.Monsters]);
            default:
                return (other?.name ?? "", other?.power ?? 0, other?.GetHeroIDList() ?? []);
        }
    }

    void Show(string name, double power, List<int> heroes, string otherName, double otherPower, List<int> otherHeroes)
    {
        ShowNames(name, power, otherName, otherPower);
        ShowSquads(heroes, otherHeroes, HeroMgr.instance.GetSubHeroList(), NpcMgr.instance.GetSubMonsterList(),
            showsWaiting: ZORUR.LevelMgr.checkPointCfg is { IsExtryHero: true });
    }

    /// <summary>Only recorded battles can be left.</summary>
    protected override void OnPauseButtonClick()
    {
        if (RunningGame.Current.Clock.Scale > 0)
            ZORUR.FaceCenter.OpenDialogFace(Text(LeaveReplay), DialogType.View_ExitREC, [null, Replay.ExitREC], harmless: HarmlessAnswer.Ok);
    }
}

[Template("UI/Arena/Combat_PVPFace")]
public sealed partial class CombatUI_PVPPanel : DuelPanel;
