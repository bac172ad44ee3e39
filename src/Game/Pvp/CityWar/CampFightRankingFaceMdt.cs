/*
 * Ranks the war's players on three tabs: by score, by the best of each country in a city, and by
 * what the countries have won. It works on CampFightData as it stands and requests nothing itself.
 * OnOpen sorts the player list, then Show switches the tab and hands over to ShowScores, ShowCity
 * or ShowWins. The score rows read the list that ShowScores leaves in shown, so it has to be set
 * before the rows are drawn; the other two tabs fill rows that already exist in their grids.
 */
namespace Bannerhall.Game;

/// <summary>Who has the most points, who leads in each city, and what the countries have won.</summary>
[Screen(PanelID.CampFightRankingFace, Field = "campFightRankingMdt")]
public sealed partial class CampFightRankingFaceMdt : MediatorBase<CampFightRankingUIPanel>
{
    readonly List<CFFightCityRankingItem> cityItemList = [];
    readonly List<CFFightWinRankingItem> winItemList = [];
    PageTabs? tabs, countries, cities;
    ListRows<CFFightScoreRankingItem> scoreRows;
    /// <summary>
    /// The score rows index into this list. ShowScores replaces it whole, so filtering by country
    /// leaves the war's own list alone.
    /// </summary>
    List<CFPlayerUnit> shown = [];

    public override int needPanelNum => 2;

    static CampFightData War => ZORUR.GameDataMgr.campFightData;

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseCampFightRankingFace);
        tabs = new(Show, [view.Obj_scoreRewards_go, view.Obj_cityRewards_go, view.Obj_winRewards_go],
            (view.Button_scoreReward_go, view.Sprite_seleteScore_sp, view.Label_score_txt),
            (view.Button_cityReward_go, view.Sprite_seleteCity_sp, view.Label_city_txt),
            (view.Button_winReward_go, view.Sprite_seleteWin_sp, view.Label_win_txt));
        // The position of a button is the country value: 0 stands for everybody, and 1 to 4 are
        // cast straight to COUNTRY in ShowScores. Reordering the buttons alone would show the
        // wrong country.
        countries = new(ShowScores, [], (view.Button_all_go, view.Sprite_seleteAll_sp, view.Label_allName_txt),
            (view.Button_wei_go, view.Sprite_seleteWei_sp, view.Label_weiName_txt),
            (view.Button_shu_go, view.Sprite_seleteShu_sp, view.Label_shuName_txt), (view.Button_wu_go, view.Sprite_seleteWu_sp, view.Label_wuName_txt),
            (view.Button_qun_go, view.Sprite_seleteQun_sp, view.Label_qunName_txt));
        // Tabs 0 to 4 stand for CITY_ID 1 to 5, so one is added here and ShowCity takes it off
        // again.
        cities = new(i => ShowCity((CITY_ID)(i + 1)), [], (view.Button_luoyang_go, view.Sprite_seleteLuoyang_sp, view.Label_luoyangName_txt),
            (view.Button_changan_go, view.Sprite_seleteChangan_sp, view.Label_changanName_txt),
            (view.Button_xuchang_go, view.Sprite_seleteXuchang_sp, view.Label_xuchangName_txt),
            (view.Button_chengdu_go, view.Sprite_seleteChengdu_sp, view.Label_chengduName_txt),
            (view.Button_jianye_go, view.Sprite_seleteJianye_sp, view.Label_jianyeName_txt));
        cityItemList.AddRange(ItemBase.Rows<CFFightCityRankingItem>(view.Grid_cityRewards_grd.Object));
        winItemList.AddRange(ItemBase.Rows<CFFightWinRankingItem>(view.Grid_winPoint_grd.Object));
        // The place comes from the position in shown and not from scoreRank, so in a single
        // country's list the medals go to that country's first three. The lambda reads the field
        // at each call and so finds the latest list.
        scoreRows = new(view.Wrap_score_warp, (row, i) => row.UpdateView(shown[i], i));
    }

    public override void OnOpen()
    {
        view.Panel_scoreList_pn.Depth = view.depth + 1;
        // ShowScores(0) only filters, and FindAll keeps the order, so the list of all countries
        // relies on this sort coming first.
        War.GetPlayerList().Sort(CampFightData.SortByScore);
        Show(0);
    }

    void Show(int tab)
    {
        tabs!.Show(tab);
        // A tab starts again at its first choice; the country or city looked at before is not
        // remembered.
        if (tab == 0) ShowScores(0);
        else if (tab == 1) ShowCity(CITY_ID.CT_LUOYANG);
        else ShowWins();
    }

    /// <param name="country">0 for all of them.</param>
    void ShowScores(int country)
    {
        countries!.Show(country);
        shown = country == 0
            ? War.GetPlayerList().FindAll(static player => player.country != COUNTRY.NONE)
            : [.. War.GetPlayerList().Where(player => player.country == (COUNTRY)country).OrderBy(static player => player.scoreRank)];
        scoreRows.Show(shown.Count);
    }

    void ShowCity(CITY_ID city)
    {
        cities!.Show((int)city - 1);
        // Takes one candidate for each of the countries 1 to 4: the highest score, and on a tie
        // the lower id. A country with nobody in the city yields null, which OfType drops, so the
        // list can hold fewer than four.
        List<CFPlayerUnit> best = [.. Enumerable.Range(1, 4)
            .Select(country => War.GetPlayerList((COUNTRY)country, city).OrderByDescending(static player => player.score).ThenBy(static player => player.id)
            .FirstOrDefault()).OfType<CFPlayerUnit>()];
        best.Sort(CampFightData.SortByScore);
        // Equal scores share the place of the first of them: 90, 70, 70, 20 get 0, 1, 1, 3.
        // Somebody without points gets 3, the last place, even if fewer countries are present.
        // Rows beyond the list receive null and hide.
        for (var i = 0; i < cityItemList.Count; i++)
            cityItemList[i].UpdateView(best.ElementAtOrDefault(i),
                i < best.Count && best[i].score > 0 ? best.FindIndex(other => other.score == best[i].score) : 3);
    }

    /// <summary>Whose players have the most points in a city; none while nobody has any.</summary>
    static COUNTRY GetCityWiner(CFCityUnit city)
    {
        // Added up as long, so that many large scores do not overflow the sum.
        var sums = Enumerable.Range(1, 4)
            .Select(country => (Country: (COUNTRY)country, Sum: War.GetPlayerList((COUNTRY)country, city.cityId).Sum(static player => (long)player.score)))
            .ToArray();
        // MaxBy keeps the first of equal maxima, so a tie goes to the lower country value: 50, 80,
        // 80, 0 gives country 2.
        var winner = sums.MaxBy(static entry => entry.Sum);
        return winner.Sum > 0 ? winner.Country : COUNTRY.NONE;
    }

    void ShowWins()
    {
        // Rank calls GetCityWiner to learn who holds a city. Sorting by country gives each row a
        // fixed country, while the place shown comes from the entry's rank. The rows index the
        // array directly, so it needs at least as many entries as the grid has rows.
        var ranks = WinPointData.Rank(GetCityWiner).OrderBy(static entry => entry.country).ToArray();
        for (var i = 0; i < winItemList.Count; i++) winItemList[i].UpdateView(ranks[i]);
    }

    public override void OnDestroy()
    {
        ItemBase.ClearItemBase(cityItemList);
        ItemBase.ClearItemBase(winItemList);
    }
}

