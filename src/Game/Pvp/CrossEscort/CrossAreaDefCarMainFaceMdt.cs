namespace Bannerhall.Game;

/// <summary>All carts between servers, on their roads and in a list, and the ways to send, rob and avenge one.</summary>
[Screen(PanelID.CrossAreaDefCarMain, "CrossAreaDefCarMainMdtFace")]
public sealed partial class CrossAreaDefCarMainFaceMdt : MediatorBase<CrossAreaDefCarMainUIPanel>, IZUpdate
{
    const int CartTries = 80090, RobTries = 80091, Help = 80110;
    const float ListWay = 500;
    const double BetweenLooks = 60;      // seconds

    readonly List<DefCarLineItem> defCarLineIist = [];
    readonly List<DefCarMoveItem> defCarMoveList = [];
    readonly Dictionary<string, int> tracks = [];
    bool isListOut;

    /// <summary>The owner of the cart that was tapped last, until the server has told what lies on it.</summary>
    string? asked;

    public override int needPanelNum => 3;

    static CrossAreaDefCarData Carts => ZORUR.GameDataMgr.crossAreaDefCarData;

    public override void OnInit()
    {
        if (!IsBack) isListOut = false;
        view.startDefCar_sp.OnTap(Screens.OpenCrossAreaDefCarReadyMdtFace);
        view.carList_sp.OnTap(OnCarListClick);
        view.chat_sp.OnTap(static () => Screens.OpenLiaoTian(ChatTab.AllServers));
        view.team_sp.OnTap(static () => Screens.OpenTeamFace(0, 0));
        view.enemy_sp.OnTap(static () => Screens.OpenBuddyFace(BuddyFaceMdt.BuddyToggle.enemy));
        view.robLog_sp.OnTap(Screens.OpenCrossAreaDefCarLogMdtFace);
        view.help_sp.OnTap(static () => Screens.OpenHelpFace(Text(Texts.EscortRules), Text(Help)));
        view.defTimes_sp.OnTap(Carts.OfferCart);
        view.robTimes_sp.OnTap(static () => CrossAreaDefCarData.Offer(80118, Carts.BUY_ROB_COST, Request16023.Robberies));
        ZORUR.NotifyMgr.CreatNotifyTemplateMC(view.chat_sp.Object, 20, NotifyType.NT_CrossArea_Chat, 78, 16, 0);
        ZORUR.NotifyMgr.CreatNotifyTemplateMC(view.robLog_sp.Object, 20, NotifyType.NT_CrossArea_DefCar_RobLog, 78, 16, 0);
    }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        view.carList_pn.Depth = view.depth + 1;
        asked = null;
        While(open: GlobalGOMgr.ScreenResized, Fit);
        While(open: MsgCrossAreaDefCar.LookedAt, ResDefCarInfo);
        While(open: [MsgCrossAreaDefCar.Started, MsgCrossAreaDefCar.CartsTold, MsgCrossAreaDefCar.Entered, CrossAreaDefCarData.CartGone,
            MsgCrossAreaDefCar.CartTold], UpdateDefCarList);
        Fit();
        var told = ZAD.TimeMgr.serverTime;
        EachSecond(() =>
        {
            if (ZAD.TimeMgr.serverTime - told < BetweenLooks) return;
            told = ZAD.TimeMgr.serverTime;
            MsgCrossAreaDefCar.Instance.Req16010();      // some have arrived, and others set out
        });
    }

    public override void OnDestroy()
    {
        ItemBase.ClearItemBase(defCarLineIist);
        ItemBase.ClearItemBase(defCarMoveList);
    }

    /// <summary>Rows follow the carts by their places.</summary>
    void UpdateDefCarList()
    {
        var carts = Carts.GetDefCarList();
        for (var i = defCarLineIist.Count - 1; i >= carts.Count; i--)
        {
            defCarLineIist[i].OnDestroy();
            defCarMoveList[i].OnDestroy();
            defCarLineIist.RemoveAt(i);
            defCarMoveList.RemoveAt(i);
        }
        for (var i = 0; i < carts.Count; i++)
        {
            if (i == defCarLineIist.Count)
            {
                defCarLineIist.Add(AddRow<DefCarLineItem>(view.lineItem_go, view.Grid_biaocheList_grd.Object));
                defCarLineIist[i].mTransform!.Object.Name = $"cart_{i}";
                defCarMoveList.Add(AddRow<DefCarMoveItem>(view.moveItem_go, view.move_go));
            }
            defCarLineIist[i].Init(carts[i], OnClickCart);
            defCarMoveList[i].Init(carts[i], OnClickCart, view.starts_go.Transform, view.ends_go.Transform, TrackOf(carts[i], carts));
        }
        view.Grid_biaocheList_grd.Reposition();
        view.defTimes_txt.Text = $"{Text(CartTries)} {Carts.lastDefTimes}";
        view.robTimes_txt.Text = $"{Text(RobTries)} {Carts.lastRobTimes}";
        view.defTimes_sp.Object.Active = Carts.lastDefTimes == 0;
        view.robTimes_sp.Object.Active = Carts.lastRobTimes == 0;
    }

    void OnClickCart(DefCarUnit cart) => MsgCrossAreaDefCar.Instance.Req16015(asked = cart.roleIndex);

    void ResDefCarInfo()
    {
        if (Carts.GetDefCarUnit(Carts.curSeletCartID, isAssin: false) is not { } cart || cart.roleIndex != asked) return;
        (Carts.curSelectRoleIndex, asked) = (cart.roleIndex, null);
        Screens.OpenCrossAreaDefCarRobMdtFace(cart.cartID);
    }

    /// <summary>Carts that travel close behind each other go side by side, so that their names can be read. Each keeps to its track.</summary>
    /// <returns>-1, 0 or 1.</returns>
    int TrackOf(DefCarUnit cart, List<DefCarUnit> carts)
    {
        if (tracks.TryGetValue(cart.cartID, out var known)) return known;
        return tracks[cart.cartID] = Enumerable.Range(-1, 3).MaxBy(track => carts
            .Where(other => other.level == cart.level && tracks.TryGetValue(other.cartID, out var taken) && taken == track)
            .Select(other => Math.Abs((double)other.endTime - cart.endTime)).DefaultIfEmpty(double.MaxValue).Min());
    }

    public void ZUpdate()
    {
        foreach (var row in defCarLineIist) row.UpdateItem();
    }

    void OnCarListClick()
    {
        isListOut = !isListOut;
        SlideList();
    }

    /// <summary>Out from the side that the window has now, or back behind it.</summary>
    TweenPosition SlideList()
    {
        var slide = view.rightPart_go.GetOrAdd<TweenPosition>();
        var side = JSUtil.GetFitWidth() / 2f;
        (slide.Duration, slide.From, slide.To) = (0.5f, new(side, 0, 0), new(side - ListWay, 0, 0));
        if (isListOut) slide.PlayForward();
        else slide.PlayReverse();
        return slide;
    }

    /// <summary>The land is as high as the window. The cities keep their size and stay as far apart: the whole way is to be seen.</summary>
    void Fit()
    {
        var high = JSUtil.GetFitHeight() / (float)UiRoot.DesignHeight;
        view.land_go.Transform.LocalScale = new(high);
        foreach (var places in new[] { view.citys, view.starts_go, view.ends_go }) places.Transform.LocalScale = new(1, high, 1);
        foreach (var city in view.citys.Transform.Children) city.LocalScale = new(1, 1 / high, 1);
        SlideList().FinishNow();
        UpdateDefCarList();
    }
}

