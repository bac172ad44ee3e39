using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Lies over fights between servers, and leads from round to round until one side has nobody left.</summary>
[Screen(PanelID.CombatUI_AIS_PVPFace)]
public sealed partial class Combat_AIS_PVPFaceMdt : MediatorBase<CombatUI_AIS_PVPPanel>, IZUpdate
{
    const string TurnOff = "texiaogb", TurnOn = "texiaokq";
    const int Gong = 252, Round = 50525, AskToGiveUp = 50552;
    const float NextRoundAfter = 2;

    DuelSide? mine, other;
    DuelClock? clock;

    /// <summary>The round goes on: it can be given up.</summary>
    bool isCanClick;
    bool isFightEnd;

    /// <summary>Ordinary blows show their effects.</summary>
    public bool IsPlayPuGongEffect { get; private set; }

    static ArenaInterServiceData Arena => ZORUR.GameDataMgr.arenaInterServiceData;
    static PlayerData Player => ZORUR.GameDataMgr.playerData;

    /// <summary>The contest of the ten best is fought under this screen too, in one round that it judges itself.</summary>
    static bool IsTopTen => TopTenManager.IsTopTen();

    public override void OnInit()
    {
        JSUtil.AddUIAnchorByPixel(view.IntoSupers_A_go, ScreenSide.Left, new Vector2(960, 0), null);
        JSUtil.AddUIAnchorByPixel(view.IntoSupers_B_go, ScreenSide.Right, new Vector2(-960, 0), null);
        mine = new(view.HeroListObjA, view.HelpSupers_A_go, view.gridA, view.CombatSubHeroItem, isRight: false, isCasting: false);
        other = new(view.HeroListObjB, view.HelpSupers_B_go, view.gridB, view.CombatSubHeroItem, isRight: true, isCasting: false);
        clock = new(view.time_txt, view.gameSpeed_sp, view.num_lb);
        view.PauseBtn_sp.OnTap(OnPauseButtonClick);
        view.OnOffEffect_sp.OnTap(() =>
        {
            ShowEffects(!IsPlayPuGongEffect);
            GameMgr.UPDATEOnOffEffect.Raise(IsPlayPuGongEffect);
        });
    }

    public override void OnOpen()
    {
        (isCanClick, isFightEnd) = (true, false);
        While(open: HeroMgr.PlaceChanged, RefreshShowData);
        While(open: GameMgr.SETTING_GAME_SPEED, clock!.Allow);
        While(open: GameMgr.GAMEWIN, () => OnGameRound(isWin: 1, isDropout: 0));
        While(open: GameMgr.GAMELOST, () => OnGameRound(isWin: 0, isDropout: 0));
        While(open: MsgArenaInterService.Fought, static ev =>
        {
            ZORUR.FaceCenter.OpenArenaResult_AISFace(ev.args!);
            ZORUR.FaceCenter.CloseCombat_AIS_PVPFace();
        });
        UpdateWhileOpen(this);
        clock.Begin();
        view.StartFight_go.Active = view.RoundWin_go.Active = view.RoundLose_go.Active = false;
        var stage = ZORUR.LevelMgr.checkPointCfg;
        ShowEffects(stage is { attack_effect: 1 });
        After(stage?.Camera_time ?? 0, () =>
        {
            ZAD.SoundMgr.PlaySound(Gong);
            view.StartFight_go.Active = true;
        });
        ShowSides();
    }

    void ShowSides()
    {
        view.round_txt.Object.Active = !IsTopTen;
        view.round_txt.Text = JSUtil.FormatUIString(Round, Arena.CurrentRound);
        var inputs = ZAD.CSGameDataMgr;
        if (IsTopTen)
        {
            var rival = Player.currentOtherPlayer;
            Show(Player.Name, Player.Power, rival?.name ?? "", rival?.power ?? 0, inputs.heroData.GetFightingHeroUntis(FunctionType.CBT_none), inputs.playerData.GetMonsterUnits());
        }
        else Show(Arena.ourPlayerData?.name ?? "", Arena.ourPlayerData?.power ?? 0, Arena.enemyPlayerData?.name ?? "", Arena.enemyPlayerData?.power ?? 0,
            inputs.arenaInterServiceData.ourPlayerData.heroGroups, inputs.arenaInterServiceData.enemyPlayerData.heroGroups);
    }

