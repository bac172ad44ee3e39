namespace Bannerhall.Game;

/// <summary>Goods of a cart, and how many of them a robber takes or has taken.</summary>
[Template("UI/Escort/BiaocheRobFace", "Obj_propItem_go")]
public sealed partial class BCgoodsItem : ItemBase
{
    [At("Obj_prop1")] Widget place1;
    [At("Obj_prop2")] Widget place2;
    [At("Obj_prop1/Label_num")] Label labelNum1;
    [At("Obj_prop2/Label_num")] Label labelNum2;
    InstanceIconItem? goodIcon1, goodIcon2;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        (goodIcon1, goodIcon2) = (new(place1, IconType.Icon_goods), new(place2, IconType.Icon_goods));
    }

    public void UpdateItem(Items good1, Items good2)
    {
        foreach (var icon in (InstanceIconItem[])[goodIcon1!, goodIcon2!]) icon.SetIconType(good1.id, _ => icon.GoodsIcon!.SetTipsFace(true));
        (labelNum1.Text, labelNum2.Text) = ($"x{good1.num}", $"x{good2.num}");
    }

    public override void OnDestroy()
    {
        goodIcon1?.OnDestroy();
        goodIcon2?.OnDestroy();
        base.OnDestroy();
    }
}

/// <summary>Goods that were won.</summary>
[Template("UI/Escort/BiaocheRewardsFace", "Obj_rewardItem_go")]
public sealed partial class BRpropItem : ItemBase
{
    InstanceIconItem? insIcon;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        insIcon = new(icon, IconType.Icon_goods);
    }

    public void UpdateItem(Items data) => insIcon!.ShowGoods((int)data.id, (int)data.num);

    public override void OnDestroy()
    {
        insIcon?.OnDestroy();
        base.OnDestroy();
    }
}

/// <summary>Counts a cart's journey down, second by second.</summary>
sealed class JourneyClock(Label label)
{
    double curTime;
    int surplusTime;

    public void Begin(uint seconds)
    {
        (curTime, surplusTime) = (ZAD.TimeMgr.serverTime, (int)seconds);
        label.Text = JSUtil.GetTime02(surplusTime);
    }

    public void Step()
    {
        if (surplusTime < 1 || Math.Abs(ZAD.TimeMgr.serverTime - curTime) < 1) return;
        (curTime, surplusTime) = (ZAD.TimeMgr.serverTime, surplusTime - 1);
        label.Text = JSUtil.GetTime02(surplusTime);
    }
}
