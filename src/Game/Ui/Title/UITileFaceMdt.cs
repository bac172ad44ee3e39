using static Bannerhall.Game.ExchangeUIData.EXCHANG_TYPE;

namespace Bannerhall.Game;

/// <summary>
/// The bar over every screen: the player in the main city, a way back elsewhere, and what the screen below spends. It
/// follows the screens by the event that each opening raises.
/// </summary>
[Screen(PanelID.TileFace, "TileFace", Field = "tileFaceMdt")]
public sealed partial class UITileFaceMdt : MediatorBase<UITileFaceView>
{
    public static readonly GameEvent<bool> Shown = new(PanelEventID.UI_TILE_VISIBLE);

    const int AnyTimes = 999;

    readonly List<SceneObject> uiAttList = [];
    UITileTipWindow? tipWindow;
    PanelID currentPanelId = PanelID.MainFace;
    uint prop01ID, prop02ID;

    /// <summary>The line-up of another player is being looked at.</summary>
    static bool IsOtherPlayer => ZORUR.GameDataMgr.teamData.playerID != 0;

    /// <summary>Not everybody who opens another player's line-up knows his power: then it comes with his profile.</summary>
    static uint ShownPower => !IsOtherPlayer ? Player.Power
        : Player.currentOtherPlayer is { } other && other.roleId == ZORUR.GameDataMgr.teamData.playerID ? other.power : ZORUR.GameDataMgr.teamData.playerPower;

    public override void OnInit()
    {
        var bar = view.mTransform!.Object;
        PlaceGroups(isMain: true);
        JSUtil.AddUIAnchorByPixel(view.Obj_left_top_go, ScreenSide.TopLeft, new Vector2(0, 15), bar);
        uiAttList.Clear();
        foreach (var group in new[] { view.Obj_left_go, view.Obj_right_go, view.Obj_left_top_go })
            foreach (var part in group.Transform.Children) uiAttList.Add(part.Object);
        tipWindow = Row<UITileTipWindow>(view.Obj_tip_window_go);
        BindControls();
        SetProp(PanelID.None);
    }

    public override void OnOpen()
    {
        While(UIMgr.OPENED_NEW, SetShow);
        While(MsgLogin.PlayerChanged, RollNumber);
        While(MsgHero.AllGearStrengthened, RollNumber);
        While(MsgHero.ProfileTold, RollNumber);
        While(MsgLogin.PlayerChanged, OnPlayerChanged);
        While(MsgGuide.Named, OnPlayerChanged);
        While(MsgLogin.PortraitChanged, OnPlayerChanged);
        While(Shown, RefreshVisible);
        While(MsgBiaoche.CountsTold, RefreshBiaocheInfo);
        While(MsgProp.StockChanged, RefreshProp);
        While(SceneFaceMdt.ChapterShown, RefreshChapterName);
        While(MsgCard.Drawn, RefreshEnlist);
        While(MsgRequestManage.Renewed, () => tipWindow?.AskAnew());
        view.FightingAddLabel_txt.Object.Active = false;
        RollNumber();
        RefreshPlayerUI();
        RefreshBiaocheInfo();
        // A screen that was faster than its bar must have its way back all the same.
        if (ZORUR.UIMgr.Opened.LastOrDefault(static id => PanelData.GetPanelVO(id).reID != PanelID.None, PanelID.None) is not PanelID.None and var below)
            SetShow(PanelData.GetPanelVO(below));
    }

    public override void OnClose()
    {
        cachePlayerPower = 0;
        tipWindow?.Hide();
    }

    public override void OnDestroy()
    {
        tipWindow?.OnDestroy();
        tipWindow = null;
        uiAttList.Clear();
    }

    /// <summary>Another screen has opened.</summary>
    public void SetShow(PanelVO opened)
    {
        var id = opened.id;
        if (PanelData.GetPanelVO(id).reID == PanelID.None || loadStatus != EUILoadStatus.loaded) return;
        PlaceGroups(id == PanelID.MainFace);
        tipWindow?.Hide();
        currentPanelId = id;
        SetBackBtnText();
        SetProp(id);
        if (id == PanelID.MainFace) view.Label_power_txt.Text = JSUtil.NumToString(Player.Power, 1);
        ArrangeFor(id);
        RollNumber();
    }

