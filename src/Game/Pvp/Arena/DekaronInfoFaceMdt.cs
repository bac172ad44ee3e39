/*
 * Lists the quick fights kept in the arena data, with one numbered row for each. OnOpen reads them
 * as they stand and asks the server for nothing, and each DekaronItem then shows its fight's first
 * item, experience, copper and honour.
 */
namespace Bannerhall.Game;

/// <summary>What the last quick fights have brought.</summary>
[Screen(PanelID.DekaronInfo, "DekaronInfoFace")]
public sealed partial class DekaronInfoFaceMdt : MediatorBase<DekaronInfoPanel>
{
    readonly List<DekaronItem> dekaronItems = [];

    public override int needPanelNum => 3;

    public override void OnInit() => view.Close_sp.OnTap(Screens.CloseDekaronInfoFace);

    public override void OnOpen()
    {
        view.GridScrollView_pn.Depth = view.depth + 1;
        var fights = ZORUR.GameDataMgr.arenaData.QuickFights;
        // Index() counts from 0 while the row counts from 1, so the first fight is passed as
        // number 1.
        Fill(dekaronItems, view.Grid_go, view.DekaronItem, fights.Index(), static (row, fight) => row.Show(fight.Index + 1, fight.Item));
        view.none_txt.Object.Active = fights.Count == 0;
    }
}

[Template("UI/Arena/DekaronInfo")]
public sealed partial class DekaronInfoPanel : PanelBase;

/// <summary>One of them.</summary>
[Template("UI/Arena/DekaronInfo", "DekaronItem")]
public sealed partial class DekaronItem : ItemBase
{
    /// <summary>
    /// Sprite names by position: number 1 takes the first, number 5 the last.
    /// </summary>
    static readonly string[] numerals = ["txtyi", "txtwe", "txtsan", "txtsi", "txtwu"];

    [At("WinIcon/num")] Sprite WinCount;
    [At("Icons/Icon1")] SceneObject place;
    [At("exp/value")] Label expLable;
    [At("Gold/value")] Label goldLable;
    [At("ShengWang/value")] Label shengWangLable;
    InstanceIconItem Icon = null!;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        Icon = new(place, IconType.Icon_goods);
    }

    /// <param name="number">From 1.</param>
    public void Show(int number, FinishData fight)
    {
        // A sixth fight finds no numeral and gets an empty sprite name instead of an exception.
        WinCount.SpriteName = numerals.ElementAtOrDefault(number - 1) ?? "";
        // A reused row may still hold an earlier fight's icon. Without items the place is hidden,
        // as the line below then leaves the icon untouched.
        place.Active = fight.itemList.Count > 0;
        if (fight.itemList is [var won, ..]) Icon.ShowGoods((int)won.itemID, (int)won.itemNum);
        (expLable.Text, goldLable.Text, shengWangLable.Text) = ($"{fight.addExp}", $"{fight.addCopper}", $"{fight.addHonor}");
    }
}
