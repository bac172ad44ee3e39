namespace Bannerhall.Game;

/// <summary>
/// The bag: everything the player owns apart from heroes. The facade opens it with a group, which decides the tabs at
/// the left, and one of them.
/// </summary>
[Screen(PanelID.EquipFace)]
public sealed partial class EquipFaceMdt : MediatorBase<EquipFaceView>
{
    public enum EquipType { bag, equip, treatrue, diamond, godWeapon }
    public enum EquipFaceToggle { Prop, equip, baowu, Chip, Gemstone, Godequip, GodWeaponChip }

    const int Columns = 5, ItemSlots = 30, GemSlots = 25;

    /// <summary>By <see cref="EquipFaceToggle"/>.</summary>
    (Toggle Tab, SceneObject Page, SceneObject? Filters)[] pages = [];

    (Toggle Choice, int Value)[] filters = [];
    ListRows<BagItem> items;
    ListRows<OrnamentItem> gems;
    ListRows<EquipChipItem> chips, weaponChips;
    ListRows<GodEquipItem> weapons;
    ListRows<EquipItem> pieces, treasures;

    /// <summary>What the present tab lists.</summary>
    List<PropUnit> shown = [];
    List<EquipUnit> owned = [];

    /// <summary>Which places of the bag, or places of equipment, are listed.</summary>
    int filter = All;
    const int All = -1;

    /// <summary>Lists begin at their top, unless the player comes back from a screen above.</summary>
    bool isOpenedAnew = true;

    public EquipType _curEquipType_enum { get; private set; }
    public EquipFaceToggle FaceToggle { get; private set; } = EquipFaceToggle.equip;

    public override int needPanelNum => 7;

    static EquipData Gear => ZORUR.GameDataMgr.equipData;
    bool HasDetails => FaceToggle is EquipFaceToggle.Prop or EquipFaceToggle.Gemstone;

    public void setWhichEquipFace(EquipType type) => _curEquipType_enum = type;

    public void setData(EquipFaceToggle faceToggle) => (FaceToggle, isOpenedAnew) = (faceToggle, true);

    public override void OnInit()
    {
        pages =
        [
            (view.Toggle_Prop_tog, view.Obj_prop_chip_go, view.propType_obj),
            (view.Toggle_equip_tog, view.Obj_equip_go, view.equipType_obj),
            (view.Toggle_baowu_tog, view.Obj_baowu_go, view.treasureType_obj),
            (view.Toggle_equip_chip_tog, view.Obj_equip_chip_go, view.equipType_obj),
            (view.Toggle_shipin_tog, view.Obj_prop_shipin_go, view.Diamond_obj),
            (view.Toggle_GodWeapon_tog, view.Obj_godequip_go, null),
            (view.Toggle_GodWeaponChip_tog, view.Obj_godWeaponChip_go, null),
        ];
        for (var i = 0; i < pages.Length; i++)
        {
            var page = (EquipFaceToggle)i;
            pages[i].Tab.Changed.Add(tab =>
            {
                if (tab.Value) ShowPage(page, isKept: false);
            });
        }
        filters =
        [
            (view.Prop_all_tog, All), (view.Prop_consume_tog, (int)PROP_DIAMOND_TYPE.PT_CONSUME), (view.Prop_material_tog, (int)PROP_DIAMOND_TYPE.PT_MATERIAL),
            (view.Prop_other_tog, (int)PROP_DIAMOND_TYPE.PT_OTHER),
            (view.Diamond_all_tog, All), (view.Diamond_attack_tog, (int)PROP_DIAMOND_TYPE.DT_ATTACK), (view.Diamond_life_tog, (int)PROP_DIAMOND_TYPE.DT_LIFE),
            (view.Diamond_phyDF_tog, (int)PROP_DIAMOND_TYPE.DT_PHY_DEF), (view.Diamond_mgcDF_tog, (int)PROP_DIAMOND_TYPE.DT_MAG_DEF),
            (view.Diamond_other_tog, (int)PROP_DIAMOND_TYPE.DT_OTHER),
            (view.Equip_all_tog, All), (view.Equip_weapon_tog, (int)EQUIP_TYPE.ET_WEAPON), (view.Equip_helmet_tog, (int)EQUIP_TYPE.ET_HEAD),
            (view.Equip_armor_tog, (int)EQUIP_TYPE.ET_CHEST), (view.Equip_shoes_tog, (int)EQUIP_TYPE.ET_FOOT),
            (view.Treasure_all_tog, All), (view.Treasure_book_tog, (int)EQUIP_TYPE.ET_LEFT), (view.Treasure_ornament_tog, (int)EQUIP_TYPE.ET_RIGHT),
            (view.Treasure_exe_tog, (int)EQUIP_TYPE.ET_ROBEXP),
        ];
        foreach (var (choice, value) in filters)
            choice.Changed.Add(one =>
            {
                if (one.Value) Filter(value);
            });

        items = new(view.Grid_prop_go, view.BagItem, (cell, i) => cell.Init(i < shown.Count ? shown[i] : null));
        gems = new(view.Grid_shipin_go, view.BagItem, (cell, i) => cell.Init(i < shown.Count ? shown[i] : null));
        chips = new(view.Grid_equip_chip_go, view.EquipChipItem, (row, i) => row.Init(shown[i]));
        weaponChips = new(view.Grid_godWeaponChip_go, view.EquipChipItem, (row, i) => row.Init(shown[i]));
        weapons = new(view.Grid_godequip_go, view.GodEquipItem, (row, i) => row.Init(shown[i]));
        pieces = new(view.Grid_equip_go, (row, i) => row.Init(owned[i], EquipItem.OpenTheway.main_equip));
        treasures = new(view.Grid_baowu_go, (row, i) => row.Init(owned[i], EquipItem.OpenTheway.main_equip));
        icon = new InstanceIconItem(view.InsIcon_go, IconType.Icon_goods);
        view.BtnUsing.OnTap(OnClickUseBtn);
        view.Button_fenjie_btn.OnTap(static () => GiveBack(RecoveryData.RecoveryType.Equip));
        view.Button_chongsheng_btn.OnTap(static () => GiveBack(RecoveryData.RecoveryType.Treasure));
        ZORUR.NotifyMgr.CreatNotifyTemplateMC(view.Toggle_equip_chip_tog.Object, 20, NotifyType.NT_prop_chip_com, 86, 30, 0);
    }

