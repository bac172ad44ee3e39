namespace Bannerhall.Game;

[Template("UI/QianDaoUI/QianDaoQueRenFace")]
public partial class QianDaoQueRenUIPanel : PanelBase;

public sealed class QianDaoQueRenFaceView : QianDaoQueRenUIPanel;

/// <summary>Tells which VIP level gets today's reward twice, and leads to the recharges.</summary>
[Screen(PanelID.QianDaoQueRenFace, "QianDaoQueRen", Field = "qianDaoQueRenFace")]
public sealed partial class QianDaoQueRenFaceMdt : MediatorBase<QianDaoQueRenFaceView>
{
    const int NeedsVip = 60107;

    public int vipLv;

    public void setPanel(int vipLv) => this.vipLv = vipLv;

    public override void OnInit()
    {
        view.Btn_queRen_sp.OnTap(static () =>
        {
            Screens.CloseQianDaoQueRen();      // who comes back with that level isn't asked again
            Screens.OpenVipFace(VipFaceMdt.Recharge, false, 0);
        });
        view.Btn_guanBi_sp.OnTap(Screens.CloseQianDaoQueRen);
    }

    public override void OnOpen() => view.neiRong_txt.Text = Text(NeedsVip, vipLv);
}

partial class FaceCenter
{
    public void OpenQianDaoQueRen(int vipLv) => Open(ref qianDaoQueRenFace, mdt => mdt.setPanel(vipLv));
}
