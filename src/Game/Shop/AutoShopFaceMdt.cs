/*
 * Shows the stacks that the bag proposes for sale with their total price, and sells them when the
 * player agrees. Opening fetches the list, which the icons, the total and the request then share.
 * Closing hands what is left of it to the shop data, so agreeing empties it first.
 */
namespace Bannerhall.Game;

/// <summary>Offers to sell what is only good for selling.</summary>
[Screen(PanelID.AutoShopFace)]
public sealed partial class AutoShopFaceMdt : MediatorBase<AutoShopFaceView>
{
    const int SellSound = 237;
    const int HighestTotal = 2100000000;

    List<PropUnit> autoShopList = [];

    public override void OnInit()
    {
        view.Back_btn.OnTap(Screens.CloseAutoShopFace);
        view.Sure_btn.OnTap(OnSureClick);
    }

    public override void OnOpen()
    {
        autoShopList = Bag.GetAutoShopProp();
        for (var i = 0; i < view.IconArr.Length; i++)
        {
            var slot = view.IconArr[i];
            // Slots beyond the list are cleared. Were there more stacks than slots, the rest would
            // have no icon but still count in the total and be sold.
            if (i >= autoShopList.Count)
            {
                slot.Clear();
                continue;
            }
            var stack = autoShopList[i];
            slot.SetIconType(stack.id, _ => slot.GoodsIcon!.SetGoodNum(stack.num));
        }
        SetIconPos(autoShopList.Count);
        view.TotalPrice_txt.Text = $"{GetTotalPrice()}";
    }

    public override void OnClose()
    {
        ZORUR.GameDataMgr.shopData.Keep(autoShopList);
        foreach (var slot in view.IconArr) slot.Clear();
        autoShopList = [];
    }

    /// <summary>The icons stand around the middle.</summary>
    public void SetIconPos(int count)
    {
        for (var i = 0; i < view.IconArr.Length; i++) view.IconArr[i].mTransform!.Object.Active = i < count;
        view.Grid_IconList_grd.Reposition();
    }

    /// <summary>A total that overflows is shown as very much.</summary>
    public int GetTotalPrice()
    {
        // Wrapping is intended, as a negative sum reveals it: 2,000,000,000 + 1,000 * 200,000
        // becomes -2,094,967,296, and 2,100,000,000 is shown.
        var sum = autoShopList.Aggregate(0, static (sum, stack) => unchecked(sum + (int)stack.num * stack.config!.price));
        return sum < 0 ? HighestTotal : sum;
    }

    public void OnSureClick()
    {
        MsgShop.Instance.ReqAutoShopList(autoShopList);
        ZORUR.GameDataMgr.shopData.Forget(autoShopList);
        // Emptied after the request and Forget have used it, but before closing, so that OnClose
        // gives Keep no sold stacks.
        autoShopList = [];
        Screens.CloseAutoShopFace();
        ZAD.SoundMgr.PlaySound(SellSound);
    }
}

[Template("UI/Shop/AutoShopFace")]
public partial class AutoShopUIPanel : PanelBase;

public sealed class AutoShopFaceView : AutoShopUIPanel
{
    /// <summary>
    /// Empty until OnAwake; slot i then shows stack i of the list.
    /// </summary>
    public InstanceIconItem[] IconArr = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        IconArr = [.. new[] { Icon01_go, Icon02_go, Icon03_go, Icon04_go }.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
    }
}
