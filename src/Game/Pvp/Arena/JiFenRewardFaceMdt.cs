/*
 * Shows the tiers of points rewards for one of two contests and lets the player claim them singly
 * or all at once. SetData picks the contest and must come before OnOpen, which draws at once from
 * data at hand for the arena between servers but waits for an answer for the ordinary one.
 * IntegralInfo and UpdateIntegralGrid each serve one contest: they store the claimed ids, set the
 * texts and turn configuration rows into PointsReward. Fill then sorts these and hands them to the
 * rows, whose taps come back through Claim.
 */
using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Rewards for points: those of the day in the arena, or those of the season in the arena between servers.</summary>
[Screen(PanelID.JiFenReward)]
public sealed partial class JiFenRewardFaceMdt : MediatorBase<JiFenRewardUIPanel>
{
    readonly List<ArenaRewardItem> arenaRewardItemList = [];
    /// <summary>
    /// Ids of the tiers already claimed in the contest on show.
    /// </summary>
    ICollection<uint> integralIdList = [];
    uint jifen;
    /// <summary>
    /// Despite its name, isAll means that at least one tier can be claimed now, not that all can.
    /// </summary>
    bool isPvpInterService, isAll;

    const int Points = 157, Honor = 17;

    public override int needPanelNum => 3;

    /// <param name="isBetweenServers">The season's points of the arena between servers, instead of the day's.</param>
    public void SetData(uint points, bool isBetweenServers = false) => (jifen, isPvpInterService) = (points, isBetweenServers);

    public override void OnInit()
    {
        view.Close_sp.OnTap(Screens.CloseJiFenRewardFace);
        view.GetAllBtn_sp.OnTap(OnClick_GetAllBtn);
    }

    public override void OnOpen()
    {
        view.ItemScrollView_pn.Depth = view.depth + 1;
        view.DiBanBG_pn.Depth = view.depth + 3;
        While(open: MsgArena.PointsTold, IntegralInfo);
        // Brings only the claimed ids; the points stay as SetData or the last push left them.
        While(open: MsgArenaInterService.PointsRewarded, UpdateIntegralGrid);
        While(open: MsgArenaInterService.PointsPushed, () =>      // a season may end meanwhile
        {
            if (!isPvpInterService) return;
            // Set before the grid is updated, since Fill compares each tier with it.
            jifen = ZORUR.GameDataMgr.arenaInterServiceData.integral;
            UpdateIntegralGrid(ZORUR.GameDataMgr.arenaInterServiceData.integralList);
        });
        if (isPvpInterService) UpdateIntegralGrid(ZORUR.GameDataMgr.arenaInterServiceData.integralList);
        else MsgArena.Instance.ReqArenaGetIntegralInfo();
    }

    public override void OnDestroy() => ItemBase.ClearItemBase(arenaRewardItemList);

    void IntegralInfo()
    {
        // Both contests' events are listened to whichever one is shown, so each handler turns away
        // what belongs to the other.
        if (isPvpInterService) return;
        (integralIdList, jifen) = (ZORUR.GameDataMgr.arenaData.integralList ?? [], ZORUR.GameDataMgr.arenaData.jifen);
        Say(title: 50051, points: 129, how: 124, until: 119);
        Fill(CfgMgr.Instance.GetJJCIntegralCfgDic().Values.Select(PointsReward.Of));
    }

    void UpdateIntegralGrid(ICollection<uint>? claimed)
    {
        if (!isPvpInterService) return;
        // A null list counts as nothing claimed.
        integralIdList = claimed ?? [];
        Say(title: 50551, points: 50550, how: 50548, until: 50549);
        Fill(CfgMgr.Instance.GetCrossPvpRevardCfgDic().Values.Select(PointsReward.Of));
    }

    void Say(int title, int points, int how, int until) =>
        (view.Title_txt.Text, view.jifennumLlable_txt.Text, view.jifenContent_txt.Text, view.content_txt.Text) =
        (Text(title), Text(points), Text(how), Text(until));

    /// <summary>
    /// Having exactly the points a tier needs is enough.
    /// </summary>
    bool IsReached(PointsReward tier) => jifen >= tier.Points;
    bool IsClaimed(PointsReward tier) => integralIdList.Contains((uint)tier.Id);

    /// <summary>What can be claimed stands first, what was claimed last.</summary>
    void Fill(IEnumerable<PointsReward> tiers)
    {
        // The key is 0 for claimable, 1 for not reached and 2 for claimed, with ids in rising
        // order inside each group. With 50 points, tier 1 (10 points, claimed), tier 2 (30) and
        // tier 3 (60) come out as 2, 3, 1. A claimed tier that is no longer reached sorts as 1.
        PointsReward[] sorted = [.. tiers.OrderBy(tier => !IsReached(tier) ? 1 : IsClaimed(tier) ? 2 : 0).ThenBy(static tier => tier.Id)];
        view.jifennum_txt.Text = jifen.ToString(CultureInfo.InvariantCulture);
        isAll = Array.Exists(sorted, tier => IsReached(tier) && !IsClaimed(tier));
        JSUtil.SetButtonState(view.GetAllBtn_sp.Object, isAll);
        // Has to be read before the rows are filled in. Only the first filling scrolls to the top,
        // so a claim further down doesn't move the list under the player.
        var isNew = arenaRewardItemList.Count == 0;
        Fill(arenaRewardItemList, view.Grid_go, sorted,
            (row, tier) => row.SetData(tier, isPvpInterService ? Honor : Points, IsReached(tier), IsClaimed(tier), Claim));
        if (isNew) view.ItemScrollView_pn.Get<ScrollView>()?.ResetPosition();
    }

