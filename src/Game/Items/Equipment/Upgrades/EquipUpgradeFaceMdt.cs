namespace Bannerhall.Game;

/// <summary>Exchanges a piece for a better one: all exchanges at the left, what the chosen one takes and brings beside them.</summary>
[Screen(PanelID.EquipUpgradeFace)]
public sealed partial class EquipUpgradeFaceMdt : MediatorBase<EquipUpgradeFaceView>
{
    const float Folding = 0.5f;      // seconds until the last treasure is in or out
    const int Shop = 2, AboutEquipment = 40889, AboutTreasures = 40890;

    readonly List<EquipToggleItem> equipitemList = [], baowuitemList = [];
    InstanceIconItem beforIcon = new(), afterIcon = new();
    EquipUpgradeUnit? curUnit;

    /// <summary>The piece that would be handed in.</summary>
    string equipID = "";

    public override int needPanelNum => 2;

    static EquipUpgradeData Data => ZORUR.GameDataMgr.equipUpgradeData;

    public override void OnInit()
    {
        beforIcon = new InstanceIconItem(view.BeforeIcon_go, IconType.Icon_goods);
        afterIcon = new InstanceIconItem(view.AfterIcon_go, IconType.Icon_goods);
        if (Data.GetEquipUpgradeUnit(Data.curUpgradeID) == null) Data.curUpgradeID = Data.equipUpgradeList.FirstOrDefault()?.id ?? 0;
        view.Close_sp.OnTap(Screens.CloseEquipUpgradeFace);
        view.Help_go.OnTap(OnClickHelp);
        view.AfterIcon_btn.OnTap(OnClickHelp);
        view.Shop_go.OnTap(static () => Screens.OpenShopFace(Shop));
        view.Upgrade_go.OnTap(OnClickUpgrade);
        view.cream_btn.OnTap(() => Screens.OpenPropGetwayFace(curUnit?.cfg.needItemID_2 ?? 0));
        view.Toggle_equip_tog.OnTap(() =>
        {
            foreach (var row in equipitemList) row.Play();
            PlaceTreasures();
        });
        view.Toggle_Baowu_tog.OnTap(() =>
        {
            baowuitemList.ForEach(static row => row.Play());
            After(Folding, () => view.Toggle_pn.Get<ScrollView>()!.Reveal(view.Toggle_Baowu_tog.Object));      // the list may end elsewhere now
        });
        AddRows(ItemBase.TemplateOf<EquipToggleItem>(), Data.equipUpgradeList, view.Equip_grd.Object, equipitemList);
        AddRows(ItemBase.TemplateOf<EquipToggleItem>(), Data.baowuUpgradeList, view.Baowu_grd.Object, baowuitemList);
        PlaceTreasures();
        view.Toggle_Baowu_tog.Object.Get<TweenPosition>()!.FinishNow();
    }

    public override void OnOpen()
    {
        view.OnceEffect_go.Active = false;
        view.Toggle_pn.Depth = view.depth + 1;
        foreach (var entry in equipitemList.Concat(baowuitemList))      // whoever opens the screen may have chosen another one
        {
            entry.Mark();
            if (entry.IsChosen) view.Toggle_pn.Get<ScrollView>()!.Reveal(entry.mTransform!.Object);
        }
        UpdateFace();
        While(open: MsgEquip.Upgraded, Upgrade);
        WhenRefused<Request10065>(RestButtons);
        While(open: [MsgEquip.Received, MsgEquip.StockChanged, MsgLogin.PlayerChanged], UpdateFace);
    }

    public override void OnClose() => view.OnceEffect_go.Active = false;

    public override void OnDestroy()
    {
        ItemBase.ClearItemBase(equipitemList);
        ItemBase.ClearItemBase(baowuitemList);
    }

    void AddRows(SceneObject template, List<EquipUpgradeUnit> upgrades, SceneObject list, List<EquipToggleItem> rows)
    {
        foreach (var upgrade in upgrades)
        {
            var row = AddRow<EquipToggleItem>(template, list);
            row.Init(upgrade, rows.Count, UpdateFace);
            rows.Add(row);
        }
    }

    /// <summary>The treasures follow the equipment, and close up when that is folded in.</summary>
    void PlaceTreasures()
    {
        var way = view.Toggle_Baowu_tog.Object.Get<TweenPosition>()!;
        var head = view.Toggle_equip_tog.Transform.LocalPosition;
        var lines = equipitemList is [{ isOpen: true }, ..] ? equipitemList.Count + 1 : 1;
        (way.From, way.To) = (view.Toggle_Baowu_tog.Transform.LocalPosition, head with { Y = head.Y - lines * EquipToggleItem.Height });
        way.Duration = MathF.Abs(way.To.Y - way.From.Y) / EquipToggleItem.Speed;
        way.Restart();
    }

