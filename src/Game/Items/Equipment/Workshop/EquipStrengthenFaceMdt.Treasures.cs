namespace Bannerhall.Game;

// Treasures grow by being fed with others, and are refined with copies of themselves.
partial class EquipStrengthenFaceMdt
{
    const int MostFood = 4, HighestRefining = 20;

    readonly List<TreasureCostItem> treasureCostItems = [];
    InstanceIconItem[] refineCosts = [];

    void InitTreasures()
    {
        for (var i = 0; i < MostFood; i++) treasureCostItems.Add(AddRow<TreasureCostItem>(view.TreasureCostItem, view.food_grd.Object));
        view.food_grd.Reposition();
        refineCosts = [new(view.Ins_bwRefine_icon01_go, IconType.Icon_goods), new(view.Ins_bwRefine_icon02_go, IconType.Icon_equip)];
        view.Button_bw_add_btn.OnTap(OnClickAutoAdd);
        view.Button_bw_streng_btn.OnTap(OnClickBaowuStreng);
        view.Button_bw_refine_btn.OnTap(OnclickBaowuRefine);
        view.Ins_bwRefine_icon01_go.OnTap(() =>
        {
            if (_curEquipUnit?.treasureRefineCfg is { } row) FindMissing(row.costitem_1, row.cost_1, (int)Bag.GetPropUnitCount((uint)row.costitem_1));
        });
        view.Ins_bwRefine_icon02_go.OnTap(() =>
        {
            if (_curEquipUnit is { treasureRefineCfg: { } row } treasure) FindMissing(row.costitem_2, row.cost_2, Data.GetEquipNumOnRefine(treasure.equipId));
        });

        static void FindMissing(int item, int needed, int held)
        {
            if (held < needed) Screens.OpenPropGetwayFace(item, needed);
        }
    }

    void UpdateBaowuStrengPanel(EquipUnit treasure)
    {
        var isHighest = treasure.strengthenLv >= EquipData.baowuStrengMaxLv;
        var (exp, levels) = (Data.GetTreasureAddEXP(), Data.GetStrengAddLv(treasure.equipId));
        SetLevel(Texts.Strengthening, treasure.strengthenLv, EquipData.baowuStrengMaxLv);
        Fill(treasure.attStrengList, view.Label_bwStreng01_txt, view.Label_bwStreng02_txt, view.Label_bwStreng03_txt, isHighest);
        if (levels > 0) view.Label_bwStreng03_txt.Text = Data.TreasureStrengAddAtt;
        view.Label_bwStreng_txt.Text = $"Lv{treasure.strengthenLv}";
        view.Label_bwStrengAddLv_txt.Text = levels > 0 ? $"+{levels}" : "";
        view.Label_bwAddStrengExp_txt.Text = isHighest
            ? "MAX"
            : $"{treasure.strengthenCurExp}[ffe680]{(exp > 0 ? $"+{exp}" : "")}[-]/{treasure.strengNeenGold}";
        view.Sprite_bw_level_sp.FillAmount = isHighest ? 0 : (float)treasure.strengthenCurExp / treasure.strengNeenGold;
        view.Sprite_bw_addlevel_sp.FillAmount = isHighest ? 0 : Data.TreasureStrengAddBar;
        view.Label_bwStrengcost_txt.Text = Need(Player.Copper >= exp, exp);
        view.Label_baowuAwaken_txt.Text = EquipData.GetNextAwakenAtt(treasure);
        for (var i = 0; i < MostFood; i++) treasureCostItems[i].Init(treasure, Data.CurEatableTreasure.ElementAtOrDefault(i));
    }

    void UpdateBaowuRefinePanel(EquipUnit treasure)
    {
        SetLevel(Texts.Refining, treasure.refineLv, HighestRefining);
        SetStep(view.Label_bwRefinelevel01_txt, view.Label_bwRefinelevel02_txt, treasure.refineLv, HighestRefining);
        Fill(treasure.attRefineList, view.Label_bwRefine01_txt, view.Label_bwRefine02_txt, view.Label_bwRefine03_txt, treasure.refineLv >= HighestRefining);
        if (treasure.treasureRefineCfg is not { } row) return;
        var (held, copies) = (Bag.GetPropUnitCount((uint)row.costitem_1), Data.GetEquipNumOnRefine(treasure.equipId));
        ShowCost(refineCosts[0], view.Label_bw_refine01_txt, row.costitem_1, row.cost_1, $"{held}/{row.cost_1}", held >= row.cost_1);
        ShowCost(refineCosts[1], view.Label_bw_refine02_txt, row.costitem_2, row.cost_2, $"{copies}/{row.cost_2}", copies >= row.cost_2);
        if (CfgMgr.Instance.GetItemCfg(row.costitem_2) is { } copy) JSUtil.SetNameStr(view.Label_bwRefineName02_txt, copy.name, copy.level);
        view.refine_costs_grd.Reposition();
        view.Label_bw_refine_cost_txt.Text = Need(Player.Copper >= row.costgold, row.costgold);
    }

