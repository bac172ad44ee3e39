using static Bannerhall.Game.EquipStrengthenFaceMdt.ShowType;

namespace Bannerhall.Game;

/// <summary>
/// The workshop: one piece of equipment or treasure, with a page for each way to improve it. It also shows an item that
/// the player doesn't own, on its first page only.
/// </summary>
[Screen(PanelID.EquipStrengthenFace, "EquipInfoFace")]
public sealed partial class EquipStrengthenFaceMdt : MediatorBase<EquipStrengthenUIPanel>, IZUpdate
{
    public static readonly GameEvent Closing = new(PanelEventID.EQUIPNEXTCLOSE);

    public enum ShowType { ST_info, ST_streng, ST_refine, ST_upstars, ST_gemstone }

    const float buttonCD = 1.2f;      // seconds between two improvements

    /// <summary>By <see cref="ShowType"/>.</summary>
    (Toggle Tab, NotifyItem? Hint)[] tabs = [];
    SceneObject[] actions = [];
    InstanceIconItem icon;
    NotifyItem autoAddHint;
    EquipUnit? _curEquipUnit;

    /// <summary>The item that is looked at without being owned; 0 for a piece of the player's.</summary>
    uint propID;
    bool isHavePutBtn, isNext;
    Action? closeCall;
    float CDtime;
    bool isButtonCD;

    /// <summary>The page that the screen opens with, or shows.</summary>
    public static ShowType curOpenType { get => Data.OpenPage; set => Data.OpenPage = value; }

    public override int needPanelNum => 2;

    static EquipData Data => ZORUR.GameDataMgr.equipData;
    bool IsOwned => propID == 0;

    /// <summary>A piece that the player owns.</summary>
    /// <param name="list">Where the arrows lead on to the next piece.</param>
    /// <param name="isWorn">It can be exchanged and taken off.</param>
    public void SetData(string piece, NextEquipType list, bool isWorn = false)
    {
        (Data.CurSeleteEquipId, Data.NextType) = (piece, list);
        (propID, isHavePutBtn, isNext) = (0, isWorn, list != NextEquipType.None);
    }

    /// <summary>An item as it is before anybody has improved it.</summary>
    /// <param name="closed">Happens once when the screen closes.</param>
    public void SetData(uint item, Action? closed = null)
    {
        (propID, isHavePutBtn, isNext) = (item, false, false);
        closeCall = closed ?? closeCall;
    }

    public override void OnInit()
    {
        icon = new InstanceIconItem(view.Ins_icon_go, IconType.Icon_equip);
        tabs =
        [
            (view.Toggle_info_tog, null), (view.Toggle_strengthen_tog, new NotifyItem(view.Streng_redHint_ny)),
            (view.Toggle_refine_tog, new NotifyItem(view.Refine_redHint_ny)),
            (view.Toggle_upstars_tog, new NotifyItem(view.Upstars_redHint_ny)), (view.Toggle_gemstone_tog, new NotifyItem(view.Gemstone_redHint_ny)),
        ];
        autoAddHint = new NotifyItem(view.AutoAdd_redHint_ny);
        for (var i = 0; i < tabs.Length; i++)
        {
            var page = (ShowType)i;
            tabs[i].Tab.Changed.Add(tab =>
            {
                if (tab.Value && page != curOpenType) ShowPage(page);
            });
        }
        view.Button_Close_btn.OnTap(Screens.CloseEquipStrengFace);
        view.Button_Left_btn.OnEachTap(() => Step(Data.GetLastIndex));
        view.Button_Right_btn.OnEachTap(() => Step(Data.GetNextIndex));
        view.Button_exchange_btn.OnTap(OnClickExchange);
        view.Button_unload_btn.OnTap(OnClickTakeOff);
        view.Access_bt.OnTap(AccessPath);
        view.dragScroll_dsv.Target = view.Panel_info_pn.Get<ScrollView>();
        InitEquipment();
        InitTreasures();
        InitGems();
        actions =
        [
            view.Button_one_btn, view.Button_max_btn, view.Button_refineone_btn, view.Button_refinemax_btn, view.Button_upstars_btn,
            view.Button_bw_streng_btn, view.Button_bw_refine_btn, view.OnekeyGemstone_btn.Object, view.ComposeGemstone_btn.Object,
        ];
    }

