using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Treasures and their chips: what is missing can be taken from others, what is complete put together.</summary>
[Screen(PanelID.RobFace)]
public sealed partial class RobFaceMdt : MediatorBase<RobUIPanel>, IZUpdate
{
    const int NotComplete = 6057, InTruce = 6020, NoTruce = 6021;
    const int Composed = 256, OneKey = -1;
    const int FewestChips = 3;
    const float BesideTime = -90;

    readonly List<RobBaoWuItem> robBaoWuItems = [];
    readonly List<int> notIds = [];
    List<List<RobChipSlot>> rings = [];
    JSCItemCfg? currItemCfg;
    JSCExchangeCfg? exchangeCfg;
    int itemSelectId, exchanged, shownTruce;
    bool isFull = true, isCanBackUp = true;
    InstanceIconItem InsIcon = null!;

    /// <summary>From the tap until the treasure has ceased to shine.</summary>
    bool IsComposing => !isCanBackUp || view.UIEffect_go.Active;

    public override int needPanelNum => 4;
    public override bool CanClosePanle => isCanBackUp;

    static RobData Data => ZORUR.GameDataMgr.robData;

    public override void OnInit()
    {
        rings = [.. view.Rings.Select((ring, i) =>
            ring.Transform.Children.Select((place, k) => MakeSlot(place.Object, $"Item{i + FewestChips}_{k + 1}_sp")).ToList())];
        view.Button_log_go.OnTap(Screens.OpenRobLogFace);
        view.Button_nonWar_go.OnTap(Screens.OpenRobNonWarFace);
        view.Button_recover_go.OnTap(static () =>
        {
            ZORUR.GameDataMgr.recoveryData.recoveryType = RecoveryData.RecoveryType.Treasure;
            Screens.OpenRecoveryFace();
        });
        view.Button_OnekeyRob_go.OnTap(OnClick_OnekeyRobBtn);
        view.Button_Compose_go.OnTap(OnClick_ComposeBtn);
        view.Item_compose_sp.OnTap(OpenItemInfo);
        view.Sprite_Bace_sp.OnTap(() =>
        {
            view.ItemTip_pn.Object.Active = false;
            InitBaoWu();
        });
        InsIcon = new InstanceIconItem(view.InsIcon_inicon, IconType.Icon_goods);
        view.ButtonTainfu.OnTap(() => view.TalentInfo.Object.Active = true);
        view.Button_close_go.OnTap(() => view.TalentInfo.Object.Active = false);
        ZORUR.NotifyMgr.CreatNotifyTemplateOnBack(view.Button_log_go, 60, NotifyType.NotifyTip_Rob_Log, 68, 34, 0);
    }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        shownTruce = -1;
        view.RobScrollView_pn.Depth = view.depth + 1;
        view.Effect_pn.Depth = view.depth + 2;
        (view.ItemTip_pn.Depth, view.TalentInfo.Depth) = (view.depth + 3, view.depth + 4);
        view.ItemTip_pn.Object.Active = view.TalentInfo.Object.Active = view.UIEffect_go.Active = false;
        view.xia_go.Get<TweenPosition>()!.Restart();
        isCanBackUp = true;
        Shine(false);
        ShowOneKey();
        While(open: MsgLogin.LevelReached, ShowOneKey);
        view.Button_OnekeyRob_go.Active = CfgMgr.Instance.GetFunctionCfg(Function.SnatchingAll) is not { isClose: 1 };
        While(open: MsgProp.TreasureComposed, ComposeBack);
        WhenRefused<Request10029>(() => isCanBackUp = true);
        While(open: MsgRob.LogPushed, () =>
        {
            Notify();
            Renew();
        });
        While(open: MsgRob.LogTold, Notify);
        While(open: MsgProp.StockChanged, Renew);
        While(open: RobFinishFaceMdt.Left, chip =>
        {
            itemSelectId = chip;
            InitBaoWu();
        });
        Notify();
        InitBaoWu();
    }

    public override void OnDestroy()
    {
        ItemBase.ClearItemBase(robBaoWuItems);
        InsIcon.Clear();
        rings = [];
    }

    RobChipSlot MakeSlot(SceneObject place, string name)
    {
        var slot = AddRow<RobChipSlot>(view.RobChipSlot, place);
        slot.mTransform!.Object.Name = name;
        return slot;
    }

    /// <summary>While it is locked, a tap tells from when on it isn't.</summary>
    void ShowOneKey() =>
        JSUtil.SetButtonState(view.Button_OnekeyRob_go, IsOpen(Function.SnatchingAll), isActiveCollider: true);

    static void Notify() => ZORUR.NotifyMgr.Notify(NotifyType.NotifyTip_Rob_Log, Data.NotifyTip_Log());

    /// <summary>Somebody may have gone elsewhere from the details: then this screen is gone, too.</summary>
    void BackFromDetails()
    {
        if (isOpen) InitBaoWu();
    }

    /// <summary>Not while a treasure is put together: its chips are gone, and another one would shine in its place.</summary>
    void Renew()
    {
        if (!IsComposing) InitBaoWu();
    }

    /// <summary>Lists the treasures again. The one that was chosen stays chosen; a chip stands for its treasure.</summary>
    public void InitBaoWu()
    {
        List<JSCItemCfg> treasures = [.. Data.GetRobItems().OrderByDescending(static row => row.item_type == (int)EQUIP_TYPE.ET_ROBEXP)
            .ThenByDescending(static row => row.level).ThenByDescending(static row => row.id)];
        if (treasures.Count == 0) return;
        var isNew = robBaoWuItems.Count == 0;
        Fill(robBaoWuItems, view.GridItem_grd, treasures, (row, treasure) => row.InitData(treasure, RefreshRobItems));
        if (isNew) view.RobScrollView_pn.Get<ScrollView>()?.ResetPosition();
        var chosen = CfgMgr.Instance.GetItemCfg(itemSelectId) is { type: (int)PROP_TYPE.PT_BAOWU_CHIP } chip ? chip.equip_id : itemSelectId;
        RefreshRobItems(treasures.Find(row => row.id == chosen) ?? treasures[0]);
    }

    void RefreshRobItems(JSCItemCfg treasure)
    {
        (currItemCfg, itemSelectId, isFull) = (treasure, treasure.id, true);
        notIds.Clear();
        foreach (var row in robBaoWuItems) row.SetChosen(row.itemCfg == treasure);
        view.Label_centerName_txt.Text = Bag.GetNameStr(treasure.name, treasure.level);
        view.centerType_sp.SpriteName = (EQUIP_TYPE)treasure.item_type switch
        {
            EQUIP_TYPE.ET_LEFT => "bwlx_jingong",
            EQUIP_TYPE.ET_RIGHT => "bwlx_fangyu",
            _ => "bwlx_jingyan"
        };
        (view.Item_compose_sp.SpriteName, view.Cur_Itembg_sp.SpriteName) = (treasure.icon, Bag.GetIconQuatily(treasure.level));
        ShowInfo(treasure);
        exchangeCfg = Data.GetExchangeCfg(treasure.id);
        if (exchangeCfg == null) return;
        for (var i = 0; i < rings.Count; i++) view.Rings[i].Active = i == exchangeCfg.needNum - FewestChips;
        if (rings.ElementAtOrDefault(exchangeCfg.needNum - FewestChips) is not { } slots) return;
        var chips = RobData.ChipsOf(exchangeCfg);
        for (var i = 0; i < slots.Count && i < chips.Count; i++)
        {
            var chip = chips[i].Item;
            var held = Bag.GetPropUnitCount((uint)chip);
            slots[i].Show(treasure, CfgMgr.Instance.GetItemCfg(chip)?.name ?? "", held,
                held > 0 ? () => LookAtChip(chip, treasure) : () => Screens.OpenRobOtherFace(chip));
            if (held > 0) continue;
            isFull = false;
            notIds.Add(chip);
        }
        JSUtil.SetButtonState(view.Button_Compose_go, isFull);
    }

    /// <summary>What only feeds other treasures has neither levels nor attributes to tell of.</summary>
    static void LookAtChip(int chip, JSCItemCfg treasure)
    {
        Say(Texts.ChipIsHeld);
        if (treasure.item_type != (int)EQUIP_TYPE.ET_ROBEXP) Screens.OpenRobChipInfoFace(CfgMgr.Instance.GetItemCfg(chip));
    }

    /// <summary>What it would give, as nobody has improved it yet.</summary>
    void ShowInfo(JSCItemCfg treasure)
    {
        var isFood = treasure.item_type == (int)EQUIP_TYPE.ET_ROBEXP;
        view.ItemInfo.Active = !isFood;
        view.ExpInfo.Active = isFood;
        view.LabelJianjie1.Text = view.LabelJianjie2.Text = treasure.descrip;
        var piece = new EquipUnit { id = (uint)treasure.id, refineLv = 0 };
        List<(string Key, string Value)> lines =
        [
            (Text(Texts.Strengthening), $"{piece.strengthenLv}/{EquipData.baowuStrengMaxLv}"), .. Gains(EquipData.GetStrengAtt(piece), 1),
            (Text(Texts.Refining), $"{piece.refineLv}"), .. Gains(EquipData.GetRefineAtt(piece), 2),
        ];
        for (var i = 0; i < view.Keys.Count; i++) (view.Keys[i].Text, view.Values[i].Text) = lines.ElementAtOrDefault(i);
        var talents = isFood ? [] : EquipData.GetAwakenAtt(piece);
        view.ButtonTainfu.Active = talents is [not "", not ""];
        if (view.ButtonTainfu.Active) (view.LabelTalentLevelText.Text, view.LabelTalentText.Text) = (talents[0], talents[1]);
    }

    static IEnumerable<(string, string)> Gains(IEnumerable<EquipAtt> all, int most) =>
        all.Where(static gain => gain.key != "").Take(most).Select(static gain => (gain.key, $"+{gain.value}"));

    /// <summary>What only feeds other treasures is explained here, all others have a screen of their own.</summary>
    void OpenItemInfo()
    {
        if (currItemCfg is not { } treasure) return;
        if (treasure.item_type == (int)EQUIP_TYPE.ET_ROBEXP)
        {
            view.ItemTip_pn.Object.Active = true;
            InsIcon.SetIconType((uint)treasure.id);
            (view.Lable_name_txt.Text, view.Info_txt.Text) = (Bag.GetNameStr(treasure.name, treasure.level), treasure.descrip);
        }
        else
            Screens.OpenEquipInfoFace((uint)treasure.id, closed: BackFromDetails);
    }

    void OnClick_OnekeyRobBtn()
    {
        if (!IsOpen(Function.SnatchingAll, isTip: true)) return;
        if (notIds.Count == 0) Say(Texts.ChipIsHeld);
        else if (Player.IsJingLiFulfil((uint)(Setting(Config.snatch_energy) * notIds.Count)))
            Screens.OpenRobFinishFace(OneKey, [.. notIds], isGuide: false);
    }

    void OnClick_ComposeBtn()
    {
        if (!isFull)
        {
            Say(NotComplete);
            return;
        }
        if (exchangeCfg == null || IsComposing) return;
        MsgProp.Instance.ReqExchange((uint)exchangeCfg.id, 1, 1);
        (isCanBackUp, exchanged) = (false, exchangeCfg.itemID);
    }

    void ComposeBack()
    {
        var made = CfgMgr.Instance.GetItemCfg(exchanged)!;      // without its chips it may have left the list by now
        view.UIEffect_go.Active = true;
        Shine(true);
        ZAD.SoundMgr.PlaySound(Composed);
        After(0.4f, () =>
        {
            isCanBackUp = true;
            if (made.item_type != (int)EQUIP_TYPE.ET_ROBEXP) Screens.OpenRobCompoundFace(made);
            else Prizes.Show([((uint)made.id, 1u)]);      // there is nothing to look at in what only feeds others
        });
        After(2, () =>
        {
            view.UIEffect_go.Active = false;
            Shine(false);
            InitBaoWu();
        });
    }

    void Shine(bool isOn)
    {
        foreach (var slot in rings.SelectMany(static ring => ring)) slot.Shine(isOn);
    }

    public void ZUpdate()
    {
        var left = Math.Max(0, Data.GetCurProtectTime());
        if (left == shownTruce) return;
        shownTruce = left;
        (view.Label_timeTip_txt.Text, view.Label_nowar_txt.Text) = left < 1
            ? (Text(NoTruce), "")
            : (Text(InTruce), JSUtil.GetTime(left));
        view.Label_timeTip_txt.Transform.LocalPosition = view.Label_timeTip_txt.Transform.LocalPosition with { X = left < 1 ? 0 : BesideTime };
    }

    /// <summary>The tutorial points at the first chip that is missing.</summary>
    public override Transform? GetGuideBtnTr(int type, uint itemID, string btnPath)
    {
        if (type != (int)ForceClickBtnType.RotFace) return null;
        foreach (var row in robBaoWuItems)
            if (notIds.Count == 0 && row is { itemCfg: { } treasure, mTransform.Object.Active: true }) RefreshRobItems(treasure);
        return rings.SelectMany(static ring => ring)
            .FirstOrDefault(static slot => slot is { IsMissing: true, mTransform.Object.ActiveInHierarchy: true })?.mTransform;
    }
}

