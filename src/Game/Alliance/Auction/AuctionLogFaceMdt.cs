using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Lots that were sold, and how the player took part.</summary>
[Screen(PanelID.AuctionLogFace, "AucitonLogFace", Close = "CloseAuctionLogFace")]
public sealed partial class AuctionLogFaceMdt : MediatorBase<AuctionLogUIPanel>
{
    ListRows<AuctionLogCommonItem, Response15831.AuctionLogItem>? rows;

    public AuctionTypeEnum curAuctionType = AuctionTypeEnum.union;

    public override int needPanelNum => 3;

    static List<Response15831.AuctionLogItem> Log => ZORUR.GameDataMgr.auctionData.GetAuctionLogItemList();

    public override void OnInit()
    {
        view.close_sp.OnTap(Screens.CloseAuctionLogFace);
        rows = new(view.auction_wrap, view.auctionLogItem, static (row, entry) => row.SetData(entry));
    }

    public override void OnOpen()
    {
        view.auctionList_pn.Depth = view.depth + 2;
        While(open: MsgAuction.LogTold, () =>
        {
            rows!.Show(Log);
            view.none_txt.Object.Active = Log.Count == 0;
        });
        MsgAuction.Instance.ReqAuctionLog(curAuctionType);
    }
}

[Template("UI/Union/AuctionLogFace", "auctionLogItem")]
public sealed partial class AuctionLogCommonItem : ItemBase
{
    const uint Bought = 0, NotThere = 2;
    const int Share = 60428, NoShare = 60376;

    public void SetData(Response15831.AuctionLogItem entry)
    {
        itemName_txt.Text = CfgMgr.Instance.GetItemCfg((int)entry.itemID) is { } row ? JSUtil.GetColorTxt($"{row.name}x{entry.itemNum}", row.level) : "";
        haveJoin_go.Active = entry.type != NotThere;
        NoneJoin_txt.Object.Active = entry.type == NotThere;
        curPrice_txt.Text = entry.price.ToString(CultureInfo.InvariantCulture);
        time_txt.Text = JSUtil.FormatTimeYYMMDD_Ticks(entry.time);
        type_txt.Text = Text(entry.type == Bought ? Share : NoShare);
    }
}

[Template("UI/Union/AuctionLogFace")]
public partial class AuctionLogUIPanel : PanelBase;

partial class FaceCenter
{
    public void OpenAucitonLogFace(AuctionTypeEnum type) => Open(ref auctionLogFaceMdt, mdt => mdt.curAuctionType = type);
}
