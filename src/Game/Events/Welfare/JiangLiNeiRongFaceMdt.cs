namespace Bannerhall.Game;

/// <summary>What a chest of the small recharge holds.</summary>
[Screen(PanelID.JiangLiNeiRongFace, "JiangLiNeiRongFaceMdt")]
public sealed partial class JiangLiNeiRongFaceMdt : MediatorBase<JiangLiNeiRongFaceView>
{
    uint activityId;

    public override int needPanelNum => 1;

    public void SetData(uint activity) => activityId = activity;

    public override void OnInit()
    {
        view.Btn_guanBi_sp.OnTap(static () => Screens.CloseJiangLiNeiRongFaceMdt());
        view.Btn_Close_sp.OnTap(static () => Screens.CloseJiangLiNeiRongFaceMdt());
    }

    public override void OnOpen()
    {
        var number = ZORUR.GameDataMgr.activityData.rewardIndex;
        var chest = CfgMgr.Instance.GetSmallRechargeCfgDic().Values.FirstOrDefault(row => row.activityID == activityId && row.count == number)
            ?? CfgMgr.Instance.GetSmallRechargeCfg(number);
        (int Item, int Count)[] goods = chest == null
            ? []
            : [(chest.Reward1_ID, chest.Reward1_Num), (chest.Reward2_ID, chest.Reward2_Num), (chest.Reward3_ID, chest.Reward3_Num)];
        Fill(view.Icons, goods.Where(static it => it.Item > 0).ToArray(), static (icon, it) => icon.ShowGoods(it.Item, it.Count));
    }
}

[Template("UI/Events/JiangLiNeiRongFace")]
public partial class JiangLiNeiRongUIPanel : PanelBase;

public sealed class JiangLiNeiRongFaceView : JiangLiNeiRongUIPanel
{
    public InstanceIconItem[] Icons = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        Icons = [.. new[] { InsIcon_1_inicon, InsIcon_2_inicon, InsIcon_3_inicon }.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
    }
}
