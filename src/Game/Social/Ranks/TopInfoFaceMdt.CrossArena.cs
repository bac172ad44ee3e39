namespace Bannerhall.Game;

// The arena between servers has a ranking for each of its tiers.
partial class TopInfoFaceMdt
{
    const int CrossArena = 1004;      // in the table "top"
    const int CrossArenaName = 7045, RankingOf = 4101, Power = 139, OwnTier = -1;

    readonly List<AISTabRankItem> tiers = [];
    ListRows<AISRankItem> entrants;
    List<AISRankInfo> aisRanknfoList = [];
    uint shownTier;

    void InitCrossArena()
    {
        foreach (var _ in CfgMgr.Instance.GetCrosspvpRankCfgDic()) tiers.Add(ItemBase.AddRow<AISTabRankItem>(view.AISTabGrid_warp.Object));
        view.AISTabGrid_warp.Reposition();
        entrants = new(view.GridRank_warp, (row, i) => row.SetData(aisRanknfoList[i]));
    }

    void ClearCrossArena()
    {
        ItemBase.ClearItemBase(tiers);
        entrants.Clear();
    }

    void AskForCrossArena()
    {
        if (!IsOpen(Function.CrossArena, isTip: true)) return;
        AwaitBoard();
        MsgArenaInterService.Instance.Req15015(OwnTier);
    }

    void ShowCrossArena(List<AISRankInfo> ranks, uint tier, uint power, uint rank)
    {
        IsTab = false;
        (aisRanknfoList, shownTier) = ([.. ranks.OrderBy(static entry => entry.rank)], tier);
        ShowHead(CrossArena, Text(CrossArenaName) + Text(RankingOf), Text(Power, JSUtil.NumToString(Player.Power, 1)), rank);
        foreach (var board in boards) board.Panel.Object.Active = false;
        view.AISPVP_go.Active = view.Ranking_go.Active = true;
        view.empty_txt.Active = aisRanknfoList.Count == 0;
        ShowTiers();
        entrants.Show(aisRanknfoList.Count);
    }

    void ShowTiers()
    {
        foreach (var (tab, row) in tiers.Zip(ArenaInterServiceData.Tiers)) tab.SetData(row, row.type == shownTier);
    }
}
