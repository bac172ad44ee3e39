namespace Bannerhall.Game;

/// <summary>Finds alliances by name.</summary>
[Screen(PanelID.ShiLiChaZhaoFace, "ShiLiChaZhao", Field = "shiLiChaZhaoFace")]
public sealed partial class ShiLiChaZhaoFaceMdt : MediatorBase<ShiLiChaZhaoUIPanel>
{
    ListRows<ShiLiSearchItem, Response12187.UnionInfo> rows;

    public override int needPanelNum => 1;

    static List<Response12187.UnionInfo> Found => ZORUR.GameDataMgr.shiLiData.chaZhaoList;

    public override void OnInit()
    {
        view.Btn_chaZhao_sp.OnTap(Search);
        view.siLiaoShuRu_ip.Submitted.Set(_ => Search());
        view.Btn_guanBi_sp.OnTap(Screens.CloseShiLiChaZhao);
        rows = new(view.Grid_equip_go, static (row, union) => row.setChaZhaoPanel(union), means: static union => (union.unionID, union.applyState));
    }

    public override void OnOpen()
    {
        view.Panel_equip_pn.Depth = view.depth + 1;
        view.none_txt.Object.Active = false;
        While(open: MsgShiLi.SearchTold, () =>
        {
            rows.Show(Found);
            view.none_txt.Object.Active = Found.Count == 0;
        });
    }

    void Search()
    {
        if (view.siLiaoShuRu_ip.Value is not ({ Length: > 0 } and var name))
        {
            Say(Texts.NothingTyped);
            return;
        }
        MsgShiLi.Instance.ReqsouSuoJiaRu(name);
        view.siLiaoShuRu_ip.Value = "";
    }
}

[Template("UI/Union/ShiLiChaZhaoFace")]
public partial class ShiLiChaZhaoUIPanel : PanelBase;