[Template("UI/CampFight/CampFightRankingFace")]
public sealed partial class CampFightRankingUIPanel : PanelBase
{
    [At] public Sprite Sprite_seleteScore_sp, Sprite_seleteCity_sp, Sprite_seleteWin_sp, Sprite_seleteAll_sp, Sprite_seleteWei_sp, Sprite_seleteShu_sp,
        Sprite_seleteWu_sp, Sprite_seleteQun_sp,
        Sprite_seleteLuoyang_sp, Sprite_seleteChangan_sp, Sprite_seleteXuchang_sp, Sprite_seleteChengdu_sp, Sprite_seleteJianye_sp;
    [At] public Label Label_score_txt, Label_city_txt, Label_win_txt, Label_allName_txt, Label_weiName_txt, Label_shuName_txt, Label_wuName_txt,
        Label_qunName_txt, Label_luoyangName_txt,
        Label_changanName_txt, Label_xuchangName_txt, Label_chengduName_txt, Label_jianyeName_txt;
}

/// <summary>Somebody's place by points.</summary>
[Template(PATH)]
public sealed partial class CFFightScoreRankingItem : ItemBase
{
    public const string PATH = "UI/CampFightUI/Rankings/CFFightScoreRankingItem";
    const int Level = 4105;

    InstanceIconItem icon = null!;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new(Insicon, IconType.Icon_player);
    }

    /// <param name="position">In the list that is shown, from 0.</param>
    public void UpdateView(CFPlayerUnit player, int position)
    {
        (Sprite_ranking.SpriteName, Label_ranking.Text) = RankMarks.Of(position + 1);
        WarIcons.Show(icon, player);
        (Label_lv.Text, Label_name.Text, Label_office.Text) = (Text(Level, player.level), player.name,
            FightForData.GetOfficeName(player.country, player.office));
        (Label_fightCount.Text, Label_fightScore.Text) = ($"{player.fightCount}", $"{player.score}");
    }
}

/// <summary>
/// Places count from 1 here: 2 gives the picture ui/rank2 without text, 4 gives mingcibg with the
/// text 4, and 0 would ask for ui/rank0. Both parts are returned in either case, so a row that is
/// filled again loses its former mark.
/// </summary>
static class RankMarks
{
    /// <summary>A medal for the best three, a number for the others.</summary>
    public static (string Picture, string Text) Of(int rank) => rank <= 3 ? ($"ui/rank{rank}", "") : ("mingcibg", $"{rank}");
}

/// <summary>The best of a country in a city.</summary>
[Template("UI/CampFight/CampFightRankingFace", "best_1")]
public sealed partial class CFFightCityRankingItem : ItemBase
{
    /// <param name="rank">From 0.</param>
    public void UpdateView(CFPlayerUnit? player, int rank)
    {
        // Set before the return, so that a row used for one city disappears when the next has
        // nobody for it, and comes back later.
        mTransform!.Object.Active = player != null;
        if (player == null) return;
        (Label_country.Text, Label_name.Text) = ($"[{FightForData.GetCountryName(player.country)}]", player.name);
        (Label_power.Text, Label_score.Text, Label_ranking.Text) = ($"{player.power}", $"{player.score}", Text(Texts.RewardedPlace, rank + 1));
    }
}

/// <summary>What a country's cities are worth.</summary>
[Template("UI/CampFight/CampFightRankingFace", "win_1")]
public sealed partial class CFFightWinRankingItem : ItemBase
{
    /// <summary>
    /// The entry's rank counts from 0, so one is added for RankMarks: rank 0 gets the first medal.
    /// </summary>
    public void UpdateView(WinPointData entry)
    {
        (Label_country.Text, Label_winNum.Text) = (FightForData.GetCountryName(entry.country, 1), $"{entry.winPoint}");
        (rank_sp.SpriteName, rank_txt.Text) = RankMarks.Of(entry.rank + 1);
        flag_sp.SpriteName = FightForData.GetCountrySpriteName(entry.country);
    }
}
