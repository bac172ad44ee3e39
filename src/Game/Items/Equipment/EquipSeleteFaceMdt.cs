namespace Bannerhall.Game;

/// <summary>Chooses a piece for a hero's place, or treasures that are fed to another one.</summary>
[Screen(PanelID.EquipSeleteFace)]
public sealed partial class EquipSeleteFaceMdt : MediatorBase<EquipSeleteFaceView>
{
    public new enum OpenType { equip = 1, treasure = 2 }

    ListRows<EquipItem> pieces;
    ListRows<TreasureItem> treasures;
    List<EquipPutUnit> cells = [];
    List<EquipUnit> food = [];

    /// <summary>Pieces that others wear are left out.</summary>
    bool isHidWearEquip;

    /// <summary>What the screen opens for.</summary>
    public static OpenType FaceType { get => Data.SelectsFor; set => Data.SelectsFor = value; }

    public override int needPanelNum => 4;

    static EquipData Data => ZORUR.GameDataMgr.equipData;

    public override void OnInit()
    {
        pieces = new(view.Grid_equip_go, (row, i) => row.Init(cells[i]));
        treasures = new(view.Grid_treasure_go, view.TreasueItem, (row, i) => row.Init(food[i], RefreshExp));
        view.Grid_equip_go.cullContent = false;      // pieces hang below their rows
        view.Button_Close_btn.OnTap(Screens.CloseEquipSeleteFace);
        view.Sprite_confirm_sp.OnTap(Screens.CloseEquipSeleteFace);
        view.hideBox_sp.OnTap(() =>
        {
            isHidWearEquip = !isHidWearEquip;
            UpdatePanel();
        });
    }

    public override void OnOpen()
    {
        view.Panel_equip_pn.Depth = view.Panel_treasure_pn.Depth = view.depth + 1;
        UpdatePanel();
    }

    public override void OnClose()
    {
        if (FaceType == OpenType.treasure && Screens.equipStrengthenFaceMdt is { isOpen: true } workshop) workshop.UpdatePanel();
    }

    public void UpdatePanel()
    {
        var isTreasure = FaceType == OpenType.treasure;
        view.Obj_equip_go.Active = !isTreasure;
        view.Obj_treasure_go.Active = isTreasure;
        view.hideCheck_sp.Object.Active = isHidWearEquip;
        if (isTreasure)
        {
            treasures.Show((food = Data.GetEatableList(Data.CurSeleteEquipId)).Count);
            view.no_food_txt.Object.Active = food.Count == 0;
            RefreshExp();
        }
        else
        {
            cells = GetEquipPutList();
            pieces.Show(cells.Count);
        }
    }

    /// <summary>What lies about, then what others wear, each from a new line on. Who has nothing to spare is told what to look for.</summary>
    public List<EquipPutUnit> GetEquipPutList()
    {
        var (spare, worn) = (Data.GetEnablePutList(), Data.GetHavePutList(Roster.CurSeleteHeroId));
        var hasNoWorn = !isHidWearEquip && worn.Count == 0;      // the heading stands there all the same
        List<EquipPutUnit> list = [];
        if (spare.Count == 0)
            list.Add(new()
            {
                piece = new EquipUnit { id = Data.GetRecommendedEquipment(), refineLv = 0 }, moveTimes = 1,
                isUpRecommend = true, isDownNoPut = true, isDownHavePut = hasNoWorn,
            });
        var last = (spare.Count - 1) / 2 * 2;      // begins the last line
        list.AddRange(spare.Select((piece, i) => new EquipPutUnit
        {
            piece = piece, moveTimes = 1, isUpNoPut = i == 0, isDownHavePut = hasNoWorn && i == last
        }));
        if (list.Count % 2 != 0) list.Add(new());
        var headings = spare.Count == 0 ? 3 : 2;
        if (!isHidWearEquip) list.AddRange(worn.Select((piece, i) => new EquipPutUnit { piece = piece, moveTimes = headings, isUpHavePut = i == 0 }));
        return list;
    }

    void RefreshExp()
    {
        const int Gained = 2073, Missing = 2090;
        view.Lable_AddExp_txt.Text = Text(Gained, Data.GetTreasureAddEXP());
        view.Lable_UpgradeExp_txt.Text = Data.GetEquipUnit(Data.CurSeleteEquipId) is { } fed
            ? Text(Missing, Math.Max(0, fed.strengNeenGold - (long)fed.strengthenCurExp))
            : "";
    }

    /// <summary>For the tutorial: the row of a spare piece, or its button.</summary>
    public override Transform? GetGuideBtnTr(int type, uint itemID, string btnPath)
    {
        const int PieceToWear = 10;
        var spare = Data.GetEnablePutList();
        var at = type == PieceToWear ? spare.FindIndex(piece => piece.id == itemID) : -1;
        if (at < 0) return null;
        var row = view.Grid_equip_go.zhiDing(at - 1, spare.Count);
        if (row == null || btnPath == "") return row;
        var button = row.Object.Find(btnPath)?.Transform;
        if (button == null) EDebug.Log("新手引导--获取装备或宝物在装备选择界面的动态按钮路径---即param3错误");
        return button;
    }
}

/// <summary>A cell of the list of pieces for a hero, which has two to a line and a heading above each sort.</summary>
public sealed class EquipPutUnit
{
    /// <summary>Null where a line is not full.</summary>
    public EquipUnit? piece;

    /// <summary>Headings above and below the cell: of what is only recommended, of pieces that lie about, and of those that others wear.</summary>
    public bool isUpRecommend, isUpNoPut, isUpHavePut, isDownNoPut, isDownHavePut;

    /// <summary>How many headings stand above it.</summary>
    public int moveTimes;

    public bool isHide => piece == null;
}

/// <summary>A treasure that could be fed to another one, ticked when it is chosen.</summary>
[Template("UI/EquipUI/EquipSeleteFace", "TreasueItem")]
public sealed partial class TreasureItem : IconRow
{
    const int Most = 4, AllTaken = 40010, Worth = 2071;

    [At] SceneObject Sprite_check;

    EquipUnit piece;
    Action changed;

    static EquipData Data => ZORUR.GameDataMgr.equipData;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(Icon, IconType.Icon_equip);
        viewGO.OnTap(OnCheck);
    }

    public void Init(EquipUnit treasure, Action changed)
    {
        (piece, this.changed) = (treasure, changed);
        icon.SetIconType(treasure.id);
        JSUtil.SetNameStr(Label_Name, treasure.config!.name, treasure.Quatily);
        Label_Info.Text = treasure.Describe;
        Label_Exp.Text = Text(Worth, Data.GetTreasureCost(Data.CurSeleteEquipId, treasure.id));
        Sprite_check.Active = Data.CurEatableTreasure.Contains(treasure.equipId);
    }

    void OnCheck()
    {
        var chosen = Data.CurEatableTreasure;
        if (!chosen.Remove(piece.equipId))
        {
            if (chosen.Count < Most) chosen.Add(piece.equipId);
            else Say(AllTaken);
        }
        Sprite_check.Active = chosen.Contains(piece.equipId);
        changed();
    }
}

[Template("UI/EquipUI/EquipSeleteFace")]
public partial class EquipSeleteUIPanel : PanelBase;

public sealed class EquipSeleteFaceView : EquipSeleteUIPanel;

partial class EquipData
{
    public EquipSeleteFaceMdt.OpenType SelectsFor = EquipSeleteFaceMdt.OpenType.equip;
}
