namespace Bannerhall.Game;

// Chips of any hero become chips of one.
partial class ExchangeUIFaceMdt
{
    InstanceIconItem Ins_left_inicon, Ins_right_inicon;

    /// <summary>False from an exchange until its effects have passed.</summary>
    bool isChangeChipPlayFinish = true;
    bool isBagAwaited;

    /// <summary>Exchanged since the pop-up opened.</summary>
    int changedChipNum;
    uint _changeChipNum;
    bool isSliderSet;      // by code, not by the player

    /// <summary>How many are to be exchanged.</summary>
    public uint ChangeChipNum
    {
        get => _changeChipNum;
        private set
        {
            var most = (uint)ExchangeMaxNum;
            _changeChipNum = Math.Clamp(value, Math.Min(1, most), most);
            view.Label_num_txt.Text = $"{_changeChipNum}/{most}";
            JSUtil.SetButtonState(view.Button_change_go, _changeChipNum != 0);
        }
    }

    static JSCExchangeCfg? ExchangeRow => CfgMgr.Instance.GetExchangeCfg(Asked.ExchangeID);

    int ExchangeMaxNum
    {
        get
        {
            var held = (int)Bag.GetPropUnitCount((uint)(ExchangeRow?.needItemID_1 ?? 0));
            return Asked.MaxPropNum == -1 ? held : Math.Max(0, Math.Min(Asked.MaxPropNum - changedChipNum, held));
        }
    }

    void PrepareChips()
    {
        (Ins_left_inicon, Ins_right_inicon) = (new InstanceIconItem(view.Ins_left_inicon, IconType.Icon_goods),
            new InstanceIconItem(view.Ins_right_inicon, IconType.Icon_goods));
        view.Button_min_go.OnEachTap(() => Choose(Math.Max(_changeChipNum, 1) - 1));
        view.Button_max_go.OnEachTap(() => Choose(_changeChipNum + 1));
        view.Button_change_go.OnTap(OnExchangeChip);
        view.Slider_chipNum_uis.Changed.Add(bar =>
        {
            if (!isSliderSet) ChangeChipNum = (uint)(bar.Value * ExchangeMaxNum);
        });
    }

    void Choose(uint count)
    {
        ChangeChipNum = count;
        isSliderSet = true;
        view.Slider_chipNum_uis.Value = _changeChipNum > 0 ? _changeChipNum / (float)ExchangeMaxNum : 0;
        isSliderSet = false;
    }

    void UpdateToHeroChip()
    {
        isChangeChipPlayFinish = true;
        if (ExchangeRow is { } row)
        {
            Show(Ins_left_inicon, row.needItemID_1);
            Show(Ins_right_inicon, row.itemID);
        }
        else EDebug.LogError("exchangeID为0!");
        Choose(1);

        static void Show(InstanceIconItem slot, int item) => slot.SetIconType(item, (UI_Icon _) => slot.GoodsIcon!.SetGoodNum());
    }

    void OnExchangeChip()
    {
        if (!isChangeChipPlayFinish || _changeChipNum == 0) return;
        (isChangeChipPlayFinish, isBagAwaited) = (false, true);
        MsgProp.Instance.ReqExchange((uint)Asked.ExchangeID, _changeChipNum, 0);
    }

    void ResChangeChip(int _, int count) => changedChipNum += count;

    /// <summary>The chips fly over, then the counts are drawn anew.</summary>
    void PushPropRefresh()
    {
        const float Arrow = 1, Arrival = 1.5f, End = 2.5f;
        if (isChangeChipPlayFinish)      // the bag has changed by something else
        {
            var chosen = _changeChipNum;
            UpdateToHeroChip();
            Choose(chosen);
        }
        if (!isBagAwaited) return;
        isBagAwaited = false;
        view.suipian_zhuanhuan1_ps.Restart();
        After(Arrow, view.ui_jiantou_ps.Restart);
        After(Arrival, view.suipian_zhuanhuan2_ps.Restart);
        After(End, UpdateToHeroChip);
    }
}
