namespace Bannerhall.Game;

/// <summary>One page of the map: its picture, the road, the stages and their boxes.</summary>
[Template("UI/SceneUI/SceneFace", "Panel_Scene_pn/Obj_item_go")]
public sealed partial class SceneLevel : ItemBase
{
    const float StepLength = 32, BesideStage = 84;

    [At("Texture_map")] Sprite _map;
    [At("step_sp")] Sprite step;

    public readonly List<SceItem> SceItemList = [];
    readonly List<Sce_box_item> _boxItemList = [];
    readonly List<SceneObject> steps = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        Fit();
    }

    /// <summary>A page is as large as the window.</summary>
    public void Fit()
    {
        var page = mTransform!.Object.GetOrAdd<Panel>();
        (page.Clips, page.ClipCenter, page.ClipSize) = (true, Vector2.Zero, new Vector2(JSUtil.GetFitWidth(), JSUtil.GetFitHeight()));
    }

    public void SetMap(ChapterUnit? chapter)
    {
        if (chapter != null) _map.SpriteName = chapter.cfg.mapName;
    }

    /// <param name="pages">Takes over when a finger that came down on a marker moves on.</param>
    public void UpdatePanel(ChapterUnit? chapter, MScrollView pages)
    {
        if (chapter == null) return;
        SetMap(chapter);
        mTransform!.Object.Name = chapter.cfg.chapter;
        CreatSceItem(chapter);
        CreatBoxItem(chapter);
        DrawRoad(chapter);
        foreach (var area in mTransform.Object.GetAllBelow<BoxCollider>(includeInactive: true)) area.Object.GetOrAdd<MDragScrollView>().ParScrollView = pages;
    }

    public void CreatSceItem(ChapterUnit chapter)
    {
        ClearItemBase(SceItemList);
        foreach (var stage in chapter.chckArr)
        {
            var marker = Copy<SceItem>(SceItem.NAME);
            if (marker == null) return;
            SceItemList.Add(marker);
            marker.InitData(stage);
            marker.UpdateView(stage);
        }
    }

    public void CreatBoxItem(ChapterUnit chapter)
    {
        ClearItemBase(_boxItemList);
        foreach (var stage in chapter.chckArr)
        {
            if (Levels.GetCheckPointUnit(stage).cfg is not { boxID: not 0 } row || Copy<Sce_box_item>(Sce_box_item.PATH) is not { } marker)
                continue;
            _boxItemList.Add(marker);
            marker.Init(new SceBoxData { id = row.boxID, pos = JSUtil.GetVector3(row.treasure_pos), checkId = row.id });
            marker.RefreshPanel();
        }
    }

    public void UpdateBoxItemState()
    {
        foreach (var box in _boxItemList) box.RefreshPanel();
    }

    /// <summary>Footsteps from stage to stage, golden as far as the player has come.</summary>
    void DrawRoad(ChapterUnit chapter)
    {
        foreach (var old in steps) old.Destroy();
        steps.Clear();
        for (var i = 1; i < SceItemList.Count; i++)
        {
            var (from, to) = (SceItemList[i - 1].mTransform!.LocalPosition, SceItemList[i].mTransform!.LocalPosition);
            var isWalked = Levels.IsPassLevel((int)chapter.chckArr[i - 1]);
            var way = Vector3.Distance(from, to);
            var count = Math.Max(0, (int)((way - 2 * BesideStage) / StepLength)) + 1;
            for (var at = 0; at < count; at++)
            {
                var made = step.Object.Instantiate(mTransform!.Object);
                made.Active = true;
                made.Transform.LocalPosition = Vector3.Lerp(from, to, 0.5f + (at - (count - 1) / 2f) * StepLength / way);
                made.Get<Sprite>()!.Color = isWalked ? new Color(1, 0.82f, 0.36f) : new Color(1, 1, 1, 0.55f);
                steps.Add(made);
            }
        }
    }

    T? Copy<T>(string template) where T : ItemBase, new() =>
        AssetMgr.GetLoadedTemplate(template) is { } loaded ? AddRow<T>(loaded, mTransform!.Object) : null;

    public override void OnDestroy()
    {
        ClearItemBase(SceItemList);
        ClearItemBase(_boxItemList);
        steps.Clear();
        base.OnDestroy();
    }
}

/// <summary>Where the box of a stage stands on the map.</summary>
public sealed class SceBoxData
{
    public int id, checkId;
    public Vector3 pos;
}
