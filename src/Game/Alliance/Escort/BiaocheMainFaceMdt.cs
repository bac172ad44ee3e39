namespace Bannerhall.Game;

/// <summary>The road with all carts on it: here the player sends his own and finds others to rob.</summary>
[Screen(PanelID.BiaocheMainFace, Field = "biaocheMainMdt")]
public sealed partial class BiaocheMainFaceMdt : MediatorBase<BiaocheMainUIPanel>, IZUpdate
{
    const int Idle = 4931, Travels = 70096, Help = 4958;
    const int RowsInView = 4;
    const double UPDATE_DOUBLE_TIP_CD = 1;
    const float ListWay = 530, OutAgainAfter = 0.5f, MapStep = 800;

    /// <summary>Where the list waits, from the middle of the window's right side.</summary>
    static readonly Vector2 ListHides = new(260, 41);

    readonly List<BiaocheItem2D> bcItem2dList = [];
    readonly List<BiaocheItem3D> bcItem3dList = [];
    double curReqBiaocheListTime, curUpdateDoubleTipTime, curTime;
    bool InOutState;

    /// <summary>The player has asked for this list. Others come by themselves, and leave him where he is reading.</summary>
    bool isFromTop;

    /// <summary>1 at the start of the road, -1 at its end.</summary>
    float mapPlace;

    /// <summary>The cart whose load the server has been asked for.</summary>
    string? asked;

    public override int needPanelNum => 2;

    static BiaocheData Carts => ZORUR.GameDataMgr.biaocheData;
    static double Now => ZAD.TimeMgr.serverTime;

    public override void OnInit()
    {
        JSUtil.AddUIAnchorByPixel(view.Button_help_go, ScreenSide.TopRight, new(-50, -190), go);
        JSUtil.AddUIAnchorByPixel(view.Button_out_go, ScreenSide.BottomRight, new(-160, 80), go);
        if (!IsBack) (InOutState, mapPlace) = (false, 1);
        view.Button_out_go.Active = !InOutState;
        SetUpdateBtnState(true);
        view.Button_into_go.OnTap(OnClickIntoBtn);
        view.Button_out_go.OnTap(SlideOut);
        view.Button_update_go.OnTap(OnClickUpdateBtn);
        view.Button_start_go.OnTap(OnClickStarBtn);
        view.Button_help_go.OnTap(static () => Screens.OpenHelpFace(Text(Texts.EscortRules),
            Text(Help, EscortRules.Midday.From, EscortRules.Midday.Until, EscortRules.Evening.From, EscortRules.Evening.Until)));
        view.left_Btn.OnEachTap(() => MoveMap(MapX + MapStep));
        view.right_Btn.OnEachTap(() => MoveMap(MapX - MapStep));
        Listener.Of(view.Texture_go).Drag.Set((_, way) => MoveMap(MapX + way.X));
    }

    static float MapScale => JSUtil.GetFitHeight() / (float)UiRoot.DesignHeight;

    /// <summary>How far the map can be moved: it is wider than the screen, and its ends stop at the screen's.</summary>
    float MapEnd => MathF.Max(1, view.Texture_go.Get<Widget>()!.Width / 2 * MapScale - JSUtil.GetFitWidth() / 2 - 2);

    float MapX => view.Texture_go.Transform.LocalPosition.X;

    void MoveMap(float x)
    {
        mapPlace = Math.Clamp(x / MapEnd, -1, 1);
        FitMap();
    }

    /// <summary>The map is as high as the window, and shows the same part of the road when that changes its shape.</summary>
    void FitMap()
    {
        var map = view.Texture_go.Transform;
        (map.LocalScale, map.LocalPosition) = (new(MapScale), map.LocalPosition with { X = mapPlace * MapEnd });
    }

