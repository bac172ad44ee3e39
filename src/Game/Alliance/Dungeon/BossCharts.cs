using System.Globalization;

namespace Bannerhall.Game;

/// <summary>What each place in the damage ranking of a boss brings, and the last blow.</summary>
[Screen(PanelID.ShiliFubenInfoFace)]
public sealed partial class ShiliFubenInfoFaceMdt : MediatorBase<ShiliFuBenInfoUIPanel>
{
    /// <summary>The first place of each bracket with the places for its goods; the last blow has none.</summary>
    readonly Dictionary<int, InstanceIconItem[]> brackets = [];

    const int LastBlow = 0;

    public override int needPanelNum => 3;

    public override void OnInit()
    {
        view.Close_btn.OnTap(Screens.CloseShiliFubenInfoFace);
        foreach (var (rank, places) in new[]
        {
            (LastBlow, view.MyselfReward_go), (1, view.FirstReward_go), (2, view.SecondReward_go), (3, view.ThirdReward_go), (4, view.FourthReward_go),
            (6, view.SixthReward_go),
            (10, view.TenthReward_go), (16, view.SixteenReward_go), (21, view.TwentyOneReward_go),
        })
            brackets[rank] = [.. places.Transform.Children.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
    }

    public override void OnOpen()
    {
        view.Info_pn.Depth = view.depth + 1;
        view.Panel_back_pn.Depth = view.depth + 2;
        var boss = ZORUR.GameDataMgr.shiliFubenData._curBoss;
        foreach (var (rank, slots) in brackets)
        {
            var goods = rank == LastBlow ? boss?.killRewards : boss?.GetRankingRewards(rank);
            for (var i = 0; i < slots.Length; i++) ShiliFubenFaceMdt.ShowReward(slots[i], goods?.ElementAtOrDefault(i));
        }
        view.MyselfHurtLabel_txt.Text = (boss?.Myself.hurtValue ?? 0).ToString(CultureInfo.InvariantCulture);
    }

    public override void OnDestroy()
    {
        foreach (var slot in brackets.Values.SelectMany(static slots => slots)) slot.OnDestroy();
        brackets.Clear();
    }
}

[Template("UI/Union/ShiliFubenInfoFace")]
public partial class ShiliFuBenInfoUIPanel : PanelBase;

/// <summary>Every member's damage to a boss.</summary>
[Screen(PanelID.ShiliBossHurtChartsFace)]
public sealed partial class ShiliBossHurtChartsFaceMdt : MediatorBase<ShiliBossHurtChartsUIPanel>
{
    const int Unranked = 40336;

    ListRows<ChartsItem, HurtChartsUnit>? rows;

    public override int needPanelNum => 2;

    static List<HurtChartsUnit> Members => ZORUR.GameDataMgr.shiliFubenData._curBoss?.hurtList ?? [];

    public override void OnInit()
    {
        view.Back_btn.OnTap(Screens.CloseShiliBossHurtChartsFace);
        rows = new(view.ChartsItem_warp, static (row, member) => row.Init(member));
    }

    public override void OnOpen()
    {
        view.ChartsItem_pn.Depth = view.depth + 1;
        While(open: MsgShiLi.BossTold, ShowMembers);
        ShowMembers();
    }

    void ShowMembers()
    {
        var rank = ZORUR.GameDataMgr.shiliFubenData._curBoss?.Myself.ranking ?? 0;
        view.ranking_txt.Text = rank == 0 ? Text(Unranked) : rank.ToString(CultureInfo.InvariantCulture);
        var isEmpty = Members.Count == 0;
        view.Empty_go.Active = isEmpty;
        view.ranking_go.Active = view.ChartsItem_pn.Object.Active = !isEmpty;
        if (!isEmpty) rows?.Show(Members, isKept: true);
    }
}

[Template("UI/Union/ShiliBossHurtChartsFace")]
public partial class ShiliBossHurtChartsUIPanel : PanelBase;

[Template(NAME)]
public sealed partial class ChartsItem : ItemBase
{
    public const string NAME = "UI/ShiLiUI/ShiliFuben/ChartsItem";
    const int Medals = 3;

    public void Init(HurtChartsUnit unit)
    {
        ranking_txt.Text = unit.ranking.ToString(CultureInfo.InvariantCulture);
        ranking_txt.Object.Active = unit.ranking > Medals;
        ranking_sp.Object.Active = unit.ranking <= Medals;
        if (unit.ranking <= Medals) ranking_sp.SpriteName = ranking_txt.Text;
        Name_txt.Text = unit.roleName;
        Hurt_txt.Text = unit.hurtValue.ToString(CultureInfo.InvariantCulture);
    }
}
