using static Bannerhall.Game.ActivityButtonState;

namespace Bannerhall.Game;

/// <summary>A task, an offer or an exchange of an activity.</summary>
[Template(NAME)]
public sealed partial class HolidayActivityTaskItem : ItemBase
{
    public const string NAME = "UI/HuoDongUI/HolidayActivityTaskItem";
    const int Claim = 50104, ClaimMore = 40872, ExchangeText = 50321, RechargeText = 50132, BuyText = 31, Discount = 50129;

    [At] SceneObject PublicInfo_go, Icon01_go, Icon02_go, Icon03_go, Icon04_go, privateInfo_go, ExchangeIcon01_go, ExchangeIcon02_go,
        ExchangeIconResult_go, discount_go;

    public ActivityTaskUnit? unit;
    InstanceIconItem[] icons = [], paid = [];
    InstanceIconItem received;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icons = [.. new[] { Icon01_go, Icon02_go, Icon03_go, Icon04_go }.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
        paid = [new(ExchangeIcon01_go, IconType.Icon_goods), new(ExchangeIcon02_go, IconType.Icon_goods)];
        received = new(ExchangeIconResult_go, IconType.Icon_goods);
    }

    /// <param name="tapped">Called after a tap on the button, when the task has been chosen.</param>
    public void Init(ActivityTaskUnit shown, Action tapped)
    {
        unit = shown;
        Function_sp.OnTap(() =>
        {
            OnFunctionClick();
            tapped();
        });
        ShowGoods(shown);
        (context_txt.Text, num_txt.Text, name_txt.Text, progress_txt.Text) = (shown.context01, shown.context02, shown.context03, shown.progressStr);
        discount_go.Active = shown.discount > 0;
        discount_txt.Text = Text(Discount, shown.discount);
        ShowButton(shown);
    }

    public override void OnDestroy()
    {
        foreach (var icon in (InstanceIconItem[])[.. icons, .. paid, received]) icon.OnDestroy();
        base.OnDestroy();
    }

    void ShowGoods(ActivityTaskUnit shown)
    {
        var isExchange = shown.activityType == ActitityType.HolidayRechange;
        (PublicInfo_go.Active, privateInfo_go.Active) = (!isExchange, isExchange);
        if (isExchange)
        {
            received.ShowGoods(shown.propIDArr[0], shown.propNumArr[0]);
            for (var i = 0; i < paid.Length; i++) Show(paid[i], shown, i + 1);
        }
        else
            for (var i = 0; i < icons.Length; i++) Show(icons[i], shown, i);

        static void Show(InstanceIconItem icon, ActivityTaskUnit shown, int slot)
        {
            icon.mTransform!.Object.Active = shown.propIDArr[slot] != 0;
            if (shown.propIDArr[slot] != 0) icon.ShowGoods(shown.propIDArr[slot], shown.propNumArr[slot]);
        }
    }

    void ShowButton(ActivityTaskUnit shown)
    {
        var isOver = shown.buttonState is beenReward or beenBuy;
        (Function_sp.Object.Active, haveFunction_sp.Object.Active) = (!isOver, isOver);
        haveFunction_sp.SpriteName = shown.buttonState == beenBuy ? "yigoumaitips" : "yilingqutips";
        if (isOver) return;
        JSUtil.SetButtonState(Function_sp.Object, shown.buttonState != unfinished);
        Function_sp.SpriteName = shown.buttonState is isCanReward or unfinished ? "bt_gg03" : "bt_gg02";
        Function_txt.Text = shown.buttonState switch
        {
            jump => Text(Texts.Go),
            exchange => Text(ExchangeText),
            recharge => Text(RechargeText),
            buy => Text(BuyText),
            isCanReward when shown.canRewardNum >= 2 => Text(ClaimMore, shown.canRewardNum),
            _ => Text(Claim),
        };
    }

    /// <summary>Goes where the task is done. What it claims is up to the screen that owns the row.</summary>
    public void OnFunctionClick()
    {
        if (unit == null) return;
        ZORUR.GameDataMgr.activityData.curSeleteTaskUnit = unit;
        if (unit is { buttonState: jump, jumpID: not 0 }) ZORUR.GameDataMgr.faceGotoData.FaceGoto(unit.jumpID);
        else if (unit.buttonState == recharge) Screens.OpenVipFace(VipFaceMdt.Recharge, false, 0);
    }
}
