using System.Globalization;

namespace Bannerhall.Game;

/// <summary>An alliance on the board of the war, with the buildings it holds and its attacks. A tap shows the alliance.</summary>
[Template("UI/TopUI/ZhengbaAllianceRankItem")]
public partial class ZhengbaAllianceRankItem : TopItem
{
    [At] Sprite mysp;
    [At("Icons/Icon")] Sprite m_icon;
    [At("Rank")] Sprite m_rank;
    [At("Rank/Rank_lable")] Label m_rankLable;
    [At] Label name;
    [At("building/building_txt")] Label building_count;
    [At("lueduo/luoduo_txt")] Label lueduo_count;

    /// <summary>0 when the board doesn't tell it.</summary>
    protected virtual uint AlliancePlace(TopData.FightingPower.RankInfo info) => info.rank;

    public override void SetData(TopData.FightingPower.RankInfo info)
    {
        Listener.Of(mTransform!.Object).Click.Clear();
        mTransform.Object.OnTap(() => Screens.OpenUnionInfoFace(info.roleID, AlliancePlace(info)));
        ShowRank(m_rank, m_rankLable, info.rank);
        mysp.Object.Active = info.rank == info.myRank;
        (name.Text, m_icon.SpriteName) = (info.name, info.icon);
        building_count.Text = info.power.ToString(CultureInfo.InvariantCulture);
        lueduo_count.Text = info.star.ToString(CultureInfo.InvariantCulture);
    }
}

/// <summary>The same for a player; a tap shows his alliance.</summary>
[Template("UI/TopUI/ZhengbaPlayerRankItem")]
public sealed class ZhengbaPlayerRankItem : ZhengbaAllianceRankItem
{
    protected override uint AlliancePlace(TopData.FightingPower.RankInfo info) => 0;
}
