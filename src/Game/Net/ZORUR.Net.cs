namespace Bannerhall.Game;

partial class ZORUR
{
    LoadingWhirlMgr loadingWhirlMgr;
    MsgCodeMgr msgCodeMgr;

    public static LoadingWhirlMgr LoadingWhirlMgr => zad.loadingWhirlMgr;
    public static MsgCodeMgr MsgCodeMgr => zad.msgCodeMgr;
}
