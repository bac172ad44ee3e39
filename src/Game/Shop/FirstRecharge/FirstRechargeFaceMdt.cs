namespace Bannerhall.Game;

public enum FirstRechargeType { six = 1, thirty, ninetyEight }

/// <summary>How the part of the day stands.</summary>
public enum FirstRechargeGiftType { recharge, receive, received, allReceived }

/// <summary>The three gifts for first recharges: each has a part for three days.</summary>
[Screen(PanelID.FirstRechargeFace)]
public sealed partial class FirstRechargeFaceMdt : MediatorBase<FirstRechargeUIPanel>
{
    const int FirstDay = 60406, RechargeAny = 60415, AllClaimed = 60416, Claimed = 60417, RechargeMore = 60418, TomorrowMore = 60419;
    const int LastDay = 3;
    const int RewardWidth = 170;
    const float FigureSize = 0.8f;

    static readonly string[] titles = ["bttxt_mengxinlibao", "bttxt_jingyinglibao", "bttxt_bafulibao"];

    List<InstanceIconItem> rwItemList = [];
    List<FirstRechargeTab> tabs = [];
    Statue figure = null!;
    FirstRechargeType curRechargeType = FirstRechargeType.six;
    FirstRechargeGiftType curGiftType;
    int curDay = 1;

    /// <summary>The next refresh chooses the gift.</summary>
    bool isFromVIPPanel;

    static VipData Vip => ZORUR.GameDataMgr.vipData;
    static FirstRechargeItem? Gift(FirstRechargeType type) => Vip.GetFirstRechargeList().ElementAtOrDefault((int)type - 1);

    /// <param name="type">Shows the gift that can be claimed.</param>
    /// <param name="index">The gift, from 1; 0 for the last one shown.</param>
    public void SetData(bool type, int index)
    {
        isFromVIPPanel = type;
        if (index != 0) curRechargeType = (FirstRechargeType)index;
    }

