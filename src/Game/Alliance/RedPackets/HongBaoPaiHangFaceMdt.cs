using System.Globalization;
using static Bannerhall.Game.ShiLiHongBaoData.RankType;

namespace Bannerhall.Game;

/// <summary>Who got, sent or took how much.</summary>
[Screen(PanelID.HongBaoPaiHangFace, "HongBaoPaiHang", Field = "hongBaoPaiHangFace")]
public sealed partial class HongBaoPaiHangFaceMdt : MediatorBase<HongBaoPaiHangUIPanel>
{
    const int Amount = 60099, TimesSent = 60100, TimesTaken = 60086;

    ListRows<HongBaoPaiHangItem, ShiLiHongBaoData.HongBaoPaiHang>? rows;

    public override int needPanelNum => 2;

    static ShiLiHongBaoData Data => ZORUR.GameDataMgr.shiLiHongBaoData;

    /// <summary>Senders and takers are shown with how often they did it.</summary>
    static bool HasTimes => Data.rankType is fa or qiang;

    public override void OnInit()
    {
        view.Btn_guanBi_sp.OnTap(Screens.CloseHongBaoPaiHang);
        rows = new(view.Grid_equip_go, static (row, entry) => row.Init(entry, HasTimes));
    }

    public override void OnOpen()
    {
        view.Panel_equip_pn.Depth = view.depth + 1;
        OnAskedAgain();
    }

    public override void OnAskedAgain()
    {
        if (Data.rankType == none) return;
        view.BT_CiShu_txt.Text = Text(Data.rankType switch { fa => TimesSent, qiang => TimesTaken, _ => Amount });
        view.BT_jiaZhi_txt.Object.Active = view.jiaZhi_txt.Object.Active = HasTimes;
        view.fengJieXian_sp.Object.Active = Data.rankType == qiang;
        view.ciShu_txt.Text = $"{(HasTimes ? Data.myValue2 : Data.myValue1)}";
        view.jiaZhi_txt.Text = $"{Data.myValue1}";
        view.BT_daBiaoTi_txt.Text = Data.paiHangBiaoTi;
        rows?.Show(Data.hongBaoPaiHangList);
    }
}

[Template(NAME)]
public sealed partial class HongBaoPaiHangItem : ItemBase
{
    public const string NAME = "UI/ShiLiHongBaoUI/HongBaoPaiHangItem";
    const int Medals = 3;

    public void Init(ShiLiHongBaoData.HongBaoPaiHang entry, bool hasTimes)
    {
        name_txt.Text = entry.roleName;
        Player_sp.SpriteName = entry.roleIcon;
        ciShu_txt.Text = (hasTimes ? entry.value2 : entry.value1).ToString(CultureInfo.InvariantCulture);
        jiaZhi_txt.Text = entry.value1.ToString(CultureInfo.InvariantCulture);
        jiaZhi_txt.Object.Active = hasTimes;
        Rank_txt.Text = entry.rank.ToString(CultureInfo.InvariantCulture);
        Rank_txt.Object.Active = entry.rank > Medals;
        Rank_sp.SpriteName = entry.rank > Medals ? "mingcibg" : Rank_txt.Text;
    }
}

[Template("UI/Union/HongBaoPaiHangFace")]
public partial class HongBaoPaiHangUIPanel : PanelBase;