    void OnClickAutoAdd()
    {
        const int Highest = 40003, NoFood = 40009;
        if (isButtonCD || _curEquipUnit is not { } treasure) return;
        var food = Data.GetAutoList(treasure.equipId);
        if (treasure.strengthenLv >= EquipData.baowuStrengMaxLv || food.Count == 0)
        {
            if (treasure.strengthenLv >= EquipData.baowuStrengMaxLv) Say(Highest);
            else TeamNeeds.SayNothing(Data.GetEatableList(treasure.equipId).Count > 0, NoFood);
            return;
        }
        Data.CurEatableTreasure.Clear();
        Data.CurEatableTreasure.AddRange(food.Take(MostFood).Select(static piece => piece.equipId));
        UpdatePanel();
    }

    void OnClickBaowuStreng()
    {
        const int Highest = 40004, NothingChosen = 40001;
        if (isButtonCD || _curEquipUnit is not { } treasure) return;
        if (treasure.strengthenLv >= EquipData.baowuStrengMaxLv || Data.CurEatableTreasure.Count == 0)
        {
            Say(treasure.strengthenLv >= EquipData.baowuStrengMaxLv ? Highest : NothingChosen);
            return;
        }
        if (!Player.IsCopperFulfil((uint)Data.GetTreasureAddEXP())) return;
        TeamNeeds.AskFirst(TeamNeeds.Missed(Data.CurEatableTreasure.Select(Data.GetEquipUnit).OfType<EquipUnit>()).Select(static food => food.Name),
            () => Feed(treasure));
    }

    void Feed(EquipUnit treasure)
    {
        (Data.CurTreasureStrengLv, Data.CurEquipAwakenLv) = (treasure.strengthenLv, treasure.GetAwakenLevel);
        if (treasure.heroId != 0) Data.CurTreasureStrengMasterLv = Data.getTreasureStrengMaster(treasure.heroId);
        MsgEquip.Instance.ReqBaowuStrengthen(treasure.equipId, Data.CurEatableTreasure);
        Data.CurEatableTreasure.Clear();
        SetButtonDisabled();
    }

    void OnclickBaowuRefine()
    {
        const int Highest = 40003, TooFewCopies = 40005, TooLittle = 40002;
        if (isButtonCD || _curEquipUnit is not { treasureRefineCfg: { } row } treasure) return;
        var refusal = treasure.refineLv >= HighestRefining ? Highest : Data.GetEquipNumOnRefine(treasure.equipId) < row.cost_2 ? TooFewCopies
            : Bag.GetPropUnitCount((uint)row.costitem_1) < row.cost_1 ? TooLittle : 0;
        if (refusal != 0)
        {
            PropData.TellMissing(refusal, row.costitem_1);
            return;
        }
        if (Player.IsCopperFulfil((uint)row.costgold)) TeamNeeds.AskFirst(Data.MissedCopies(treasure, row.cost_2), () => RefineTreasure(treasure));
    }

    void RefineTreasure(EquipUnit treasure)
    {
        if (treasure.heroId != 0) Data.CurTreasureRefineMasterLv = Data.getTreasureRefineMaster(treasure.heroId);
        (Data.CurTreasureRefineLv, beforeRefining) = (treasure.refineLv, treasure.attRefineList);
        Data.CurEatableTreasure.Clear();
        MsgEquip.Instance.ReqBaowuRefine(treasure.equipId, Data.GetIDListOnRefine(treasure.equipId));
        SetButtonDisabled();
    }

    void BaoWuStrengthen()
    {
        UpdatePanel();
        Shine();
        if (_curEquipUnit is { } treasure && Data.addstrengthenLv != 0)
            ShowStrengthening(treasure, MasterKind.TreasureStreng, Data.CurTreasureStrengMasterLv,
                Data.getTreasureStrengMaster(treasure.heroId), 2042, step: 5, 2093);
    }

    void BaoWuRefine()
    {
        UpdatePanel();
        if (_curEquipUnit is not { } treasure || Data.addstrengthenLv < 1) return;
        Shine();
        ShowRefining(treasure, MasterKind.TreasureRefine, Data.CurTreasureRefineMasterLv, Data.getTreasureRefineMaster(treasure.heroId), 2043, 2094);
    }
}

/// <summary>A place for a treasure that will be fed to another one.</summary>
[Template("UI/EquipUI/EquipStrengthenFace", "TreasureCostItem")]
public sealed partial class TreasureCostItem : IconRow
{
    [At] SceneObject Ins_icon, RemoveBtn;

    EquipUnit? unit;
    string ID = "";

    static EquipData Data => ZORUR.GameDataMgr.equipData;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(Ins_icon, IconType.Icon_equip);
        AddBtn.OnTap(TreasureSelete);
        RemoveBtn.OnTap(() =>
        {
            Data.CurEatableTreasure.Remove(ID);
            Screens.equipStrengthenFaceMdt?.UpdatePanel();
        });
    }

    /// <param name="food">Null for a free place.</param>
    public void Init(EquipUnit treasure, string? food)
    {
        (unit, ID) = (treasure, food ?? "");
        var piece = Data.GetEquipUnit(food);
        Ins_icon.Active = RemoveBtn.Active = piece != null;
        if (piece != null) icon.SetIconType(piece.id);
    }

    void TreasureSelete()
    {
        const int Highest = 40003;
        if (unit is not { strengthenLv: < EquipData.baowuStrengMaxLv })
        {
            Say(Highest);
            return;
        }
        EquipSeleteFaceMdt.FaceType = EquipSeleteFaceMdt.OpenType.treasure;
        Screens.OpenEquipSeleteFace();
    }
}
