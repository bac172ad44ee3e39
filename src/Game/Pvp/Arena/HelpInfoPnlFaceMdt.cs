/*
 * Shows the player's arena rank, best rank and reward, the rules, and a table of what each band of
 * places earns. SetData only stores the player's figures, so it has to run before OnOpen, which
 * writes them out. The table is built anew from the configuration on each opening and cleared on
 * closing.
 */
namespace Bannerhall.Game;

/// <summary>What the arena is about, and what each place in it is worth.</summary>
[Screen(PanelID.HelpInfo)]
public sealed partial class HelpInfoPnlFaceMdt : MediatorBase<HelpInfoPnlPanel>
{
    const int Rules = 1, LowestListed = 1000;

    readonly List<ArenaHelpItem> Items = [];
    uint rank, best;
    /// <summary>
    /// Null when no band applies to the player; both prizes then read 0.
    /// </summary>
    JSCJJCRewardCfg? bandOfRank;

    public override int needPanelNum => 3;

    /// <param name="band">What the player's place is worth.</param>
    public void SetData(uint rank, uint best, JSCJJCRewardCfg? band) => (this.rank, this.best, bandOfRank) = (rank, best, band);

    public override void OnInit() => view.CloseBtn_sp.OnTap(Screens.CloseHelpInfoPnlFace);

    public override void OnOpen()
    {
        view.GridScrollView_pn.Depth = view.depth + 1;
        (view.curRank_txt.Text, view.hightrank_txt.Text) = ($"{rank}", $"{best}");
        (view.PrizeCoinsNum_txt.Text, view.PrizeGoldNum_txt.Text) = ($"{bandOfRank?.reward1 ?? 0}", $"{bandOfRank?.reward2 ?? 0}");
        // The configured text holds a backslash followed by an n where a line should end, and
        // these two characters become one real line break. A missing entry leaves the text empty.
        view.Info_Conent_txt.Text = (CfgMgr.Instance.GetTextDescriptionCfg(Rules)?.value ?? "").Replace("\\n", "\n", StringComparison.Ordinal);
        // Must come before the loop, because a row's position is worked out from the number of
        // rows already in the list.
        ItemBase.ClearItemBase(Items);
        // A band that ends at exactly 1000 is still listed; one that ends at 1001 is left out
        // whole, wherever it starts.
        foreach (var band in CfgMgr.Instance.GetJJCRewardCfgDic().Values.Where(static band => band.ranking_end <= LowestListed))
        {
            var row = AddRow<ArenaHelpItem>(view.helpItems_go);
            // Read before the row is added: the first row sits at 0, the second at -60, the third
            // at -120.
            row.mTransform!.LocalPosition = new Vector3(0, -60 * Items.Count, 0);
            row.SetData(band);
            Items.Add(row);
        }
        view.GridScrollView_pn.Get<ScrollView>()?.ResetPosition();
    }

    public override void OnClose() => ItemBase.ClearItemBase(Items);
    public override void OnDestroy() => ItemBase.ClearItemBase(Items);
}

[Template("UI/Arena/HelpInfo")]
public sealed partial class HelpInfoPnlPanel : PanelBase;

/// <summary>What a band of places is worth each day.</summary>
[Template(NAME)]
public sealed partial class ArenaHelpItem : ItemBase
{
    public const string NAME = "UI/ArenaUI/HelpItem";

    [At("Rank_txt")] Label rank;
    [At("PrizeCoins_sp/PrizeCoinsNum_txt")] Label CoinNum;
    [At("PrizeGold_sp/PrizeGoldNum_txt")] Label GoldNum;

    public void SetData(JSCJJCRewardCfg band)
    {
        // A band from 1 to 1 names a single place, a band from 4 to 10 names both ends.
        rank.Text = JSUtil.GetYellowTxt(band.ranking_star == band.ranking_end
            ? Text(Texts.Place, band.ranking_end)
            : Text(Texts.Places, band.ranking_star, band.ranking_end));
        (CoinNum.Text, GoldNum.Text) = (JSUtil.GetGreenTxt($"{band.reward1}"), JSUtil.GetGreenTxt($"{band.reward2}"));
    }
}
