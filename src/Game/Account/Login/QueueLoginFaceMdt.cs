namespace Bannerhall.Game;

/// <summary>Waits in the queue of a full server, and goes in when nobody is ahead any more.</summary>
[Screen(PanelID.QueueLogin)]
public sealed partial class QueueLoginFaceMdt : MediatorBase<QueueLoginFaceView>, IZUpdate
{
    const int QueueText = 60335;
    const int interval = 10;        // seconds between questions
    const int desInterval = 3;      // dots
    static readonly string[] dots = [".", "..", "..."];

    float curTime;
    string userName = "";
    (uint Ahead, int Dots) shown;

    static LoginData Data => ZORUR.GameDataMgr.loginData;

    public void SetData(string userName) => this.userName = userName;

    public override void OnInit() => view.Back_sp.OnTap(Screens.CloseQueueLoginFace);

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        view.serverName_txt.Text = $"{Data.CurrentServerUnit.name} {Data.CurrentServerUnit.showname}";
        view.Des_txt.Text = Text(QueueText, Data.QueueNum);
        shown = default;
    }

    public override void OnClose() => curTime = 0;

    public void ZUpdate()
    {
        if (curTime > interval)
        {
            ZORUR.JSSDKMgr.ReqHttpQueueLogin(userName);
            curTime = 0;
        }
        else curTime += (float)RunningGame.Current.Clock.Delta;

        if (Data.QueueNum == 0)
        {
            AllUpdate.RemoveUpdate(this);      // the screen still plays its way out
            PluginsSdkMgr.QUEUELOGIN_SUCCESS.Raise();
            Screens.CloseQueueLoginFace();
            return;
        }
        var now = (Data.QueueNum, (int)curTime % desInterval + 1);
        if (now == shown) return;
        shown = now;
        view.Des_txt.Text = Text(QueueText, shown.Ahead) + dots[shown.Dots - 1];
    }
}

[Template("UI/Account/QueueLogin")]
public partial class QueueLoginUIPanel : PanelBase;

public sealed class QueueLoginFaceView : QueueLoginUIPanel;
