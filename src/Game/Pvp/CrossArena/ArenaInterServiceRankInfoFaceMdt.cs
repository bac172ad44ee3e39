using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Who stands where in each tier of the arena between servers.</summary>
[Screen(PanelID.ArenaInterServiceRankInfoFace)]
public sealed partial class ArenaInterServiceRankInfoFaceMdt : MediatorBase<ArenaInterServiceRankInfoPanel>
{
    const int Title = 50524;
    const string Unranked = "--";

    ListRows<AISTabRankItem>? tabs;
    ListRows<AISRankItem>? rows;
    List<JSCCrosspvpRankCfg> allCrossPvpRankCfgList = [];
    List<AISRankInfo> aisRanknfoList = [];
    JSCCrosspvpRankCfg? selectCrosspvpRankCfg;
    (List<AISRankInfo> Ranking, uint Tier, uint Power, uint Rank) told = ([], 0, 0, 0);

    public override int needPanelNum => 3;

    /// <param name="power">The player's own.</param>
    /// <param name="rank">His place; 0 for none.</param>
    public void SetData(List<AISRankInfo> ranking, uint tier, uint power, uint rank) => told = (ranking, tier, power, rank);

    public override void OnInit()
    {
        view.Close_sp.OnTap(Screens.CloseArenaInterServiceRankInfoFace);
        tabs = new(view.TabGrid_warp, (tab, i) => tab.SetData(allCrossPvpRankCfgList[i], allCrossPvpRankCfgList[i] == selectCrosspvpRankCfg));
        tabs.Show(allCrossPvpRankCfgList.Count);
        rows = new(view.GridRank_warp, (row, i) => row.SetData(aisRanknfoList[i]));
        rows.Show(aisRanknfoList.Count);
    }

    public override void OnOpen()
    {
        view.TabScrollView_pn.Depth = view.SvRank_pn.Depth = view.depth + 1;
        While(open: MsgArenaInterService.RankingTold, OnRefreshItemData);
        allCrossPvpRankCfgList = [.. ArenaInterServiceData.Tiers];
        OnRefreshItemData(told.Ranking, told.Tier, told.Power, told.Rank);
    }

    void OnRefreshItemData(List<AISRankInfo> ranks, uint tier, uint power, uint rank)
    {
        aisRanknfoList = [.. ranks.OrderBy(static entry => entry.rank)];
        selectCrosspvpRankCfg = allCrossPvpRankCfgList.Find(row => row.type == tier);
        tabs?.Show(allCrossPvpRankCfgList.Count, isKept: true);
        view.TitleName_txt.Text = Text(Title, selectCrosspvpRankCfg?.rankname ?? "");
        (view.Ranking_txt.Text, view.power_txt.Text) = rank == 0 ? (Unranked, Unranked) : ($"{rank}", $"{power}");
        view.NOData_txt.Text = aisRanknfoList.Count == 0 ? Text(Texts.NobodyRanked) : "";
        rows?.Show(aisRanknfoList.Count);
    }
}

[Template("UI/CrossArena/ArenaInterServiceRankInfoFace")]
public sealed partial class ArenaInterServiceRankInfoPanel : PanelBase
{
    [At] public Label TitleName_txt;
}

/// <summary>A tier; a tap asks for its ranking.</summary>
[Template(NAME)]
public sealed partial class AISTabRankItem : TopItem
{
    public const string NAME = "UI/ArenaInterServiceUI/AISTabRankItem";

    [At("benfu/Hold1")] Sprite cHold;
    [At("benfu/HoldSelect")] Sprite cHoldSelect;
    [At("benfu/Hold1/power")] Label cHoldLable;
    [At("benfu/HoldSelect/power")] Label cHoldSelectLable;
    JSCCrosspvpRankCfg? crosspvpRankCfg;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        viewGO.OnTap(() => MsgArenaInterService.Instance.Req15015(crosspvpRankCfg?.type ?? -1));
    }

    /// <param name="isSelect">It is the one shown.</param>
    public void SetData(JSCCrosspvpRankCfg tier, bool isSelect)
    {
        crosspvpRankCfg = tier;
        cHoldLable.Text = cHoldSelectLable.Text = tier.rankname;
        (cHold.Object.Active, cHoldSelect.Object.Active) = (!isSelect, isSelect);
    }
}

/// <summary>Somebody of a tier.</summary>
[Template(NAME)]
public sealed partial class AISRankItem : TopItem
{
    public const string NAME = "UI/ArenaInterServiceUI/AISRankItem";

    [At("Rank")] Sprite m_rank;
    [At("Rank/Rank_lable")] Label m_rankLable;
    [At("power/power_txt")] Label power;
    [At("Icon")] SceneObject place;
    InstanceIconItem icon = null!;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new(place, IconType.Icon_hero);
    }

    public void SetData(AISRankInfo entry)
    {
        ShowRank(m_rank, m_rankLable, entry.rank);
        // Servers count their players each for itself.
        mysp.Object.Active = entry.roleID == Player.ID && entry.serverID == ZORUR.GameDataMgr.loginData.CurrentServerUnit.server_id;
        (sName.Text, level.Text, name.Text) = (Text(Texts.Server, entry.serverID), Text(Texts.Lv, entry.lv), entry.name);
        power.Text = entry.power.ToString(CultureInfo.InvariantCulture);
        sroce.Text = JSUtil.GetBrownTxt(Text(Texts.Points)) + entry.score.ToString(CultureInfo.InvariantCulture);
        group.SpriteName = ZORUR.GameDataMgr.arenaInterServiceData.IconOf(entry.arenaLv);
        icon.ShowHero(entry.leader.heroID, entry.leader.star, entry.leader.evolveLevel);
    }

    public override void OnDestroy()
    {
        icon.Clear();
        base.OnDestroy();
    }
}
