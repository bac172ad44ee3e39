using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The boards, one at a time, with a list to choose from.</summary>
[Screen(PanelID.TopInfo, Field = "topInfoMdt")]
public sealed partial class TopInfoFaceMdt : MediatorBase<TopInfoPanel>
{
    /// <summary>A board: its number in "top", what "TOP_INFO" calls it, where it shows and what it says.</summary>
    sealed record Board(int Id, string Name, int Title, Panel Panel, MUIWrapContent List, Func<TopData.FightingPower?> Data, Action Ask,
        Func<TopData.FightingPower, string> Context)
    {
        /// <summary>Shows so many rows; null until their template has come.</summary>
        public Action<int>? Show;
        public Action? Clear;
    }

    const int Own = 1, Contests = 2;      // groups
    const float LongestAnswer = 3;
    const int OwnHead = 156, ContestsHead = 155, Unranked = 145;

    readonly List<TabTopItemView> tabTopItemViews = [];
    Board[] boards = [];
    ListRows<TabTopItem>? tabs;
    TopData.FightingPower.RankInfo[] rankList = [];
    int topBelongId;

    /// <summary>Whose line-up the player comes back from: he is shown again, far down as he may be.</summary>
    uint looked;

    /// <summary>A board has been asked for; it must come before the next one.</summary>
    bool IsTab;

    public override int needPanelNum => 8;

    static TopData Tops => ZORUR.GameDataMgr.topData;

    /// <param name="board">Its number in the table "top".</param>
    public void SetData(int board) => topBelongId = board;

    public override void OnInit()
    {
        var server = MsgTop.Instance;
        boards =
        [
            new(101, "fightingPowerData", 136, view.SvPower_pn, view.GridPower_go, static () => Tops.fightingPowerData, server.ReqTopInfoFightPower,
                static board => Text(139, board.power)),
            new(201, "LevelData", 137, view.SvLevel_pn, view.GridLevel_go, static () => Tops.LevelData, server.ReqTopInfoLevel,
                static _ => Text(134, Player.Level)),
            new(301, "CheckPointData", 138, view.SvCheckPoint_pn, view.GridCheckPoint_go, static () => Tops.CheckPointData, server.ReqTopInfoCheckPoint,
                static board => Text(133, board.star)),
            new(401, "arenaPVPData", 135, view.SvArena_pn, view.GridArena_go, static () => Tops.arenaPVPData, server.ReqTopInfoArena, static _ => Text(128)),
            new(501, "unionData", 147, view.SvUnion_pn, view.GridUnion_go, static () => Tops.unionData, AskForAlliances, static _ => ""),
            new(601, "provingGroundData", 50329, view.SvProvingGrounds_pn, view.GridProvingGrounds_go, static () => Tops.provingGroundData, server.Req10863,
                static board => JSUtil.GetGreenTxt(Text(50177, board.power))),
            new(1001, "GrabUnionTopItem", 160, view.SvUnion_pn, view.GridUnion_go, static () => Tops.grabUnionData,
                MsgGrabInterService.Instance.Req15115, static _ => ""),
            new(1005, "ZhengbaAllianceItem", 1547, view.zhengbaAlliance_pn, view.zhengbaAlliance_go, static () => Tops.zhengbaAllianceData,
                static () => MsgAllianceZhengba.Instance.ReqAllianceZhengbaTop((int)MsgAllianceZhengba.TopType.alliance), static _ => ""),
            new(1006, "ZhengbaPlayerItem", 1548, view.zhengbaplayer_pn, view.zhengbaPlayer_go, static () => Tops.zhengbaPlayerData,
                static () => MsgAllianceZhengba.Instance.ReqAllianceZhengbaTop((int)MsgAllianceZhengba.TopType.player), static _ => ""),
        ];
        tabs = new(view.TabGrid_go, (row, i) => row.SetData(tabTopItemViews[i]));
        tabs.Show(tabTopItemViews.Count);
        InitCrossArena();
    }

    public override void OnOpen()
    {
        foreach (var board in boards) board.Panel.Depth = view.depth + 3;
        (view.TitleBG_pn.Depth, view.TabScrollView_pn.Depth) = (view.depth + 2, view.depth + 3);
        view.SvRank_pn.Depth = view.AISTabScrollView_pn.Depth = view.depth + 3;
        While(open: MsgArenaInterService.RankingTold, ShowCrossArena);
        While(open: MsgTop.Told, UpdateViewData);
        While(open: MsgTop.Refused, () => IsTab = false);
        IsTab = false;
        looked = IsBack ? (uint)ZORUR.GameDataMgr.wanJiaXinXiData.sendID : 0;
        ListBoards(CfgMgr.Instance.GetTopCfg(topBelongId)?.type ?? Own);
        Request(topBelongId);
    }

    public override void OnDestroy()
    {
        foreach (var board in boards) board.Clear?.Invoke();
        (boards, tabs) = ([], null);
        ClearCrossArena();
    }

    /// <summary>A head lists its group, a board is asked for and shown when it comes.</summary>
    public void UpdateTabItem(TabTopItemView entry)
    {
        if (entry.layer == TabTopItemView.Group) ListBoards(entry.type);
        else if (!IsTab) Request(entry.topCfg!.id);
    }

    List<JSCTopCfg> Offered(int group) =>
        [.. CfgMgr.Instance.GetTopCfgDic().Values.Where(row => row.type == group
            && (row.id == CrossArena || Array.Exists(boards, board => board.Id == row.id))).OrderBy(static row => row.id)];

