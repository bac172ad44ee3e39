/*
 * Shows what the war pays out, read from the configuration tables: by place in score, by city and
 * by a country's place. OnInit loads the tables and builds tabs, icons and row lists once; OnOpen
 * goes to the first tab. Show then either gives a list its length, whose rows read the loaded
 * arrays by index, or lets ShowCity fill the fixed icons. Both kinds of row pass their item
 * columns to WarRewards, which makes the icons and closes up empty columns.
 */
namespace Bannerhall.Game;

/// <summary>What places, cities and victories bring.</summary>
[Screen(PanelID.CampFightRewardFace, Field = "campFightRewardsMdt")]
public sealed partial class CampFightRewardsFaceMdt : MediatorBase<CampFightRewardsUIPanel>
{
    /// <summary>
    /// Rows per city in the reward table, and therefore a factor of the key in ShowCity. It matches
    /// the four icon places collected in OnInit.
    /// </summary>
    const int RanksOfCity = 4;

    InstanceIconItem[] cityIconItemList = [];
    PageTabs? tabs, cities;
    ListRows<CFScoreRankingItem> scoreRows;
    ListRows<CFWinRankingItem> winRows;
    /// <summary>
    /// Loaded once in OnInit and kept between openings. Row i shows element i, so the count passed
    /// to Show must be the length of this array.
    /// </summary>
    JSCPersonalScoreRewardCfg[] scoreDataList = [];
    JSCWinScoreRewardCfg[] winDataList = [];

    public override int needPanelNum => 3;

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseCampFightRewardsFace);
        tabs = new(Show, [view.Obj_scoreRewards_go, view.Obj_cityRewards_go, view.Obj_winRewards_go],
            (view.Button_scoreReward_go, view.Sprite_seleteScore_sp, view.Label_score_txt),
            (view.Button_cityReward_go, view.Sprite_seleteCity_sp, view.Label_city_txt),
            (view.Button_winReward_go, view.Sprite_seleteWin_sp, view.Label_win_txt));
        // The position of a button goes to ShowCity unchanged, so the buttons must stand in the
        // order of the city blocks in the table.
        cities = new(ShowCity, [], (view.Button_luoyang_go, view.Sprite_seleteLuoyang_sp, view.Label_luoyangName_txt),
            (view.Button_changan_go, view.Sprite_seleteChangan_sp, view.Label_changanName_txt),
            (view.Button_xuchang_go, view.Sprite_seleteXuchang_sp, view.Label_xuchangName_txt),
            (view.Button_chengdu_go, view.Sprite_seleteChengdu_sp, view.Label_chengduName_txt),
            (view.Button_jianye_go, view.Sprite_seleteJianye_sp, view.Label_jianyeName_txt));
        // A dictionary promises no order, so the rows are sorted by id to give the list a fixed
        // one.
        scoreDataList = [.. CfgMgr.Instance.GetPersonalScoreRewardCfgDic().Values.OrderBy(static row => row.id)];
        winDataList = [.. CfgMgr.Instance.GetWinScoreRewardCfgDic().Values.OrderBy(static row => row.id)];
        cityIconItemList = [.. new[] { view.Inicon_rewards1_go, view.Inicon_rewards2_go, view.Inicon_rewards3_go,
            view.Inicon_rewards4_go }.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
        scoreRows = new(view.Wrap_scoreRewardsList_warp, (row, i) => row.UpdateView(scoreDataList[i]));
        winRows = new(view.Wrap_winRewardsList_warp, (row, i) => row.UpdateView(winDataList[i]));
    }

    public override void OnOpen()
    {
        // The inner lists sit on panels of their own, whose depth is worked out from the screen's
        // depth at each opening.
        view.Panel_scoreRewardsList_pn.Depth = view.Panel_winRewardsList_pn.Depth = view.depth + 1;
        Show(0);
    }

    void Show(int tab)
    {
        tabs!.Show(tab);
        if (tab == 0) scoreRows.Show(scoreDataList.Length);
        else if (tab == 1) ShowCity(0);
        else winRows.Show(winDataList.Length);
    }

    /// <param name="city">From 0.</param>
    void ShowCity(int city)
    {
        cities!.Show(city);
        // Keys start at 1 and run in blocks of four: for city 2 the second icon (i = 1) reads row
        // 2 * 4 + 1 + 1 = 10. If there is no such row the icon is still given null, because it may
        // hold an item of the city shown before.
        for (var i = 0; i < cityIconItemList.Length; i++)
            cityIconItemList[i].Show(CfgMgr.Instance.GetCityRewardsCfg(city * RanksOfCity + i + 1) is { } row
                ? new Items { id = (uint)row.itemid, num = (uint)row.itemnum }
                : null);
    }
}