[Template("UI/Rob/RobFace")]
public sealed partial class RobUIPanel : PanelBase
{
    [At] public SceneObject ButtonTainfu;
    [At] public Label Label_nowar_txt, Label_timeTip_txt, Label_centerName_txt, LabelJianjie1, LabelJianjie2, LabelTalentLevelText, LabelTalentText,
        Lable_name_txt, Info_txt;

    /// <summary>Places for three, four, five and six chips.</summary>
    [At("Obj_debris_go/rings")] public List<SceneObject> Rings;
    [At("ItemInfo/keys")] public List<Label> Keys;
    [At("ItemInfo/values")] public List<Label> Values;
}

/// <summary>A treasure of the list.</summary>
[Template(NAME)]
public sealed partial class RobBaoWuItem : ItemBase
{
    public const string NAME = "UI/RobUI/RobBaowuItem";

    [At(".")] Sprite itemIcon;
    [At("bg")] Sprite itemPinziIcon;
    [At] SceneObject select_sp, ready_sp;

    public JSCItemCfg? itemCfg { get; private set; }

    public void InitData(JSCItemCfg treasure, Action<JSCItemCfg> choose)
    {
        itemCfg = treasure;
        (itemIcon.SpriteName, itemPinziIcon.SpriteName) = (treasure.icon, Bag.GetIconQuatily(treasure.level));
        ready_sp.Active = ZORUR.GameDataMgr.robData.CanItemHeCheng(treasure);
        itemIcon.OnTap(() => choose(treasure));
    }

    public void SetChosen(bool isChosen) => select_sp.Active = isChosen;
}

/// <summary>A place for a chip round the treasure.</summary>
[Template("UI/Rob/RobFace", "RobChipSlot")]
public sealed partial class RobChipSlot : ItemBase
{
    [At("bg_sp/icon_sp")] Sprite icon;
    [At("bg_sp")] Sprite frame;
    [At("num_txt")] Label count;
    [At("Name_txt")] Label name;
    [At] SceneObject rob_txt;

    public void Shine(bool isOn) => effect_go.Active = isOn;

    public bool IsMissing { get; private set; }

    public void Show(JSCItemCfg treasure, string chip, uint held, Action tapped)
    {
        IsMissing = held == 0;
        (icon.SpriteName, frame.SpriteName, name.Text) = (treasure.icon, Bag.GetIconQuatily(treasure.level), chip);
        count.Text = held == 0 ? "" : held.ToString(CultureInfo.InvariantCulture);
        JSUtil.SetButtonState(frame.Object, !IsMissing, isActiveCollider: true);
        rob_txt.Active = IsMissing;      // grey, and yet the way in
        frame.OnTap(tapped);
    }
}