    public override void OnOpen()
    {
        view.Panel_biaocheList_pn.Depth = view.depth + 1;
        UpdateWhileOpen(this);
        While(open: GlobalGOMgr.ScreenResized, Fit);
        Fit();
        While(open: MsgBiaoche.CartsTold, ResOhterBiaocheList);
        While(open: MsgBiaoche.OwnCartsTold, ResOhterBiaocheList);
        While(open: BiaocheData.CartGone, ResOhterBiaocheList);
        While(open: MsgBiaoche.OwnCartChanged, ResOhterBiaocheList);
        While(open: MsgBiaoche.CartTold, ResBiaocheInfo);
        asked = null;
        isFromTop = true;
        if (Carts.biaocheList.Count == 0) MsgBiaoche.Instance.ReqBiaocheList();
        else ResOhterBiaocheList();
        (curTime, curReqBiaocheListTime, curUpdateDoubleTipTime) = (Now, Now, 0);
        if (Carts is { IsShowRewardPanel: true, rewardsList.Count: > 0 }) Screens.OpenBiaocheRewardsFace(Carts.rewardsList);
        (Carts.IsShowRewardPanel, Carts.rewardsList) = (false, []);
    }

    public override void OnClose() => ClearRows();
    public override void OnDestroy() => ClearRows();

    void ClearRows()
    {
        ItemBase.ClearItemBase(bcItem2dList);
        ItemBase.ClearItemBase(bcItem3dList);
    }

    /// <summary>Rows follow the list by their places; the player's own cart comes first.</summary>
    void ResOhterBiaocheList()
    {
        var carts = Carts.biaocheList;
        if (Carts.Travelling is { } own && !carts.Contains(own)) carts.Insert(0, own);
        for (var i = bcItem2dList.Count - 1; i >= carts.Count; i--)
        {
            bcItem2dList[i].OnDestroy();
            bcItem3dList[i].OnDestroy();
            bcItem2dList.RemoveAt(i);
            bcItem3dList.RemoveAt(i);
        }
        for (var i = 0; i < carts.Count; i++)
        {
            if (i == bcItem2dList.Count)
            {
                bcItem2dList.Add(AddRow<BiaocheItem2D>(view.Obj_cartItem2d_go, view.Grid_biaocheList_grd.Object));
                bcItem2dList[i].mTransform!.Object.Name = $"cart_{i}";
                bcItem3dList.Add(AddRow<BiaocheItem3D>(view.Obj_cartItem3d_go, view.Texture_go));
            }
            bcItem2dList[i].Init(carts[i], OnClickCart);
            bcItem3dList[i].Init(carts[i], OnClickCart, view.Grid_start_go.Transform, view.Grid_end_go.Transform);
        }
        view.Grid_biaocheList_grd.Reposition();
        if (view.Panel_biaocheList_pn.Get<ScrollView>() is not { } scroll) return;
        scroll.Enabled = carts.Count > RowsInView;
        if (isFromTop || !scroll.Enabled) scroll.ResetPosition();
        else if (scroll.Beyond.Below == 0) scroll.ResetToEnd();
        isFromTop = false;
    }

    void OnClickCart(BiaocheUnit cart)
    {
        if (Carts.OwnBiaocheUnit?.cartID == cart.cartID) Screens.OpenBiaocheMyInfoFace();
        else MsgBiaoche.Instance.ReqBiaocheInfo(asked = cart.cartID);
    }

    void ResBiaocheInfo()
    {
        if (asked is not { } id || Carts.GetBiaocheUnit(id, isAssin: false) is not { IsKnown: true }) return;
        asked = null;
        Screens.OpenBiaocheRobFace(id);
    }

