namespace Bannerhall.Game;

/// <summary>Whom a draw can bring, in tiers: recruiting on one pane, the soul box on the other.</summary>
/// <remarks>The pool is <see cref="CardData.previewType"/>.</remarks>
[Screen(PanelID.CardPriviewFace)]
public sealed partial class CardPreviewFaceMdt : MediatorBase<CardPreviewUIPanel>
{
    const int Recruits = 1, SoulBox = 3;
    const int Top = 280, Columns = 5;

    readonly List<CardPreviewItem> items = [];

    public override int needPanelNum => 2;

    static bool IsForRecruits => ZORUR.GameDataMgr.cardData.previewType == Recruits;

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseCardPreviewFace);
        if (CfgMgr.Instance.GetGachaLookCfg(Recruits) is { } recruits)
            Build(view.Grid_Card_go, [recruits.level6, recruits.level1, recruits.level2, recruits.level3, recruits.level4, recruits.level5]);
        if (FindSoulBox() is { } box) Build(view.Grid_SoulBox_go, [box.level1, box.level2, box.level3, box.level4, box.level5]);
    }

    public override void OnOpen()
    {
        view.Panel_Card_pn.Depth = view.Panel_SoulBox_pn.Depth = view.depth + 1;
        view.Tips_txt.Text = CfgMgr.Instance.GetGachaLookCfg(ZORUR.GameDataMgr.cardData.previewType)?.Comment ?? "";
        ShowPane();
    }

    public override void OnClose() => CardBookFaceMdt.HeroChosen.Raise((int)PanelID.CardPriviewFace);

    public override void OnDestroy() => ItemBase.ClearItemBase(items);

    void Build(SceneObject list, ReadOnlySpan<string> tiers)
    {
        var stack = CardPreviewItem.Stack(Top, Columns);
        for (var i = 0; i < tiers.Length; i++)
            items.AddRange(stack.Fill(list.Transform.Children[i].Object, Util.GetArticle_Uint(tiers[i]),
                (grid, hero) => CardPreviewItem.Add(grid, hero, isShowLevel: true)));
    }

    void ShowPane()
    {
        (view.Panel_Card_pn.Object.Active, view.Panel_SoulBox_pn.Object.Active) = (IsForRecruits, !IsForRecruits);
        var shown = (IsForRecruits ? view.Panel_Card_pn : view.Panel_SoulBox_pn).Get<ScrollView>();
        view.dragScroll_go.GetOrAdd<DragScroll>().Target = shown;
        shown?.ResetPosition();
    }

    /// <summary>That of the soul box that is open now, or else the usual one.</summary>
    static JSCGachaLookCfg? FindSoulBox()
    {
        var activity = ZORUR.GameDataMgr.activityData.GetActivityIDByType(ActitityType.SoulBox);
        var own = activity == 0 ? null : CfgMgr.Instance.GetGachaLookCfgDic().Values.FirstOrDefault(row => row.activity_id == activity);
        return own ?? CfgMgr.Instance.GetGachaLookCfg(SoulBox);
    }
}

[Template("UI/CardUI/CardPriviewFace")]
public partial class CardPreviewUIPanel : PanelBase;
