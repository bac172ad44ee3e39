namespace Bannerhall.Game;

/// <summary>The connection is gone: closing this dialog tries to bring it back.</summary>
[Screen(PanelID.MsgDialogFace, "MsgDialogFace", Field = "msgdialogFaceMdt")]
public sealed partial class MsgConnectionDialogFaceMdt : MediatorBase<MsgConnectionDialogFaceView>, IZUpdate
{
    const string EditionThatSignsOut = "rolvkbramwel";

    public override int needPanelNum => 3;

    public override void OnInit() { }

    public override void OnOpen()
    {
        JsClient.instance.Disconnect();
        Screens.CloseLoadingWhirlFace();
        view.Sprite_BG_leftTop_sp.OnTap(Screens.CloseMsgDialogFace);
        UpdateWhileOpen(this);
    }

    /// <summary>Whatever locked the screen may wait for an answer that only a new connection brings, and others lock and release meanwhile.</summary>
    public void ZUpdate() => ZAD.GlobalGOMgr.ForeUnLock2DTouchEvent();

    public override void OnClose()
    {
        if (Client.instance.IsNetConnected)
        {
            Log.Info("本身连接上，不需要重新执行重连");
            return;
        }
        if (PluginsSdkMgr.GameId == EditionThatSignsOut)
        {
            ZAD.PluginsSdkMgr.Logout();
            return;
        }
        if (Screens.loginMdt is not { } login) return;
        if (!login.IsServerClose) Screens.OpenLoadingWhirlFace(atOnce: true);
        ZAD.GlobalGOMgr.Reduction2DTouchEvent();
        BehaviourUtil.DelayCall(0, () =>      // also while a battle is paused, whose seconds don't pass
        {
            Log.Info("执行重新连接");
            login.StartServerConnection();
        });
    }
}

[Template("UI/Net/MsgDialogFace")]
public partial class MsgConnectionDialogUIPanel : PanelBase;

public sealed class MsgConnectionDialogFaceView : MsgConnectionDialogUIPanel;
