using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Presents an alliance of a board.</summary>
[Screen(PanelID.TopUnionInfo, Field = "unionInfoMdt")]
public sealed partial class UnionInfoFaceMdt : MediatorBase<UnionInfoPanel>
{
    const int LeaderText = 151;

    uint unionId, rank;

    public override int needPanelNum => 8;

    /// <param name="place">0 when it isn't known.</param>
    public void SetData(uint alliance, uint place) => (unionId, rank) = (alliance, place);

    public override void OnInit() => view.Sprite_Bace_sp.OnTap(Screens.CloseUnionInfoFace);

    public override void OnOpen()
    {
        While(open: MsgTop.AllianceTold, UpdateData);
        MsgTop.Instance.Req12255(unionId);
    }

    void UpdateData(TopData.UnionInfo union)
    {
        view.icon_sp.SpriteName = union.banner;
        view.UnionName_txt.Text = union.unionName;
        view.DeaconName_txt.Text = Text(LeaderText, union.masterName);
        view.Info_txt.Text = union.announcement;
        view.Rank_txt.Text = rank.ToString(CultureInfo.InvariantCulture);
        view.Rank_txt.Transform.Parent!.Object.Active = rank != 0;
        view.Peopson_txt.Text = $"{union.unionNum}/{CfgMgr.Instance.GetUnionUpgradeCfg((int)union.unionLv)?.maxMember}";
    }
}

[Template("UI/Union/TopUnionInfo")]
public partial class UnionInfoPanel : PanelBase;
