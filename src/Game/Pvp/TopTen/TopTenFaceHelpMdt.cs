using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The contest's rules, and what places, finals and bets bring.</summary>
public sealed class TopTenFaceHelpMdt : MediatorBase<TopTenHelpUIPanel>
{
    enum RewardType { help, jifen_rank, zhegnsai_rank, jingcai }

    const int Rules = 1609, OfPoints = 1, OfFinals = 2;

    PageTabs? tabs;
    ListRows<TopTenRewardItem>? scoreRows, winRows;
    ListRows<TopTenRewardJingcaiItem>? betRows;
    JSCTopTenRankRewardCfg[] scoreDataList = [], winDataList = [];
    JSCTopTenJingcaiRewardCfg[] jingcai_DataList = [];

    public override PanelVO uiData => PanelData.GetPanelVO(PanelID.Topten_help_face);
    public override int needPanelNum => 3;

    public override void OnInit()
    {
        view.Button_close_go.OnTap(static () => ZORUR.GameDataMgr.toptenManager.CloseTopTenHelpFaceMdt());
        tabs = new(i => Show((RewardType)i), [view.Obj_help_go, view.Obj_scoreRewards_go, view.Obj_winRewards_go, view.Obj_jingcai_go],
            (view.Button_help_go, view.Sprite_help_sp, view.Label_help_txt), (view.Button_scoreReward_go, view.Sprite_seleteScore_sp, view.Label_score_txt),
            (view.Button_winReward_go, view.Sprite_seleteWin_sp, view.Label_win_txt),
            (view.Button_cityReward_go, view.Sprite_seleteCity_sp, view.Label_city_txt));
        var ranks = CfgMgr.Instance.GetTopTenRankRewardCfgDic().Values;
        scoreDataList = [.. ranks.Where(static row => row.type == OfPoints).OrderBy(static row => row.id)];
        winDataList = [.. ranks.Where(static row => row.type == OfFinals).OrderByDescending(static row => row.min)];
        jingcai_DataList = [.. CfgMgr.Instance.GetTopTenJingcaiRewardCfgDic().Values.OrderBy(static row => row.id)];
        scoreRows = new(view.Wrap_scoreRewardsList_warp, view.rank_item_go, (row, i) => row.UpdateView(scoreDataList[i], isFinals: false));
        winRows = new(view.Wrap_winRewardsList_warp, view.rank_item_go, (row, i) => row.UpdateView(winDataList[i], isFinals: true));
        betRows = new(view.Wrap_jingcai_warp, view.jingcai_item_go, (row, i) => row.UpdateView(jingcai_DataList[i]));
    }

    public override void OnOpen()
    {
        view.Panel_scoreRewardsList_pn.Depth = view.Panel_winRewardsList_pn.Depth = view.Panel_jingcai_pn.Depth = view.depth + 1;
        view.help_txt.Text = Text(Rules);
        Show(RewardType.help);
    }

    void Show(RewardType type)
    {
        tabs!.Show((int)type);
        switch (type)
        {
            case RewardType.jifen_rank: scoreRows!.Show(scoreDataList.Length); break;
            case RewardType.zhegnsai_rank: winRows!.Show(winDataList.Length); break;
            case RewardType.jingcai: betRows!.Show(jingcai_DataList.Length); break;
        }
    }
}

[Template("UI/Contests/Topten_help_face")]
public sealed partial class TopTenHelpUIPanel : PanelBase;

/// <summary>What a place by points or in the finals brings.</summary>
[Template("UI/Contests/Topten_help_face", "rank_item_go")]
public sealed partial class TopTenRewardItem : ItemBase
{
    [At("Label_ranking")] Label labelRanking;
    [At] SceneObject item_obj;
    [At("Grid_list")] Grid rewardsGrid;
    RewardIcons icons = null!;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icons = new(rewardsGrid, item_obj);
    }

    public void UpdateView(JSCTopTenRankRewardCfg row, bool isFinals)
    {
        var place = isFinals ? GetLevel(row.min) : row.min == row.max ? Text(Texts.RewardedPlace, row.min) : Text(Texts.RewardedPlaces, row.min, row.max);
        labelRanking.Text = JSUtil.GetGreenTxt(place);
        icons.Show(Items.GetItemList(row.reward));
    }

    /// <summary>How far somebody has come in the finals; 4 has won them.</summary>
    static string GetLevel(int standing) => Text(standing switch { 1 => 1649, 2 => 1653, 3 => 1654, 4 => 1655, _ => 1648 });
}

/// <summary>What a bet costs and brings.</summary>
[Template("UI/Contests/Topten_help_face", "jingcai_item_go")]
public sealed partial class TopTenRewardJingcaiItem : ItemBase
{
    [At("rank")] Label rank_txt;
    [At("cost_sp/cost")] Label cost_txt;
    [At] SceneObject item_obj;
    [At("win_Grid_list")] Grid rewardsGrid_win;
    [At("fail_Grid_list")] Grid rewardsGrid_fail;
    [At("extra_Grid_list")] Grid rewardsGrid_extra;
    RewardIcons win = null!, fail = null!, extra = null!;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        (win, fail, extra) = (new(rewardsGrid_win, item_obj), new(rewardsGrid_fail, item_obj), new(rewardsGrid_extra, item_obj));
    }

    public void UpdateView(JSCTopTenJingcaiRewardCfg row)
    {
        (rank_txt.Text, cost_txt.Text) = (GetLevel(row.type), row.coast.ToString(CultureInfo.InvariantCulture));
        win.Show(Items.GetItemList(row.winReward));
        fail.Show(Items.GetItemList(row.failReward));
        extra.Show(Items.GetItemList(row.extraReard));
    }

    /// <summary>The stage of the finals that is bet on.</summary>
    public static string GetLevel(int stage) => Text(stage is >= 1 and <= 3 ? 1615 + stage : 1615);
}