[Template("UI/CrossEscort/CrossAreaDefCarMain")]
public sealed partial class CrossAreaDefCarMainUIPanel : PanelBase;

/// <summary>A cart in the list at the side.</summary>
[Template("UI/CrossEscort/CrossAreaDefCarMain", "lineItem_go")]
public sealed partial class DefCarLineItem : ItemBase
{
    [At("Label_name")] Label labelName;
    [At("Label_power")] Label labelPower;
    [At("Label_time")] Label labelTime;
    [At("Sprite_cart")] Sprite spriteCart;
    DefCarUnit? data;

    public void Init(DefCarUnit cart, Action<DefCarUnit> tapped)
    {
        data = cart;
        mTransform!.Object.OnTap(() => tapped(cart));
        UpdateItem();
    }

    public void UpdateItem()
    {
        if (data == null) return;
        labelName.Text = data.ColouredName;
        labelTime.Text = Text(Texts.EscortTimeLeft, JSUtil.FormatMSTime((int)Math.Max(0, data.SecondsLeft)));
        labelPower.Text = Text(Texts.EscortPower, data.playerPower);
        spriteCart.SpriteName = data.cfg?.carMovePic ?? "";
    }
}

/// <summary>A cart on the road of its level.</summary>
[Template("UI/CrossEscort/CrossAreaDefCarMain", "moveItem_go")]
public sealed partial class DefCarMoveItem : ItemBase
{
    [At("icon_sp")] Sprite spriteDefCar;

    /// <summary>From here on it travels by itself, and reaches the end when its time is over.</summary>
    /// <param name="track">Which side of the road it keeps to: -1, 0 or 1.</param>
    public void Init(DefCarUnit cart, Action<DefCarUnit> tapped, Transform starts, Transform ends, int track)
    {
        const float trackWidth = 38;
        spriteDefCar.Object.OnTap(() => tapped(cart));
        name_txt.Text = cart.ColouredName;
        if (cart.cfg is not { times: > 0 } row || cart.level > starts.ChildCount || cart.level > ends.ChildCount) return;
        spriteDefCar.SpriteName = row.carMovePic;
        var road = mTransform!.Parent!;
        var (from, to) = (road.ToLocal(starts.Child((int)cart.level - 1).Position), road.ToLocal(ends.Child((int)cart.level - 1).Position));
        var (left, side) = ((float)Math.Clamp(cart.SecondsLeft, 0, row.times), new Vector3(0, track * trackWidth, 0));
        var way = mTransform.Object.GetOrAdd<TweenPosition>();
        (way.From, way.To, way.Duration) = (Vector3.Lerp(to, from, left / row.times) + side, to + side, left);
        way.Restart();
    }
}
