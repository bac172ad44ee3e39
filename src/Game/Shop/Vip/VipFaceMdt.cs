namespace Bannerhall.Game;

/// <summary>The player's VIP level with two pages below: what can be recharged, and what each level brings.</summary>
[Screen(PanelID.VipFace)]
public sealed partial class VipFaceMdt : MediatorBase<VipUIPanel>
{
    public const int Privileges = 0, Recharge = 1;

    const int GridX = -38;
    const int PageSound = 225;

    int _openWay;
    uint _lookVipLv;
    VipUnit? _curVip, _lookVip;
    readonly List<vip_reward> _rewardList = [];
    readonly List<vip_card> _cardList = [];

    public override int needPanelNum => 2;

    static VipData Vip => ZORUR.GameDataMgr.vipData;

    /// <param name="lookLv">The level to read about; 0 for the player's own.</param>
    public void SetData(int type, uint lookLv) => (_openWay, _lookVipLv) = (type, lookLv != 0 ? lookLv : Player.VipLevel);

    public override void OnInit()
    {
        _rewardList.Clear();
        _cardList.Clear();
        _rewardList.AddRange(ItemBase.Rows<vip_reward>(view.Grid_reward_grd.Object));
        _cardList.AddRange(ItemBase.Rows<vip_card>(view.RechargeGrid));
        for (var i = 0; i < _cardList.Count; i++) _cardList[i].index = i;
        view.Button_vip_go.OnTap(OnOpenVipPanel);
        view.Button_recharge_go.OnTap(OnOpenRechargePanel);
        view.Button_buy_go.OnTap(OnBuyVipRewards);
        view.Button_left_go.OnEachTap(() => Browse(-1));
        view.Button_right_go.OnEachTap(() => Browse(1));
        Listener.Of(view.Button_left_go).Sound = Listener.Of(view.Button_right_go).Sound = PageSound;
        view.Button_close_go.OnTap(Screens.CloseVipFace);
        // Without a channel there is nobody who could charge anything.
        view.Label_free_txt.Object.Active = !ZAD.PluginsSdkMgr.IsLoginClick;
    }

    public override void OnOpen()
    {
        view.Panel_des_pn.Depth = view.depth + 1;
        view.RechargeGrid.Transform.LocalPosition = view.RechargeGrid.Transform.LocalPosition with { X = GridX };
        While(open: MsgLogin.PlayerChanged, () =>
        {
            if (_openWay == Recharge) UpdatePanel();
            else ShowProgress();
        });
        While(open: MsgVip.Told, () =>
        {
            if (_openWay == Privileges) UpdateVipRewardBtnState();
        });
        // The answer may open the gifts for first recharges.
        While(open: MsgVip.RechargeAsked, static () =>
        {
            MsgVip.Instance.ReqFirstRecharge(0, 0);
            MsgActivity.Instance.ReqHuoQu();
        });
        While(open: MsgActivity.MonthCardTold, () =>
        {
            if (_openWay == Recharge) UpdatePanel();
        });
        MsgActivity.Instance.ReqHuoQu();      // which month cards run
        UpdatePanel();
    }

    /// <summary>Whoever lacks the gold for a gift bag is led to the other page.</summary>
    public override void OnAskedAgain() => UpdatePanel();

    public override void OnDestroy()
    {
        ItemBase.ClearItemBase(_cardList);
        ItemBase.ClearItemBase(_rewardList);
    }

    public void OnOpenVipPanel()
    {
        _lookVipLv = Math.Max(_lookVipLv, Player.VipLevel);      // a recharge may have raised it
        ShowPage(Privileges);
    }

    public void OnOpenRechargePanel() => ShowPage(Recharge);

    void ShowPage(int page)
    {
        _openWay = page;
        UpdatePanel();
    }

    void UpdatePanel()
    {
        _lookVip = Vip.GetVipUnit(GetVipLv(_lookVipLv));
        ShowProgress();
        var isRecharge = _openWay == Recharge;
        view.Button_vip_go.Active = view.Obj_recharge_go.Active = isRecharge;
        view.Button_recharge_go.Active = view.Obj_privilege_go.Active = !isRecharge;
        if (isRecharge) foreach (var card in _cardList) card.UpdateItem();
        else UpdataVipPanel();
    }

    void ShowProgress()
    {
        _curVip = Vip.GetVipUnit();
        if (_curVip is not { cfg: { } row }) return;
        var credit = Player.CreditGoldNum;
        var isHighest = _curVip.vipLv >= Vip.VIP_MAX_LV;
        view.Sprite_cur_lv_sp.Text = Text(Texts.VipLevel, row.vip_level);
        view.Obj_need_go.Active = !isHighest;
        view.Label_need_num_txt.Text = $"{row.vip_exp - (long)credit}";
        view.Label_next_lv_txt.Text = isHighest ? "" : Vip.GetVipUnit(_curVip.vipLv + 1)?.cfg?.vip_name ?? "";
        view.Slider_recharge_sdr.Value = isHighest ? 1 : credit / (float)Math.Max(1, row.vip_exp);
        view.Label_recharge_num_txt.Text = isHighest ? $"{credit}/MAX" : $"{credit}/{row.vip_exp}";
    }

    uint GetVipLv(long level) => (uint)Math.Clamp(level, 0, Vip.VIP_MAX_LV);
}

partial class FaceCenter
{
    /// <param name="type"><see cref="VipFaceMdt.Recharge"/> or <see cref="VipFaceMdt.Privileges"/>.</param>
    /// <param name="isChangeTog">The screen is open already and only turns its page.</param>
    /// <param name="lookVipLv">The level to read about; 0 for the player's own.</param>
    public void OpenVipFace(int type, bool isChangeTog, uint lookVipLv)
    {
        Ready(ref vipFaceMdt).SetData(type, lookVipLv);
        if (!isChangeTog) Open(ref vipFaceMdt);
        else if (type == VipFaceMdt.Recharge) vipFaceMdt.OnOpenRechargePanel();
        else if (type == VipFaceMdt.Privileges) vipFaceMdt.OnOpenVipPanel();
    }
}
