using System.Globalization;

namespace Bannerhall.Game;

[Template("UI/Trials/KruunnuHideBox")]
public partial class RidereHideBoxUIPanel : PanelBase;

/// <summary>Behind the box of a page stand others that can be bought, each dearer than the last.</summary>
[Screen(PanelID.KruunnuHideBox, "KruunnuHideBoxFaceMdt")]
public sealed partial class KruunnuHideBoxFaceMdt : MediatorBase<RidereHideBoxUIPanel>
{
    const int NoneLeft = 50036, TooLittleGold = 50037;
    const float OpensAfter = 1.8f, ReadyAfter = 2.8f;

    readonly List<HiddenBoxItem> boxes = [];
    JSCTowerCfg? page;

    /// <summary>The number of the next box; its price stands in the row of this number.</summary>
    int count = 1;
    bool isLock;
    Vector3 leave;

    public override int needPanelNum => 10;

    public void SetData(JSCTowerCfg? page) => this.page = page;

    int Price => CfgMgr.Instance.GetTowerCostCfg(count)?.tower_box ?? 0;

    public override void OnInit()
    {
        leave = view.LeaveBtn_go.Transform.LocalPosition;
        view.LeaveBtn_go.OnTap(() =>
        {
            if (!isLock) Screens.CloseKruunnuHideBoxFaceMdt();
        });
        view.OpenBtn_go.OnTap(Buy);
    }

    public override void OnOpen()
    {
        count = 1;
        Fill(boxes, view.boxes_grd, view.HiddenBoxItem, Contents(), static (row, box) => row.Show(box));
        Rest();
        ShowPrice();
    }

    /// <summary>Each box holds one of these; the server draws.</summary>
    IEnumerable<JSCTowerboxCfg> Contents() => page == null ? []
        : new[] { page.towerbox1, page.towerbox2, page.towerbox3 }.Select(CfgMgr.Instance.GetTowerboxCfg).OfType<JSCTowerboxCfg>();

    /// <summary>Without another box to buy the way out stands in the middle.</summary>
    void ShowPrice()
    {
        var isLeft = Price >= 1;
        view.cost_txt.Text = Price.ToString(CultureInfo.InvariantCulture);
        view.OpenBtn_go.Active = view.CostLable_go.Active = isLeft;
        view.LeaveBtn_go.Transform.LocalPosition = isLeft ? leave : leave with { X = 0 };
    }

    void Buy()
    {
        if (isLock) return;
        if (Price < 1 || Player.Gold < Price)
        {
            Say(Price < 1 ? NoneLeft : TooLittleGold);
            return;
        }
        isLock = view.Box_go.Active = true;
        view.openbox_go.Active = view.closebox_go.Active = false;
        After(OpensAfter, MsgRidere.Instance.Req12011);
        After(ReadyAfter, Rest);
        count++;
        ShowPrice();
    }

    void Rest()
    {
        isLock = view.Box_go.Active = view.openbox_go.Active = false;
        view.closebox_go.Active = true;
    }

    public override void OnClose() => MsgRidere.Instance.Req12001();
}

/// <summary>What a hidden box may hold.</summary>
[Template("UI/Trials/KruunnuHideBox", "HiddenBoxItem")]
public sealed partial class HiddenBoxItem : ItemBase
{
    RewardIcons? icons;

    public void Show(JSCTowerboxCfg box) => (icons ??= new(content_grd, icon_go)).Show(Items.GetItemList(box.reward));
}
