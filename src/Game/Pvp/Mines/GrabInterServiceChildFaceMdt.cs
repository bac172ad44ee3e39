namespace Bannerhall.Game;

/// <summary>The running mine contest: its areas, and the time that is left.</summary>
[Screen(PanelID.GrabInterServiceChildFace, "GrabInterServiceChildFaceMdt")]
public sealed partial class GrabInterServiceChildFaceMdt : MediatorBase<GrabInterServiceChildUIPanel>
{
    const int TimeLeft = 50603;

    List<GISItem> gisItemList = [];

    static GrabInterServiceData Mines => ZORUR.GameDataMgr.grabInterServiceData;

    public override void OnInit()
    {
        gisItemList = ItemBase.Rows<GISItem>(view.areas);
        view.TopBtn_sp.OnTap(Screens.OpenGrabInterServiceRankFaceMdt);
        view.chatbtn_sp.OnTap(static () => Screens.OpenLiaoTian(ChatTab.Alliance));
        view.Close_sp.OnTap(Screens.CloseGrabInterServiceChildFaceMdt);
    }

    public override void OnOpen()
    {
        While(open: MsgGrabInterService.OwnMineTold, SetView);
        While(open: MsgGrabInterService.AreaChanged, SetView);
        While(open: MsgGrabInterService.Ended, Screens.CloseGrabInterServiceChildFaceMdt);
        EachSecond(ShowTime);
        SetView();
        if (IsBack) MsgGrabInterService.Instance.Req15103();      // he left the contest with this screen
    }

    /// <summary>The screen below lies open all the while: it lets in only who has left, and knows no place won meanwhile.</summary>
    public override void OnClose()
    {
        if (!Mines.IsInFighting) return;
        MsgGrabInterService.Instance.Req15107();
        MsgGrabInterService.Instance.Req15101();
    }

    void SetView()
    {
        for (var i = 0; i < gisItemList.Count; i++) gisItemList[i].Show(Mines.grabAreaList.ElementAtOrDefault(i), isClick: true);
    }

    void ShowTime()
    {
        var left = Mines.endTime;
        if (left >= 0) view.time_txt.Text = Text(TimeLeft, JSUtil.FormatStrTime(left));
    }
}

[Template("UI/GrabInterServiceUI/GrabInterServiceChildFace")]
public sealed partial class GrabInterServiceChildUIPanel : PanelBase;
