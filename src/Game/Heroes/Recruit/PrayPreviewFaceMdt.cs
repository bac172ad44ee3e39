namespace Bannerhall.Game;

/// <summary>The fate stones that a prayer can bring, the best first. A tap on one tells about it.</summary>
public sealed class PrayPreviewFaceMdt : MediatorBase<PrayPreviewUIPanel>
{
    const int Pool = 2, Columns = 6, Height = 330, FurtherRow = 220;

    readonly List<PrayPreviewItem> items = [];

    public override PanelVO uiData => PanelData.GetPanelVO(PanelID.PrayPriviewFace);
    public override int needPanelNum => 2;

    public override void OnInit()
    {
        view.Button_close_go.OnTap(ZORUR.FaceCenter.ClosePrayPreviewFace);
        if (CfgMgr.Instance.GetGachaLookCfg(Pool) is not { } row) return;
        var top = view.level01_go.Transform.LocalPosition.Y;
        foreach (var (tier, stones) in new[] { (view.level01_go, row.level1), (view.level02_go, row.level2), (view.level03_go, row.level3), (view.level04_go, row.level4), (view.level05_go, row.level5) })
        {
            var ids = Util.GetArticle_Uint(stones);
            tier.Active = ids.Length > 0;
            if (ids.Length == 0) continue;
            tier.Transform.LocalPosition = new Vector3(0, top, 0);
            top -= (ids.Length - 1) / Columns * FurtherRow + Height;
            var grid = tier.GetAllBelow<Grid>(includeInactive: true).First();
            foreach (var id in ids)
            {
                items.Add(AddRow<PrayPreviewItem>(view.PrayPreviewItem, grid.Object));
                items[^1].UpdateView(id);
            }
            grid.Reposition();
        }
    }

    public override void OnOpen() => view.Panel_Pray_pn.Depth = view.depth + 1;
    public override void OnDestroy() => ItemBase.ClearItemBase(items);
}

/// <summary>A fate stone that can be won.</summary>
[Template("UI/Growth/PrayPriviewFace", "PrayPreviewItem")]
public sealed partial class PrayPreviewItem : IconRow
{
    [At] SceneObject RuneIcon;
    [At] Label RuneName;

    uint runeID;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(RuneIcon, IconType.Icon_goods);
        viewGO.OnTap(() => ZORUR.FaceCenter.OpenMingGeShuXinFace(runeID));
    }

    public void UpdateView(uint stone)
    {
        runeID = stone;
        icon.SetIconType(stone);
        if (CfgMgr.Instance.GetItemCfg((int)stone) is { } item) JSUtil.SetNameStr(RuneName, item.name, item.level);
    }
}

[Template("UI/Growth/PrayPriviewFace")]
public partial class PrayPreviewUIPanel : PanelBase
{
    [At] public SceneObject Button_close_go;
    [At] public Panel Panel_Pray_pn;
    [At] public SceneObject level01_go;
    [At] public SceneObject level02_go;
    [At] public SceneObject level03_go;
    [At] public SceneObject level04_go;
    [At] public SceneObject level05_go;
    [At] public SceneObject PrayPreviewItem;
}

partial class FaceCenter
{
    public PrayPreviewFaceMdt? prayPreviewFaceMdt;
    public void OpenPrayPreviewFace() => Open(ref prayPreviewFaceMdt);
    public void ClosePrayPreviewFace() => Close(prayPreviewFaceMdt);
}
