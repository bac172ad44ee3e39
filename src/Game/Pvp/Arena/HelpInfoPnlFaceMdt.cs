namespace Bannerhall.Game;

/// <summary>What the arena is about, and what each place in it is worth.</summary>
[Screen(PanelID.HelpInfo)]
public sealed partial class HelpInfoPnlFaceMdt : MediatorBase<HelpInfoPnlPanel>
{
    const int Rules = 1, LowestListed = 1000;

    readonly List<ArenaHelpItem> Items = [];
    object?[] datas = [];

    public override int needPanelNum => 3;

    /// <summary>The player's place, the end of its band with the band's two rewards, and the best place ever.</summary>
    public override void SetData(object?[] datas) => this.datas = datas;

    public override void OnInit() => view.CloseBtn_sp.OnTap(Screens.CloseHelpInfoPnlFace);

    public override void OnOpen()
    {
        view.GridScrollView_pn.Depth = view.depth + 1;
        if (datas is [var rank, _, var first, var second, var best])
            (view.curRank_txt.Text, view.PrizeCoinsNum_txt.Text, view.PrizeGoldNum_txt.Text, view.hightrank_txt.Text) = ($"{rank}", $"{first}",
                $"{second}", $"{best}");
        view.Info_Conent_txt.Text = (CfgMgr.Instance.GetTextDescriptionCfg(Rules)?.value ?? "").Replace("\\n", "\n", StringComparison.Ordinal);
        ItemBase.ClearItemBase(Items);
        foreach (var band in CfgMgr.Instance.GetJJCRewardCfgDic().Values.Where(static band => band.ranking_end <= LowestListed))
        {
            var row = AddRow<ArenaHelpItem>(view.helpItems_go);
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
    const int OnePlace = 93, Places = 89;

    [At("Rank_txt")] Label rank;
    [At("PrizeCoins_sp/PrizeCoinsNum_txt")] Label CoinNum;
    [At("PrizeGold_sp/PrizeGoldNum_txt")] Label GoldNum;

    public void SetData(JSCJJCRewardCfg band)
    {
        rank.Text = JSUtil.GetYellowTxt(band.ranking_star == band.ranking_end
            ? Text(OnePlace, band.ranking_end)
            : Text(Places, band.ranking_star, band.ranking_end));
        (CoinNum.Text, GoldNum.Text) = (JSUtil.GetGreenTxt($"{band.reward1}"), JSUtil.GetGreenTxt($"{band.reward2}"));
    }
}
