namespace Bannerhall.Game;

/// <summary>Sells protection from attacks, for three lengths of time.</summary>
[Screen(PanelID.AllianceZhengbaBaohuFace, "AllianceZhengbaBaohu")]
public sealed partial class AllianceZhengbaBaohuFaceMdt : MediatorBase<AllianceZhengbaBaohuUIPanel>, IZUpdate
{
    const int Offer = 1530, Sure = 1568, Unprotected = 1549, Left = 1556;

    public override int needPanelNum => 2;

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseAllianceZhengbaBaohu);
        view.baohu_1_go.OnTap(static () => Choose(1));
        view.baohu_2_go.OnTap(static () => Choose(2));
        view.baohu_3_go.OnTap(static () => Choose(3));
    }

    public override void OnOpen()
    {
        view.neiRong_pn.Depth = view.depth + 1;
        UpdateWhileOpen(this);
        While(open: MsgAllianceZhengba.ProtectionTold, Refresh);
        Refresh();
    }

    public void ZUpdate()
    {
        var time = ZhengbaManager.instance.Baohu_time;
        view.des_txt.Text = time < 1 ? Text(Unprotected) : Text(Left, JSUtil.FormatStrTime_CH(time));
    }

    void Refresh()
    {
        foreach (var (id, time, price) in new[] { (1, view.time_1_txt, view.price_1_txt), (2, view.time_2_txt, view.price_2_txt),
            (3, view.time_3_txt, view.price_3_txt) })
            if (CfgMgr.Instance.GetCitybattleBaohuCfg(id) is { } row)
                (time.Text, price.Text) = (Text(Offer, JSUtil.FormatStrTime_CH(row.time)), row.cost);
    }

    static void Choose(uint id) => MsgAllianceZhengba.Ask(Text(Sure), () => MsgAllianceZhengba.Instance.ReqBaohu(id));
}

[Template("UI/UnionWar/AllianceZhengbaBaohuFace")]
public partial class AllianceZhengbaBaohuUIPanel : PanelBase;
