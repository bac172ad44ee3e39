using static Bannerhall.Game.NotifyType;

namespace Bannerhall.Game;

/// <summary>The tower: a page of three floors, the stars won, and the ways to go on: fight, sweep, start anew.</summary>
[Screen(PanelID.RidereFace, "KruunnuFaceMdt")]
public sealed partial class KruunnuFaceMdt : MediatorBase<RidereUIPanel>, IZUpdate
{
    const int SureToReset = 50042, NothingToReset = 50049, Shop = 2, ButtonSound = 223;
    const float BeforePrizes = 0.2f, BeforeBonuses = 0.1f;

    TowerFloor[] floors = [];
    RidereInfo? ridereData;
    JSCTowerCfg? ridereCfg;

    /// <summary>A choice of buffs, for the page ahead or one that a sweep passed, waits until the last has closed and its bonuses were read.</summary>
    bool? isLineProcess;

    public override int needPanelNum => 10;

    static RidereData Tower => ZORUR.GameDataMgr.ridereData;
    static RidereAttrInfo State => Tower.ridereAttrInfo;

    public override void OnInit()
    {
        floors = [new(view.Level1_go, 1), new(view.Level2_go, 2), new(view.Level3_go, 3)];
        ZORUR.NotifyMgr.CreatNotifyTemplateMC(view.ResetingBtn_sp.Object, view.ResetingBtn_sp.Depth + 2, NotifyTip_Ridere_Free_Reset, 143.52f, 27.28f, 0);
        ZORUR.NotifyMgr.CreatNotifyTemplateMC(view.baoxiangCloseBtn_sp.Object, view.baoxiangCloseBtn_sp.Depth + 2, NotifyTip_Ridere_Box, 50, 50, 0);
        view.EffectGuang_go.Active = view.EffectCS_go.Active = false;
        JSUtil.AddUIAnchorByPixel(view.LeftObj, ScreenSide.Left, new Vector2(960, 0), go);

        view.Box_sp.OnTap(() => Screens.OpenKruunnuRewardInfoFaceMdt(ridereCfg, (int)(ridereData?.mapStar ?? 0)));
        view.ShopBtn_sp.OnTap(OpenShop);
        view.ResetingBtn_sp.OnTap(AskToReset);
        view.AllBtn_sp.OnTap(MsgRidere.Instance.Req12029);
        Listener.Of(view.AllBtn_sp.Object).Sound = ButtonSound;
        view.PageBtn_sp.OnTap(() => MsgRidere.Instance.Req12005(ridereData?.mapId ?? 0));
        view.moreBtn_sp.OnTap(ShowBonuses);
        view.baoxiangOpenBtn_sp.OnTap(ShowPentacleBox);
        view.baoxiangCloseBtn_sp.OnTap(ShowPentacleBox);
    }

    public override void OnOpen()
    {
        While(open: MsgRidere.PageTold, ShowPage);
        While(open: MsgRidere.StateTold, UpdateInfo);
        While(open: MsgRidere.Swept, ShowSweep);
        While(open: MsgRidere.BoxOpened, ShowBoxOfPage);
        While(open: MsgRidere.BonusChosen, GoOnChoosing);
        While(open: KruunnuBuffInfoFaceMdt.BonusTaken, () => After(BeforeBonuses, ShowBonuses));
        UpdateWhileOpen(this);
        foreach (var button in new[] { view.ShopBtn_sp, view.Box_sp }) button.Get<TweenPosition>()?.Restart();
        foreach (var floor in floors) floor.Show("", 0, isNext: false);
        view.fullmask_go.Object.Active = false;
        view.floors_fbx.Bind(UIModelDisplayType.MDT_Heros);
        isLineProcess = null;
        UpdateInfo();
        MsgRidere.Instance.Req12001();
    }

    public override void OnClose()
    {
        ClearModels();
        view.floors_fbx.UnBind();
    }

    public void ZUpdate()
    {
        if (isLineProcess is not { } isAhead || IsShown(Screens.kruunnuBuffInfoFaceMdt) || IsShown(Screens.shuXingJiaChengFaceMdt)) return;
        isLineProcess = null;
        Screens.OpenKruunnuBuffInfoFaceMdt(isAhead);
    }

    static bool IsShown(IMediator? screen) => screen is { isOpen: true } or { isOpening: true };

    void ShowSweep()
    {
        if (Tower.ridereSweepData.rewardList is [{ groupID: > 0 }, ..] floors)
        {
            var isDone = ridereCfg != null && floors[^1].groupID == ridereCfg.tower_group3;
            Screens.OpenKruunnuSweedInfoFaceMdt(isDone);
            return;
        }
        Screens.OpenKruunnuRewardsFaceMdt(GoOnChoosing);
    }

    /// <summary>After a sweep: the buffs of the pages passed, then the page on which it ended, with its own.</summary>
    void GoOnChoosing()
    {
        isLineProcess = State.sweepBuffTimes != 0 ? false : null;
        if (isLineProcess == null) MsgRidere.Instance.Req12001();
    }

    void ShowBoxOfPage(ItemRecord[] content)
    {
        view.fullmask_go.Object.Active = true;
        BehaviourUtil.DelayCall(BeforePrizes, () => Prizes.Show(content, () =>
        {
            if (view.fullmask_go.Alive() is { } mask) mask.Object.Active = false;
            if (!isOpen) return;      // what follows belongs to the page
            if (Setting(Config.tower_hidden_box) == 1) Screens.OpenKruunnuHideBoxFaceMdt(ridereCfg);
            else MsgRidere.Instance.Req12001();
        }));
    }

    static void OpenShop()
    {
        if (CfgMgr.Instance.GetShoppingCfg(Shop) is { } shop && ZORUR.GameDataMgr.shopData.IsOpen(shop, 1)) Screens.OpenShopFace(Shop);
    }

    static void AskToReset()
    {
        if (!State.HasBegun)
        {
            Say(NothingToReset);
            return;
        }
        Screens.OpenDialogFace(Text(SureToReset), DialogType.Cancel_Sure, [static () =>
        {
            if (Player.IsGoldFulfil((uint)Price(Tower.Resets))) MsgRidere.Instance.Req12015();
        }], isLeft: true, layerz: -500);
    }

    static void ShowBonuses() => Screens.OpenShuXingJiaCheng(State.Bonuses(), z: -500, showsStars: true);

    void ShowPentacleBox()
    {
        var (number, stars, box, isReady) = Tower.PentacleBox();
        Screens.OpenBoxRewardsFace(box, $"{State.historyStar}/{stars}", number, 0, isReady);
    }
}