    public override void OnOpen()
    {
        view.Panel_info_pn.Depth = view.GemstoneBag_pn.Depth = view.depth + 1;
        UpdateWhileOpen(this);
        SetButtonNormal();
        While(open: MsgEquip.Strengthened, EquipStrengthen);
        While(open: MsgEquip.Refined, EquipRefine);
        While(open: MsgEquip.StarRaised, EquipUpstars);
        While(open: MsgEquip.TreasureStrengthened, BaoWuStrengthen);
        While(open: MsgEquip.TreasureRefined, BaoWuRefine);
        While(open: GemstoneInfoFaceMdt.Asked, SetButtonDisabled);
        While(open: [MsgEquip.GemSet, MsgEquip.GemTaken, MsgEquip.AllGemsSet, MsgEquip.GemComposed, MsgLogin.PlayerChanged,
            MsgProp.StockChanged, MsgEquip.StockChanged], UpdatePanel);
        ShowPage(curOpenType);
    }

    public override void OnClose()
    {
        var call = closeCall;
        closeCall = null;
        call?.Invoke();
        // it may have come from there
        if (_curEquipUnit is { } piece) EquipStrengMasterMdt._curTog = EquipStrengMasterMdt.PageOf(piece, isRefining: curOpenType != ST_streng);
        if (Screens.equipSeleteFaceMdt is not { isOpen: true })
        {
            Data.CurEatableTreasure.Clear();
            curOpenType = ST_info;
        }
        Closing.Raise();
    }

    public override void OnDestroy()
    {
        foreach (var (_, hint) in tabs) hint?.Clear();
        autoAddHint.Clear();
        ClearInfo();
        ClearGems();
        Data.CurEatableTreasure.Clear();
    }

    /// <summary>A moment after an improvement its buttons can be used again.</summary>
    public void ZUpdate()
    {
        if (!isButtonCD) return;
        CDtime += RunningGame.Current.Clock.Delta;
        if (CDtime >= buttonCD) SetButtonNormal();
    }

    public void UpdatePanel()
    {
        _curEquipUnit = IsOwned ? Data.GetEquipUnit(Data.CurSeleteEquipId) : new EquipUnit { id = propID, refineLv = 0 };
        if (_curEquipUnit is not { config: not null } piece)      // used up, or exchanged
        {
            Screens.CloseEquipStrengFace();
            return;
        }
        if (!CanShow(curOpenType, piece)) curOpenType = ST_info;
        ShowTabs(piece);
        ShowSummary(piece);
        var (page, isTreasure) = (curOpenType, piece.IsTreasure);
        view.Obj_Info_go.Active = page == ST_info;
        view.Obj_strengthen_go.Active = page == ST_streng && !isTreasure;
        view.Obj_refine_go.Active = page == ST_refine && !isTreasure;
        view.Obj_upstars_go.Active = page == ST_upstars;
        view.Obj_Gemstone_go.Active = page == ST_gemstone;
        view.Obj_baowuStreng_go.Active = page == ST_streng && isTreasure;
        view.Obj_baowuRefine_go.Active = page == ST_refine && isTreasure;
        Action<EquipUnit> show = (page, isTreasure) switch
        {
            (ST_streng, false) => UpdateEquipStrengPanel,
            (ST_refine, false) => UpdateEquipRefinePanel,
            (ST_upstars, _) => UpdateEquipUpstarsPanel,
            (ST_gemstone, _) => UpdateEquipGemstonePanel,
            (ST_streng, true) => UpdateBaowuStrengPanel,
            (ST_refine, true) => UpdateBaowuRefinePanel,
            _ => SetInfo,
        };
        show(piece);
        ShowLimits();
    }

    void ShowPage(ShowType page)
    {
        curOpenType = page;
        view.shine.Active = false;
        UpdatePanel();
        view.Panel_info_pn.Get<ScrollView>()?.ResetPosition();
    }