    /// <summary>In the city the bar reaches to the window's sides;
    /// over another screen its counters stand above that screen, however wide the window is.</summary>
    void PlaceGroups(bool isMain)
    {
        var bar = view.mTransform!.Object;
        JSUtil.AddUIAnchorByPixel(view.Obj_left_go, isMain ? ScreenSide.TopLeft : ScreenSide.Top, new Vector2(isMain ? -2 : -962, 14.5f), bar);
        JSUtil.AddUIAnchorByPixel(view.Obj_right_go, isMain ? ScreenSide.TopRight : ScreenSide.Top, new Vector2(isMain ? -262 : 670, isMain ? -50 : -46), bar);
        view.Button_back_go.Active = !isMain;
    }

    public void SetBackBtnText()
    {
        const int Bag = 70035, Equipment = 60000, Treasures = 2003, Weapons = 40718;
        var caption = PanelData.GetPanelVO(currentPanelId).tileNameText;
        if (currentPanelId == PanelID.DynamicActivitiesFace) caption = Screens.dynamicActivitiesMdt?.GetTitle() ?? caption;
        if (currentPanelId == PanelID.EquipFace && Screens.equipFaceMdt is { } bag)
        {
            int[] captions = [Bag, Equipment, Treasures, Texts.Gems, Weapons];
            if ((int)bag._curEquipType_enum is >= 0 and < 5 and var index) caption = Text(captions[index]);
        }
        if (caption != "") view.Label_panelName_txt.Text = caption;
    }

    /// <summary>Slides the bar away from below a screen, or back.</summary>
    public void IsShowTitleUI(bool isShow) => view.depth = isShow ? 0 : 1000;

    /// <summary>Makes way while a moment takes the whole picture.</summary>
    public void StepAside(bool isAway)
    {
        if (go != null && view.panel.Alive() is { } panel) panel.Alpha = isAway ? 0 : 1;
    }

    void GoBack() => ZORUR.UIMgr.Close(PanelData.GetPanelVO(currentPanelId));

    /// <summary>Goes back as often as it takes until the bar lies over a screen, each time after a moment.</summary>
    public void GoBackTo(PanelID goal, int steps = 4)
    {
        const float moment = 0.3f;
        BehaviourUtil.DelayCall(moment, () =>
        {
            if (currentPanelId == goal || steps == 0 || go == null) return;
            GoBack();
            GoBackTo(goal, steps - 1);
        });
    }

    void BindControls()
    {
        view.Button_back_go.OnTap(GoBack);
        (Listener.Of(view.Button_back_go).Sound, Listener.Of(view.Button_back_go).Taps) = (UIMgr.BackSound, Taps.Slow);
        view.Button_addStrength_btn.OnTap(() => Screens.OpenExchangeFace(ET_TO_TILI, ExchangeUIData.EXCHANGE_TILI_ID, -1));
        view.Button_addEnergy_btn.OnTap(() => Screens.OpenExchangeFace(ET_TO_JINGLI, ExchangeUIData.EXCHANGE_JINGLI_ID, -1));
        view.Button_addCoins_btn.OnTap(() => Screens.OpenExchangeFace(ET_TO_COPPER, ExchangeUIData.EXCHANGE_COPPER_ID, -1));
        view.Button_addGold_btn.OnTap(() => Screens.OpenVipFace(VipFaceMdt.Recharge, false, 0));
        view.PlayerIcon_go.OnTap(Screens.OpenPlayerFace);
        view.PlayerStrength_go.OnPress(isDown => ShowTips(isDown, UITileTipWindow.OpenType.strength, view.PlayerStrength_go.Transform));
        view.PlayerEnergy_go.OnPress(isDown => ShowTips(isDown, UITileTipWindow.OpenType.energy, view.PlayerEnergy_go.Transform));
        view.Button_escortTime_btn.OnTap(() => ZORUR.GameDataMgr.biaocheData.IsFullEscortTimes(AnyTimes));
        view.Button_robTimes_btn.OnTap(() => ZORUR.GameDataMgr.biaocheData.IsFullRobTimes(AnyTimes));
    }

    void ShowTips(bool isDown, UITileTipWindow.OpenType type, Transform counter)
    {
        if (!isDown) tipWindow!.Hide();
        else tipWindow!.Show(type, Vector3.Transform(new Vector3(-162, -160, 0), counter.World));
    }
}

partial class FaceCenter
{
    public void ShowTileFace(bool isShow) => tileFaceMdt?.IsShowTitleUI(isShow);
}