    void Show(string name, uint power, string otherName, uint otherPower, IEnumerable<CSHeroUnit?> heroes, IEnumerable<CSHeroUnit?> others)
    {
        (view.PartyA_Name_txt.Text, view.PartyA_Zhanli_txt.Text) = (name, power.ToString(CultureInfo.InvariantCulture));
        (view.PartyB_Name_txt.Text, view.PartyB_Zhanli_txt.Text) = (otherName, otherPower.ToString(CultureInfo.InvariantCulture));
        mine!.Fill(HeroMgr.instance.GetAllHero(), [], Lineup(heroes), showsWaiting: true, view.depth);
        other!.Fill(NpcMgr.instance.GetAllMonsters(), [], Lineup(others), showsWaiting: true, view.depth);

        static List<int> Lineup(IEnumerable<CSHeroUnit?> units) => [.. units.OfType<CSHeroUnit>().Where(static unit => unit.id != 0).OrderBy(static unit => unit.location).Select(static unit => (int)unit.id)];
    }

    void ShowEffects(bool isOn)
    {
        IsPlayPuGongEffect = isOn;
        view.OnOffEffect_sp.SpriteName = isOn ? TurnOff : TurnOn;
    }

    void RefreshShowData(ZEvent ev)
    {
        if (ev.args is [int fallen, var replacement, bool isOther, int next, ..]) (isOther ? other : mine)!.Fallen(fallen, replacement as CombatEntity, next);
    }

    public void ZUpdate() => clock!.Update();

    void OnGameRound(int isWin, int isDropout)
    {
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
            MsgArenaInterService.Instance.Req15005((uint)isWin, opponent.roleId, opponent.serviceId, own.ToHurtRoundInfoString() + "*" + opponent.ToHurtRoundInfoString(), "");
            return;
        }
        (isWin == 1 ? view.RoundWin_go : view.RoundLose_go).Active = true;
        After(NextRoundAfter, static () => ZORUR.LevelMgr.ChangeCheckPoint(Arena.checkPointId));
    }

    void OnPauseButtonClick()
    {
        if (isCanClick && RunningGame.Current.Clock.Scale > 0)
            ZORUR.FaceCenter.OpenDialogFace(JSUtil.FormatUIString(AskToGiveUp), DialogType.View_ExitREC, [static () => { }, () => OnGameRound(isWin: 0, isDropout: 1)]);
    }

    public override void OnClose() => DuelClock.End();

    public override void OnDestroy()
    {
        mine?.Clear();
        other?.Clear();
    }
}

[Template("UI/CrossArena/CombatUI_AIS_PVPFace")]
public sealed partial class CombatUI_AIS_PVPPanel : PanelBase
{
    [At] public Label time_txt, num_lb, round_txt, PartyA_Zhanli_txt, PartyA_Name_txt, PartyB_Name_txt, PartyB_Zhanli_txt;
    [At] public SceneObject IntoSupers_A_go, HelpSupers_A_go, IntoSupers_B_go, HelpSupers_B_go, StartFight_go, RoundWin_go, RoundLose_go, CombatSubHeroItem;
    [At] public Sprite gameSpeed_sp, PauseBtn_sp, OnOffEffect_sp;
    [At("IntoSupers_A_go/HeroListObj")] public SceneObject HeroListObjA;
    [At("IntoSupers_B_go/HeroListObj")] public SceneObject HeroListObjB;
    [At] public Grid gridA, gridB;
}
