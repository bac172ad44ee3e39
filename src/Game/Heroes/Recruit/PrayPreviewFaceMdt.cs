namespace Bannerhall.Game;

/// <summary>The fate stones that a prayer can bring, the best first. A tap on one tells about it.</summary>
[Screen(PanelID.PrayPriviewFace)]
public sealed partial class PrayPreviewFaceMdt : MediatorBase<PrayPreviewUIPanel>
{
    const int Pool = 2;

    readonly List<PrayPreviewItem> items = [];

    public override int needPanelNum => 2;

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.ClosePrayPreviewFace);
        if (CfgMgr.Instance.GetGachaLookCfg(Pool) is not { } row) return;
        var stack = new Tiers(280, columns: 6, height: 370, furtherRow: 280);
        string[] tiers = [row.level1, row.level2, row.level3, row.level4, row.level5];
        for (var i = 0; i < tiers.Length; i++) items.AddRange(stack.Fill(view.Grid_Pray_go.Transform.Children[i].Object, Util.GetArticle_Uint(tiers[i]), Add));
    }

    PrayPreviewItem Add(SceneObject grid, uint stone)
    {
        var item = AddRow<PrayPreviewItem>(view.PrayPreviewItem, grid);
        item.UpdateView(stone);
        return item;
    }

    /// <summary>Begins with the best stones; below them the next tier looks out.</summary>
    public override void OnOpen()
    {
        view.Panel_Pray_pn.Depth = view.depth + 1;
        view.Panel_Pray_pn.Get<ScrollView>()?.ResetPosition();
    }

    public override void OnDestroy() => ItemBase.ClearItemBase(items);
}

/// <summary>A fate stone that can be won.</summary>
[Template("UI/CardUI/PrayPriviewFace", "PrayPreviewItem")]
public sealed partial class PrayPreviewItem : IconRow
{
    uint runeID;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(RuneIcon, IconType.Icon_goods);
        viewGO.OnTap(() => Screens.OpenMingGeShuXinFace(runeID));
    }

    public void UpdateView(uint stone)
    {
        runeID = stone;
        icon.SetIconType(stone);
        if (CfgMgr.Instance.GetItemCfg((int)stone) is { } item) JSUtil.SetNameStr(RuneName, item.name, item.level);
    }
}

[Template("UI/CardUI/PrayPriviewFace")]
public partial class PrayPreviewUIPanel : PanelBase;
