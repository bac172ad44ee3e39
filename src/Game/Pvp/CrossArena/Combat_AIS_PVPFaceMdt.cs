namespace Bannerhall.Game;

/// <summary>Lies over fights between servers, and leads from round to round until one side has nobody left.</summary>
[Screen(PanelID.CombatUI_AIS_PVPFace)]
public sealed partial class Combat_AIS_PVPFaceMdt : DuelFaceMdt<CombatUI_AIS_PVPPanel>
{
    const int Round = 50525, AskToGiveUp = 50552;
    const float NextRoundAfter = 2;

    /// <summary>The round goes on: it can be given up.</summary>
    bool isCanClick;
    bool isFightEnd;

    static ArenaInterServiceData Arena => ZORUR.GameDataMgr.arenaInterServiceData;

    /// <summary>The contest of the ten best is fought under this screen too, in one round that it judges itself.</summary>
    static bool IsTopTen => TopTenManager.IsTopTen();

    protected override SceneObject OtherWaiting => view.HelpSupers_B_go;
    protected override Sprite EffectSwitch => view.OnOffEffect_sp;

    public override void OnOpen()
    {
        (isCanClick, isFightEnd) = (true, false);
        base.OnOpen();
        While(open: GameMgr.GAMEWIN, () => OnGameRound(isWin: 1, isDropout: 0));
        While(open: GameMgr.GAMELOST, () => OnGameRound(isWin: 0, isDropout: 0));
        While(open: MsgArenaInterService.Fought, static (won, points, rank, honor) =>
        {
            Screens.OpenArenaResult_AISFace(won == 1, points, rank, honor);
            Screens.CloseCombat_AIS_PVPFace();
        });
        view.RoundWin_go.Active = view.RoundLose_go.Active = false;
        ShowSides();
    }

    void ShowSides()
    {
        view.round_txt.Object.Active = !IsTopTen;
        view.round_txt.Text = Text(Round, Arena.CurrentRound);
        var inputs = ZAD.CSGameDataMgr;
        if (IsTopTen)
        {
            var rival = Player.currentOtherPlayer;
            Show(Player.Name, Player.Power, rival?.name ?? "", rival?.power ?? 0, inputs.heroData.GetFightingHeroUntis(FunctionType.CBT_none),
                inputs.playerData.GetMonsterUnits());
        }
        else Show(Arena.ourPlayerData?.name ?? "", Arena.ourPlayerData?.power ?? 0, Arena.enemyPlayerData?.name ?? "", Arena.enemyPlayerData?.power ?? 0,
            inputs.arenaInterServiceData.ourPlayerData.heroGroups, inputs.arenaInterServiceData.enemyPlayerData.heroGroups);
    }

    void Show(string name, uint power, string otherName, uint otherPower, IEnumerable<CSHeroUnit?> heroes, IEnumerable<CSHeroUnit?> others)
    {
        ShowNames(name, power, otherName, otherPower);
        ShowSquads(Lineup(heroes), Lineup(others), [], [], showsWaiting: true);

        static List<int> Lineup(IEnumerable<CSHeroUnit?> units) =>
            [.. units.OfType<CSHeroUnit>().Where(static unit => unit.id != 0).OrderBy(static unit => unit.location).Select(static unit => (int)unit.id)];
    }

    void OnGameRound(int isWin, int isDropout)
    {
        Screens.TakeBackQuestion(Text(AskToGiveUp));      // it would lie over how the round has ended
        if (IsTopTen || isFightEnd || Arena is not { ourPlayerData: { } own, enemyPlayerData: { } opponent }) return;
        opponent.RoundEndSaveHurtInfo(1 - isWin, isDropout);
        own.RoundEndSaveHurtInfo(isWin, isDropout);
        Arena.RoundNext();
        isCanClick = false;
        if (isDropout == 1 || Arena.IsRoundEnd())
        {
            isFightEnd = true;
            GameMgr.instance.Alive()?.AllAwait();      // who gives up stops the fight
            Arena.RoundEnd();
            MsgArenaInterService.Instance.Req15005((uint)isWin, opponent.roleId, opponent.serviceId,
                own.ToHurtRoundInfoString() + "*" + opponent.ToHurtRoundInfoString(), "");
            return;
        }
        (isWin == 1 ? view.RoundWin_go : view.RoundLose_go).Active = true;
        After(NextRoundAfter, static () => ZORUR.LevelMgr.ChangeCheckPoint(Arena.checkPointId));
    }

    protected override void OnPauseButtonClick()
    {
        if (isCanClick && RunningGame.Current.Clock.Scale > 0)
            Screens.OpenDialogFace(Text(AskToGiveUp), DialogType.View_ExitREC,
                [null, () => OnGameRound(isWin: 0, isDropout: 1)], harmless: HarmlessAnswer.Ok);
    }
}

[Template("UI/CrossArena/CombatUI_AIS_PVPFace")]
public sealed partial class CombatUI_AIS_PVPPanel : DuelPanel;
