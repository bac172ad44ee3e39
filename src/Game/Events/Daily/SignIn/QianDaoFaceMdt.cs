namespace Bannerhall.Game;

[Template("UI/QianDaoUI/QianDaoFace")]
public partial class QianDaoUIPanel : PanelBase;

public sealed class QianDaoFaceView : QianDaoUIPanel
{
    /// <summary>The large reward: its places, their counts and icons.</summary>
    public (SceneObject Place, Label Count, InstanceIconItem Icon)[] rewards = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        rewards =
        [
            .. new[] { jiangLi1_go, jiangLi2_go, jiangLi3_go }
                .Select(static (place, i) =>
                (place, place.Find($"shuLiang{i + 1}_txt")!.Get<Label>()!, new InstanceIconItem(place.Find($"InsIcon{i + 1}_inicon")!, IconType.Icon_goods))),
        ];
    }
}

/// <summary>The month as a calendar: a reward for today, and a large one for many days.</summary>
[Screen(PanelID.QianDaoFace, "QianDao", Field = "qianDaoFace")]
public sealed partial class QianDaoFaceMdt : MediatorBase<QianDaoFaceView>
{
    const int SignedDays = 60102, Month = 70150;

    ListRows<QianDaoItem>? days;
    JSCSignTotalCfg? signTotal;
    bool hasShownToday;

    static QianDaoData Data => ZORUR.GameDataMgr.qianDaoData;

    public override void OnInit()
    {
        view.Btn_guanBi_sp.OnTap(Screens.CloseQianDao);
        view.Btn_lingQu_sp.OnTap(MsgQianDao.Instance.ReqLingQuLiBao);
        days = new(view.Grid_equip_go, static (row, i) => row.setPanel(Data.jiHe[i]));
    }

    public override void OnOpen()
    {
        view.Panel_equip_pn.Depth = view.depth + 1;
        hasShownToday = false;
        While(open: MsgQianDao.Told, upDataPanel);
        While(open: MsgQianDao.TotalClaimed, setLeiJi);
        While(open: MsgLogin.VipLevelForSignIn, MsgQianDao.Instance.ReqHuoQuXinXi);
        MsgQianDao.Instance.ReqHuoQuXinXi();
    }

    public override void OnDestroy() => signTotal = null;

    void upDataPanel()
    {
        Data.setJiHe();
        days?.Show(Data.jiHe.Count, isKept: hasShownToday);
        if (!hasShownToday) days?.Reveal((int)Data.dangQianTianShu - 1);
        hasShownToday = true;
        view.leiJiCiShu_txt.Text = Text(SignedDays, Data.monthSignDays);
        setLeiJi();
    }

    void setLeiJi()
    {
        view.yueFeng_sp.SpriteName = $"{Data.yueFen}";
        view.yueFeng_sp.SizeToPicture();
        view.notice1_lb.Text = Text(Month, Data.yueFen);
        signTotal = CfgMgr.Instance.GetSignTotalCfg((int)Data.totalGiftID);
        if (signTotal is not { } row) return;
        view.leiJiQianDao_txt.Text = $"{Data.totalSignDays}/{row.count}";
        JSUtil.SetButtonState(view.Btn_lingQu_sp.Object, Data.IsTotalReached);
        (int Item, int Count)[] goods = [(row.itemId_1, row.itemNum_1), (row.itemId_2, row.itemNum_2), (row.itemId_3, row.itemNum_3)];
        for (var i = 0; i < goods.Length; i++)
        {
            var ((place, count, icon), (item, number)) = (view.rewards[i], goods[i]);
            count.Text = Text(Texts.Count, number);
            icon.SetIconType(item, (UI_Icon _) => icon.GoodsIcon!.SetNumberState(false));
            place.OnTap(() => QianDaoItem.Tell(item, number));
        }
    }
}