    void UpdateFace()
    {
        foreach (var entry in equipitemList.Concat(baowuitemList)) entry.UpdataRedPoint();
        view.EquipRedPoint_go.Active = Data.isEquipRedPoint();
        view.BaowuRedPoint_go.Active = Data.isBaowuRedPoint();
        curUnit = Data.GetEquipUpgradeUnit(Data.curUpgradeID);
        if (curUnit is not { cfg: var row } upgrade) return;
        equipID = EquipUpgradeData.GetEquipID(row.needItemID_1, upgrade.IsTreasure);
        ShowPiece(row.needItemID_1, view.BeforeAttName_txt, view.BeforeAtt_txt, "FCF4E4");
        ShowPiece(row.itemID, view.AfterAttName_txt, view.AfterAtt_txt, "00ff00");
        var owned = EquipUpgradeData.GetEquipNum(row.needItemID_1, upgrade.IsTreasure);
        view.curBeforeNum_lb.Text = Count(owned > 0, $"{owned}/1");
        beforIcon.SetIconType((uint)row.needItemID_1, (UI_Icon _) =>
        {
            beforIcon.GoodsIcon!.SetIconState(owned > 0);
            beforIcon.GoodsIcon.SetPropGetway(true);
        });
        afterIcon.SetIconType((uint)row.itemID);
        view.UpgradeInfo_txt.Text = Text(upgrade.IsTreasure ? AboutTreasures : AboutEquipment);

        var material = Bag.GetPropUnitInCfg((uint)row.needItemID_2, 0);
        var isEnough = Bag.IshavePropByNum(material.id, row.needItemNum_2);
        view.costPropName_txt.Text = $"{material.config?.name}:";
        view.costPropIcon01_sp.SpriteName = material.config?.largeIcon ?? "";
        JSUtil.SetHui(view.costPropIcon01_sp, isEnough);
        view.costProp01_txt.Text = Count(isEnough, $"{material.num}/{row.needItemNum_2}");
        var hasPrice = row.needItemID_3 != 0;
        view.costPropIcon02_sp.Object.Active = view.costProp02_txt.Object.Active = hasPrice;
        if (!hasPrice) return;
        view.costPropIcon02_sp.SpriteName = CfgMgr.Instance.GetItemCfg(row.needItemID_3)?.largeIcon ?? "";
        view.costProp02_txt.Text = Count(Bag.IsHavePropOrMoney(row.needItemID_3, row.needItemNum_3), $"{row.needItemNum_3}");
    }

    static string Count(bool isEnough, string text) => $"[{(isEnough ? "00ff00" : "ff0000")}]{text}[-]";

    /// <summary>A new piece of the item, with what it gives.</summary>
    static void ShowPiece(int item, Label name, Label attributes, string color)
    {
        var piece = new EquipUnit { id = (uint)item, refineLv = 0 };
        JSUtil.SetNameStr(name, piece.config?.name ?? "", piece.Quatily);
        attributes.Text = string.Concat(piece.attStrengList.Select(line => $"[EDDCBBFF]{line.key}:[-] [{color}]{line.value}[-]\n"));
    }

    void OnClickHelp()
    {
        if (curUnit != null) Screens.OpenEquipInfoFace((uint)curUnit.itemID);
    }

    void OnClickUpgrade()
    {
        if (AreButtonsResting || curUnit == null || !EquipUpgradeData.isCanUgrade(curUnit, isTip: true)) return;
        RestButtonsUntilAnswered();      // another tap would hand in a second piece before the first one is shown
        MsgEquip.Instance.ReqEquipUpgrade(curUnit.id, equipID);
    }

    void Upgrade()
    {
        view.OnceEffect_go.Active = false;
        view.OnceEffect_go.PlayAnew();
        After(MsgEquip.Forging, RestButtons);
        UpdateFace();
    }
}

/// <summary>One exchange in the list. It slides in under the head of its group and out again.</summary>
[Template(NAME)]
public sealed partial class EquipToggleItem : ItemBase
{
    public const string NAME = "UI/EquipUpgradeUI/EquipToggleItem";
    public const float Height = 85, Speed = 1200;      // units, and units a second

    [At("ToggleName")] Label name;
    [At] SceneObject redPoint;

    Toggle toggle;
    TweenPosition tp;
    BoxCollider box;
    EquipUpgradeUnit unit;
    uint delayID;

    /// <summary>Out, where it can be read and tapped.</summary>
    public bool isOpen { get; private set; } = true;

    static EquipUpgradeData Data => ZORUR.GameDataMgr.equipUpgradeData;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        (toggle, tp, box) = (viewGO.Get<Toggle>()!, viewGO.Get<TweenPosition>()!, viewGO.Get<BoxCollider>()!);
    }

    public void Init(EquipUpgradeUnit upgrade, int index, Action chosen)
    {
        unit = upgrade;
        name.Text = CfgMgr.Instance.GetItemCfg(upgrade.itemID)?.name ?? "";
        tp.To = new Vector3(0, -Height * index, 0);
        tp.Duration = (tp.From.Y - tp.To.Y) / Speed;
        tp.PlayForward();
        tp.FinishNow();
        Mark();
        toggle.Changed.Add(tab =>
        {
            if (!tab.Value) return;
            Data.curUpgradeID = unit.id;
            chosen();
        });
        UpdataRedPoint();
    }

    /// <summary>Shows whether it is the chosen one.</summary>
    public void Mark() => toggle.SetQuietly(IsChosen);

    public bool IsChosen => unit.id == Data.curUpgradeID;

    public void UpdataRedPoint() => redPoint.Active = EquipUpgradeData.isCanUgrade(unit);

    /// <summary>Slides in or out. Nothing that moves can be tapped.</summary>
    public void Play()
    {
        if (isOpen) tp.PlayReverse();
        else tp.PlayForward();
        isOpen = !isOpen;
        box.Enabled = false;
        BehaviourUtil.StopRoutine(delayID);
        delayID = BehaviourUtil.DelayCall(tp.Delay + tp.Duration, () => box.Enabled = true);
    }

    public override void OnDestroy()
    {
        BehaviourUtil.StopRoutine(delayID);
        base.OnDestroy();
    }
}

[Template("UI/EquipUpgradeUI/EquipUpgradeFace")]
public partial class EquipUpgradeUIPanel : PanelBase
{
    [At("BeforeIcon/curNum_lb")] public Label curBeforeNum_lb;
    [At("UpgradeEffect_go/ui_shenzhuanghecheng/yici")] public SceneObject OnceEffect_go;
}

public sealed class EquipUpgradeFaceView : EquipUpgradeUIPanel;
