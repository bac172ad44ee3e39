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
            var kind = ZORUR.LevelMgr.Kind;
            var (name, power, heroes) = kind.Opponent;
            Show(Player.Name, kind.Power, kind.Fighters?.ConvertAll(static hero => (int)hero.id) ?? Player.GetHeroIDList(), name, power, heroes);
        }
    }

    /// <summary>The result has the screen for itself.</summary>
    static void MakeRoom()
    {
        Screens.TakeBackQuestion(Text(LeaveReplay));
        Screens.CloseCombat_pvpFace();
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
            Screens.OpenDialogFace(Text(LeaveReplay), DialogType.View_ExitREC, [null, Replay.ExitREC], harmless: HarmlessAnswer.Ok);
    }
}

[Template("UI/Arena/Combat_PVPFace")]
public sealed partial class CombatUI_PVPPanel : DuelPanel;
