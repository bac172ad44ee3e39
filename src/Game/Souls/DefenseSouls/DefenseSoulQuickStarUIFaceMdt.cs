namespace Bannerhall.Game;

/// <summary>Raises one free soul after another by a star.</summary>
[Screen(PanelID.DefenseSoulQuickStar, Field = "defenseSoulQuickStarFaceMdt")]
public sealed partial class DefenseSoulQuickStarUIFaceMdt : MediatorBase<DefenseSoulQuickStarUIPanel>
{
    const int ChooseOne = 80273, HasAllStars = 80276;
    const int Columns = 5, Cells = 30, AnyStars = -1;

    ListRows<DefSoulItem> rows;
    List<DefSoulUnit> shown = [];
    InstanceIconItem left_inicon, aim_inicon;
    SoulStarUp starUp;

    /// <summary>The soul that other screens are about: it comes back when this one closes.</summary>
    DefSoulUnit? oldDerSoulUnit;

    /// <summary>The soul whose materials are chosen.</summary>
    DefSoulUnit? curDefSoulUnit;

    /// <summary>While it is open the chosen soul is this screen's; those below keep showing theirs.</summary>
    public static bool HasChoice => ZORUR.UIMgr.isOpenFace(PanelID.DefenseSoulQuickStar);

    static DefSoulData Data => ZORUR.GameDataMgr.defSoulData;

    public override void OnInit()
    {
        rows = new(view.pack_wrap, view.DefSoulItem, (cell, i) => cell.InitQuickStar(i < shown.Count ? shown[i] : null));
        left_inicon = new InstanceIconItem(view.partLeft_uw, IconType.Icon_defSoul);
        aim_inicon = new InstanceIconItem(view.aim_sp, IconType.Icon_defSoul);
        starUp = new(view.material_grid.Object, view.EquipRefineItem, view.DefSoulMaterialItem);
        view.close_sp.OnTap(Screens.CloseDefenseSoulQuickStarUIFace);
        view.autoAdd_sp.OnTap(AddAutomatically);
        view.upStar_sp.OnTap(() =>
        {
            if (Chosen is { } soul) SoulStarUp.Ask(soul, isQuick: true);
            else Say(ChooseOne);
        });
        Toggle[] filters = [view.all_tog, view.zero_tog, view.one_tog, view.two_tog, view.three_tog, view.four_tog, view.five_tog];
        foreach (var (at, filter) in filters.Index())
            filter.Changed.Add(tab =>
            {
                if (!tab.Value) return;
                Data.CurSeleteQuickStarTog = at + AnyStars;
                Fill(isKept: false);
            });
    }

    DefSoulUnit? Chosen => Data._curDefSoulUnit is { HasAllStars: false } soul ? soul : null;

    public override void OnOpen()
    {
        view.pack_pn.Depth = view.depth + 1;
        (oldDerSoulUnit, curDefSoulUnit) = (Data._curDefSoulUnit, Data._curDefSoulUnit);
        While(open: DefSoulItem.MaterialChanged, UpdatePanel);
        While(open: MsgDefSoul.QuickStarsRaised, UpdatePanel);
        While(open: MsgProp.StockChanged, UpdatePanel);
        Data.CurSeleteQuickStarTog = AnyStars;
        view.all_tog.Value = true;
        UpdatePanel();
        Fill(isKept: false);
    }

    public override void OnClose()
    {
        Data.curSelectUpStarCostList.Clear();
        // It may have been used up meanwhile.
        Data._curDefSoulUnit = Data.GetDefSoulUnit(oldDerSoulUnit?.defSoulID);
        MsgDefSoul.ListTold.Raise();
    }

    void UpdatePanel()
    {
        if (Data._curDefSoulUnit != curDefSoulUnit) Data.curSelectUpStarCostList.Clear();
        curDefSoulUnit = Data._curDefSoulUnit;
        var soul = Chosen;
        view.needSelect_txt.Object.Active = soul == null;
        view.needSelect_txt.Text = Text(curDefSoulUnit == null ? ChooseOne : HasAllStars);
        view.select_go.Active = soul != null;
        if (soul == null) aim_inicon.Hide();
        else
        {
            left_inicon.SetIconType(() => left_inicon.DefSoulIcon?.Initialize(soul));
            aim_inicon.SetIconType(() => aim_inicon.DefSoulIcon?.Initialize(soul, more: 1));
            SoulStarUp.ShowPrice(soul, view.upStarCost_sp, view.upStarCost_txt);
            starUp.Show(soul);
        }
        Fill(isKept: true);
    }

    void Fill(bool isKept)
    {
        shown = Data.GetDefSoulByStarList(Data.CurSeleteQuickStarTog);
        rows.Show(Math.Max(Cells, (shown.Count + Columns - 1) / Columns * Columns), isKept);
    }

    void AddAutomatically()
    {
        if (Chosen is not { } soul)
        {
            Say(ChooseOne);
            return;
        }
        var (chosen, needed) = (Data.curSelectUpStarCostList, soul.nextStarCfg?.need_num ?? 0);
        var all = Data.GetDefSoulInWithoutDevelopAndSelfList(soul);
        List<DefSoulUnit> free = [.. all.Except(TeamNeeds.Missed(all, soul))];
        if (chosen.Count == needed || free.Count == 0)
        {
            if (chosen.Count == needed) Say(Texts.AllChosen);
            else TeamNeeds.SayNothing(all.Count > 0, Texts.TooFewSouls);
            return;
        }
        chosen.Clear();
        chosen.AddRange(free.Take(needed).Select(static food => food.defSoulID));
        UpdatePanel();
    }
}

[Template("UI/DefenseSoulUI/DefenseSoulQuickStar")]
public partial class DefenseSoulQuickStarUIPanel : PanelBase;