    void ListBoards(int group)
    {
        tabTopItemViews.Clear();
        foreach (var (type, head) in new[] { (Own, OwnHead), (Contests, ContestsHead) })
        {
            var offered = Offered(type);
            if (offered.Count == 0) continue;
            tabTopItemViews.Add(new() { layer = TabTopItemView.Group, type = type, name = Text(head), isSelect = type == group });
            if (type != group) continue;
            foreach (var row in offered)
                tabTopItemViews.Add(new() { layer = TabTopItemView.Board, type = type, topCfg = row, isSelect = row.id == topBelongId });
        }
        tabs?.Show(tabTopItemViews.Count);
    }

    void Request(int id)
    {
        if (id == CrossArena) AskForCrossArena();
        if (Array.Find(boards, board => board.Id == id) is not { } board) return;
        AwaitBoard();
        board.Ask();
    }

    void AwaitBoard()
    {
        IsTab = true;
        After(LongestAnswer, () => IsTab = false);      // contests don't tell when they refuse
    }

    static void AskForAlliances()
    {
        const int notYet = 60438;
        if (Player.UnionID != 0)
        {
            MsgTop.Instance.Req10859();
            return;
        }
        Say(IsOpen(Function.Alliance) ? Texts.JoinAllianceFirst : notYet);
        MsgTop.Refused.Raise();
    }

    void UpdateViewData(string name)
    {
        IsTab = false;
        if (Array.Find(boards, board => board.Name == name) is not { } board || board.Data() is not { } data) return;
        ShowHead(board.Id, Text(board.Title), board.Context(data), data.rank);
        foreach (var other in boards) other.Panel.Object.Active = other.Panel == board.Panel;
        view.AISPVP_go.Active = false;
        view.Ranking_go.Active = board.Id != 1001;
        rankList = data.rankList ?? [];
        view.empty_txt.Active = rankList.Length == 0;
        ShowRows(board);
    }

    /// <param name="rank">The player's place; 0 for none.</param>
    void ShowHead(int id, string title, string context, uint rank)
    {
        topBelongId = id;
        foreach (var entry in tabTopItemViews)
            entry.isSelect = entry.layer == TabTopItemView.Group ? entry.type == CfgMgr.Instance.GetTopCfg(id)?.type : entry.topCfg?.id == id;
        foreach (var tab in tabs?.Rows ?? []) tab.UpdateSelect();

        (view.TitleName_txt.Text, view.RankContext_txt.Text) = (title, context);
        var isRanked = rank != 0;
        view.Ranking_txt.Text = isRanked ? rank.ToString(CultureInfo.InvariantCulture) : Text(Unranked);
        view.Ranking_txt.FontSize = isRanked ? 40 : 30;
    }

    void ShowRows(Board board)
    {
        foreach (var other in boards)
        {
            if (other == board || other.List != board.List) continue;
            other.Clear?.Invoke();      // its rows are of another kind
            other.Show = null;
        }
        if (board.Show != null)
        {
            board.Show(rankList.Length);
            return;
        }
        var kind = CfgMgr.Instance.GetTopCfg(board.Id)!.itemName;
        AssetMgr.LoadAssetAsync($"UI/TopUI/{kind}{PathUtil.TemplateExtension}", loaded =>
        {
            if (loaded.GetAsset() is not SceneObject template || board.List.Alive() == null || board.Show != null || topBelongId != board.Id) return;
            (board.Show, board.Clear) = RowsOf(kind)(board.List, template);
            board.Show(rankList.Length);
        });
    }

    /// <summary>What makes the rows of a kind.</summary>
    Func<MUIWrapContent, SceneObject, (Action<int>, Action)> RowsOf(string kind) => kind switch
    {
        nameof(PowerTopItem) => Rows<PowerTopItem>,
        nameof(LevelTopItem) => Rows<LevelTopItem>,
        nameof(CheckPointTopItem) => Rows<CheckPointTopItem>,
        nameof(ArenaTopItem) => Rows<ArenaTopItem>,
        nameof(ProvingGroundsTopItem) => Rows<ProvingGroundsTopItem>,
        nameof(UnionTopItem) => Rows<UnionTopItem>,
        nameof(GrabUnionTopItem) => Rows<GrabUnionTopItem>,
        nameof(ZhengbaAllianceRankItem) => Rows<ZhengbaAllianceRankItem>,
        nameof(ZhengbaPlayerRankItem) => Rows<ZhengbaPlayerRankItem>,
        _ => Rows<TopItem>,
    };

    (Action<int>, Action) Rows<T>(MUIWrapContent list, SceneObject template) where T : TopItem, new()
    {
        var rows = new ListRows<T>(list, template, (row, i) => row.SetData(rankList[i]));
        return (count =>
        {
            rows.Show(count);
            rows.Reveal(Array.FindIndex(rankList, entry => entry.roleID == looked));
            looked = 0;
        }, rows.Clear);
    }
}

[Template("UI/Social/TopInfo")]
public partial class TopInfoPanel : PanelBase
{
    [At("TabScrollView_pn")] public Panel TabScrollView_pn;
    [At] public SceneObject empty_txt;
    [At("AISPVP_go/TabScrollView_pn")] public Panel AISTabScrollView_pn;
    [At("AISPVP_go/TabScrollView_pn/TabGrid_warp")] public Grid AISTabGrid_warp;
    [At("listobj/SvZhengbaAlliance_pn")] public Panel zhengbaAlliance_pn;
    [At("listobj/SvZhengbaAlliance_pn/zhengbaAlliacen_go")] public MUIWrapContent zhengbaAlliance_go;
    [At("listobj/SvZhengbaPlayer_pn")] public Panel zhengbaplayer_pn;
}
