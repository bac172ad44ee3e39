namespace Bannerhall.Game;

/// <summary>One formation at a time: its nodes, what they cost and what the whole gives.</summary>
[Screen(PanelID.EmbattleFace)]
public sealed partial class EmbattleFaceMdt : MediatorBase<EmbattleUIPanel>, IZUpdate
{
    const int Unions = 70100, Talent = 70109, Gives = 125, NothingRaised = 215, AskReset = 131;
    const float EffectSeconds = 2;

    readonly List<EmbattleItem> allEmbattles = [];
    readonly List<EmbattleNodeItem> allNodeItems = [];
    JSCEmbattleCfg? curEmbattleCfg;

    /// <summary>What the server named last; the next opening asks for it.</summary>
    int id = 1;

    /// <summary>The player looks at a formation, and later news keep it.</summary>
    bool isShown;
    uint shownNotes;

    public EmbattlePosition? curEmbattlePosition { get; private set; }

    public override int needPanelNum => 10;

    static EmbattleData Formations => ZORUR.GameDataMgr.embattleData;

    public override void OnInit()
    {
        view.ResetingBtn_sp.OnTap(OnClick_Reset);
        view.AttributeInfoBtn_sp.OnTap(() => Screens.OpenAttributeInfoFace(curEmbattleCfg, curEmbattlePosition));
        view.Button_add_btn.OnTap(OpenSources);
    }

    public override void OnOpen()
    {
        view.ItemScrollView_pn.Depth = view.depth + 1;
        While(open: MsgEmbattle.LevelRaised, OnEventUpLevel);
        While(open: MsgEmbattle.Told, OnData);
        isShown = IsBack;      // who fetches notes comes back to the formation that he left
        ShowNotes();
        UpdateWhileOpen(this);
        MsgEmbattle.Instance.ReqEmbattleInfo((uint)id);
    }

    public override void OnDestroy()
    {
        ItemBase.ClearItemBase(allEmbattles);
        ItemBase.ClearItemBase(allNodeItems);
    }

    public void ZUpdate()
    {
        if (shownNotes != Player.TrigramNote) ShowNotes();
    }

    /// <summary>Where trigram notes come from.</summary>
    public static void OpenSources()
    {
        ZORUR.GameDataMgr.getwayData.AssinGotoData(EPropGetwayType.PGT_Wealth, ItemData.TRIGTAMNOTE, 0);
        Screens.OpenPropGetwayFace();
    }

    public bool IsFullLevelNode(int id) => curEmbattlePosition?.GetNode(id) is { } node && node.nodeLevel >= CfgMgr.Instance.GetEmbattleNodeCfg(id)?.addtimes;

    /// <summary>Shows a formation, whichever the server thinks of as the present one.</summary>
    public void RefreshShow(int id)
    {
        if (go == null || CfgMgr.Instance.GetEmbattleCfg(id) is not { } row) return;
        (curEmbattleCfg, curEmbattlePosition) = (row, Formations.GetEmbattlePosition(id));
        var country = Text(Texts.Countries + row.countrytype);
        view.content_txt.Text = row.Description;
        foreach (var frame in new[] { view.embattleBG1_sp, view.embattleBG2_sp, view.embattleBG3_sp, view.embattleBG4_sp }) frame.SpriteName = row.framecolour;
        view.addContent_Lable_txt.Text = Text(Gives, country);
        view.talent_lb.Text = row.Title + Text(Talent, country);
        view.union_lb.Text = $"{Text(Unions + row.countrytype)}—{row.Title}";
        var bonuses = $"{Bonus(row.addtype1, row.addacount1)}    {Bonus(row.addtype2, row.addacount2)}";
        view.addContent_txt.Text = curEmbattlePosition is { IsLock: true } ? JSUtil.GetGreenTxt(bonuses) : JSUtil.GetGrayTxt(bonuses);
        CreateNode(row);
        foreach (var tab in allEmbattles)
        {
            tab.Refresh();
            tab.SetSelect(tab.embattleCfg.id == id);
        }
    }

    /// <summary>A formation has changed, be it another one than the player looks at by now.</summary>
    public void Redraw()
    {
        if (curEmbattleCfg is { } shown) RefreshShow(shown.id);
    }

    static string Bonus(string key, int amount) => $"{JSUtil.GetAttributeName(key)}:{FormationTexts.Amount(key, amount)}";

    void OnData()
    {
        id = Formations.curEmbattleIndex;
        if (id == 0) return;
        if (allEmbattles.Count == 0) LoadTabData();
        RefreshShow(isShown && curEmbattleCfg != null ? curEmbattleCfg.id : id);
        isShown = true;
    }

    void LoadTabData()
    {
        var places = view.GridEmbattle_go.Transform.Children.ToList();
        foreach (var (place, row) in places.Zip(CfgMgr.Instance.GetEmbattleCfgDic().Values))
        {
            var tab = Row<EmbattleItem>(place.Object);
            tab.Init(row, this);
            allEmbattles.Add(tab);
        }
    }

    void CreateNode(JSCEmbattleCfg formation)
    {
        ItemBase.ClearItemBase(allNodeItems);
        foreach (var nodeId in formation.NodeIds)
        {
            if (CfgMgr.Instance.GetEmbattleNodeCfg(nodeId) is not { } row) continue;
            var item = AddRow<EmbattleNodeItem>(view.EmbattleNodeItem, view.Nodes_go);
            item.Show(formation, row, curEmbattlePosition?.GetNode(nodeId), view.Line);
            allNodeItems.Add(item);
        }
    }

    void ShowNotes() => view.count_txt.Text = $"{shownNotes = Player.TrigramNote}";

    /// <summary>A formation that is complete shines when it grows.</summary>
    void OnEventUpLevel(int raised, EmbattleNode node, JSCEmbattleNodeCfg row, bool isFull)
    {
        if (Formations.GetEmbattlePosition(raised) is not { IsLock: true }) return;
        view.EmbattleEffect.Active = true;
        view.EmbattleEffect.Burst();
        After(EffectSeconds, () => view.EmbattleEffect.Active = false);
    }

    void OnClick_Reset()
    {
        if (curEmbattleCfg is not { } row) return;
        if (curEmbattlePosition?.embattleNodeList.Exists(static node => node.nodeLevel > 0) != true)
        {
            Say(NothingRaised);
            return;
        }
        var question = Text(AskReset, row.recost, CfgMgr.Instance.GetItemCfg(row.recostid)?.name, row.name,
            returnCurCost(isAll: row.countrytype == 0));
        Screens.OpenDialogFace(question.Replace("\\n", "\n"), DialogType.Cancel_Sure, [() =>
        {
            if (Player.IsMeetConsumption(row.recostid, (uint)row.recost)) MsgEmbattle.Instance.ReqEmbattleReset((uint)row.id);
        }]);
    }

    /// <summary>The trigram notes that a reset gives back.</summary>
    /// <param name="isAll">For a formation of all lands, whose first level costs one note less.</param>
    public int returnCurCost(bool isAll) => curEmbattlePosition?.embattleNodeList.Sum(node => plusNumber(node.nodeLevel, isAll)) ?? 0;

    public static int plusNumber(int index, bool isAll) => index < 1 ? 0 : index * (index + (isAll ? 1 : 3)) / 2;
}

[Template("UI/Team/EmbattleFace")]
public partial class EmbattleUIPanel : PanelBase
{
    [At] public SceneObject EmbattleEffect;
}
