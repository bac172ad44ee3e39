namespace Bannerhall.Game;

[Template("UI/CombatUI/CombatPauseFace")]
public sealed partial class CombatPauseUIPanel : PanelBase;

/// <summary>Holds the battle: go on, give up, or change how much is drawn.</summary>
[Screen(PanelID.CombatPauseFace, "CombatPauseeFace", Close = "CloseCombatPauseFace", Field = "combat_pauseMdt")]
public sealed partial class Combat_pauseFaceMdt : MediatorBase<CombatPauseUIPanel>
{
    const int LockedText = 40407;
    const string ChosenPicture = "xuanzeanniu_xuanzhong", OtherPicture = "xuanzeanniu_weixuanzhong";

    static readonly Color seleteCor = Color.White, unSeleteCor = Color.FromBytes(124, 91, 75);

    /// <summary>The player may not leave: it is his first time in a stage that teaches him something.</summary>
    bool isCanBack;

    public override void OnInit()
    {
        view.Button_close_go.OnTap(OnClickContinueBtn);
        view.Button_back_go.OnTap(OnClickContinueBtn);
        view.Button_quilt_go.OnTap(OnClickBackBtn);
        view.Button_low_go.OnTap(() => SetQuality(0));
        view.Button_medium_go.OnTap(() => SetQuality(1));
        view.Button_high_go.OnTap(() => SetQuality(2));
    }

    public override void OnOpen()
    {
        const int AboveBattle = 5;
        if (view.panel is { } panel) panel.Depth += AboveBattle;
        isCanBack = ZORUR.LevelMgr.checkPointCfg is { guide_or_not: 1 } && GameMgr.instance?.checkPoint is { stars: 0 };
        if (view.Button_quilt_go.Get<Sprite>() is { } leave) leave.Color = isCanBack ? new Color(0, 1, 1) : Color.White;
        HoldClock(true);
        ShowNews(false);
        // A boss of all players falls without this one, and a day's hour ends: nothing is left to go on with.
        While(open: GameMgr.GAMEWIN, OnClickContinueBtn);
        While(open: GameMgr.GAMELOST, OnClickContinueBtn);
        SetGameQuatilyToggle((int)ZAD.GameQutilyCtr.gameQuality);
    }

    public override void OnClose()
    {
        HoldClock(false);
        ShowNews(true);
    }

    // They lie above all windows.
    static void ShowNews(bool isShown)
    {
        ZAD.FloatTextMgr.ShowBattleCalls(isShown);
        ZORUR.CombatInfoMgr.Show(isShown);
    }

    static void HoldClock(bool isHeld)
    {
        if (GameMgr.instance is { } battle) battle.IsTimeLock = !isHeld;
    }

    public void OnClickContinueBtn()
    {
        Screens.CloseCombatPauseFace();
        GameMgr.GAME_PAUSE.Raise();
    }

    public void OnClickBackBtn()
    {
        if (isCanBack)
        {
            Say(LockedText);
            return;
        }
        if (GameMgr.instance is { Kind: var kind } battle && kind.CountsAnyway(battle, isLeaving: true))
        {
            Screens.CloseCombatPauseFace();      // the result comes in its place
            GameMgr.GAME_PAUSE.Raise();
            GameMgr.COMBAT_WIN.Raise();
            if (kind is WorldBossBattle) go?.Active = false;
            return;
        }
        GameMgr.SETTING_GAME_SPEED.Raise(false);
        ZORUR.LevelMgr.GiveUp();
    }

    void SetQuality(int quality)
    {
        SetGameQuatilyToggle(quality);
        Player.WriteSystemSetData((int)GameSystermType.gameQuatily, quality);
        GameQutilyCtr.QualityChosen.Raise(quality);
    }

    public void SetGameQuatilyToggle(int quatily)
    {
        SetGameQuatilyState(view.Sprite_low_selete_sp, view.Label_low_txt, quatily == 0);
        SetGameQuatilyState(view.Sprite_medium_selete_sp, view.Label_medium_txt, quatily == 1);
        SetGameQuatilyState(view.Sprite_high_selete_sp, view.Label_high_txt, quatily == 2);
    }

    static void SetGameQuatilyState(Sprite bg, Label lb, bool isState) =>
        (bg.SpriteName, lb.Color) = (isState ? ChosenPicture : OtherPicture, isState ? seleteCor : unSeleteCor);
}
