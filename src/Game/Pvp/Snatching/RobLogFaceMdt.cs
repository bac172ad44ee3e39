namespace Bannerhall.Game;

/// <summary>Who has taken which chip from the player.</summary>
[Screen(PanelID.RobLogFace, Field = "roblogFaceMdt")]
public sealed partial class RobLogFaceMdt : MediatorBase<RobLogUIPanel>
{
    readonly List<RobLogItem> robLogItems = [];

    public override int needPanelNum => 3;

    public override void OnInit() => view.Button_close_go.OnTap(Screens.CloseRobLogFace);

    public override void OnOpen()
    {
        view.Loglist_pn.Depth = view.depth + 1;
        While(open: MsgRob.LogTold, OnSetView);
        While(open: MsgRob.LogPushed, OnSetView);
        MsgRob.Instance.ReqRobLog();
    }

    void OnSetView()
    {
        RobData.HasNews = false;
        var logs = ZORUR.GameDataMgr.robData.logList ?? [];
        view.Empty_txt.Object.Active = logs.Length == 0;
        Fill(robLogItems, view.ItemGrid_grd, logs.OrderBy(static log => log.time), static (row, log) => row.InitData(log));
        view.Loglist_pn.Get<ScrollView>()?.ResetPosition();
    }
}

[Template("UI/Rob/RobLogFace")]
public sealed partial class RobLogUIPanel : PanelBase;

/// <summary>A chip that was taken.</summary>
[Template(NAME)]
public sealed partial class RobLogItem : ItemBase
{
    public const string NAME = "UI/RobUI/RobLogItem";
    const int TakenBy = 6030;

    [At("Label_tips_txt")] Label itemtips;
    [At("Label_times_txt")] Label itemtimes;

    public void InitData(SnatchLogRecord log)
    {
        itemtips.Text = Text(TakenBy, RobFinishItem.ChipName(log.itemID), JSUtil.GetRedTxt(log.robberName));
        itemtimes.Text = JSUtil.FormatStrTime((long)log.time);
    }
}