    public override void OnOpen()
    {
        While(open: MsgProp.StockChanged, ShowStock);
        While(open: [MsgEquip.Received, MsgEquip.StockChanged], UpdatePanel);
        While(open: MsgProp.ChestOpened, ShowStock);
        While(open: MsgProp.DivineGearExchanged, ExchangeGodEquip);
        While(open: BagItem.Chosen, RefreshPropRightPart);
        While(open: UIMgr.CLOSE_PANEL, KeepChosen);      // or the cells that are scrolled in would mark what the window above had chosen
        // Nothing comes of it: the next change of the bag has another reason.
        WhenRefused<Request10005>(ForgetNews);
        WhenRefused<Request10029>(ForgetNews);
        WhenRefused<Request11059>(ForgetNews);
        While(open: Client.Disconnected, ForgetPiece);      // its news may be lost
        if (isOpenedAnew) filter = All;
        ShowPage(FaceToggle, isKept: !isOpenedAnew);
        isOpenedAnew = false;
        view.EquipRecovery_redHint_ny.Active = ZORUR.GameDataMgr.recoveryData.isRecoveryEquipRedHint();
    }

    public override void OnClose() => ForgetNews();

    void ShowPage(EquipFaceToggle page, bool isKept)
    {
        if (pages[(int)page].Filters != pages[(int)FaceToggle].Filters) filter = All;
        FaceToggle = page;
        _curEquipType_enum = page switch
        {
            EquipFaceToggle.Prop => EquipType.bag,
            EquipFaceToggle.Gemstone => EquipType.diamond,
            _ => _curEquipType_enum,
        };
        view.Bag_Panel.Active = _curEquipType_enum is EquipType.bag or EquipType.diamond;
        view.Equip_Panel.Active = _curEquipType_enum == EquipType.equip;
        view.Treasure_Panel.Active = _curEquipType_enum == EquipType.treatrue;
        view.GodWeapon_Panel.Active = _curEquipType_enum == EquipType.godWeapon;
        Screens.tileFaceMdt?.SetBackBtnText();
        var (tab, list, kinds) = pages[(int)page];
        foreach (var (_, other, row) in pages)
        {
            other.Active = other == list;
            if (row != null) row.Active = row == kinds;
        }
        tab.SetQuietly(true);
        view.PropDetail_pl.Active = HasDetails;

        foreach (var (choice, value) in filters)
            if (value == filter && choice.Object.ActiveInHierarchy) choice.SetQuietly(true);
        if (isKept) KeepChosen();
        ShowList(isKept);
        if (!isKept) RreshCurPropID();
        RefreshPropRightPart();
    }

    void Filter(int value)
    {
        filter = value;
        ShowList(isKept: false);
        RreshCurPropID();
        RefreshPropRightPart();
    }