    public override void OnInit()
    {
        figure = new Statue(view.hero_fbx, view.stand_go);
        rwItemList = [.. view.Grid_reward_grd.Transform.Children.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
        view.Button_close_go.OnTap(Screens.CloseFirstRechargeFace);
        view.receive_sp.OnTap(() => MsgVip.Instance.ReqFirstRecharge((uint)curRechargeType, (uint)curDay));
        view.recharge_sp.OnTap(OnClickRechargeBtn);
        view.tip_sp.OnTap(() =>
        {
            view.UIEffect_go.Active = false;
            Screens.OpenFirstRechargeHelpFace();
        });
        tabs = ItemBase.Rows<FirstRechargeTab>(view.toggles_grd.Object);
        foreach (var (i, tab) in tabs.Index())
            tab.mTransform!.Object.OnTap(() =>
            {
                curRechargeType = (FirstRechargeType)(i + 1);
                UpdatePanel();
            });
    }

    public override void OnOpen()
    {
        view.hero_fbx.Bind(UIModelDisplayType.MDT_Heros);
        While(open: MsgVip.FirstGiftsTold, UpdatePanel);
        While(open: MsgVip.FirstGiftsPushed, UpdatePanel);
        While(open: TimeNotifyMgr.REFRESH_TIME_5, UpdatePanel);      // the server's news of the new day may come a moment before it begins here
        While(open: FirstRechargeHelpFaceMdt.Read, () => view.UIEffect_go.Active = true);
        MsgVip.Instance.ReqFirstRecharge(0, 0);
    }

    public override void OnClose()
    {
        figure.Hide();
        view.hero_fbx.UnBind();
    }

    public override void OnDestroy() => figure.Remove();

    public void UpdatePanel()
    {
        if (isFromVIPPanel) curRechargeType = (FirstRechargeType)Vip.GetReceiveFirstRecharegeGiftType();
        isFromVIPPanel = false;
        curDay = ReturnDay();
        GetGiftState(curDay);
        if (CfgMgr.Instance.GetFirstChargeActivityCfg((int)curRechargeType) is not { } row) return;
        var place = (int)curRechargeType - 1;
        view.title_sp.SpriteName = titles[place];
        for (var i = 0; i < tabs.Count; i++)
        {
            tabs[i].Show(CfgMgr.Instance.GetFirstChargeActivityCfg(i + 1), isChosen: i == place);
            view.UIEffect_go.Transform.Child(i).Object.Active = i == place;
        }
        view.sixTip_txt.Text = GetGiftTip(FirstRechargeType.six);
        view.thirty_txt.Text = GetGiftTip(FirstRechargeType.thirty);
        view.ninetyEight_txt.Text = GetGiftTip(FirstRechargeType.ninetyEight);
        view.receive_sp.Object.Active = view.button01_eff.Active = curGiftType == FirstRechargeGiftType.receive;
        view.recharge_sp.Object.Active = curGiftType == FirstRechargeGiftType.recharge;
        view.forbid_sp.Object.Active = curGiftType is FirstRechargeGiftType.received or FirstRechargeGiftType.allReceived;
        view.forbid_txt.Text = Text(curGiftType == FirstRechargeGiftType.received ? TomorrowMore : AllClaimed);
        (view.secondTitle_txt.Text, view.value_txt.Text) = (row.title_des, row.rewards_value);

        // What was claimed today makes room for a look at tomorrow.
        var day = curGiftType == FirstRechargeGiftType.received ? Math.Min(curDay + 1, LastDay) : curDay;
        var isEarned = Gift(curRechargeType) is { time: not 0 };
        (view.firstDay_txt.Object.Active, view.otherDay_txt.Object.Active) = (!isEarned, isEarned);
        (view.firstDay_txt.Text, view.curDay_txt.Text) = (Text(FirstDay), $"{day}");
        ShowRewards(rwItemList, day, (int)curRechargeType);
        ShowHero();
        var shown = rwItemList.Count(static slot => slot.mTransform!.Object.Active);
        var row0 = view.Grid_reward_grd.Transform;
        row0.LocalPosition = row0.LocalPosition with { X = -(shown - 1) * RewardWidth / 2f };
    }

    /// <summary>The hero whom the gift brings, whole or in chips.</summary>
    void ShowHero()
    {
        var hero = Enumerable.Range(0, rwItemList.Count).Select(place => CfgMgr.Instance.GetItemCfg((int)Vip.GetRewardId(place, 1, (int)curRechargeType)))
            .Select(static item => item == null ? null : CfgMgr.Instance.GetHerosCfg(item.hero_id)).FirstOrDefault(static hero => hero != null);
        view.stand_go.Active = view.hero_sp.Object.Active = hero != null;
        if (hero == null)
        {
            figure.Hide();
            return;
        }
        view.ground_sp.SpriteName = Roster.GroundOf(hero.country);
        view.hero_txt.Text = hero.name;
        figure.Stand(FigureSize, JSUtil.FormatVector3ByStr(hero.offsetRob).Y + 180);
        figure.Show(hero.icon);
    }

    /// <summary>The items of one part of a gift; places without one stay empty.</summary>
    internal static void ShowRewards(List<InstanceIconItem> slots, int day, int type)
    {
        for (var i = 0; i < slots.Count; i++)
        {
            var slot = slots[i];
            var (item, count) = (Vip.GetRewardId(i, day, type), Vip.GetRewardNum(i, day, type));
            slot.mTransform!.Object.Active = item != 0;
            if (item == 0) continue;
            slot.SetIconType((uint)item, _ =>
            {
                slot.GoodsIcon!.SetGoodNum((uint)count);
                slot.GoodsIcon.SetLiuGuangInAll(true);
                slot.GoodsIcon.SetTipsFace(true);
            });
        }
    }

    /// <summary>The part that is next, from 1; 0 while the gift isn't earned.</summary>
    public int ReturnDay()
    {
        if (Gift(curRechargeType) is not { time: not 0 } gift) return 0;
        if (gift.oneDay == 0) return 1;
        if (gift.secondDay != 0 && gift.thirdDay != 0) return LastDay;
        var claimed = gift.secondDay != 0 ? 2 : 1;
        return gift.Day >= claimed ? claimed + 1 : claimed;
    }

    public void GetGiftState(int day)
    {
        if (day == 0 || Gift(curRechargeType) is not { time: not 0 } gift) curGiftType = FirstRechargeGiftType.recharge;
        else if (day == LastDay) curGiftType = gift.thirdDay != 0 ? FirstRechargeGiftType.allReceived : FirstRechargeGiftType.receive;
        else curGiftType = (day == 1 ? gift.oneDay : gift.secondDay) != 0 ? FirstRechargeGiftType.received : FirstRechargeGiftType.receive;
    }

    /// <summary>What a gift still asks for, or how much of it was claimed.</summary>
    public string GetGiftTip(FirstRechargeType type)
    {
        var needed = CfgMgr.Instance.GetFirstChargeActivityCfg((int)type)?.activation_conditions ?? 0;
        if (Gift(FirstRechargeType.six) is not { time: not 0 }) return Text(RechargeAny, needed);
        var paid = (int)(Player.Recharge_acc / ShopRules.GoldPerYuan);
        if (type != FirstRechargeType.six && paid < needed) return Text(RechargeMore, needed - paid);
        var claimed = Gift(type) is { } gift ? gift.oneDay + gift.secondDay + gift.thirdDay : 0;
        return claimed == LastDay ? Text(AllClaimed) : Text(Claimed, claimed);
    }

    static void OnClickRechargeBtn()
    {
        if (ZORUR.UIMgr.isOpenFace(PanelID.VipFace)) Screens.CloseFirstRechargeFace();
        else Screens.OpenVipFace(VipFaceMdt.Recharge, false, 0);
    }
}

[Template("UI/Shop/FirstRechargeFace")]
public partial class FirstRechargeUIPanel : PanelBase
{
    [At("topPart/title_sp")] public Sprite title_sp;
    [At("UIEffect")] public SceneObject UIEffect_go;
    [At("UIEffect02/q_ui_mengxinlibao_anniu")] public SceneObject button01_eff;
}

/// <summary>The button of a gift: what to recharge for it, and its name. That of the gift shown stands higher than the others.</summary>
[Template("UI/Shop/FirstRechargeFace", "six_sp"), Template("UI/Shop/FirstRechargeFace", "thirty_sp"), Template("UI/Shop/FirstRechargeFace", "ninetyEight_sp")]
public sealed partial class FirstRechargeTab : ItemBase
{
    [At("tip_txt")] Label tier;
    [At("tip_txt/tip02_txt")] Label gift;
    [At(".")] Toggle button;
    [At(".")] TweenPosition rises;

    public void Show(JSCFirstChargeActivityCfg? row, bool isChosen)
    {
        if (row != null) (tier.Text, gift.Text) = (row.tiers_name, row.package_name);
        if (isChosen) button.SetQuietly(true);
        if (isChosen == rises.Transform.LocalPosition.Y > rises.From.Y) return;
        if (isChosen) rises.PlayForward();
        else rises.PlayReverse();
    }
}