[Template("UI/CampFight/CampFightRewardFace")]
public sealed partial class CampFightRewardsUIPanel : PanelBase
{
    [At] public Sprite Sprite_seleteScore_sp, Sprite_seleteCity_sp, Sprite_seleteWin_sp, Sprite_seleteLuoyang_sp, Sprite_seleteChangan_sp,
        Sprite_seleteXuchang_sp, Sprite_seleteChengdu_sp,
        Sprite_seleteJianye_sp;
    [At] public Label Label_score_txt, Label_city_txt, Label_win_txt, Label_luoyangName_txt, Label_changanName_txt, Label_xuchangName_txt,
        Label_chengduName_txt, Label_jianyeName_txt;
}

/// <summary>What a band of places by points brings.</summary>
[Template(PATH)]
public sealed partial class CFScoreRankingItem : ItemBase
{
    public const string PATH = "UI/CampFightUI/Rankings/CFScoreRankingItem";

    InstanceIconItem[] insIconList = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        // One icon for each child of the grid, so the template decides how many rewards can be
        // seen.
        insIconList = WarRewards.Slots(Grid_list);
    }

    public void UpdateView(JSCPersonalScoreRewardCfg row)
    {
        // A band of a single place gets the shorter text: 1 to 1 names one place, 4 to 10 names
        // both ends.
        Label_ranking.Text = JSUtil.GetGreenTxt(row.min == row.max ? Text(Texts.RewardedPlace, row.min) : Text(Texts.RewardedPlaces, row.min, row.max));
        WarRewards.Show(insIconList, (row.itemID1, row.itemNum1), (row.itemID2, row.itemNum2), (row.itemID3, row.itemNum3), (row.itemID4, row.itemNum4));
    }
}

/// <summary>What a country's place brings.</summary>
[Template(PATH)]
public sealed partial class CFWinRankingItem : ItemBase
{
    public const string PATH = "UI/CampFightUI/Rankings/CFWinRankingItem";

    InstanceIconItem[] insIconList = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        insIconList = WarRewards.Slots(Grid_list);
    }

    /// <summary>
    /// The table's Rank goes to RankMarks as it is and so has to count from 1, unlike the rank in
    /// WinPointData.
    /// </summary>
    public void UpdateView(JSCWinScoreRewardCfg row)
    {
        (Sprite_ranking.SpriteName, Label_ranking.Text) = RankMarks.Of(row.Rank);
        WarRewards.Show(insIconList, (row.Item1_ID, row.Item1_Num), (row.Item2_ID, row.Item2_Num), (row.Item3_ID, row.Item3_Num),
            (row.Item4_ID, row.Item4_Num));
    }
}

static class WarRewards
{
    public static InstanceIconItem[] Slots(SceneObject list) =>
        [.. list.Transform.Children.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];

    /// <summary>Empty columns of the table leave no gaps.</summary>
    public static void Show(InstanceIconItem[] slots, params (int Item, int Count)[] rewards)
    {
        // Item 0 marks an empty column. The pairs (5, 10), (0, 0), (7, 2) shrink to two rewards,
        // which take slots 0 and 1.
        Items[] given =
            [.. rewards.Where(static reward => reward.Item != 0).Select(static reward => new Items { id = (uint)reward.Item, num = (uint)reward.Count })];
        // Going over the slots drops rewards that have no slot and gives the slots left over an
        // empty value, which replaces what a reused row showed before.
        for (var i = 0; i < slots.Length; i++) slots[i].Show(given.ElementAtOrDefault(i));
    }
}