    /// <param name="isKept">Stays where the player has scrolled to.</param>
    void ShowList(bool isKept)
    {
        var place = filter == All ? (int)PROP_DIAMOND_TYPE.ALL : filter;
        switch (FaceToggle)
        {
            case EquipFaceToggle.Prop:
                shown = Bag.GetPropItemList(place).FindAll(static item => ZORUR.GameDataMgr.moneyRewardData.Shows(item.id));
                items.Show(Math.Max(ItemSlots, shown.Count - shown.Count % Columns + Columns), isKept);
                break;
            case EquipFaceToggle.Gemstone:
                shown = Bag.GetGemstoneList(place);
                gems.Show(Math.Max(GemSlots, (shown.Count + Columns - 1) / Columns * Columns), isKept);
                break;
            case EquipFaceToggle.Chip:
                shown = filter == All ? Bag.GetEquipChipList() : Bag.GetEquipChipList(filter);
                chips.Show(shown.Count, isKept);
                break;
            case EquipFaceToggle.Godequip:
                shown = Bag.GetGodEquipList();
                weapons.Show(shown.Count, isKept);
                break;
            case EquipFaceToggle.GodWeaponChip:
                shown = Bag.GetGodWeaponChipList();
                weaponChips.Show(shown.Count, isKept);
                break;
            case EquipFaceToggle.equip:
                owned = filter == All ? Gear.GetEquipList() : Gear.GetEquipList(filter);
                pieces.Show(owned.Count, isKept);
                break;
            case EquipFaceToggle.baowu:
                owned = filter == All ? Gear.GetBaowuList() : Gear.GetBaowuList(filter);
                treasures.Show(owned.Count, isKept);
                break;
        }
        view.Empty_txt.Object.Active = !HasDetails && (FaceToggle is EquipFaceToggle.equip or EquipFaceToggle.baowu ? owned.Count : shown.Count) == 0;
    }

    void UpdatePanel()
    {
        KeepChosen();
        ShowList(isKept: true);
    }

    void ShowStock()
    {
        UpdatePanel();
        RefreshPropRightPart();
    }

    static void GiveBack(RecoveryData.RecoveryType kind)
    {
        if (IsOpen(Function.Recovery, isTip: true)) Screens.OpenRecoveryFace(kind);
    }

    /// <summary>Shows the piece of equipment that chips are being put together to.</summary>
    public void ExpectPiece()
    {
        IsPieceExpected = true;
        ZEventCenter.AddEventListener(MsgEquip.StockChanged, ExchangeProp);
    }

    void ForgetPiece()
    {
        ZEventCenter.RemoveEventListener(MsgEquip.StockChanged, ExchangeProp);
        IsPieceExpected = false;
    }

    /// <summary>Chips are being put together: the next piece waits until this one has been told.</summary>
    public bool IsPieceExpected { get; private set; }

    void ExchangeProp(string? gone, uint? item)
    {
        if (gone == null || item is not { } gained) return;      // another one is gone
        ForgetPiece();
        Prizes.Show([(gained, 1u)]);
    }

    /// <summary>A divine weapon was put together.</summary>
    void ExchangeGodEquip(int id, int _)
    {
        if (CfgMgr.Instance.GetExchangeCfg(id) is not { } row || ZORUR.GameDataMgr.godEquipData.GetGodEquipUnit(row.itemID) == null)
            return;
        Prizes.Show([((uint)row.itemID, 1u)]);
    }

    /// <summary>What a tutorial step points at is brought to the top.</summary>
    public override Transform? GetGuideBtnTr(int type, uint itemID, string btnPath)
    {
        var (page, name, list) = type switch
        {
            3 => (EquipFaceToggle.equip, "装备", view.Grid_equip_go),
            4 => (EquipFaceToggle.Chip, "碎片", view.Grid_equip_chip_go),
            5 => (EquipFaceToggle.baowu, "宝物", view.Grid_baowu_go),
            _ => default,
        };
        if (list == null) return Missing("获取任务的动态按钮类型错误或者界面ID---即param2或param1错误");
        if (FaceToggle != page)
        {
            EDebug.LogError($"请确保在{name}页签下");
            return null;
        }
        filter = All;      // it may not be among those that the player has chosen to see
        ShowPage(page, isKept: false);
        List<ItemUnit?> entries = page == EquipFaceToggle.Chip ? [.. shown] : [.. owned];
        var at = entries.IndexOf(page == EquipFaceToggle.Chip ? Bag.GetPropUnit(itemID) : Gear.GetEquipByIteamID(itemID));
        if (at < 0) return Missing("未找到指定ID的item");
        var row = list.zhiDing(at - 1, entries.Count);
        if (row == null || btnPath == "") return row;
        return row.Object.Find(btnPath)?.Transform ?? Missing(page == EquipFaceToggle.Chip ? "获取装备碎片的动态按钮路径---即param3错误" : "获取装备或宝物的动态按钮路径---即param3错误");

        static Transform? Missing(string why)
        {
            EDebug.LogError("新手引导--" + why);
            return null;
        }
    }
}

partial class FaceCenter
{
    public void OpenEquipFace(EquipFaceMdt.EquipType type, EquipFaceMdt.EquipFaceToggle faceToggle) => Open(ref equipFaceMdt, mdt =>
    {
        mdt.setWhichEquipFace(type);
        mdt.setData(type switch
        {
            EquipFaceMdt.EquipType.bag => EquipFaceMdt.EquipFaceToggle.Prop,
            EquipFaceMdt.EquipType.equip => EquipFaceMdt.EquipFaceToggle.equip,
            EquipFaceMdt.EquipType.treatrue => EquipFaceMdt.EquipFaceToggle.baowu,
            EquipFaceMdt.EquipType.godWeapon => EquipFaceMdt.EquipFaceToggle.Godequip,
            _ => faceToggle,
        });
    });
}
