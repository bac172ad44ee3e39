namespace Bannerhall.Game;

/// <summary>What the last quick fights have brought.</summary>
[Screen(PanelID.DekaronInfo, "DekaronInfoFace")]
public sealed partial class DekaronInfoFaceMdt : MediatorBase<DekaronInfoPanel>
{
    readonly List<DekaronItem> dekaronItems = [];

    public override int needPanelNum => 3;

    public override void OnInit() => view.Close_sp.OnTap(ZORUR.FaceCenter.CloseDekaronInfoFace);

    public override void OnOpen()
    {
        view.GridScrollView_pn.Depth = view.depth + 1;
        ItemBase.ClearItemBase(dekaronItems);
        var fights = ZORUR.GameDataMgr.arenaData.QuickFights;
        for (var i = 0; i < ArenaData.QuickFightsKept; i++)
        {
            var row = AddRow<DekaronItem>(view.DekaronItem, view.Grid_go.Object);
            dekaronItems.Add(row);
            row.mTransform!.Object.Active = i < fights.Count;
            if (i < fights.Count)
                row.SetData([i + 1, fights[i].itemList is [var won, ..] ? won.itemID : 0u, fights[i].addExp, fights[i].addCopper, fights[i].addHonor]);
        }
        view.Grid_go.Reposition();
        view.none_txt.Active = fights.Count == 0;
    }

    public override void OnDestroy() => ItemBase.ClearItemBase(dekaronItems);
}

[Template("UI/Arena/DekaronInfo")]
public sealed partial class DekaronInfoPanel : PanelBase
{
    [At] public Panel GridScrollView_pn;
    [At] public Grid Grid_go;
    [At] public Sprite Close_sp;
    [At] public SceneObject DekaronItem, none_txt;
}

/// <summary>One of them.</summary>
[Template("UI/Arena/DekaronInfo", "DekaronItem")]
public sealed partial class DekaronItem : ItemBase
{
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

    /// <param name="datas">The fight's number, what was won, experience, copper and fame.</param>
    public override void SetData(object?[] datas)
    {
        if (datas is not [int number, uint item, var exp, var gold, var fame]) return;
        WinCount.SpriteName = numerals.ElementAtOrDefault(number - 1) ?? "";
        place.Active = item > 0;
        if (item > 0) Icon.SetIconType(item);
        (expLable.Text, goldLable.Text, shengWangLable.Text) = ($"{exp}", $"{gold}", $"{fame}");
    }

    public override void OnDestroy()
    {
        Icon.OnDestroy();
        base.OnDestroy();
    }
}
