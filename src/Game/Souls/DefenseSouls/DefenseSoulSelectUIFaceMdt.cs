using static Bannerhall.Game.DefSoulPackSelectType;

namespace Bannerhall.Game;

/// <summary>Marks souls for what another screen will do with them. The marks stay where that screen looks for them.</summary>
[Screen(PanelID.DefenseSoulSelect, "DefenseSoulSelectUIMdtFace")]
public sealed partial class DefenseSoulSelectUIFaceMdt : MediatorBase<DefenseSoulSelectUIPanel>
{
    const int Choose = 80232, Chosen = 80274, RebirthReturns = 80226, ResolveReturns = 80227;

    ListRows<DefSoulSelectItem> rows;
    List<DefSoulUnit> shown = [];
    DefSoulPackSelectType curPackType;
    uint curStarLv;

    static DefSoulData Data => ZORUR.GameDataMgr.defSoulData;

    public void SetData(DefSoulPackSelectType purpose, uint stars = 0) => (curPackType, curStarLv) = (purpose, stars);

    public override void OnInit()
    {
        rows = new(view.select_wrap, view.selectItem_go, (row, i) => row.Init(shown[i], curPackType));
        foreach (var button in new[] { view.close_sp, view.materialSure_sp, view.reLifeOrResolveSure_sp })
            button.OnTap(Screens.CloseDefenseSoulSelectUIMdtFace);
        view.show_tog.Changed.Add(toggle =>
        {
            Data.isSelectShowDevelop = toggle.Value;
            Fill();
        });
    }

    public override void OnOpen()
    {
        view.select_pn.Depth = view.depth + 1;
        While(open: DefSoulSelectItem.Marked, UptdatePn);
        var isFurnace = curPackType is Reborn or Resolve;
        view.material_go.Active = !isFurnace;
        view.reLifeOrResolve_go.Active = isFurnace;
        view.reLifeOrResolveTip_txt.Text = Text(curPackType == Reborn ? RebirthReturns : ResolveReturns);
        view.show_tog.SetQuietly(Data.isSelectShowDevelop);
        Fill();
    }

    /// <summary>However it closes, who has opened it takes a new look at the marks.</summary>
    public override void OnClose()
    {
        foreach (var news in curPackType switch
        {
            Compose => (GameEvent[])[DefSoulComposeItem.MaterialChanged],
            UpStar or quickStar => [MsgDefSoul.StarRaised, DefSoulItem.MaterialChanged],
            _ => []
        })
            news.Raise();
        if (curPackType is Reborn or Resolve) Screens.recoveryFaceMdt?.RefreshFace();
    }

    void Fill()
    {
        rows.Show((shown = Data.GetDefSoulList(curPackType, curStarLv)).Count);
        view.empty_txt.Object.Active = shown.Count == 0;
        UptdatePn();
    }

    void UptdatePn()
    {
        var (marks, limit) = DefSoulSelectItem.MarksFor(curPackType);
        view.select_txt.Text = Text(Choose) + Text(Chosen, marks.Count, limit);
    }
}

/// <summary>A soul that can be marked.</summary>
[Template("UI/DefenseSoulUI/DefenseSoulSelect", "selectItem_go")]
public sealed partial class DefSoulSelectItem : IconRow
{
    public static readonly GameEvent Marked = new(PanelEventID.DEFSOUL_SELECT);

    const int IsDeveloped = 80282, Composed = 3;

    [At] SceneObject select_sp;

    DefSoulUnit curDefSoul;
    DefSoulPackSelectType curPackType;

    static DefSoulData Data => ZORUR.GameDataMgr.defSoulData;
    static RecoveryData Furnace => ZORUR.GameDataMgr.recoveryData;

    /// <summary>What is marked for a purpose, and how many there can be.</summary>
    public static (List<string> Marks, int Limit) MarksFor(DefSoulPackSelectType purpose) => purpose switch
    {
        Compose => (Data.curSelectComposeCostList, Composed),
        UpStar or quickStar => (Data.curSelectUpStarCostList, Data._curDefSoulUnit?.nextStarCfg?.need_num ?? 0),
        Reborn => (Furnace.CurSelectDefSoulRebornID == "" ? [] : [Furnace.CurSelectDefSoulRebornID], 1),
        _ => (Furnace.CurSeleteDefSoulResolveList, Math.Max(RecoveryRules.Places, Furnace.CurSeleteDefSoulResolveList.Count)),
    };

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(select_uw, IconType.Icon_defSoul);
        viewGO.OnTap(OnSelectClick);
    }

    public void Init(DefSoulUnit soul, DefSoulPackSelectType purpose)
    {
        (curDefSoul, curPackType) = (soul, purpose);
        icon.SetIconType(() => icon.DefSoulIcon?.Initialize(curDefSoul));
        select_sp.Active = MarksFor(purpose).Marks.Contains(soul.defSoulID);
    }

    void OnSelectClick()
    {
        var (marks, limit) = MarksFor(curPackType);
        var isMarked = marks.Contains(curDefSoul.defSoulID);
        if (!isMarked && marks.Count >= limit)
        {
            Say(Texts.AllChosen);
            return;
        }
        if (!isMarked && curDefSoul.IsDeveloped && curPackType is not (Reborn or Resolve))
        {
            Say(IsDeveloped);
            return;
        }
        if (curPackType == Reborn) Furnace.CurSelectDefSoulRebornID = isMarked ? "" : curDefSoul.defSoulID;
        else if (isMarked) marks.Remove(curDefSoul.defSoulID);
        else marks.Add(curDefSoul.defSoulID);
        select_sp.Active = !isMarked;
        Marked.Raise();
    }
}

[Template("UI/DefenseSoulUI/DefenseSoulSelect")]
public partial class DefenseSoulSelectUIPanel : PanelBase;
