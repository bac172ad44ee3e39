using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The players of the mine contest by what they have dug.</summary>
[Screen(PanelID.GrabInterServiceRankFace, "GrabInterServiceRankFaceMdt")]
public sealed partial class GrabInterServiceRankFaceMdt : MediatorBase<GrabInterServiceRankUIPanel>
{
    const int NoRank = 50564;

    ListRows<GrabInterServiceRankItem>? rows;
    List<GrabInterServiceData.RoleRank> rankList = [];

    public override void OnInit()
    {
        view.Close_sp.OnTap(Screens.CloseGrabInterServiceRankFaceMdt);
        rows = new(view.Grid_warp, (row, i) => row.SetData(rankList[i]));
        rows.Show(rankList.Count);
    }

    public override void OnOpen()
    {
        view.ItemScrollView_pn.Depth = view.depth + 1;
        While(open: MsgGrabInterService.RankingTold, (rank, ranking) =>
        {
            view.rank_txt.Text = rank > 0 ? Text(Texts.MyRank, rank) : Text(NoRank);
            rankList = ranking;
            rows?.Show(rankList.Count, isKept: true);
        });
        MsgGrabInterService.Instance.Req15117();
    }
}

[Template("UI/GrabInterServiceUI/GrabInterServiceRankFace")]
public sealed partial class GrabInterServiceRankUIPanel : PanelBase;

[Template(NAME)]
public sealed partial class GrabInterServiceRankItem : TopItem
{
    public const string NAME = "UI/GrabInterServiceUI/RankItem";

    public void SetData(GrabInterServiceData.RoleRank entry)
    {
        ShowRank(Rank, Rank_lable, entry.rank);
        (name.Text, union.Text) = (entry.name, entry.unionName);
        (power.Text, num.Text) = (entry.power.ToString(CultureInfo.InvariantCulture), entry.score.ToString(CultureInfo.InvariantCulture));
    }
}