    public void ZUpdate()
    {
        RefreshUpdateBtnCdTime();
        RefreshOwnBiaocheState();
        foreach (var row in bcItem2dList) row.UpdateItem();
        for (var i = 0; i < bcItem3dList.Count; i++)
        {
            bcItem3dList[i].UpdateItem();
            bcItem3dList[i].RaiseName(bcItem3dList, i);
        }
        if (Carts.biaocheList.Count < Carts.MAX_WITHSCREEN_NUM && Math.Abs(Now - curReqBiaocheListTime) >= Carts.UPDATE_LOOP_CD)
        {
            curReqBiaocheListTime = Now;
            MsgBiaoche.Instance.ReqBiaocheList();
        }
        if (Math.Abs(Now - curUpdateDoubleTipTime) >= UPDATE_DOUBLE_TIP_CD)
        {
            curUpdateDoubleTipTime = Now;
            BiaocheTransportFaceMdt.ShowDoubleTip(view.Label_doubleTip_txt, view.Sprite_up_sp);
        }
        var end = MapEnd - 2;
        view.right_Btn.Object.Active = MapX > -end;
        view.left_Btn.Object.Active = MapX < end;
    }

    void SetUpdateBtnState(bool isState)
    {
        JSUtil.SetButtonState(view.Button_update_go, isState);
        view.Label_updateTime_txt.Object.Active = !isState;
    }

    void RefreshUpdateBtnCdTime()
    {
        if (!view.Label_updateTime_txt.Object.Active) return;
        if (Carts.UpdateFunctionTime < 1)
        {
            SetUpdateBtnState(true);
            return;
        }
        if (Math.Abs(Now - curTime) >= 1) (curTime, Carts.UpdateFunctionTime) = (Now, Math.Max(0, Carts.UpdateFunctionTime - 1));
        view.Label_updateTime_txt.Text = $"{Carts.UpdateFunctionTime}s";
    }

    void RefreshOwnBiaocheState()
    {
        var own = Carts.Travelling;
        view.Label_time_txt.Text = own == null ? "" : Text(Texts.EscortTimeLeft, JSUtil.GetTime02((int)own.timing));
        view.Button_start_go.Get<Sprite>()!.SpriteName = own == null ? "fabiao01" : "fabiao01a";
        view.state_lb.Text = Text(own == null ? Idle : Travels);
        view.Obj_slider_uis.Object.Active = own != null;
        view.Obj_slider_uis.Value = own?.Progress ?? 1;
        view.Obj_thumb_go.Active = view.Obj_slider_uis.Value is >= 0.04f and <= 0.97f;
    }

    void OnClickStarBtn()
    {
        if (Carts.Travelling != null) Screens.OpenBiaocheMyInfoFace();
        else if (Carts.IsFullEscortTimes(1)) Screens.OpenBiaocheTransportFace();
    }

    void OnClickUpdateBtn()
    {
        isFromTop = true;
        MsgBiaoche.Instance.ReqBiaocheList();
        (Carts.UpdateFunctionTime, curTime) = (Carts.UPDATE_TIME_CD, Now);
        SetUpdateBtnState(false);
    }

    void SlideOut()
    {
        InOutState = true;
        SlideList();
        view.Button_out_go.Active = false;
    }

    void OnClickIntoBtn()
    {
        if (!InOutState)
        {
            SlideOut();
            return;
        }
        InOutState = false;
        SlideList();
        After(OutAgainAfter, () => view.Button_out_go.Active = true);
    }

    /// <summary>Out from the side that the window has now, or back behind it.</summary>
    void SlideList()
    {
        var slide = view.DartCarList_TP;
        slide.From = new(JSUtil.GetFitWidth() / 2f + ListHides.X, ListHides.Y, 0);
        slide.To = slide.From with { X = slide.From.X - ListWay };
        if (InOutState) slide.PlayForward();
        else slide.PlayReverse();
    }

    /// <summary>The window may have changed its shape, also while another screen was open.</summary>
    void Fit()
    {
        FitMap();
        SlideList();
        view.DartCarList_TP.FinishNow();
    }
}

[Template("UI/Escort/BiaocheMainFace")]
public sealed partial class BiaocheMainUIPanel : PanelBase
{
    [At("Sprite_biaocheListBg_go")] public TweenPosition DartCarList_TP;
}