    void Claim(uint tier)
    {
        if (isPvpInterService) MsgArenaInterService.Instance.Req15013(tier);
        else MsgArena.Instance.ReqArenaGetIntegralReward(tier);
    }

    void OnClick_GetAllBtn()
    {
        if (!isAll) return;
        // Tier 0 asks for all claimable tiers in one request.
        Claim(0);
        foreach (var row in arenaRewardItemList) row.SetBtnState();
    }
}

/// <summary>A tier of either arena.</summary>
/// <param name="Copper">With honour, where the tier brings any.</param>
sealed record PointsReward(int Id, int Points, int Copper, int Honor, (int Item, int Count)[] Items)
{
    /// <summary>
    /// The single item goes into the third slot, and item id 0 keeps the first two empty. There
    /// must be three entries, as the row reads one for each of its icons.
    /// </summary>
    public static PointsReward Of(JSCJJCIntegralCfg row) =>
        new(row.id, row.integral, row.reward1, row.reward2, [(0, 0), (0, 0), (row.reward_type1, row.reward_number1)]);

    /// <summary>
    /// Copper and honour of 0 make the row hide both of those prizes, which leaves the three items.
    /// </summary>
    public static PointsReward Of(JSCCrossPvpRevardCfg row) => new(row.id, row.integral, 0, 0,
        [(row.reward_type1, row.reward_number1), (row.reward_type2, row.reward_number2), (row.reward_type3, row.reward_number3)]);
}

[Template("UI/Arena/JiFenReward")]
public sealed partial class JiFenRewardUIPanel : PanelBase;

/// <summary>A tier: the points it needs, what it brings, and whether that was claimed.</summary>
[Template(NAME)]
public sealed partial class ArenaRewardItem : ItemBase
{
    public const string NAME = "UI/ArenaUI/ArenaRewardItem";
    const int ClaimText = 92;

    [At("Icons/Icon1")] SceneObject place1;
    [At("Icons/Icon2")] SceneObject place2;
    /// <summary>
    /// Moved when the tier has a second item, to lie as far beyond place2 as place2 lies from
    /// place1: with these at x 0 and 80 it goes to 160.
    /// </summary>
    [At("Icons/Icon3")] SceneObject place3;
    [At("Icons/PrizeCoins_sp/PrizeCoinsNum_txt")] Label coinsNum;
    [At("Icons/PrizeGold_sp/PrizeGoldNum_txt")] Label goldNum;
    [At("GetBtn")] SceneObject getbtn;
    [At("GetBtn/lable_txt")] Label getBtnLable;
    [At("Index/lable_txt")] Label LvNum;
    [At("Index/lable_txt1")] Label LvNum1;
    /// <summary>
    /// Empty until OnAwake, so OnDestroy has nothing to clear if the row never awoke.
    /// </summary>
    InstanceIconItem[] icons = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        // The order matters: SetData pairs icon i with tier.Items[i].
        icons = [.. new[] { place1, place2, place3 }.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
    }

    /// <param name="need">The text for what is counted.</param>
    internal void SetData(PointsReward tier, int need, bool isReached, bool isClaimed, Action<uint> claim)
    {
        PrizeCoins_sp.Object.Active = tier.Copper > 0;
        PrizeGold_sp.Object.Active = tier.Honor > 0;
        need_txt.Text = Text(need);
        (coinsNum.Text, goldNum.Text) = ($"{tier.Copper}", $"{tier.Honor}");
        // beside the others
        if (tier.Items[1].Item > 0) place3.Transform.LocalPosition = 2 * place2.Transform.LocalPosition - place1.Transform.LocalPosition;
        for (var i = 0; i < icons.Length; i++)
        {
            // Declared inside the loop, so each callback below keeps its own slot and count even
            // if it runs after the loop has moved on.
            var (slot, (item, count)) = (icons[i], tier.Items[i]);
            if (item > 0) slot.SetIconType((uint)item, shown =>
            {
                // A reused row may have hidden this icon for an earlier tier without an item.
                shown.mTransform!.Object.Active = true;
                slot.GoodsIcon!.SetGoodNum((uint)count);
                slot.GoodsIcon.SetTipsFace(true);
            });
            else slot.Hide();
        }
        // Bound on each call because sorting can give the row another tier, and the tap must claim
        // the one now shown.
        getbtn.OnTap(() => claim((uint)tier.Id));
        getbtn.Active = !isClaimed;
        yilingqu.Object.Active = isClaimed;
        (LvNum.Text, LvNum1.Text) = isReached ? ($"{tier.Points}", "") : ("", $"{tier.Points}");
        // An unclaimed tier that isn't reached keeps its button in sight, but disabled and with
        // gray text.
        JSUtil.SetButtonState(getbtn, isReached);
        var text = Text(ClaimText);
        getBtnLable.Text = isReached ? text : JSUtil.GetGrayTxt(text);
    }

    /// <summary>All have been asked for: nothing can be claimed until the answer comes.</summary>
    public void SetBtnState() => JSUtil.SetButtonState(getbtn, false);

    public override void OnDestroy()
    {
        foreach (var icon in icons) icon.Clear();
        base.OnDestroy();
    }
}