    bool CanShow(ShowType page, EquipUnit piece) => page switch
    {
        ST_info => true,
        ST_upstars => IsOwned && piece.isHaveUpstars(),
        ST_gemstone => IsOwned && piece.isHaveGemstone(),
        _ => IsOwned && piece.EquipType != EQUIP_TYPE.ET_ROBEXP,
    };

    void ShowTabs(EquipUnit piece)
    {
        bool[] hints = !IsOwned ? new bool[tabs.Length] : piece.IsTreasure
            ? [false, Data.isTreasureStrengRedHint(piece.equipId), Data.isTreasureRefineRedHint(piece.equipId), false, false]
            : [false, Data.isEquipStrengthenRedHint(piece.equipId), Data.isEquipRefineRedHint(piece.equipId), Data.isEquipUpstarsRedHint(piece.equipId),
            Data.isEquipGemstoneRedHint(piece, isTips: false)];
        for (var i = 0; i < tabs.Length; i++)
        {
            var tab = tabs[i].Tab.Object;
            tab.Active = !IsOwned || CanShow((ShowType)i, piece);
            JSUtil.SetToggleState(tab, tab.Get<BoxCollider>()!.Enabled = IsOwned || i == (int)ST_info);
            tabs[i].Hint?.SetShowState(hints[i]);
        }
        autoAddHint.SetShowState(IsOwned && piece is { IsTreasure: true, strengthenLv: < EquipData.baowuStrengMaxLv }
            && Data.isTreasureStrengAutoAddRedHint(piece.equipId));
        tabs[(int)curOpenType].Tab.SetQuietly(true);
        view.grid_go.Reposition();
    }

    /// <summary>The left side, which is the same on every page.</summary>
    void ShowSummary(EquipUnit piece)
    {
        const int Wearer = 70025;
        JSUtil.SetNameStr(view.Label_name_txt, piece.config!.name, piece.Quatily);
        icon.SetIconType(() =>
        {
            if (icon.EquipIcon is not { } shown) return;
            if (IsOwned) shown.Initialize(piece.equipId);
            else shown.Initialize(piece.id);
            shown.SetLevelState(IsOwned, IsOwned ? -1 : 0);
            shown.SetRefineLevelState(IsOwned, IsOwned ? -1 : 0);
        });
        view.Label_refine_txt.Text = $"{piece.config.quality}";
        view.Detail_txt.Text = piece.Describe;
        view.Belong_txt.Text = Roster.GetHeroUnit(piece.heroId) is { } hero ? $"{Text(Wearer)} {hero.name}" : "";
        view.Access_bt.Object.Active = curOpenType != ST_info;
        view.Info_Button_go.Active = curOpenType == ST_info && isHavePutBtn;
        view.exchange_red_ny.Active = isHavePutBtn && Data.isBetterEquipRedHint(piece.equipId);

        // The pages of stars and gems pass over pieces that can have none.
        var isPicky = curOpenType is ST_upstars or ST_gemstone;
        var list = isNext ? Data.NextList : [];
        var at = list.FindIndex(other => other.equipId == piece.equipId);
        view.Button_Left_btn.Object.Active = at > 0 && (!isPicky || Data.isCanLast(piece.equipId, (int)curOpenType));
        view.Button_Right_btn.Object.Active = list.Count > 1 && at < list.Count - 1 && (!isPicky || Data.isCanNext(piece.equipId, (int)curOpenType));
    }

    void SetLevel(int caption, uint level, long highest) =>
        (view.Label_streng_txt.Text, view.Label_strengLevel_txt.Text) = (Text(caption), $"{level}/{highest}");

    void Step(Func<string, bool, bool, string> next)
    {
        if (isButtonCD) return;
        Data.CurEatableTreasure.Clear();
        Data.CurSeleteEquipId = next(Data.CurSeleteEquipId, curOpenType == ST_upstars, curOpenType == ST_gemstone);
        ShowPage(curOpenType);
    }