/// <summary>A cart in the list at the side.</summary>
[Template("UI/Escort/BiaocheMainFace", "Obj_cartItem2d_go")]
public sealed partial class BiaocheItem2D : ItemBase
{
    [At("Obj_cart/Sprite_cart")] Sprite spriteCart;
    [At("Obj_cart/Sprite_quality")] Sprite sprite_quality;
    BiaocheUnit? data;

    public void Init(BiaocheUnit cart, Action<BiaocheUnit> tapped)
    {
        data = cart;
        mTransform!.Object.OnTap(() => tapped(cart));
        if (cart.cfg is { id: >= 1 and <= 5 } row)
        {
            spriteCart.SpriteName = $"yabiao_biaocheicon0{row.id}";
            sprite_quality.SpriteName = row.horse_quatily;
        }
        Label_name.Text = NameOf(cart);
        Label_power.Text = Text(Texts.EscortPower, JSUtil.NumToString(cart.playerID == Player.ID ? Player.Power : cart.playerPower, 1));
    }

    /// <summary>The player's own is green.</summary>
    internal static string NameOf(BiaocheUnit cart) =>
        cart.playerID == Player.ID ? JSUtil.GetGreenTxt(cart.playerName) : JSUtil.GetWhiteTxt(cart.playerName);

    public void UpdateItem()
    {
        if (data != null) Label_time.Text = Text(Texts.EscortTimeLeft, JSUtil.FormatMSTime((int)data.timing));
    }
}

/// <summary>A cart on the map.</summary>
[Template("UI/Escort/BiaocheMainFace", "Obj_cartItem3d_go")]
public sealed partial class BiaocheItem3D : ItemBase
{
    const float NameWidth = 170, NameHeight = 34;

    [At("Sprite_cart")] Sprite spriteBiaoche;
    [At("Label_name")] Label labelName;
    readonly CartPicture picture = new();
    BiaocheUnit? data;
    Transform? sTarge, eTarge;
    float namePlace;
    int nameRow;

    public void Init(BiaocheUnit cart, Action<BiaocheUnit> tapped, Transform starts, Transform ends)
    {
        (data, sTarge, eTarge) = (cart, starts, ends);
        mTransform!.Object.OnTap(() => tapped(cart));
        labelName.Text = BiaocheItem2D.NameOf(cart);
        picture.Show(spriteBiaoche, cart.cfg);
        UpdateItem();
    }

    public void UpdateItem()
    {
        if (data == null || sTarge.Alive() is not { } starts || eTarge.Alive() is not { } ends || data.moveStart >= starts.ChildCount
            || data.moveStart >= ends.ChildCount) return;
        var from = starts.LocalPosition + starts.Child((int)data.moveStart).LocalPosition;
        var to = ends.LocalPosition + ends.Child((int)data.moveStart).LocalPosition;
        mTransform!.LocalPosition = new(from.X + (to.X - from.X) * data.Progress, from.Y, 0);
    }

    /// <summary>Its name stands above those of the carts before it in the list that drive beside it.</summary>
    public void RaiseName(List<BiaocheItem3D> carts, int own)
    {
        if (namePlace == 0) namePlace = labelName.Transform.LocalPosition.Y;
        nameRow = 0;
        for (var i = 0; i < own; i++)
        {
            if (carts[i].nameRow != nameRow || !IsBeside(carts[i])) continue;
            nameRow++;
            i = -1;      // another one may stand in that row
        }
        labelName.Transform.LocalPosition = labelName.Transform.LocalPosition with { Y = namePlace + nameRow * NameHeight };
    }

    bool IsBeside(BiaocheItem3D other)
    {
        var way = other.mTransform!.LocalPosition - mTransform!.LocalPosition;
        return way.Y == 0 && MathF.Abs(way.X) < NameWidth;
    }

    public override void OnDestroy()
    {
        picture.Clear();
        base.OnDestroy();
    }
}