    void OnClickExchange()
    {
        if (_curEquipUnit is not { } piece) return;
        Data.CurSeleteEquipType = piece.EquipType;
        EquipSeleteFaceMdt.FaceType = EquipSeleteFaceMdt.OpenType.equip;
        Screens.OpenEquipSeleteFace();
    }

    void OnClickTakeOff()
    {
        if (_curEquipUnit is not { heroId: not 0 } piece || Roster.GetHeroUnit(piece.heroId) is not { } hero) return;
        Data.ExpectChange(hero, piece);
        MsgEquip.Instance.ReqEquipTake(hero.id, piece.equipId);
        Screens.CloseEquipInfoFace();
    }

    /// <summary>Where the chips come from that make another one of the piece.</summary>
    void AccessPath()
    {
        const uint ToItsChip = 10000;      // from the id of a piece
        if (_curEquipUnit is not { id: var id }) return;
        if (CfgMgr.Instance.GetItemCfg((int)(id + ToItsChip)) is not { } chip) Screens.OpenPropGetwayFace(id, 1);
        else Screens.OpenPropGetwayFace(chip.id, CfgMgr.Instance.GetExchangeCfg(chip.exchangeID)?.needItemNum_1 ?? 1);
    }

    void SetButtonDisabled()
    {
        (isButtonCD, CDtime) = (true, 0);
        foreach (var action in actions) JSUtil.SetButtonState(action, isEnable: false);
    }

    void SetButtonNormal()
    {
        (isButtonCD, CDtime) = (false, 0);
        foreach (var action in actions) JSUtil.SetButtonState(action, isEnable: true);
        ShowLimits();
    }

    /// <summary>What has come to its end is grey, and still says why when it is tapped.</summary>
    void ShowLimits()
    {
        if (isButtonCD || _curEquipUnit is not { config: not null } piece) return;
        Limit(piece.IsTreasure || piece.strengthenLv < 2 * Player.Level, view.Button_one_btn, view.Button_max_btn);
        Limit(piece.isEquipCanRefine(), view.Button_refineone_btn, view.Button_refinemax_btn);
        Limit(piece.starsLv < EquipData.maxEquipStarsMax, view.Button_upstars_btn);
        Limit(piece.strengthenLv < EquipData.baowuStrengMaxLv, view.Button_bw_streng_btn);
        Limit(piece.refineLv < HighestRefining, view.Button_bw_refine_btn);

        static void Limit(bool canGoOn, params ReadOnlySpan<SceneObject> buttons)
        {
            foreach (var button in buttons) JSUtil.SetButtonState(button, canGoOn, isActiveCollider: true);
        }
    }

    void Shine()
    {
        view.shine.Active = true;
        view.shine.Burst();
    }

    static string Need(bool isMet, object text) => isMet ? $"{text}" : $"[ff6a50]{text}[-]";

    /// <summary>Names, values and gains, an attribute a line.</summary>
    static void Fill(List<EquipAtt> lines, Label names, Label values, Label? gains, bool isHighest)
    {
        names.Text = string.Join('\n', lines.Select(static line => line.key));
        values.Text = string.Join('\n', lines.Select(static line => line.value));
        if (gains != null) gains.Text = isHighest ? "" : string.Join('\n', lines.Select(static line => $"+{line.addValue}"));
    }

    static void SetStep(Label now, Label next, uint level, long highest)
    {
        now.Text = Text(Texts.EquipmentLevel, level);
        next.Text = level >= highest ? "MAX" : Text(Texts.EquipmentLevel, level + 1);
    }
}

partial class EquipData
{
    public EquipStrengthenFaceMdt.ShowType OpenPage;
}

partial class FaceCenter
{
    /// <summary>Opens with the piece, page and list that were chosen in <see cref="EquipData"/>.</summary>
    public void OpenEquipStrengFace()
    {
        var chosen = ZORUR.GameDataMgr.equipData;
        OpenEquipInfoFace(chosen.CurSeleteEquipId, chosen.NextType);
    }

    public void CloseEquipStrengFace() => Close(equipStrengthenFaceMdt);
}
